/*
 * Builds the sign-in page of a jubilee and the test of whether a day waits, both from one set of
 * options. The page's content is made from the event by a callback, and a claim or a catch-up goes
 * back through `event.applyFunc` with the day. Page and test read the same `rows`, so they judge
 * the same days.
 */
import { dayState } from '@/common/activity/signIn';
import type { DayLook } from '@/common/pages/SignInDayItem';
import { type SignInContent, SignInPanel } from '@/common/pages/SignInPanel';
import { canPay, helps } from '@/common/shortage';
import type { RequestTaking } from '@/framework/module/functionTypes';
import type { Rows } from '@/game/module/festival/shared/holiday/holidayRows';
import {
  hasDayToClaim,
  SIGN_IN_TEXTS,
  type SignInRow,
  signInDays,
} from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { Jubilee, JubileeEvent } from './jubilee';
import { jubileePage, type PageLook } from './jubileePage';

export interface CalendarOptions extends PageLook {
  rows: Rows<SignInRow>;
  /** The text of a day's name, and the two requests. */
  dayText: number;
  claim: RequestTaking<[day: number]>;
  catchUp: RequestTaking<[day: number]>;
  dayLook?(day: number, isSelect: boolean): DayLook;
}

/** The calendar of a jubilee, and whether a day waits in it. */
export function jubileeSignIn<Event extends JubileeEvent>(options: CalendarOptions) {
  const { rows, dayText, claim, catchUp, dayLook } = options;
  return {
    page: jubileePage<Event, SignInContent>(
      options,
      () => new SignInPanel(),
      (event) => ({
        event,
        texts: { ...SIGN_IN_TEXTS, day: dayText },
        signIn: event.state,
        days: signInDays(rows(event)),
        // The caller's `dayLook` is spread last, so it can replace `glows` and `isMissed`; without
        // one both stay.
        dayLook: (day, signIn, isSelect) => ({
          glows: true,
          isMissed: dayState(day, signIn) === 'missed',
          ...dayLook?.(day, isSelect),
        }),
        mayPay: (price) => canPay(price, helps()),
        // The `claim` that is passed on is the request from the options, not this property.
        claim: (day) => event.applyFunc(claim, day),
        catchUp: (day) => event.applyFunc(catchUp, day),
      }),
    ),
    isRed: (event: Jubilee) => hasDayToClaim(event, rows(event)),
  };
}
