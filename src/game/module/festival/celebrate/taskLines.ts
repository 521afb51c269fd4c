import { isAmong } from '@/framework/helpers/isAmong';
import { toNumber } from '@/framework/helpers/rewards';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import type { TaskKind } from '@/game/module/festival/shared/holiday/holidayTasks';
import { CelebrateConfig, type DaysRow } from './CelebrateConfig';
import { CelebrateTaskTatalType } from './CelebrateConst';
import type { CelebrateEvent } from './CelebrateEvent';

/** The rewards for days of recharging, or of spending, and how far the player is. */
export interface TaskLine {
  goals: (DaysRow & { id: number; isTaken: boolean; isReached: boolean })[];
  /** What makes a day count, the days that do, and those that the last reward asks for. */
  amount: number;
  days: number;
  maxDay: number;
}

export function taskLine(event: CelebrateEvent, kind: TaskKind): TaskLine {
  const { taskRechargeDay, taskConsumeDay, mids } = event.state;
  const isRecharge = kind === 'recharge';
  const rows = ofRun(CelebrateConfig.taskTotal)(event).filter(
    ({ type }) => (Number(type) === CelebrateTaskTatalType.recharge) === isRecharge,
  );
  const amount = Math.max(0, ...rows.map(({ count }) => toNumber(count)));
  const days = Object.values(isRecharge ? taskRechargeDay : taskConsumeDay).filter(
    (sum) => sum >= amount,
  ).length;
  return {
    amount,
    days,
    maxDay: Math.max(0, ...rows.map(({ day }) => toNumber(day))),
    goals: rows.map((row) => ({
      ...row,
      isTaken: isAmong(mids, row.id),
      isReached: days >= toNumber(row.day),
    })),
  };
}

export function isLineRed(event: CelebrateEvent, kind: TaskKind): boolean {
  return (
    !event.isEnd() && taskLine(event, kind).goals.some(({ isReached, isTaken }) => isReached && !isTaken)
  );
}
