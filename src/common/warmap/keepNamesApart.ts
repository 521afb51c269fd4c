import type { PointData } from 'pixi.js';
import type { Box } from '@/engine/ui/Box';

/** A figure on a map, and its name, which stands at the same place over each of them. */
interface Named extends PointData {
  readonly nameGp: Box;
}

/** Hides each name that would lie over one before it in the list, which begins with whom the player must find. */
export function keepNamesApart(figures: Iterable<Named>): void {
  const shown: Named[] = [];
  for (const figure of figures) {
    const { x, y, nameGp } = figure;
    nameGp.visible = !shown.some(
      (other) =>
        Math.abs(other.x - x) < (other.nameGp.width + nameGp.width) / 2 &&
        Math.abs(other.y - y) < nameGp.height,
    );
    if (nameGp.visible) shown.push(figure);
  }
}
