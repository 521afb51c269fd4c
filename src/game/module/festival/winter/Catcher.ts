import { removeTweens } from '@/engine/motion/tween';
import type { Box } from '@/engine/ui/Box';
import type { Scope } from '@/framework/view/Scope';

/** Points a millisecond. */
const SPEED = 0.32;
const START_X = 280;

/** Moves the catcher towards an edge of its field while exactly one arrow is held. */
export class Catcher {
  readonly #held = new Set<number>();

  constructor(
    private readonly figure: Box,
    private readonly field: Box,
    private readonly scope: Scope,
  ) {}

  reset(): void {
    this.#held.clear();
    this.figure.x = START_X;
  }

  /** The side is -1 for the left and 1 for the right. */
  press(side: number): void {
    const { figure, field } = this;
    this.#held.add(side);
    removeTweens(figure);
    if (this.#held.size > 1) return;
    const x = side < 0 ? 0 : field.width - figure.width;
    this.scope.tween(figure).to({ x }, Math.abs(x - figure.x) / SPEED);
  }

  release(side: number): void {
    if (this.#held.delete(side)) removeTweens(this.figure);
  }
}
