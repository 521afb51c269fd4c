import { number, pair, pairs, rows } from '@/common/activity/readers';
import { hasTierToClaim, tierRows } from '@/common/activity/tiers';
import { ItemUtils } from '@/common/ItemUtils';
import { Countdown } from '@/framework/module/Countdown';
import { getFreeLeftTime, type RouletteEvent, rouletteState, rouletteTexts } from './RouletteEvent';

export const XyFwActMissionType = { time: 1, count: 2 } as const;

export const luckyState = {
  ...rouletteState,
  /** The seconds that the player has been online today. */
  ot: new Countdown(),
  /** By mission: its progress, and whether it is finished and its reward taken. */
  ms: {} as Record<string, { p?: number; f?: number; g?: number }>,
  /** What the player has recharged and spent, and the targets of each that are claimed. */
  rgx: 0,
  csx: 0,
  rgs: [] as number[],
  css: [] as number[],
};

export const luckyTexts = {
  ...rouletteTexts,
  rank: rows({ id: number, t: number, needNum: number, reward: pairs }),
  more: tierRows,
  desc: tierRows,
  /** What other prizes cost. */
  param: pair,
};

export type XyfwEvent = RouletteEvent<typeof luckyState, typeof luckyTexts>;

export function getMissionVo({ state, texts }: XyfwEvent) {
  return texts.rank.map((mission) => ({ ...mission, p: 0, f: 0, g: 0, ...state.ms[mission.id] }));
}

export function getDrawRedPoint(event: XyfwEvent): boolean {
  return getFreeLeftTime(event) > 0 || ItemUtils.isItemEnough(event.texts.cost.itemCost);
}

/** Whether a reward waits among the missions, the recharge targets and the spending targets. */
export function missionRedPoints(
  event: XyfwEvent,
): [missions: boolean, recharge: boolean, spending: boolean] {
  const { state, texts } = event;
  return [
    getMissionVo(event).some(({ f, g }) => f && !g),
    hasTierToClaim(texts.more, state.rgx, state.rgs),
    hasTierToClaim(texts.desc, state.csx, state.css),
  ];
}
