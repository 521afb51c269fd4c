import { Ease } from '@/engine/motion/Ease';
import type { TweenChain } from '@/engine/motion/TweenChain';
import { removeTweens, tween } from '@/engine/motion/tween';
import type { Box } from '@/engine/ui/Box';
import { Rect } from '@/engine/ui/Rect';
import { centreOf } from '@/framework/DisplayUtils';
import type { BaseView } from '@/framework/view/BaseView';

/** Milliseconds in which the words that ask for a tap come, and in which they go. */
const BREATH = 1200;
/** Milliseconds in which the ground comes, and in which it goes. */
const DUSK = 250;

/** What a result that has just closed leaves of its ground. */
let leaving: Rect | undefined;

/**
 * Opens a result: its panel like a scroll, over a ground that lets the page below be felt. What is chained on comes when
 * the panel is open.
 */
export function unfold(screen: BaseView & { coverRect: Rect; panelGp: Box }): TweenChain<Box> {
  darken(screen, screen.coverRect);
  return unroll(screen, screen.panelGp);
}

/** Opens the panel of a popup like a scroll. */
export function unroll(screen: BaseView, panel: Box): TweenChain<Box> {
  panel.validateNow();
  panel.origin.copyFrom(centreOf(panel));
  return screen.tween(panel).set({ scaleY: 0.12 }).to({ scaleY: 1.02 }, 330).to({ scaleY: 1 }, 90);
}

/** Lets the words that ask for a tap come and go. */
export function breathe(screen: BaseView, hint: Box): void {
  screen.tween(hint, { loop: true }).set({ alpha: 0 }).to({ alpha: 1 }, BREATH).to({ alpha: 0 }, BREATH);
}

/** Results that follow one another, as of a draw and the next, share one darkness: the page doesn't flash between them. */
function darken(screen: BaseView, ground: Rect): void {
  const alpha = leaving?.alpha ?? 0;
  clear();
  screen.tween(ground).set({ alpha }).to({ alpha: 1 }, DUSK, Ease.quadOut);
  screen.own(() => leave(screen, ground));
}

function leave(screen: BaseView, { left, right, top, bottom, fillColor, fillAlpha, alpha }: Rect): void {
  clear();
  leaving = Object.assign(new Rect(), { left, right, top, bottom, fillColor, fillAlpha, alpha });
  leaving.eventMode = 'none';
  screen.myParent.addChildAt(leaving, screen.myParent.getChildIndex(screen));
  tween(leaving).to({ alpha: 0 }, DUSK, Ease.quadIn).call(clear);
}

function clear(): void {
  removeTweens(leaving);
  leaving?.destroy();
  leaving = undefined;
}
