import type { Container } from 'pixi.js';
import { CellMap } from './CellMap';
import { CellPictures } from './CellPictures';
import { cellsBetween, type Grid } from './Grid';
import type { GridPos } from './GridPos';

/** The value of a cell that no fog hides. */
export const CLEAR = 15;

/** What hides a map until the player comes near. Each cell has a value from 0 to `CLEAR`, which names its tile. */
export abstract class Fog {
  protected readonly bounds: { left: number; right: number; top: number; bottom: number };
  readonly #values = new CellMap<number>();
  readonly #tiles: CellPictures;

  constructor(
    darkGroup: Container,
    protected readonly grid: Grid,
  ) {
    const { first, param } = grid;
    this.bounds = {
      left: param.darkColMin ?? first,
      right: param.darkColMax ?? first + param.colMax - 1,
      top: param.darkRowMin ?? first,
      bottom: param.darkRowMax ?? first + param.rowMax - 1,
    };
    this.#tiles = new CellPictures(darkGroup, grid, param.unitPix);
  }

  /** Hides everything but what is seen from the start and from the cells that were walked. */
  initDarks(start: GridPos, walked?: readonly GridPos[] | null): void {
    this.delAllDarks();
    const { left, right, top, bottom } = this.bounds;
    const cells = cellsBetween(left, right, top, bottom);
    for (const cell of cells) this.#values.set(cell, 0);
    for (const cell of [start, ...(walked ?? [])]) this.#lift(cell);
    for (const cell of cells) this.#draw(cell);
  }

  /** Lifts the fog around a cell. Returns the cells whose tile has changed. */
  setDarkLight(cell: GridPos): GridPos[] {
    const changed = this.#lift(cell);
    for (const each of changed) this.#draw(each);
    return changed;
  }

  /** 0 for a cell that is hidden wholly or lies outside the fog. */
  getDarkData(cell: GridPos): number {
    return this.#values.get(cell) ?? 0;
  }

  isClear(cell: GridPos): boolean {
    return this.getDarkData(cell) === CLEAR;
  }

  delAllDarks(): void {
    this.#tiles.clear();
    this.#values.clear();
  }

  /** What is seen from a cell: cells, each with the bits that it adds to their value. */
  protected abstract seenFrom(cell: GridPos): [cell: GridPos, bits: number][];

  #lift(from: GridPos): GridPos[] {
    const changed = new CellMap<true>();
    for (const [cell, bits] of this.seenFrom(from)) {
      const value = this.#values.get(cell);
      if (value === undefined || (value | bits) === value) continue;
      this.#values.set(cell, value | bits);
      changed.set(cell, true);
    }
    return changed.entries.map(([cell]) => cell);
  }

  #draw(cell: GridPos): void {
    if (this.isClear(cell)) this.#tiles.remove(cell);
    else this.#tiles.show(cell, `fog${this.getDarkData(cell)}_png`);
  }
}
