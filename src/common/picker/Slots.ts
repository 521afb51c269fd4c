/** Places that are filled from a list, each id at most once. */
export class Slots<Id = number> {
  /** What lies in each place. */
  readonly ids: (Id | undefined)[];

  /** So many places, of which the first `open` can be used. */
  constructor(
    size: number,
    filled: readonly (Id | undefined)[] = [],
    readonly open = size,
  ) {
    this.ids = Array.from({ length: size }, (_, place) => filled[place]);
  }

  /** What is chosen, without the gaps. */
  get chosen(): Id[] {
    return this.ids.filter((id) => id !== undefined);
  }

  get isFull(): boolean {
    return this.#free < 0;
  }

  has(id: Id): boolean {
    return this.ids.includes(id);
  }

  /** Takes it out, or puts it into the first free place; a single place changes hands. False when there is no room. */
  toggle(id: Id): boolean {
    if (this.has(id)) this.ids[this.ids.indexOf(id)] = undefined;
    else if (this.open === 1) this.ids[0] = id;
    else if (this.isFull) return false;
    else this.ids[this.#free] = id;
    return true;
  }

  /** Fills the free places with the first of these. */
  fill(ids: readonly Id[]): void {
    for (const id of ids) if (!this.isFull && !this.has(id)) this.toggle(id);
  }

  /** Empties the places of all but these. */
  keep(ids: readonly Id[]): void {
    for (const id of this.chosen) if (!ids.includes(id)) this.toggle(id);
  }

  get #free(): number {
    return this.ids.slice(0, this.open).indexOf(undefined);
  }
}
