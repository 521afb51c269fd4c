/*
 * Runs a sale in daily rounds, with a stock that all players share and a limit for each player.
 * The configured texts are parsed into rounds; getRoundList picks one day's, the page shows them
 * as tabs, and rowsOf builds the goods of the chosen one. A tap goes through askCount to a count
 * dialog, which offerOf fills from the state and whose answer is sent as SPIKE_BUY_REQ. The own
 * fields remember the round last seen, which decides the red dot, and the day shown, which tells
 * the page when to start over.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { fields, list, number, once, pair, rows, text } from '@/common/activity/readers';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import type { ShopBuyData } from '@/common/popup/count/CommonShopBuyView';
import { canPay, says } from '@/common/shortage';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { toRecharge } from '@/game/module/offer/shared/actions';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import type { OfferScreen } from '@/game/module/offer/shared/offerScreens';
import { offerPage } from '@/game/module/offer/shared/offerScreens';

/** The event's day and its round, and how many of each entry all players have bought, and this one. */
const state = {
  ad: 0 as Numeric,
  r: 0,
  shops: {} as Record<string, number>,
  buys: {} as Record<string, number>,
};

/**
 * The separators nest: # between rounds, | between a round's head and its entries, ; between
 * entries, and : inside the start time.
 */
const entryRows = rows(
  { id: number, shop: pair, cost: pair, oldCost: number, discount: number, count: number },
  ';',
);
const head = fields({ day: number, round: number, start: list(text, ':') });
/** The rounds of all days, and how many of an entry one player may buy. */
const texts = { cost: once(list(fields({ head, entries: entryRows }, '|'), '#')), param: once(number) };
/** The round that the player has seen, and the day whose rounds the page shows. */
const own = { oldRound: -1, shownDay: 0 as Numeric };
type FlashSale = ActivityBaseModel<typeof state, typeof texts, undefined, typeof own>;
type Entry = ReturnType<typeof entryRows>[number];

/** The rounds of today, or of the last day that has any. */
function getRoundList({ state, texts }: FlashSale) {
  const days = texts.cost.map(({ head }) => head.day);
  // A day without rounds falls back to the highest configured one: with rounds on days 1 to 3, day
  // 2 gives 2 and day 5 gives 3. Without any rounds the maximum is -Infinity, and the filter
  // returns an empty list.
  const day = days.includes(Number(state.ad)) ? Number(state.ad) : Math.max(...days);
  return texts.cost.filter(({ head }) => head.day === day);
}

function roundName([hours, minutes, seconds]: readonly string[]): string {
  // A zero or missing part is left out, so 10, 30, 00 is named by hours and minutes alone. The
  // hours are named even when they are 0.
  const part = (textId: number, value = '') => (Number(value) ? tr(textId, value) : '');
  return tr(13024, Number(hours)) + part(13025, minutes) + part(13026, seconds);
}

/** What all players have left of an entry. */
function stockOf({ state }: FlashSale, { id, count }: Entry): number {
  // Kept from going below zero: a count of 20 with 23 bought gives 0, which reads as sold out.
  return Math.max(0, count - (state.shops[id] ?? 0));
}

/** How many of it this one may still buy. */
function leftFor({ state, texts }: FlashSale, { id }: Entry): number {
  // The limit is the same number for every entry, but it is counted per entry. Unlike the stock
  // this isn't clamped, so callers must test for zero or less, as askCount does.
  return texts.param - (state.buys[id] ?? 0);
}

/** The others buy on while the player chooses how many he wants. */
function offerOf(event: FlashSale, entry: Entry): ShopBuyData {
  const { id, shop, cost } = entry;
  const stock = stockOf(event, entry);
  return {
    itemvo: { i: shop.k, c: shop.v },
    cost,
    canUseNum: Math.min(stock, leftFor(event, entry)),
    tipStr: trRich(13074, stock),
    tipStr2: trRich(13073, event.texts.param),
    okHandler: (count) => void event.applyFunc(ProtoType.SPIKE_BUY_REQ, id, count),
  };
}

/**
 * The player's limit is tested before his money. The dialog gets a function that fetches the model
 * anew, so each call reads the stock of that moment, while the entry stays the one that was
 * tapped.
 */
