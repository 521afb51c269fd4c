/*
 * Checks which features a rise in level or a new day opens, with rows out of id order so that the
 * sorting shows.
 */
import { expect, test } from 'vitest';
import { openedByDay, openedByLevel } from './newFeatures';
import type { FeatureRow } from './OpenguideConfig';

const rows = (
  [
    [3, 22, 1],
    [1, 21, 1],
    [2, 21, 5],
    [4, 23, 1],
  ] as const
).map(([id, lv, day]) => ({ id, lv, day }) as FeatureRow);
const ids = (features: FeatureRow[]) => features.map(({ id }) => id);

// From 20 to 22, rows 1 and 3 open, while row 2 waits for day 5. With 0 as the previous level the
// count starts from 22 - 1 = 21, which leaves row 3.
test.each([
  ['a breakthrough', 20, 21, 1, [1]],
  ['two levels at once', 20, 22, 1, [1, 3]],
  ['a feature whose day has come', 20, 21, 5, [1, 2]],
  ['the first look, which counts the last level alone', 0, 22, 1, [3]],
  ['a level that was looked at before', 21, 21, 9, []],
  ['the first level', 0, 1, 1, []],
])('%s opens what it should', (_name, previous, level, day, expected) => {
  expect(ids(openedByLevel(rows, { previous, level, day }))).toEqual(expected);
});

test('a day opens its features to whoever has the level', () => {
  expect(ids(openedByDay(rows, { level: 30, day: 5 }))).toEqual([2]);
  expect(openedByDay(rows, { level: 20, day: 5 })).toEqual([]);
});
