/*
 * Defines two events that reward each day on which enough was recharged, and once more when all
 * days are reached. They share one page, one state shape and the rules for days; `look` carries
 * their ids, banner and message names. Rows come from `dayRow`, the large reward from
 * `getDabiaoState`, and the red dot watches both. Each claim passes the event's id along, so that
 * its reply is merged into the right run.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import type { AwardStateValue } from '@/common/activity/AwardState';
import { AwardState } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { number } from '@/common/activity/readers';
import { hasTierToClaim, tierRows, tiersInOrder } from '@/common/activity/tiers';
import { toStore } from '@/common/activity/toStore';
import { GameUtils } from '@/common/GameUtils';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import { requestId } from '@/framework/module/requestId';
import type { ServerBody } from '@/framework/module/rows';
import { tr, trRich } from '@/framework/tr';
import { NoSpace, withSpace } from '@/game/module/offer/shared/actions';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import { offerPage, usualTime } from '@/game/module/offer/shared/offerScreens';

interface RechargeDays {
  name: 'LcXianliAct' | 'LxXianliAct';
  ids: readonly number[];
  banner: string;
  /**
   * Both names serve twice: as keys of `requests`, and through `requestId` when a claim is sent.
   * The two must stay the same message.
   */
  claimDay: MessageName;
  claimAll: MessageName;
}

const state = {
  /** The days on which the target was reached, and those whose rewards are taken. */
  days: 0,
  alGet: [] as number[],
  /** What was recharged today, and on each day before. */
  num: 0,
  costMap: {} as Record<string, number>,
  /** Whether the reward for all days is taken. */
  isSuper: 0 as number | boolean,
};
const texts = { reward: tierRows, cost: number };
type DaysEvent = ActivityBaseModel<typeof state, typeof texts, RechargeDays>;
type Progress = Pick<typeof state, 'days' | 'num' | 'costMap'>;

// A reply doesn't say of which run it is; its request knows.
const merge = (body: ServerBody, [, id]: readonly unknown[]): void =>
  ActivityUtil.getActivityModelById(Number(id))?.updateData(body);
/**
 * The event's id isn't part of the body. It must be the second argument, because `merge` takes it
 * from that place; a reply for an event that is no longer found is dropped.
 */
const CLAIM_DAY = { body: (day: number, _eventId: number) => ({ day }), merge };
const CLAIM_ALL = { body: (_all: 0, _eventId: number) => ({}), merge };

/** The day in progress. */
export function getDays({ days, costMap }: Progress): number {
  // `days` counts today as soon as its target is reached, but `costMap` has only the days before.
  // With `days` at 3 and no entry for 3, today is still day 3; once that entry exists, today is
  // day 4. With 0 days reached it is day 1.
  return days === 0 || costMap[days] ? days + 1 : days;
}

export function getCostByDay(progress: Progress, day: number): number {
  // With 2 days reached, a map of 60 and 100 and 30 recharged today, day 1 gives 60, day 3 gives
  // 30 and day 4 gives 0.
  return progress.costMap[day] || (day === getDays(progress) ? progress.num : 0);
}

/** How far the reward for all days is. */
function getDabiaoState({ state, texts }: DaysEvent): AwardStateValue {
  // The test for an empty list is needed: 0 days are not fewer than 0 tiers, so the large reward
  // would count as claimable before there are any texts.
  if (!texts.reward.length || state.days < texts.reward.length) return AwardState.CANNOT_GET;
  return state.isSuper ? AwardState.HAVE_GOT : AwardState.CAN_GET;
}

function dayRow(
  event: DaysEvent,
  { t: day, rw, awdState }: { t: number; rw: ItemPair[]; awdState: AwardStateValue },
): OfferRow {
  const { state, texts, look } = event;
  const isClaimable = awdState === AwardState.CAN_GET;
  // A reached day shows the full cost whatever the map says, and any other day at most the cost.
  // With a cost of 100 and 30 paid, the row says 30 and takes the text for an unmet target.
  const paid =
    awdState === AwardState.CANNOT_GET ? Math.min(getCostByDay(state, day), texts.cost) : texts.cost;
  const claim = () => event.applyFunc(requestId(look.claimDay, CLAIM_DAY), day, event.id);
  return {
    name: `第${day}天`,
    limit: trRich(paid < texts.cost ? 10221 : 10222, paid, `/${texts.cost}`),
    reward: rw,
    action: {
      label: tr(isClaimable ? 1029 : 309),
      look: isClaimable ? 'gold' : 'jade',
      glows: isClaimable,
      isClaim: isClaimable,
      isUsable: isClaimable || day === getDays(state),
      // Besides claimable days only the day in progress has a usable button, and that one leads to
      // the store.
      tap: () => (isClaimable ? withSpace(rw, claim, NoSpace.forTier) : toStore(event)),
    },
    stamp: awdState === AwardState.HAVE_GOT ? Stamp.got : undefined,
  };
}

const RechargeDaysView = offerPage((event: DaysEvent) => {
  const { state, texts, look } = event;
  const all = getDabiaoState(event);
  // The tip caps the days at this number, so 9 days of 7 read as 7/7.
  const count = texts.reward.length;
  return {
    banner: look.banner,
    desc: `每日充值满${texts.cost}即为达标`,
    time: usualTime(event),
    rows: tiersInOrder(texts.reward, state.days, state.alGet).map((day) => dayRow(event, day)),
    tip: `已达标${Math.min(state.days, count)}/${count}天，全部达标另有一份大礼`,
    action: {
      label: all === AwardState.HAVE_GOT ? tr(3321) : '领取大礼',
      isUsable: all === AwardState.CAN_GET,
      glows: all === AwardState.CAN_GET,
      // A truthy answer from the bag check keeps the request back. The 0 only fills the first
      // place, so that the event's id comes second, where `merge` looks for it.
      tap: () => GameUtils.isCleanBag() || event.applyFunc(requestId(look.claimAll, CLAIM_ALL), 0, event.id),
    },
  };
});

function rechargeDaysEvent<Name extends RechargeDays['name']>(look: RechargeDays & { name: Name }) {
  const name: Name = look.name;
  return activity({
    name,
    ids: look.ids,
    page: { [name]: RechargeDaysView },
    state,
    texts,
    look,
    requests: { [look.claimDay]: CLAIM_DAY, [look.claimAll]: CLAIM_ALL },
    // The large reward needs its own test, as it can still wait when every single day is taken.
    red: (event) =>
      hasTierToClaim(event.texts.reward, event.state.days, event.state.alGet) ||
      getDabiaoState(event) === AwardState.CAN_GET,
  });
}

/** Rewards for recharging day after day. */
export const rechargeDays = [
  rechargeDaysEvent({
    name: 'LcXianliAct',
    ids: [ActivityIds.LCXIANLIAct, ActivityIds.LCXIANLIAct2],
    banner: 'lcxl_img_banner_jpg',
    claimDay: 'KEEP_RECHARGE_CLAIM_REQ',
    claimAll: 'KEEP_RECHARGE_CLASUP_REQ',
  }),
  rechargeDaysEvent({
    name: 'LxXianliAct',
    ids: [ActivityIds.LXXIANLIAct],
    banner: 'lxxl_img_banner_jpg',
    claimDay: 'ACT_KEEP_REBATE_REQ',
    claimAll: 'ACT_KEEP_REBATE_CLASUP_REQ',
  }),
];
