import { MapType } from './TeavenlyTowerConst';

/** What lies on a cell: `k` is one of `MapType`, `v` its direction from 1 to 4, turning clockwise. */
export interface Channel {
  k: number;
  v: number;
}

/** Columns and rows count from 1. */
export interface BoardCell {
  x: number;
  y: number;
  pair: Channel;
}

export const COLUMNS = 5;

/** The sides of a cell, clockwise from the top. */
const SIDES = [
  [0, -1],
  [1, 0],
  [0, 1],
  [-1, 0],
] as const;
const LEFT = 3;

/** In direction 1 a straight channel runs from side to side, a bend from the top to the right. */
function openSides({ k, v }: Channel): number[] {
  return (k === MapType.map1 ? [1, 3] : [0, 1]).map((side) => (side + v - 1) % SIDES.length);
}

/** The cells that the flow reaches from the entrance, and the row in which it leaves on the right, if it does. */
export function traceFlow(
  board: readonly BoardCell[],
  entrance: number,
): { cells: BoardCell[]; exit?: number } {
  const cells: BoardCell[] = [];
  let at = { x: 1, y: entrance, from: LEFT };
  while (at.x <= COLUMNS) {
    const { x, y, from } = at;
    const cell = board.find((one) => one.x === x && one.y === y);
    const sides = cell ? openSides(cell.pair) : [];
    const out = sides.find((side) => side !== from) ?? from;
    const step = SIDES[out];
    if (!cell || !step || !sides.includes(from)) return { cells };
    cells.push(cell);
    at = { x: x + step[0], y: y + step[1], from: (out + 2) % SIDES.length };
  }
  return { cells, exit: at.y };
}
