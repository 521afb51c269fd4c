import { Container } from 'pixi.js';
import { type Box, boxed, isBox, type Size } from './Box';
import { FreeLayout, type Layout, parseLayout } from './layouts';

const FREE = new FreeLayout();

/** A box of boxes: its layout places them. */
export class Group extends boxed(Container) {
  #layout: Layout = FREE;
  #touchThrough = false;

  /** A layout, or its text as skins write it: "column gap=8 align=center". */
  get layout(): Layout {
    return this.#layout;
  }
  set layout(value: Layout | string) {
    this.#layout = typeof value === 'string' ? parseLayout(value) : value;
    this.invalidateSize();
  }

  /** True lets touches between the children through to what lies behind. */
  get touchThrough(): boolean {
    return this.#touchThrough;
  }
  set touchThrough(value: boolean) {
    this.#touchThrough = value;
  }

  /** The children that the layout places, in order. */
  get boxes(): Box[] {
    const boxes: Box[] = [];
    for (const child of this.children) if (isBox(child) && child.includeInLayout) boxes.push(child);
    return boxes;
  }

  override containsPoint(point: { x: number; y: number }): boolean {
    return !this.#touchThrough && super.containsPoint(point);
  }

  override fitInto(width: number, height: number): boolean {
    if (!this.hasFreeWidth || !this.#layout.fitInto?.(this.boxes, width, height)) return false;
    this.forgetContent();
    return true;
  }

  protected override measure(knownWidth: number): Size {
    return this.#layout.measure(this.boxes, knownWidth);
  }

  protected override arrange(width: number, height: number): void {
    const { boxes } = this;
    if (!this.hasFreeWidth) this.#layout.fitInto?.(boxes, width, height);
    this.#layout.arrange(boxes, width, height);
  }
}
