import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { accAdd, accMul, accSub } from '@/framework/helpers/decimals';
import { toNumber } from '@/framework/helpers/rewards';
import { QQSpringConfig, type RedbagRow } from './QQSpringConfig';

/** Whether a task is finished, and claimed. */
interface TaskRecord {
  id: number;
  f?: boolean;
  g?: boolean;
}

/** An amount `m` at a time `t`; earnings name their task in `i`. */
export interface MoneyRecord {
  u: number;
  i?: number;
  t: number;
  m: number;
}

/** Amounts are decimal: they are only added, subtracted and multiplied with the exact helpers. */
export type SpringState = {
  totalMoney?: number;
  /** Earned, and not yet withdrawn. */
  balance: number;
  withdraw: number;
  /** The packs of the flash sale that were bought today. */
  buys: number;
  /** How many players take part. */
  n?: number;
  /** The server lets the entry show. */
  show: boolean;
  /** How often each task was claimed. */
  mis: Record<string, number>;
  surplusMoney: number;
  taskMap: Record<number, TaskRecord>;
  earnings: Record<number, MoneyRecord>;
  withdrawals: Record<number, MoneyRecord>;
};

/** When the main screen last asked for news. */
export interface SpringMemory {
  lastTime?: number;
}

export type SpringEvent = ActivityBaseModel<SpringState, Record<never, never>, undefined, SpringMemory>;

export interface SpringTask {
  cfg: RedbagRow;
  isComplete: boolean;
  isGot: boolean;
  /** Its claims aren't used up. */
  isHave: boolean;
}

/** What is left of the total after all claims. */
export function surplusOf(total: number, claims: SpringState['mis']): number {
  const paid = Object.entries(claims).map(([id, count]) =>
    accMul(toNumber(QQSpringConfig.redbag.get(id)?.money), count),
  );
  return paid.reduce((left, money) => accSub(left, money), total);
}

/** The tasks by rising id. */
export function tasksOf({ taskMap, mis }: SpringState): SpringTask[] {
  return Object.values(taskMap).flatMap(({ id, f, g }) => {
    const cfg = QQSpringConfig.redbag.get(id);
    return cfg
      ? { cfg, isComplete: Boolean(f), isGot: Boolean(g), isHave: toNumber(cfg.limit) > (mis[id] ?? 0) }
      : [];
  });
}

/** Claimed ones last, before them those that are used up, and the finished ones first. */
export function tasksInOrder(tasks: readonly SpringTask[]): SpringTask[] {
  const rank = ({ isGot, isHave, isComplete }: SpringTask) =>
    4 * Number(isGot) + 2 * Number(!isHave) + Number(!isComplete);
  return [...tasks].sort((one, other) => rank(one) - rank(other));
}

/** The cash that tasks can still bring. */
export function claimableMoney(tasks: readonly SpringTask[]): number {
  return tasks
    .filter(({ isGot, isHave }) => !isGot && isHave)
    .reduce((sum, { cfg }) => accAdd(sum, toNumber(cfg.money)), 0);
}

export function hasCashWaiting({ balance, taskMap }: SpringState): boolean {
  return balance > 0 || Object.values(taskMap).some(({ f, g }) => f && !g);
}

export function isLeftToDo({ balance, taskMap }: SpringState): boolean {
  return balance > 0 || Object.values(taskMap).some(({ f, g }) => !f || !g);
}
