import { range } from '@sandbox/growth';
import type { GridPos } from '@/common/map/GridPos';

/** The map has three by three zones of ten by ten cells. */
const ZONE = 10;
export const SIDE = 3 * ZONE;

/** Rocks, each from one corner to the other. */
const ROCKS: readonly (readonly [left: number, top: number, right: number, bottom: number])[] = [
  [3, 5, 8, 5],
  [12, 2, 12, 7],
  [17, 6, 19, 7],
  [23, 4, 26, 4],
  [26, 5, 26, 8],
  [4, 12, 5, 16],
  [12, 12, 14, 12],
  [12, 13, 12, 14],
  [18, 15, 18, 18],
  [22, 13, 26, 13],
  [3, 23, 7, 23],
  [7, 24, 7, 26],
  [12, 21, 16, 21],
  [22, 20, 23, 25],
];

export function zoneAt({ x, y }: GridPos): number {
  const isRock = ROCKS.some(
    ([left, top, right, bottom]) => x >= left && x <= right && y >= top && y <= bottom,
  );
  const isInside = x >= 0 && y >= 0 && x < SIDE && y < SIDE;
  return isInside && !isRock ? 1 + Math.floor(x / ZONE) + 3 * Math.floor(y / ZONE) : 0;
}

export const freeCells: readonly GridPos[] = range(0, SIDE * SIDE - 1)
  .map((index) => ({ x: index % SIDE, y: Math.floor(index / SIDE) }))
  .filter(zoneAt);

/** The poison comes from the corners, and never to the middle: whoever loses a life needs a place to go on. */
export const POISON_ORDER = [1, 9, 3, 7, 2, 8, 4, 6];

export const mapRows = range(0, SIDE - 1).map((x) => ({
  zones: range(0, SIDE - 1)
    .map((y) => zoneAt({ x, y }))
    .join(),
}));

/** The same for the picture of the ground, a line for each row. */
export const plan = range(0, SIDE - 1)
  .map((y) =>
    range(0, SIDE - 1)
      .map((x) => (zoneAt({ x, y }) ? '.' : '#'))
      .join(''),
  )
  .join('\n');

export const zoneRows = range(0, 8).map((index) => ({
  poison: `${400 + 800 * (index % 3)},${400 + 800 * Math.floor(index / 3)}`,
}));
