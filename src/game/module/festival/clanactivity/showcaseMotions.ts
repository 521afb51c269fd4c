import type { KeyframeRow, KeyframeStep } from '@/engine/motion/playKeyframes';

/** Where the six prizes rest. */
export const RESTS = [
  [73, 503],
  [54, 312],
  [176, 187],
  [402, 187],
  [524, 312],
  [505, 503],
] as const;

/** The height that each prize starts at, then the milliseconds and heights of its loop. */
const FLOATS = [
  [0, [750, 6], [750, 0]],
  [2, [250, 0], [750, 6], [500, 2]],
  [4, [500, 0], [750, 6], [250, 4]],
  [6, [750, 0], [750, 6]],
  [4, [250, 6], [750, 0], [500, 4]],
  [2, [500, 6], [750, 0], [250, 2]],
] as const;

/** The prizes float above their places, so many times as fast as usual. */
export function floating(speed: number): KeyframeRow[] {
  return FLOATS.map(([start, ...steps], place): KeyframeRow => {
    const [x, y] = RESTS[place]!;
    const loop = steps.map(([time, height]): KeyframeStep => [time / speed, { y: y - height }]);
    return [place, { x, y: y - start, scale: 1, visible: true }, ...loop];
  });
}

/** One after the other they fly into the middle. */
export const GATHERING = RESTS.map(
  (_rest, place): KeyframeRow => [
    place,
    { scale: 1 },
    100 * (place + 1),
    [320, { x: 276, y: 409, scale: 0.5 }],
    [0, { visible: false, scale: 1 }],
  ],
);

const RAY = [
  [320, { alpha: 1, scale: 2.15 }],
  [320, { alpha: 0, scale: 0.3 }],
] as const;

/** The light of a draw. */
export const LIGHTS = [
  [
    'bz2Img0',
    { alpha: 0, scale: 4.7 },
    [1450, { alpha: 0.65 }],
    110,
    [80, { alpha: 0 }],
    [40, { alpha: 0.65 }],
    [320, { alpha: 0 }],
  ],
  ['bz2Img1', { alpha: 0, scale: 4 }, ...RAY],
  ['bz2Img2', { alpha: 0, scale: 4, angle: 255 }, ...RAY],
  ['bz2Img3', { alpha: 0, scale: 4, angle: 64 }, ...RAY],
  ['bz2Img4', { alpha: 0, scale: 4, angle: 91 }, ...RAY],
  ['bz4Img', { alpha: 0, scale: 2 }, [1480, { alpha: 0.5 }], [80, { alpha: 0.15 }], [80, { alpha: 1 }]],
  ['bz5Img0', { alpha: 0, scale: 1 }, 1640, [10, { alpha: 1 }], [470, { alpha: 0, scale: 11 }]],
  ['bz5Img1', { alpha: 0, scale: 1 }, 1640, [10, { alpha: 1 }], [470, { alpha: 0, scale: 4.5 }]],
  ['bz5Img2', { alpha: 0, scale: 4 }, 1640, [10, { alpha: 1 }], [350, { alpha: 0, scale: 6 }]],
] as const satisfies KeyframeRow[];
