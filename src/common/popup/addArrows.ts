import type { Box } from '@/engine/ui/Box';
import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';
import { CommScroller } from '../list/CommScroller';

/** Shows with arrows, until the popup closes, that a text goes on beyond its edges. */
export function addArrows(popup: BaseView, scroller: Scroller, content: Box, offset = -20): CommScroller {
  const arrows = new CommScroller(scroller, content);
  arrows.setArrowDes(offset);
  popup.own(() => arrows.destroy());
  return arrows;
}
