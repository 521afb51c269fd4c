/*
 * Setters only store a value and invalidate the layout; the drawing itself happens in `arrange`,
 * from the stored values and the size given there.
 */
import { Graphics } from 'pixi.js';
import { boxed } from './Box';

/** A rectangle of one colour, with round corners and a border if wanted. */
export class Rect extends boxed(Graphics) {
  #fillColor = 0x000000;
  #fillAlpha = 1;
  #radius = 0;
  #strokeWidth = 0;
  #strokeColor = 0x000000;

  get fillColor(): number {
    return this.#fillColor;
  }
  set fillColor(value: number) {
    this.#fillColor = value;
    this.invalidateLayout();
  }
  get fillAlpha(): number {
    return this.#fillAlpha;
  }
  set fillAlpha(value: number) {
    this.#fillAlpha = value;
    this.invalidateLayout();
  }
  get radius(): number {
    return this.#radius;
  }
  set radius(value: number) {
    this.#radius = value;
    this.invalidateLayout();
  }
  get strokeWidth(): number {
    return this.#strokeWidth;
  }
  set strokeWidth(value: number) {
    this.#strokeWidth = value;
    this.invalidateLayout();
  }
  get strokeColor(): number {
    return this.#strokeColor;
  }
  set strokeColor(value: number) {
    this.#strokeColor = value;
    this.invalidateLayout();
  }

  protected override arrange(width: number, height: number): void {
    // Graphics adds up what is drawn, so the former shape must go first; a box without width or
    // height then stays empty.
    this.clear();
    if (!width || !height) return;
    // The border stays inside the box.
    const half = this.#strokeWidth / 2;
    // A stroke runs centred on the outline: at width 100 and stroke 4 the outline spans 2 to 98,
    // and the border covers 0 to 100.
    this.roundRect(half, half, width - half * 2, height - half * 2, this.#radius);
    this.fill({ color: this.#fillColor, alpha: this.#fillAlpha });
    if (this.#strokeWidth) this.stroke({ color: this.#strokeColor, width: this.#strokeWidth });
  }
}
