import type { Container } from 'pixi.js';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import type { Skeleton } from '@/engine/motion/Skeleton';
import { DBUtils } from '@/framework/effects/DBUtils';
import type { EffectOptions } from '@/framework/effects/EffectOptions';
import type { Scope } from '@/framework/view/Scope';

/** Waits so long. When the scope ends first, what follows never comes. */
export function pause(scope: Scope, milliseconds: number): Promise<void> {
  return new Promise((resolve) => void scope.every(milliseconds, resolve, 1));
}

/** Plays a skeleton until the scope ends or begins anew. */
export function skeletonIn(
  scope: Scope,
  container: Container,
  name: string,
  options?: EffectOptions<Skeleton>,
): void {
  const effects = DBUtils.getInstance();
  scope.ownEffect(effects.addUIEffect(container, name, options), (shown) => effects.removeSkeleton(shown));
}

/** Plays a table of keyframes to its end, or until the scope ends. */
export function keyframesIn<const Rows extends readonly KeyframeRow[]>(
  scope: Scope,
  parts: Parameters<typeof playKeyframes<Rows>>[0],
  rows: Rows,
): Promise<unknown> {
  const motion = playKeyframes(parts, rows);
  scope.play(motion);
  return motion.finished;
}

/** How long a light stays on each cell in turn: two fast laps, then ever slower up to the place of the prize. */
export function runOnto(place: number, places: number): number[] {
  const steps = 2 * places + place + 1;
  return Array.from({ length: steps }, (_, step) => 50 + 40 * Math.max(0, step - steps + 7));
}
