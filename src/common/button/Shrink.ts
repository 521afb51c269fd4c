import type { Container } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import type { Motion } from '@/engine/motion/TweenChain';
import { tween } from '@/engine/motion/tween';
import { centreOf } from '@/framework/DisplayUtils';

/** Milliseconds: down at once, back softly. */
const DOWN = 60;
const BACK = 180;

/** Shrinks an object about its middle while a finger is on it. */
export class Shrink {
  readonly #restX: number;
  readonly #restY: number;
  #motion: Motion | undefined;

  constructor(private readonly target: Container) {
    this.#restX = target.scale.x;
    this.#restY = target.scale.y;
  }

  press(ratio = 0.9): void {
    // A scaled object is laid out by its scaled size; there the layout keeps it in its place.
    if (this.#restX === 1 && this.#restY === 1) this.target.origin.copyFrom(centreOf(this.target));
    this.#to(ratio, DOWN, Ease.quadOut);
  }

  release(): void {
    this.#to(1, BACK, Ease.backOut);
  }

  /** Puts the object back at once. */
  reset(): void {
    this.#motion?.stop();
    if (!this.target.destroyed) this.target.scale.set(this.#restX, this.#restY);
  }

  #to(ratio: number, duration: number, ease: (amount: number) => number): void {
    this.#motion?.stop();
    const scale = { x: this.#restX * ratio, y: this.#restY * ratio };
    this.#motion = tween(this.target).to({ scale }, duration, ease);
  }
}
