import { DragonUtils } from './DragonUtils';
import type { GridPos } from './GridPos';

/** Something for some of the cells of a map. */
export class CellMap<Value> {
  readonly #entries = new Map<number, [cell: GridPos, value: Value]>();

  /** In the order in which they were set. */
  get entries(): [cell: GridPos, value: Value][] {
    return [...this.#entries.values()];
  }

  get(cell: GridPos): Value | undefined {
    return this.#entries.get(keyOf(cell))?.[1];
  }

  has(cell: GridPos): boolean {
    return this.#entries.has(keyOf(cell));
  }

  set(cell: GridPos, value: Value): void {
    this.#entries.set(keyOf(cell), [cell, value]);
  }

  /** Forgets what a cell has, and returns it. */
  take(cell: GridPos): Value | undefined {
    const value = this.get(cell);
    this.#entries.delete(keyOf(cell));
    return value;
  }

  clear(): void {
    this.#entries.clear();
  }
}

const keyOf = ({ x, y }: GridPos) => DragonUtils.getDotKey(x, y);
