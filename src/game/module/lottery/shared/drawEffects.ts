import type { Container } from 'pixi.js';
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
