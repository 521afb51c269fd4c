/*
 * Shows one prize slot and plays its light effects. show() stores the item that a tap later opens
 * and fills both copies of the icon; the view calls it on each refresh. playEff() lights the slot
 * briefly as the light passes, and playZjEff() starts an endless glow for the centre. Leaving the
 * stage resets the flags, so that the glow can start again.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { openItemDetail } from '@/common/item/openItemDetail';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { ItemVo } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';

const FLASH = 'yhzp_mc_gxiao';
const PULSE = 500;

/** A slot of the turntable. */
export class NydActTurntableItem extends skinned(BasePart, 'NydActTurntableItemSkin') {
  #item: ItemVo | undefined;
  #isPulsing = false;
  #stopFrame: (() => void) | undefined;
  #stopFlash: (() => void) | undefined;

  constructor() {
    super();
    // Before the first show() there is no item, and a tap does nothing.
    this.tap(this.iconImg, () => this.#item && openItemDetail(this.#item.i));
  }

  show(item: ItemVo, isGet: boolean): void {
    this.#item = item;
    this.iconImg.source = this.icon2Img.source = ItemConfig.getItemIcon(item.i);
    this.numLb.text = `x${item.c}`;
    for (const part of [this.iconImg, this.numLb]) setGray(part, isGet);
  }

  /** The light passes. */
  playEff(isSlow: boolean): void {
    const { selectImg, flashImg } = this;
    selectImg.visible = true;
    // Drops the timer of an earlier pass, which would otherwise hide the frame too soon when the
    // slot is lit again.
    this.#stopFrame?.();
    this.#stopFrame = this.after(isSlow ? 120 : 60, () => {
      selectImg.visible = false;
    });
    removeTweens(flashImg);
    this.tween(flashImg).set({ visible: true, alpha: 1 }).to({ alpha: 0 }, 460).set({ visible: false });
    this.#stopFlash?.();
    const clip = this.clip(this.effGp, FLASH, { x: -150, y: -148, playNum: 1 });
    this.#stopFlash = () => MCUtils.getInstance().removeMc(clip);
  }

  /** The prize in the centre glows and pulses. */
  playZjEff(): void {
    // The view calls this on every refresh once the centre is chosen; without the guard each call
    // would add another clip and more loops.
    if (this.#isPulsing) return;
    this.#isPulsing = true;
    this.icon2Img.visible = true;
    this.clip(this.zjEffGp, 'hdyd_mc_gx', { x: -127, y: -125 });
    this.tween(this.iconImg, { loop: true })
      .set({ scale: 0.8 })
      .to({ scale: 0.96 }, PULSE)
      .to({ scale: 0.8 }, PULSE);
    this.tween(this.icon2Img, { loop: true })
      .set({ scale: 0.8, alpha: 0.1 })
      .to({ scale: 0.96, alpha: 0.29 }, PULSE)
      .to({ scale: 0.8, alpha: 0.1 }, PULSE);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#isPulsing = this.selectImg.visible = this.flashImg.visible = false;
  }
}
