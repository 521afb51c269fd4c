import { strayTaps } from '@/engine/ui/StrayTaps';

/** Refuses taps that follow too closely on one that was accepted, however late a busy client hears of them. */
export class TapGuard {
  #lastTime: number | undefined;

  /** Whether more than the interval has passed since the last accepted tap; true counts as accepted. */
  isGreaterThan(milliseconds = 250): boolean {
    const now = strayTaps.tapTime;
    if (this.#lastTime !== undefined && now - this.#lastTime <= milliseconds) return false;
    this.#lastTime = now;
    return true;
  }
}
