import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** Milliseconds for which it rests and rises, and how far. */
const REST = 600;
const RISE = 500;
const WAY = 40;

/** A gain beside its picture, which rises and fades. It takes no touches. */
export class EquipmentToastTipView extends skinned(BasePart, 'EquipmentToastTipSkin') {
  /** Shows a gain in place of the one before. */
  setTipStr(value: number | string, image: string): void {
    this.addLb.text = String(value);
    this.iconImg.source = image;
    this.beginScope();
    this.tween(this.bodyGp)
      .set({ visible: true, alpha: 1, y: 0 })
      .wait(REST)
      .to({ alpha: 0, y: -WAY }, RISE)
      .set({ visible: false });
  }
}
