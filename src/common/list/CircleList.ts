import type { Container } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import { removeTweens, tween } from '@/engine/motion/tween';
import type { Size } from '@/engine/ui/Box';
import { makeDraggable } from '@/engine/ui/drag';
import { Group } from '@/engine/ui/Group';

/** What a screen puts into a cell may say how it looks in the middle. */
interface CellContent extends Container {
  onSelect?(): void;
}

/** Milliseconds that a cell takes to settle in the middle, and how far ahead a throw looks. */
const SETTLE = 280;
const THROW = 160;

/**
 * A carousel: one cell in the middle, its neighbours smaller beside and behind it. Positions count from 1; the callback
 * that fills a cell gets them from 0.
 */
export class CircleList extends Group {
  /** Where the middle stands between the cells, from 0. */
  readonly #wheel = { place: 0 };
  #cells: Group[] = [];
  #index = 0;
  #isReported = true;
  #fill: (cell: Group, index: number) => void = () => {};
  #canMove: () => boolean = () => true;
  #moved: (() => void) | undefined;

  constructor(
    area: Size,
    readonly cellSize: Size,
    readonly distance: number,
    readonly sideScale = 0.8,
  ) {
    super();
    this.setSize(area);
    this.sortableChildren = true;
    makeDraggable(this, {
      takes: (dx, dy) => Math.abs(dx) > Math.abs(dy) && this.#cells.length > 1 && this.#canMove(),
      dragStart: () => removeTweens(this.#wheel),
      dragMove: (dx) => this.#drag(dx),
      dragEnd: (speed) => this.#throw(speed),
    });
  }

  /** The cell in the middle. Set, it stands there at once. */
  get currIndex(): number {
    return this.#index + 1;
  }
  set currIndex(index: number) {
    if (index !== this.currIndex) this.setDefaultIndex(index);
  }

  /** What fills a cell. It is called again when the number of cells is set again. */
  setItemCallback(fill: (cell: Group, index: number) => void): void {
    this.#fill = fill;
  }

  setItemCount(count: number): void {
    for (const cell of this.#cells.splice(count)) cell.destroy({ children: true });
    while (this.#cells.length < count) this.#cells.push(this.#makeCell());
    this.#cells.forEach((cell, index) => void this.#fill(cell, index));
    if (count && this.#index >= count) this.setDefaultIndex(count);
    else this.#arrive();
  }

  /** Asked before every move by a finger or by `jumpToNearly`. */
  setIsCanMoveCallback(canMove: () => boolean): void {
    this.#canMove = canMove;
  }

  /** Called when a cell has settled in the middle, also the first one. */
  setMovedCallback(moved: () => void): void {
    this.#moved = moved;
    this.#arrive();
  }

  /** The cell that stands in the middle from the start; it is reported as soon as there is one. */
  setDefaultIndex(index: number): void {
    removeTweens(this.#wheel);
    this.#index = Math.max(0, index - 1);
    this.#wheel.place = this.#index;
    this.#isReported = false;
    this.#arrive();
  }

  /** Moves to a cell. */
  jumpToNearly(index: number): void {
    if (index !== this.currIndex && this.#canMove()) this.#goTo(index - 1);
  }

  /** Lets what is in every cell update how it looks in the middle. */
  onSelect(): void {
    for (const content of this.#contents()) (content as CellContent).onSelect?.();
  }

  /** Calls a method of what is in every cell. */
  updateItems(method: string): void {
    for (const content of this.#contents()) {
      (content as unknown as Record<string, (() => void) | undefined>)[method]?.();
    }
  }

  protected override resized(): void {
    this.#place();
  }

  protected override leaveStage(): void {
    removeTweens(this.#wheel);
    this.#wheel.place = this.#index;
  }

  protected override enterStage(): void {
    this.#place();
  }

  #contents(): Container[] {
    return this.#cells.flatMap(({ children }) => children);
  }

  #makeCell(): Group {
    const { width, height } = this.cellSize;
    const cell = new Group();
    cell.setSize(width, height);
    cell.pivot.set(width / 2, height / 2);
    cell.includeInLayout = false;
    cell.touchThrough = true;
    return this.addChild(cell);
  }

  #drag(dx: number): void {
    const { place } = this.#wheel;
    const isBeyond = place < 0 || place > this.#cells.length - 1;
    // Beyond its ends it follows the finger less far, so that one feels them.
    this.#wheel.place -= (isBeyond ? dx / 3 : dx) / this.distance;
    this.#place();
  }

  /** A quick flick goes on to the next cell, however short it is. */
  #throw(speed: number): void {
    const ahead = Math.max(-0.5, Math.min(0.5, (speed * THROW) / this.distance));
    this.#goTo(Math.round(this.#wheel.place - ahead));
  }

  #goTo(index: number): void {
    const place = Math.max(0, Math.min(this.#cells.length - 1, index));
    removeTweens(this.#wheel);
    tween(this.#wheel, { onChange: () => this.#place(), onEnd: () => this.#settle(place) }).to(
      { place },
      SETTLE,
      Ease.quadOut,
    );
  }

  #settle(index: number): void {
    this.#index = index;
    this.#isReported = false;
    this.#arrive();
  }

  /** Reports the cell in the middle once there are cells and someone to tell. */
  #arrive(): void {
    this.#place();
    if (this.#isReported || !this.#moved || !this.#cells[this.#index]) return;
    this.#isReported = true;
    this.#moved();
  }

  #place(): void {
    const { width, height } = this;
    this.#cells.forEach((cell, index) => {
      const way = index - this.#wheel.place;
      const far = Math.abs(way);
      const scale = 1 - (1 - this.sideScale) * Math.min(1, far);
      cell.scale.set(scale);
      cell.position.set(width / 2 + way * this.distance, height / 2);
      cell.zIndex = -far;
      // Beside the neighbours cells fade as they leave the area, and are gone when half of them is out.
      const cellWidth = this.cellSize.width * scale;
      const inside = (width + cellWidth) / 2 - far * this.distance;
      cell.alpha = far <= 1 ? 1 : Math.max(0, Math.min(1, (inside / cellWidth) * 2 - 1));
      cell.visible = cell.alpha > 0;
    });
  }
}
