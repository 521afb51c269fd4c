/*
 * Checks that a taken count goes before the running one, and that counts outside the ranges get an
 * end row.
 */
import { expect, test } from 'vitest';
import { thanksOf } from './thanks';

const ROWS = [
  { days: '1,10', reward: 'first' },
  { days: '11,30', reward: 'last' },
];

test.each([
  [0, 0, 0, 'first'],
  [10, 0, 10, 'first'],
  [45, 0, 45, 'last'],
  [20, 8, 8, 'first'],
])('at count %i, taken at %i, the bag goes by %i', (c, d, count, reward) => {
  expect(thanksOf(ROWS, { c, d })).toEqual({ count, reward });
});
