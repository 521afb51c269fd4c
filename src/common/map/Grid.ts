import type { PointData } from 'pixi.js';
import type { Rectangle } from '@/framework/helpers/MathUtils';
import { DragonUtils } from './DragonUtils';
import type { GridPos } from './GridPos';

/** The measures of a kind of map, in points and cells. */
export interface MapParam {
  /** The edge of a cell. */
  unitPix: number;
  /** How many columns and rows there are. */
  colMax: number;
  rowMax: number;
  /** The number of the first column and row; 1 unless given. */
  firstCell?: 0 | 1;
  /** The first and last columns and rows of the fog; those of the map unless given. */
  darkColMin?: number;
  darkColMax?: number;
  darkRowMin?: number;
  darkRowMax?: number;
  /** The background, in whose middle the cells lie, and whether its picture is stretched to that size. */
  bgWidth: number;
  bgHeight: number;
  bgIsFixBgGrp?: boolean;
}

/** What bars cover of a layer above and below, in points. */
export interface Bars {
  top: number;
  bottom: number;
}

/** Where the cells of a map lie, in points from its top left corner. */
export class Grid {
  readonly first: number;

  constructor(readonly param: MapParam) {
    this.first = param.firstCell ?? 1;
  }

  /** All cells, row by row. */
  get cells(): GridPos[] {
    const { colMax, rowMax } = this.param;
    return cellsBetween(this.first, this.first + colMax - 1, this.first, this.first + rowMax - 1);
  }

  /** The box of the cells, in the middle of the background. */
  get box(): Rectangle {
    const { unitPix, colMax, rowMax, bgWidth, bgHeight } = this.param;
    const [width, height] = [unitPix * colMax, unitPix * rowMax];
    return { x: (bgWidth - width) / 2, y: (bgHeight - height) / 2, width, height };
  }

  /** Where the background stands when a point among the cells is in the middle of a layer. */
  viewOn({ x, y }: PointData, layer: { width: number; height: number }): PointData {
    const { box } = this;
    return { x: layer.width / 2 - x - box.x, y: layer.height / 2 - y - box.y };
  }

  /**
   * Where it stands when as much as possible is to be seen between the bars: all cells if there is room for them, else
   * those around a point, as far as the edges of the background allow.
   */
  viewAround(
    { x, y }: PointData,
    layer: { width: number; height: number },
    { top, bottom }: Bars,
  ): PointData {
    const { box, param } = this;
    return {
      x: placeOf(x, box.x, box.width, param.bgWidth, layer.width),
      y: top + placeOf(y, box.y, box.height, param.bgHeight, layer.height - top - bottom),
    };
  }

  contains({ x, y }: GridPos): boolean {
    const { first, param } = this;
    return x >= first && y >= first && x < first + param.colMax && y < first + param.rowMax;
  }

  centreOf(cell: GridPos): PointData {
    const shift = 1 - this.first;
    const [x, y] = DragonUtils.getMapPosByDotPos(cell.x + shift, cell.y + shift, this.param.unitPix);
    return { x, y };
  }

  /** The cell of a point; for one beside the map the nearest. */
  cellAt({ x, y }: PointData): GridPos {
    const { unitPix, colMax, rowMax } = this.param;
    const [col, row] = DragonUtils.getDotPosByMapPos(x, y, unitPix, colMax, rowMax);
    return { x: col - 1 + this.first, y: row - 1 + this.first };
  }
}

/** Along one axis: where the background begins, whose cells begin at `start` and are `length` long. */
function placeOf(point: number, start: number, length: number, background: number, room: number): number {
  if (length <= room) return (room - length) / 2 - start;
  return Math.max(room - background, Math.min(0, room / 2 - start - point));
}

/** The cells of a block, row by row, its borders included. */
export function cellsBetween(left: number, right: number, top: number, bottom: number): GridPos[] {
  const cells: GridPos[] = [];
  for (let y = top; y <= bottom; y++) for (let x = left; x <= right; x++) cells.push({ x, y });
  return cells;
}
