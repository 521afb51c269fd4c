import type { Numeric } from '@/framework/helpers/rewards';
import { AwardState, type AwardStateValue } from './AwardState';
import { number, pairs, rows } from './readers';

/** A step of a list of rewards. */
export interface Tier {
  /** What must be reached; claims name the tier by it. */
  t: number;
}

/** Reads tiers as most events write them: "100,1001:5|200,1001:9;1002:1". */
export const tierRows = rows({ t: number, rw: pairs });

/** How far the reward for a target is. */
export function awardState(target: number, reached: number, claimed: readonly Numeric[]): AwardStateValue {
  if (claimed.some((done) => Number(done) === target)) return AwardState.HAVE_GOT;
  return reached >= target ? AwardState.CAN_GET : AwardState.CANNOT_GET;
}

/** The tiers with their states, in the order in which lists show them. */
export function tiersInOrder<T extends Tier>(
  tiers: readonly T[],
  reached: number,
  claimed: readonly Numeric[],
): (T & { awdState: AwardStateValue })[] {
  return tiers
    .map((tier) => ({ ...tier, awdState: awardState(tier.t, reached, claimed) }))
    .sort((one, other) => one.awdState - other.awdState || one.t - other.t);
}

/** Whether one of the tiers can be claimed. */
export function hasTierToClaim(
  tiers: readonly Tier[],
  reached: number,
  claimed: readonly Numeric[],
): boolean {
  return tiers.some(({ t }) => awardState(t, reached, claimed) === AwardState.CAN_GET);
}
