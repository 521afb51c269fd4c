import { Fog } from './Fog';
import { cellsBetween } from './Grid';
import type { GridPos } from './GridPos';

/**
 * Fog with soft edges: the nine cells around the player clear, and the ring beyond them fades. It lifts at the corners
 * where four cells meet, and a cell's value has a bit for each of its own: 1 at the lower right, 2 at the lower left, 4
 * at the upper right, 8 at the upper left. The outermost cells of the fog never clear, so it should reach beyond the map.
 */
export class DragonMapDark extends Fog {
  protected override seenFrom({ x, y }: GridPos): [GridPos, number][] {
    const { left, right, top, bottom } = this.bounds;
    const corners = cellsBetween(
      Math.max(x - 2, left),
      Math.min(x + 1, right - 1),
      Math.max(y - 2, top),
      Math.min(y + 1, bottom - 1),
    );
    return corners.flatMap((corner): [GridPos, number][] => [
      [corner, 1],
      [{ x: corner.x + 1, y: corner.y }, 2],
      [{ x: corner.x, y: corner.y + 1 }, 4],
      [{ x: corner.x + 1, y: corner.y + 1 }, 8],
    ]);
  }
}
