import type { Rich } from '@/engine/text/Rich';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';

const NO_LIMIT = 3561;
const LEFT = 925;
const LEFT_COUNT = 7154;
const TAKEN = 128;
const ALL_TAKEN = 129;

/** Kinds of limits that begin anew after a while. The first shows how often is left, and the server alone refuses. */
export const LimitKind = { LEFT: 2, WEEK: 3, MONTH: 4 } as const;

export interface ExchangeLimit {
  /** How often it can be had; 0 or less is no limit. */
  num: Numeric;
  /** How often it has been had. */
  hasExchange?: Numeric;
  limit?: Numeric;
  /** Says so where there is no limit. */
  isShowNoLimit?: boolean;
  isShowCount?: boolean;
}

/** What a row says of its limit, if anything, whether that is reached, and whether the row is then sold out. */
export function exchangeLimit({ num, hasExchange = 0, limit, isShowNoLimit, isShowCount }: ExchangeLimit): {
  text: Rich | undefined;
  isReached: boolean;
  isSoldOut: boolean;
} {
  const [most, taken] = [toNumber(num), toNumber(hasExchange)];
  const isReached = most > 0 && taken >= most;
  const showsLeft = Number(limit) === LimitKind.LEFT;
  const isSoldOut = isReached && !showsLeft;
  if (!(most > 0)) return { text: isShowNoLimit ? trRich(NO_LIMIT) : undefined, isReached, isSoldOut };
  if (!showsLeft) return { text: trRich(isSoldOut ? ALL_TAKEN : TAKEN, taken, most), isReached, isSoldOut };
  return { text: trRich(isShowCount ? LEFT_COUNT : LEFT, Math.max(0, most - taken)), isReached, isSoldOut };
}
