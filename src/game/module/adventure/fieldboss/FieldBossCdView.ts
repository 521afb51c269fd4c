/*
 * Shows the remaining cooldown and the price of clearing it, redrawn every second, and closes
 * itself when no time is left. Each refresh stores the price in `totalCost`, which the cost
 * display and the refusal of the button share.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BossConfig } from './BossConfig';
import type { FieldBossModel } from './FieldBossModel';

const TIME_LEFT = 1725;
const RATE = 1726;
const SHORT_OF = 1728;

/** Offers to clear the cooldown between two fights for gold, for as long as it runs. */
export class FieldBossCdView extends skinned(BaseView<FieldBossModel>, 'FieldBossCdViewSkin') {
  /** The price that was last shown. */
  totalCost = 0;

  override open(): void {
    super.open();
    this.contLab.textFlow = trRich(RATE, BossConfig.getInitValue('cdCost'));
    this.every(1000, () => this.refresh());
  }

  override refresh(): void {
    // Also ends the view when the cooldown runs out while it is open; the return skips drawing a
    // price for nothing.
    if (this.model.getFcd() <= 0) {
      this.closeSelf();
      return;
    }
    this.totalCost = this.model.clearingPrice;
    this.costUi.setCommCost(ItemIds.gold, this.totalCost);
    // Passed as a function, so the check uses the price of the latest refresh.
    this.rightBtn.setRefusal(() => shortOf({ k: ItemIds.gold, v: this.totalCost }, SHORT_OF));
    this.cdLb.textFlow = trRich(TIME_LEFT, this.model.getFcdStr());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leftBtn, () => this.closeSelf());
    this.tap(this.rightBtn, () => this.#clear());
  }

  #clear(): void {
    // The reply isn't awaited; the view closes at once.
    void this.applyFunc(ProtoType.BOSS_FIELDCD_REQ);
    this.closeSelf();
  }
}
