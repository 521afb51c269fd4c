/*
 * Lets the player pick a number of challenges, shows the total price and sends the purchase. Each
 * change of the stepper runs refresh, which works out price, button and tap handler together from
 * the same count.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanarenaConfig } from './ClanarenaConfig';
import type { ClanarenaModel } from './ClanarenaModel';

const MOST = 867;
const BUY = 1261;
const COST = 12482;
const LACKS = 855;

/** Buys more challenges. */
export class ClanDrillAddView extends skinned(BaseView<ClanarenaModel>, 'ClanDrillAddViewSkin') {
  override refresh(): void {
    // The limit is set before the value is read, so that the count below is taken under the
    // current one.
    this.stepper.most = this.model.getRemainBuy();
    this.tipLb.textFlow = trRich(MOST, this.stepper.most);
    const count = this.stepper.value;
    const { k, v } = toPair(ClanarenaConfig.getInitValue('numCost'));
    const backcall = () => {
      // At a price of 50 and a count of 3, 150 is needed. If that can't be paid, no request goes
      // out and the view stays open for a smaller count.
      if (!canPay({ k, v: v * count }, says(LACKS))) return;
      applyFunc(ProtoType.CLAN_ARENA_BUY_FIGHT_REQ, count);
      this.closeSelf();
    };
    this.buyBtn.data = {
      btnLb: tr(BUY),
      itemId: k,
      needNum: v * count,
      i18id1: COST,
      i18id2: COST,
      backcall,
    };
    this.buyBtn.setBtnGray(!ItemUtils.isItemEnough(k, v * count));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The handler on the button holds the count it was built with, so it has to be rebuilt on
    // every change.
    this.listen(this.stepper, 'change', () => this.refresh());
    typeOnPad(this, this.stepper);
  }
}
