import type { Point } from '@/framework/helpers/MathUtils';

/** The digs of a chapter as the server keeps them: the search range, the dug cells and the last hint. */
export interface DigRecord {
  pos: string;
  melon: string;
  text: string;
}

/** The first and last column and row in which the mole can still be. */
export interface SearchRange {
  minX: number;
  minY: number;
  maxX: number;
  maxY: number;
}

export type Direction = 'down' | 'up' | 'right' | 'left';

export const NO_DIGS: DigRecord = { pos: '', melon: '', text: '' };

export function readRecord(said: string): DigRecord {
  const [pos = '', melon = '', text = ''] = said.split('|');
  return { pos, melon, text };
}

export function writeRecord({ pos, melon, text }: DigRecord): string {
  return [pos, melon, text].join('|');
}

/** A cell from its column and row. */
export function readCell(said: string, separator = ','): Point {
  const [x = Number.NaN, y = Number.NaN] = said.split(separator).map(Number);
  return { x, y };
}

export function dugCells({ melon }: DigRecord): Point[] {
  return melon ? melon.split(',').map((cell) => readCell(cell, ':')) : [];
}

/** Before the first dig that is the whole field. */
export function rangeOf({ pos }: DigRecord, side: number): SearchRange {
  const [minX = 0, minY = 0, maxX = side - 1, maxY = side - 1] = pos ? pos.split(',').map(Number) : [];
  return { minX, minY, maxX, maxY };
}

export function isInRange({ x, y }: Point, { minX, minY, maxX, maxY }: SearchRange): boolean {
  return minX <= x && x <= maxX && minY <= y && y <= maxY;
}

/** What a miss tells. It narrows the range on one axis only, rows first. */
export function narrow(range: SearchRange, dug: Point, mole: Point): [SearchRange, Direction] {
  if (mole.y > dug.y) return [{ ...range, minY: dug.y + 1 }, 'down'];
  if (mole.y < dug.y) return [{ ...range, maxY: dug.y - 1 }, 'up'];
  if (mole.x > dug.x) return [{ ...range, minX: dug.x + 1 }, 'right'];
  return [{ ...range, maxX: dug.x - 1 }, 'left'];
}

export function withDig({ melon }: DigRecord, { x, y }: Point, range: SearchRange, hint: string): DigRecord {
  return {
    pos: [range.minX, range.minY, range.maxX, range.maxY].join(','),
    melon: `${melon && `${melon},`}${x}:${y}`,
    text: hint,
  };
}
