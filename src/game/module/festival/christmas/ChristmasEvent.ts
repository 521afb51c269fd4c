import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import { ItemUtils } from '@/common/ItemUtils';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { ReplyBody } from '@/framework/module/rows';
import type { FestivalOwn } from '@/game/module/festival/shared/template/FestivalRecord';
import { ChristmasConfig, ChristmasTaskType } from './ChristmasConfig';

export const christmasState = {
  /** The tree's level, and its growth within that. */
  tl: 0,
  te: 0,
  /** The board, the token's cell, the running count, and the last roll. */
  cid: 0,
  pos: 1,
  cc: 0,
  pt: 1,
  /** The cells whose items are taken. */
  md: [] as number[],
  /** How often each row of the shop and each pack was had. */
  ae: {} as Record<string, number>,
  ab: {} as Record<string, number>,
  /** The level rewards that are claimed, by `ChristmasTaskType`. */
  ar: {} as Record<string, Numeric[] | undefined>,
};

/** Around the picture of the button, not over its caption. */
export const REWARD_GLOW = { scale: 0.7, y: 42 };

export type ChristmasEvent = ActivityBaseModel<
  typeof christmasState,
  Record<never, never>,
  TabbedLook,
  FestivalOwn
>;

/** The level rewards of the tree or the board, with how far the player is. */
export function levelRewards({ state }: ChristmasEvent, type: number) {
  const isTree = type === ChristmasTaskType.tree;
  const claimed = (state.ar[type] ?? []).map(Number);
  return (isTree ? ChristmasConfig.treereward : ChristmasConfig.chessreward).rows.map((row) => ({
    ...row,
    need: Number(row.needlevel),
    have: isTree ? state.tl : state.cc,
    isClaimed: claimed.includes(Number(row.index)),
  }));
}

export function isRewardBtnEff(event: ChristmasEvent, type: number): boolean {
  return levelRewards(event, type).some(({ need, have, isClaimed }) => have >= need && !isClaimed);
}

export function hasOrnament(): boolean {
  return ChristmasConfig.ornaments.some((itemId) => ItemUtils.getItemCount(itemId) > 0);
}

/** Whether the tree can still be dressed with what the player has. */
export function isTreeEff(event: ChristmasEvent): boolean {
  return !isChristmasFull(event) && hasOrnament();
}

export function isChessEff(): boolean {
  return ItemUtils.getItemCount(ChristmasConfig.diceItem) > 0;
}

export function isChristmasFull({ state }: ChristmasEvent): boolean {
  return state.tl >= ChristmasConfig.getMaxLv() && state.te >= ChristmasConfig.getMaxExp(state.tl);
}

/** How much of all its levels the tree has grown, from 0 to 1. */
export function treeProgress({ state }: ChristmasEvent): number {
  const { rows } = ChristmasConfig.tree;
  const whole = rows.reduce((sum, { exp }) => sum + toNumber(exp), 0);
  const below = rows.filter(({ level }) => toNumber(level) < state.tl);
  const grown = below.reduce((sum, { exp }) => sum + toNumber(exp), state.te);
  return whole ? Math.min(1, grown / whole) : 0;
}

/** What the reply to a throw of the die brings. */
export interface ChessBody extends ReplyBody {
  /** The fields to which the figure walks, in their order. */
  rts?: readonly Numeric[];
}
