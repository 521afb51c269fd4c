import { addArrows } from '@/common/popup/addArrows';
import type { Box } from '@/engine/ui/Box';
import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';

/** The arrows of all that scrolls in the valley, whose rows scroll too. */
export function addDropArrows(screen: BaseView, scroller: Scroller, content: Box): void {
  addArrows(screen, scroller, content, -30).setIsNest(true);
}
