import type { Container } from 'pixi.js';
import type { EffectOptions } from '@/framework/effects/EffectOptions';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { Scope } from '@/framework/view/Scope';

/** A clip that can't be loaded never ends; nobody waits for it longer than this. */
const LONGEST = 4000;

/** Plays a clip to its end, once unless told otherwise. When the scope ends first, what follows never comes. */
export function playOnce(
  scope: Scope,
  container: Container,
  name: string,
  options: EffectOptions = {},
): Promise<void> {
  return new Promise((resolve) => {
    const effects = MCUtils.getInstance();
    const end = () => {
      stopWaiting();
      remove();
      resolve();
    };
    const stopWaiting = scope.every(LONGEST, end, 1);
    const clip = effects.addUIEffectS(container, name, {
      playNum: 1,
      unRemove: true,
      ...options,
      callBack: end,
    });
    const remove = scope.own(() => clip && effects.removeMc(clip));
  });
}
