import { addArrows } from '@/common/popup/addArrows';
import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';

/** Gives a list its arrows, and calls once each time that the player has dragged it to its end. */
export function onReadToEnd(screen: BaseView, scroller: Scroller, list: List, call: () => void): void {
  let isDragged = false;
  screen.listen(scroller, 'scrollstart', () => {
    isDragged = true;
  });
  addArrows(screen, scroller, list).setEndCallback(() => {
    if (!isDragged) return;
    isDragged = false;
    call();
  });
}
