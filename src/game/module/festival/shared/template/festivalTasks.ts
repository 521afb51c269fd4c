import { button, claimedLast, goalRow } from '@/common/activity/goalRows';
import type { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { currentTasks, hasTaskToClaim, type TaskRecord } from '@/common/activity/tasks';
import { hasTierToClaim } from '@/common/activity/tiers';
import { toStore } from '@/common/activity/toStore';
import { ShopType } from '@/common/config/ShopType';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { GoalsContent } from '@/common/pages/pages';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { isAmong } from '@/framework/helpers/isAmong';
import { toNumber } from '@/framework/helpers/rewards';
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
  recharge: { name: 11711, text: 11351, taken: 'rechargeTake', store: ShopType.CZ },
  consume: { name: 11712, text: 11352, taken: 'consumeTake', store: ShopType.XYF },
} as const;

export type Amount = keyof typeof AMOUNTS;

/** What the tasks need of their event, which need not be a whole festival. */
export type TaskEvent = Asking<'task' | Amount> &
  Pick<FestivalEvent, 'isEnd' | 'own' | 'state'> & {
    texts: Pick<FestivalEvent['texts'], 'more' | 'desc'>;
  };

export const BOTH: readonly Amount[] = ['recharge', 'consume'];

/** The task tab: the tasks, and the tiers of what was recharged and spent. */
export function festivalTasks(event: TaskEvent): GoalsContent {
  const tasks = { ...tasksTab(event), rows: taskRows(event, currentTasks(event.own.tasks)) };
  return { tabs: [tasks, ...tierTabs(event)], returnsToTop: true };
}

/** The inner tab of the tasks, without its rows. */
export function tasksTab(event: TaskEvent) {
  return { name: tr(TASKS), note: trRich(TASKS_NOTE), isRed: hasTask(event) };
}

/** The inner tabs of what was recharged and spent. */
export function tierTabs(event: TaskEvent) {
  return BOTH.map((amount) => ({
    name: tr(AMOUNTS[amount].name),
    note: trRich(TIERS_NOTE),
    isRed: hasTier(event, amount),
    rows: tierRows(event, amount),
  }));
}

/** For `onTab`: the line on the main screen's banner is about the tasks, so it goes while the tiers are shown. */
export function lineForTasksOnly(mainView: number): (innerTab: number) => void {
  return (innerTab) =>
    App.ViewManager.getOpenView<TabbedActivityView>(mainView)?.banner.hideTxt(innerTab === 0);
}

/** A task's target or progress as it is shown. */
export function shownCount(mode: number, count: number): number {
  return mode === TIME_ONLINE ? Math.floor(count / 60) : count;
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
  return isAmong(state[AMOUNTS[amount].taken], value);
}

/** A row for each of these tasks that the template knows. */
export function taskRows(event: TaskEvent, records: readonly TaskRecord[]): CommTaskItemData[] {
  const tasks = new Map(event.texts.more.map((task) => [task.id, task]));
  return records.flatMap(({ id, p = 0, f, g }) => {
    const task = tasks.get(String(id));
    if (!task) return [];
    const shown = (value: number) => shownCount(task.mode, value);
    return goalRow({
      text: trRich(task.txt, shown(task.count)),
      reward: task.point,
      need: shown(task.count),
      have: shown(p),
      isReached: Boolean(f),
      isClaimed: Boolean(g),
      claim: () => void send(event, 'task', id),
      go:
        task.mode === TIME_ONLINE
          ? button(PLAY_ON)
          : () => toNumber(task.connect) > 0 && ViewMapUtils.jumpToDlg(task.connect),
    });
  });
}

function tierRows(event: TaskEvent, amount: Amount): CommTaskItemData[] {
  const { state, texts } = event;
  const { text, store } = AMOUNTS[amount];
  const rows = texts.desc[amount].map(({ value, items }) =>
    goalRow({
      text: trRich(text, value),
      reward: items,
      need: value,
      have: state[amount],
      isClaimed: isTierTaken(event, amount, value),
      claim: () => void send(event, amount, value),
      go: () => toStore(event, store),
    }),
  );
  return claimedLast(rows);
}
