import type { GridPos } from '@/common/map/GridPos';

/** What lies on a cell of a puzzle map. */
export const CellType = {
  road: 0,
  obs: 1,
  enter: 2,
  exit: 3,
  realPos: 4,
  falsePos: 5,
  npc: 6,
  jyNpc: 7,
  trap: 8,
  chest: 9,
  seniorChest: 10,
  spring: 11,
  walk: 12,
  /** The treasure, and the picture puzzle that shows the way to it. */
  bz: 13,
  cbt: 14,
  /** The mechanisms: words, compass, lamps. */
  tcJg: 15,
  lpJg: 16,
  ddJg: 17,
} as const;

/** A closed point is used up, and a road from then on. */
export const GridState = { OPEN: 0, CLOSE: 1 } as const;

/** How far a puzzle is: the first two refuse the player. */
export const PuzzleStage = { hidden: 0, sealed: 1, ready: 2, begun: 3 } as const;

/** How the picture puzzle ends. */
export const MapEnd = { solved: 1, givenUp: 2 } as const;

export const FourMapConst = { unitPix: 80, colMax: 9 } as const;

/** A square of the word puzzle: none at all, a gap, a given character, one that the player has put there. */
export const FillVancancyType = { notvis: 0, clear: 1, none: 2, fill: 3 } as const;

/** How a piece of a picture comes to its place. */
export const HiElevenSpellItemType = { none: 0, up: 1, down: 2, left: 3, right: 4, wait: 5 } as const;

/** A cell as the server names it: "4:5". */
export const cellText = ({ x, y }: GridPos): string => `${x}:${y}`;

export function readCell(text: string): GridPos {
  const [x = 0, y = 0] = text.split(':').map(Number);
  return { x, y };
}
