import type { Container } from 'pixi.js';
import type { EffectOptions } from '@/framework/effects/EffectOptions';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { Scope } from '@/framework/view/Scope';

/**
 * Plays a clip with its middle at x and y, the container's origin unless given, until the scope ends. Returns what takes
 * it away earlier.
 */
export function showClip(
  scope: Scope,
  container: Container,
  name: string,
  options: EffectOptions = {},
): () => void {
  if (scope.isEnded) return () => {};
  const effects = MCUtils.getInstance();
  const clip = effects.addUIEffectS(container, name, options);
  clip?.anchor.set(0.5);
  return scope.own(() => effects.removeMc(clip));
}
