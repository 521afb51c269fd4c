import { CollectType } from '@/framework/helpers/CollectType';
import type { ExchangeEntry } from '@/game/module/player/shop/NewShopConfig';

export function isSoldOut({ type, hasExchange, num }: ExchangeEntry): boolean {
  return Number(type) !== CollectType.Never && hasExchange >= Number(num);
}

export function isFree({ dedicate }: ExchangeEntry): boolean {
  return !dedicate || String(dedicate) === '-1';
}