function askCount(event: FlashSale, entry: Entry): void {
  const { cost } = entry;
  if (leftFor(event, entry) <= 0) toast(13023);
  else if (canPay(cost, cost.k === ItemIds.gold ? offerGold : says()))
    App.ViewManager.open(ViewConst.CommShopBuyView, () =>
      offerOf(App.ControllerManager.getControllerModel(ControllerConst.FlashSaleAct), entry),
    );
}

async function offerGold(): Promise<void> {
  const question = { contStr: trRich(13021), rightBtnStr: tr(13032), leftBtnStr: tr(13033), strHeight: 50 };
  if (await confirm(question)) toRecharge();
}

function rowsOf(event: FlashSale, entries: readonly Entry[], isOpen: boolean): OfferRow[] {
  return entries
    .map((entry) => ({ entry, stock: stockOf(event, entry) }))
    .sort((one, other) => Math.sign(one.stock) - Math.sign(other.stock) || one.entry.id - other.entry.id)
    .map(({ entry, stock }) => ({
      name: ItemConfig.getItemName(entry.shop.k),
      limit: trRich(stock ? 13030 : 13031, stock, entry.count),
      reward: [entry.shop],
      oldPrice: { caption: 13027, itemId: entry.cost.k, amount: String(entry.oldCost), isOld: true },
      price: { caption: 13028, itemId: entry.cost.k, amount: String(entry.cost.v) },
      action: { label: tr(13029), isUsable: isOpen && stock > 0, tap: () => askCount(event, entry) },
    }));
}

/**
 * Noting the day here keeps heard from resetting the page again until the next change of day.
 */
function beginDay({ state, own }: FlashSale, screen: OfferScreen): void {
  own.shownDay = state.ad;
  screen.choice = state.r;
}

const FlashSaleView = offerPage(
  (event: FlashSale, screen): OfferContent => {
    const { r } = event.state;
    const rounds = getRoundList(event);
    // No match gives -1, which becomes the first tab: rounds 1 to 3 with a choice of 0 show round
    // 1. With no rounds, shown is undefined and the rows stay empty.
    const chosen = Math.max(
      0,
      rounds.findIndex(({ head }) => head.round === screen.choice),
    );
    const shown = rounds[chosen];
    return {
      banner: 'xsms_img_banner_jpg',
      time: { left: screen.timeAtOpening, textId: 13022, endText: 13034, format: 5 },
      help: [13048, 13047],
      tabs: {
        tabs: rounds.map(({ head }) => ({ name: roundName(head.start) })),
        chosen,
        choose: (place) => {
          // A tab's place isn't its round number, so the number is read from the head. A round yet
          // to come only gives a toast and leaves the choice as it was.
          const { round } = rounds[place]!.head;
          if (round > r) toast(13020);
          else screen.choose(round);
        },
      },
      rows: shown ? rowsOf(event, shown.entries, r >= shown.head.round) : [],
    };
  },
  {
    opened: (event, screen) => {
      beginDay(event, screen);
      // Only the first opening in a round marks it as seen and notifies; red compares the same two
      // values, so the mark puts it out.
      if (event.own.oldRound === event.state.r) return;
      event.own.oldRound = event.state.r;
      event.notify(ProtoType.SPIKE_BUY_RES);
    },
    heard: (event, screen) => {
      // Messages within the same day stop here, so a purchase doesn't throw the player off the tab
      // he chose.
      if (event.own.shownDay === event.state.ad) return;
      // A yes to goods of yesterday might buy others.
      App.ViewManager.close(ViewConst.CommShopBuyView);
      beginDay(event, screen);
    },
  },
);

/** Goods of which the whole server has only a few, in rounds through the day. */
export const flashSale = activity({
  name: 'FlashSaleAct',
  ids: [ActivityIds.FlashSaleAct],
  page: { FlashSaleView },
  group: 'release_1118',
  state,
  texts,
  own,
  requests: { SPIKE_BUY_REQ: { body: (id: number, count = 1) => ({ id, count }) } },
  // A round that begins while the page is open counts as seen at once.
  taken: ({ state, own }): void => {
    if (App.ViewManager.isOpen(ViewConst.FlashSaleView)) own.oldRound = state.r;
  },
  // Since oldRound starts at -1, round 0 also counts as unseen at first.
  red: ({ state, own }) => own.oldRound !== state.r,
});
