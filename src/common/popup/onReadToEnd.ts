import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';

/** Calls whenever the player has scrolled a list to its end. */
export function onReadToEnd(screen: BaseView, scroller: Scroller, call: () => void): void {
  screen.listen(scroller, 'scrollend', () => {
    if (scroller.outOfView.down < 1) call();
  });
}
