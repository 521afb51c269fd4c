/*
 * Draws one pack of the gift table and buys it on a tap. What is left comes from the row's limit
 * and the event's count of purchases, and decides between the buy button and the sold-out picture.
 * The gift type decides how the price is shown and which way the purchase goes. `isBuyEff` uses
 * the same count, so the hint and the cards agree.
 */
import { GameUtils } from '@/common/GameUtils';
import { RewardTipsType } from '@/common/popup/reward/RewardTipsType';
import { buyProduct, priceText } from '@/common/products';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type GiftRow, NewyearConfig } from '../NewyearConfig';
import { GiftType } from '../NewyearConst';
import type { NewyearEvent } from '../NewyearEvent';

const FREE = 1806;
const LIMIT = 11876;
const LIMIT_COLOURS = { left: 0x9cff8c, none: 0xff9583 };

export interface PackData {
  event: NewyearEvent;
  gift: GiftRow;
}

/** A pack. A tap on its picture shows what it holds. */
export class NewyearBuyItem extends skinned(BaseCell<PackData>, 'NewyearBuyItemSkin') {
  constructor() {
    super();
    this.tap(this.buyBtn, () => this.#buy());
    this.tap(this.iconImg, () => {
      const reward = strToCommIconRenderData(this.data.gift.reward);
      App.ViewManager.open(ViewConst.ArenaRewardTips, { reward }, RewardTipsType.chess);
    });
  }

  protected override dataChanged(): void {
    const { event, gift } = this.data;
    const left = packsLeft(event, gift);
    this.nameLb.text = gift.name;
    this.iconImg.source = gift.img;
    this.limitLb.textFlow = trRich(
      LIMIT,
      left > 0 ? LIMIT_COLOURS.left : LIMIT_COLOURS.none,
      left,
      gift.limit,
    );
    // Button and sold-out picture exclude each other, so a pack with nothing left offers no way to
    // buy.
    this.limitLb.visible = this.buyBtn.visible = left > 0;
    this.sellOutImg.visible = left <= 0;

    const type = Number(gift.gifttype);
    // Only a price in items goes to `setCost`. The other types pass `undefined` and then get a
    // text label: the price for money, the `FREE` text for the rest.
    this.buyBtn.setCost(type === GiftType.item ? gift.cost : undefined);
    if (type !== GiftType.item)
      this.buyBtn.label = type === GiftType.money ? priceText(gift.recharge) : tr(FREE);
    this.buyBtn.costs = type !== GiftType.free;
  }

  #buy(): void {
    const { event, gift } = this.data;
    // These checks come before either way of buying, so no payment is started with a full bag or
    // after the end of the event.
    if (GameUtils.isFullBag(gift.reward) || event.isEnd(true)) return;
    // Money packs go through the product purchase; free packs and those for items share one
    // request, which names the pack by its index.
    if (Number(gift.gifttype) === GiftType.money) void buyProduct(gift.recharge ?? '');
    else void event.applyFunc(ProtoType.ACT_HAPPY_BUGGIFT_REQ, gift.index);
  }
}

/**
 * A pack without an entry in `ab` counts as not bought yet: a limit of 3 leaves 3, and with an
 * entry of 2 it leaves 1.
 */
function packsLeft({ state }: NewyearEvent, { index, limit }: GiftRow): number {
  return toNumber(limit) - (state.ab[index] ?? 0);
}

/** Whether a free pack waits. */
export function isBuyEff(event: NewyearEvent): boolean {
  const free = NewyearConfig.gift.where('gifttype', GiftType.free);
  return free.some((gift) => packsLeft(event, gift) > 0);
}
