/** What `ArenaRewardTips` is opened for. */
export const RewardTipsType = {
  arena: 1,
  dailyTask: 2,
  mopUp: 3,
  xhmb: 4,
  shenmo: 5,
  chess: 6,
  newyear: 7,
  deityTravel: 8,
  womanAct: 9,
  volume: 10,
} as const;

/**
 * The union of the numbers above; `as const` keeps them literal, so a new entry joins it.
 */
export type RewardTipsKind = (typeof RewardTipsType)[keyof typeof RewardTipsType];
