import type { PointData } from 'pixi.js';

/** What a finger needs, in points: 44 on a phone 360 wide. */
export const FINGER = 88;

/** The size up to which parts are reached just now; 0 where only those under the very point count. */
let size = 0;

/** Looks for something while parts that are smaller than this are reached from beside them too. */
export function reachingTo<Found>(finger: number, look: () => Found): Found {
  size = finger;
  try {
    return look();
  } finally {
    size = 0;
  }
}

/** How far beside a part of this length a touch still reaches it. */
export const roomBeside = (length: number): number => Math.max(0, size - length) / 2;

/** Whether a touch at a point of a box counts for it. */
export function isInReach(
  { width, height }: { width: number; height: number },
  { x, y }: PointData,
): boolean {
  const [beside, above] = [roomBeside(width), roomBeside(height)];
  return x >= -beside && y >= -above && x <= width + beside && y <= height + above;
}
