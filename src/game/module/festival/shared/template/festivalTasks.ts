import { claimedLast, goalRow } from '@/common/activity/eventRows';
import { currentTasks, hasTaskToClaim } from '@/common/activity/tasks';
import { hasTierToClaim } from '@/common/activity/tiers';
import { ShopType } from '@/common/config/ShopType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { enter } from '@/common/gates';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { GoalsContent } from '@/common/pages/pages';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { FestivalEvent } from './FestivalRecord';
import { type Asking, send } from './festivalRequests';

const TASKS = 11710;
const TASKS_NOTE = 11915;
const TIERS_NOTE = 11543;
const PLAY_ON = 11496;

/** Tasks of this kind count seconds online, which are shown as minutes. */
const TIME_ONLINE = 570;

/** The two amounts that have tiers: their texts, where the claimed ones stand, and where the amount grows. */
const AMOUNTS = {
  recharge: {
    name: 11711,
    text: 11351,
    taken: 'rechargeTake',
    go: () => ViewMapUtils.jumpToDlg(ViewMapingIndex.Recharge),
  },
  consume: { name: 11712, text: 11352, taken: 'consumeTake', go: () => enter(ViewConst.Shop, ShopType.XYF) },
} as const;

export type Amount = keyof typeof AMOUNTS;

/** What the tasks need of their event, which need not be a whole festival. */
type TaskEvent = Asking<'task' | Amount> &
  Pick<FestivalEvent, 'isEnd' | 'own' | 'state'> & { texts: Pick<FestivalEvent['texts'], 'more' | 'desc'> };

export const BOTH: readonly Amount[] = ['recharge', 'consume'];

/** The task tab: the tasks, and the tiers of what was recharged and spent. */
export function festivalTasks(event: TaskEvent): GoalsContent {
  const tiers = BOTH.map((amount) => ({
    name: tr(AMOUNTS[amount].name),
    note: trRich(TIERS_NOTE),
    isRed: hasTier(event, amount),
    rows: tierRows(event, amount),
  }));
  const tasks = { name: tr(TASKS), note: trRich(TASKS_NOTE), isRed: hasTask(event), rows: taskRows(event) };
  return { tabs: [tasks, ...tiers], returnsToTop: true };
}

export function isTasksRed(event: TaskEvent): boolean {
  return hasTask(event) || BOTH.some((amount) => hasTier(event, amount));
}

function hasTask(event: TaskEvent): boolean {
  return !event.isEnd() && hasTaskToClaim(event.own.tasks);
}

/** Whether a tier of what was recharged or spent waits. */
export function hasTier(event: TaskEvent, amount: Amount): boolean {
  const { state, texts } = event;
  const tiers = texts.desc[amount].map(({ value }) => ({ t: value }));
  return !event.isEnd() && hasTierToClaim(tiers, state[amount], state[AMOUNTS[amount].taken]);
}

export function isTierTaken({ state }: TaskEvent, amount: Amount, value: number): boolean {
  return state[AMOUNTS[amount].taken].map(Number).includes(value);
}

/** A row for the task that each group is at. */
function taskRows(event: TaskEvent): CommTaskItemData[] {
  const tasks = new Map(event.texts.more.map((task) => [task.id, task]));
  return currentTasks(event.own.tasks).flatMap(({ id, p = 0, f, g }) => {
    const task = tasks.get(String(id));
    if (!task) return [];
    const isTimed = task.mode === TIME_ONLINE;
    const shown = (value: number) => (isTimed ? Math.floor(value / 60) : value);
    return goalRow({
      text: trRich(task.txt, shown(task.count)),
      reward: task.point,
      need: shown(task.count),
      have: shown(p),
      isReached: Boolean(f),
      isClaimed: Boolean(g),
      claim: () => void send(event, 'task', id),
      go: isTimed ? undefined : () => void (task.connect && ViewMapUtils.jumpToDlg(task.connect)),
      waitText: PLAY_ON,
    });
  });
}

function tierRows(event: TaskEvent, amount: Amount): CommTaskItemData[] {
  const { state, texts } = event;
  const { text, go } = AMOUNTS[amount];
  const rows = texts.desc[amount].map(({ value, items }) =>
    goalRow({
      text: trRich(text, value),
      reward: items,
      need: value,
      have: state[amount],
      isClaimed: isTierTaken(event, amount, value),
      claim: () => void send(event, amount, value),
      go,
    }),
  );
  return claimedLast(rows);
}
