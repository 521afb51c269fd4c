/*
 * Builds the goal lists for draw tasks, for recharge and spending, and for cakes, together with
 * the red dots that go with them. Goals are made from table rows and the event's state, then
 * worded, ordered and handed to the views as row data. For recharge, spending and cakes, list and
 * dot start from the same goals and so agree on what can be claimed, while the draw tasks rely on
 * their own records in the state.
 */
import { claimedLast, type Goal, type GoalTexts, stampAlone, wordedRow } from '@/common/activity/goalRows';
import { hasTaskToClaim } from '@/common/activity/tasks';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { goalsPopup } from '@/common/pages/pages';
import { joinRich } from '@/engine/text/Rich';
import { formatTextFlow } from '@/framework/helpers/format';
import { isAmong } from '@/framework/helpers/isAmong';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { shortcutOf } from '@/game/module/festival/shared/jubilee/jubilee';
import { TwoYearConfig } from './TwoYearConfig';
import { TwoYearTaskType } from './TwoYearConst';
import type { TwoYearEvent } from './TwoYearEvent';

const TASKS = { claim: 14593, wait: 14594, below: 14627, reached: 14628 };
const DRAW_TASKS = { title: 14612, upTo: 14613, beyond: 14614, claim: 14615, wait: 14616, note: 14617 };
const CAKES = { title: 14585, below: 14586, reached: 14587, claim: 14588, wait: 14589, note: 14590 };

export const TwoYearDrawTaskView = goalsPopup((event: TwoYearEvent) => {
  const rows = ofRun(TwoYearConfig.drawTask)(event).map(({ id, mode, count, describe, reward, getlink }) => {
    // A task without a record counts as progress 0 and unclaimed.
    const { p = 0, g } = event.state.ms[id] ?? {};
    // The transformed pair is for the wording alone; the raw count and p go into the row and
    // decide whether the goal is reached.
    const [have, need] = [GameUtils.taskTransform(mode, p), GameUtils.taskTransform(mode, toNumber(count))];
    // With a count of 10, progress 10 still takes the upTo text and 11 takes the other.
    const progress = trRich(toNumber(count) >= p ? DRAW_TASKS.upTo : DRAW_TASKS.beyond, have, need);
    const row = rowOf(event, DRAW_TASKS, {
      text: joinRich([formatTextFlow(describe, need), progress], ''),
      reward,
      need: toNumber(count),
      have: p,
      isClaimed: Boolean(g),
      claim: () => event.applyFunc(ProtoType.TWOYEAR_MISSIONREWARD_REQ, id),
      go: shortcutOf(getlink, ['TwoYearMainView', 'TwoYearDrawView', 'TwoYearDrawTaskView']),
    });
    return withoutProgress(row);
  });
  return { title: tr(DRAW_TASKS.title), note: trRich(DRAW_TASKS.note), rows: claimedLast(rows) };
});

export const TwoYearCakeMakeView = goalsPopup((event: TwoYearEvent) => ({
  title: tr(CAKES.title),
  note: trRich(CAKES.note),
  rows: inOrder(event, CAKES, cakeGoals(event)).map(withoutProgress),
}));

/** What was recharged or spent, by `TwoYearTaskType`. */
export function taskTotal({ state }: TwoYearEvent, type: number): number {
  return type === TwoYearTaskType.recharge ? state.m : state.co;
}

export function taskRows(event: TwoYearEvent, type: number): CommTaskItemData[] {
  return inOrder(event, TASKS, taskGoals(event, type)).map(stampAlone);
}

export function hasTaskWaiting(event: TwoYearEvent, type: number): boolean {
  return isWaiting(event, taskGoals(event, type));
}

export function isTaskRed(event: TwoYearEvent): boolean {
  return Object.values(TwoYearTaskType).some((type) => hasTaskWaiting(event, type));
}

export function isDrawTaskRed(event: TwoYearEvent): boolean {
  // A task without a record yields an empty list, which flatMap drops, so hasTaskToClaim gets
  // existing records only.
  const records = ofRun(TwoYearConfig.drawTask)(event).flatMap(({ id }) => event.state.ms[id] ?? []);
  return !event.isEnd() && hasTaskToClaim(records);
}

export function isCakeMakeRed(event: TwoYearEvent): boolean {
  return isWaiting(event, cakeGoals(event));
}

export function isCakeRed(event: TwoYearEvent): boolean {
  // One piece of any cake material is enough, even when no cake reward waits.
  const hasMaterial = TwoYearConfig.cakeList.some(({ k }) => ItemUtils.getItemCount(k) > 0);
  return !event.isEnd() && (hasMaterial || isCakeMakeRed(event));
}

function taskGoals(event: TwoYearEvent, type: number): Goal[] {
  // The strict comparison needs a number on both sides, hence the conversion of the table's type.
  const tasks = ofRun(TwoYearConfig.present)(event).filter((task) => Number(task.type) === type);
  return tasks.map(({ id, count, describe, reward, getlink }) => ({
    text: formatTextFlow(describe, count),
    reward,
    need: toNumber(count),
    have: taskTotal(event, type),
    isClaimed: isAmong(event.state.pids, id),
    claim: () => event.applyFunc(ProtoType.TWOYEAR_PRESENTREWARD_REQ, id),
    go: shortcutOf(getlink, ['TwoYearMainView', 'TwoYearTaskView']),
  }));
}

function cakeGoals(event: TwoYearEvent): Goal[] {
  const { mak, tks } = event.state;
  // Every cake goal measures the same counter mak: at 10, a num of 10 reads as reached and 20 as
  // below.
  return ofRun(TwoYearConfig.cake)(event).map(({ id, num, recharge }) => ({
    text: trRich(mak < toNumber(num) ? CAKES.below : CAKES.reached, mak, num),
    reward: recharge,
    need: toNumber(num),
    have: mak,
    isClaimed: isAmong(tks, id),
    claim: () => event.applyFunc(ProtoType.TWOYEAR_TAKECAKE_REQ, id),
  }));
}

function isWaiting(event: TwoYearEvent, goals: readonly Goal[]): boolean {
  // Meeting the target exactly is enough: 10 of 10 waits, unless it is claimed or the event is
  // over.
  return !event.isEnd() && goals.some(({ have, need, isClaimed }) => !isClaimed && have >= need);
}

/** By their targets, those that are taken behind the others. */
function inOrder(event: TwoYearEvent, texts: GoalTexts, goals: Goal[]): CommTaskItemData[] {
  // sort changes the array it is given, so callers must pass one of their own, as taskGoals and
  // cakeGoals do by mapping. Needs of 300, 100 and 200 with 100 claimed come out as 200, 300, 100.
  return claimedLast(
    goals.sort((one, other) => one.need - other.need).map((goal) => rowOf(event, texts, goal)),
  );
}

/** After the end nothing can be claimed, and the button reads as before the goal was reached. */
function rowOf(event: TwoYearEvent, texts: GoalTexts, goal: Goal): CommTaskItemData {
  return wordedRow(texts, { ...goal, event, isReached: !event.isEnd() && goal.have >= goal.need });
}

function withoutProgress(row: CommTaskItemData): CommTaskItemData {
  // Draw tasks and cakes already get their progress in the text, so cur is blanked; the row passed
  // in stays as it was.
  return { ...row, cur: undefined };
}
