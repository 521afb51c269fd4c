import type { Container } from 'pixi.js';
import { Scope } from '@/framework/view/Scope';

const RISE = 1800;
const PULSE = 500;

/** The two endless motions of a treasure in the pavilion. One that runs already isn't started again. */
export class FaBaoEffect {
  readonly #sparks = new Scope();
  readonly #label = new Scope();

  /** Sparks rise around the figure, one after another. */
  playPavilionMc1(sparks: readonly Container[]): void {
    if (this.#sparks.size) return;
    sparks.forEach((spark, index) => {
      this.#sparks
        .tween(spark, { loop: true })
        .set({ alpha: 0, y: 0 })
        .wait(((index * 4) % sparks.length) * 170)
        .to({ alpha: 0.9, y: -60 }, RISE / 2)
        .to({ alpha: 0, y: -130 }, RISE / 2);
    });
  }

  stopPavilionMc1(): void {
    this.#sparks.begin();
  }

  /** The label's light pulses, and its echo lifts off it. */
  playPavilionMc2(light: Container, echo: Container): void {
    if (this.#label.size) return;
    this.#label.tween(light, { loop: true }).to({ alpha: 0.9 }, PULSE).to({ alpha: 0.2 }, PULSE);
    this.#label
      .tween(echo, { loop: true })
      .set({ alpha: 0.4, scale: 1 })
      .to({ alpha: 0, scale: 1.3 }, 2 * PULSE);
  }

  stopPavilionMc2(): void {
    this.#label.begin();
  }
}
