import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';
import { addArrows } from './addArrows';

/** Gives a list its arrows, and calls whenever the player has scrolled to its end. */
export function onReadToEnd(screen: BaseView, scroller: Scroller, list: List, call: () => void): void {
  addArrows(screen, scroller, list);
  screen.listen(scroller, 'scrollend', () => {
    if (scroller.outOfView.down < 1) call();
  });
}
