/** Chooses the frames to draw on screens that are faster than needed, so that there are as many as wanted on average. */
export class FramePace {
  #last = 0;

  /** Whether the screen's frame at this time is drawn, at so many frames per second. */
  takes(time: number, frameRate: number): boolean {
    const step = 1000 / frameRate;
    if (time < this.#last + step) return false;
    // A frame may come early by what the last ones were late, which counts for one step at the most.
    this.#last = Math.max(this.#last + step, time - step);
    return true;
  }
}
