import type { PointData } from 'pixi.js';
import { Grid } from '@/common/map/Grid';
import type { GridPos } from '@/common/map/GridPos';
import { ALL_STEPS, type SearchOptions, searchRoute } from '@/common/map/searchRoute';
import { XianmoConfig } from '../XianmoConfig';
import { XianmoMapConst } from '../XianmoConst';

const STRAIGHT = 10;
const DIAGONAL = 14;

/** A diagonal step may cut the corner of a blocked cell. */
const RULES: SearchOptions = {
  steps: ALL_STEPS,
  canStep: (_from, to) => XianmoPathFind.isEffectiveArea(to),
  cost: (from, to) => (from.x === to.x || from.y === to.y ? STRAIGHT : DIAGONAL),
  estimate: (from, to) => STRAIGHT * Math.max(Math.abs(to.x - from.x), Math.abs(to.y - from.y)),
  leadsAnyway: true,
};

/** The ways over the battle map. Cells count from 1. */
export class XianmoPathFind {
  static readonly grid = new Grid(XianmoMapConst);

  static isEffectiveArea(cell: GridPos): boolean {
    return XianmoConfig.getCellValue(cell) !== 0;
  }

  /**
   * The cells from a point of the map to a cell, without the first. One that can't be reached gives the way to the
   * last cell that was tried; one beside the map gives none.
   */
  static findCells(from: PointData, to: GridPos): GridPos[] {
    const start = this.grid.cellAt(from);
    const isOnMap = ({ x, y }: GridPos) => XianmoConfig.mapList[y - 1]?.[x - 1] !== undefined;
    return isOnMap(start) && isOnMap(to) ? searchRoute(start, to, RULES) : [];
  }

  /** The same as points of the map. */
  static findPath(from: PointData, to: GridPos): PointData[] {
    return this.findCells(from, to).map((cell) => this.grid.centreOf(cell));
  }

  /** Where one stops on the way to a cell: at this step from its end, or on the cell if the way is shorter. */
  static stopBefore(from: PointData, to: GridPos, fromEnd: number): GridPos {
    return this.findCells(from, to).at(-fromEnd) ?? to;
  }
}
