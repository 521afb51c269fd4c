/** The milliseconds until a moment; none once it is past. */
export const timeLeft = (moment: number): number => Math.max(0, moment - Date.now());

/** The time of day for modes that count in seconds. */
export const now = (): number => Date.now() / 1000;

/** The moment so many hours from now, at which a contest opens next. */
export const hoursAhead = (hours: number): number => Date.now() + hours * 3_600_000;

/** The moment at which the next day begins. */
export const midnight = (): number => new Date(Date.now()).setHours(24, 0, 0, 0);

/** The moment at which the next week begins, on a Monday. */
export function nextWeek(): number {
  const day = new Date(midnight());
  return day.setDate(day.getDate() + ((8 - day.getDay()) % 7));
}

/** The moment at which the next month begins. */
export function nextMonth(): number {
  const day = new Date(Date.now());
  return new Date(day.getFullYear(), day.getMonth() + 1).getTime();
}

/** The whole seconds until a moment that is given in seconds. */
export const secondsLeft = (moment: number): number => Math.max(0, Math.ceil(moment - now()));
