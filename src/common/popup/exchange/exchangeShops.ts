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

/** The shops by their types in `ExchangeType`. @filledBy YinLing, TgslAct */
export const exchangeShops = new Map<number, ExchangeShop>();
