/*
 * Draws one day of the pack and handles its button, with the award state worked out by
 * getNewYearGiftConf deciding both. dataChanged turns that state into a button, a price or a
 * picture. A tap reads the same data again in #take, which starts the purchase for a row that is
 * still waiting and otherwise claims the row if the bag has room for its rewards.
 */
import { AwardState } from '@/common/activity/AwardState';
import { GameUtils } from '@/common/GameUtils';
import { RewardStrip } from '@/common/popup/reward/RewardStrip';
import { buyProduct, priceText } from '@/common/products';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { FestivalConfig } from './FestivalConfig';
import { festiveCells, type Gift, type NewYearActEvent } from './NewYearActEvent';

const PRICE = 3383;
const LABELS = { [AwardState.CAN_GET]: 9059, [AwardState.HAVE_GOT]: 9060, [AwardState.CANNOT_GET]: 3370 };

export interface GiftData extends Gift {
  event: NewYearActEvent;
}

/** A day of the pack. The first one sells it. */
export class NewYearActItem extends skinned(BaseCell<GiftData>, 'NewYearActItemSkin') {
  readonly #rewards = new RewardStrip(this.rewardScr, this.rewardList);

  constructor() {
    super();
    this.tap(this.getBtn, () => this.#take());
  }

  protected override dataChanged(): void {
    const { event, day, ob, awState } = this.data;
    const waits = awState === AwardState.CANNOT_GET;
    // Without `has`, day 1 stays at CANNOT_GET whatever `days` is, so this row can sell for as
    // long as the pack is not bought.
    const sells = waits && day === 1 && !event.state.has;
    this.dayLb.text = `第${day}天`;
    this.#rewards.show(festiveCells(ob));
    this.getBtn.visible = !waits || sells;
    this.getBtn.label = tr(LABELS[awState]);
    this.getBtn.setUsable(awState !== AwardState.HAVE_GOT);
    this.getBtn.costs = sells;
    this.priceLb.text = sells ? priceText(FestivalConfig.getInitValue('rechargeId'), PRICE) : '';
    this.dayImg.source = waits && !sells ? whenPicture(day - event.state.days) : '';
  }

  #take(): void {
    const { event, id, ob, awState } = this.data;
    if (event.isEnd(true)) return;
    // The button of a waiting row is hidden unless the row sells, so a tap in this state means the
    // purchase.
    if (awState === AwardState.CANNOT_GET) void buyProduct(FestivalConfig.getInitValue('rechargeId'));
    else if (!GameUtils.isFullBag(ob)) void event.applyFunc(ProtoType.ACT_CELEBRATE_CLAIM_REQ, id);
  }
}

/** With the purchase, tomorrow, or later. */
function whenPicture(daysAhead: number): string {
  // Zero or less means that the day is reached and only the purchase is lacking, as a bought pack
  // would give CAN_GET here. With `days` at 2, day 3 gives 1 and day 5 gives 3.
  if (daysAhead <= 0) return 'xnhd_font_gmjd_png';
  return daysAhead === 1 ? 'xnhd_font_mtklq_png' : 'xnhd_font_dstlq_png';
}
