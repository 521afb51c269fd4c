/*
 * Holds a partial record and two content builders that a lottery festival mixes into its own
 * `festival` call. The rules put incoming fields such as `alt` into state under longer names such
 * as `total`, and the pack builder takes its counts from a function of the caller. A festival that
 * adds rules has to spread these in again, since its own `rules` replaces the whole object.
 */
import { limitLine, unchecked } from '@/common/activity/offers';
import type { PacksContent, ShopContent } from '@/common/pages/pages';
import type { Numeric } from '@/framework/helpers/rewards';
import { isGiven } from '@/framework/module/Rule';
import { set } from '@/framework/module/rules';
import type { Festival, FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { totalRows } from '@/game/module/festival/shared/template/festivalDraw';
import {
  festivalPacks,
  festivalShop,
  goodsOf,
  stockByNumber,
} from '@/game/module/festival/shared/template/festivalOffers';
import { takeTasks } from '@/game/module/festival/shared/template/festivalTexts';

/** What the two oldest festivals, the divine pet and Qingming, have in common. Their lists stay in order. */
export const lotteryFestival = {
  tabIds: { burst: 1, gift: 2, disciplin: 3, shop: 4 },
  keepsTabs: true,
  rules: {
    alt: set.into('total'),
    ars: set.into('recharge'),
    acs: set.into('consume'),
    altGot: set.notZero.into('targets'),
    arsGot: set.notZero.into('rechargeTake'),
    acsGot: set.notZero.into('consumeTake'),
    ae: set.notZero.into('shops'),
  },
  // False when the message carries `alt`, so one that brings the running total isn't taken for a
  // gain.
  gains: ({ alt }) => !isGiven(alt),
  // `miss` wins whenever it is there, even as an empty list; `mdys` is read when `miss` is null or
  // undefined.
  taken: ({ own }, { miss, mdys }, messageId) => takeTasks(own, miss ?? mdys, messageId),
  totals: (event) => ({ rows: totalRows(event) }),
} satisfies Partial<Festival>;

/** Their packs, from how often each was bought. */
export function lotteryPacks(
  event: FestivalEvent,
  bought: (pack: FestivalEvent['texts']['reward'][number]) => Numeric | undefined,
): PacksContent {
  // The stock fields come last and so replace fields of the same name in the pack. `bought` may
  // give undefined for a pack without a count.
  const packs = event.texts.reward.map((pack) => ({ ...pack, ...stockByNumber(pack.limit, bought(pack)) }));
  return festivalPacks(event, { soldOut: 'gray' }, packs);
}

export function lotteryShop(event: FestivalEvent): ShopContent {
  return festivalShop(event, goodsOf(event), { limit: limitLine, check: unchecked });
}
