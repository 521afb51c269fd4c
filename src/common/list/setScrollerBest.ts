import type { Box } from '@/engine/ui/Box';
import { CommArrow } from './CommArrow';
import type { CommScroller } from './CommScroller';

/**
 * Sizes a scroller for as many cells as there are, up to a number that may show a part of one more, and refreshes its
 * arrows.
 */
export function setScrollerBest(
  target: Box,
  items: readonly unknown[],
  maxCount: number,
  cellSize: number,
  gap: number,
  arrows?: CommScroller | CommArrow,
  isVertical = false,
  extra = 0,
): void {
  const count = Math.min(maxCount, items.length);
  const size = cellSize * count + Math.max(0, count - 1) * gap + extra;
  if (isVertical) target.height = size;
  else target.width = size;
  arrows?.validateNow();
  if (arrows instanceof CommArrow) arrows.onChangeEnd();
  else arrows?.changeScr();
}
