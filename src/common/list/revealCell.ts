import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';

/** Scrolls a cell to the start if it isn't seen whole. */
export function revealCell(scroller: Scroller, list: List, index: number): void {
  scroller.validateNow();
  const { x, y, width, height } = list.placeOf(index);
  const { scrollX, scrollY } = scroller;
  if (x < scrollX || x + width > scrollX + scroller.width) scroller.scrollX = x;
  // Rows keep the distance from the edge that the first one has.
  if (y < scrollY || y + height > scrollY + scroller.height) scroller.scrollY = y - list.placeOf(0).y;
}
