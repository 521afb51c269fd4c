import type { TourScreen, Traces } from './TourPage';

/** What the visits have shown of the ways through the game. A visit of no screen is the way home, where all begin. */
export class Ways {
  /** The screens that each one opens. */
  readonly #leads = new Map<string | undefined, Set<string>>();
  readonly #sent = new Set<string>();

  constructor(private readonly screens: readonly TourScreen[]) {}

  add({ view }: TourScreen, traces: Traces | undefined): void {
    this.#leads.set(view, new Set([...(this.#leads.get(view) ?? []), ...(traces?.opened ?? [])]));
    for (const request of traces?.sent ?? []) this.#sent.add(request);
  }

  /** The screens that no chain of taps leads to, be it from home or from a screen that has a cause. */
  unreached(): TourScreen[] {
    const reached = new Set([undefined, ...this.#caused]);
    for (const view of reached) for (const next of this.#leads.get(view) ?? []) reached.add(next);
    return this.#without(reached);
  }

  /** For a tour through a part of the game: the screens that none of the others there opens. */
  neverOpened(): TourScreen[] {
    const opened = [...this.#leads].flatMap(([view, leads]) => [...leads].filter((next) => next !== view));
    return this.#without(new Set([undefined, ...this.#caused, ...opened]));
  }

  unsent(requests: readonly string[], sentElsewhere: readonly string[]): string[] {
    const sent = new Set([...this.#sent, ...sentElsewhere]);
    return [...new Set(requests)].filter((request) => !sent.has(request)).sort();
  }

  get #caused(): (string | undefined)[] {
    return this.screens.filter(({ cause }) => cause).map(({ view }) => view);
  }

  /** Each screen once, however many visits it has. */
  #without(known: ReadonlySet<string | undefined>): TourScreen[] {
    const missing = this.screens.filter(({ view }) => !known.has(view));
    return missing.filter((screen) => missing.find(({ view }) => view === screen.view) === screen);
  }
}
