import { clock } from '@/engine/clock';
import { Ease } from '@/engine/motion/Ease';
import { skinned } from '@/engine/ui/Component';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CommIconData } from '../item/CommIconRender';
import { getMcData, getQualityFrame } from '../item/itemLook';
import { openItemDetail } from '../item/openItemDetail';

/** Milliseconds between the cells of a draw, and from a cell's flash to its item. */
const PACE = 200;
const FLASH = 150;
/** How large an item is when it comes and how long it lands, a common one and a precious one, whose flash is larger too. */
const LANDINGS = {
  common: { size: 0.7, time: 160, flash: 1 },
  precious: { size: 1.2, time: 420, flash: 1.8 },
} as const;
const FRAME = 'com_img_wpkhong_png';

export interface DrawCellData {
  /** What the cell shows. */
  data: CommIconData;
  /** Its place in the draw, from 0. */
  index: number;
  /** When the first one comes, in milliseconds of `getLoad`. */
  time: number;
  /** Shows it at once. */
  isShow?: boolean;
}

/** An item won in a draw. Each flashes up a little after the one before; what is precious comes down with a bang, and shines. */
export class ShenbingIconBase extends skinned(BaseCell<DrawCellData>, 'ShenbingIconBaseSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    growFromMiddle(this.bodyGp);
  }

  protected override dataChanged(): void {
    const { data, index, time, isShow } = this.data;
    const { item } = data;
    this.icon.update(item, true);
    // The details tell how many were won, not how many the player holds.
    this.icon.setCallBack(data.callBack ?? (() => item && openItemDetail({ k: item.i, v: item.c })));
    this.icon.showNum(Boolean(item?.c));
    this.icon.showName(true);
    this.icon.setNameColor(typeof data.nameColor === 'boolean' ? true : data.nameColor || true);
    const frame = data.bgStr || FRAME;
    const rarity = getQualityFrame(item?.i ?? 0);
    this.icon.setBgStr(frame);
    // Draws often put all prizes into one frame.
    this.rarityImg.source = frame === rarity ? '' : rarity;
    this.icon.playEffectByQua(data.effectData);
    this.badgeImg.visible = Boolean(data.isShowJiaoBiao);
    if (data.isShowJiaoBiao && data.jiaoBiaoSource) this.badgeImg.source = data.jiaoBiaoSource;
    if (data.jiaoBiaoPos) this.badgeImg.position.copyFrom(data.jiaoBiaoPos);

    const wait = PACE * index - (clock.timeOfDay() - time);
    if (isShow || wait < 0) this.stopAnimation();
    else this.playAnimation(wait);
  }

  /** Shows the item after so many milliseconds. */
  playAnimation(wait: number): void {
    const { size, time, flash } = LANDINGS[getMcData(this.data.data.item?.i ?? 0) ? 'precious' : 'common'];
    this.beginScope();
    this.bodyGp.visible = false;
    this.actGp.scale.set(flash);
    this.after(wait, () => this.clip(this.actGp, 'iconAct', { x: -125, y: -125, playNum: 1 }));
    this.after(wait + FLASH, () => {
      this.bodyGp.visible = true;
      this.tween(this.bodyGp).set({ scale: size }).to({ scale: 1 }, time, Ease.backOut);
    });
  }

  /** Shows the item at once. */
  stopAnimation(): void {
    this.beginScope();
    this.bodyGp.visible = true;
    this.bodyGp.scale.set(1);
  }

  protected override leaveStage(): void {
    this.stopAnimation();
    super.leaveStage();
  }
}
