import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import { awardState } from '@/common/activity/tiers';
import { initAwards2 } from '@/framework/helpers/awards';

export const LAST_DAY = 7;

export const state = {
  claimed: [] as number[],
  /** An entry for each day on which the player has logged in. */
  record: [] as unknown[],
};
export const texts = { reward: initAwards2 };

type Logins = typeof state;
export type SevenDayEvent = ActivityBaseModel<Logins, typeof texts>;

export function getCurDay({ record }: Logins): number {
  return Math.min(record.length || 1, LAST_DAY);
}

/** A day that was missed can still be claimed. */
export function isReceive(logins: Logins, day: number): AwardStateValue {
  return awardState(day, getCurDay(logins), logins.claimed);
}

export function showRedDot(logins: Logins): boolean {
  return logins.record.some((_login, index) => isReceive(logins, index + 1) === AwardState.CAN_GET);
}
