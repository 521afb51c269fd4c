/*
 * Lets the player step through a count of levels and see the rise in level, the rewards and the
 * cost before buying. `refresh` works all of this out from the event's state and the stepper, and
 * a change of the stepper calls it again. `#priceOf` serves the limit, the shown cost and the
 * check on the tap alike, so that the three agree.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemUtils } from '@/common/ItemUtils';
import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { canPay, helps } from '@/common/shortage';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { PassEvent } from './passRules';
import { getMaxLevel, getRewardArr, totalExp } from './passRules';
import { VolumeActConfig } from './VolumeActConfig';

/** Buys a count of levels, for what their missing experience costs, and offers no more than the player can pay. */
export class VolumeActBuyLevelView extends skinned(ActivityPage<PassEvent>, 'VolumeActBuyLevelSkin') {
  override refresh(): void {
    const { state } = this.event;
    const left = getMaxLevel(state) - state.lv;
    if (left <= 0) {
      this.closeSelf();
      return;
    }
    let most = left;
    // The search stops at 1 without testing it, so a player who can't pay for a single level still
    // sees its price, and `canPay` decides on the tap.
    while (most > 1 && !ItemUtils.isItemEnough(this.#priceOf(most))) most--;
    this.stepper.most = most;
    const count = this.stepper.value;
    const { k, v } = this.#priceOf(count);
    this.levelLb.textFlow = joinRich([trRich(749, state.lv), trRich(749, state.lv + count)], ' → ');
    // Rewards start one level above the current one: at level 3 a count of 2 sums those of levels
    // 4 and 5.
    this.rewardRow.show(
      strToCommIconRenderData(
        getRewardArr(state, state.lv, count, state.up ? ['award', 'exaward'] : ['award']),
      ),
    );
    this.costText.setCommCost(k, v);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.dlg.title = tr(12090);
    this.listen(this.stepper, 'change', () => this.refresh());
    typeOnPad(this, this.stepper);
    this.tap(this.buyBtn, () => {
      const { value } = this.stepper;
      if (canPay(this.#priceOf(value), helps())) void this.applyFunc(ProtoType.ACT_SEASONPASS_BUY_REQ, value);
    });
  }

  /**
   * At level 3 with 40 experience, where levels 3 and 4 need 100 each, a count of 2 is priced for
   * 200 - 40 = 160 experience.
   */
  #priceOf(count: number): ItemPair {
    return VolumeActConfig.getExpPrice(totalExp(this.event.state, count));
  }
}
