/** A cell of a grid map as servers and tables name it: `x` is its column, `y` its row. */
export interface GridPos {
  readonly x: number;
  readonly y: number;
}

export function isSameCell(one: GridPos | undefined, other: GridPos | undefined): boolean {
  return one !== undefined && one.x === other?.x && one.y === other.y;
}
