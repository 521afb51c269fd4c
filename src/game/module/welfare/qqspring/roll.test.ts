/*
 * Checks the plans for rising, falling and unchanged numbers.
 */
import { expect, test } from 'vitest';
import { planRoll } from './roll';

// In the first case the last 5 turns ten steps, since the 9 beside it turned one.
test.each([
  ['9.5', 10.5, ' 9.5', [1, 1, 0, 10], false],
  ['1.5', 1, '1.5', [0, 0, -5], true],
  ['2', 2.25, '2.00', [0, 0, 2, 5], false],
  ['10', 9, '10', [-1, -1], true],
  ['12.5', 12.5, '12.5', [0, 0, 0, 0], false],
])('%s rolls to %d', (shown, value, from, steps, shrinks) => {
  expect(planRoll(shown, value)).toEqual({ from, steps, shrinks });
});
