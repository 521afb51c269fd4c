import type { Container, PointData } from 'pixi.js';

/** What a finger needs, in points: 44 on a phone 360 wide. */
export const FINGER = 88;

const all = (_part: Container): boolean => true;

/** The size up to which parts are reached just now, and which; 0 where only those under the very point count. */
let size = 0;
let isMeant = all;

/** Looks for something while tapped parts that are smaller than this are reached from beside them too. */
export function reachingTo<Found>(finger: number, look: () => Found, parts = all): Found {
  size = finger;
  isMeant = parts;
  try {
    return look();
  } finally {
    size = 0;
  }
}

/** Whether a touch at a point, seen from the corner of a box, counts for that. */
export function isInReach(box: Container, { x, y }: PointData): boolean {
  const { width, height } = box;
  // What is empty just now, such as a word without text, isn't seen, and keeps no tap from what lies below.
  if (!(width > 0 && height > 0)) return false;
  const finger = box.listenerCount('pointertap') > 0 && isMeant(box) ? size : 0;
  const beside = Math.max(0, finger - width) / 2;
  const above = Math.max(0, finger - height) / 2;
  return x >= -beside && y >= -above && x <= width + beside && y <= height + above;
}
