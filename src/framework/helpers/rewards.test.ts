/*
 * Checks the reading of rewards and costs from their many forms, then the helpers that sum,
 * multiply and read out pairs. Rewards come out as i/c records and costs as k/v pairs. The two
 * readers differ on purpose-built cases with a count of 0, so one cannot simply stand in for the
 * other.
 */
import { expect, test } from 'vitest';
import {
  type Cost,
  costToPairs,
  getXPairs,
  itemNames,
  pairListToStr,
  type Reward,
  strArraytoItemVo,
  sumListItem,
  toItemVo,
  toPair,
  weightStrToPairList,
} from './rewards';

test.each<[string, Reward | undefined, number[][]]>([
  [
    'a text',
    '1001:10;1002:5',
    [
      [1001, 10],
      [1002, 5],
    ],
  ],
  [
    'split text',
    [
      ['1001', '10'],
      ['1002', 5],
    ],
    [
      [1001, 10],
      [1002, 5],
    ],
  ],
  [
    'records',
    [
      { i: 1001, c: 0 },
      { i: 1002, c: 5 },
    ],
    [
      [1001, 0],
      [1002, 5],
    ],
  ],
  [
    'pairs that begin with a count of 0',
    [
      { k: 1001, v: 0 },
      { k: 1002, v: 5 },
    ],
    [
      [1001, 0],
      [1002, 5],
    ],
  ],
  ['an empty list', [], []],
  ['an empty text', '', []],
  ['nothing', undefined, []],
  ['an unknown form', [{ id: 5 }] as unknown as Reward, []],
])('%s is read as items in order', (_, reward, expected) => {
  // Order and zero counts are kept, and numeric text becomes numbers. Empty input or a record of
  // unknown shape gives an empty list instead of an error.
  expect(strArraytoItemVo(reward).map(({ i, c }) => [i, c])).toEqual(expected);
});

test.each<[string, Cost | undefined, number[][]]>([
  ['a text', '1001:10', [[1001, 10]]],
  ['item cells', [{ item: { i: 1001, c: 10 } }, {}], [[1001, 10]]],
  ['one record', { i: 1001, c: 10 }, [[1001, 10]]],
  ['one pair', { k: 1001, v: 10 }, [[1001, 10]]],
  [
    'split text that begins with 0',
    [
      ['1001', '0'],
      ['1002', '5'],
    ],
    [
      [1001, 0],
      [1002, 5],
    ],
  ],
  [
    'pairs that begin with 0',
    [
      { k: 1001, v: 0 },
      { k: 1002, v: 5 },
    ],
    [],
  ],
  ['nothing', undefined, []],
])('a check of %s looks at its pairs', (_, cost, expected) => {
  // A list of k/v pairs whose first count is 0 yields no pairs at all, even though the second has
  // 5. Split text with the same numbers keeps both entries.
  expect(costToPairs(cost).map(({ k, v }) => [k, v])).toEqual(expected);
});

test('texts of one entry and of weighted entries', () => {
  expect(toPair('5,9', ',')).toEqual({ k: 5, v: 9 });
  expect(toItemVo('1001:10')).toEqual({ i: 1001, c: 10 });
  // Empty text still gives a record, with 0 for both id and count, so callers get an object rather
  // than undefined.
  expect(toItemVo('')).toEqual({ i: 0, c: 0 });
  // The weight after the comma is left out of the result.
  expect(weightStrToPairList('1001:10,30;1002:5,70')).toEqual([
    { k: 1001, v: 10 },
    { k: 1002, v: 5 },
  ]);
});

test('counts are added up and multiplied', () => {
  const pairs = [
    { k: 2, v: 1 },
    { k: 1, v: 5 },
    { k: 2, v: 4 },
  ];
  // Equal ids merge at the place where the id first appeared, so 2 stays ahead of 1.
  expect(sumListItem(pairs)).toEqual([
    { k: 2, v: 5 },
    { k: 1, v: 5 },
  ]);
  // Products are rounded down: 0.7, 3.5 and 2.8 give 0, 3 and 2. Three results also show that the
  // summing above left the original list as it was.
  expect(getXPairs(pairs, 0.7).map(({ v }) => v)).toEqual([0, 3, 2]);
});

test('a reward can be read out', () => {
  const { lookup } = itemNames;
  // Names come from a replaceable lookup; the stub makes the expected text independent of the real
  // item names, and the original is put back at the end.
  itemNames.lookup = (id) => `物${id}`;
  expect(
    pairListToStr([
      { k: 1, v: 10 },
      { k: 2, v: 3 },
    ]),
  ).toBe('物1*10、物2*3');
  itemNames.lookup = lookup;
});
