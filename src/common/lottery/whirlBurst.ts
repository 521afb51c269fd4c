import type { KeyframeRow } from '@/engine/motion/playKeyframes';

export const WHIRL_BURST_LENGTH = 2270;

/** A whirl that closes in on the middle. */
const whirl = <Part extends string>(part: Part, angle: number, delay: number) =>
  [
    part,
    { scale: 4, alpha: 0, angle },
    delay,
    [320, { alpha: 1, scale: 2.15 }],
    [320, { alpha: 0, scale: 0.3 }],
  ] as const;

/** A light that breaks out of it. */
const flash = <Part extends string>(part: Part, from: number, to: number) =>
  [part, { scale: from, alpha: 0 }, 1640, [100, { alpha: 1 }], [530, { alpha: 0, scale: to }]] as const;

/** The effect of a draw: four whirls close in on a light, one after another; then three lights break out of it. */
export const WHIRL_BURST = [
  [
    'img0',
    { scale: 5.5, alpha: 0 },
    [1560, { alpha: 1 }],
    [120, { alpha: 0 }],
    [40, { alpha: 1 }],
    [320, { alpha: 0 }],
  ],
  whirl('img1', 0, 0),
  whirl('img2', 255, 320),
  whirl('img3', 64, 640),
  whirl('img4', 91, 960),
  flash('img6', 1, 1.1),
  flash('img7', 1, 4.5),
  flash('img8', 2.5, 3.8),
] as const satisfies KeyframeRow[];
