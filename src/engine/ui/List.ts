import type { Box, Size } from './Box';
import { Cell } from './Cell';
import { Collection } from './Collection';
import { Component } from './Component';
import { Group } from './Group';
import { type CellLayout, LineLayout } from './layouts';
import { componentClass } from './registry';
import { type ScrollContent, scrollersIn } from './Scroller';

// biome-ignore lint/suspicious/noExplicitAny: cells of any record fit a list
export type AnyCell = Cell<any>;
export type CellClass = new () => AnyCell;

export interface ItemTap<Item = unknown> {
  item: Item;
  index: number;
  cell: AnyCell;
}

interface View {
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * Shows a cell for each record. Inside a scroller only the cells that are seen exist and are used again while
 * scrolling, so ten thousand rows cost what ten do; all cells are then as large as the first. With `recycle` off
 * every record has its own cell, of its own size. Emits `itemtap` with an `ItemTap`.
 */
export class List extends Group implements ScrollContent {
  #items = new Collection<unknown>();
  #cell: CellClass | ((item: unknown) => CellClass) = Cell;
  #skin: string | ((item: unknown) => string) = '';
  #recycle = true;
  #selectedIndex = -1;
  #whenEmpty: Box | undefined;
  #view: View | undefined;
  #cellSize: Size | undefined;
  readonly #cells = new Map<number, AnyCell>();
  #spare: AnyCell[] = [];

  constructor() {
    super();
    this.layout = new LineLayout(true, { gap: 0 });
    this.#listen();
  }

  /** The records shown. An array is copied; a collection is followed. */
  get items(): Collection<unknown> {
    return this.#items;
  }
  set items(value: Collection<unknown> | readonly unknown[]) {
    this.#items.off('change', this.#changed, this);
    this.#items.off('update', this.redraw, this);
    this.#items = value instanceof Collection ? value : new Collection(value);
    this.#listen();
    this.#changed();
  }

