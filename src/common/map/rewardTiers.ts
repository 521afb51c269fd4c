/** How much a run still brings after so many. */
export interface RewardState {
  /** The share of the full reward. */
  profit: number;
  /** The tier, from 1. */
  state: number;
  /** The runs until the next tier, where there is one. */
  leftTimes?: number;
}

/** The tier of a number of runs, by a text such as "0:1|10:0.5|20:0": from which count on which share is paid. */
export function rewardStateOf(tiersText: string | undefined, count: number): RewardState {
  const tiers = readTiers(tiersText);
  const reached = tiers.findLastIndex(({ from }) => count >= from);
  const state = Math.max(reached, 0) + 1;
  const next = tiers[state];
  return { profit: tiers[reached]?.profit ?? 1, state, ...(next && { leftTimes: next.from - count }) };
}

/** The count at which the last tier begins. */
export function lastTierOf(tiersText: string | undefined): number {
  return readTiers(tiersText).at(-1)?.from ?? 0;
}

function readTiers(text = ''): { from: number; profit: number }[] {
  return text
    .split('|')
    .filter((tier) => tier.includes(':'))
    .map((tier) => {
      const [from, profit] = tier.split(':');
      return { from: Number(from), profit: Number(profit) };
    });
}
