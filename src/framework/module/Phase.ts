/** Holds while an act runs. What follows an `await` in that no longer counts. */
export class Phase {
  #holds = false;

  get holds(): boolean {
    return this.#holds;
  }

  during<Result>(act: () => Result): Result {
    const outer = this.#holds;
    this.#holds = true;
    try {
      return act();
    } finally {
      this.#holds = outer;
    }
  }
}

/**
 * While a reply is taken in that comes too late, or a draw ends whose screen has closed: no fight is replayed and no result
 * opens. The player reads in passing how it ended, and sees what it has brought.
 */
export const inPassing = new Phase();
