import { dayState, type SignIn } from '@/common/activity/signIn';
import { panelPage } from '@/common/pages/panelScreens';
import { type SignInContent, type SignInDay, SignInPanel } from '@/common/pages/SignInPanel';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { ViewName } from '@/framework/ids/ViewConst';
import { requestId } from '@/framework/module/requestId';
import type { AnyHoliday, HolidayEvent } from './HolidayRecord';
import type { Rows, Versioned } from './holidayRows';

export const SIGN_IN_TEXTS = { day: 14393, claim: 14395, catchUp: 14396, toCome: 14394 };

export interface SignInRow extends Versioned {
  days: Numeric;
  reward: string;
  /** What it costs to make up for the day. */
  supplement?: string;
}

export interface SignInOptions
  extends Partial<Pick<SignInContent, 'event' | 'texts' | 'nextDay' | 'dayLook' | 'mayPay'>> {
  view: ViewName;
  rows: Rows<SignInRow>;
  /** The two messages; both take the `day`. */
  claim: MessageName;
  catchUp: MessageName;
  /** Says which day it is, where the server doesn't. */
  today?(signIn: SignIn): number;
  /** A panel with more on it. */
  Panel?: new () => SignInPanel;
}

const DAY = { body: (day: number) => ({ day }) };

/** The calendar of a holiday, in which missed days can be made up for. */
export function holidaySignIn(options: SignInOptions) {
  const { view, rows, claim, catchUp, today, Panel = SignInPanel, ...style } = options;
  const content = (event: AnyHoliday): SignInContent => ({
    event,
    texts: SIGN_IN_TEXTS,
    ...style,
    signIn: today ? { ...event.state, ad: today(event.state) } : event.state,
    days: signInDays(rows(event)),
    claim: (day) => event.applyFunc(requestId(claim, DAY), day),
    catchUp: (day) => event.applyFunc(requestId(catchUp, DAY), day),
  });
  return {
    view,
    content,
    page: panelPage<HolidayEvent, SignInContent>(() => new Panel(), content),
    requests: { [claim]: DAY, [catchUp]: DAY },
    isRed: (event: AnyHoliday) => hasDayToClaim(event, rows(event)),
  };
}

/** Whether a day waits to be claimed while the event runs. */
export function hasDayToClaim(
  event: { isEnd(): boolean; state: SignIn },
  rows: readonly Pick<SignInRow, 'days'>[],
): boolean {
  return !event.isEnd() && rows.some(({ days }) => dayState(toNumber(days), event.state) === 'claimable');
}

/** The rows of a calendar as its days, in their order. */
export function signInDays(rows: readonly SignInRow[]): SignInDay[] {
  return rows
    .map(({ days, reward, supplement }) => ({ day: toNumber(days), reward, price: supplement }))
    .sort((one, other) => one.day - other.day);
}
