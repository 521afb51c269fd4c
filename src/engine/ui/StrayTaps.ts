import type { Container, FederatedPointerEvent, PointData } from 'pixi.js';
import { clock } from '../clock';

/** How far from the first tap, in points, another one counts as its repetition. */
const NEAR = 48;
/** Milliseconds without a tap after which the player means the next one, and the longest that taps are dropped. */
const PAUSE = 400;
const LONGEST = 1000;
/** The pause after a purchase: whoever goes on pressing in that rhythm must not pay for the next thing too. */
const PAUSE_AFTER_DECISION = 1000;

/**
 * When a tap has changed what lies under the finger, the taps that follow quickly were meant for what was there before.
 * They are dropped. Presses and drags go through.
 */
export class StrayTaps {
  /** Points of the window for one of the stage. */
  scale = 1;
  /** Where the tap is whose listeners are running. */
  #current: PointData | undefined;
  #guarded: { place: PointData; last: number; pause: number; end: number } | undefined;
  readonly #fields = new WeakSet<Container>();

  /** Something else lies under the finger now. It counts only when a tap has done that. */
  guard(): void {
    this.#guard(PAUSE, LONGEST);
  }

  /** The same where the tap has decided something, as on a purchase: more must not follow from pressing on. */
  guardDecision(): void {
    this.#guard(PAUSE_AFTER_DECISION, Number.POSITIVE_INFINITY);
  }

  /** Lets every tap reach the field of a game, and all that lies in it. */
  allow(field: Container): void {
    this.#fields.add(field);
  }

  /** Hands a tap on, unless it is a stray one. */
  filter(tap: FederatedPointerEvent, deliver: () => void): void {
    if (this.#drops(tap)) return;
    this.#current = tap.global.clone();
    try {
      deliver();
    } finally {
      this.#current = undefined;
    }
  }

  #guard(pause: number, longest: number): void {
    const last = clock.now();
    if (this.#current) this.#guarded = { place: this.#current, last, pause, end: last + longest };
  }

  #drops(tap: FederatedPointerEvent): boolean {
    const guarded = this.#guarded;
    const now = clock.now();
    if (!guarded || now - guarded.last >= guarded.pause || now >= guarded.end) return false;
    const { x, y } = tap.global;
    if (Math.hypot(x - guarded.place.x, y - guarded.place.y) > NEAR * this.scale) {
      // The player has turned to something else.
      this.#guarded = undefined;
      return false;
    }
    if (tap.composedPath().some((object) => this.#fields.has(object))) return false;
    guarded.last = now;
    return true;
  }
}

export const strayTaps = new StrayTaps();
