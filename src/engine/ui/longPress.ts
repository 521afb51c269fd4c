import type { Container, FederatedPointerEvent } from 'pixi.js';
import { clock } from '../clock';
import { isBox } from './Box';
import { addPressed, removePressed } from './press';

/** Milliseconds. */
const HOLD = 500;

/**
 * Calls when a finger has stayed on an object for a while. The tap that ends such a press is none; a drag
 * ends it before its time. Returns a function that ends the watch.
 */
export function onLongPress(target: Container, call: () => void): () => void {
  let stopWaiting: (() => void) | undefined;
  let isHandled = false;
  const press = {
    release() {
      stopWaiting?.();
      stopWaiting = undefined;
      removePressed(press);
    },
  };
  const down = () => {
    press.release();
    addPressed(press);
    isHandled = false;
    const due = clock.now() + HOLD;
    stopWaiting = clock.onFrame('timers', () => {
      if (clock.now() < due) return;
      press.release();
      isHandled = true;
      call();
    });
  };
  const tap = (event: FederatedPointerEvent) => {
    if (isHandled) event.stopImmediatePropagation();
  };
  const listeners = {
    pointerdown: down,
    pointerup: press.release,
    pointerupoutside: press.release,
    pointercancel: press.release,
    [isBox(target) ? 'removedFromStage' : 'removed']: press.release,
    // On the way down, before the listeners inside, and at the target itself, where PixiJS asks a lone listener anyway.
    pointertapcapture: tap,
    pointertap: tap,
  };
  target.eventMode = 'static';
  const entries = Object.entries(listeners) as ['pointerdown', () => void][];
  for (const [event, listener] of entries) target.on(event, listener);
  return () => {
    press.release();
    for (const [event, listener] of entries) target.off(event, listener);
  };
}
