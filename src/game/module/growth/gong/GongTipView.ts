import { HOLDINGS } from '@/common/item/holdings';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import { buySlot, slotOffer } from './slotPurchase';

/** Sells the next slot for methods. */
export class GongTipView extends skinned(BaseView, 'GongTipSkin') {
  static override readonly hears = [ControllerConst.Gong, ...HOLDINGS];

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
