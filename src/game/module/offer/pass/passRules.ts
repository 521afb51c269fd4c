import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { TaskRecord } from '@/common/activity/tasks';
import { currentTasks, hasTaskToClaim } from '@/common/activity/tasks';
import { hasTierToClaim } from '@/common/activity/tiers';
import { ItemConfig } from '@/common/config/ItemConfig';
import { isAmong } from '@/framework/helpers/isAmong';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { sumListItem, toNumber, toPairList } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import { VolumeActConfig, VolumeType } from './VolumeActConfig';

export const passState = {
  /** The season, the level, and the experience within that. */
  pv: 0 as Numeric,
  lv: 0,
  exp: 0,
  /** 1 with the privilege. */
  up: 0,
  /** The day's points. */
  p: 0,
  /** What is left of the season, the week and the day. */
  srt: Countdown.UNNAMED,
  wrt: Countdown.UNNAMED,
  drt: Countdown.UNNAMED,
  /** The levels whose rewards are taken, usual and extra, and the thresholds of the boxes that are. */
  rd: [] as number[],
  urd: [] as number[],
  prw: [] as number[],
  /** The tasks of all tabs, by id. */
  miss: {} as Record<string, TaskRecord>,
};
export type PassState = typeof passState;
export type PassEvent = ActivityBaseModel<PassState>;

export interface PassLevel {
  level: number;
  exp: number;
  award: ItemPair[];
  exaward: ItemPair[];
}

const rewardOf = (reward: string) =>
  toPairList(
    String(reward)
      .split(';')
      .filter((part) => part.includes(':'))
      .join(';'),
  );

/** The levels of the season. */
export function levelsOf({ pv }: Pick<PassState, 'pv'>): PassLevel[] {
  return VolumeActConfig.level.where('ver', pv).map(({ level, exp, award, exaward }) => ({
    level: toNumber(level),
    exp: toNumber(exp),
    award: rewardOf(award),
    exaward: rewardOf(exaward),
  }));
}

export function getMaxLevel(state: PassState): number {
  return Math.max(0, ...levelsOf(state).map(({ level }) => level));
}

/** The experience that is missing for so many more levels. */
export function totalExp(state: PassState, count: number): number {
  const passed = levelsOf(state).filter(({ level }) => level >= state.lv && level < state.lv + count);
  return Math.max(0, passed.reduce((sum, { exp }) => sum + exp, 0) - state.exp);
}

/** What so many levels above one give in all, the finest first. */
export function getRewardArr(
  state: PassState,
  from: number,
  count: number,
  kinds: readonly ('award' | 'exaward')[],
): ItemPair[] {
  const reached = levelsOf(state).filter(({ level }) => level > from && level <= from + count);
  const quality = ({ k }: ItemPair) => toNumber(ItemConfig.getItemData(k)?.quality);
  return sumListItem(reached.flatMap((level) => kinds.flatMap((kind) => level[kind]))).sort(
    (one, other) => quality(other) - quality(one) || one.k - other.k,
  );
}

/** What a level waits for: to be reached, its usual reward, its extra reward, or nothing. */
export function stageOf({ lv, rd, urd }: PassState, { level, award, exaward }: PassLevel) {
  if (lv < level) return 'ahead';
  if (award.length && !isAmong(rd, level)) return 'usual';
  return exaward.length && !isAmong(urd, level) ? 'extra' : 'done';
}

export function canReward(state: PassState, level: PassLevel): boolean {
  const stage = stageOf(state, level);
  return stage === 'usual' || (stage === 'extra' && state.up === 1);
}

/** The tasks of a tab. One that the table doesn't know belongs to none. */
function tasksOf({ miss }: PassState, tab: number): TaskRecord[] {
  return Object.values(miss).filter(({ id }) => Number(VolumeActConfig.task.get(id)?.belong) === tab);
}

/** The task that each chain of a tab is at, those that are claimed last. */
export function getTaskList(state: PassState, tab: number): TaskRecord[] {
  return currentTasks(tasksOf(state, tab), ({ id }) => VolumeActConfig.task.get(id)?.mode).sort(
    (one, other) => toNumber(one.g) - toNumber(other.g) || toNumber(one.id) - toNumber(other.id),
  );
}

/** Whether something waits on a tab. */
export function isTopIconEff(state: PassState, tab: number): boolean {
  if (tab === VolumeType.volume) return levelsOf(state).some((level) => canReward(state, level));
  const tasks = tasksOf(state, tab);
  if (!state.srt.left() || !tasks.length) return false;
  const hasBox = tab === VolumeType.dayTask && hasTierToClaim(VolumeActConfig.getBoxes(), state.p, state.prw);
  return hasBox || hasTaskToClaim(tasks);
}
