import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, number, once, pair, pairs, range, rows, text } from '@/common/activity/readers';
import { tierRows } from '@/common/activity/tiers';
import { stageFill, stageOffsets } from '@/common/boxes/stages';
import { ItemUtils } from '@/common/ItemUtils';
import type { RankAward } from '@/framework/helpers/awards';

export const FestivalBossChallengeType = { free: 1, pay: 2 } as const;

/** The bar has boxes for so many stages. */
export const boxNum = 5;

export const bossState = {
  /** The free and the paid attacks that are used. */
  t: 0,
  pt: 0,
  /** The total that the stages count against, and the thresholds of those that are claimed. */
  tt: 0,
  got: [] as number[],
  /** The player's damage in all. */
  d: 0,
  /** The boss's group of monsters. */
  bid: 0,
};

/** Whether attacks go without their replay, and the damage of the last one. */
export const bossOwn = { isQuick: false, diffD: 0 };

const readAwards = rows({ places: range, items: pairs });

export const bossTexts = {
  param: once(
    fields({ bossScale: number, maxRank: number, unused: text, bossOffX: number, bossOffY: number }),
  ),
  cost: once(fields({ unused: text, freeNum: number, payNum: number, payCost: pair })),
  reward: once((template) => tierRows(template).sort((one, other) => one.t - other.t)),
  rank: once((template): RankAward[] =>
    readAwards(template)
      .map(({ places: [rank1, rank2], items }) => ({ rank1, rank2, items }))
      .sort((one, other) => one.rank1 - other.rank1),
  ),
};

export type FestivalBoss = ActivityBaseModel<typeof bossState, typeof bossTexts, undefined, typeof bossOwn>;

/** How the next attack would be paid, or why there is none. */
export function nextAttack({ state, texts }: FestivalBoss): 'free' | 'pay' | 'usedUp' | 'short' {
  const { freeNum, payNum, payCost } = texts.cost;
  if (state.t < freeNum) return 'free';
  if (state.pt >= payNum) return 'usedUp';
  return ItemUtils.isItemEnough(payCost) ? 'pay' : 'short';
}

export function canAttack(event: FestivalBoss): boolean {
  return nextAttack(event) in FestivalBossChallengeType;
}

/** The value of a bar that ends at the last threshold and reaches each stage just when the total does. */
export function barValue(thresholds: readonly number[], total: number, width: number): number {
  const filled = stageFill(thresholds, stageOffsets(thresholds.length, width), total);
  return ((thresholds.at(-1) ?? 0) * filled) / width;
}
