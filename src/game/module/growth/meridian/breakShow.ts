import type { KeyframeRow } from '@/engine/motion/playKeyframes';

/** When the gathered light flips over and bursts. */
export const FLIP_AT = 2670;

const wave = (part: 'g5' | 'g6', from: number, to: number) =>
  [part, { scale: from }, 2660, [10, { alpha: 1 }], [660, { alpha: 0, scale: to }]] as const;

/** The rings that close in on the figure, one after another. */
const rings = ([1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const).map(
  (ring) =>
    [
      `g10_${ring}`,
      { scale: 10 },
      (ring - 1) * 200,
      [500, { alpha: 0.5, scale: 5.45 }],
      [500, { alpha: 0, scale: 0.9 }],
    ] as const,
);

export const BREAK_SHOW = [
  ['g1', {}, [530, { alpha: 1 }], 2140, [530, { alpha: 0 }]],
  wave('g5', 2.1, 10),
  wave('g6', 1.25, 13.27),
  ['g7', {}, [530, { alpha: 0.2 }], 2140, [330, { alpha: 0 }]],
  ['g8', {}, [530, { alpha: 0.7 }], 2140, [330, { alpha: 0 }]],
  ['g9', {}, 1000, [1600, { alpha: 0.25 }], [50, { alpha: 1 }], 150, [500, { alpha: 0 }]],
  ...rings,
] as const satisfies KeyframeRow[];
