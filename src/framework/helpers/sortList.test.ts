/*
 * Checks the order that sortList gives by comparing short texts: order letters the records a, b, c
 * by position, sorts them and joins the letters, so 'cdba' means that the third record came first.
 */
import { expect, test } from 'vitest';
import { sortList } from './sortList';

const NAMES = 'abcdef';

/** Sorts the records in place and tells their order by the letters of their places before. */
function order(records: object[], ...rest: [keys: string[], ...unknown[]]): string {
  // map makes a new array, so the caller's own keeps its order and can be sorted again with the
  // same letters.
  const list = records.map((record, index) => Object.assign(record, { name: NAMES[index] }));
  expect(sortList(list, ...(rest as [string[]]))).toBe(list);
  return list.map(({ name }) => name).join('');
}

test('the first key that differs decides, equal elements keep their order', () => {
  const rows = () => [
    { type: 2, id: 1 },
    { type: 1, id: 10 },
    { type: 1, id: 9 },
    { type: 1, id: 9 },
  ];
  expect(order(rows(), ['type', 'id'])).toBe('cdba');
  expect(order(rows(), ['type', 'id'], true)).toBe('abcd');
  // Type goes up and id down: b with 10, then c and d tied at 9, then a with type 2.
  expect(order(rows(), ['type', 'id'], [0, 1])).toBe('bcda');
});

test('flags, texts of numbers and missing values compare as numbers', () => {
  // From a to f the values are 1, 10, 9, 0, -1 and 0; d has no n, ties with f and stays before it.
  expect(order([{ n: true }, { n: '10' }, { n: 9 }, {}, { n: -1 }, { n: false }], ['n'])).toBe('edfacb');
});

test('paths read fields, elements and methods', () => {
  const rows = [
    { cfg: { id: 3 }, rank: '1,30', list: [1] },
    { cfg: { id: 1 }, rank: '2,10', list: [3] },
    { rank: '3,20', list: [2] },
  ];
  expect(order(rows, ['cfg.id'])).toBe('cba');
  expect(order(rows, ['rank.split(a).1'], false, 'name', { a: ',' })).toBe('bca');
  expect(order(rows, ['list.0'], true)).toBe('bca');
  // A method that isn't there counts as 0 in each row, so cfg.id decides: 0, 1, 3.
  expect(order(rows, ['missing()', 'cfg.id'])).toBe('cba');
});

test('each element is read once and methods see their own record', () => {
  let calls = 0;
  class Row {
    constructor(readonly power: number) {}
    getPower(factor = 1): number {
      calls++;
      return this.power * factor;
    }
  }
  const rows = [5, 3, 4, 1, 2].map((power) => new Row(power));
  expect(order([...rows], ['getPower()'], false, 'id')).toBe('debca');
  expect(calls).toBe(rows.length);
  expect(order([...rows], ['getPower(factor)'], false, 'id', { factor: -1 })).toBe('acbed');
});

test('no key runs a text as code', () => {
  const variables = { code: 'globalThis.hasRun = true' };
  // Reading stops at the first step, constructor; going on would reach Function, which compiles
  // the text, and call() would set the flag.
  order([{ id: 1 }, { id: 2 }], ['constructor.constructor(code).call()'], false, undefined, variables);
  expect('hasRun' in globalThis).toBe(false);
});
