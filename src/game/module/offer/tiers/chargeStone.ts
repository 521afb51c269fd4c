/*
 * Defines an event that rewards the total recharged, tier by tier. What is reported lands in
 * `state`, and `taken` folds it into `own`; the states of the tiers, the red dot and the event's
 * visibility are all worked out from `own`, so that they agree. A claim sends the tier's target as
 * its id. The exported controller also sets the gate of the event's view when it is constructed.
 */
import { ActEnterConfig } from '@/common/activity/ActEnterConfig';
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { AwardState } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { once } from '@/common/activity/readers';
import { hasTierToClaim, tierRows, tiersInOrder } from '@/common/activity/tiers';
import { toStore } from '@/common/activity/toStore';
import { ItemConfig } from '@/common/config/ItemConfig';
import { gates } from '@/common/gates';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { NoSpace, withSpace } from '@/game/module/offer/shared/actions';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import { offerPage } from '@/game/module/offer/shared/offerScreens';

const SHOWN = 5;

const state = { r: 0, hasGot: [] as number[] };
const texts = { reward: once(tierRows) };
/** A tier never goes back, whatever the server says later of the same run. */
const own = { reached: 0, claimed: [] as number[] };
type ChargeStone = ActivityBaseModel<typeof state, typeof texts, undefined, typeof own>;

const tiersOf = ({ texts, own }: ChargeStone) => tiersInOrder(texts.reward, own.reached, own.claimed);

/** Five at a time, until no more than five are left to take. */
export function shownTiers<T extends { awdState: number }>(tiers: readonly T[]): readonly T[] {
  // The sixth tier decides, which needs the taken tiers to stand last. Of eight with three taken,
  // the sixth is a taken one and all eight are shown; with two taken it is still open, so only the
  // first five are. Without a sixth tier the slice holds them all.
  return tiers[SHOWN]?.awdState === AwardState.HAVE_GOT ? tiers : tiers.slice(0, SHOWN);
}

const ChargeStoneActView = offerPage((event: ChargeStone, screen) => ({
  banner: 'lcsl_img_banner_jpg',
  desc: 3339,
  rows: shownTiers(tiersOf(event)).map(({ t, rw, awdState }): OfferRow => {
    // The first item becomes the headline and the tray gets the others, so that none is shown
    // twice. An empty reward leaves the row without headline and name.
    const [headline, ...reward] = rw;
    const isClaimable = awdState === AwardState.CAN_GET;
    const claim = () => event.applyFunc(ProtoType.ACT_ACCRECHARGE_REQ, t);
    return {
      name: headline && trRich(3337, ItemConfig.getItemName(headline.k)),
      limit: trRich(3338, t, Math.min(event.state.r, t), t),
      headline,
      reward,
      action: {
        label: tr(3320),
        isUsable: isClaimable,
        glows: isClaimable,
        isClaim: isClaimable,
        tap: () => withSpace(rw, claim, NoSpace.forTier),
      },
      stamp: awdState === AwardState.HAVE_GOT ? Stamp.got : undefined,
    };
  }),
  action: {
    label: tr(6110),
    look: 'jade',
    tap: () => {
      toStore(event);
      if (!event.isEnd()) screen.closeSelf();
    },
  },
}));

const entry = activity({
  name: 'ChargeStone',
  ids: [ActivityIds.CHARGESTONE],
  page: { ChargeStone: ChargeStoneActView },
  group: 'release_chargeStone',
  state,
  texts,
  own,
  requests: { ACT_ACCRECHARGE_REQ: { body: (id: number) => ({ id }), claims: 'hasGot' } },
  // Both values can only grow: 300 stays when 100 is reported later, and [1, 2] with [2, 3] gives
  // [1, 2, 3].
  taken: ({ state, own }) => {
    own.reached = Math.max(own.reached, state.r);
    own.claimed = [...new Set([...own.claimed, ...state.hasGot])];
  },
  red: (event) => event.openState && hasTierToClaim(event.texts.reward, event.own.reached, event.own.claimed),
  isNewsworthy: true,
  // An event without tiers is hidden too, since `some` finds nothing in an empty list.
  show: (event) => ({
    isShow: event.openState && tiersOf(event).some(({ awdState }) => awdState !== AwardState.HAVE_GOT),
    showLoginEff: event.getActEff(),
  }),
});

/** Rewards for all that is recharged while it runs. It hides once they are taken. */
export const chargeStone = {
  ...entry,
  controller: class extends entry.controller {
    constructor() {
      super();
      const { lv, imm } = ActEnterConfig.getActConf(ActivityIds.CHARGESTONE) ?? {};
      gates.set(ViewConst.ChargeStone, { level: lv, ascension: imm });
    }
  },
};
