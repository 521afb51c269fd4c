/*
 * Lists the packs of three events, daily, weekly and monthly, on one shared page. The packs
 * themselves come from the server in `state`, not from configured texts, and each row sets the
 * allowed number against the count already bought. The event's id picks the banner and the wording
 * of the limit. A push that follows a purchase is handed to `tellDelivery`.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { activity } from '@/common/activity/activity';
import { findProduct } from '@/common/products';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { buyAction } from '@/game/module/offer/shared/actions';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { offerPage } from '@/game/module/offer/shared/offerScreens';
import { tellDelivery } from './delivery';

interface PeriodPack {
  id: Numeric;
  /** How often it can be bought in a period. */
  num: number;
  pid: Numeric;
  /** What it is said to be worth. */
  price: Numeric;
  ob: ItemPair[];
}

/**
 * `sgtvs` holds the packs on offer, `rcgs` the number bought by pack id, and `bom` the last way of
 * delivery.
 */
const state = { sgtvs: [] as PeriodPack[], rcgs: {} as Record<string, number>, bom: 0 };

/**
 * Needs an entry for each id that `periodGifts` lists, as the page takes the banner without a
 * fallback.
 */
const BANNERS: Readonly<Record<number, string>> = {
  [ActivityIds.GIFT_DAY]: 'czlb_img_banner1_jpg',
  [ActivityIds.GIFT_WEEK]: 'czlb_img_banner2_jpg',
  [ActivityIds.GIFT_MONTH]: 'czlb_img_banner3_jpg',
};

const GiftView = offerPage(
  (event: ActivityBaseModel<typeof state>): OfferContent => ({
    banner: BANNERS[event.id]!,
    desc: 11281,
    rows: event.state.sgtvs.map(({ id, num, pid, price, ob }): OfferRow => {
      // A pack with a `num` of 5 and a count of 2 has 3 left. One without a count has all 5, and
      // the result never falls below 0.
      const left = Math.max(0, num - toNumber(event.state.rcgs[Number(id)]));
      return {
        name: findProduct(pid)?.name,
        tag: 11283,
        limit: trRich(event.id === ActivityIds.GIFT_WEEK ? 11284 : 11184, left),
        reward: ob,
        price: { amount: trRich(11186, price) },
        action: buyAction(pid, undefined, () => ActivityUtil.isOnSale(event.id)),
        stamp: left > 0 ? undefined : Stamp.soldOut,
      };
    }),
  }),
);

/** The packs of the day, the week and the month. What was bought comes with a push. */
export const periodGifts = activity({
  name: 'Gift',
  ids: [ActivityIds.GIFT_DAY, ActivityIds.GIFT_WEEK, ActivityIds.GIFT_MONTH],
  page: { GiftView },
  state,
  isNewsworthy: true,
  gains: () => false,
  // Only the push is told. The answer to loading also fills the state, and telling it would show
  // gains without a purchase.
  taken: ({ state }, { ob }, messageId) => {
    if (messageId === ProtoType.ACTIVITY_REFRESH_PUSH) tellDelivery(state.bom, ob, 640);
  },
});
