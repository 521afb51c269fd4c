/*
 * Checks that 0.07 and 1.5 print as 7% and 150%, since plain floating point makes 0.07 * 100
 * slightly more than 7.
 */
import { expect, test } from 'vitest';
import { ratesLine, treeTexts } from './CashCowEvent';

test('rates are printed without binary noise', () => {
  expect(ratesLine(treeTexts.rank('0.07:5;1.5:1'))).toBe('7%、150%');
});
