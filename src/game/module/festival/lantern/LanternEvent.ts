import type { Numeric } from '@/framework/helpers/rewards';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { type MatchRow, YuanxiaoConfig } from './YuanxiaoConfig';

/** The sections by their places among the event's tabs: tiles, riddles, tasks, packs and sign-in. */
export const YuanxiaoType = { bty: 1, cdm: 2, fld: 3, gift: 4, login: 5 } as const;

/** A lantern of a kind (`id`) in a slot (`uid`), with its riddle (`pid`) and whether that is answered. */
export interface Riddle {
  id: Numeric;
  pid: Numeric;
  uid: Numeric;
  guess?: boolean;
}

export const lanternState = {
  /** All points made with the tiles, and those that can still be spent. */
  totalPoints: 0,
  currPoints: 0,
  /** The free guesses left. */
  cdmNum: 0,
  puzzles: [] as Riddle[],
};

export const lanternOwn = { hasGreeted: false };

export type LanternEvent = HolidayEvent<typeof lanternState, typeof lanternOwn>;

/** The tab behind one of `YuanxiaoType`. */
export function sectionOf(event: LanternEvent, type: number) {
  return event.record.tabs?.(event)[type - 1];
}

export function getMatchData(event: LanternEvent, id: Numeric): MatchRow | undefined {
  return ofRun(YuanxiaoConfig.match)(event).find((kind) => kind.id === Number(id));
}
