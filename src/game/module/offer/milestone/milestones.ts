import { range } from '@/common/activity/readers';
import { awardState } from '@/common/activity/tiers';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

/** A milestone by the key that claims name it with. */
export interface Milestone {
  key: number;
  isReached: boolean;
}

/** The milestones with their states: what can be claimed first, what is claimed last, else by key. */
export function milestonesInOrder<Tier extends Milestone>(
  tiers: readonly Tier[],
  claimed: readonly Numeric[],
) {
  return tiers
    .map((tier) => ({ ...tier, awdState: awardState(tier.key, tier.isReached ? tier.key : -1, claimed) }))
    .sort((one, other) => one.awdState - other.awdState || one.key - other.key);
}

/** The milestone of guilds that asks for a place within a range; the others ask for one value. */
export const RANGE_TIER = 4;

/** Whether the value that the server reports for a milestone of the guild is what its `tag` asks for. */
export function meetsTag(id: number, tag: Numeric, value: Numeric | undefined): boolean {
  const reached = toNumber(value);
  if (!reached) return false;
  if (id !== RANGE_TIER) return reached === Number(tag);
  const [first, last] = range(String(tag));
  return first <= reached && reached <= last;
}
