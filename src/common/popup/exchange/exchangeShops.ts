import type { Numeric } from '@/framework/helpers/rewards';
import type { ExchangeData } from '../../cell/SectExchangeItem';

/** A shop in which a game mode trades items. */
export interface ExchangeShop {
  /** The text of its title. */
  title: number;
  rows(): readonly ExchangeData[];
  /** Asks the server for a row, once the player can have it. */
  exchange(id: Numeric): void;
}

/** @filledBy YinLing, TgslAct */
export const exchangeShops = new Map<number, ExchangeShop>();

/** Enters the shop of a type of `ExchangeType`; its module does so when it starts. */
export function offerExchange(type: number, shop: ExchangeShop): void {
  exchangeShops.set(type, shop);
}

export function exchangeShop(type: number): ExchangeShop | undefined {
  return exchangeShops.get(type);
}
