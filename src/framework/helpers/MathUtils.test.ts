/*
 * Checks the geometry, list and random helpers mostly at their borders: touching edges, both
 * turning directions, empty lists and the ends of a random range.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { MathUtils } from './MathUtils';

const math = MathUtils.getInstance();

afterEach(() => {
  vi.restoreAllMocks();
});

// `toBe` tells -0 from 0, so -360 must give a plain 0. Adding 360 to -1e-20 rounds to exactly 360,
// which has to be brought back to 0.
test.each([
  [-10, 350],
  [-360, 0],
  [370, 10],
  [720, 0],
  [359.5, 359.5],
  [-1e-20, 0],
])('%d degrees point like %d', (degrees, expected) => {
  expect(math.getAngleIn360(degrees)).toBe(expected);
});

test('directions turn clockwise from the right, since y grows downwards', () => {
  expect(math.getAngle(math.getRadian2(0, 0, 0, 10))).toBe(90);
  const [x, y] = math.getAngelPos(5, 5, 90, 10);
  // Rounded because the cosine of 90 degrees comes out as a tiny number instead of 0.
  expect([Math.round(x), Math.round(y)]).toEqual([5, 15]);
  expect(math.getDistance(1, 1, 4, 5)).toBe(5);
});

test('edges count as hits', () => {
  const box = { x: 0, y: 0, width: 10, height: 10 };
  expect(math.rectIntersectsRect(box, { ...box, x: 10 })).toBe(true);
  expect(math.rectIntersectsRect(box, { ...box, y: -11 })).toBe(false);
  expect(math.rectContainsPoint(box, { x: 10, y: 0 })).toBe(true);
  expect(math.rectContainsPoint(box, { x: 11, y: 0 })).toBe(false);
  // With 100 by 50 the limit is 2500. The point (25, 12.5) gives 1250 + 1250 and lies on the edge;
  // (20, 12) gives 1500 + 1300 and is outside.
  const tile = (x: number, y: number) => math.pointInLingxingEx(100, 50, x, y);
  expect([tile(50, 0), tile(100, 25), tile(25, 12.5), tile(20, 12)]).toEqual([true, true, true, false]);
});

test.each([
  ['inside', 1, 1, true],
  ['on an edge', 5, 0, true],
  ['outside', 8, 8, false],
  ['outside, in line with an edge', 20, 0, false],
])('a point %s of a triangle', (_, x, y, expected) => {
  expect(math.isPointInTriangle(x, y, 0, 0, 10, 0, 0, 10)).toBe(expected);
  // The same triangle with its corners in the opposite order turns every sign around, and the
  // answer must not change.
  expect(math.isPointInTriangle(x, y, 0, 10, 10, 0, 0, 0)).toBe(expected);
});

test('lists are searched and sorted as numbers and left alone', () => {
  const list = [10, 9, 100, 1];
  // Sorting as text would put 10 and 100 before 9.
  expect(math.quickSort(list)).toEqual([1, 9, 10, 100]);
  expect(list).toEqual([10, 9, 100, 1]);
  expect([1, 100, 50].map((value) => math.getNum2([1, 9, 10, 100], value))).toEqual([1, 100, -1]);
  expect(math.getNum2([], 1)).toBe(-1);
  expect(math.getPiToXY(7, 3)).toEqual({ x: 2, y: 1 });
});

test('random choices reach both ends and lose nothing', () => {
  const random = vi.spyOn(Math, 'random');
  const draws = [0, 0.5, 0.999999].map((value) => {
    // 0.999999 stands for the top of the range, as `Math.random` never returns 1; 0.5 gives 1 +
    // floor(3) = 4.
    random.mockReturnValue(value);
    return [math.randomNum(1, 6), math.randomArray(['a', 'b', 'c'])];
  });
  expect(draws).toEqual([
    [1, 'a'],
    [4, 'b'],
    [6, 'c'],
  ]);
  // The shuffle needs real random numbers; sorting its result then shows that no element was lost
  // or doubled.
  random.mockRestore();
  const list = [1, 2, 3, 4, 5];
  expect(math.disorderOrderArray(list).sort()).toEqual(list);
});
