/*
 * Pins down the stacking rules for a foot 300 wide with an exact range of 10: single drops onto
 * the foot first, then a run of exact ones.
 */
import { expect, test } from 'vitest';
import { Cairn } from './Cairn';

const RULES = { botto: 300, offset: 200, safeRange: 10 };

test.each([
  [40, { laid: { x: 20, width: 260 }, broken: { x: 170, width: 40 }, points: 1 }],
  [-100, { laid: { x: -50, width: 200 }, broken: { x: -200, width: 100 }, points: 1 }],
  [10, { laid: { x: 0, width: 300 }, points: 2 }],
  [299, { broken: { x: 299, width: 300 }, points: 0 }],
])('a stone that is let go at %d', (x, drop) => {
  expect(new Cairn(RULES).drop(x)).toEqual(drop);
});

test('exact stones in a row score more and grow back, up to the foot', () => {
  const cairn = new Cairn(RULES);
  cairn.drop(20);
  // The drop at 20 left 280 centred on 10, so all four are exact; the cap turns 304 into 300.
  const drops = Array.from({ length: 4 }, () => cairn.drop(10));
  expect(drops.map(({ points, laid }) => [points, laid?.width])).toEqual([
    [2, 280],
    [3, 292],
    [4, 300],
    [4, 300],
  ]);
  expect(cairn.drop(60).points).toBe(1);
});
