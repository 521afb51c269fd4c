/*
 * Checks `landingAt` outside the rings, exactly on a ring's least distance, between two and inside
 * the innermost.
 */
import { expect, test } from 'vitest';
import { landingAt } from './knifeRules';

test.each([
  [200, 0, 0],
  [120, 1, 1],
  [100, 1, 1],
  [50, 2, 2],
  [3, 3, 10],
])('a throw %d from the target lands in ring %d for %d points', (distance, ring, points) => {
  expect(landingAt({ 10: 5, 0: 150, 1: 100, 2: 50 }, distance)).toEqual({ ring, points });
});
