import { addArrows } from '@/common/popup/addArrows';
import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';

/** The arrows of all lists in the valley. */
export function addDropArrows(screen: BaseView, scroller: Scroller, list: List): void {
  const arrows = addArrows(screen, scroller, list);
  arrows.setArrowSource('com_img_xialajt_png');
  arrows.setArrowDes(-30);
  arrows.setIsNest(true);
}
