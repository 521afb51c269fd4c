import type { Container, Rectangle } from 'pixi.js';
import { clock } from '../clock';
import { areaOf } from './areaOf';
import { Cell } from './Cell';
import { wordsOf } from './FormerRows';
import { PlainButton } from './PlainButton';

/** The longest that the reply to a tap takes, in milliseconds. */
const PATIENCE = 10_000;

/** The button that was tapped last, as it stood there. */
export class TappedButton {
  readonly area: Rectangle;
  readonly time = clock.now();
  readonly #words: string;

  private constructor(
    private readonly button: PlainButton,
    /** The screen that it lies in. */
    private readonly screen: Container | undefined,
  ) {
    this.area = areaOf(button);
    this.#words = saidBy(button);
  }

  /** The button on the way of a tap, which begins with the stage. Lists tell by themselves what becomes of their rows. */
  static on(path: readonly Container[], screen: Container | undefined): TappedButton | undefined {
    const button = buttonOn(path);
    const isInList = path.some((part) => part instanceof Cell && part.itemIndex >= 0);
    return button && !isInList ? new TappedButton(button, screen) : undefined;
  }

  /** Whether nothing can come of the tap any more: it was too long ago, or its screen has closed. */
  get isOver(): boolean {
    return clock.now() - this.time > PATIENCE || this.screen?.parent === null;
  }

  /** Whether it says something else by now, or is gone. */
  get hasChanged(): boolean {
    return !isShown(this.button) || saidBy(this.button) !== this.#words;
  }

  /** Whether a tap has met one that says the same: some screens make theirs anew. */
  isStillOn(path: readonly Container[]): boolean {
    const button = buttonOn(path);
    return button?.constructor === this.button.constructor && saidBy(button) === this.#words;
  }
}

function buttonOn(path: readonly Container[]): PlainButton | undefined {
  return path.findLast((part) => part instanceof PlainButton);
}

const saidBy = (button: Container) => wordsOf(button).join();

function isShown(button: PlainButton): boolean {
  for (let at: Container | null = button; at; at = at.parent) if (!at.visible) return false;
  return button.onStage;
}
