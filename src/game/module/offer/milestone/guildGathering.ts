/*
 * Shows the guild's milestones on a board and lets the player claim their rewards. When a message
 * is taken in, `taken` works out which milestones are reached and keeps their ids in
 * `own.reached`. `tiersOf` joins these with the claimed ids into states, from which both the
 * board's rows and the red mark are made. Board and mark thus rely on `taken` having run on the
 * latest values.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { type AwardData, AwardItem } from '@/common/activity/AwardItem';
import { AwardState } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { rich } from '@/engine/text/Rich';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import type { BoardContent } from '@/game/module/offer/shared/BoardPanel';
import { boardPage, timedBanner } from '@/game/module/offer/shared/boardPage';
import { meetsTag, milestonesInOrder, RANGE_TIER } from './milestones';

/**
 * Seconds in a day.
 */
const DAY = 86_400;
/**
 * Title texts by milestone id; a milestone with another id gets an empty title.
 */
const TITLES: Readonly<Record<number, number>> = { 1: 10360, 2: 10361, 3: 10362, 4: 10363 };

interface GuildTier {
  id: number;
  tag: Numeric;
  r: ItemPair[];
  /** 1 for a reward that only the leader gets. */
  l?: number;
}

/** The milestones, those that are claimed, and the value that the guild has at each. */
const state = { cfs: [] as GuildTier[], alGet: [] as number[], mis: {} as Record<number, Numeric> };
/** What was reached once stays so until the milestones come anew. */
const own = { reached: [] as number[] };

type Gathering = ActivityBaseModel<typeof state, Record<never, never>, undefined, typeof own>;

/**
 * Gives each tier the `key` that `milestonesInOrder` sorts by and looks up among the claimed ids.
 */
function tiersOf({ state, own }: Gathering) {
  const tiers = state.cfs.map((tier) => ({
    ...tier,
    key: tier.id,
    isReached: own.reached.includes(tier.id),
  }));
  return milestonesInOrder(tiers, state.alGet);
}

function pageOf(event: Gathering): BoardContent {
  // Rounds up, so 90,000 seconds count as 2 days. The event's data must be there by now. A time
  // that isn't finite drops the note from the range milestone.
  const daysLeft = Math.ceil(event.actData!.getActivityLeftCD() / DAY);
  return {
    banner: timedBanner(event, 'kfhd_img_qxgj_png'),
    help: 10010,
    note: trRich(10365),
    cell: AwardItem,
    rows: tiersOf(event).map(
      ({ id, tag, r, l, awdState }): AwardData => ({
        title: TITLES[id] ? trRich(TITLES[id], tag) : rich(''),
        note: id === RANGE_TIER && Number.isFinite(daysLeft) ? trRich(10364, daysLeft) : undefined,
        badge: Number(l) === 1 ? 'kfhd_img_mzzs_png' : 'kfhd_img_qyfl_png',
        rw: r,
        awdState,
        claimText: 1029,
        waitText: 10366,
        claim: () => void event.applyFunc(ProtoType.ACT_LEGIONCOLLECT_REQ, id),
      }),
    ),
  };
}

/** Rewards for what the guilds of a new server reach. */
export const guildGathering = activity({
  name: 'QunxianAct',
  ids: [ActivityIds.QUNXIANGJACT],
  page: { QunxianActView: boardPage(pageOf) },
  group: 'release_qunxian',
  state,
  own,
  requests: { ACT_LEGIONCOLLECT_REQ: { body: (mid: number) => ({ mid }) } },
  // Expects `state` to hold the message already. For the milestones that ask for one value,
  // `meetsTag` wants an exact match: with a tag of 5, a value of 5 reaches it and a later 6
  // wouldn't, but the kept id preserves it.
  taken: ({ state, own }, body) => {
    // New milestones in the message start from nothing, so an old id can't carry over to a new
    // tier.
    const kept = body.cfs ? [] : own.reached;
    own.reached = state.cfs
      .filter(({ id, tag }) => kept.includes(id) || meetsTag(id, tag, state.mis[id]))
      .map(({ id }) => id);
  },
  // Uses the same states as the board, so the mark agrees with the rows on display.
  red: (event) => tiersOf(event).some(({ awdState }) => awdState === AwardState.CAN_GET),
});
