/*
 * Checks the order of steps within a frame, what the clock believes of a server's time, and how it
 * tells sleep from a changed device clock. The first two tests drive a manual clock; the last
 * feeds a system clock with made-up times.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Clock } from './clock';

afterEach(() => vi.restoreAllMocks());

test('a frame takes its steps in order, and one that fails costs the others nothing', () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const clock = new Clock().manual();
  const seen: string[] = [];
  for (const phase of ['render', 'layout', 'motion', 'timers'] as const) {
    clock.onFrame(phase, () => seen.push(phase));
  }
  const stop = clock.onFrame('timers', () => {
    throw new Error('boom');
  });
  clock.beforeRender(() => seen.push('once'));
  // One step of 16 ms makes exactly one frame.
  clock.advance(16);
  expect(seen).toEqual(['timers', 'motion', 'once', 'layout', 'render']);
  stop();
  clock.advance(16);
  expect(seen.slice(5)).toEqual(['timers', 'motion', 'layout', 'render']);
  // The failing listener was stopped before the second frame, so there is one error.
  expect(errors).toHaveBeenCalledOnce();
});

test('a server sets the time of day right, and no device brings it forward by itself', () => {
  const [day, now] = [86_400_000, 1_800_000_000_000];
  const clock = new Clock().manual(0, now + 40 * day);
  expect(clock.serverTime()).toBeLessThan(0);
  clock.learnTime(now - day);
  // A moment that has merely passed moves the servers' time, but doesn't correct the time of day.
  expect([clock.serverTime(), clock.timeOfDay()]).toEqual([now - day, now + 40 * day]);
  clock.learnTime(now, true);
  clock.advance(1000, 1000);
  // Out of a cache.
  clock.learnTime(now - day, true);
  // The cached answer lies behind the servers' known time and is dropped, even though it claims to
  // be now.
  expect([clock.serverTime(), clock.timeOfDay()]).toEqual([now + 1000, now + 1000]);
  clock.manual(1000, now + 40 * day);
  expect(clock.serverTime()).toBe(now + 1000);
  // Still to come.
  clock.learnTime(now + 50 * day);
  expect(clock.serverTime()).toBe(now + 1000);
});

test('time goes on while the phone sleeps, but not when its clock is set back or put right', () => {
  let [day, ticks] = [1_000_000, 100];
  vi.spyOn(Date, 'now').mockImplementation(() => day);
  vi.spyOn(performance, 'now').mockImplementation(() => ticks);
  const clock = new Clock();
  const pass = (ofDay: number, ofTicks: number) => {
    day += ofDay;
    ticks += ofTicks;
    clock.frame();
    return [clock.now(), clock.timeOfDay()];
  };
  expect(pass(50, 50)).toEqual([150, 1_000_050]);
  // The day went on by an hour and the ticks by 50 ms, so 3,599,950 ms count as slept.
  expect(pass(3_600_000, 50)).toEqual([3_600_150, 4_600_050]);
  // The browser says of a tap when it was by its own measure.
  expect(clock.momentOf(performance.now())).toBe(clock.now());
  // A day set back gives a negative sleep, which is ignored: just the 50 ticks pass.
  expect(pass(-900_000, 50)).toEqual([3_600_200, 4_600_100]);
  // Put right again, the day is 1900 ms ahead, which is within the tolerance of 5000.
  expect(pass(900_000 + 2000, 50)).toEqual([3_600_250, 4_600_150]);
  // Forty days are more than the longest sleep of 31, so the leap is taken for a correction and
  // neither time jumps.
  expect(pass(40 * 86_400_000, 50)).toEqual([3_600_300, 4_600_200]);
});
