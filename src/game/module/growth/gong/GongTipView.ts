/*
 * Asks whether to buy the next slot and shows what the player holds; either button closes it, and
 * the right one first calls buySlot, which checks the price again.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { buySlot, slotOffer } from './slotPurchase';

/** Sells the next slot for methods. */
export class GongTipView extends skinned(BaseView, 'GongTipSkin') {
  override refresh(): void {
    [this.contLb.textFlow, this.heldLb.textFlow] = slotOffer();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leftBtn, () => this.closeSelf());
    this.tap(this.rightBtn, () => {
      buySlot();
      this.closeSelf();
    });
  }
}
