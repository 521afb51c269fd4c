/*
 * Checks that decimal arithmetic gives the exact expected number, including values that print with
 * an exponent; toBe leaves no tolerance for binary noise.
 */
import { expect, test } from 'vitest';
import { accAdd, accDiv, accMul, accSub } from './decimals';

test.each([
  [accAdd(0.1, 0.2), 0.3],
  [accSub(0.3, 0.1), 0.2],
  [accSub(5, 5.5), -0.5],
  [accMul(0.07, 100), 7],
  [accMul(1.005, 1000), 1005],
  [accMul(1e-7, 3), 3e-7],
  [accMul(1e21, 2), 2e21],
  [accDiv(0.3, 0.1), 3],
  [accDiv(4.2, 100), 0.042],
  [accDiv(1, 3), 1 / 3],
])('%d is exactly %d', (value, expected) => {
  expect(value).toBe(expected);
});
