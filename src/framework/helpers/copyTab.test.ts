/*
 * Checks that a copy shares no nested data with its source, keeps its prototype and copes with
 * cycles.
 */
import { expect, test } from 'vitest';
import { copyTab } from './copyTab';

test('a copy keeps its class and can be changed down to its nested parts', () => {
  class Row {
    cfg = { id: 1, tags: ['a'] };
    counts = new Map([[1, { n: 1 }]]);
    get id(): number {
      return this.cfg.id;
    }
  }
  const source = [new Row()];
  const [copy] = copyTab(source);
  copy.cfg.id = 2;
  copy.cfg.tags.push('b');
  copy.counts.get(1)!.n = 5;
  // The getter comes from the kept prototype and reads the copied cfg, not the source's.
  expect(copy.id).toBe(2);
  expect(source).toEqual([new Row()]);
});

test('records that lead back to themselves end, and a server key cannot change the class', () => {
  // JSON.parse makes "__proto__" an ordinary own key, which an object literal would not; the copy
  // must skip it.
  const record = JSON.parse('{"__proto__": {"admin": true}, "n": 1}');
  record.self = record;
  const copy = copyTab(record);
  expect(copy.self).toBe(copy);
  expect([copy.n, copy.admin]).toEqual([1, undefined]);
});
