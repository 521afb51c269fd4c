import type { KeyframeRow, KeyframeStep } from '@/engine/motion/playKeyframes';

/** The milliseconds in which the tree is shaken. */
const SHAKE = 450;

/** The milliseconds of a prize's jolts, its fall and its bounces. */
const PACE = [50, 50, 350, 50, 100, 50, 100];

type Point = readonly [x: number, y: number];

/** Where each slot hangs, and the points that it passes when it falls. */
// biome-ignore format: a slot a line
export const SLOT_PATHS = {
  itemGp1: [[136, 192], [151, 190.5], [154, 203], [232, 653], [237, 630], [239, 653], [244, 648], [246, 651]],
  itemGp2: [[366, 217], [381, 215.5], [384, 228], [398, 646], [403, 623], [405, 646], [410, 641], [412, 644]],
  itemGp3: [[126, 402], [141, 400.5], [144, 413], [194, 647], [199, 624], [201, 647], [206, 642], [206, 645]],
  itemGp4: [[406, 397], [393, 395.5], [380, 408], [362, 664], [359, 640], [355, 663], [351, 659], [348, 662]],
  bestGp: [[256, 317], [271, 315.5], [274, 328], [282, 634], [287, 611], [289, 634], [294, 629], [296, 632]],
} as const satisfies Record<string, readonly Point[]>;

export type Slot = keyof typeof SLOT_PATHS;

const SWING = [
  [100, { angle: 2 }],
  [200, { angle: -1 }],
  [150, { angle: 0.5 }],
  [150, { angle: 0 }],
] as const satisfies KeyframeStep[];

/** The tree swings. Nobody waits for its end. */
export const SWINGS = [
  ['effectImg1', {}, ...SWING],
  ['effectImg2', {}, ...SWING],
  ['effectImg3', { alpha: 1 }, ...SWING, [0, { alpha: 0 }]],
] as const satisfies KeyframeRow[];

/** The slots are shaken, then these fall. */
export function dropOf(falling: readonly Slot[]): (KeyframeRow & { 0: Slot | 'allGp' })[] {
  const fall = (slot: Slot) =>
    SLOT_PATHS[slot].slice(1).map(([x, y], step): KeyframeStep => [PACE[step] ?? 0, { x, y }]);
  return [
    ['allGp', {}, [100, { angle: 4 }], [200, { angle: -3 }], [150, { angle: 0 }]],
    ...falling.map((slot): [Slot, Record<string, never>, ...KeyframeStep[]] => [
      slot,
      {},
      SHAKE,
      ...fall(slot),
    ]),
  ];
}
