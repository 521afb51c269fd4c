import type { PointData } from 'pixi.js';

/** What a finger needs, in points. */
const FINGER = 48;

/** How far beside a part of this length a tap still reaches it. */
export const roomBeside = (length: number): number => Math.max(0, FINGER - length) / 2;

/** Whether a tap at a point of a box counts for it. What is smaller than a finger is reached from beside it too. */
export function isInReach(
  { width, height }: { width: number; height: number },
  { x, y }: PointData,
): boolean {
  const [beside, above] = [roomBeside(width), roomBeside(height)];
  return x >= -beside && y >= -above && x <= width + beside && y <= height + above;
}
