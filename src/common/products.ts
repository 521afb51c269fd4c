import { clock } from '@/engine/clock';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { services } from '@/framework/services';
import { tr } from '@/framework/tr';
import { AvatarUtil } from './AvatarUtil';
import type { BaseButton } from './button/BaseButton';
import { RechargeConst } from './config/RechargeConst';

/** Something that is sold for money, as the game server lists it. */
export interface Product {
  id: Numeric;
  name: string;
  /** In the money of the channel. */
  price: Numeric;
  /** A second amount, which orders only pass on. */
  money?: Numeric;
  /** How much of the premium currency it brings. */
  recharge?: Numeric;
  /** What the channel and its store call it. */
  countID?: string;
  gsi?: string;
  /** One of `RechargeType`. */
  type?: Numeric;
  /** 1: the store lists it, in this order. */
  onShop?: Numeric;
  order?: Numeric;
  icon?: string;
  /** What the first purchase brings besides, as a number and a picture. */
  fr?: Numeric;
  fm?: string;
  /** The main tab of the store that shows it. */
  mainType?: number;
}

const PRICE = 11157;

/** The last order of each product by each player: until when it keeps another away, and what he had paid in all before. */
const orders = new Map<string, { until: number; paid: number | undefined }>();

/** The longest that an order takes, and then its till to open, in milliseconds. */
const SLOW_TILL = 10_000;

/** Taps on a price that follow each other within so many milliseconds are one series. */
const SERIES_GAP = 600;
const lastTaps = new Map<string, number>();

/** What members of some channels pay of a price, and get for it; their module fills it in. */
export const memberPrice = {
  factor: (): number => 1,
};

/** A product by its id; undefined for one that isn't sold. */
export function findProduct(id: Numeric | undefined): Product | undefined {
  // Before the modules are registered there is no model either.
  return id === undefined
    ? undefined
    : App.ControllerManager.getControllerModel(ControllerConst.Recharge)?.getRecharge(id);
}

/** The price as players read it; empty for a product that isn't sold. */
export function priceText(id: Numeric | undefined, textId = PRICE): string {
  const product = findProduct(id);
  return product ? tr(textId, product.price) : '';
}

/** The price of something that is sold for money, or that it isn't sold. */
export function priceLabel(productId: Numeric, textId?: number): string {
  return priceText(productId, textId) || '暂未开售';
}

/** Writes the price on a button. One whose product isn't sold stays empty and takes no taps. */
export function showPrice(button: BaseButton, id: Numeric | undefined, textId = PRICE): void {
  const text = priceText(id, textId);
  button.label = text;
  button.costs = true;
  button.setUsable(text !== '');
}

/**
 * Orders a product and lets the channel take the money; true once it does. Taps that follow each other quickly are one
 * purchase, and no other is begun while its till may still be opening, unless the channel has told how it ended or the
 * purchase is there. What was bought comes from the game server.
 */
export async function buyProduct(id: Numeric): Promise<boolean> {
  const { id: aid, r: paid } = AvatarUtil.getMyInfo();
  const key = `${aid} ${id}`;
  const { tapTime } = strayTaps;
  const isOfSeries = tapTime - (lastTaps.get(key) ?? -Infinity) < SERIES_GAP;
  lastTaps.set(key, tapTime);
  if (isOfSeries) return false;
  const last = orders.get(key);
  if (last && last.paid === paid && clock.now() < last.until) {
    services.toast('上一笔订单正在支付，请稍后再试');
    return false;
  }
  const order = { until: clock.now() + SLOW_TILL, paid };
  orders.set(key, order);
  const { Recharge } = ControllerConst;
  const answer = await App.ControllerManager.applyFunc(Recharge, RechargeConst.RECHARGE_CHECK_REQ, id);
  const isPaying = answer?.ok ?? false;
  order.until = isPaying ? clock.now() + SLOW_TILL : 0;
  // A channel adapter that the page brings may give no promise.
  void Promise.resolve(answer?.till).then((isTold) => {
    if (isTold) order.until = 0;
  });
  return isPaying;
}
