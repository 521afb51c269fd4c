/** 1 running time, 3 short countdown, 5 time left as a clock, 7 time left of an event. */
export type DurationKind = 1 | 3 | 5 | 7;

const SECOND = 1000;
const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const FORMATS: Readonly<Record<DurationKind, (seconds: number) => string>> = {
  1: clockText,
  3: (seconds) => (seconds < HOUR ? clockText(seconds).slice(3) : clockText(seconds)),
  5: (seconds) => (seconds < DAY ? clockText(seconds) : `${dayText(seconds)}${clockText(seconds % DAY)}`),
  7: (seconds) => (seconds < DAY ? clockText(seconds) : `${dayText(seconds)}${hourText(seconds % DAY)}`),
};

/**
 * A duration as text, without the fraction of the last second:
 *
 * | kind | 5 min 9 s | 3 days more |
 * |---|---|---|
 * | 1 | 00:05:09 | 72:05:09 |
 * | 3 | 05:09 | 72:05:09 |
 * | 5 | 00:05:09 | 3天00:05:09 |
 * | 7 | 00:05:09 | 3天0小时5分 |
 */
export function formatByType(milliseconds: number, kind: DurationKind): string {
  return FORMATS[kind](Math.max(0, Math.floor(milliseconds / SECOND)) || 0);
}

/** Writes a number below 10 with a leading zero. */
export function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}

function clockText(seconds: number): string {
  const parts = [seconds / HOUR, (seconds % HOUR) / MINUTE, seconds % MINUTE];
  return parts.map((part) => twoDigits(Math.floor(part))).join(':');
}

function dayText(seconds: number): string {
  return `${Math.floor(seconds / DAY)}天`;
}

function hourText(seconds: number): string {
  return `${Math.floor(seconds / HOUR)}小时${Math.floor((seconds % HOUR) / MINUTE)}分`;
}
