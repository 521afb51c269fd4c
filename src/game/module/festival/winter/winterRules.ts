import { toNumber } from '@/framework/helpers/rewards';
import type { SnowmanRow, SnowRow } from './WarmActConfig';

/** The row for the seconds left, and the milliseconds from one of its things to the next. */
export function getGameData(
  rows: readonly SnowRow[],
  left: number,
): { time: number; conf: SnowRow } | undefined {
  for (const conf of rows) {
    const [upper = 0, lower = 0] = conf.time.split(',').map(Number);
    if (left < lower || left > upper) continue;
    const things = toNumber(conf.snowball) + toNumber(conf.snowflake);
    return { time: Math.floor((1000 * (upper - lower + 1)) / things), conf };
  }
  return undefined;
}

/** The stages that a count has reached; unless those are all, also the last threshold and the next. */
export function getSnowmanData(
  rows: readonly SnowmanRow[],
  count: number,
): [reached: number, last?: number, next?: number] {
  const thresholds = rows.map(({ num }) => toNumber(num));
  const reached = thresholds.findIndex((threshold) => count < threshold);
  return reached < 0 ? [rows.length] : [reached, thresholds[reached - 1] ?? 0, thresholds[reached]];
}
