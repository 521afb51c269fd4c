/** A list of one tab, as far as its pages have come. */
export class Pages<Entry> {
  rows: readonly Entry[] = [];
  #tab: number | undefined;
  #page = 0;
  #pages = Number.POSITIVE_INFINITY;

  /** The page of a tab to ask for; nothing when all are there. */
  next(tab: number): number | undefined {
    if (tab !== this.#tab) this.clear();
    this.#tab = tab;
    return this.#page < this.#pages ? this.#page + 1 : undefined;
  }

  /** Whether this page is the next of the tab that the player looks at. */
  waitsFor(tab: number, page: number): boolean {
    return tab === this.#tab && page === this.#page + 1;
  }

  /** Takes a page, unless the player has turned to another tab meanwhile. */
  add(tab: number, page: number, rows?: readonly Entry[] | null, pages?: number | null): void {
    if (!this.waitsFor(tab, page)) return;
    this.rows = [...this.rows, ...(rows ?? [])];
    this.#page = page;
    this.#pages = pages ?? (rows?.length ? this.#pages : page);
  }

  clear(): void {
    this.rows = [];
    this.#tab = undefined;
    this.#page = 0;
    this.#pages = Number.POSITIVE_INFINITY;
  }
}
