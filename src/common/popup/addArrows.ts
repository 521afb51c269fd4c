import type { Box } from '@/engine/ui/Box';
import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';
import { CommScroller } from '../list/CommScroller';

/**
 * Shows with arrows, until the screen closes, that a list or a text goes on beyond its edges. The offset is how far from
 * those they stand inwards.
 */
export function addArrows(
  screen: Pick<BaseView, 'own'>,
  scroller: Scroller,
  content: Box,
  offset = -20,
): CommScroller {
  const arrows = new CommScroller(scroller, content);
  arrows.setArrowDes(offset);
  screen.own(() => arrows.destroy());
  return arrows;
}
