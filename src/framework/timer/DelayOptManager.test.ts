/*
 * Checks the job queue and the delayed call frame by frame on a hand-driven clock. Both hang on
 * the shared TimerManager, so advancing the clock is what makes them run. Callbacks write to
 * `log`, and `frame` empties it as it reads, so each result holds just what that frame did.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { DelayOptManager } from './DelayOptManager';
import { FrameDelay } from './FrameDelay';

let log: unknown[];
let jobs: DelayOptManager;
const frame = () => {
  clock.advance(1);
  return log.splice(0);
};

beforeEach(() => {
  clock.manual();
  log = [];
  jobs = new DelayOptManager();
});

test('runs jobs while the frame has time, at least one', () => {
  let time = 0;
  const work = (milliseconds: number) => {
    time = clock.now() + milliseconds;
    // Moves the clock as if the job had taken that long. After 1 ms the next job may start; after
    // 1 + 2 = 3 ms the threshold of 2 is passed, so 50 waits for a frame of its own.
    clock.manual(time);
    log.push(milliseconds);
  };
  for (const milliseconds of [1, 2, 50, 1]) jobs.addDelayOptFunction(undefined, work, milliseconds);
  expect([frame(), frame(), frame(), frame()]).toEqual([[1, 2], [50], [1], []]);
});

test('hands over parameters, and drops what is taken back or throws', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const owner = {
    name: 'owner',
    job(...values: unknown[]) {
      log.push([this.name, ...values]);
    },
    dropped() {
      log.push('dropped');
    },
  };
  jobs.addDelayOptFunction(owner, owner.job, 'value', owner.job, 0);
  jobs.addDelayOptFunction(owner, owner.dropped);
  // The first parameter is handed over only if it is truthy, so this 0 gives a bare ['owner'],
  // while the 0 for the callback above arrives because that one is compared with undefined.
  jobs.addDelayOptFunction(owner, owner.job, 0, () => log.push('complete'));
  jobs.addDelayOptFunction(owner, () => {
    throw new Error('broken job');
  });
  jobs.addDelayOptFunction(owner, owner.job);
  jobs.delDelayOptFunction(owner, owner.dropped);
  expect(frame()).toEqual([['owner', 'value'], ['owner', 0], ['owner'], 'complete']);
  // The throwing job had left the queue before it ran, and its error ended that frame's loop, so
  // the job behind it comes now.
  expect(frame()).toEqual([['owner']]);
  expect(logged).toHaveBeenCalledOnce();
  logged.mockRestore();

  jobs.addDelayOptFunction(owner, owner.job);
  jobs.stop();
  expect(frame()).toEqual([]);
});

test('a delayed call waits for its frames after the next drawing, and the last one counts', () => {
  const delay = new FrameDelay();
  delay.delayCall(1, () => log.push('replaced'));
  delay.delayCall(2, () => log.push('called'));
  // The timer is created during frame 1, so two frames of delay make it due in frame 3.
  expect([frame(), frame(), frame(), frame()]).toEqual([[], [], ['called'], []]);
});
