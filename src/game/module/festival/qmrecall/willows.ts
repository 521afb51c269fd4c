import type { DrawPrice } from '@/common/lottery/drawPrice';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import type { ReplyBody } from '@/framework/module/rows';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { QMRecallConfig } from './QMRecallConfig';

/** The plots of the board, which are counted from 1. */
export const QMRecallDrawMaxfield = 9;

export const willowState = {
  /** The free draws and the paid ones that are made. */
  willow: 0,
  costNum: 0,
  /** The round, and the row of `willow` that each plot has yielded in it. */
  turn: 0,
  wids: {} as Record<string, Numeric>,
};

export type WillowState = typeof willowState;
export type QMRecallEvent = HolidayEvent<WillowState>;

export function freeDraws({ willow }: WillowState): number {
  return Math.max(0, QMRecallConfig.getInitNumber('willowTimes') - willow);
}

export function hasFreeDraw(event: QMRecallEvent): boolean {
  return !event.isEnd() && freeDraws(event.state) > 0;
}

export function emptyPlots({ wids }: WillowState): number[] {
  return Array.from({ length: QMRecallDrawMaxfield }, (_, place) => place + 1).filter((plot) => !wids[plot]);
}

/** What the next so many paid draws cost, in the item of the first. Where the list ends, its last price holds. */
export function costOf(draws: number, { costNum }: WillowState): ItemPair | undefined {
  const costs = QMRecallConfig.drawCostList;
  const next = Array.from({ length: draws }, (_, step) => costs[costNum + step] ?? costs.at(-1) ?? []).flat();
  const v = next.reduce((sum, cost) => sum + cost.v, 0);
  return next[0] && v > 0 ? { k: next[0].k, v } : undefined;
}

/** The price of all empty plots: the free draws go first. */
export function priceOfAll(state: WillowState): DrawPrice {
  return { ticket: costOf(Math.max(0, emptyPlots(state).length - freeDraws(state)), state) };
}

/** What the reply to planting brings. */
export interface WillowBody extends ReplyBody {
  /** The willow that each plot has yielded, by the plot's number. */
  wids?: Readonly<Record<number, number>>;
}
