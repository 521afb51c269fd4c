import { clock } from '@/engine/clock';
import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import type { BaseView } from '@/framework/view/BaseView';
import { revealCell } from './revealCell';

/** For a screen's `open`: its list begins at the row that is chosen already, which its button acts on. */
export function openAtChoice<Item>(
  screen: BaseView,
  scroller: Scroller,
  list: List,
  isChosen: (item: Item) => unknown,
): void {
  scroller.scrollY = 0;
  // By then `refresh` has filled the list.
  clock.beforeRender(() => {
    const index = (list.items.items as readonly Item[]).findIndex(isChosen);
    if (index < 0 || !screen.isShow()) return;
    // A new screen has no size before it is laid out.
    screen.validateNow();
    revealCell(scroller, list, index);
  });
}
