import type { KeyframeRow } from '@/engine/motion/playKeyframes';

/** From the reply to the result. The last lights fade behind it. */
export const UNTIL_RESULT = 2000;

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

export const DRAW_EFFECT = [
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
  ['img5', { scale: 0.5, alpha: 0 }, 320, [1320, { alpha: 1, scale: 2 }], [200, { alpha: 0 }]],
  ['heroImg', { angle: 0 }, [1640, { angle: 720 }], [0, { angle: 0 }]],
  flash('img6', 1, 1.1),
  flash('img7', 1, 4.5),
  flash('img8', 2.5, 3.8),
  ['effectGrp', { visible: true }, 2270, [0, { visible: false }]],
] as const satisfies KeyframeRow[];

/** Where the slots go from their places, leg by leg; the second four move like the first. */
const FLOATS = [
  [-5, 0],
  [3, -3, 0],
  [-3, 3, 0],
  [5, 0],
];

/** How the slots that stand at these heights float, once round in `period`. */
export function floatRows(heights: readonly number[], period: number): KeyframeRow[] {
  return heights.map((y, slot) => {
    const legs = FLOATS[slot % FLOATS.length]!;
    return [slot, { y }, ...legs.map((by) => [Math.floor(period / legs.length), { y: y + by }] as const)];
  });
}
