/*
 * Checks on a bare model which gift waits on a day, and how the countdown treats a 0.
 */
import { expect, test } from 'vitest';
import { MaidConfig } from './MaidConfig';
import { MaidModel } from './MaidModel';

const gift = [{ k: 1, v: 1 }];

// `weekDur` is 4, so day 9 falls back to day 4. Day 3 has no entry in `cgs`.
test.each([
  [2, [], 1],
  [2, [1], 2],
  [3, [], undefined],
  [4, [], 4],
  [9, [], 4],
  [9, [4], undefined],
])('on day %i, with %j claimed, the gift of day %s waits', (day, hgs, waiting) => {
  MaidConfig.initConfig({ waitress_init: { weekDur: { value: '4' } } });
  const model = new MaidModel();
  model.updateData({ day, hgs, cgs: { 1: gift, 2: gift, 4: gift } });
  expect(model.getShowData()?.day).toBe(waiting);
});

test('a time of 0 does not end a service that runs', () => {
  const model = new MaidModel();
  expect(model.getMailCd()).toBe(0);
  // The 900 ms above 90 seconds absorb the time that the test itself takes.
  model.updateData({ cd: 90_900 });
  model.updateData({ cd: 0 });
  expect(model.getMailCd()).toBe(90);
});
