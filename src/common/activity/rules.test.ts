/*
 * Pins down the rules by which events read their tables and order what they show. The readers turn
 * template texts into values; the other functions work out states and order from such values and
 * from what the server says of the player. They are called directly with small literals, so no
 * stage or view is needed.
 */
import { describe, expect, test } from 'vitest';
import { AwardState } from './AwardState';
import { chance } from './odds';
import { offersInOrder } from './offers';
import {
  always,
  fields,
  list,
  number,
  once,
  pair,
  pairs,
  parts,
  range,
  rows,
  TemplateTexts,
  text,
} from './readers';
import { dayState, dayToShow } from './signIn';
import { currentTasks } from './tasks';
import { hasTierToClaim, tierRows, tiersInOrder } from './tiers';

const { CAN_GET, CANNOT_GET, HAVE_GOT } = AwardState;

describe('readers', () => {
  // Unless told otherwise, "|" parts rows, "," fields, ";" pairs and ":" the halves of a pair; "#"
  // parts whole tables. Fields missing at the end of a row get the empty value of their reader, so
  // "7" still yields a name and a price.
  test.each([
    [
      'tiers',
      tierRows,
      '50,1:2;3:4|100,5:6',
      [
        {
          t: 50,
          rw: [
            { k: 1, v: 2 },
            { k: 3, v: 4 },
          ],
        },
        { t: 100, rw: [{ k: 5, v: 6 }] },
      ],
    ],
    ['no table', tierRows, '', []],
    [
      'a row that is cut short',
      rows({ id: number, name: text, price: pair }),
      '7',
      [{ id: 7, name: '', price: { k: 0, v: 0 } }],
    ],
    [
      'halves with tables of their own',
      parts({
        pool: list(list(fields({ item: pair, weight: number })), '|'),
        targets: rows({ count: number, rw: pairs }),
      }),
      '1:1,30;2:1,70|3:1,5#10,4:1',
      {
        pool: [
          [
            { item: { k: 1, v: 1 }, weight: 30 },
            { item: { k: 2, v: 1 }, weight: 70 },
          ],
          [{ item: { k: 3, v: 1 }, weight: 5 }],
        ],
        targets: [{ count: 10, rw: [{ k: 4, v: 1 }] }],
      },
    ],
    [
      'places',
      rows({ places: range, _: text, rw: pairs }),
      '1-1,x,1:1|4-10,x,2:1',
      [
        { places: [1, 1], _: 'x', rw: [{ k: 1, v: 1 }] },
        { places: [4, 10], _: 'x', rw: [{ k: 2, v: 1 }] },
      ],
    ],
    [
      'tab buttons',
      rows({ name: text, icon: text }, ';', ':'),
      '签到:a_png;任务:b_png',
      [
        { name: '签到', icon: 'a_png' },
        { name: '任务', icon: 'b_png' },
      ],
    ],
  ])('read %s', (_, read, source, value) =>
    expect((read as (source: string) => unknown)(source)).toEqual(value),
  );

  test('a text is read at every new template, with the first one only, or at every use', () => {
    let price = 6;
    // Three templates are taken in turn. `reward` follows the newest, 5. `more` is missing from
    // the first, so it settles on 3 and ignores the later 6. `cost` is worked out when it is read:
    // 7 * 10 = 70, with the price set after the last template.
    const texts = new TemplateTexts({
      reward: number,
      more: once(number),
      cost: always((value) => number(value) * price),
    });
    // Taken out once, before any template: the same object must show later values too.
    const { values } = texts;
    expect(values).toMatchObject({ reward: 0, more: 0, cost: 0 });
    texts.take({ reward: '1' });
    texts.take({ reward: '2', more: '3', cost: '4' });
    texts.take({ reward: '5', more: '6', cost: '7' });
    price = 10;
    expect([values.reward, values.more, values.cost]).toEqual([5, 3, 70]);
  });
});

