import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { number, pair, rows } from '@/common/activity/readers';
import { toPairList } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';

/** The kind of limit of goods that have none. */
export const UNLIMITED = 1;

const AT_LIMIT = 13352;

export const crazyShopState = {
  /** How often each coupon was used, and each of the goods bought. */
  u: {} as Record<string, number>,
  e: {} as Record<string, number>,
};

export const crazyShopTexts = {
  reward: rows({ shopid: number, item: pair, costprice: number, type: number, limitct: number }),
  /** Who spends `price1` gets `price2` off. */
  cost: rows({ discountid: number, price1: number, price2: number, uses: number }),
};

/** What the player has picked: counts by shop id in the order of picking, and a coupon or 0. */
export interface Cart {
  lines: { shopid: number; count: number }[];
  discountid: number;
}

export type CrazyShopEvent = ActivityBaseModel<typeof crazyShopState, typeof crazyShopTexts, undefined, Cart>;

/** Goods with how many can still be bought, and how many lie in the cart. */
export type CartGoods = CrazyShopEvent['texts']['reward'][number] & {
  event: CrazyShopEvent;
  left: number;
  readonly count: number;
};

export interface Coupon {
  discountid: number;
  price1: number;
  price2: number;
  remain: number;
}

const NO_COUPON: Coupon = { discountid: 0, price1: 0, price2: 0, remain: 1 };

export function getShopList(event: CrazyShopEvent): CartGoods[] {
  return event.texts.reward.map((goods) => {
    const { shopid, type, limitct } = goods;
    const bought = event.state.e[shopid] ?? 0;
    const left = type === UNLIMITED ? Number.POSITIVE_INFINITY : Math.max(0, limitct - bought);
    return {
      ...goods,
      event,
      left,
      /** Asked for at each tap, since several may come before the goods are drawn anew. */
      get count() {
        return event.own.lines.find((line) => line.shopid === shopid)?.count ?? 0;
      },
    };
  });
}

/** The coupons, behind the choice of none. */
export function getDiscountList({ state, texts }: CrazyShopEvent): Coupon[] {
  const coupons = texts.cost.map(({ uses, ...coupon }) => ({
    ...coupon,
    remain: uses - (state.u[coupon.discountid] ?? 0),
  }));
  return [NO_COUPON, ...coupons];
}

export function cartLines(event: CrazyShopEvent): CartGoods[] {
  const shop = getShopList(event);
  return event.own.lines.flatMap(({ shopid }) => shop.find((goods) => goods.shopid === shopid) ?? []);
}

/** What was picked since an order was sent, "1:3;2:2": more of the same, or other goods. */
export function pickedSince(lines: Cart['lines'], order: string): Cart['lines'] {
  const ordered = new Map(toPairList(order).map(({ k, v }) => [k, v]));
  return lines
    .map(({ shopid, count }) => ({ shopid, count: count - (ordered.get(shopid) ?? 0) }))
    .filter(({ count }) => count > 0);
}

/** What the cart costs. A coupon whose threshold isn't reached is left out. */
export function billOf(event: CrazyShopEvent, discountid: number) {
  const total = cartLines(event).reduce((sum, { costprice, count }) => sum + costprice * count, 0);
  const chosen = getDiscountList(event).find((coupon) => coupon.discountid === discountid);
  const coupon = chosen && total >= chosen.price1 ? chosen : NO_COUPON;
  return { total, coupon, toPay: Math.max(0, total - coupon.price2) };
}

/** Lays so many into the cart; 0 takes the line out. A toast refuses a rise beyond the limit. */
export function setCount({ event, shopid, left, count: held }: CartGoods, count: number): void {
  if (count > held && count > left) {
    toast(AT_LIMIT);
    return;
  }
  const { own } = event;
  const line = own.lines.find((picked) => picked.shopid === shopid);
  if (line) line.count = count;
  else own.lines.push({ shopid, count });
  own.lines = own.lines.filter((picked) => picked.count > 0);
  event.notify();
}

export function emptyCart(): Cart {
  return { lines: [], discountid: 0 };
}
