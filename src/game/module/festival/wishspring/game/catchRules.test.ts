/*
 * Pins down the drop schedule and the edges of the pot's reach with hand-worked numbers.
 */
import { expect, test } from 'vitest';
import { WishSpringGameType } from '../WishSpringConst';
import { dropSchedule, isCaught } from './catchRules';

const { gold, ball } = WishSpringGameType;

test('drops are evenly spaced on the countdown; equal readings drop nothing, and a later row overwrites', () => {
  const rows = [
    { time: '9,10', num1: 3, num2: 1 },
    { time: '5,5', num1: 9, num2: 9 },
    { time: '10,9', num1: 0, num2: 1 },
  ];
  // Seconds 9 to 10 hold four drops 500 ms apart, at 500 to 2000. With chance fixed at 0 the golds
  // take the latest three times. The last row then puts its ball at 2000.
  expect(dropSchedule(rows, 10, () => 0)).toEqual([
    [500, ball],
    [1000, gold],
    [1500, gold],
    [2000, ball],
  ]);
});

test.each([
  [375, 700, gold, true],
  [376, 700, gold, false],
  [300, 660, gold, false],
  [300, 660, ball, true],
  [300, 755, gold, true],
  [300, 756, gold, false],
])('at %i, %i kind %i is caught: %s', (x, y, kind, caught) => {
  // Half the width plus 25 allows 75 sideways. A gold reaches 15 up and down, so it is caught from
  // y 665 to 755; a ball reaches 25, so 660 is enough.
  expect(isCaught({ x, y }, kind, { x: 300, y: 700, width: 100, height: 40 })).toBe(caught);
});
