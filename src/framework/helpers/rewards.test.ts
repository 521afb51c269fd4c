import { expect, test } from 'vitest';
import {
  addCommIconRenderDataList,
  type Cost,
  costToPairs,
  getXPairs,
  pairListToStr,
  type Reward,
  strArraytoItemVo,
  strToCommIconRenderData,
  strToItemData,
  subCommIconRenderDataList,
  sumListItem,
  toCommIconRDataList,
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
  expect(strArraytoItemVo(reward).map(({ i, c }) => [i, c])).toEqual(expected);
});

test('cells hold the given records themselves, and extra fields win over the flags', () => {
  const items = [{ i: 1001, c: 10 }];
  const cells = strToCommIconRenderData(items, true, true, false, { showNum: false, isRed: true });
  expect(cells).toEqual([{ item: items[0], showName: true, showNum: false, enable: false, isRed: true }]);
  expect(cells[0].item).toBe(items[0]);
});

test('one item in any form gives one cell, anything else a cell without item', () => {
  const forms = ['1001:10', ['1001', '10'], { i: 1001, c: 10 }, { k: 1001, v: 10 }];
  expect(forms.map((form) => strToItemData(form).item)).toEqual(forms.map(() => ({ i: 1001, c: 10 })));
  expect(strToItemData(undefined)).toEqual({
    item: undefined,
    showName: false,
    showNum: true,
    enable: false,
  });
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
  expect(costToPairs(cost).map(({ k, v }) => [k, v])).toEqual(expected);
});

test('texts of one entry and of weighted entries', () => {
  expect(toPair('5,9', ',')).toEqual({ k: 5, v: 9 });
  expect(toItemVo('1001:10')).toEqual({ i: 1001, c: 10 });
  expect(toItemVo('')).toEqual({ i: 0, c: 0 });
  expect(weightStrToPairList('1001:10,30;1002:5,70')).toEqual([
    { k: 1001, v: 10 },
    { k: 1002, v: 5 },
  ]);
  expect(toCommIconRDataList('1001:1', true)[0].showNum).toBe(false);
});

test('counts are added up, multiplied and lowered', () => {
  const pairs = [
    { k: 2, v: 1 },
    { k: 1, v: 5 },
    { k: 2, v: 4 },
  ];
  expect(sumListItem(pairs)).toEqual([
    { k: 2, v: 5 },
    { k: 1, v: 5 },
  ]);
  expect(getXPairs(pairs, 0.7).map(({ v }) => v)).toEqual([0, 3, 2]);

  const cells = addCommIconRenderDataList(strToCommIconRenderData('1:10;2:1;3:4'), 2);
  subCommIconRenderDataList(cells, '1:3;2:5', 2);
  expect(cells.map(({ item }) => item.c)).toEqual([14, 0, 8]);
});

test('a reward can be read out', () => {
  expect(
    pairListToStr(
      [
        { k: 1, v: 10 },
        { k: 2, v: 3 },
      ],
      (id) => `物${id}`,
    ),
  ).toBe('物1*10、物2*3');
});
