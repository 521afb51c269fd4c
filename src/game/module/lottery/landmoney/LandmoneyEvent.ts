import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, number, pair, rows, text } from '@/common/activity/readers';
import type { ItemPair } from '@/framework/helpers/rewards';

export const bankState = {
  /** Draws left. */
  times: 0,
  /** The player's value in the ranking. */
  count: 0,
  /** What is taken off the amount of `note`. */
  surplus: 0,
  /** The numbers that the player has drawn, the latest last, and the one that wins. */
  lotteryList: [] as { numGroup: number[] }[],
  luckNum: [] as number[],
  /** The winners, the newest last. */
  rewardRecord: [] as { name: string; grade: number; ob: ItemPair[] }[],
};

export const bankTexts = {
  reward: rows({ ranks: text, reward: text }),
  cost: rows({ grade: number, value: text, unused: text, reward: text }),
  note: fields({ amount: pair }),
};

export type LandmoneyEvent = ActivityBaseModel<typeof bankState, typeof bankTexts>;
