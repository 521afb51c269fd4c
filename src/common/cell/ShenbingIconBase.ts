import { clock } from '@/engine/clock';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CommIconData } from '../item/CommIconRender';
import { getQualityFrame } from '../item/itemLook';
import { openItemDetail } from '../item/openItemDetail';

/** Milliseconds between the cells of a draw, and from a cell's flash to its item. */
const PACE = 200;
const FLASH = 150;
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

/** An item won in a draw. Each flashes up a little after the one before. */
export class ShenbingIconBase extends skinned(BaseCell<DrawCellData>, 'ShenbingIconBaseSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // There is room for a second line.
    this.icon.nameLb.maxHeight = 40;
  }

  protected override dataChanged(): void {
    const { data, index, time, isShow } = this.data;
    const { item } = data;
    this.icon.update(item);
    // The details tell how many were won, not how many the player holds.
    this.icon.setCallBack(data.callBack ?? (() => item && openItemDetail({ k: item.i, v: item.c })));
    this.icon.showNum(Boolean(item?.c));
    this.icon.showName(true, 72);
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
    this.beginScope();
    this.bodyGp.visible = false;
    this.after(wait, () => this.clip(this.actGp, 'iconAct', { x: -125, y: -125, playNum: 1 }));
    this.after(wait + FLASH, () => {
      this.bodyGp.visible = true;
    });
  }

  /** Shows the item at once. */
  stopAnimation(): void {
    this.beginScope();
    this.bodyGp.visible = true;
  }

  protected override leaveStage(): void {
    this.stopAnimation();
    super.leaveStage();
  }
}
