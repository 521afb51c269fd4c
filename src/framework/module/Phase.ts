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

/** While a reply is taken in whose request the player made on a page that he has left since: no fight is replayed. */
export const afterLeaving = new Phase();