test.each([
  [
    'in reach first, taken last',
    60,
    [10],
    [
      [50, CAN_GET],
      [100, CANNOT_GET],
      [10, HAVE_GOT],
    ],
  ],
  [
    'reached exactly',
    100,
    [],
    [
      [10, CAN_GET],
      [50, CAN_GET],
      [100, CAN_GET],
    ],
  ],
  [
    'taken stays taken, also as text',
    0,
    ['100'],
    [
      [10, CANNOT_GET],
      [50, CANNOT_GET],
      [100, HAVE_GOT],
    ],
  ],
])('tiers: %s', (_, reached, claimed, shown) => {
  // Listed out of order, so the expected order can only come from sorting by state and then by
  // target.
  const tiers = [{ t: 100 }, { t: 10 }, { t: 50 }];
  expect(tiersInOrder(tiers, reached, claimed).map(({ t, awdState }) => [t, awdState])).toEqual(shown);
  // The check for something to claim must agree with the states in the list.
  expect(hasTierToClaim(tiers, reached, claimed)).toBe(shown.some(([, state]) => state === CAN_GET));
});

test('each group shows its first open task, or its last one behind the others', () => {
  // Group 1 in order of id is 1, 2, 12: 1 is taken, so 2 shows, being done but not taken. Group 0
  // has only taken tasks, so its last, 32, shows behind the others although its group number is
  // the lowest.
  const tasks = [
    { id: 12, t: 1, f: 0 },
    { id: 2, t: 1, f: 1, g: 0 },
    { id: 1, t: 1, f: 1, g: 1 },
    { id: 31, t: 0, f: 1, g: 1 },
    { id: 32, t: 0, f: 1, g: 1 },
    { id: 5, t: 2 },
  ];
  expect(currentTasks(tasks).map(({ id }) => id)).toEqual([2, 5, 32]);
});

test('offers run out at their limit; a negative limit and the kind without one never do', () => {
  // With 3 bought, the limit "3", a text, leaves 0, and that offer moves to the end. The second
  // keeps 3 - 1 = 2. The last has limit 0, but its kind ignores limits, so 99 bought don't matter.
  const offers = [
    { id: 1, limitType: 4, limit: '3' },
    { id: 2, limitType: 2, limit: 3 },
    { id: 3, limitType: 2, limit: -1 },
    { id: 4, limitType: 1, limit: 0 },
  ];
  const shown = offersInOrder(offers, { 1: 3, 2: 1, 3: 99, 4: 99 });
  expect(shown.map(({ id, left, isSoldOut }) => [id, left, isSoldOut])).toEqual([
    [2, 2, false],
    [3, Number.POSITIVE_INFINITY, false],
    [4, Number.POSITIVE_INFINITY, false],
    [1, 0, true],
  ]);
});

test('chances are cut to two decimals', () => {
  // 2 of 3 is 66.666…, which rounding would make 66.67. A total of 0 gives 0 instead of NaN.
  expect([chance(1, 4), chance(2, 3), chance(0, 0)]).toEqual([25, 66.66, 0]);
});

// A day that waits wins over the one shown before, and today wins over earlier days that wait.
// With nothing waiting or shown, today is held within the 7 days: 9 becomes 7.
test.each([
  ['today, when it waits', { ad: 3, logins: [1, 2, 3], loginTake: [1] }, undefined, 3],
  ['an earlier one that waits', { ad: 3, logins: [1, 2, 3], loginTake: [3] }, 3, 1],
  ['the one shown before', { ad: 3, logins: [3], loginTake: [3] }, 2, 2],
  ['today, when nothing waits', { ad: 3, logins: [3], loginTake: [3] }, undefined, 3],
  ['the last, when the event has more days', { ad: 9, logins: [], loginTake: [] }, undefined, 7],
  ['the first, before anything is known', { logins: [], loginTake: [] }, undefined, 1],
])('the calendar shows %s', (_, signIn, shown, day) => expect(dayToShow(signIn, 7, shown)).toBe(day));

test('a day is claimed, claimable, missed or still to come', () => {
  // Day 1 is in both lists, and being taken counts first. Day 3 is today, yet without a login it
  // already counts as missed.
  const signIn = { ad: 3, logins: [1, 2], loginTake: [1] };
  expect([1, 2, 3, 4].map((day) => dayState(day, signIn))).toEqual([
    'claimed',
    'claimable',
    'missed',
    'toCome',
  ]);
});
