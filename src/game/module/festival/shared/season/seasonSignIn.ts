import { dayState, type SignIn } from '@/common/activity/signIn';
import type { HolidayPart } from '../holiday/HolidayRecord';
import { holidaySignIn, type SignInOptions } from '../holiday/holidaySignIn';
import { SeasonSignInPanel } from './SeasonSignInPanel';

const TEXTS = { day: 13564, claim: 192, catchUp: 11839, toCome: 13582 };
const DAYS = [1, 2, 3, 4, 5];

/** The first day whose reward waits. */
export function firstClaimable(signIn: SignIn): number | undefined {
  return DAYS.find((day) => dayState(day, signIn) === 'claimable');
}

/**
 * A sign-in of five days. The first day to claim comes forward, or else the first of all; whether the player can pay for
 * a missed one is for the server to say.
 */
export function seasonSignIn(options: SignInOptions): HolidayPart {
  const signIn = holidaySignIn({
    event: undefined,
    texts: TEXTS,
    nextDay: (days) => firstClaimable(days) ?? 1,
    mayPay: () => true,
    Panel: SeasonSignInPanel,
    ...options,
  });
  return { ...signIn, isRed: ({ state }) => firstClaimable(state) !== undefined };
}
