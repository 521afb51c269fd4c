/** Cells and points on the grid maps that count from 1. */
export class DragonUtils {
  /** The centre of a cell. */
  static getMapPosByDotPos(col: number, row: number, unitPix: number): [x: number, y: number] {
    return [(col - 0.5) * unitPix, (row - 0.5) * unitPix];
  }

  /** The cell of a point; for one beside the map the nearest cell at its border. */
  static getDotPosByMapPos(
    x: number,
    y: number,
    unitPix: number,
    colMax: number,
    rowMax: number,
  ): [col: number, row: number] {
    const lineOf = (at: number, last: number) => Math.min(Math.max(Math.floor(at / unitPix) + 1, 1), last);
    return [lineOf(x, colMax), lineOf(y, rowMax)];
  }

  /** One number for a cell, as long as the map has fewer than 100 columns. */
  static getDotKey(col: number, row: number): number {
    return 100 * row + col;
  }

  static getColAndRow(key: number): [col: number, row: number] {
    return [key % 100, Math.floor(key / 100)];
  }
}
