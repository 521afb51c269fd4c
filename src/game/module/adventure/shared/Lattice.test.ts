/*
 * Checks the cell arithmetic of `Lattice` for maps whose numbering starts at 0 and at 1. The shift
 * follows the row's number, not its position, so the topmost row is shifted only when counting
 * from 1.
 */
import { expect, test } from 'vitest';
import { Lattice } from './Lattice';

const sizes = { gWidth: 100, gHight: 80, deviation: 50, colMax: 5, rowMax: 5, bgWidth: 0, bgHeight: 0 };

test('odd rows are shifted, whatever the first row is called', () => {
  const [fromZero, fromOne] = [new Lattice(sizes, 0), new Lattice(sizes, 1)];
  expect(fromZero.centreOf({ x: 2, y: 1 })).toEqual({ x: 300, y: 120 });
  expect(fromZero.centreOf({ x: 2, y: 0 })).toEqual({ x: 250, y: 40 });
  expect(fromOne.centreOf({ x: 1, y: 1 })).toEqual({ x: 100, y: 40 });
  expect(fromZero.cellAt({ x: 260, y: 100 })).toEqual({ x: 2, y: 1 });
  // The shift takes 50 off, so 10 gives column -1, which is clamped to 0.
  expect(fromZero.cellAt({ x: 10, y: 100 })).toEqual({ x: 0, y: 1 });
  expect(fromOne.diagonalsOf({ x: 3, y: 3 }).map(({ x }) => x)).toEqual([3, 4, 3, 4]);
  expect(fromOne.diagonalsOf({ x: 3, y: 2 }).map(({ x }) => x)).toEqual([2, 3, 2, 3]);
});
