/*
 * Checks how `merge` takes a server body into a state: first the rules one by one, then plain
 * records, class objects, load replies and countdowns. The table runs a rule on a single field,
 * and the tests after it combine rules through `Model` or small literals. Only the last test needs
 * the manual clock, as its expected values depend on the time that has passed.
 */
import { expect, test } from 'vitest';
import { clock } from '@/engine/clock';
import { Countdown } from './Countdown';
import { merge } from './merge';
import type { Rule } from './Rule';
import { append, countdown, patch, patchById, prepend, removeById, set, setById } from './rules';

const a1 = { id: 1, n: 'a' };
const b2 = { id: 2, n: 'b' };

// Columns: name, rule, value held, value sent, value expected. The limits cut at opposite ends:
// append(3) turns 1, 2 and 3, 4 into 2, 3, 4, while prepend(3) puts 3 and then 4 in front and
// drops the old 2.
test.each<[string, Rule, unknown, unknown, unknown]>([
  ['set', set, 1, 0, 0],
  ['set, absent', set, 1, undefined, 1],
  ['set, null', set, 1, null, 1],
  ['set, null taken', set.orNull, 1, null, null],
  ['set, 0 left out', set.notZero, 1, 0, 1],
  ['set, absent clears', set.orClear, 1, undefined, undefined],
  ['set, made', set.as((value: string) => value.split(',')), [], '1,2', ['1', '2']],
  ['patch', patch, { a: 1, b: 1 }, { b: 2 }, { a: 1, b: 2 }],
  ['patch, nothing held', patch, undefined, { b: 2 }, { b: 2 }],
  ['append one', append(), [1], 2, [1, 2]],
  ['append beyond the limit', append(3), [1, 2], [3, 4], [2, 3, 4]],
  ['prepend beyond the limit', prepend(3), [1, 2], [3, 4], [4, 3, 1]],
  ['set by id in a map', setById(), { 1: a1 }, [{ id: 1 }, b2], { 1: { id: 1 }, 2: b2 }],
  ['set by id in a list', setById(), [a1, b2], { id: 1 }, [{ id: 1 }, b2]],
  ['set by id from a map', setById(), { 1: a1 }, { 7: b2 }, { 1: a1, 2: b2 }],
  ['set pairs', setById('k').as(({ v }: { v: number }) => v), { 1: 1 }, [{ k: 2, v: 5 }], { 1: 1, 2: 5 }],
  ['patch by id', patchById(), { 1: { ...a1 } }, [{ id: 1, l: 3 }, b2], { 1: { ...a1, l: 3 }, 2: b2 }],
  ['remove by id from a map', removeById(), { 1: a1, 2: b2 }, [1], { 2: b2 }],
  ['remove whole entries from a list', removeById(), [a1, b2], b2, [a1]],
])('%s', (_case, rule, held, value, expected) => {
  const state = { x: held };
  // An undefined value stands for a key that the body lacks, which `set.orClear` must tell from
  // one that is there.
  merge(state, value === undefined ? {} : { x: value }, { x: rule });
  expect(state.x).toEqual(expected);
});

class Model {
  /**
   * `um` and `rm` are keys of the body only: both work on the field `m`.
   */
  static readonly rules = { um: patchById().into('m'), rm: removeById().into('m'), m: setById() };
  m: Record<string, object> = {};
  count = 1;
  /**
   * Taken from a body only because the bare declaration already makes it an own field that holds
   * undefined.
   */
  optional?: string;
  callback = () => 'mine';
  get total(): number {
    return this.count;
  }
  notify(): string {
    return 'mine';
  }
}

test('an object of a class takes its own fields only, never an operation', () => {
  // Parsed from text, since JSON.parse makes `__proto__` an ordinary own key, whereas an object
  // literal would set the prototype.
  const body = JSON.parse(
    '{"count":2,"optional":"x","other":1,"total":9,"notify":1,"callback":1,"constructor":1,"__proto__":{"evil":1}}',
  );
  const model = merge(new Model(), body);
  expect({ ...model }).toMatchObject({ count: 2, optional: 'x' });
  expect(model).not.toHaveProperty('other');
  expect(model).not.toHaveProperty('evil');
  // The total is 2 because the getter reads the new count, not because the 9 was taken.
  expect([model.total, model.notify(), model.callback()]).toEqual([2, 'mine', 'mine']);
});

test('a plain record and a map take every key but those that reach the object itself', () => {
  const body = JSON.parse('{"a":1,"toString":2,"constructor":3,"__proto__":{"evil":1}}');
  const record = merge({} as Record<string, unknown>, body);
  // `toString` is left out too, as a record inherits it.
  expect(Object.keys(record)).toEqual(['a']);
  expect(record.evil).toBeUndefined();
  const map = merge(new Model(), { m: [{ id: '__proto__', evil: 1 }, a1] }).m;
  expect(map).toEqual({ 1: a1 });
  expect(Object.getPrototypeOf(map)).toBe(Object.prototype);
});

test('a load starts lists and maps afresh once, and one key can be taken alone', () => {
  const model = merge(new Model(), { m: [a1] });
  // `um` is not among the wanted keys, so its rule is skipped, and the count stays 1.
  merge(model, { um: [{ id: 2, l: 1 }], m: [b2], count: 5 }, undefined, { only: ['m'] });
  expect(model).toMatchObject({ m: { 1: a1, 2: b2 }, count: 1 });
  merge(model, { m: [{ id: 3 }], count: 5 }, undefined, { replace: true });
  expect(model).toMatchObject({ m: { 3: { id: 3 } }, count: 5 });
  expect(Object.keys(model.m)).toEqual(['3']);
  merge(model, { rm: [3] }, undefined, { replace: true });
  expect(model.m).toEqual({});
});

test('the changes that a load brings beside a whole list leave that in place', () => {
  const rules = { m: set, um: append().into('m') };
  // `m` runs first and puts b2 in place; the empty `um` after it must not start the same list
  // afresh.
  const { m } = merge({ m: [a1] }, { m: [b2], um: [] }, rules, { replace: true });
  expect(m).toEqual([b2]);
});

test('a countdown runs from its arrival in the unit of the server', () => {
  clock.manual();
  const state = merge(
    { s: new Countdown(), ms: new Countdown(0, 'ms') },
    { s: 2, left: 1500 },
    { left: countdown('ms').into('ms') },
  );
  clock.advance(600);
  // After 600 ms, 2 s leave 1400 ms, which count as 2 whole seconds, and 1500 ms leave 900.
  expect([state.s.left(), state.s.seconds(), state.ms.left()]).toEqual([1400, 2, 900]);
  clock.advance(5000);
  expect([state.s.left(), state.ms.seconds()]).toEqual([0, 0]);
});
