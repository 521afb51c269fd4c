/*
 * Offers one reward to a player who has met a daily recharge target on enough days. The progress
 * in the state is held against the demand in the texts by two small predicates, and these drive
 * the red dot, the progress line and the claim button alike, so the three agree. The page has one
 * button that leads to the store and one that sends the claim.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { fields, number, pairs } from '@/common/activity/readers';
import { toStore } from '@/common/activity/toStore';
import { accMul } from '@/framework/helpers/decimals';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { NoSpace, withSpace } from '@/game/module/offer/shared/actions';
import { offerPage, usualTime } from '@/game/module/offer/shared/offerScreens';

/** The days on which the target was reached. */
const state = { day: 0, claimed: false as boolean | number };
const texts = {
  reward: fields({ need: fields({ days: number, target: number }, '-'), rws: pairs }),
  cost: number,
};
type GiftedRebate = ActivityBaseModel<typeof state, typeof texts>;

/**
 * With `need.days` at 3, a `day` of 2 falls short, while 3 or more is enough.
 */
const isReached = ({ state, texts }: GiftedRebate) => state.day >= texts.reward.need.days;
/**
 * `claimed` may be a boolean or a number, so it is tested for truth: false and 0 both leave the
 * reward open.
 */
const isClaimable = (event: GiftedRebate) => isReached(event) && !event.state.claimed;

const RchargeRebateActView = offerPage((event: GiftedRebate) => {
  const { state, texts } = event;
  const { need, rws } = texts.reward;
  return {
    banner: 'czfl_img_banner_jpg',
    desc: trRich(10650, accMul(texts.cost, 100)),
    time: usualTime(event),
    help: [10657],
    lines: [
      trRich(10651, need.days),
      trRich(isReached(event) ? 10654 : 10656, need.target, state.day, need.days),
      trRich(10655, need.days),
    ],
    reward: strToCommIconRenderData(rws),
    secondAction: { label: tr(10652), look: 'jade', tap: () => toStore(event) },
    action: {
      label: tr(isReached(event) && state.claimed ? 3321 : 10653),
      isUsable: isClaimable(event),
      glows: isClaimable(event),
      // The request is handed over as a callback, so that `withSpace` decides with the rewards at
      // hand whether it goes out.
      tap: () => withSpace(rws, () => event.applyFunc(ProtoType.ACT_RECHARGE_GIFTED_REQ), NoSpace.forTier),
    },
  };
});

/** One reward for recharging on enough days. */
export const giftedRebate = activity({
  name: 'RchargeRebateAct',
  ids: [ActivityIds.RECHARGEREBATE],
  page: { RchargeRebateAct: RchargeRebateActView },
  group: 'release_rcRebateAct',
  state,
  texts,
  requests: { ACT_RECHARGE_GIFTED_REQ: {} },
  red: isClaimable,
});
