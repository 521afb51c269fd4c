import { dayState, type SignIn } from '@/common/activity/signIn';
import { panelPage } from '@/common/pages/panelScreens';
import type { SignInContent } from '@/common/pages/SignInPanel';
import type { AnyHoliday, HolidayEvent, HolidayPart } from '../holiday/HolidayRecord';
import { holidaySignIn, type SignInOptions } from '../holiday/holidaySignIn';
import { SeasonSignInPanel } from './SeasonSignInPanel';

const TEXTS = { day: 13564, claim: 192, catchUp: 11839, toCome: 13582 };
const DAYS = [1, 2, 3, 4, 5];

export interface SeasonSignInOptions extends SignInOptions {
  /** What it shows and checks otherwise. */
  shows?(event: AnyHoliday): Partial<SignInContent>;
}

/** The first day whose reward waits. */
export function firstClaimable(signIn: SignIn): number | undefined {
  return DAYS.find((day) => dayState(day, signIn) === 'claimable');
}

/** A sign-in of five days. The first day to claim comes forward, or else the first of all. */
export function seasonSignIn({
  Panel = SeasonSignInPanel,
  shows,
  ...options
}: SeasonSignInOptions): HolidayPart {
  const { view, requests, content } = holidaySignIn({ event: undefined, texts: TEXTS, ...options });
  const page = panelPage<HolidayEvent, SignInContent>(
    () => new Panel(),
    (event) => ({
      ...content(event),
      nextDay: (signIn) => firstClaimable(signIn) ?? 1,
      mayPay: () => true,
      ...shows?.(event),
    }),
  );
  return { view, requests, page, isRed: ({ state }) => firstClaimable(state) !== undefined };
}
