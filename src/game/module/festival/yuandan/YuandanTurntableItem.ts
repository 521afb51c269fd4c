import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BasePart } from '@/framework/view/BasePart';
import type { Slot } from './slots';

/** The marks of the two better groups. */
const MARKS: Readonly<Record<number, string>> = { 1: 'xfzp_img_jip_png', 2: 'jqyd_img_zpb_png' };
const FLASH = { clip: 'turntable', fade: 460 };

/** A place on the turntable. */
export class YuandanTurntableItem extends skinned(BasePart, 'YuandanTurntableItemSkin') {
  slot: Slot | undefined;

  /** A prize that is drawn already is gray. */
  show(slot: Slot | undefined, isGet: boolean): void {
    this.slot = slot;
    this.addLb.visible = !slot;
    this.iconImg.source = slot ? ItemConfig.getItemIcon(slot.item.k) : '';
    this.numLb.text = slot ? `x${slot.item.v}` : '';
    this.markImg.source = MARKS[slot?.type ?? 0] ?? '';
    setGray(this.prizeGp, isGet);
  }

  /** The light of a draw passes by; the last time it did, its light may still be fading. */
  updateEff(): void {
    this.beginScope();
    this.effectGp.visible = true;
    this.clip(this.clipGp, FLASH.clip, { centred: true, playNum: 1 });
    this.tween(this.flashImg)
      .set({ alpha: 1 })
      .to({ alpha: 0 }, FLASH.fade)
      .call(() => {
        this.effectGp.visible = false;
      });
  }
}
