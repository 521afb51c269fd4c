/*
 * Checks when timers run, what elapsed time they are told and when their records leave the list.
 * `run` moves the manual clock in frames of 10 ms, and `note` logs the clock time and the elapsed
 * time as 'now:elapsed'. Each test starts with its own manager and an empty log.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { TimerManager } from './TimerManager';

const FRAME = 10;
const run = (milliseconds: number) => clock.advance(milliseconds, FRAME);

let timers: TimerManager;
let log: string[];
const owner = {};
const note = (elapsed: number) => log.push(`${clock.now()}:${elapsed}`);
const done = () => log.push('done');

beforeEach(() => {
  clock.manual();
  timers = new TimerManager();
  log = [];
});

test('runs after each delay, as often as asked, then completes', () => {
  timers.doTimer(1000, 3, note, owner, done);
  run(10_000);
  expect(log).toEqual(['1000:1000', '2000:1000', '3000:1000', 'done']);
  expect(timers.count).toBe(0);
});

test('counts frames, and tells the elapsed time scaled', () => {
  timers.setTimeScale(2);
  timers.doFrame(3, 1, note, owner);
  // Its own owner object keeps this from replacing the timer above. The scale doubles only what is
  // told: three frames are 30 ms, logged as 60.
  timers.doFrame(1, 2, note, {});
  run(100);
  expect(log).toEqual(['10:20', '20:20', '30:60']);
});

test('a new timer replaces that of the same callback and owner, unless it is none', () => {
  timers.doTimer(1000, 0, note, owner);
  timers.doTimer(500, 0, note, owner);
  // Arguments are checked before the old timer is removed, so these refused calls leave the 500 ms
  // timer running.
  expect(timers.doTimer(-1, 0, note, owner)).toBeUndefined();
  expect(timers.doTimer(1, -1, note, owner)).toBeUndefined();
  expect(timers.doTimer(1, 0, undefined, owner)).toBeUndefined();
  run(1000);
  expect(log).toEqual(['500:500', '1000:500']);
});

test('catches up one run a frame after a long frame, then keeps its period', () => {
  timers.doTimer(100, 0, note, owner);
  clock.advance(350, 350);
  run(70);
  // Due times move on by 100 from the one that was missed: after the run at 350 they are 200, 300
  // and 400, so the frames at 360 and 370 catch up and the next waits until 400.
  expect(log).toEqual(['350:350', '360:10', '370:10', '400:30']);
});

test('who has slept is told once, and what was about to come still does', () => {
  const [beat, later, ring] = [vi.fn(), vi.fn(), vi.fn()];
  timers.doTimer(100, 0, beat);
  timers.doTimer(3000, 1, later);
  timers.doTimer(3_600_000, 1, ring);
  run(50);
  clock.advance(8 * 3_600_000, 8 * 3_600_000);
  expect(ring).toHaveBeenCalledOnce();
  run(250);
  // The first value is 50 ms plus the eight hours. After the sleep the period counts from the
  // waking frame, so no missed runs are made up for.
  expect(beat.mock.calls).toEqual([[28_800_050], [100], [100]]);
  expect(later).not.toHaveBeenCalled();
  run(1700);
  expect(later).toHaveBeenCalledOnce();
});

test('a removed timer is gone at once, counted until the next frame', () => {
  const other = {};
  timers.doTimer(10, 0, note, owner);
  timers.doTimer(10, 0, done, owner);
  const kept = timers.doTimer(10, 1, note, other);
  timers.remove(note, owner);
  // Removal only marks the record; the sweep at the end of the next frame takes it out, so the
  // count is still 3.
  expect([timers.isExists(note, owner), timers.isExists(done, owner), timers.count]).toEqual([
    false,
    true,
    3,
  ]);
  timers.removeAll(owner);
  expect(timers.running.map(({ serial }) => serial)).toEqual([kept]);
  run(10);
  expect(log).toEqual(['10:10']);
  expect(timers.count).toBe(0);
});

test('an old handle names no later timer, though the record is used again', () => {
  const old = timers.doTimer(10, 1, note, owner);
  run(10);
  const later = timers.doTimer(10, 1, note, owner);
  // The record now carries a new serial number, so the old handle matches nothing.
  timers.removeByHandler(old);
  timers.removeByHandler(undefined);
  expect([timers.isExistsByHandler(old), timers.isExistsByHandler(later)]).toEqual([false, true]);
  timers.removeByHandler(later);
  run(10);
  expect(log).toEqual(['10:10']);
});

test('callbacks may start, remove and throw', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const fail = () => {
    throw new Error('broken callback');
  };
  const removeItself = () => {
    timers.remove(removeItself, owner);
    // Added behind the index of the loop, which runs downwards, so it first runs in frame 2. The
    // completion still follows, although the timer has just removed itself.
    timers.doFrame(1, 1, note, owner);
  };
  timers.doFrame(1, 2, fail, owner, fail);
  timers.doFrame(1, 1, removeItself, owner, done);
  run(FRAME);
  expect(log).toEqual(['done']);
  run(5 * FRAME);
  expect(log).toEqual(['done', '20:10']);
  // Two runs and the completion each throw, and each is caught on its own.
  expect(logged).toHaveBeenCalledTimes(3);
  expect(timers.count).toBe(0);
  logged.mockRestore();
});
