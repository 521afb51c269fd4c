import type { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { CellMap } from './CellMap';
import type { CellIcon } from './MapMode';

/** A row of a chapter's map. Its cells are texts such as "4|12|1003": kind, icon and what the kind needs. */
export interface MapRow {
  /** Orders the rows; a cell's `y` is its place among them, from 1. */
  id: Numeric;
  chapter: Numeric;
  [column: `x${number}`]: Numeric | undefined;
}

/** What lies on a cell. */
export interface MapPosVo {
  posType: number;
  iconId: number;
  data: string;
}

/** The cells of a chapter that aren't empty, row by row. The caller may change them: they are read anew each time. */
export function readMapRows(table: Table<MapRow>, chapterId: Numeric, colMax: number): CellMap<MapPosVo> {
  const cells = new CellMap<MapPosVo>();
  const rows = [...table.where('chapter', chapterId)].sort((one, other) => Number(one.id) - Number(other.id));
  rows.forEach((row, index) => {
    for (let x = 1; x <= colMax; x++) {
      const text = row[`x${x}`];
      if (!text) continue;
      const [posType, iconId, data = ''] = String(text).split('|');
      cells.set({ x, y: index + 1 }, { posType: Number(posType), iconId: Number(iconId), data });
    }
  });
  return cells;
}

/** The picture of an icon id, and its scale. */
export interface IconRow {
  image?: string;
  zoom?: Numeric;
}

export function iconOf(icons: Table<IconRow>, iconId: Numeric | undefined): CellIcon | undefined {
  const row = icons.get(iconId);
  return row && { icon: row.image, zoom: Number(row.zoom) || 1 };
}
