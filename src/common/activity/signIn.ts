import { isAmong } from '@/framework/helpers/isAmong';
import type { Numeric } from '@/framework/helpers/rewards';

/** The days of an event, counted from 1. */
export interface SignIn {
  /** Today. */
  ad?: number;
  /** The days on which the player was there, and those whose reward is taken. */
  logins: readonly Numeric[];
  loginTake: readonly Numeric[];
}

/** What a day of a sign-in calendar offers: its reward, or to make up for having missed it. */
type DayState = 'claimed' | 'claimable' | 'missed' | 'toCome';

export function dayState(day: number, { ad = 0, logins, loginTake }: SignIn): DayState {
  if (isAmong(loginTake, day)) return 'claimed';
  if (isAmong(logins, day)) return 'claimable';
  return ad >= day ? 'missed' : 'toCome';
}

/** The day to bring forward: today's if it can be claimed, else the first that can, else the one shown before. */
export function dayToShow(signIn: SignIn, dayCount: number, shown?: number): number {
  const { ad = 1 } = signIn;
  const days = [ad, ...Array.from({ length: dayCount }, (_, index) => index + 1)];
  const claimable = days.find((day) => day <= dayCount && dayState(day, signIn) === 'claimable');
  return claimable ?? shown ?? Math.min(ad || 1, dayCount);
}

/** In its place for a calendar that opens on today, and stays on the day that was claimed. */
export function todayOrShown({ ad }: SignIn, dayCount: number, shown?: number): number {
  return shown ?? Math.min(ad || 1, dayCount);
}
