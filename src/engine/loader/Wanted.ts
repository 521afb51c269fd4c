import { clock } from '../clock';
import { guard } from '../guard';

interface Wish {
  due: number;
  rest: number;
  /** Whom to tell once it is there. */
  wishers: Set<() => void>;
}

/** Milliseconds until the second question. Each further one waits twice as long: some pictures don't exist. */
const FIRST_REST = 5000;
const LONGEST_REST = 300_000;

/** Asks anew for what couldn't be had, for as long as somebody would show it. */
export class Wanted {
  readonly #wishes = new Map<string, Wish>();

  /** `bring` resolves to whether the resource of that name is there now. */
  constructor(private readonly bring: (name: string) => Promise<boolean>) {
    clock.onFrame('timers', () => this.#askDue());
  }

  /** Calls back once the resource is there, unless the function that it returns is called before. */
  add(name: string, come: () => void): () => void {
    const wish = this.#wishes.get(name) ?? {
      due: clock.now() + FIRST_REST,
      rest: FIRST_REST,
      wishers: new Set(),
    };
    this.#wishes.set(name, wish);
    // The same function may wish twice, for one that leaves and comes back.
    const wisher = () => come();
    wish.wishers.add(wisher);
    return () => wish.wishers.delete(wisher);
  }

  #askDue(): void {
    const now = clock.now();
    for (const [name, wish] of this.#wishes) {
      // Who comes back soon finds the rest as long as it was.
      if (now >= wish.due && wish.wishers.size) void this.#ask(name, wish);
      else if (now >= wish.due + LONGEST_REST) this.#wishes.delete(name);
    }
  }

  async #ask(name: string, wish: Wish): Promise<void> {
    wish.rest = Math.min(wish.rest * 2, LONGEST_REST);
    wish.due = Number.POSITIVE_INFINITY;
    const isThere = await this.bring(name);
    wish.due = clock.now() + wish.rest;
    if (!isThere) return;
    this.#wishes.delete(name);
    for (const tell of wish.wishers) guard(tell);
  }
}
