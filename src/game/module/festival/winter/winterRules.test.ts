/*
 * Pins the edges of the time bands and of the snowman's thresholds.
 */
import { expect, test } from 'vitest';
import { getGameData, getSnowmanData } from './winterRules';

test('a band shares its time among what falls', () => {
  const rows = [
    { time: '60,51', snowball: 3, snowflake: '4' },
    { time: '50,41', snowball: 4, snowflake: 6 },
  ];
  // Both ends count, so '60,51' is ten seconds: 10000 / 7 things gives 1428, rounded down.
  expect([51, 50, 40].map((left) => getGameData(rows, left)?.time)).toEqual([1428, 1000, undefined]);
});

test('a stage of the snowman counts from its threshold on', () => {
  const rows = [{ num: 3 }, { num: '10' }];
  expect([2, 3, 10].map((count) => getSnowmanData(rows, count))).toEqual([[0, 0, 3], [1, 3, 10], [2]]);
});
