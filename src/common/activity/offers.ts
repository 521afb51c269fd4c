import type { Rich } from '@/engine/text/Rich';
import { CollectType } from '@/framework/helpers/CollectType';
import { getDifI18 } from '@/framework/helpers/limitText';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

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
  return offers
    .map((offer) => ({ ...offer, ...stockOf(offer, bought[offer.id]) }))
    .sort((one, other) => Number(one.isSoldOut) - Number(other.isSoldOut));
}

/** The line that says how often an offer can still be had. */
export function limitLine({ limitType, limit, left }: Omit<Limited, 'id'> & Pick<Stock, 'left'>): Rich {
  const kind =
    left === Number.POSITIVE_INFINITY ? CollectType.Never : toNumber(limitType ?? CollectType.Forever);
  return getDifI18(kind, left, toNumber(limit));
}
