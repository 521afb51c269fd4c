/*
 * Shows one pack that passes through two steps, paying and claiming, with the same button. Which
 * step is due follows from two counters in the event's state, bought and taken, so the cell
 * remembers nothing between refreshes.
 */
import { GameUtils } from '@/common/GameUtils';
import { buyProduct, findProduct, showPrice } from '@/common/products';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { TgslEvent } from './TgslEvent';

const TEXTS = { price: 11183, oldPrice: 11186, left: 11184, none: 11185, claim: 192 };

export type HighGift = TgslEvent['texts']['rank'][number] & { event: TgslEvent };

/** A pack that is bought with money, and then claimed. */
export class TgslHighGiftItem extends skinned(BaseCell<HighGift>, 'TgslHighGiftItemSkin') {
  constructor() {
    super();
    this.tap(this.buyBtn, () => this.#claimOrBuy());
  }

  protected override dataChanged(): void {
    const { pid, oldPrice, limitCount, reward, event } = this.data;
    const left = Math.max(0, limitCount - (event.state.sBuy[pid] ?? 0));
    // Buying the last one isn't the end yet. With a limit of 1, one bought and none taken, left is
    // 0 but the button stays for the claim; once it is taken the pack is done.
    const isDone = left === 0 && !this.#waits;
    this.nowPriceLb.textFlow = trRich(TEXTS.price, findProduct(pid)?.price ?? '-');
    this.oldPriceLb.textFlow = trRich(TEXTS.oldPrice, oldPrice);
    this.countLb.textFlow = trRich(left ? TEXTS.left : TEXTS.none, left);
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.buyBtn.visible = !isDone;
    this.gotImg.visible = isDone;
    showPrice(this.buyBtn, pid);
    if (!this.#waits) return;
    // These lines come after showPrice so that the claim label has the last word over the price.
    this.buyBtn.label = tr(TEXTS.claim);
    this.buyBtn.setUsable(true);
    this.buyBtn.costs = false;
  }

  #claimOrBuy(): void {
    const { pid, reward, event } = this.data;
    // Buying is refused after the event has ended. Claiming doesn't ask for that, only for room in
    // the bag.
    if (!this.#waits) void (event.isEnd(true) || buyProduct(pid));
    else if (!GameUtils.isFullBag(reward)) void event.applyFunc(ProtoType.ACT_TGSHENLU_TAKE_REQ, pid);
  }

  /** One is paid for and not yet claimed. */
  get #waits(): boolean {
    const { pid, event } = this.data;
    // Two bought and one taken means that a claim is due. It comes before any further purchase,
    // since the button only buys when nothing waits.
    return (event.state.sBuy[pid] ?? 0) > (event.state.tk[pid] ?? 0);
  }
}
