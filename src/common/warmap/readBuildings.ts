import type { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { CellMap } from '../map/CellMap';
import { cellsBetween } from '../map/Grid';

/** A row of a war map, under its number. A cell names the building whose top left corner lies there. */
export type BuildingRow = { [column: `x${number}`]: Numeric | undefined };

/** What covers a cell. */
export interface BuildingCell {
  /** The id of the building. */
  eventId: number;
  /** True on its anchor, the top left cell. */
  isMain: boolean;
}

/**
 * The cells that buildings cover, each as many columns and rows as its `grid` says: "2,3". Where two overlap the one
 * further down or to the right has the cell. An id without a building covers nothing.
 */
export function readBuildings<Building extends { grid?: Numeric }>(
  map: Table<BuildingRow>,
  buildings: Table<Building>,
  colMax: number,
): CellMap<BuildingCell> {
  const cells = new CellMap<BuildingCell>();
  for (const [key, row] of map.entries) {
    const y = Number(key);
    for (let x = 1; x <= colMax; x++) {
      const eventId = Number(row[`x${x}`]);
      const building = eventId ? buildings.get(eventId) : undefined;
      if (!building) continue;
      const [columns, rows] = String(building.grid).split(',').map(Number);
      for (const cell of cellsBetween(x, x + (columns || 1) - 1, y, y + (rows || 1) - 1))
        cells.set(cell, { eventId, isMain: cell.x === x && cell.y === y });
    }
  }
  return cells;
}
