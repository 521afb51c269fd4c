import type { ItemPair } from '@/framework/helpers/rewards';
import { ItemUtils } from '../ItemUtils';

/** The ways to pay for a number of draws. The first that the player has is taken; they are never mixed. */
export interface DrawPrice {
  isFree?: boolean;
  ticket?: ItemPair | undefined;
  /** Stands in for tickets that are short. */
  currency?: ItemPair | undefined;
}

/** How a number of draws would be paid now. */
export interface Payment {
  count: number;
  kind: 'free' | 'ticket' | 'currency';
  /** What it costs; nothing for a free draw. */
  cost: ItemPair | undefined;
  isEnough: boolean;
}

/** The prices of a draw that costs the same each time. Free draws pay for single ones only. */
export function perDraw(ticket?: ItemPair, currency?: ItemPair, freeDraws = 0): (count: number) => DrawPrice {
  const times = (price: ItemPair | undefined, count: number) =>
    price?.k ? { k: price.k, v: price.v * count } : undefined;
  return (count) => ({
    isFree: count === 1 && freeDraws > 0,
    ticket: times(ticket, count),
    currency: times(currency, count),
  });
}

/** For buttons and red dots alike. */
export function paymentFor(count: number, { isFree, ticket, currency }: DrawPrice): Payment {
  const byTicket = ticket && (!currency || ItemUtils.isItemEnough(ticket));
  const cost = byTicket ? ticket : currency;
  if (isFree || !cost) return { count, kind: 'free', cost: undefined, isEnough: true };
  return { count, kind: byTicket ? 'ticket' : 'currency', cost, isEnough: ItemUtils.isItemEnough(cost) };
}
