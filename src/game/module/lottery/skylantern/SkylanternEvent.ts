import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { number, pair, parts, rows, text } from '@/common/activity/readers';
import type { Numeric } from '@/framework/helpers/rewards';

export const lanternState = {
  /** Draws left. */
  times: 0,
  /** What the rewards along the bar go by, and the thresholds of those that are taken. */
  count: 0,
  hasGot: [] as Numeric[],
  /** How often each row of the shop has been had. */
  exchange: {} as Record<string, number>,
};

export const lanternTexts = {
  /** A threshold goes back to the server as it is written. */
  cost: parts({ pools: text, tiers: rows({ threshold: text, reward: pair }) }),
  rank: rows({ id: number, item: text, price: text, limitType: number, limit: number }),
};

/** `isJoin`: the player has looked into the shop. */
export type SkylanternEvent = ActivityBaseModel<
  typeof lanternState,
  typeof lanternTexts,
  undefined,
  { isJoin: boolean }
>;
