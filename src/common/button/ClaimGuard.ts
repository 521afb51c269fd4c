import { strayTaps } from '@/engine/ui/StrayTaps';

/** Who has let so many milliseconds pass since the last tap has seen what came there. */
const PAUSE = 700;

/**
 * For a button of a list that claims, or leads to where something is reached. Who goes on claiming isn't led away by what
 * has come under his finger meanwhile.
 */
export class ClaimGuard {
  #last = Number.NEGATIVE_INFINITY;

  /** Whether a tap counts: one that claims always does, another one only after a pause. */
  takes(isClaim: boolean): boolean {
    const now = strayTaps.tapTime;
    const goesOn = now - this.#last < PAUSE;
    if (isClaim || goesOn) this.#last = now;
    return isClaim || !goesOn;
  }
}
