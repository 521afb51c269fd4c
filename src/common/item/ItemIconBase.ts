import type { Words } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { onLongPress } from '@/engine/ui/longPress';
import { addPressed, removePressed } from '@/engine/ui/press';
import type { EffectDescriptor } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { ItemVo } from '@/framework/helpers/rewards';
import { Shrink } from '../button/Shrink';
import { ColorUtils } from '../color/ColorUtils';
import { ItemConfig } from '../config/ItemConfig';
import type { ItemTapped, ItemView } from './ItemView';
import { getMcData, getQualityFrame } from './itemLook';
import { openItemDetail } from './openItemDetail';

/** Numbers of an item's icon that code may change and `reset` puts back. */
const LOOKS = ['size', 'color', 'stroke', 'strokeColor', 'verticalCenter'] as const;

/** How wide the count may be on an icon of 100 points. */
const NUMBER_ROOM = 90;

type Look = Pick<Label, (typeof LOOKS)[number]>;

/**
 * An item as an icon in the frame of its quality, with its count and name. A tap opens its details unless a callback
 * is set or the list it is in takes the taps.
 */
export class ItemIconBase extends skinned(Component, 'ItemIconBaseSkin') implements ItemView {
  #item: ItemVo | undefined;
  #callBack: ItemTapped | undefined;
  /** A screen or record has chosen the frame. */
  #hasFrame = false;
  #isPicked = false;
  #endLongPress: (() => void) | undefined;
  #qualityEffect: EffectDescriptor | undefined;
  #frameEffect: EffectDescriptor | undefined;
  readonly #looks = new Map([this.nameLb, this.numLb].map((label) => [label, lookOf(label)]));
  /** The size of a count that has room. */
  #countSize = this.numLb.size;
  readonly #shrink = new Shrink(this.baseGp);

