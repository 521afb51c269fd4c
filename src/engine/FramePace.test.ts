import { expect, test } from 'vitest';
import { FramePace } from './FramePace';

/** How many frames are drawn in ten seconds on such a screen, whose frames come up to a millisecond early or late. */
function drawn(hertz: number, frameRate: number): number {
  const pace = new FramePace();
  const times = Array.from(
    { length: hertz * 10 },
    (_, index) => 5000 + (index * 1000) / hertz + Math.sin(index * 7),
  );
  return times.filter((time) => pace.takes(time, frameRate)).length;
}

test.each([
  [50, 60, 500],
  [60, 60, 600],
  [75, 60, 600],
  [90, 60, 600],
  [120, 60, 600],
  [144, 60, 600],
  [60, 30, 300],
  [144, 30, 300],
])('a screen of %i Hz that may draw %i frames a second draws %i in ten', (hertz, frameRate, expected) => {
  expect(Math.abs(drawn(hertz, frameRate) - expected)).toBeLessThanOrEqual(2);
});
