import type { PointData } from 'pixi.js';
import type { Grid } from '@/common/map/Grid';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { distanceBetween } from '@/framework/helpers/MathUtils';

export interface Flight {
  /** The last free cell, and the one that stood in the way behind it. */
  end: GridPos;
  blocked?: GridPos;
}

/** How far a straight flight gets. It is tried in steps of half a cell. */
export function flightOf(
  grid: Grid,
  from: PointData,
  to: PointData,
  blocks: (cell: GridPos) => boolean,
): Flight {
  const distance = distanceBetween(from, to);
  let end = grid.cellAt(from);
  for (let flown = 0; flown < distance; ) {
    flown = Math.min(distance, flown + grid.param.unitPix / 2);
    const share = flown / distance;
    const cell = grid.cellAt({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
    if (isSameCell(cell, end)) continue;
    if (blocks(cell)) return { end, blocked: cell };
    end = cell;
  }
  return { end };
}
