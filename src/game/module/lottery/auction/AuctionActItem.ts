/*
 * Draws one sale as a list cell and turns taps on it into a bid popup, a role view or a toast. The
 * cell's data carries the shared event beside the sale, so drawing and taps both read the bids,
 * the phase and the countdown from there. What may be bid is decided in `bidding`, not here.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { openItemDetail } from '@/common/item/openItemDetail';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { AuctionEvent, Bidder, Sale } from './AuctionEvent';
import { isLeading, mayBid } from './bidding';

const TEXTS = {
  bid: 12875,
  leader: 12876,
  masked: 12884,
  price: 12885,
  winner: 12886,
  nobody: 12887,
  over: 12888,
  oneself: 12890,
};
const LONGEST_NAME = 6;

export interface SaleData extends Sale {
  event: AuctionEvent;
}

/** An item under the hammer, with its highest bid. */
export class AuctionActItem extends skinned(BaseCell<SaleData>, 'AuctionActItemSkin') {
  constructor() {
    super();
    this.tap(this.bidBtn, () => this.#bid());
    this.tap(this.bidderLb, () => this.#showBidder());
  }

  protected override dataChanged(): void {
    const { event, id, auction, cost } = this.data;
    const name = ItemConfig.getItemName(auction.k);
    // A round under `c` counts as begun even when its time has run out, so the price stays
    // readable after the end. A round that is still awaited stands under `n`.
    const hasBegun = event.own.phase.c !== undefined;
    const hasTime = event.state.cd.left() > 0;
    const digits = String(cost.v);
    // Hides all digits but the last: a price of 100 gives "??" and "0", which still tells how long
    // the number is.
    const masked = trRich(TEXTS.masked, '?'.repeat(digits.length - 1), digits.at(-1));
    this.itemIcon.data = { item: { i: auction.k, c: auction.v }, callBack: () => openItemDetail(auction) };
    this.nameLb.text = name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name;
    this.startIT.initItem(cost.k, hasBegun ? trRich(TEXTS.price, cost.v) : masked);
    this.highestIT.initItem(cost.k, String(event.state.a[id]?.p ?? 0));
    this.maxlb.textFlow = trRich(hasTime ? TEXTS.leader : TEXTS.winner);
    this.bidderLb.textFlow = this.#bidder ? this.#bidder.n : trRich(TEXTS.nobody);
    this.bidBtn.label = tr(hasTime ? TEXTS.bid : TEXTS.over);
    // The wait for a round counts down too, so the button can be tapped before the start and
    // `mayBid` then answers with a toast. The light on the next line also asks that the round has
    // begun.
    this.bidBtn.setUsable(hasTime);
    MCUtils.getInstance().setLight(this.bidBtn, hasTime && hasBegun);
  }

  get #bidder(): Bidder | undefined {
    return this.data.event.state.a[this.data.id]?.fVO;
  }

  #bid(): void {
    const { event, id, cost, auction } = this.data;
    if (mayBid(event, id)) App.ViewManager.open(ViewConst.AuctionActTipView, id, cost, auction);
  }

  /**
   * The leader is checked first, since a leading player is also the bidder found here and would
   * otherwise be shown their own role. With no bidder at all the tap does nothing.
   */
  #showBidder(): void {
    const bidder = this.#bidder;
    if (isLeading(this.data.event, this.data.id)) toast(TEXTS.oneself);
    else if (bidder) App.ViewManager.open(ViewConst.RankRoleView, { rank: { act: bidder, xl: bidder.sc } });
  }
}