  constructor() {
    super();
    this.baseGp.eventMode = 'static';
    this.baseGp.on('pointerdown', this.#down, this);
    for (const event of ['pointerup', 'pointerupoutside', 'pointercancel']) {
      this.baseGp.on(event, this.release, this);
    }
    this.baseGp.on('pointertap', this.#tapped, this);
  }

  get item(): ItemVo | undefined {
    return this.#item;
  }

  /** Shows an item with its count, on request with the light of its quality; without an item the place is empty. */
  update(item: ItemVo | undefined, playEffect = false): void {
    this.#item = item;
    const id = item?.i ?? 0;
    if (!this.#hasFrame) this.frameImg.source = getQualityFrame(id);
    this.iconImg.source = ItemConfig.getItemIcon(id);
    this.nameLb.text = item ? ItemConfig.getItemName(id) : '';
    this.setNumStr(String(item?.c ?? ''));
    this.#qualityEffect = this.#swapEffect(
      this.effectGrp,
      this.#qualityEffect,
      playEffect ? getMcData(id) : undefined,
    );
  }

  /** Gives the texts the look of the skin again, after a record or screen has changed them. */
  reset(): void {
    for (const [label, look] of this.#looks) Object.assign(label, look);
    this.#countSize = this.numLb.size;
    this.selImg.scale.set(1.1);
  }

  showName(visible: boolean, verticalCenter?: number, size?: number): void {
    this.nameLb.visible = visible;
    if (verticalCenter !== undefined) this.nameLb.verticalCenter = verticalCenter;
    if (size !== undefined) this.nameLb.size = size;
  }

  showNum(visible: boolean, colour?: number | string, size?: number): void {
    this.numLb.visible = visible;
    if (colour !== undefined) this.numLb.color = colour;
    if (size !== undefined) this.#fitCount(size);
  }

  showBg(visible: boolean): void {
    this.frameImg.visible = visible;
  }

  setSelState(selected = false): void {
    this.selImg.visible = selected;
  }

  /** True in lists to pick from: a tap then is the list's, and opens no details. */
  isSetEnable(enable = false): void {
    this.#isPicked = enable;
  }

  /** Shows a light around the icon, or none. */
  playEffectByQua(effect?: EffectDescriptor): void {
    this.#frameEffect = this.#swapEffect(this.effGp, this.#frameEffect, effect);
  }

  /** Shows a minus button that does this, or none. */
  setJianHaoFunc(callBack?: (() => void) | null): void {
    this.jianHaoImg.visible = Boolean(callBack);
    this.jianHaoImg.removeAllListeners('pointertap');
    if (!callBack) return;
    this.jianHaoImg.eventMode = 'static';
    this.jianHaoImg.on('pointertap', (event) => {
      event.stopPropagation();
      callBack();
    });
  }

  /** A line under the icon. */
  setDes(text?: Words): void {
    this.desLab.visible = Boolean(text);
    this.desLab.textFlow = text;
  }

  /** Opens the details when a finger stays on the icon, for lists where a tap means something else. */
  setChangAn(on = false): void {
    if (on === Boolean(this.#endLongPress)) return;
    this.#endLongPress?.();
    this.#endLongPress = on ? onLongPress(this.baseGp, () => this.#showDetails()) : undefined;
  }

  /** Shows another name. */
  changeName(text: Words): void {
    this.nameLb.textFlow = text;
  }

  /** Shows a text in place of the count. */
  setNumStr(text: Words): void {
    this.numLb.textFlow = text;
    this.#fitCount(this.#countSize);
  }

  setSelectScale(scale: number): void {
    this.selImg.scale.set(scale);
  }

  setBgStr(image: string): void {
    this.#hasFrame = true;
    this.frameImg.source = image;
  }

  setIconStr(image: string): void {
    this.iconImg.source = image;
  }

  setIcon(image: string): void {
    this.setIconStr(image);
  }

  /** The colour of the name; true is that of the item's quality. */
  setNameColor(colour: number | string | true): void {
    this.nameLb.color =
      colour === true ? ColorUtils.getColorByQuaily(ItemConfig.getItemQua(this.#item?.i ?? 0)) : colour;
  }

  clearCallBack(): void {
    this.#callBack = undefined;
  }

  /** What a tap does in place of opening the details. */
  setCallBack(callBack: ItemTapped | null | undefined): void {
    this.#callBack = callBack ?? undefined;
  }

  changeNameStroke(width: number): void {
    this.nameLb.stroke = width;
  }

  changeNameStrokeColor(colour: number | string): void {
    this.nameLb.strokeColor = colour;
  }

  changeNumStroke(width: number): void {
    this.numLb.stroke = width;
  }

  changeNumStrokeColor(colour: number | string): void {
    this.numLb.strokeColor = colour;
  }

  setRed(shown = false): void {
    this.redGp.visible = shown;
  }

  /** The finger has left the icon, or a drag took it over. */
  release(): void {
    removePressed(this);
    this.#shrink.release();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#shrink.reset();
  }

  /** A long count is written smaller, to stay on the icon. */
  #fitCount(size: number): void {
    const { numLb } = this;
    this.#countSize = numLb.size = size;
    if (numLb.width > NUMBER_ROOM) numLb.size = Math.floor((size * NUMBER_ROOM) / numLb.width);
  }

  #down(): void {
    if (!this.#item && !this.#callBack) return;
    addPressed(this);
    this.#shrink.press();
  }

  #tapped(): void {
    if (this.#callBack) this.#callBack(this, this.#item);
    else if (!this.#isPicked) this.#showDetails();
  }

  #showDetails(): void {
    if (this.#item) openItemDetail(this.#item.i);
  }

  #swapEffect(
    group: typeof this.effGp,
    old: EffectDescriptor | undefined,
    effect: EffectDescriptor | undefined,
  ): EffectDescriptor | undefined {
    const effects = MCUtils.getInstance();
    if (old && old !== effect) effects.removeBtnEffect(group, old);
    if (effect) effects.addBtnEffect(group, effect);
    return effect;
  }
}

function lookOf(label: Label): Look {
  const { size, color, stroke, strokeColor, verticalCenter } = label;
  return { size, color, stroke, strokeColor, verticalCenter };
}
