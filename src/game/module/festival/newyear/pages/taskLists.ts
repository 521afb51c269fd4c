/*
 * Turns the event's state and tables into the three tabs of the task page, and tells whether
 * something there can be claimed. Task rows start from the player's own records, tier rows from
 * the recharge or consume table, and both go through goalRow, so they sort and glow alike. The red
 * mark of the page is derived from the same rows that the tabs show, together with the next
 * firework.
 */
import { button, claimableFirst, goalRow } from '@/common/activity/goalRows';
import { currentTasks } from '@/common/activity/tasks';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { RowTab } from '@/common/pages/RowsPanel';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import type { Table } from '@/framework/config/Table';
import { formatTextFlow } from '@/framework/helpers/format';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { NewyearConfig, type Task, type TierRow } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';
import type { NewyearTaskData } from './NewyearTaskItem';

/** What the button reads while there is nowhere to go. */
const PLAY_ON = 11496;

/** The task of an id: from the table where there is one, else from the event's texts. */
export function getTask({ texts }: NewyearEvent, id: Numeric): Task | undefined {
  // Once the table has rows it is the sole source: an id that it lacks gives undefined, even if
  // the event's texts know it.
  if (NewyearConfig.task.size) return NewyearConfig.task.get(id);
  const task = texts.more.find((each) => each.id === Number(id));
  return task && { ...task, txt: tr(task.textId) };
}

/** The tiers to show: the first few, and all of them once those are claimed. */
export function getConf(table: Table<TierRow>, claimed: readonly number[]): (TierRow & { id: number })[] {
  const first = NewyearConfig.getInitNumber('showCon');
  // With showCon 3 and claimed [1, 2] this is false, and tiers 1 to 3 show; with [1, 2, 3] the
  // whole table does. A showCon of 0 leaves nothing to check, so the whole table shows then too.
  const showsAll = Array.from({ length: first }, (_, place) => place + 1).every((id) => claimed.includes(id));
  return table.map((row, key) => ({ ...row, id: Number(key) })).filter(({ id }) => showsAll || id <= first);
}

/** The firework that comes next, and the points that it takes; nothing after the last. */
export function nextFirework({ state }: NewyearEvent) {
  const id = state.take + 1;
  const row = NewyearConfig.fireworks.rows[state.take];
  // With take 2 and xq 50 the next is firework 3, which needs 150 points and has its reward at
  // rows[2]. The check for need above 0 keeps an xq of 0 from making it ready at once.
  const need = id * state.xq;
  return row && { id, need, reward: row.reward, isReady: need > 0 && state.num >= need };
}

/** The tasks, and the totals of recharging and of spending. */
export function taskLists(event: NewyearEvent): RowTab<NewyearTaskData>[] {
  const lists = [
    { name: '新春任务', rows: taskRows(event) },
    { name: '累计充值', rows: tierRows(event, 'recharge') },
    { name: '累计消费', rows: tierRows(event, 'consume') },
  ];
  // A tab is red as soon as one of its rows glows, wherever sorting puts that row.
  return lists.map(({ name, rows }) => ({
    name,
    rows: claimableFirst(rows),
    isRed: rows.some(({ glows }) => glows),
  }));
}

export function isTaskEff(event: NewyearEvent): boolean {
  return Boolean(nextFirework(event)?.isReady) || taskLists(event).some(({ isRed }) => isRed);
}

function taskRows(event: NewyearEvent): NewyearTaskData[] {
  return currentTasks(event.own.tasks).flatMap(({ id, p = 0, f, g }) => {
    const task = getTask(event, id);
    // A record whose task is found in neither source is left out of the list.
    if (!task) return [];
    const row = goalRow({
      event,
      text: formatTextFlow(task.txt, task.target),
      reward: task.reward,
      need: toNumber(task.target),
      have: p,
      isReached: Boolean(f),
      isClaimed: Boolean(g),
      claim: () => void event.applyFunc(ProtoType.ACT_HAPPY_TASKREWARD_REQ, id),
      go: toNumber(task.connect) > 0 ? () => ViewMapUtils.jumpToDlg(task.connect) : button(PLAY_ON),
    });
    // The task's happy value is added here because goalRow is shared with the tiers, which have
    // none.
    return { ...row, happy: toNumber(task.happy) };
  });
}

const TOTALS = {
  recharge: {
    words: '累计充值',
    claimed: 'recGot',
    request: ProtoType.ACT_HAPPY_RECHARGE_REQ,
    go: () => ViewMapUtils.jumpToDlg(ViewMapingIndex.Recharge),
  },
  consume: { words: '累计消费', claimed: 'costGot', request: ProtoType.ACT_HAPPY_CONSUME_REQ, go: undefined },
} as const;

function tierRows(event: NewyearEvent, kind: keyof typeof TOTALS): CommTaskItemData[] {
  const { words, claimed, request, go } = TOTALS[kind];
  // The claimed ids are made numbers because includes compares strictly, and the ids of the tiers
  // are numbers.
  const taken = event.state[claimed].map(Number);
  return getConf(NewyearConfig[kind], taken).map(({ id, target, reward }) =>
    goalRow({
      event,
      reward,
      go: go ?? button(PLAY_ON),
      text: `${words} ${target}`,
      need: toNumber(target),
      have: event.state[kind],
      isClaimed: taken.includes(id),
      claim: () => void event.applyFunc(request, id),
    }),
  );
}
