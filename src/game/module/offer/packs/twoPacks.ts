import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { activity } from '@/common/activity/activity';
import { findProduct } from '@/common/products';
import { isAmong } from '@/framework/helpers/isAmong';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { buyAction, doneAction } from '@/game/module/offer/shared/actions';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { offerPopup } from '@/game/module/offer/shared/offerScreens';
import { FunctionID } from '@/platform/FunctionID';

/** The price of the packs that are hidden while a store reviews the game. */
const HIDDEN_IN_REVIEW = 6;

/** The names and pictures of the packs, by their places. */
const FACES = [
  { name: 3343, picture: 'btn_xunxian01_png' },
  { name: 3344, picture: 'btn_xunxian02_png' },
];

const state = {
  /** The packs with their products, and by the same places their old prices. */
  rws: [] as { rw: ItemPair[]; t: Numeric }[],
  cost: [] as Numeric[],
  alBuy: [] as Numeric[],
};

const XunXianActView = offerPopup((event: ActivityBaseModel<typeof state>): OfferContent => {
  const { rws, cost, alBuy } = event.state;
  const isInReview = services.hasFeature(FunctionID.IOS_EXAMINE_VERIFY_SERVER);
  return {
    banner: 'xxlb_img_banner_jpg',
    desc: 3340,
    tip: 3341,
    rows: rws
      .map((pack, place) => ({ ...pack, old: cost[place] }))
      .filter(({ t }) => !isInReview || Number(findProduct(t)?.price) !== HIDDEN_IN_REVIEW)
      .map(
        ({ rw, t, old }, place): OfferRow => ({
          name: FACES[place]?.name,
          picture: FACES[place]?.picture,
          limit: old === undefined ? undefined : trRich(3345, old),
          reward: rw,
          action: isAmong(alBuy, t)
            ? doneAction(404)
            : buyAction(t, 3342, () => ActivityUtil.isOnSale(event.id)),
        }),
      ),
  };
});

function twoPackEvent<Name extends 'XunXianAct' | 'XunXianAct2'>(name: Name, id: number) {
  return activity({
    name,
    ids: [id],
    popups: { XunXianAct: XunXianActView },
    group: 'release_xunXian',
    staysWhenGone: true,
    state,
  });
}

/** Two offers of two packs each, in one popup that is opened with the id of either. */
export const twoPacks = [
  twoPackEvent('XunXianAct', ActivityIds.XUNXIAN),
  twoPackEvent('XunXianAct2', ActivityIds.XUNXIAN2),
] as const;
