import type { Rich } from '@/engine/text/Rich';
import { CollectType } from '@/framework/helpers/CollectType';
import { getDifI18T } from '@/framework/helpers/limitText';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ItemUtils } from '../ItemUtils';
import { canPay, helps, SHORT_OF_ITEM, says } from '../shortage';

/** A pack or a row of a shop, which can be had so many times. */
export interface Limited {
  id: Numeric;
  /** One of `CollectType`. */
  limitType?: Numeric;
  /** No limit when it is negative. */
  limit: Numeric;
}

export interface Stock {
  /** How often it can still be had; without end where there is no limit. */
  left: number;
  isSoldOut: boolean;
}

export function stockOf({ limitType, limit }: Omit<Limited, 'id'>, bought: Numeric = 0): Stock {
  const most = toNumber(limit);
  const isEndless = toNumber(limitType) === CollectType.Never || most < 0;
  const left = isEndless ? Number.POSITIVE_INFINITY : Math.max(0, most - toNumber(bought));
  return { left, isSoldOut: left === 0 };
}

/** The offers with their stocks, those that are sold out behind the others. `bought` counts by id. */
export function offersInOrder<Offer extends Limited>(
  offers: readonly Offer[],
  bought: Readonly<Record<string, Numeric>>,
): (Offer & Stock)[] {
  return soldOutLast(withStock(offers, bought));
}

/** The offers with their stocks, in the order given. */
export function withStock<Offer extends Limited>(
  offers: readonly Offer[],
  bought: Readonly<Record<string, Numeric>>,
): (Offer & Stock)[] {
  return offers.map((offer) => ({ ...offer, ...stockOf(offer, bought[offer.id]) }));
}

export function soldOutLast<Offer extends Stock>(offers: readonly Offer[]): Offer[] {
  return [...offers].sort((one, other) => Number(one.isSoldOut) - Number(other.isSoldOut));
}

/** The texts of a limit line, where they aren't those of the kind of limit. */
interface LimitTexts {
  unlimited?: number;
  /** Gets a colour, what is left and the limit. */
  limited?: number;
}

/** The line that says how often an offer can still be had. */
export function limitLine(
  { limitType, limit, left }: Omit<Limited, 'id'> & Pick<Stock, 'left'>,
  { unlimited, limited }: LimitTexts = {},
): Rich {
  const kind =
    left === Number.POSITIVE_INFINITY ? CollectType.Never : toNumber(limitType ?? CollectType.Forever);
  return getDifI18T(kind, left, toNumber(limit), unlimited, limited);
}

/** Whether a price is written as tables write that of what costs nothing. */
export function isFree(price: string): boolean {
  return price === '' || price === '-1';
}

/** Whether something is still to be had, and the player has what it costs. */
export function canBuy({ price, isSoldOut }: { price: string; isSoldOut: boolean }): boolean {
  return !isSoldOut && (isFree(price) || ItemUtils.isAllItemsEnough(price));
}

/** The usual check: a toast names what is missing, and the way to get it opens. */
export const checked = (price: string) => canPay(price, helps());

/** The same check with the toast alone. */
export const toldShort = (price: string) => canPay(price, says(SHORT_OF_ITEM));

/** The check of rows that leave it to the server whether the player can pay. */
export const unchecked = () => true;

/** What packs and the rows of shops have in common. */
export interface OfferStyle<Offer> {
  /** The line of the limit, where it isn't the usual `limitLine`. */
  limit?(offer: Offer): Rich;
  /** Whether the player can pay; it tells him if not. Unless given, that is `checked`. */
  check?(price: string): boolean;
  /** Whether its button glows. */
  glows?(offer: Offer): boolean;
  /** What the button reads where it costs nothing. */
  freeText?: number;
}
