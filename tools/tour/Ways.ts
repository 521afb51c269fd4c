import type { TourScreen } from './TourPage';
import type { Visit } from './Visitor';

/** What the visits have shown of the ways through the game. A visit of no screen is the way home, where all begin. */
export class Ways {
  /** The screens that each one opens. */
  readonly #leads = new Map<string | undefined, Set<string>>();
  readonly #sent = new Set<string>();
  readonly #knowsHome: boolean;

  constructor(
    private readonly screens: readonly TourScreen[],
    visits: readonly Pick<Visit, 'module' | 'id' | 'traces'>[],
  ) {
    const known = new Map(screens.map((screen) => [keyOf(screen), screen]));
    for (const visit of visits) {
      const { opened = [], sent = [] } = visit.traces ?? {};
      const { view } = known.get(keyOf(visit))!;
      this.#leads.set(view, new Set([...(this.#leads.get(view) ?? []), ...opened]));
      for (const request of sent) this.#sent.add(request);
    }
    this.#knowsHome = this.#leads.has(undefined);
  }

  /**
   * The screens of these modules that no chain of taps leads to, be it from home or from a screen that has a cause.
   * While nobody has been at home, those that no other opens.
   */
  unreached(isWanted: (module: string) => boolean = () => true): TourScreen[] {
    const reached = new Set([undefined, ...this.#caused]);
    if (this.#knowsHome) for (const view of reached) this.#open(view, reached);
    else for (const view of this.#leads.keys()) this.#open(view, reached);
    // Each screen once, however many visits it has.
    const missing = this.screens.filter(({ module, view }) => isWanted(module) && !reached.has(view));
    return missing.filter((screen) => missing.find(({ view }) => view === screen.view) === screen);
  }

  unsent(requests: readonly string[], sentElsewhere: readonly string[]): string[] {
    const sent = new Set([...this.#sent, ...sentElsewhere]);
    return [...new Set(requests)].filter((request) => !sent.has(request)).sort();
  }

  get #caused(): (string | undefined)[] {
    return this.screens.filter(({ cause }) => cause).map(({ view }) => view);
  }

  #open(view: string | undefined, reached: Set<string | undefined>): void {
    for (const next of this.#leads.get(view) ?? []) if (next !== view) reached.add(next);
  }
}

function keyOf({ module, id }: Pick<TourScreen, 'module' | 'id'>): string {
  return `${module} ${id}`;
}
