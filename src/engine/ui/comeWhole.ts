import type { Container } from 'pixi.js';
import { clock } from '../clock';
import { Image } from './Image';

/** The longest that a screen waits for its pictures, in milliseconds: so long, a tap still seems to be answered at once. */
const PATIENCE = 250;

/**
 * Keeps what opens over a screen out of sight until its pictures are there, so that it doesn't come in pieces. On a slow
 * line it then shows what there is.
 */
export function comeWhole(popup: Container, shown: () => void): void {
  popup.culled = true;
  whenWhole(popup, () => {
    popup.culled = false;
    shown();
  });
}

/** Calls back before the frame in which a screen has the pictures that it opens with, or can't wait for them any longer. */
export function whenWhole(screen: Container, isWhole: () => void): void {
  const end = clock.now() + PATIENCE;
  // This comes after the layout, which makes the cells of lists.
  const stop = clock.onFrame('layout', () => {
    if (screen.parent && clock.now() < end && isComing(screen)) return;
    stop();
    isWhole();
  });
}

function isComing(part: Container): boolean {
  if (!part.visible) return false;
  return (part instanceof Image && part.isComing) || part.children.some(isComing);
}
