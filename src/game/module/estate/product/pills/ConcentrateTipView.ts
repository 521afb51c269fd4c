import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { limitOf } from './pillLimits';

const COST = 9075;
const HELD = 9076;
const SHORT = 409;

/** Asks before the limit of a quality of pills is raised. */
export class ConcentrateTipView extends skinned(BaseView, 'ConcentrateTipSkin') {
  override open(offer: { costNum: number; hasNum: number; lv: number }): void {
    super.open(offer);
    this.contentLb.textFlow = trRich(COST, offer.costNum);
    this.contentLb2.textFlow = trRich(HELD, offer.hasNum);
    this.okBtn.setGrey(offer.hasNum < offer.costNum);
    this.tap(this.okBtn, () => {
      if (offer.hasNum < offer.costNum) toast(SHORT);
      // An earlier step may have arrived since, and the next one costs more.
      else if (limitOf(offer.lv).price.v === offer.costNum) this.applyFunc(ProtoType.NING_SHEN_REQ, offer.lv);
      this.closeSelf();
    });
  }
}
