/** Milliseconds without a tap after which the player means the next one, and the longest that taps are dropped. */
const PAUSE = 400;
const LONGEST = 1000;
/** The pause before a purchase, or after one: whoever goes on pressing in that rhythm must not pay for the next thing. */
export const PAUSE_TO_PAY = 1000;

/**
 * Taps that follow each other quickly are meant for what lay there at the first. It ends with a pause, or when the
 * player has had the time to look.
 */
export class Rhythm {
  readonly #end: number;
  #last: number;

  constructor(
    start: number,
    readonly pause = PAUSE,
    longest = LONGEST,
  ) {
    this.#last = start;
    this.#end = start + longest;
  }

  /** Whether a tap at that time still belongs to it. */
  includes(time: number): boolean {
    return this.goesOn(time) && time < this.#end;
  }

  /** Whether there has been no pause yet, however long it lasts. */
  goesOn(time: number, pause = this.pause): boolean {
    return time - this.#last < pause;
  }

  /** Such a tap has come: the pause begins anew. */
  goOn(time: number): void {
    this.#last = Math.max(this.#last, time);
  }
}
