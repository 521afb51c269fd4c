import { MathUtils, type Point, type Rectangle } from '@/framework/helpers/MathUtils';

/** The box of this size whose middle is the point. */
export function boxAround({ x, y }: Point, width: number, height: number): Rectangle {
  return { x: x - width / 2, y: y - height / 2, width, height };
}

/** Whether two boxes meet; edges that touch do. */
export function touches(one: Rectangle, other: Rectangle): boolean {
  return MathUtils.getInstance().rectIntersectsRect(one, other);
}
