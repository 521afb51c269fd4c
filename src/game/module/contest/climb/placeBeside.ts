import type { PointData } from 'pixi.js';
import type { WarMap } from '@/common/warmap/WarMap';

/** The bars of the window that buttons on the map must not touch. */
const BARS = { top: 270, bottom: 420 };

/** How far a pair of buttons reaches to both sides, and where its top lies above and below what it asks about. */
export interface Reach {
  side: number;
  above: number;
  below: number;
}

/** Where buttons lie, seen from the point of the map that they ask about: above it if there is room, within the window. */
export function placeBeside(map: WarMap, point: PointData, { side, above, below }: Reach): PointData {
  const { y } = map.windowPointOf(point);
  const top = y + (y + above < BARS.top ? below : above);
  return {
    x: map.shiftInto(point, side),
    y: Math.max(BARS.top, Math.min(map.height - BARS.bottom, top)) - y,
  };
}
