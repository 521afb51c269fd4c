/*
 * Builds the content of a shop page from the shop table: cells, wallet and note. `leftOf` is the
 * common measure for the sold-out mark, the limit text, the tap and the red dot. A tap asks for a
 * number and then sends the request with the row's id.
 */
import { currenciesOf } from '@/common/activity/shopRows';
import type { CommShopData } from '@/common/cell/CommShopItem';
import { ItemUtils } from '@/common/ItemUtils';
import { type ShopContent, shopPage } from '@/common/pages/pages';
import { CollectType } from '@/framework/helpers/CollectType';
import { getDifI18 } from '@/framework/helpers/limitText';
import { strArraytoItemVo, toItemVo, toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { askHowMany } from '../askHowMany';
import { NewyearConfig, type ShopRow } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';

const HELD = 11165;
const NOTE = 11943;

/** The shop. Its dot goes out for good when the player follows it. */
export class NewyearExchangeView extends shopPage<NewyearEvent>(shop) {
  override open(activityId?: number): void {
    super.open(activityId);
    // The flag is set only when the dot was lit. A visit while nothing can be afforded leaves it
    // unset, so the dot can still light up later.
    if (!exchangeRedPoint(this.event)) return;
    this.event.own.hasSeenShop = true;
    this.event.notify();
  }
}

/** Whether the player can have something there and hasn't looked yet. */
export function exchangeRedPoint(event: NewyearEvent): boolean {
  const canHave = (row: ShopRow) => leftOf(event, row) > 0 && ItemUtils.isAllItemsEnough(row.dedicate);
  return !event.own.hasSeenShop && NewyearConfig.shop.rows.some(canHave);
}

function shop(event: NewyearEvent): ShopContent {
  const { rows } = NewyearConfig.shop;
  // `currenciesOf` reads costs under `price`, hence the renaming; the wallet then shows what the
  // rows ask for.
  const items = currenciesOf(rows.map(({ dedicate }) => ({ price: dedicate })));
  return {
    rows: rows.map((row) => shopCell(event, row)),
    wallet: { label: '持有', items, countText: HELD },
    note: trRich(NOTE),
  };
}

function shopCell(event: NewyearEvent, row: ShopRow): CommShopData {
  const left = leftOf(event, row);
  const send = (count: number) => void event.applyFunc(ProtoType.ACT_HAPPY_SHOP_REQ, row.id, count);
  return {
    exchange: toItemVo(row.reward),
    needItem: strArraytoItemVo(row.dedicate),
    isSellOut: left <= 0,
    txt: getDifI18(toNumber(row.type), left, toNumber(row.num)),
    // The check sits inside the callback, so a tap on a sold-out cell does nothing. Otherwise
    // `left` goes along to the question, and `send` gets the number chosen.
    callback: () => left > 0 && askHowMany({ ...row, tid: row.id }, left, send),
  };
}

/** A row without a limit offers its whole number each time. */
function leftOf({ state }: NewyearEvent, { id, num, type }: ShopRow): number {
  // With a `num` of 5 and 2 taken, 3 are left; for the type `Never` the entry in `ae` is ignored
  // and it stays 5.
  const taken = toNumber(type) === CollectType.Never ? 0 : (state.ae[id] ?? 0);
  // Keeps the result at 0 if more was taken than the table now allows.
  return Math.max(0, toNumber(num) - taken);
}
