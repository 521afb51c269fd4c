import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, number, text } from '@/common/activity/readers';
import { tierRows } from '@/common/activity/tiers';
import { rising } from '@/common/boxes/stages';
import type { ItemPair } from '@/framework/helpers/rewards';

export const valuablesState = {
  /** Draws left, and the running total of those made. */
  t: 0,
  tt: 0,
  /** A figure in gold that is only shown. */
  tx: 0,
  /** The grades that are claimed. */
  g: [] as number[],
  /** Who has won what, the oldest first. */
  r: [] as { name: string; ob: ItemPair[] }[],
};

export const valuablesTexts = {
  /** The gold that earns a draw. */
  cost: fields({ gold: number }),
  rank: rising(tierRows),
  reward: text,
};

export type ValuablesEvent = ActivityBaseModel<typeof valuablesState, typeof valuablesTexts>;
