import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, number, pair, rows, text } from '@/common/activity/readers';
import { hasTierToClaim, tierRows } from '@/common/activity/tiers';
import type { ItemPair } from '@/framework/helpers/rewards';

export const boxState = {
  /** The running total of draws, and its rewards that are claimed. */
  total: 0,
  takes: [] as number[],
  /** The newest first. */
  rds: [] as { name: string; poolName: string; ob?: ItemPair }[],
};

const entries = rows({ item: pair, w: number }, ';', '&');

export const boxTexts = {
  /** The pools, each with its jackpots and its ordinary items. */
  reward: rows({ id: number, n: text, third: text, items: fields({ jp: entries, pt: entries }, '|') }, '#'),
  /** The prices of one draw and of ten. */
  cost: list(pair, ','),
  rank: tierRows,
};

export type BlindBoxEvent = ActivityBaseModel<typeof boxState, typeof boxTexts>;
export type Pool = BlindBoxEvent['texts']['reward'][number];

export function ljReddot({ state, texts }: BlindBoxEvent): boolean {
  return hasTierToClaim(texts.rank, state.total, state.takes);
}

/** The share of a weight in its pool, in whole percent. */
export function oddsIn({ items }: Pool, weight: number): string {
  const total = [...items.jp, ...items.pt].reduce((sum, { w }) => sum + w, 0);
  return `${total ? Math.round((100 * weight) / total) : 0}%`;
}
