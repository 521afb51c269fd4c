import type { KeyframeRow } from '@/engine/motion/playKeyframes';

/** The motions of the home screen, as tables for `playKeyframes`. Parts are numbered in the order of their list. */

/** The seal that offers a breakthrough: two rings turn, three lights open one after another. */
export const JQ_GLOW = [
  [0, { angle: 0 }, [2000, { angle: 360 }]],
  [2, { angle: 0 }, [2000, { angle: 360 }]],
  [3, { alpha: 0, scale: 0.6 }, [1000, { alpha: 1, scale: 1 }], [1000, { alpha: 0, scale: 1.4 }]],
  [4, { angle: 84, alpha: 1, scale: 1 }, [1000, { alpha: 0, scale: 1.4 }], 1000],
  [5, { alpha: 0, scale: 0.6 }, 1000, [1000, { alpha: 1, scale: 1 }]],
] as const satisfies KeyframeRow[];

/** The rings that a golden core draws in from all around. */
export const JINDAN_RINGS = [
  [0, { alpha: 0, scale: 1.5 }, [750, { alpha: 0.25, scale: 0.87 }], [750, { alpha: 0, scale: 0.43 }]],
  [1, { alpha: 0, scale: 1.5 }, 750, [750, { alpha: 0.25, scale: 0.87 }]],
  [2, { alpha: 0.25, scale: 0.87 }, [750, { alpha: 0, scale: 0.43 }], 750],
  [3, { alpha: 0, scale: 1.5 }, [1500, { alpha: 0.5, scale: 0.87 }]],
  [4, { alpha: 0.5, scale: 0.87 }, [1500, { alpha: 0, scale: 0.43 }]],
  [
    5,
    { angle: 180, alpha: 0, scale: 1.6 },
    [750, { alpha: 0.31, scale: 0.85 }],
    [750, { alpha: 0, scale: 0.08 }],
  ],
  [6, { alpha: 0, scale: 1.6 }, 750, [750, { alpha: 0.31, scale: 0.85 }]],
  [7, { alpha: 0.31, scale: 0.85 }, [750, { alpha: 0, scale: 0.08 }], 750],
] as const satisfies KeyframeRow[];

/** The way from one world to the other. Times are in milliseconds. */
export interface Flight {
  /** The part of the skeleton that plays meanwhile. */
  animation: string;
  /** How far the world that is left sinks or rises, and from where the other one comes, when, and how slowly. */
  leaveTo: number;
  comeFrom: number;
  comeAt: number;
  comeIn: number;
  /** How long the figure is gone. */
  away: number;
}

export const flights = {
  /** The player ascends: the longest of them. */
  first: { animation: 'bf_1', leaveTo: 460, comeFrom: -125, comeAt: 2470, comeIn: 400, away: 2070 },
  up: { animation: 'bf_2', leaveTo: 445, comeFrom: -125, comeAt: 1460, comeIn: 410, away: 1070 },
  down: { animation: 'bf_3', leaveTo: -460, comeFrom: 110, comeAt: 1460, comeIn: 410, away: 1070 },
} as const satisfies Record<string, Flight>;
