/*
 * Pins how `attributesBetween` blends two levels: 50 of 100 experience gives 10 + floor(2.5) = 12
 * and 100 + 50 = 150, in order of rising id.
 */
import { expect, test } from 'vitest';
import { attributesBetween } from './experience';

test('attributes on the way to a level stand in the order of those that are reached', () => {
  const [now, next] = [{ attr: '3:100;1:10' }, { attr: '3:200;1:15', exp: 100 }];
  const rows = [0, 50].map((exp) => attributesBetween(now, next, exp).map(({ k, v }) => [k, v]));
  expect(rows).toEqual([
    [
      [1, 10],
      [3, 100],
    ],
    [
      [1, 12],
      [3, 150],
    ],
  ]);
  expect(attributesBetween(undefined, next, 0).map(({ v }) => v)).toEqual([0, 0]);
});
