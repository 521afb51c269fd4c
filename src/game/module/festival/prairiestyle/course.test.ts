/*
 * Checks the layout of hurdle groups with a fixed chance, and the choice of stretch at its
 * borders.
 */
import { expect, test } from 'vitest';
import { layOutCourse, stretchAt } from './course';
import type { Stretch } from './PrairieStyleConfig';

const mapList: Stretch[] = [
  [0, 100, 5, 1, 1, 0, 2],
  [101, 200, 8, 0, 0, 1, 1],
];

test('the first group of each stretch enters a lead before its start, the next after its hurdles and a gap', () => {
  const course = {
    mapList,
    refreshDistance: 10,
    hurdleDistance: 0.1,
    type: { 1: 1, 2: 2, 3: 3 },
    refreshRange: { k: 5, v: 20 },
  };
  // The first group enters at 10 - 12.3 = -2.3; one hurdle (0.1) and a gap of 5 + 19 tenths lead
  // to 4.7.
  expect(layOutCourse(course, 12.3, () => 0.999)).toEqual([
    { position: -2.3, count: 1 },
    { position: 4.7, count: 2 },
    { position: 88.7, count: 3 },
  ]);
});

// 100.1 falls between the two stretches and counts as the second; 999 lies beyond both and keeps
// the last.
test.each([
  [0, 5],
  [100, 5],
  [100.1, 8],
  [999, 8],
])('at mileage %d the speed is %d', (mileage, speed) => {
  expect(stretchAt(mapList, mileage)?.[2]).toBe(speed);
});
