import type { Container } from 'pixi.js';
import { MovieClip } from '@/engine/motion/MovieClip';
import type { Skeleton } from '@/engine/motion/Skeleton';
import { BaseClass } from '../BaseClass';
import type { EffectDescriptor } from './descriptors';
import type { EffectOptions } from './EffectOptions';

/** What holds effects. Screens may be closing while they set theirs, so a target may be gone. */
export type EffectTarget = Container | null | undefined;

/** An effect by its resource name, which is also its name in the container. */
export type EffectName = string | EffectDescriptor;

/**
 * What movie clips and skeletons have in common as effects. An effect belongs to its container and takes no touches
 * and no part in the layout. One that stays is there once by its name: asked for again, it moves to its new place and
 * plays on. Those that play a number of times may overlap, each leaves at its own end.
 */
export abstract class EffectUtils<Clip extends MovieClip | Skeleton> extends BaseClass {
  /** The effects that stay, with the part that the endless ones play. */
  readonly #lasting = new WeakMap<Clip, string | undefined>();

  protected constructor(private readonly Clip: new (source: string) => Clip) {
    super();
  }

  /** Takes all effects of this name off the container, if there are any. */
  removeEffect(container: EffectTarget, effect: EffectName): void {
    if (!container) return;
    const name = nameOf(effect);
    for (let at = container.children.length - 1; at >= 0; at--) {
      const child = container.children[at];
      if (this.#is(child, name)) this.drop(child);
    }
  }

  protected add(container: EffectTarget, effect: EffectName, options: EffectOptions<Clip>): Clip | undefined {
    const name = nameOf(effect);
    if (!container || container.destroyed || !name) return undefined;
    const { playNum = 0, unRemove = false, thisObj, completeFunc, callBack } = options;
    const part = options.actionName ?? options.aniName ?? '';
    const isEndless = !(playNum > 0);
    if (isEndless || unRemove) {
      const shown = container.children.find((child) => this.#is(child, name) && this.#lasting.has(child));
      const goesOn = isEndless && !completeFunc && this.#lasting.get(shown as Clip) === part;
      if (shown && goesOn) return place(shown as Clip, options);
      if (shown) this.drop(shown as Clip);
    }

    const clip = place(new this.Clip(name), options);
    clip.name = name;
    clip.includeInLayout = false;
    if (isEndless || unRemove) this.#lasting.set(clip, isEndless ? part : undefined);
    if (options.centred) clip.once('load', () => centre(clip));
    if (completeFunc) clip.once('load', () => completeFunc.call(thisObj, clip));
    clip.once('end', () => {
      if (!unRemove) this.drop(clip);
      callBack?.call(thisObj);
    });
    const { length } = container.children;
    container.addChildAt(clip, Math.min(options.childIndex ?? length, length));
    // Whoever heard that the data is there may have dropped the effect.
    if (clip.parent) clip.play(part, isEndless ? undefined : playNum);
    return clip;
  }

  /** Stops it, takes it away and gives its data back. It isn't destroyed, since a tween may still move it. */
  protected drop(clip: Clip): void {
    if (clip.destroyed) return;
    clip.stop();
    clip.removeFromParent();
    clip.source = '';
  }

  #is(child: unknown, name: string): child is Clip {
    return child instanceof this.Clip && child.name === name;
  }
}

export function nameOf(effect: EffectName): string {
  return typeof effect === 'string' ? effect : effect.mc;
}

function place<Clip extends MovieClip | Skeleton>(clip: Clip, options: EffectOptions<Clip>): Clip {
  const { x = 0, y = 0, offsetX = 0, offsetY = 0, scale = 1, scaleX = scale, scaleY = scale } = options;
  clip.position.set(x, y);
  if (options.centred) centre(clip);
  else clip.pivot.set(offsetX, offsetY);
  clip.scale.set(scaleX, scaleY);
  clip.alpha = options.alpha ?? 1;
  clip.blendMode = options.blendMode ?? 'inherit';
  if (clip instanceof MovieClip) clip.frameRate = options.frameRate ?? Number.NaN;
  return clip;
}

/** Its size is known once its data is there. */
function centre(clip: MovieClip | Skeleton): void {
  clip.pivot.set(clip.width / 2, clip.height / 2);
}
