import type { LightClip } from './LightClip';
import { moved } from './light';

/**
 * Lights that cover a whole side. They play at one point of that half of the field; the feet of the eight who may stand
 * there are around MIDDLE, which is 0 for what is drawn.
 */
const MIDDLE = [19, 215] as const;

/** The moment in which the hurt shows, 660 ms after the start. */
export const HIT = 0.5;

export const onField = (draw: LightClip['draw']): LightClip => ({
  reach: [-201, -290, 239, 470],
  frames: 24,
  frameRate: 18,
  detail: 0.42,
  draw: (at, random) => moved(...MIDDLE, draw(at, random)),
});

/** Where something comes up or down, from the back to the front. */
const SPOTS = [
  [-66, -236],
  [68, -160],
  [-84, -74],
  [78, 4],
  [-40, 92],
  [50, 178],
] as const;

/** The same at all spots, each of which starts a little later than another. */
export const spots = (draw: (index: number, start: number) => string): string =>
  SPOTS.map(([x, y], index) => moved(x, y, draw(index, 0.035 * ((index * 4) % 6)))).join('');
