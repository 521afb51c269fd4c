import { limitLine, soldOutLast } from '@/common/activity/offers';
import { currenciesOf, type Goods, shopRow } from '@/common/activity/shopRows';
import { ItemUtils } from '@/common/ItemUtils';
import { shopPopup } from '@/common/pages/pages';
import { canPay, says } from '@/common/shortage';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { SkylanternEvent } from './SkylanternEvent';

const TEXTS = { title: 12214, held: 11669, note: 11943, short: 3562, limit: 11779 };
const LIMIT_TEXTS: Readonly<Record<number, number>> = { 1: 12224, 2: 12223, 4: 12222 };

/** The kind of limit whose rows never light the shop. */
const QUIET = 3;

/** Until the player has looked in, whether he can pay for something. */
export function isShopLit({ own, texts }: SkylanternEvent): boolean {
  return (
    !own.isJoin &&
    texts.rank.some(
      ({ limitType, price }) => limitType !== QUIET && ItemUtils.isAllItemsEnough(toPairList(price)),
    )
  );
}

/** A price of several items is left to the dialog, which offers no more than the player can pay. */
const check = (price: string) => toPairList(price).length > 1 || canPay(price, says(TEXTS.short));

function goodsOf({ state, texts }: SkylanternEvent): Goods[] {
  return texts.rank.map((row) => {
    const rest = row.limit - (state.exchange[row.id] ?? 0);
    return {
      ...row,
      left: row.limit < 0 ? Number.POSITIVE_INFINITY : rest,
      isSoldOut: row.limit > 0 && rest <= 0,
    };
  });
}

/** Trades the event's items for rewards. */
export class SkyLanternActShopView extends shopPopup((event: SkylanternEvent) => {
  const goods = soldOutLast(goodsOf(event));
  return {
    title: tr(TEXTS.title),
    note: trRich(TEXTS.note),
    wallet: { label: trRich(TEXTS.held), items: currenciesOf(goods) },
    rows: goods.map((row) =>
      shopRow(row, (count) => void event.applyFunc(ProtoType.ACT_BLESSLANTERN_EXCHANGE_REQ, row.id, count), {
        check,
        limit: () =>
          limitLine(
            { limit: row.limit, left: row.left },
            { limited: LIMIT_TEXTS[Number(row.limitType)] ?? TEXTS.limit },
          ),
      }),
    ),
  };
}) {
  override open(activityId?: number): void {
    super.open(activityId);
    const { event } = this;
    if (event.own.isJoin) return;
    event.own.isJoin = true;
    event.notify(ProtoType.ACT_BLESSLANTERN_LOTTERY_REQ);
  }
}
