import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, number, once, pair, parts, rows, text } from '@/common/activity/readers';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import { hasTierToClaim, tierRows } from '@/common/activity/tiers';
import { ItemUtils } from '@/common/ItemUtils';
import type { ItemPair } from '@/framework/helpers/rewards';

export const EGGS_A_PAGE = 9;

export const eggState = {
  /** What lay in the smashed eggs, by page from 1 and position. */
  rds: {} as Record<string, Record<string, ItemPair>>,
  /** The missions that are claimed. */
  ag: [] as number[],
  /** Until it is set the eggs' tab is lit. */
  tk: false,
};

export const eggTexts = {
  cost: once(fields({ giveItem: pair, costItem: pair, xianshiCost: pair }, ';')),
  reward: once(list(parts({ id: text, prizes: rows({ item: pair, weight: number }, ';') }), '|')),
  rank: once(tierRows),
};

export interface EggOwn {
  /** 1 pays with the item, anything else with immortal stones. */
  selectIndex: number;
  /** Gains that came unasked. They fly up when the screen closes. */
  ob?: unknown;
}

export type YhjdEvent = ActivityBaseModel<typeof eggState, typeof eggTexts, TabbedLook, EggOwn>;

type Eggs = Pick<YhjdEvent, 'state' | 'texts'>;

/** How many eggs are smashed on all pages. */
export function getCount({ state }: Eggs): number {
  return Object.values(state.rds).reduce((sum, page) => sum + Object.keys(page).length, 0);
}

/** The page to show, from 0: the latest, or the next when that is finished and not the last. */
export function curPage({ state, texts }: Eggs): number {
  const begun = Object.keys(state.rds).length;
  const isFinished = Object.keys(state.rds[begun] ?? {}).length >= EGGS_A_PAGE;
  return isFinished && begun < texts.reward.length ? begun : Math.max(0, begun - 1);
}

export function getFreeRedPoint(eggs: Eggs): boolean {
  const { state, texts } = eggs;
  const hasEggs = getCount(eggs) < texts.reward.flatMap(({ prizes }) => prizes).length;
  return hasEggs && (ItemUtils.getItemCount(texts.cost.giveItem.k) >= 1 || !state.tk);
}

export function getRewardRedPoint(eggs: Eggs): boolean {
  return hasTierToClaim(eggs.texts.rank, getCount(eggs), eggs.state.ag);
}
