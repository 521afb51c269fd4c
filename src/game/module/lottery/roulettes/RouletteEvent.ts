import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, number, once, pair, rows } from '@/common/activity/readers';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { RequestTaking } from '@/framework/module/functionTypes';
import type { ServerBody } from '@/framework/module/rows';
import { type WinRecord, withNewRecord } from '@/game/module/lottery/shared/prizes';

export const rouletteState = {
  /** Free draws used. */
  fn: 0,
  /** The oldest first. */
  rcos: [] as WinRecord[],
  /** The prizes, where the server has replaced those of the template. */
  ls: [] as ItemPair[],
};

export const rouletteTexts = {
  cost: once(fields({ itemCost: pair, maxRecord: number, totalNum: number, freeNum: number })),
  reward: once(list(rows({ item: pair }, ';'), '|')),
  /** The texts of the odds. */
  note: once(fields({ names: number, chances: number, description: number })),
};

export interface RouletteLook extends TabbedLook {
  disc: string;
  drawId: RequestTaking<[count: number]>;
}

export type RouletteEvent<State extends object = object, Readers = unknown> = ActivityBaseModel<
  typeof rouletteState & State,
  typeof rouletteTexts & Readers,
  RouletteLook
>;

type Roulette = Pick<RouletteEvent, 'state' | 'texts'>;

/** What the looks of both roulettes share. */
export const USUAL_LOOK = { time: { textId: 11138 }, tabGlow: 'zmqd_db_dltx_1' };

export function getFreeLeftTime({ state, texts }: Roulette): number {
  return Math.max(0, texts.cost.freeNum - state.fn);
}

/** The prizes round the wheel: those of the second pool, then those of the first. */
export function showReward({ state, texts }: Roulette): ItemPair[] {
  const [first = [], second = []] = texts.reward;
  return state.ls.length ? state.ls : [...second, ...first].map(({ item }) => item);
}

export function takeRecord({ state, texts }: Roulette, body: ServerBody): void {
  state.rcos = withNewRecord(state.rcos, body, texts.cost.maxRecord);
}
