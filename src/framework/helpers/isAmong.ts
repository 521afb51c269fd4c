import type { Numeric } from './rewards';

/** Whether a list of ids, as the server gives it, names one; a number and its text are the same. */
export function isAmong(ids: readonly Numeric[] | undefined, id: Numeric | undefined): boolean {
  return ids?.some((named) => String(named) === String(id)) ?? false;
}
