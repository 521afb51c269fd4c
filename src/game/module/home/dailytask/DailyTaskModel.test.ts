/*
 * Checks how the model picks the gift to show, counts the gifts that wait, and orders and merges
 * tasks. A small gift table and a new model before each test keep the cases apart.
 */
import { beforeEach, expect, test } from 'vitest';
import { DailyTaskConfig } from './DailyTaskConfig';
import { DailyTaskModel } from './DailyTaskModel';

let daily: DailyTaskModel;

beforeEach(() => {
  const gifts = [
    [1, 1, 20],
    [2, 1, 40],
    [3, 1, 60],
    [4, 2, 100],
  ];
  const rows = gifts.map(([id, type, limit]) => [id, { id, type, limit }]);
  DailyTaskConfig.initConfig({ daily_dailygift: Object.fromEntries(rows) });
  daily = new DailyTaskModel();
});

// Third row: 45 points reach gift 2 at 40, which isn't taken, so it shows and one waits. With 30
// points it shows too, as the next goal, but none waits.
test.each([
  [45, [], 1, 2],
  [45, [1, 2], 3, 0],
  [45, [1], 2, 1],
  [30, [1], 2, 0],
  [70, [1, 2, 3], 3, 0],
])('with %i points and the gifts %j taken, gift %i shows and %i wait', (ad, dgs, shown, waiting) => {
  daily.updateData({ ad, dgs });
  expect([daily.showReward()?.id, daily.getRedNum()]).toEqual([shown, waiting]);
});

test('a task that is done moves behind the others, and points fall back to none', () => {
  const task = (id: number, f: number) => ({ id, p: f, f });
  daily.updateData({ ad: 10, aw: 100, dts: [task(2, 0), task(1, 0), task(3, 1)] });
  // Task 9 isn't in the list and is dropped.
  daily.updateData({ ad: 0, mdys: [task(1, 1), task(9, 1)] });
  expect([daily.ad, daily.dts.map(({ id }) => id)]).toEqual([0, [2, 1, 3]]);
  expect(daily.getRedNum()).toBe(1);
  daily.updateData({ wgs: [4] });
  expect(daily.getRedNum()).toBe(0);
  // Task 6 has no `f`, which sorts like 0.
  daily.updateData({ dts: [task(5, 0), { id: 6 }], mdys: [task(5, 1)] });
  expect(daily.dts.map(({ id }) => id)).toEqual([6, 5]);
});
