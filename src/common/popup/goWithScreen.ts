import { App } from '@/framework/App';
import type { BaseView } from '@/framework/view/BaseView';
import { isWithin } from '@/framework/view/Lifetime';
import { LayerManager } from '@/framework/view/layers';

/**
 * Lets a popup that asks something go with the screen on which it asks: news, the end of a time or a lost connection may
 * close that. Who closes his own screen in the step in which he asks means the one below.
 */
export async function goWithScreen(
  popup: BaseView,
  about?: BaseView,
  go = () => popup.closeSelf(),
): Promise<void> {
  await Promise.resolve();
  const screen = about ?? screenBelow(popup);
  if (!screen) return;
  popup.listen(screen, 'removed', () => {
    // Of two questions that were asked in one step both are waiting here.
    if (popup.isShow()) go();
  });
}

/** The topmost screen or sub-screen below a popup. Nobody asks on what lets taps through, such as a bar or an effect. */
function screenBelow(popup: BaseView): BaseView | undefined {
  const screens = App.ViewManager.openViews.filter(({ isSolid }) => isSolid);
  const stack = Object.values(LayerManager).flatMap((layer) => layer.children);
  for (const top of stack.slice(0, stack.indexOf(popup)).reverse()) {
    const screen = screens.findLast((one) => isWithin(one, top));
    if (screen) return screen;
  }
  return undefined;
}
