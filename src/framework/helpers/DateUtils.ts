import { clock } from '@/engine/clock';
import { formatByType, twoDigits } from './durationText';
import { splitMuilt } from './splitMuilt';
import { TapGuard } from './TapGuard';

/** A moment of the device's local time in parts. */
interface DateDescription {
  readonly year: number;
  readonly month: number;
  readonly date: number;
  readonly hour: number;
  readonly min: number;
  readonly sec: number;
  /** The day of the week, Monday 1 to Sunday 7. */
  readonly day: number;
}

const DAY_SECONDS = 24 * 60 * 60;

/** Moments above this are milliseconds, below seconds: the server sends both. */
const LAST_SECOND = 1e11;

const tapGuard = new TapGuard();

/** Times and their texts. Moments are given in seconds or milliseconds and shown in the device's local time. */
export const DateUtils = {
  formatByType,

  /** The time of day: milliseconds, or whole seconds with 2 or 3. */
  getLoad(unit: 1 | 2 | 3 = 1): number {
    return unit === 1 ? clock.timeOfDay() : Math.floor(clock.timeOfDay() / 1000);
  },

  /** What is left of a countdown that held the value at that `getLoad` time; with 2 both are seconds. */
  getCD(value: number, stamp: number, unit: 1 | 2 = 1): number {
    return Math.max(0, value - (DateUtils.getLoad(unit) - stamp));
  },

  /** A duration in seconds as "hh:mm:ss". */
  getFormatBySecond(seconds: number): string {
    return formatByType(seconds * 1000, 1);
  },

  /** A moment as "2024-03-05 09:05:03"; 5 gives the time of a line, "09:05", and 2 the date alone. */
  getFormatBySecond2(moment: number, kind?: 2 | 5): string {
    const [year, month, date, ...time] = DateUtils.getTimeStr(moment);
    const day = [year, twoDigits(Number(month)), twoDigits(Number(date))].join('-');
    if (kind === 2) return day;
    return kind === 5 ? time.slice(0, 2).join(':') : `${day} ${time.join(':')}`;
  },

  /** The time left in seconds as a clock, with days when there are any. */
  getFormatBySecond5(seconds: number): string {
    return formatByType(seconds * 1000, 5);
  },

  /** The time left in seconds as events show it. */
  getFormatBySecond13(seconds: number): string {
    return formatByType(seconds * 1000, 7);
  },

  /** Year, month, date, hour, minute and second to fill a text's placeholders; the clock has two digits. */
  getTimeStr(moment?: number): string[] {
    const { year, month, date, hour, min, sec } = DateUtils.getDateDesc(moment);
    return [String(year), String(month), String(date), ...[hour, min, sec].map(twoDigits)];
  },

  /**
   * The time of day that lies a length before another, or after it without the flag. The length is in seconds
   * or a clock text; the result has the digits of the given time.
   */
  getTimeDifference(length: number | string, timeOfDay: string, isBefore = false): string {
    const seconds = toSeconds(timeOfDay) + (isBefore ? -1 : 1) * toSeconds(length);
    const text = formatByType((((seconds % DAY_SECONDS) + DAY_SECONDS) % DAY_SECONDS) * 1000, 1);
    return text.slice(0, timeOfDay.split(':').length > 2 ? undefined : 5);
  },

  /** The parts of a moment, by default of now, as plain numbers. */
  getDateDesc(moment?: number): DateDescription {
    const time = toDate(moment);
    return {
      year: time.getFullYear(),
      month: time.getMonth() + 1,
      date: time.getDate(),
      hour: time.getHours(),
      min: time.getMinutes(),
      sec: time.getSeconds(),
      day: time.getDay() || 7,
    };
  },

  /** Whether two moments, the second by default now, lie on one calendar day. */
  isSameDay(moment: number, other?: number): boolean {
    return toDate(moment).toDateString() === toDate(other).toDateString();
  },

  /** The one guard that tabs and boards share against taps in quick succession. */
  isGreaterThan(): boolean {
    return tapGuard.isGreaterThan();
  },
};

function toDate(moment = clock.timeOfDay()): Date {
  return new Date(moment < LAST_SECOND ? moment * 1000 : moment);
}

/** Reads "hh:mm" and "hh:mm:ss"; a number alone is seconds. */
function toSeconds(time: number | string): number {
  const parts = splitMuilt(time, ':').map(Number);
  if (parts.length < 2) return parts[0] ?? 0;
  const [hours = 0, minutes = 0, seconds = 0] = parts;
  return (hours * 60 + minutes) * 60 + seconds;
}
