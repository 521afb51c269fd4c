/*
 * Checks the time helpers against one fixed moment of local time, so the texts come out alike in
 * whatever time zone the tests run. Each test starts from a manual clock, and the system clock is
 * put back afterwards.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { clock } from '@/engine/clock';
import { DateUtils } from './DateUtils';
import type { DurationKind } from './durationText';

/**
 * Months count from 0, so this is 3 March 2024, a Sunday, which `getDateDesc` gives as day 7.
 */
const NOW = new Date(2024, 2, 3, 9, 5, 3).getTime();
const HOUR = 3600_000;

beforeEach(() => {
  // The extra 600 ms show that whole seconds are rounded down, not to the nearest.
  clock.manual(0, NOW + 600);
});

afterEach(() => {
  clock.system();
});

test('one clock tells milliseconds and whole seconds', () => {
  expect(DateUtils.getLoad()).toBe(NOW + 600);
  expect([DateUtils.getLoad(2), DateUtils.getLoad(3)]).toEqual([NOW / 1000, NOW / 1000]);
});

test('a countdown runs from its arrival down to 0, in its own unit', () => {
  const stamp = DateUtils.getLoad();
  const secondsStamp = DateUtils.getLoad(2);
  clock.advance(4000);
  expect(DateUtils.getCD(10_000, stamp)).toBe(6000);
  expect(DateUtils.getCD(10, secondsStamp, 2)).toBe(6);
  // 3000 ms are over after 4000, and a negative start is held at 0 as well.
  expect([DateUtils.getCD(3000, stamp), DateUtils.getCD(-1, stamp)]).toEqual([0, 0]);
});

// Kind 1 lets hours run past 24, kind 3 shows them only when there are any, and kinds 5 and 7
// split off days. Parts of a second are cut, and negative or unreadable lengths read as zero.
test.each<[number, DurationKind, string]>([
  [309_999, 1, '00:05:09'],
  [100 * HOUR, 1, '100:00:00'],
  [309_000, 3, '05:09'],
  [27 * HOUR, 3, '27:00:00'],
  [2 * HOUR, 5, '02:00:00'],
  [27 * HOUR, 5, '1天03:00:00'],
  [23 * HOUR, 7, '23:00:00'],
  [51 * HOUR + 309_000, 7, '2天3小时5分'],
  [-1000, 5, '00:00:00'],
  [Number.NaN, 7, '00:00:00'],
])('%d ms in kind %d read %s', (milliseconds, kind, expected) => {
  expect(DateUtils.formatByType(milliseconds, kind)).toBe(expected);
});

// 100,000 seconds are one day of 86,400 and 13,600 more: 3 hours, 46 minutes and 40 seconds.
test('durations in seconds', () => {
  expect(DateUtils.getFormatBySecond(100_000)).toBe('27:46:40');
  expect(DateUtils.getFormatBySecond5(100_000)).toBe('1天03:46:40');
  expect(DateUtils.getFormatBySecond13(100_000)).toBe('1天3小时46分');
});

test.each([
  ['seconds', NOW / 1000],
  ['milliseconds', NOW],
])('a moment in %s reads as date and time', (_, moment) => {
  expect(DateUtils.getFormatBySecond2(moment)).toBe('2024-03-03 09:05:03');
  expect(DateUtils.getFormatBySecond2(moment, 2)).toBe('2024-03-03');
  expect(DateUtils.getFormatBySecond2(moment, 5)).toBe('09:05');
  expect(DateUtils.getTimeStr(moment)).toEqual(['2024', '3', '3', '09', '05', '03']);
  const parts = { year: 2024, month: 3, date: 3, hour: 9, min: 5, sec: 3, day: 7 };
  expect(DateUtils.getDateDesc(moment)).toEqual(parts);
  expect(DateUtils.getDateDesc()).toEqual(parts);
});

test('a day ends at midnight, not after 24 hours', () => {
  expect(DateUtils.isSameDay(NOW + 14 * HOUR)).toBe(true);
  // Ten hours earlier is 23:05 on the day before, though less than 24 hours away.
  expect(DateUtils.isSameDay(NOW / 1000 - 10 * 3600)).toBe(false);
  expect(DateUtils.isSameDay(NOW, NOW + 24 * HOUR)).toBe(false);
});

// Results wrap around midnight: 30 minutes before 00:10 is -20 minutes, which becomes 23:40. A
// text without a colon is read as seconds.
test.each([
  [1800, '21:00', true, '20:30'],
  ['00:30', '00:10', true, '23:40'],
  ['1800', '23:45:10', false, '00:15:10'],
])('%s away from %s (before: %s) is %s', (length, time, isBefore, expected) => {
  expect(DateUtils.getTimeDifference(length, time, isBefore)).toBe(expected);
});

test('the shared guard counts from the last accepted tap', () => {
  // The taps fall at 0, 200, 250, 251 and 501 ms. Refused ones don't restart the wait, so 251
  // passes; 501 is exactly 250 after it and is refused, as more than 250 is needed.
  const answers = [0, 200, 50, 1, 250].map((wait) => {
    clock.advance(wait);
    return DateUtils.isGreaterThan();
  });
  expect(answers).toEqual([true, false, false, true, false]);
});
