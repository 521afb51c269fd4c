import { clock } from '../clock';
import type { TextUser } from './textTextures';

/** Milliseconds after which a text that left the stage gives its picture back. */
const REST = 60_000;

/** Texts off the stage and when they left, the earliest first. */
const resting = new Map<TextUser, number>();

/** A text left the stage, perhaps to come back soon, perhaps dropped by its owner. */
export function rest(text: TextUser): void {
  resting.delete(text);
  resting.set(text, clock.now());
}

/** A text is back, or gone for good. */
export function wake(text: TextUser): void {
  resting.delete(text);
}

clock.onFrame('render', () => {
  for (const [text, since] of resting) {
    if (clock.now() - since < REST) return;
    resting.delete(text);
    text.forget();
  }
});
