import type { Numeric } from '@/framework/helpers/rewards';

/** What `ArenaRewardTips` needs of modules, which fill it in. */
export const rewardTipsSources = {
  /** The player's tribute in the arena. */
  tribute: (): number => 0,
  /** The points of the day's tasks, or of the week's. */
  taskPoints: (_ofWeek: boolean): number => 0,
  /** What the tier of the treasure hunt took that was claimed last. @filledBy XhmbAct */
  huntTier: (): Numeric => 0,
};
