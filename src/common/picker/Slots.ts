/** Places that are filled from a list, each id at most once. */
export class Slots<Id = number> {
  /** What lies in each place. */
  readonly ids: (Id | undefined)[];

  constructor(size: number, filled: readonly (Id | undefined)[] = []) {
    this.ids = Array.from({ length: size }, (_, place) => filled[place]);
  }

  has(id: Id): boolean {
    return this.ids.includes(id);
  }

  /** Takes it out, or puts it into the first free place. False when there is no room. */
  toggle(id: Id): boolean {
    const isIn = this.has(id);
    const place = this.ids.indexOf(isIn ? id : undefined);
    if (place < 0) return false;
    this.ids[place] = isIn ? undefined : id;
    return true;
  }
}
