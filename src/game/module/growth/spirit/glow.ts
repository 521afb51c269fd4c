/*
 * Lists for each named part a start state, then steps of a duration and the state reached, or a
 * bare number that holds the state for that time.
 */
import type { KeyframeRow } from '@/engine/motion/playKeyframes';

/**
 * Some rows hand over to the next: c1_0 ends at alpha 0.53 and scale 1.28, just where c1_1 begins.
 */
const at = (alpha: number, scale: number) => ({ alpha, scale });

/** The rings that spread behind a tool while it hovers. All rows are equally long. */
export const GLOW = [
  ['c1_0', at(0, 0.5), [800, at(1, 1.09)], [270, at(0.53, 1.28)]],
  ['c1_1', at(0.53, 1.28), [530, at(0, 1.68)], 540],
  ['c1_2', at(0, 0.5), 530, [540, at(0.53, 0.89)]],
  ['c1_3', at(0.53, 0.89), [270, at(0.8, 1.09)], [800, at(0, 1.68)]],
  ['c1_4', at(0, 1.9), [1070, at(0.5, 2.18)]],
  ['c1_5', at(0.5, 2.18), [1070, at(0, 2.47)]],
  ['c2_0', at(0, 1), [800, at(0.4, 1.5)], [270, at(0.27, 1.67)]],
  ['c2_1', at(0.27, 1.67), [530, at(0, 2)], 540],
  ['c2_2', at(0, 1), 530, [540, at(0.27, 1.33)]],
  ['c2_3', at(0.27, 1.33), [270, at(0.4, 1.5)], [800, at(0, 2)]],
  ['icon', { y: 0 }, [530, { y: -3 }], [540, { y: 0 }]],
  ['iconAdd', { alpha: 0, y: 0 }, [530, { alpha: 0.15, y: -3 }], [540, { alpha: 0, y: 0 }]],
] as const satisfies KeyframeRow[];
