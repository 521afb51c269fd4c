/*
 * Shows the price of one bid and sends the offer when the player agrees. The sale is handed over
 * on opening, while the amount is worked out from the event whenever it is needed. A refresh that
 * changes the amount therefore changes the text, and also holds off a tap meant for the old price.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import type { AuctionEvent, Sale } from './AuctionEvent';
import { bidAmount, mayBid } from './bidding';

const FIRST_BID = 12871;
const RAISE = 12889;

/** Asks before a bid. The amount follows what others bid meanwhile. */
export class AuctionActTipView extends skinned(ActivityPage<AuctionEvent>, 'AuctionActTipSkin') {
  #sale!: Sale;
  /**
   * The amount last drawn, or undefined before the first drawing, so that the first price is not
   * taken for a changed one.
   */
  #shown: number | undefined;

  override open(id: number, cost: ItemPair, auction: ItemPair): void {
    // Set before the base class opens, because `refresh` and the amount both read the sale.
    this.#sale = { id, cost, auction };
    this.#shown = undefined;
    super.open();
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.okBtn, () => this.#bid());
  }

  override refresh(): void {
    const { id, cost, auction } = this.#sale;
    const amount = this.#amount;
    // Who agrees just as somebody else bids hasn't read the new price.
    if (this.#shown !== undefined && amount !== this.#shown) strayTaps.guard(this.okBtn);
    this.#shown = amount;
    const names = [auction, cost].map(({ k }) => ItemConfig.getItemName(k));
    this.itemIcon.update({ i: auction.k, c: auction.v });
    this.descLb.textFlow = trRich(this.event.state.p[id] ? RAISE : FIRST_BID, amount, ...names);
    this.costIT.setPrice({ k: cost.k, v: amount });
  }

  /**
   * The amount is what is still to pay, not the new highest bid. With a step of 10, a highest bid
   * of 121 and 110 already put in, it is 133.1 less 110, rounded down to 23.
   */
  get #amount(): number {
    const { id, cost } = this.#sale;
    const { state, texts } = this.event;
    return bidAmount(cost.v, texts.param.step, state.a[id]?.p, state.p[id]);
  }

  #bid(): void {
    // The popup may have stood open while the round ended or the player took the lead, so the
    // conditions are tested again at the tap.
    if (!mayBid(this.event, this.#sale.id) || this.event.isEnd(true)) return;
    void this.applyFunc(ProtoType.BLACK_MARKET_OFFER_REQ, this.#sale.id, this.#amount);
  }
}
