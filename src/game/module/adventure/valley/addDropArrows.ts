import { addArrows } from '@/common/popup/addArrows';
import type { Box } from '@/engine/ui/Box';
import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';

/** The arrows of all that scrolls in the valley. */
export function addDropArrows(screen: BaseView, scroller: Scroller, content: Box): void {
  const arrows = addArrows(screen, scroller, content);
  arrows.setArrowSource('com_img_xialajt_png');
  arrows.setArrowDes(-30);
  arrows.setIsNest(true);
}
