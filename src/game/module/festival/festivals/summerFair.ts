/*
 * Builds the summer fair from the shared fair record and from tables of text numbers for its
 * tasks, packs and shop. The functions in `shows` turn the event into page content, joining such a
 * table with what depends on the event at that moment. Glows and red dots rest on the same tests,
 * `canSwap` for packs and `canBuy` for goods. Once the event has ended, tasks and totals no longer
 * count as reached and packs no longer pass `canSwap`.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { claimableFirst, stampAlone, wordedRow } from '@/common/activity/goalRows';
import { canBuy } from '@/common/activity/offers';
import type { Pack } from '@/common/activity/packRows';
import { list, number } from '@/common/activity/readers';
import { askInStore, currenciesOf } from '@/common/activity/shopRows';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { drawPage, type GoalsContent, oddsPopup } from '@/common/pages/pages';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import { canPay } from '@/common/shortage';
import { tr, trRich } from '@/framework/tr';
import { OFFERING } from '@/game/module/festival/shared/holiday/luckyPrizes';
import type { FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { festival } from '@/game/module/festival/shared/template/festival';
import {
  festivalDraw,
  hasTarget,
  oddsLink,
  totalsLink,
} from '@/game/module/festival/shared/template/festivalDraw';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { FestivalTotalView } from '@/game/module/festival/shared/template/festivalViews';
import {
  type FairTasks,
  fairFestival,
  fairPacks,
  fairShop,
  fairTasks,
  fairTotals,
  goodsOf,
  isFairTasksRed,
  packsOf,
} from './fairFestival';

/** The place in `param` of the currencies that the shop shows first. */
const CURRENCIES = 7;

/**
 * Packs and shop share this check, so both treat a shortage in the same way.
 */
const check = (price: string) => canPay(price, OFFERING);

const GOALS = { claim: 14924, go: 14925, wait: 14926 };
const TOTALS = { below: 14895, reached: 14894, claim: 14896, wait: 14898 };

const TASKS: FairTasks = {
  note: 14918,
  names: { daily: 14919, recharge: 14920, consume: 14921 },
  titles: { recharge: 14927, consume: 14928 },
  isJump: (id) => id > 0,
  // A finished goal keeps `btnState` true after the end, although `isReached` has become false.
  // For an unfinished goal `btnState` depends on `go` being defined, so even a `go` of 0 makes it
  // true.
  row: (goal, event) => {
    const { isComplete, need, have, go } = goal;
    const row = wordedRow(GOALS, {
      ...goal,
      progress: trRich(isComplete ? 14922 : 14923, have, need),
      isReached: isComplete && !event.isEnd(),
    });
    return { ...row, btnState: isComplete || go !== undefined };
  },
};

/**
 * The glow is missing here because it depends on the event; `shows.packs` adds it on each call.
 */
const PACKS = { check, priceText: 14907, freeText: 14908 };

const SHOP = {
  check,
  glows: canBuy,
  buyText: 10026,
  freeText: 10027,
  limitTexts: { unlimited: 14912, limited: 14913 },
  ask: askInStore({
    unlimitedText: 14916,
    leftText: 14917,
    buyText: 14915,
    freeText: 14914,
    isShowBuy: true,
    isColor: true,
  }),
} as const;

/**
 * The place is part of the picture's name, so the tabs use xrjs_tab0_png to xrjs_tab3_png, and
 * moving a name to another place gives it another picture.
 */
const TABS = ['游园', '任务', '礼包', '商店'].map((name, place) => ({ name, icon: `xrjs_tab${place}_png` }));

const SummerFairRatioView = oddsPopup(({ texts }: FestivalEvent) => ({
  groups: oddsCells(texts.cost.pool, { textIds: [14890, 14729] }),
  titleText: 14889,
  note: trRich(14891),
}));

/** The summer fair. Some of its packs and goods are free, and all that the player can have glow. */
export const summerFair = festival({
  ...fairFestival,
  name: 'SummerFair',
  id: ActivityIds.SummerFair,
  views: {
    main: 'SummerFairMainView',
    draw: 'SummerFairDrawView',
    tasks: 'SummerFairTaskView',
    packs: 'SummerFairGiftView',
    shop: 'SummerFairShopView',
    totals: 'SummerFairTotalView',
    odds: 'SummerFairRatioView',
  },
  screens: { SummerFairMainView: TabbedActivityView },
  popups: { SummerFairRatioView, SummerFairTotalView: FestivalTotalView },
  requests: usualRequests('SUMMER_FAIR'),
  title: 'xrjs_fonts_title_png',
  art: 'xrjs',
  targetText: 14893,
  goneText: 10025,
  texts: { ...fairFestival.texts, note: () => TABS },
  listBanner: () => ({}),
  drawPlaces: { currency: 1 },
  // After the end its running totals can't be claimed.
  drawView: drawPage((event: FestivalEvent) => ({
    ...festivalDraw(event, { event }),
    links: [oddsLink(event), { ...totalsLink(event), isLit: !event.isEnd() && hasTarget(event) }],
  })),
  shows: {
    tasks: (event) => fairTasks(event, TASKS),
    packs: (event) => fairPacks(event, { ...PACKS, glows: (pack) => canSwap(event, pack) }),
    // `rows` may be undefined, which becomes an empty list here, so the page gets a list in either
    // case.
    shop: (event) => {
      const { rows = [], ...shop } = fairShop(event, currencies(event), SHOP);
      return { ...shop, rows: rows.map((row) => ({ ...row, costTexts: [14910, 14911] as const })) };
    },
  },
  totals,
  reds: {
    disciplin: isFairTasksRed,
    gift: (event) => packsOf(event).some((pack) => canSwap(event, pack)),
    shop: (event) => goodsOf(event).some(canBuy),
  },
});

function totals(event: FestivalEvent): GoalsContent {
  // Reaching is judged by the true amount, while the shown one is cut off at the goal: with need
  // 100 and have 130 the row says 100 of 100, and it counts as reached until the event ends.
  const rows = fairTotals(event).map(({ need, have, ...goal }) =>
    wordedRow(TOTALS, {
      ...goal,
      need,
      have: Math.min(have, need),
      isReached: have >= need && !event.isEnd(),
    }),
  );
  return { title: tr(14892), note: trRich(14899), rows: claimableFirst(rows).map(stampAlone) };
}

/** Those that the template names, then the first item of each price. */
function currencies({ texts }: FestivalEvent): number[] {
  // Takes at most one currency for each of the goods: a price of items 3 and 5 adds 3 alone, and a
  // price without a currency adds nothing.
  const first = texts.rank.flatMap((goods) => currenciesOf([goods]).slice(0, 1));
  // The Set drops repeats and keeps the first place of each id, so the template's ids lead. With 5
  // and 0 from the template and 3 and 5 from the goods it holds 5, 0, 3, and the filter leaves 5
  // and 3.
  return [...new Set([...list(number)(texts.param[CURRENCIES] ?? ''), ...first])].filter((id) => id > 0);
}

/**
 * For type 1 `dedicate` is read as a price. Packs of another type never pass, whatever `dedicate`
 * holds in them.
 */
function canSwap(event: FestivalEvent, { type, dedicate, isSoldOut }: Pack): boolean {
  return !event.isEnd() && type === 1 && canBuy({ price: dedicate, isSoldOut });
}
