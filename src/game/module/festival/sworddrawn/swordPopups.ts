/*
 * Turns a festival event into the content of three popups (goals, prize odds and shop) and decides
 * whether the shop has something to show a red dot for. Each view is a function from the event to
 * plain data, which the shared popup makers receive. The shop view and `getShopRed` both start
 * from `goodsOf`, and the event sends the purchase.
 */
import { limitLine, soldOutLast } from '@/common/activity/offers';
import type { ShopStyle } from '@/common/activity/shopRows';
import { currenciesOf, shopRow } from '@/common/activity/shopRows';
import { ItemUtils } from '@/common/ItemUtils';
import { goalsPopup, oddsPopup, shopPopup } from '@/common/pages/pages';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import { canPay, says } from '@/common/shortage';
import { CollectType } from '@/framework/helpers/CollectType';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { goodsOf } from '@/game/module/festival/shared/template/festivalOffers';
import { festivalTasks } from '@/game/module/festival/shared/template/festivalTasks';
import type { SwordEvent } from './SwordEvent';

/**
 * The names in `tabs` go by the place of a tab, so they must keep the order in which
 * `festivalTasks` gives its tabs. The first tab gets `tasksNote`, the later ones `tiersNote`. A
 * fourth tab would need a fourth name here.
 */
const TASKS = { title: 12660, tabs: [12667, 12668, 12669], tasksNote: 12664, tiersNote: 12674 };
const SHOP = { title: 12673, held: 11669, note: 11943, tooFew: 3562, limit: 11779 };

/** The limit lines of the kinds of limit that have their own. */
const LIMITS: Readonly<Record<string, number>> = { 1: 12224, 2: 12223, 4: 12222 };

const SHOP_STYLE: ShopStyle = {
  // The row's own limit type picks only the wording: type 2 gives text 12223, while type 3 has no
  // entry and falls back to 11779. `limitLine` itself is told `Forever` for every row.
  limit: ({ limitType = 0, limit, left }) =>
    limitLine({ limitType: CollectType.Forever, limit, left }, { limited: LIMITS[limitType] ?? SHOP.limit }),
  check: (price) => canPay(price, says(SHOP.tooFew)),
};

/** A festival's tasks and tiers in the forge's words. Nothing can be tapped after the end. */
export const SwordDrawnActTaskView = goalsPopup((event: SwordEvent) => ({
  title: tr(TASKS.title),
  returnsToTop: true,
  tabSkin: 'TabListBtn15Skin',
  tabs: festivalTasks(event).tabs?.map((tab, place) => ({
    ...tab,
    name: tr(TASKS.tabs[place]!),
    note: trRich(place ? TASKS.tiersNote : TASKS.tasksNote),
    rows: event.isEnd() ? tab.rows.map((row) => ({ ...row, btnState: false, glows: false })) : tab.rows,
  })),
}));

export const SwordDrawnActPreviewRewardView = oddsPopup((event: SwordEvent) => ({
  groups: oddsCells(event.texts.cost.pool),
}));

/**
 * A purchase sends the id of the goods and the count, and nothing here waits for the outcome.
 */
export const SwordDrawnActShopView = shopPopup((event: SwordEvent) => ({
  title: tr(SHOP.title),
  note: trRich(SHOP.note),
  wallet: { label: trRich(SHOP.held), items: currenciesOf(event.texts.rank) },
  rows: soldOutLast(goodsOf(event)).map((goods) =>
    shopRow(goods, (count) => void event.applyFunc(ProtoType.SWORD_SHOP_REQ, goods.id, count), SHOP_STYLE),
  ),
}));

/** Whether the player can pay for something that has a limit and isn't sold out. */
export function getShopRed(event: SwordEvent): boolean {
  if (event.isEnd() || event.own.firstOpen) return false;
  // One affordable offer is enough. Goods without a limit don't count: a limit of 0 fails the
  // comparison, and so does a missing one, which becomes NaN.
  return goodsOf(event).some(
    ({ limit, left, price }) => Number(limit) > 0 && left > 0 && ItemUtils.isAllItemsEnough(price),
  );
}
