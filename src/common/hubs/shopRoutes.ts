import type { RequestTaking } from '@/framework/module/functionTypes';

/** Whom a shop of the currency hub asks: the request with the row and the count, and how often a row was had. */
export interface ShopRoute {
  request: RequestTaking<[rowId: number, count: number]>;
  bought(rowId: number): number | undefined;
  isOver?(rowId: number): boolean;
}

/**
 * The shops that belong to one module each, by `NewShopType`; all others are the shop module's own.
 * @filledBy Shop, ArenaPlus, DiGong, Legion, YinLing, SmeltTreasure, WorldTree
 */
export const shopRoutes = new Map<number, ShopRoute>();
