import type { PointData } from 'pixi.js';
import type { GridPos } from '@/common/map/GridPos';

/** The sizes of a map whose odd rows are shifted to the right, in points. */
export interface LatticeSizes {
  readonly colMax: number;
  readonly rowMax: number;
  readonly gWidth: number;
  readonly gHight: number;
  /** How far odd rows are shifted. */
  readonly deviation: number;
  readonly bgWidth: number;
  readonly bgHeight: number;
}

/** Cells and points of staggered rows. `origin` is the number of the first row and column. */
export class Lattice {
  constructor(
    readonly sizes: LatticeSizes,
    readonly origin: number,
  ) {}

  getDeviationValue(row: number): number {
    return row % 2 ? this.sizes.deviation : 0;
  }

  centreOf({ x, y }: GridPos): PointData {
    const { gWidth, gHight } = this.sizes;
    return {
      x: (x - this.origin + 0.5) * gWidth + this.getDeviationValue(y),
      y: (y - this.origin + 0.5) * gHight,
    };
  }

  /** The cell under a point, or the nearest one of the map. */
  cellAt(point: PointData): GridPos {
    const { gWidth, gHight, colMax, rowMax } = this.sizes;
    const within = (index: number, count: number) => Math.min(count - 1, Math.max(0, index)) + this.origin;
    const row = Math.floor(point.y / gHight);
    const column = Math.floor((point.x - this.getDeviationValue(row + this.origin)) / gWidth);
    return { x: within(column, colMax), y: within(row, rowMax) };
  }

  /** The four cells that touch one from above and below. */
  diagonalsOf({ x, y }: GridPos): GridPos[] {
    const left = this.getDeviationValue(y) ? x : x - 1;
    return [y - 1, y + 1].flatMap((row) => [left, left + 1].map((column) => ({ x: column, y: row })));
  }
}
