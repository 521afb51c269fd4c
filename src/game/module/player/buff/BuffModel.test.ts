/*
 * Checks how the model adds up the effects of buffs and keeps them by id, with small tables set up
 * anew before each test. The clock is moved by hand, so the seconds left can be compared exactly.
 */
import { beforeEach, expect, test } from 'vitest';
import { clock } from '@/engine/clock';
import { BuffConfig } from './BuffConfig';
import { BuffModel } from './BuffModel';

let model: BuffModel;

beforeEach(() => {
  clock.manual();
  const buff = (effectid: string, buffgroup: number, buffgrouplv: number) => ({
    effectid,
    buffgroup,
    buffgrouplv,
  });
  // Buffs 1 and 2 share group 1 with levels 1 and 3, buff 3 is alone in group 2, and buff 4 names
  // an effect that has no row.
  BuffConfig.initConfig({
    buff_base: { 1: buff('1', 1, 1), 2: buff('2;3', 1, 3), 3: buff('1', 2, 1), 4: buff('404', 3, 1) },
    buff_effect: {
      1: { effecttype: 5, effect: 0, value: '0.1' },
      2: { effecttype: 5, effect: '0', value: '0.3' },
      3: { effecttype: 6, effect: 2, value: '7' },
    },
    buff_effecttype: { 5: { type: 9 } },
  });
  model = new BuffModel();
});

test.each([
  ['the higher level of a group', [1, 2], 0.3],
  ['that in any order', [2, 1], 0.3],
  ['equal levels once', [1, 1], 0.1],
  ['each group', [1, 3], 0.2],
  ['all of it', [3, 2], 0.4],
])('of several buffs %s counts', (_name, buffs, sum) => {
  // Each entry gets its own u, so [1, 1] makes two buffs of the same row, of which one counts:
  // 0.1, not 0.2.
  model.updateData({ bs: buffs.map((i, index) => ({ u: index + 1, i, t: 60 })) }, { replace: true });
  expect(model.getBuffAdd(5)).toBe(sum);
  expect(model.getBuffAdd('6', 2)).toBe(buffs.includes(2) ? 7 : 0);
});

test('buffs come, change, run down and go', () => {
  model.updateData({ bs: [{ u: 1, i: 1, t: 60 }] }, { replace: true });
  const held = model.getBuffVo(1);
  clock.advance(20_000);
  expect(held?.getTimes()).toBe(40);
  // Buff 1 gets a new time and keeps its i, in the same object that was fetched before. Buff 3 is
  // added and removed by one message, so it must be gone at the end.
  model.updateData({
    ub: [
      { u: 1, t: 90 },
      { u: 2, i: 3, t: 5 },
      { u: 3, i: 1 },
    ],
    rb: [3],
  });
  expect([held?.i, held?.getTimes(), Object.keys(model.buffDict)]).toEqual([1, 90, ['1', '2']]);
  model.updateData({ bs: [] }, { replace: true });
  expect(model.buffDict).toEqual({});
});

test('a buff without a row or effect is worth nothing', () => {
  expect([2, 4, 404].map((id) => BuffConfig.getEffectValue(id))).toEqual([0.3, 0, 0]);
  expect([2, 4].map((id) => BuffConfig.getShowType(id))).toEqual([9, undefined]);
});
