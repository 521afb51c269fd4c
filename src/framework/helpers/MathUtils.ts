import { BaseClass } from '../BaseClass';

export interface Point {
  readonly x: number;
  readonly y: number;
}

export interface Rectangle extends Point {
  readonly width: number;
  readonly height: number;
}

/** Angles, distances, hit tests and random choices on the stage, where y grows downwards and 90° points down. */
export class MathUtils extends BaseClass {
  /** Radians in degrees. */
  getAngle(radians: number): number {
    return (180 * radians) / Math.PI;
  }

  /** The same direction from 0 up to, not including, 360 degrees. */
  getAngleIn360(degrees: number): number {
    const angle = degrees % 360;
    return angle < 0 ? (angle + 360) % 360 : Math.abs(angle);
  }

  /** Degrees in radians. */
  getRadian(degrees: number): number {
    return (degrees / 180) * Math.PI;
  }

  /** The direction from the first point to the second, in radians. */
  getRadian2(x1: number, y1: number, x2: number, y2: number): number {
    return Math.atan2(y2 - y1, x2 - x1);
  }

  getDistance(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1);
  }

  /** The point at a distance in a direction given in radians. */
  getRadianPos(x: number, y: number, radians: number, distance: number): [x: number, y: number] {
    return [x + distance * Math.cos(radians), y + distance * Math.sin(radians)];
  }

  /** The point at a distance in a direction given in degrees. */
  getAngelPos(x: number, y: number, degrees: number, distance: number): [x: number, y: number] {
    return this.getRadianPos(x, y, this.getRadian(degrees), distance);
  }

  /** A new list with the numbers in ascending order. */
  quickSort(list: readonly number[]): number[] {
    return [...list].sort((a, b) => a - b);
  }

  /** Whether a point lies in or on the diamond inscribed in the box from (0, 0) to (w, h). */
  pointInLingxingEx(w: number, h: number, x: number, y: number): boolean {
    return Math.abs(x - w / 2) * h + Math.abs(y - h / 2) * w <= (w * h) / 2;
  }

  /** Whether two rectangles overlap or touch. */
  rectIntersectsRect(a: Rectangle, b: Rectangle): boolean {
    return a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;
  }

  /** Whether a point lies in a rectangle or on its edge. */
  rectContainsPoint(rectangle: Rectangle, point: Point): boolean {
    return this.rectIntersectsRect(rectangle, { x: point.x, y: point.y, width: 0, height: 0 });
  }

  /** The place of an index in a grid: x is the row, y the column. */
  getPiToXY(index: number, columns: number): Point {
    return { x: Math.floor(index / columns), y: index % columns };
  }

  /** The value when the ascending list holds it, otherwise -1. */
  getNum2(list: readonly number[], value: number): number {
    let start = 0;
    let end = list.length;
    while (start < end) {
      const middle = (start + end) >> 1;
      if (list[middle] === value) return value;
      if (list[middle] < value) start = middle + 1;
      else end = middle;
    }
    return -1;
  }

  /** Whether the point P lies in the triangle ABC or on its edge. */
  isPointInTriangle(
    px: number,
    py: number,
    ax: number,
    ay: number,
    bx: number,
    by: number,
    cx: number,
    cy: number,
  ): boolean {
    const side = (x1: number, y1: number, x2: number, y2: number) =>
      (x1 - px) * (y2 - py) - (x2 - px) * (y1 - py);
    const sides = [side(ax, ay, bx, by), side(bx, by, cx, cy), side(cx, cy, ax, ay)];
    return sides.every((value) => value >= 0) || sides.every((value) => value <= 0);
  }

  /** A random whole number from min to max, both included. */
  randomNum(min: number, max: number): number {
    return min + Math.floor(Math.random() * (max - min + 1));
  }

  /** A random element of the list. */
  randomArray<Element>(list: readonly Element[]): Element {
    return list[this.randomNum(0, list.length - 1)];
  }

  /** A new list with the elements in random order. */
  disorderOrderArray<Element>(list: readonly Element[]): Element[] {
    const result = [...list];
    for (let last = result.length - 1; last > 0; last--) {
      const chosen = this.randomNum(0, last);
      [result[last], result[chosen]] = [result[chosen], result[last]];
    }
    return result;
  }
}

export const distanceBetween = (from: Point, to: Point): number => Math.hypot(to.x - from.x, to.y - from.y);

/** In degrees, as figures turn: 0 is to the right, 90 down. */
export const angleBetween = (from: Point, to: Point): number =>
  (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
