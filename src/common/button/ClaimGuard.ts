import type { Container } from 'pixi.js';
import { strayTaps } from '@/engine/ui/StrayTaps';

/** Who has let so many milliseconds pass since the last tap has seen what came there. */
const PAUSE = 700;

/**
 * For a button of a list that claims, or leads to where something is reached. Who goes on claiming gets one reward after
 * another, as fast as he taps, and isn't led away by what has come under his finger meanwhile.
 */
export class ClaimGuard {
  #last = Number.NEGATIVE_INFINITY;

  constructor(
    button: Container,
    readonly isClaim: () => boolean,
  ) {
    strayTaps.letClaim(button, isClaim);
  }

  /** Whether a tap counts: one that claims always does, another one only after a pause. */
  takes(): boolean {
    const isClaim = this.isClaim();
    const now = strayTaps.tapTime;
    const goesOn = now - this.#last < PAUSE;
    if (isClaim || goesOn) this.#last = now;
    return isClaim || !goesOn;
  }
}
