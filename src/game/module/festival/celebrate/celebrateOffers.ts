/*
 * Builds the shop tab and the packs popup of the celebration, and works out the red marks that go
 * with the draw. Both pages take the config rows that ofRun picks for the event, order them by id
 * and share one price check. Opening a page passes its name to setJoined, and the marks look at
 * the field of that name in own. isDrawRed rests on isDrawGiftRed, so a mark on the packs also
 * lights the draw.
 */
import { isFree, limitLine } from '@/common/activity/offers';
import { askInStore } from '@/common/activity/shopRows';
import { ItemUtils } from '@/common/ItemUtils';
import { packsPopup, shopPage } from '@/common/pages/pages';
import { canPay } from '@/common/shortage';
import { rich } from '@/engine/text/Rich';
import { formatTextFlow } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import type { HolidayPart } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { fromLuckyGift, holidayPacks } from '@/game/module/festival/shared/holiday/holidayPacks';
import { ofRun, readAs } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidayShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { OFFERING } from '@/game/module/festival/shared/holiday/luckyPrizes';
import { CelebrateConfig } from './CelebrateConfig';
import { type CelebrateEvent, setJoined } from './CelebrateEvent';

const SHOP_LIMIT = { unlimited: 14673, limited: 14674 };
const PACK_LIMIT = { unlimited: 14667, limited: 14668 };
const PACKS = { title: 14666, note: 14669, priceText: 14695, freeText: 14699 };
const SHOP_FREE = 14700;
const ask = askInStore({
  unlimitedText: 14701,
  leftText: 14702,
  buyText: 14703,
  freeLine: 14704,
  isShowBuy: true,
  isColor: true,
});

const check = (price: string) => canPay(price, OFFERING);

const store = holidayShop({
  view: 'CelebrateShopView',
  rows: (event) => ofRun(CelebrateConfig.shop)(event).sort((one, other) => one.id - other.id),
  buy: ['CHRISTMASTWO_SHOP_REQ', 'n'],
  texts: {},
  style: { check, freeText: SHOP_FREE, ask, limit: (goods) => limitLine(goods, SHOP_LIMIT) },
});

class CelebrateShopView extends shopPage<CelebrateEvent>(store.content) {
  override open(activityId?: number): void {
    super.open(activityId);
    setJoined(this.event, 'shop');
  }
}

/**
 * The spread comes first, so the page and the mark given here win over fields of the same name in
 * store.
 */
export const shopTab: HolidayPart<CelebrateEvent> = {
  ...store,
  page: CelebrateShopView,
  isRed: ({ own }) => !own.shop,
};

/**
 * The name stands after the spread, so the formatted text replaces a name that fromLuckyGift may
 * give.
 */
const packRows = readAs(ofRun(CelebrateConfig.drawGift), (row) => ({
  ...fromLuckyGift(row),
  name: formatTextFlow(row.name),
}));

const packs = holidayPacks({
  view: 'CelebrateDrawGiftView',
  rows: (event) => packRows(event).sort((one, other) => one.id - other.id),
  buy: 'CHRISTMASTWO_BUYGIFTS_REQ',
  title: PACKS.title,
  style: {
    check,
    priceText: PACKS.priceText,
    freeText: PACKS.freeText,
    // A sold-out pack gets an empty text in place of its limit line.
    limit: (pack) => (pack.isSoldOut ? rich('') : limitLine(pack, PACK_LIMIT)),
  },
});

class CelebrateDrawGiftView extends packsPopup((event: CelebrateEvent) => ({
  ...packs.content(event),
  note: trRich(PACKS.note),
})) {
  override open(activityId?: number): void {
    super.open(activityId);
    setJoined(this.event, 'drawGift');
  }
}

export const packsPart: HolidayPart<CelebrateEvent> = { ...packs, page: CelebrateDrawGiftView };

/** The packs glow until the player has seen them, and while one is free. */
export function isDrawGiftRed(event: CelebrateEvent): boolean {
  const { rows = [] } = packs.content(event);
  // A free pack counts only while its limitNum is above 0.
  const hasFree = rows.some(({ dedicate, limitNum }) => isFree(String(dedicate)) && limitNum > 0);
  // Once the event has ended nothing glows, not even for a free pack.
  return !event.isEnd() && (!event.own.drawGift || hasFree);
}

export function isDrawRed(event: CelebrateEvent): boolean {
  // Tickets for a single draw or for ten are enough, whichever check succeeds first.
  const hasTickets = [1, 10].some((count) => ItemUtils.isItemEnough(CelebrateConfig.drawPrice(count).ticket));
  return hasTickets || isDrawGiftRed(event);
}
