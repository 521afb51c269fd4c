import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import type { FightReport } from '@/common/fight/FightReport';
import type { GridPos } from '@/common/map/GridPos';
import { isAmong } from '@/framework/helpers/isAmong';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Cost } from '@/framework/helpers/rewards';
import { type ItemPair, type Reward, toNumber, toPairList } from '@/framework/helpers/rewards';
import type { ServerBody } from '@/framework/module/rows';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { FestivalConfig } from './FestivalConfig';

/** A run over the map: the player's cell, the exit, and the groups of monsters by their cells. */
export interface NewYearActMapVo {
  now: GridPos;
  exit?: GridPos;
  ms?: { k: GridPos; v: number }[];
}

export const newYearActState = {
  /** Whether the pack is bought, which day it is, and the rows of the pack that are claimed. */
  has: false,
  days: 0,
  ids: [] as number[],
  /** The runs that are used, what one may bring, and the one at hand. */
  times: 0,
  preview: [] as ItemPair[],
  map: undefined as NewYearActMapVo | undefined,
  /** Whether the free red bag is opened, and that of card holders. */
  isClaim1: false,
  isClaim2: false,
  /** The exchanges made, by row. */
  ext: {} as Record<string, number>,
};

type State = typeof newYearActState;

export type NewYearActEvent = ActivityBaseModel<State, Record<never, never>, TabbedLook, undefined>;

export interface Gift {
  id: number;
  day: number;
  ob: ItemPair[];
  awState: AwardStateValue;
}

/** The rows of the pack, those that can be claimed first. */
export function getNewYearGiftConf(state: State): Gift[] {
  return FestivalConfig.gift.rows
    .map((row) => {
      const [id, day] = [toNumber(row.id), toNumber(row.day)];
      return { id, day, ob: toPairList(row.reward), awState: getRewardState(state, id, day) };
    })
    .sort((one, other) => one.awState - other.awState || one.id - other.id);
}

function getRewardState({ ids, days, has }: State, id: number, day: number): AwardStateValue {
  if (isAmong(ids, id)) return AwardState.HAVE_GOT;
  return has && days >= day ? AwardState.CAN_GET : AwardState.CANNOT_GET;
}

/** A month card counts for as long as the server lists it. */
export function hasCard(): boolean {
  const { cards } = WelfareConfig;
  return cards !== undefined && (cards.isBuyForeverCard() || cards.isBuyMonthCard());
}

/** Item cells in the frame of the celebration. */
export function festiveCells(reward: Reward) {
  return strToCommIconRenderData(reward, false, true, false, { bgStr: 'xnhd_img_wpk_png' });
}

/** What the reply to a move over the map brings, besides the keys of the run. */
export interface MapMoveBody extends ServerBody {
  /** The fight with the monster on the way. */
  rst?: FightReport;
  ob?: Cost;
}
