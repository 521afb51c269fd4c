import type { ActivityRequestRows, ActivityTab } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import type { BannerData } from '@/common/label/CommBanTimeRender';
import { isGiven } from '@/framework/module/Rule';
import { set } from '@/framework/module/rules';
import type { ViewClasses } from '@/framework/module/ViewRegistry';
import { trRich } from '@/framework/tr';
import {
  type Festival,
  type FestivalEvent,
  type FestivalOwn,
  type FestivalTab,
  grainAct,
  type ListTab,
} from './FestivalRecord';
import { festivalTotals, isDrawRed } from './festivalDraw';
import { isTasksRed } from './festivalTasks';
import { festivalState, festivalTexts, takeTasks, tasksKept } from './festivalTexts';
import {
  DuanWuDiscView,
  DuanWuGiftview,
  DuanWuRewardView,
  DuanWuShopView,
  FestivalDrawView,
  FestivalOddsView,
  FestivalTotalView,
} from './festivalViews';

const TIME_LEFT = 11661;
const TASKS_LINE = 12390;

/** A 0 or an empty text in place of a list or map says nothing. */
const LISTS = Object.fromEntries(
  ['gifts', 'shops', 'targets', 'rechargeTake', 'consumeTake'].map((key) => [key, set.notZero]),
);

/** Makes the module of a festival from its record: a draw with running totals, tasks, packs and a shop. */
export function festival<Name extends Festival['name']>(record: Festival & { name: Name }) {
  const {
    id,
    art,
    gainsAtOnce = false,
    drawKey = 'times',
    tasks = (held, { dm, um }) => takeTasks(held, dm ?? um),
  } = record;
  const name: Name = record.name;
  const own: FestivalOwn = { tasks: [] };
  const look: FestivalEvent['look'] = {
    ...record,
    background: `${art}_img_bg_jpg`,
    banner: `${art}_img_banner_jpg`,
    time: { textId: record.timeText ?? TIME_LEFT },
  };
  return activity({
    name,
    ids: [id],
    look,
    screens: screensOf(record, false),
    popups: screensOf(record, true),
    state: festivalState,
    own,
    rules: { ...LISTS, ...record.rules },
    texts: { ...festivalTexts, ...record.texts },
    keepsTexts: record.keepsTexts,
    requests: requestRows(record),
    pushes: record.pushes,
    tabs: tabsOf,
    totals: record.shows?.totals ?? festivalTotals,
    endText: record.endText,
    // What comes with a count of draws was won in one, and is the draw's to show.
    gains: (body) => gainsAtOnce || !drawKey || !isGiven(body[drawKey]),
    taken: (event, body, messageId) => {
      event.own.tasks = tasks(tasksKept(event.own.tasks, messageId), body);
    },
  });
}

/** The banner above a tab with a list. Only the draw counts down. */
export function listBanner(tab: ListTab, banner: string): BannerData {
  return { banner, desc: tab === 'disciplin' ? trRich(TASKS_LINE) : undefined, model: undefined };
}

/** Its screens among the popups, or the others. The first of all is the main screen. */
function screensOf(
  { views, popups = [], oddsView = FestivalOddsView }: Festival,
  arePopups: boolean,
): ViewClasses {
  const screens = [
    ['main', TabbedActivityView],
    ['odds', oddsView],
    ['totals', FestivalTotalView],
  ] as const;
  const own = screens.filter(([screen]) => views[screen] && popups.includes(screen) === arePopups);
  // The shared odds lie among the screens, so they would be hidden under a main screen that is a popup.
  const sharesOdds = !arePopups && !views.odds && !popups.includes('main');
  return {
    ...Object.fromEntries(own.map(([screen, view]) => [views[screen], view])),
    ...(sharesOdds && { DuanWuRewardView }),
  };
}

function requestRows({ requests, gainsAtOnce }: Festival): ActivityRequestRows<typeof festivalState> {
  const rows = Object.entries(requests).map(([request, [message, ...body]]) => {
    const isShownByDraw = request === 'draw' && !gainsAtOnce;
    return [message, { body, gains: isShownByDraw ? false : 'ob', lateGains: 'ob' }];
  });
  return Object.fromEntries(rows);
}

function tabsOf(event: FestivalEvent): ActivityTab[] {
  const { look, texts } = event;
  const { draw, tasks = 'DuanWuDiscView', packs = 'DuanWuGiftview', shop = 'DuanWuShopView' } = look.views;
  const pages: Readonly<Record<FestivalTab, ViewClasses>> = {
    burst: { [draw]: look.drawView ?? FestivalDrawView },
    disciplin: { [tasks]: DuanWuDiscView },
    gift: { [packs]: DuanWuGiftview },
    shop: { [shop]: DuanWuShopView },
  };
  const reds = { burst: isDrawRed, disciplin: isTasksRed, ...look.reds };
  const ids = Object.entries(look.tabIds ?? grainAct) as [FestivalTab, number][];
  const inOrder = ids.sort(([, one], [, other]) => one - other);
  return inOrder.flatMap(([tab, id]): ActivityTab[] => {
    const button = (look.tabButtons ?? texts.note)[id - 1];
    if (!button || (event.isEnd() && !look.keepsTabs && tab !== 'shop')) return [];
    const banner =
      tab === 'burst' ? {} : (look.listBanner?.(tab, event) ?? listBanner(tab, texts.banner[tab]));
    const name = look.namesTabs === false ? '' : button.name;
    return [{ id, name, icon: button.icon, page: pages[tab], banner, isRed: reds[tab]?.(event) }];
  });
}
