import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import { toStore } from '@/common/activity/toStore';
import { ShopType } from '@/common/config/ShopType';
import type { Rich } from '@/engine/text/Rich';
import type { RankAward } from '@/framework/helpers/awards';
import type { ItemVo, Numeric, Reward } from '@/framework/helpers/rewards';

/** A goal of a carnival. */
export interface CarnivalGoal {
  text: Rich;
  reward: Reward;
  need: number;
  have: number;
  isClaimed: boolean;
  claim(): void;
  /** What a tap does before it is reached. */
  go(): void;
}

export interface CarnivalGoods {
  item: ItemVo;
  price: ItemVo;
  limit: number;
  bought: number;
  buy(): void;
}

/** What the pages of the carnivals show, wherever a carnival has its tables from. Tabs are `CarnivalTab`s. */
export interface CarnivalSource {
  /** The goals of a tab, in one list or in named groups. */
  groups(tab: number): readonly { name: string; isRed: boolean; goals: readonly CarnivalGoal[] }[];
  /** What the player has recharged or spent, the board of that, and what its places bring. */
  amount(tab: number): number;
  board(tab: number): number;
  awards(tab: number): readonly RankAward[];
  currency: number;
  goods(): readonly CarnivalGoods[];
}

export interface CarnivalLook extends TabbedLook {
  source(): CarnivalSource;
}

export const CarnivalTab = {
  task: ActivityIds.Hefu_Task,
  recharge: ActivityIds.Hefu_recharge,
  spend: ActivityIds.Hefu_spend,
} as const;

/** What the server says in both carnivals: recharged, spent, what was bought by row, what was claimed by kind. */
export const carnivalState = {
  cz: 0,
  sf: 0,
  rt: {} as Record<string, number>,
  ar: {} as Record<string, Numeric[]>,
};

/** The goals of a tab that has only one list. */
export function oneGroup(goals: readonly CarnivalGoal[]): ReturnType<CarnivalSource['groups']> {
  return [
    { name: '目标奖励', goals, isRed: goals.some(({ need, have, isClaimed }) => have >= need && !isClaimed) },
  ];
}

export function isTabRed(source: CarnivalSource, tab: number): boolean {
  return source.groups(tab).some(({ isRed }) => isRed);
}

/** Leads to where the amount of a tab grows, while that still counts. */
export function goToAmount(event: Pick<ActivityBaseModel, 'isEnd'>, tab: number): void {
  toStore(event, tab === CarnivalTab.recharge ? ShopType.CZ : ShopType.XYF);
}
