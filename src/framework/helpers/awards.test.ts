/*
 * Checks the three award texts, where "|" parts the entries, "," the fields and ";" the items
 * inside a reward.
 */
import { expect, test } from 'vitest';
import { initAwards, initAwards2, initAwards3 } from './awards';

test('places and their rewards, with or without a field between', () => {
  // The reward is taken from the last field, so 图标 in the middle is skipped. A lone place such as
  // "6" serves as both ends of its range.
  expect(initAwards('1-1,1001:10|2-5,图标,1001:5;1002:1|6,1001:1')).toEqual([
    { rank1: 1, rank2: 1, items: [{ k: 1001, v: 10 }] },
    {
      rank1: 2,
      rank2: 5,
      items: [
        { k: 1001, v: 5 },
        { k: 1002, v: 1 },
      ],
    },
    { rank1: 6, rank2: 6, items: [{ k: 1001, v: 1 }] },
  ]);
});

test('goals and exchanges', () => {
  expect(initAwards2('100,1001:10;1002:1|500,1003:1')).toEqual([
    {
      value: 100,
      items: [
        { i: 1001, c: 10 },
        { i: 1002, c: 1 },
      ],
    },
    { value: 500, items: [{ i: 1003, c: 1 }] },
  ]);
  // Items here are i/c records, unlike the k/v pairs of the ranking awards; the final field 3 is
  // the number of times.
  expect(initAwards3('1001:1,1002:50;1003:2,3')).toEqual([
    {
      exchangeItem: [{ i: 1001, c: 1 }],
      needItem: [
        { i: 1002, c: 50 },
        { i: 1003, c: 2 },
      ],
      value: 3,
    },
  ]);
});

test('no text gives no awards', () => {
  expect([initAwards(''), initAwards2(undefined), initAwards3('')]).toEqual([[], [], []]);
});
