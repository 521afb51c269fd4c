/*
 * Declares the new year festival as one activity: its pages, its requests, its look and how its
 * state is kept. The tabs function builds a page entry for each child activity from the event's
 * current state, and namedTabs joins these with the names from the texts. The sign-in page and the
 * task page are made by shared builders that get their data from the event, while the turntable
 * and the choice of prizes have views of their own. Claims and turns leave as the requests listed
 * at the end, and tasks that arrive are handed to takeTasks, which works on the event's own
 * record.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityTab } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import { todayOrShown } from '@/common/activity/signIn';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { GameUtils } from '@/common/GameUtils';
import { goalsPage, signInPage } from '@/common/pages/pages';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { RequestRow } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import type { FestivalOwn } from '@/game/module/festival/shared/template/FestivalRecord';
import { rowsFor } from '@/game/module/festival/shared/template/festivalRequests';
import {
  isTasksRed,
  lineForTasksOnly,
  taskRows,
  tasksTab,
  tierTabs,
} from '@/game/module/festival/shared/template/festivalTasks';
import { takeTasks } from '@/game/module/festival/shared/template/festivalTexts';
import { namedTabs } from '@/game/module/festival/shared/template/namedTabs';
import {
  type TurntableBody,
  YuandanChildAct,
  type YuandanEvent,
  type YuandanLook,
  yuandanState,
  yuandanTexts,
} from './YuandanEvent';
import { YuandanSelectView } from './YuandanSelectView';
import { YuandanTurntableView } from './YuandanTurntableView';

const TEXTS = { day: 11393, claim: 192, timeLeft: 11661, tasksLine: 11713, tasksNote: 11717 };

/**
 * These numbers are compared with the state's day and with the values in the cost texts, so they
 * count from 1. On day 3 the days so far are 1, 2 and 3.
 */
const WEEK = [1, 2, 3, 4, 5, 6, 7];

/** Every day up to today can be claimed, whether the player was there or not. */
const daysSoFar = ({ state }: YuandanEvent) => WEEK.filter((day) => day <= state.day);

/**
 * Days so far are passed as logins, so a missed day counts as attended. That is also why claiming,
 * catching up and a day to come share one text.
 */
const YuandanLoginView = signInPage((event: YuandanEvent) => {
  // A day that the texts don't list gets an empty reward, so its cell can still be built.
  const rewardOf = (day: number) => event.texts.cost.find(({ value }) => value === day)?.items ?? [];
  return {
    days: WEEK.map((day) => ({ day, reward: rewardOf(day) })),
    signIn: { ad: event.state.day, logins: daysSoFar(event), loginTake: event.state.loginTake },
    texts: { day: TEXTS.day, claim: TEXTS.claim, catchUp: TEXTS.claim, toCome: TEXTS.claim },
    // With no room in the bag for that day's reward the result is null and no request is sent.
    claim: (day) =>
      GameUtils.isFullBag(rewardOf(day)) ? null : event.applyFunc(ProtoType.ACT_NYDAYGET_REQ, day),
    dayLook: (day) => ({ background: `jqyd_img_dl${day}_png` }),
    nextDay: todayOrShown,
  };
});

/**
 * The tasks come first and the tiers after them; the tests select the tabs by this order.
 */
const YuandanTaskView = goalsPage((event: YuandanEvent) => ({
  tabs: [
    { ...tasksTab(event), note: trRich(TEXTS.tasksNote), rows: taskRows(event, event.own.tasks) },
    ...tierTabs(event),
  ],
  onTab: lineForTasksOnly(ViewConst.YuandanMainView),
  returnsToTop: true,
}));

/**
 * The login tab is red while any day so far is unclaimed: on day 3 with days 1 and 2 taken, day 3
 * still lights it. The turntable sets no red mark.
 */
function tabs(event: YuandanEvent): ActivityTab[] {
  const { state, texts } = event;
  const pages: Record<number, Omit<ActivityTab, 'name'>> = {
    [YuandanChildAct.login]: {
      page: { YuandanLoginView },
      isRed: daysSoFar(event).some((day) => !state.loginTake.includes(day)),
      banner: { i18: TEXTS.timeLeft },
    },
    [YuandanChildAct.turntable]: {
      page: { YuandanTurntableView },
      banner: { banner: '' },
    },
    [YuandanChildAct.task]: {
      page: { YuandanTaskView },
      isRed: isTasksRed(event),
      banner: { desc: trRich(TEXTS.tasksLine) },
    },
  };
  return namedTabs(texts.note, pages);
}

/**
 * The requests named here become request rows through rowsFor below, so a kind added here needs no
 * row of its own there.
 */
const look: YuandanLook = {
  title: 'jqyd_fonts_jqyd_png',
  background: 'jqyd_img_bg_jpg',
  banner: 'jqyd_img_banner_jpg',
  help: 11698,
  requests: {
    task: ['ACT_NYMISSGET_REQ', 'id'],
    recharge: ['ACT_NYDRAWRECHARGE_REQ', 'tag'],
    consume: ['ACT_NYDRAWCOST_REQ', 'tag'],
  },
};

const own: FestivalOwn = { tasks: [] };

/** New year's day: a week's sign-in, a turntable with prizes of the player's choice, and tasks. */
export const yuandan = activity({
  name: 'Yuandan',
  ids: [ActivityIds.Yuandan],
  screens: { YuandanMainView: TabbedActivityView, YuandanSelectView },
  group: 'release_yuandan',
  look,
  state: yuandanState,
  texts: yuandanTexts,
  own,
  staysWhenGone: true,
  tabs,
  requests: {
    ...rowsFor(look.requests),
    ACT_NYDAYGET_REQ: { body: (tag: number) => ({ tag }) },
    // Who has just chosen other prizes can't pay for a turn before he sees them.
    ACT_NYSEL_REQ: { body: (idStr: string) => ({ idStr }), oneAtATime: 'turntable' },
    ACT_NYDRAWSEL_REQ: {
      // The turntable passes its draw count as this number. The key below must stay the same word
      // as for ACT_NYSEL_REQ, or a turn could go out while a choice is under way. The items in ob
      // are marked as late gains, since the light has to run before the prize is told.
      body: (type: number) => ({ type }),
      oneAtATime: 'turntable',
      gains: false,
      lateGains: 'ob',
    } satisfies RequestRow<TurntableBody>,
  },
  taken: (event, { task }, messageId) => takeTasks(event.own, task, messageId),
});
