import type { Box } from '@/engine/ui/Box';
import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';
import { CommScroller } from './CommScroller';

/** Gives a list the drop-down arrows, until its screen closes. */
export function addListArrows(screen: Pick<BaseView, 'own'>, scroller: Scroller, list: Box): CommScroller {
  const arrows = new CommScroller(scroller, list);
  arrows.setArrowSource('com_img_xialajt_png');
  screen.own(() => arrows.destroy());
  return arrows;
}
