import type { TweenChain } from '@/engine/motion/TweenChain';
import type { Box } from '@/engine/ui/Box';
import { centreOf } from '@/framework/DisplayUtils';
import type { BaseView } from '@/framework/view/BaseView';

/** Milliseconds in which the words that ask for a tap come, and in which they go. */
const BREATH = 1200;

/** Opens the panel of a result like a scroll. What is chained on comes when it is open. */
export function unfold(screen: BaseView & { panelGp: Box }): TweenChain<Box> {
  const panel = screen.panelGp;
  panel.validateNow();
  panel.origin.copyFrom(centreOf(panel));
  return screen.tween(panel).set({ scaleY: 0.12 }).to({ scaleY: 1.02 }, 330).to({ scaleY: 1 }, 90);
}

/** Lets the words that ask for a tap come and go. */
export function breathe(screen: BaseView, hint: Box): void {
  screen.tween(hint, { loop: true }).set({ alpha: 0 }).to({ alpha: 1 }, BREATH).to({ alpha: 0 }, BREATH);
}
