/*
 * Pins small lottery rules by exact input and output, with no view or clock involved.
 */
import { expect, test } from 'vitest';
import { stageFill, stageOffsets } from '@/common/boxes/stages';
import { runOnto } from '@/common/lottery/drawEffects';
import { progressOf } from '@/game/module/lottery/consumeturn/ConsumeTurnEvent';
import { withNewRecord } from './prizes';

// 20 is halfway from 10 to 30, so the fill is halfway from 180 to 385. Equal targets are reached
// together, and a target of 0 at once.
test.each([
  [[10, 30, 50], 0, 0],
  [[10, 30, 50], 10, 180],
  [[10, 30, 50], 20, 282.5],
  [[10, 30, 50], 99, 600],
  [[10, 10, 50], 10, 385],
  [[0, 10], 0, 290],
  [[], 5, 0],
])('stages at %j with %i reached fill the bar up to %d', (targets, reached, fill) => {
  expect(stageFill(targets, stageOffsets(targets.length, 600), reached)).toBe(fill);
});

test('a full list of records drops just one for a new one', () => {
  const [a, b, c, d] = [...'abcd'].map((name) => ({ name, ob: { k: 1, v: 1 } }));
  // Three records already exceed the limit of 2, yet only a goes, so the length stays three.
  expect(withNewRecord([a!, b!, c!], { rps: d }, 2)).toEqual([b, c, d]);
});

test('a running light ends on the place of the prize', () => {
  // The remainder takes off whole laps of 12 places.
  expect([0, 5, 11].map((place) => (runOnto(place, 12).length - 1) % 12)).toEqual([0, 5, 11]);
});

// Each threshold is paid in turn: 299 less 100 leaves 199 of 200.
test.each([
  [100, { passed: 0, curValue: 100, level: 100, nextLevel: 200 }],
  [299, { passed: 1, curValue: 199, level: 200 }],
  [300, { passed: 2, level: 200 }],
])('a spending of %i fills its threshold, and the last one ends it', (deposit, progress) => {
  expect(progressOf([100, 200], deposit)).toMatchObject(progress);
});
