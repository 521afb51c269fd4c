/*
 * Turns the record of a festival into what `activity` takes. The record goes two ways: whole into
 * `look`, with picture names derived from `art`, and without its look-only fields as `words` into
 * the activity itself. `tabsOf` later reads the views, banners and red tests back from
 * `event.look`, so what a record sets there reaches the tabs. Requests pass through `requestRows`,
 * which treats the draw apart from the others.
 */
import type { ActivityRequestRows, ActivityTab } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import type { BannerData } from '@/common/label/CommBanTimeRender';
import { drawRow } from '@/common/lottery/drawRow';
import { isGiven } from '@/framework/module/Rule';
import { set } from '@/framework/module/rules';
import type { ViewClasses } from '@/framework/module/ViewRegistry';
import { trRich } from '@/framework/tr';
import {
  type Festival,
  type FestivalEvent,
  type FestivalLook,
  type FestivalOwn,
  type FestivalTab,
  grainAct,
  type ListTab,
} from './FestivalRecord';
import { festivalTotals, isDrawRed } from './festivalDraw';
import { rowsFor } from './festivalRequests';
import { isTasksRed } from './festivalTasks';
import { festivalState, festivalTexts, takeTasks } from './festivalTexts';
import {
  DuanWuDiscView,
  DuanWuGiftview,
  DuanWuRewardView,
  DuanWuShopView,
  FestivalDrawView,
  FestivalOddsView,
  FestivalTotalView,
} from './festivalViews';
import { namedTabs } from './namedTabs';

const TIME_LEFT = 11661;
const TASKS_LINE = 12390;

/** A 0 or an empty text in place of a list or map says nothing. */
const LISTS = Object.fromEntries(
  ['gifts', 'shops', 'targets', 'rechargeTake', 'consumeTake'].map((key) => [key, set.notZero]),
);

/** Makes the module of a festival from its record: a draw with running totals, tasks, packs and a shop. */
export function festival<Name extends Festival['name']>(record: Festival & { name: Name }) {
  const { id, art, views, gainsAtOnce, ...words } = record;
  const name: Name = record.name;
  // The order matters: a `time` in the record replaces the usual one, while the two pictures
  // always come from `art`. With `art` "x" the background is "x_img_bg_jpg".
  const look: FestivalLook = {
    time: { textId: TIME_LEFT },
    ...record,
    background: `${art}_img_bg_jpg`,
    banner: `${art}_img_banner_jpg`,
  };
  // What stands before `...words` is a default that the record replaces as a whole, so `screens`
  // of its own would drop these. What stands after it wins over the record, though `rules` and
  // `texts` merge the record's entries over the shared ones.
  return activity<Name, typeof festivalState, typeof festivalTexts, FestivalLook, FestivalOwn>({
    screens: {
      [views.main]: TabbedActivityView,
      ...(views.odds ? { [views.odds]: FestivalOddsView } : { DuanWuRewardView }),
      ...(views.totals && { [views.totals]: FestivalTotalView }),
    },
    totals: festivalTotals,
    // What comes with a count of draws was won in one, and is the draw's to show.
    gains: ({ times }) => gainsAtOnce || !isGiven(times),
    // `um` is read only where `dm` is null or undefined; with both in a body, `dm` counts.
    taken: ({ own }, { dm, um }, messageId) => takeTasks(own, dm ?? um, messageId),
    ...words,
    name,
    ids: [id],
    look,
    state: festivalState,
    own: { tasks: [] },
    rules: { ...LISTS, ...record.rules },
    texts: { ...festivalTexts, ...record.texts },
    requests: requestRows(record),
    tabs: tabsOf,
  });
}

/** The banner above a tab with a list. Only the draw counts down. */
function usualBanner(tab: ListTab, { texts }: FestivalEvent): BannerData {
  const desc = tab === 'disciplin' ? trRich(TASKS_LINE) : undefined;
  return { banner: texts.banner[tab], desc, model: undefined };
}

function requestRows({ requests, gainsAtOnce }: Festival): ActivityRequestRows<typeof festivalState> {
  const [draw] = requests.draw;
  const rows = Object.entries(rowsFor(requests)).map(([message, row]) => {
    const atOnce = { gains: 'ob', lateGains: 'ob' } as const;
    // Every other message gets both gains fields as 'ob'. The draw takes the fields of `drawRow`
    // instead, and 'ob' over them only with `gainsAtOnce`; otherwise that spread adds nothing.
    if (message !== draw) return [message, { ...row, ...atOnce }] as const;
    return [message, { ...row, ...drawRow, ...(gainsAtOnce && atOnce) }] as const;
  });
  return Object.fromEntries(rows);
}

function tabsOf(event: FestivalEvent): ActivityTab[] {
  const {
    views,
    drawView = FestivalDrawView,
    listBanner = usualBanner,
    tabIds = grainAct,
    ...look
  } = event.look;
  const { draw, tasks = 'DuanWuDiscView', packs = 'DuanWuGiftview', shop = 'DuanWuShopView' } = views;
  const pages: Readonly<Record<FestivalTab, ViewClasses>> = {
    burst: { [draw]: drawView },
    disciplin: { [tasks]: DuanWuDiscView },
    gift: { [packs]: DuanWuGiftview },
    shop: { [shop]: DuanWuShopView },
  };
  // `gift` and `shop` have no usual test, so their `isRed` is undefined unless the record brings
  // one. A test in the record replaces the usual one of its tab.
  const reds = { burst: isDrawRed, disciplin: isTasksRed, ...look.reds };
  const shown = (Object.keys(pages) as FestivalTab[]).filter(
    (tab) => tab === 'shop' || look.keepsTabs || !event.isEnd(),
  );
  // Each tab is keyed by its id and not by its place among those shown. With the usual ids, an
  // ended event without `keepsTabs` leaves one entry, under 4, so the shop still has its own id
  // when the others drop out.
  const tabs = shown.map((tab) => {
    const banner = tab === 'burst' ? {} : listBanner(tab, event);
    return [tabIds[tab], { page: pages[tab], banner, isRed: reds[tab]?.(event) }];
  });
  return namedTabs(event.texts.note, Object.fromEntries(tabs));
}
