import { ignoreOpeningTap } from '@/common/popup/ignoreOpeningTap';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { buySlot, slotOffer } from './slotPurchase';

/** Sells the next slot for methods. */
export class GongTipView extends skinned(BaseView, 'GongTipSkin') {
  /** It comes by itself once a book is refused, over whatever is being tapped then. */
  override open(): void {
    super.open();
    ignoreOpeningTap(this.leftBtn, this.rightBtn);
  }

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