  /** The class of the cells, or a function that chooses one for each record. */
  setCell(cell: CellClass | ((item: unknown) => CellClass)): void {
    // Screens name the class at every refresh; cells must not go from under a finger for that.
    if (cell === this.#cell) return;
    this.#cell = cell;
    this.#clear();
  }

  /** The skin of the cells, or a function that chooses one for each record. */
  setCellSkin(skin: string | ((item: unknown) => string)): void {
    if (skin === this.#skin) return;
    this.#skin = skin;
    this.#clear();
  }

  /** For skins: the tag of the cell class, such as "com:RankItem". */
  get itemCell(): string {
    return '';
  }
  set itemCell(tag: string) {
    const found = componentClass(tag);
    if (found) this.setCell(found as unknown as CellClass);
    else console.warn(`no cell <${tag}>`);
  }

  /** For skins: the skin of the cells. */
  get itemSkin(): string {
    return this.#skinOf(undefined);
  }
  set itemSkin(skin: string) {
    this.setCellSkin(skin);
  }

  /**
   * For skins: what shows while the list is empty, as a label that says so. It waits for what the screen has asked for, and
   * then stays until rows come, whatever else is asked. Who turns to another list that is still to come hides it.
   */
  get whenEmpty(): Box | undefined {
    return this.#whenEmpty;
  }
  set whenEmpty(part: Box | undefined) {
    if (part === this.#whenEmpty) return;
    this.#whenEmpty = part;
    if (part) part.visible = part.includeInLayout = false;
  }

  get recycle(): boolean {
    return this.#recycle;
  }
  set recycle(value: boolean) {
    this.#recycle = value;
    this.#clear();
  }

  get selectedIndex(): number {
    return this.#selectedIndex;
  }
  set selectedIndex(index: number) {
    if (index === this.#selectedIndex) return;
    this.#selectedIndex = index;
    for (const [at, cell] of this.#cells) cell.selected = at === index;
    this.emit('change');
  }

  get selectedItem(): unknown {
    return this.#items.at(this.#selectedIndex);
  }

  /** The cell of a place in the list, if it exists just now. */
  cellAt(index: number): AnyCell | undefined {
    return this.#cells.get(index);
  }

  /** The cells that exist just now, in order. */
  get cells(): AnyCell[] {
    return [...this.#cells].sort(([one], [other]) => one - other).map(([, cell]) => cell);
  }

  /** Where a row stands in the list, whether its cell exists or not. */
  placeOf(index: number): View {
    if (this.#virtual) return this.#layout.cellAt(index, this.#sizeOfCell(), this, this.#items.length);
    const cell = this.#cells.get(index);
    return cell ? { x: cell.x, y: cell.y, width: cell.width, height: cell.height } : { ...NOWHERE };
  }

  /** Draws one row anew after its record changed. */
  redraw(index: number): void {
    const cell = this.#cells.get(index);
    if (!cell) return;
    if (this.#fits(cell, index)) {
      cell.data = this.#items.at(index);
      return;
    }
    this.#release(index);
    this.invalidateSize();
  }

  showView(view: View): void {
    const before = this.#view && this.#range();
    this.#view = { ...view };
    if (!this.#recycle || !this.#items.length) return;
    const [first, last] = this.#range();
    if (first !== before?.[0] || last !== before[1]) this.invalidateLayout();
  }

  override childChanged(): void {
    // A cell may have got its size from a picture that came late.
    if (this.#cells.has(0)) this.#cellSize = undefined;
    super.childChanged();
  }

  override destroy(options?: Parameters<Group['destroy']>[0]): void {
    this.#items.off('change', this.#changed, this);
    this.#items.off('update', this.redraw, this);
    for (const cell of this.#spare) if (!cell.destroyed) cell.destroy({ children: true });
    super.destroy(options);
  }

  protected override measure(knownWidth: number): Size {
    if (!this.#virtual) {
      this.#fill(0, this.#items.length - 1);
      return super.measure(knownWidth);
    }
    const room = { width: knownWidth, height: this.hasOwnHeight ? this.height : Number.NaN };
    return this.#layout.cellsSize(this.#items.length, this.#sizeOfCell(), room);
  }

  protected override arrange(width: number, height: number): void {
    if (!this.#virtual) {
      this.#fill(0, this.#items.length - 1);
      super.arrange(width, height);
      return;
    }
    this.#fill(...this.#range());
    const size = this.#sizeOfCell();
    for (const [index, cell] of this.#cells) {
      const place = this.#layout.cellAt(index, size, { width, height }, this.#items.length);
      cell.give(place.width === size.width ? Number.NaN : place.width, Number.NaN);
      // One that has a width of its own stands in the middle of the room for it.
      cell.moveTo(place.x + (place.width - cell.width) / 2, place.y);
    }
  }

  get #virtual(): boolean {
    return this.#recycle && this.#view !== undefined && 'cellAt' in this.layout;
  }

  get #layout(): CellLayout {
    return this.layout as CellLayout;
  }

  #listen(): void {
    this.#items.on('change', this.#changed, this);
    this.#items.on('update', this.redraw, this);
  }

  #changed(): void {
    if (this.#selectedIndex >= this.#items.length) this.#selectedIndex = -1;
    for (const [index, cell] of [...this.#cells]) {
      if (index >= this.#items.length || !this.#fits(cell, index)) this.#release(index);
      else this.#show(cell, index);
    }
    // Other records may make other sizes; the first cell tells, if it is there.
    if (this.#cells.has(0)) this.#cellSize = undefined;
    this.invalidateSize();
    this.#tellEmpty();
  }

  #tellEmpty(): void {
    const part = this.#whenEmpty;
    if (!part) return;
    const isEmpty = !this.#items.length;
    const awaiting = isEmpty && !part.visible ? awaitingAround(this) : undefined;
    awaiting?.off('answered', this.#tellEmpty, this).once('answered', this.#tellEmpty, this);
    part.visible = part.includeInLayout = isEmpty && !awaiting;
  }

  #clear(): void {
    for (const index of [...this.#cells.keys()]) this.#release(index);
    this.#removeSpare();
    this.#spare = [];
    this.#cellSize = undefined;
    this.invalidateSize();
  }

  #range(): [number, number] {
    return this.#layout.cellsIn(this.#view!, this.#items.length, this.#sizeOfCell(), this);
  }

  /** Makes exactly the cells of these places exist. */
  #fill(first: number, last: number): void {
    for (const index of [...this.#cells.keys()]) if (index < first || index > last) this.#release(index);
    for (let index = first; index <= last; index++) {
      if (this.#cells.has(index)) continue;
      const cell = this.#take(index);
      this.#cells.set(index, cell);
      this.#show(cell, index);
      if (cell.parent !== this) this.addChild(cell);
    }
    this.#removeSpare();
  }

  #sizeOfCell(): Size {
    if (!this.#cellSize && this.#items.length) {
      const shown = this.#cells.get(0);
      const cell = shown ?? this.#take(0);
      if (!shown) this.#show(cell, 0);
      this.#cellSize = cell.preferred(Number.NaN);
      if (!shown) this.#spare.push(cell);
    }
    return this.#cellSize ?? { width: 0, height: 0 };
  }

  #show(cell: AnyCell, index: number): void {
    const item = this.#items.at(index);
    if (cell.itemIndex !== index && cell.itemIndex >= 0) rewind(cell);
    cell.itemIndex = index;
    cell.selected = index === this.#selectedIndex;
    cell.data = item;
  }

  #take(index: number): AnyCell {
    const fitting = this.#spare.findIndex((cell) => this.#fits(cell, index));
    if (fitting >= 0) return this.#spare.splice(fitting, 1)[0]!;
    const cell = new (this.#classOf(index))();
    cell.on('pointertap', () => this.#tap(cell));
    return cell;
  }

  #fits(cell: AnyCell, index: number): boolean {
    return cell.constructor === this.#classOf(index);
  }

  #classOf(index: number): CellClass {
    const item = this.#items.at(index);
    const cell = this.#cell;
    const isClass = cell === Cell || cell.prototype instanceof Cell;
    const Class = isClass ? (cell as CellClass) : (cell as (item: unknown) => CellClass)(item);
    return wearing(Class, this.#skinOf(item));
  }

  #skinOf(item: unknown): string {
    return typeof this.#skin === 'string' ? this.#skin : this.#skin(item);
  }

  #release(index: number): void {
    const cell = this.#cells.get(index);
    this.#cells.delete(index);
    if (cell) this.#spare.push(cell);
  }

  /** Spare cells stay on the display list while rows change hands; what is left over then goes. */
  #removeSpare(): void {
    for (const cell of this.#spare) if (cell.parent === this) this.removeChild(cell);
  }

  #tap(cell: AnyCell): void {
    const index = cell.itemIndex;
    if (this.#cells.get(index) !== cell) return;
    this.selectedIndex = index;
    this.emit('itemtap', { item: this.#items.at(index), index, cell } satisfies ItemTap);
  }
}

const dressed = new WeakMap<CellClass, Map<string, CellClass>>();

/** The class of cells that wear another skin from the start: putting on two costs twice. */
function wearing(Class: CellClass, skin: string): CellClass {
  if (!skin) return Class;
  const bySkin = dressed.get(Class) ?? new Map<string, CellClass>();
  dressed.set(Class, bySkin);
  const known = bySkin.get(skin);
  if (known) return known;
  const Dressed = class extends Class {
    static readonly skin = skin;
  };
  bySkin.set(skin, Dressed);
  return Dressed;
}

/** The screen, or another component around it, that isn't filled yet. */
function awaitingAround(list: List): Component | undefined {
  for (let at = list.parent; at; at = at.parent) if (at instanceof Component && at.awaitsReplies) return at;
  return undefined;
}

/** Another row begins: what scrolls in its cell does too. */
function rewind(cell: AnyCell): void {
  for (const scroller of scrollersIn(cell)) {
    if (!scroller.scrollX && !scroller.scrollY) continue;
    scroller.stop();
    scroller.scrollX = 0;
    scroller.scrollY = 0;
  }
}

const NOWHERE: View = { x: 0, y: 0, width: 0, height: 0 };
