import { EventEmitter } from 'pixi.js';

interface CollectionEvents {
  /** Items came, went or moved. */
  change: [];
  /** The item at this place has other contents. */
  update: [index: number];
}

/** A list of records that tells the lists showing it what changes. */
export class Collection<Item = unknown> extends EventEmitter<CollectionEvents> {
  #items: Item[];

  constructor(items: readonly Item[] = []) {
    super();
    this.#items = [...items];
  }

  get items(): readonly Item[] {
    return this.#items;
  }

  get length(): number {
    return this.#items.length;
  }

  at(index: number): Item | undefined {
    return this.#items[index];
  }

  indexOf(item: Item): number {
    return this.#items.indexOf(item);
  }

  /** Takes a copy of these items in place of all there are. */
  replaceAll(items: readonly Item[]): void {
    this.#items = [...items];
    this.emit('change');
  }

  /** Puts another record in this place. */
  replace(index: number, item: Item): void {
    this.#items[index] = item;
    this.emit('update', index);
  }

  /** The record was changed in place: its row is drawn anew. */
  updated(item: Item): void {
    const index = this.#items.indexOf(item);
    if (index >= 0) this.emit('update', index);
  }
}
