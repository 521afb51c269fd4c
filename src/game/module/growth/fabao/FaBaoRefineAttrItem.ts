import { AvatarConfig } from '@/common/config/AvatarConfig';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { BaseCell } from '@/framework/view/BaseCell';
import { FaBaoConfig } from './FaBaoConfig';

/** What a bar shows after: nothing, one normal refining, a save, or refinings that the server has kept by itself. */
export const RefineAni = { plain: 0, one: 1, save: 2, many: 3 } as const;

export interface RefineAttrData {
  attrId: number;
  /** The value, its cap, what it was before the request, and what waits to be saved. */
  attr: number;
  attrMax: number;
  prevAttr: number | undefined;
  tempAttr: number | undefined;
  /** One of `RefineAni`. */
  aniType: number;
  /** No attribute has risen. */
  isAllDown: boolean;
}

const FLASH_PLACE = { x: -13, y: -13, playNum: 1 };

/** A refined attribute as a bar. A change flashes, pops up beside it and flies to the value. */
export class FaBaoRefineAttrItem extends skinned(BaseCell<RefineAttrData>, 'FaBaoRefineAttrSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const label of [this.attrLb, this.changeLb, this.flyLb]) growFromMiddle(label);
  }

  protected override dataChanged(): void {
    const { attrId, attr, attrMax, prevAttr = 0, tempAttr = attr, aniType } = this.data;
    this.iconImg.source = FaBaoConfig.getFabaoAttrIcon(attrId);
    this.bar.maximum = attrMax;
    for (const label of [this.attrLb, this.changeLb]) label.scale.set(1);
    this.#showTrueValues();
    if (aniType === RefineAni.plain || Math.min(prevAttr, attr) >= attrMax) return;
    if (aniType === RefineAni.one) void this.#flash(tempAttr - attr);
    else void this.#playChange(prevAttr, attr - prevAttr);
  }

  #showTrueValues(): void {
    const { attr, tempAttr } = this.data;
    this.#showValue(attr);
    this.#writeChange((tempAttr ?? attr) - attr);
    this.changeLb.visible = tempAttr !== undefined;
  }

  #showValue(value: number): void {
    this.bar.value = value;
    this.attrLb.text = `${AvatarConfig.getAttrNameById(this.data.attrId)}+${value}`;
  }

  /** Both labels get the change, and are hidden. */
  #writeChange(change: number): void {
    const look =
      change < 0
        ? { text: String(change), color: Palette.red }
        : { text: `+${change}`, color: Palette.enough };
    for (const label of [this.changeLb, this.flyLb]) Object.assign(label, look, { visible: false });
  }

  async #playChange(before: number, change: number): Promise<void> {
    this.#showValue(before);
    this.#writeChange(change);
    if (this.data.aniType === RefineAni.many) await this.#flash(change);
    this.changeLb.visible = false;
    if (!this.data.isAllDown) await this.#fly();
    await this.#pop(this.attrLb);
    this.#showTrueValues();
  }

  async #flash(change: number): Promise<void> {
    this.clip(this.flashGp, change < 0 ? 'barRedAct' : 'barOrAct', FLASH_PLACE);
    await this.wait(250);
    this.changeLb.visible = true;
    await this.#pop(this.changeLb);
  }

  async #fly(): Promise<void> {
    const label = Object.assign(this.flyLb, { visible: true, alpha: 1, x: 0 });
    label.scale.set(1);
    this.tween(label).to({ x: -438 }, 560);
    this.tween(label).to({ scale: 1.5 }, 100).to({ scale: 0.5 }, 450).to({ alpha: 0 }, 10);
    await this.wait(560);
    label.visible = false;
  }

  #pop(label: Label): Promise<void> {
    this.tween(label).set({ scale: 0.5 }).to({ scale: 1.15 }, 100).to({ scale: 1 }, 100);
    return this.wait(200);
  }
}
