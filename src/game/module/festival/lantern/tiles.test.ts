/*
 * Checks the rules of the tile board on boards written as plain levels, with chance replaced by
 * `last` wherever a new tile would come in.
 */
import { expect, test } from 'vitest';
import { checkMove, type Direction, directionOf, newBoard, swipe } from './tiles';

/**
 * Cells not given are empty, so `board(1, 2)` is 1 and 2 in the top row and fourteen zeros.
 */
const board = (...first: number[]) => Array.from({ length: 16 }, (_, index) => first[index] ?? 0);
/**
 * Close to the top of the range, this picks the last empty cell, which is why the cases expect the
 * new tile at index 15.
 */
const last = () => 0.999;

test.each<[number[], Direction, number[], number]>([
  [[1, 1, 1, 1], 'left', [2, 2, 0, 0], 8],
  [[1, 1, 1, 1], 'right', [0, 0, 2, 2], 8],
  [[1, 0, 1, 2], 'left', [2, 2, 0, 0], 4],
  [[2, 1, 1, 0], 'left', [2, 2, 0, 0], 4],
  [[0, 0, 3, 0], 'left', [3, 0, 0, 0], 0],
])('%j swiped %s gives %j and a new tile', (line, direction, after, points) => {
  const swiped = swipe(board(...line), direction, last);
  expect([swiped.tiles.map(({ id }) => id), swiped.points]).toEqual([board(...after).fill(1, 15), points]);
});

test('a cell that is left and then merged on lists its steps in order', () => {
  // Both tiles stand in the first column, in rows 1 and 3. The nearer one moves 1 cell to the top,
  // then the other moves 3 and merges there into level 2.
  const { tiles, longest } = swipe(board(0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1), 'up', last);
  expect(longest).toBe(3);
  expect(tiles[0]!.aniList.slice(1)).toEqual([
    ['waitV', 1, 1],
    ['waitV', 3, 2, 1],
  ]);
  expect(tiles[4]!.aniList).toEqual([['up', 1, 0]]);
});

test('no tile is added where nothing moves, or the top is reached', () => {
  expect(swipe(board(1, 2), 'left').tiles.map(({ id }) => id)).toEqual(board(1, 2));
  const { tiles, isTop, points } = swipe(board(10, 10), 'left');
  expect([tiles.map(({ id }) => id), isTop, points]).toEqual([board(11), true, 2048]);
});

test('a full board is locked unless neighbours are equal; the ends of two rows are no neighbours', () => {
  // Indexes 3 and 4 both hold 2 but lie in different rows. Changing the first cell to 2 makes it
  // equal to its right and lower neighbours.
  const locked = [1, 2, 1, 2, 2, 1, 2, 1, 1, 2, 1, 2, 2, 1, 2, 1];
  expect([checkMove(locked), checkMove([2, ...locked.slice(1)])]).toEqual([false, true]);
  expect(newBoard(last).map(({ id }) => id)).toEqual(board(1, 1));
});

test('a short or exactly slanting move is no swipe', () => {
  const moves = [directionOf(30, 0), directionOf(80, -80), directionOf(-31, 5), directionOf(40, 50)];
  expect(moves).toEqual([undefined, undefined, 'left', 'down']);
});
