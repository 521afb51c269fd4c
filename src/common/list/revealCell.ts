import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';

/** Scrolls a row of cells sideways if this one isn't seen whole. */
export function revealCell(scroller: Scroller, list: List, index: number): void {
  scroller.validateNow();
  const { x, width } = list.placeOf(index);
  if (x < scroller.scrollX || x + width > scroller.scrollX + scroller.width) scroller.scrollX = x;
}
