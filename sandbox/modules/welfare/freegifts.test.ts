/*
 * Walks the online gift through a day and past midnight by calling beat at chosen times, and
 * checks which round is announced and whether a letter comes.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Player } from '@sandbox/module';
import freegifts from './freegifts';

afterEach(() => vi.useRealTimers());

test('the online gift comes by letter to who is there at its time, and the next round is told', () => {
  const today = new Date();
  vi.useFakeTimers({ toFake: ['Date'] });
  // One object serves as the state throughout, so a round noted by one call is still there for the
  // next.
  const known = { l: 5, box: [] };
  const player = { account: { name: 'baihe' }, stateOf: () => known } as unknown as Player;
  const at = (day: number, hour: number, minute: number) => {
    const date = today.getDate() + day;
    vi.setSystemTime(new Date(today.getFullYear(), today.getMonth(), date, hour, minute));
    const { ACTIVITY_REFRESH_PUSH: round, MAIL_PUSH: letter } = freegifts.beat!({}, player) ?? {};
    return [round, Boolean(letter)];
  };
  const told = (r: number, s: number) => expect.objectContaining({ r, s });
  expect(at(0, 12, 29)).toEqual([undefined, false]);
  expect(at(0, 12, 30)).toEqual([told(2, 1), true]);
  expect(at(0, 12, 31)).toEqual([undefined, false]);
  // He was away at eight.
  expect(at(0, 23, 0)).toEqual([told(1, 0), false]);
  // Midnight turns "tomorrow" into "today" for the same round, so s alone changes.
  expect(at(1, 0, 0)).toEqual([told(1, 1), false]);
});
