import { Skeleton } from '@/engine/motion/Skeleton';
import { type EffectArguments, readOptions } from './EffectOptions';
import { type EffectName, type EffectTarget, EffectUtils } from './EffectUtils';

/** The order of single arguments. An empty name is a place that nothing reads. */
const EFFECT = ['x', 'y', 'playNum', '', 'callBack', '', '', 'aniName'] as const;

/** Skeletons as effects. */
export class DBUtils extends EffectUtils<Skeleton> {
  constructor() {
    super(Skeleton);
  }

  /** Plays a skeleton in the container with its origin at x and y, for ever unless told how often. */
  addUIEffect(
    container: EffectTarget,
    effect: EffectName,
    ...how: EffectArguments<typeof EFFECT, Skeleton>
  ): Skeleton | undefined {
    return this.add(container, effect, readOptions(EFFECT, how));
  }

  /** Takes this one skeleton away. */
  removeSkeleton(skeleton: Skeleton): void {
    this.drop(skeleton);
  }
}
