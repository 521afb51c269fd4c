/*
 * Describes the page of the packs and the page of the tasks as functions from the event to their
 * rows. For the tasks, taskChain orders the records and decides what can be claimed, nodesOf joins
 * them with their texts, and a tap ends in tapTask, which sends a claim or opens the reward
 * window. The red marks rest on the same chain, so they agree with the rows.
 */
import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import { offersInOrder, unchecked } from '@/common/activity/offers';
import { packRow } from '@/common/activity/packRows';
import { GameUtils } from '@/common/GameUtils';
import { CommTaskItem } from '@/common/label/CommTaskItem';
import { packsPage } from '@/common/pages/pages';
import { panelPage } from '@/common/pages/panelScreens';
import { type RowsContent, RowsPanel } from '@/common/pages/RowsPanel';
import { RewardTipsType } from '@/common/popup/reward/RewardTipsType';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { type Numeric, toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { send } from '@/game/module/festival/shared/template/festivalRequests';
import {
  BOTH,
  hasTier,
  lineForTasksOnly,
  shownCount,
  tasksTab,
  tierTabs,
} from '@/game/module/festival/shared/template/festivalTasks';
import type { EquinoxEvent } from './EquinoxEvent';
import { taskChain } from './taskChain';
import { type TaskNode, WomanActTaskItem } from './WomanActTaskItem';

const TEXTS = { packsNote: 11957, price: 11157, confirm: 220, go: 6066 };

/** The colours of a task's progress. */
const DONE = 0x4c773a;
const UNDONE = 0xa53d2b;

type Task = EquinoxEvent['texts']['more'][number];

/** The packs. Whether the player can pay for one is for the server to say. */
export const GiftView = packsPage((event: EquinoxEvent) => {
  const style = { event, check: unchecked, soldOut: 'gray', priceText: TEXTS.price } as const;
  const packs = offersInOrder(event.texts.reward, event.state.gifts);
  return {
    rows: packs.map((pack) => packRow(pack, () => void send(event, 'pack', pack.id), style)),
    note: trRich(TEXTS.packsNote),
  };
});

/** The chain of tasks, and the tiers of what was recharged and spent. */
export const TaskView = panelPage<EquinoxEvent, RowsContent<unknown>>(
  () => new RowsPanel(),
  (event) => ({
    cell: CommTaskItem,
    tabs: [
      { ...tasksTab(event), isRed: hasTask(event), rows: nodesOf(event), cell: WomanActTaskItem },
      ...tierTabs(event),
    ],
    onTab: lineForTasksOnly(ViewConst[event.look.views.main]),
  }),
);

/**
 * Marks the outer tab for the whole page, while hasTask alone marks the inner tab of the chain.
 */
export function isTaskViewRed(event: EquinoxEvent): boolean {
  return hasTask(event) || BOTH.some((amount) => hasTier(event, amount));
}

/**
 * An event that has gone dark shows no mark, even if a reward is still unclaimed.
 */
function hasTask(event: EquinoxEvent): boolean {
  return !event.isDark && taskChain(event.own.tasks).some(({ receive }) => receive === AwardState.CAN_GET);
}

/**
 * Records are matched to their texts by id as a string, and a record without a text gives no row.
 * Both numbers go through shownCount with the task's mode, so that they are in the same unit. The
 * colour follows the server's f, not a comparison of the two numbers.
 */
function nodesOf(event: EquinoxEvent): TaskNode[] {
  const tasks = new Map(event.texts.more.map((task) => [task.id, task]));
  return taskChain(event.own.tasks).flatMap(({ id, p = 0, f, receive }, place, chain) => {
    const task = tasks.get(String(id));
    if (!task) return [];
    const need = shownCount(task.mode, task.count);
    const have = shownCount(task.mode, toNumber(p));
    return {
      event: trRich(task.txt, need),
      progress: new Rich(`<font color="${f ? DONE : UNDONE}">${have}/${need}</font>`),
      prize: toPair(task.point.split(';')[0]),
      receive,
      isReceive: receive === AwardState.HAVE_GOT,
      isLast: place === chain.length - 1,
      // The state is the one from when the row was built, so after a claim the rows have to be
      // built again before a tap acts on the new state.
      callback: () => tapTask(event, id, task, receive),
    };
  });
}

/** Claims the reward, or shows it; a task that is still to do offers the way there. */
function tapTask(event: EquinoxEvent, id: Numeric, { point, connect }: Task, receive: AwardStateValue): void {
  // With a full bag nothing is sent, and the task stays claimable.
  if (receive === AwardState.CAN_GET) {
    if (!GameUtils.isFullBag(point)) void send(event, 'task', id);
    return;
  }
  // A connect of zero leads nowhere, so the button then jumps to no window.
  const handler = () => void (toNumber(connect) && ViewMapUtils.jumpToDlg(connect));
  const button =
    receive === AwardState.HAVE_GOT ? { text: tr(TEXTS.confirm) } : { text: tr(TEXTS.go), handler };
  // The window lists the whole reward, while the row shows only the first entry of point.
  App.ViewManager.open(
    ViewConst.ArenaRewardTips,
    { reward: toPairList(point), ...button },
    RewardTipsType.womanAct,
  );
}
