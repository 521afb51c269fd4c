/**
 * What open screens have asked for, the last on top. An entry is known by itself, never by its content, and is there
 * once; taking it away takes all that came after it too.
 */
export class EntryStack<Entry> {
  #entries: readonly Entry[] = [];

  get top(): Entry | undefined {
    return this.#entries.at(-1);
  }

  /** Puts it on top, in place of a former one. False when it is there for somebody else; then it stays where it is. */
  push(entry: Entry, former?: Entry): boolean {
    if (entry !== former && this.#entries.includes(entry)) return false;
    this.#entries = [...this.#entries.filter((other) => other !== former), entry];
    return true;
  }

  /** False when it isn't there. */
  cut(entry: Entry): boolean {
    const place = this.#entries.indexOf(entry);
    if (place < 0) return false;
    this.#entries = this.#entries.slice(0, place);
    return true;
  }

  clear(): void {
    this.#entries = [];
  }
}
