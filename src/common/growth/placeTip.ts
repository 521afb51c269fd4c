/*
 * Finds where the top left corner of a box goes, in the coordinates that target and room share.
 */
import type { PointData } from 'pixi.js';
import type { Size } from '@/engine/ui/Box';

export type TipSide = 'below' | 'above' | 'left' | 'right';

const OPPOSITE = { below: 'above', above: 'below', left: 'right', right: 'left' } as const;
const GAP = 10;
const EDGE = 12;

/** Where a box stands beside its target: on the side wished for, else opposite, and always within the room. */
export function placeTip(target: PointData & Size, box: Size, room: Size, side: TipSide): PointData {
  const middle = {
    x: target.x + (target.width - box.width) / 2,
    y: target.y + (target.height - box.height) / 2,
  };
  const places = {
    below: { ...middle, y: target.y + target.height + GAP },
    above: { ...middle, y: target.y - GAP - box.height },
    left: { ...middle, x: target.x - GAP - box.width },
    right: { ...middle, x: target.x + target.width + GAP },
  };
  // The lower bound wins, so a box too big for the room starts at 12 and runs over the far edge.
  const within = ({ x, y }: PointData) => ({
    x: Math.max(EDGE, Math.min(x, room.width - EDGE - box.width)),
    y: Math.max(EDGE, Math.min(y, room.height - EDGE - box.height)),
  });
  const axis = side === 'left' || side === 'right' ? 'x' : 'y';
  // Only the side's own axis decides: below a target at y 1100, 100 high, a box starts at 1210
  // and, 100 high in a room of 1280, may start at 1168 at most, so it goes above.
  const fitting = [places[side], places[OPPOSITE[side]]].find((place) => within(place)[axis] === place[axis]);
  return within(fitting ?? places[side]);
}
