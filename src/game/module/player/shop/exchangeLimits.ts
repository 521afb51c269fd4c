import { CollectType } from '@/framework/helpers/CollectType';
import { toNumber } from '@/framework/helpers/rewards';
import type { ExchangeEntry } from './NewShopConfig';

/** What is said of a limit while it isn't reached, and once it is. */
const TEXTS: Readonly<Record<number, readonly [left: number, reached: number]>> = {
  [CollectType.Never]: [10714, 10714],
  [CollectType.Day]: [10708, 10711],
  [CollectType.Week]: [10709, 10712],
  [CollectType.Forever]: [10710, 10713],
};

/** The most that can be had at once where there is no limit. */
const MOST = 100;

/** How often a row can still be had, and the text that says so. */
export function limitOf({ num, hasExchange, type }: Pick<ExchangeEntry, 'num' | 'hasExchange' | 'type'>): {
  left: number;
  textId: number;
} {
  const most = toNumber(num);
  const left = most ? Math.max(0, most - hasExchange) : MOST;
  const [open, reached] = TEXTS[Number(type)] ?? TEXTS[CollectType.Never]!;
  return { left, textId: left ? open : reached };
}
