/*
 * Builds the record of one festival by spreading the shared fair behaviour first and laying its
 * own views, text ids and page builders over it. A later key replaces an earlier one whole, so
 * `texts` spreads the shared texts again before it adds the banner. The page builders receive the
 * event and pass it with the constants above to the fair helpers, which make the rows and send the
 * claims.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { wordedRow } from '@/common/activity/goalRows';
import { toldShort } from '@/common/activity/offers';
import { fields, text } from '@/common/activity/readers';
import { askInStore, currenciesOf } from '@/common/activity/shopRows';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { DrawLinks } from '@/common/lottery/DrawLinkItem';
import { totalRow } from '@/common/pages/DuanWuTotalView';
import { drawPage } from '@/common/pages/pages';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { festival } from '@/game/module/festival/shared/template/festival';
import {
  festivalDraw,
  hasTarget,
  isDrawRed,
  totalsLink,
} from '@/game/module/festival/shared/template/festivalDraw';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import {
  type FairTasks,
  fairFestival,
  fairPacks,
  fairShop,
  fairTasks,
  fairTotals,
  isFairTasksRed,
} from './fairFestival';

const GOALS = { below: 14531, reached: 14532, claim: 14533, go: 14534 };

const TASKS: FairTasks = {
  note: 14527,
  names: { daily: 14528, recharge: 14529, consume: 14530 },
  titles: { recharge: 14541, consume: 14542 },
  // 0 means that a goal leads nowhere. `fairTasks` also falls back to 0 when no target is given,
  // so such rows get no `go`.
  isJump: (id) => id !== 0,
  // The button goes by the progress, its glow and the order by what the server says.
  row: (goal) => {
    // Laid over the worded row, so these two win. A task at 3 of 3 whose `isComplete` is still
    // false neither glows nor moves up.
    const isClaimable = goal.isComplete && !goal.isClaimed;
    return { ...wordedRow(GOALS, goal), isClaimable, glows: isClaimable };
  },
};

const SHOP = {
  check: toldShort,
  buyText: 14537,
  limitTexts: { unlimited: 14538, limited: 14539 },
  ask: askInStore({ unlimitedText: 10714, leftText: 6115 }),
};

/** The golden autumn. Its running totals can still be claimed after the end. */
export const goldenAutumn = festival({
  ...fairFestival,
  name: 'GoldenAutumn',
  id: ActivityIds.GoldenAutumn,
  views: {
    main: 'GoldenAutumnMainView',
    draw: 'GoldenAutumnDrawView',
    tasks: 'GoldenAutumnTaskView',
    packs: 'GoldenAutumnGiftView',
    shop: 'GoldenAutumnShopView',
  },
  screens: {},
  popups: { GoldenAutumnMainView: TabbedActivityView },
  requests: usualRequests('JINQIU'),
  texts: { ...fairFestival.texts, banner: fields({ gift: text, shop: text, disciplin: text }) },
  keepsTexts: true,
  title: 'jqhd_fonts_title_png',
  art: 'jqhd',
  targetText: 14518,
  endText: 13402,
  listBanner: (tab, { texts }) => ({ banner: texts.banner[tab] }),
  drawPlaces: { currency: 1 },
  drawView: drawPage((event: FestivalEvent) => {
    // The pool is read when the link is pressed, so a template that came in the meantime counts.
    const open = () => void App.ViewManager.open(ViewConst.CommRewardDetailView, event.texts.cost.pool);
    const content = festivalDraw(event, { event });
    return { ...content, links: [{ icon: DrawLinks.odds, open }, totalsLink(event)] };
  }),
  shows: {
    tasks: (event) => fairTasks(event, TASKS),
    // `fairPacks` spreads this style last, so `event` here replaces the one that it sets for money
    // packs only. Each row thus gets the event, swaps included.
    packs: (event) => fairPacks(event, { event, check: toldShort, priceText: 14491 }),
    shop: (event) => fairShop(event, currenciesOf(event.texts.rank), SHOP),
  },
  totals: (event) => ({ rows: fairTotals(event).map(totalRow) }),
  reds: { burst: (event) => hasTarget(event) || isDrawRed(event), disciplin: isFairTasksRed },
});
