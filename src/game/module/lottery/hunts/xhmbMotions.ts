import { WHIRL_BURST, WHIRL_BURST_LENGTH } from '@/common/lottery/whirlBurst';
import type { KeyframeRow } from '@/engine/motion/playKeyframes';

/** From the reply to the result. The last lights fade behind it. */
export const UNTIL_RESULT = 2000;

export const DRAW_EFFECT = [
  ...WHIRL_BURST,
  ['img5', { scale: 0.5, alpha: 0 }, 320, [1320, { alpha: 1, scale: 2 }], [200, { alpha: 0 }]],
  ['heroImg', { angle: 0 }, [1640, { angle: 720 }], [0, { angle: 0 }]],
  ['effectGrp', { visible: true }, WHIRL_BURST_LENGTH, [0, { visible: false }]],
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
