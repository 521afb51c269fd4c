/*
 * Works out the state of a sign-in day from the current day and the list of signed days, and
 * whether today's sign-in is still open.
 */
import { toItemVo } from '@/framework/helpers/rewards';
import type { NewyearEvent } from '../NewyearEvent';

export const DAY_COUNT = 7;

export const SignType = { today: 1, signed: 2, missed: 3, toCome: 4 } as const;

/** A day of the sign-in, counted from 1. */
export function getSignData({ state, texts }: NewyearEvent, day: number) {
  const { index = day, item, img = '' } = texts.reward[day - 1] ?? {};
  const unsigned = day < state.now ? SignType.missed : day > state.now ? SignType.toCome : SignType.today;
  // A signed day wins over its place in time: with now 3 and days [1], day 1 is signed, 2 missed,
  // 3 today and 4 to come.
  return { type: state.days.includes(day) ? SignType.signed : unsigned, ItemVo: toItemVo(item), index, img };
}

export function isSignInEff({ state: { now, days } }: NewyearEvent): boolean {
  return now <= DAY_COUNT && !days.includes(now);
}
