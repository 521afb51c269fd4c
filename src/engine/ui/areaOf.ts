import { type Container, Rectangle } from 'pixi.js';
import type { Box } from './Box';

/** Any box, as far as its place and size go. */
export type Area = Pick<Box, 'toGlobal' | 'width' | 'height'>;

/** Where a part lies in the window. */
export function areaOf(part: Area): Rectangle {
  const { x, y } = part.toGlobal({ x: 0, y: 0 });
  const end = part.toGlobal({ x: part.width, y: part.height });
  return new Rectangle(x, y, end.x - x, end.y - y);
}

/** Where a screen takes taps. */
export function tappedAreas(part: Container): Rectangle[] {
  if (!part.visible || part.eventMode === 'none') return [];
  const own = part.listenerCount('pointertap') > 0 ? [areaOf(part)] : [];
  return [...own, ...part.children.flatMap(tappedAreas)];
}
