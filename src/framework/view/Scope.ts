import type { Container } from 'pixi.js';
import { clock } from '@/engine/clock';
import type { MovieClip } from '@/engine/motion/MovieClip';
import type { Skeleton } from '@/engine/motion/Skeleton';
import type { Motion, TweenOptions } from '@/engine/motion/TweenChain';
import { tween } from '@/engine/motion/tween';
import type { Words } from '@/engine/text/Rich';
import type { Label } from '@/engine/ui/Label';
import { DBUtils } from '../effects/DBUtils';
import type { EffectOptions } from '../effects/EffectOptions';
import type { EffectName } from '../effects/EffectUtils';
import { MCUtils } from '../effects/MCUtils';
import { type DurationKind, formatByType } from '../helpers/durationText';
import type { Countdown } from '../module/Countdown';
import { services } from '../services';
import { SoundManager } from '../sound/SoundManager';
import { trRich } from '../tr';
import { type ComponentClass, type Emitter, Lifetime, living, type Undo } from './Lifetime';
import { noteFor } from './noteFor';

/** How a label counts down. */
export interface CountdownOptions {
  /** How the time is written; see `formatByType`. */
  format?: DurationKind;
  /** The text that the time is filled into. */
  textId?: number;
  /** Begins one second lower, for counters that end while they show 0. */
  lowersFirst?: boolean;
  /** What the label reads when the time is up; it shows 0 without one. */
  endText?: Words;
  /** What happens then, such as closing the screen. */
  onEnd?: () => void;
}

/** A lifetime that also knows motions and countdowns. The login stage does without, and so loads none of that. */
export class Scope extends Lifetime {
  readonly #countdowns = new WeakMap<Label, Undo>();

  tween<Target extends object>(target: Target, options?: TweenOptions<Target>) {
    const chain = tween(target, options);
    this.play(chain);
    return chain;
  }

  /** Stops a motion at the end, unless it is over by then. Returns a function that stops it earlier. */
  play(motion: Motion): Undo {
    const stop = this.own(() => motion.stop());
    void motion.finished.then(() => this.forget(stop));
    return stop;
  }

  countdown(label: Label, time: Countdown | (() => Countdown), options: CountdownOptions = {}): Undo {
    if (this.isEnded) return () => {};
    const { format = 5, textId, lowersFirst = false, endText, onEnd } = options;
    const follows = typeof time === 'function';
    const read = follows ? time : () => time;
    let next: Undo | undefined;
    let current: Countdown;
    let wasOver = false;
    const show = () => {
      next?.();
      current = read();
      const left = current.left();
      const shown = formatByType((current.seconds() - (lowersFirst ? 1 : 0)) * 1000, format);
      if (left === Number.POSITIVE_INFINITY) label.textFlow = '';
      else if (!left && endText !== undefined) label.textFlow = endText;
      else label.textFlow = textId ? trRich(textId, shown) : shown;
      // Each step waits for the next full second, so that lateness never adds up.
      if (left || follows) next = this.every(left % 1000 || 1000, show, 1);
      else stop();
      const hasRunOut = !left && !wasOver;
      wasOver = !left;
      if (hasRunOut) onEnd?.();
    };
    this.#countdowns.get(label)?.();
    // Another time shows at once, with all else that the same news change, and not when the running second is over.
    const follow = () => {
      if (read().seconds() !== current.seconds()) show();
    };
    const unfollow = follows ? clock.onFrame('before', follow) : undefined;
    const stop = this.own(() => {
      unfollow?.();
      next?.();
    });
    this.#countdowns.set(label, stop);
    show();
    return stop;
  }
}

/** Adds what `living` does, and also motions, countdowns, effects, music and gains that end with the object. */
export function scoped<B extends ComponentClass>(Base: B) {
  abstract class ScopedClass extends living(Base, Scope) {
    /** A tap may turn the screen to something else, of which it then hears too. */
    override tap(target: Container, call: () => void): void {
      super.tap(target, () => noteFor(this, call));
    }

    override listen(target: Emitter, event: string, handler: (...args: never[]) => void): void {
      super.listen(target, event, (...args) => noteFor(this, () => handler(...args)));
    }

    tween<Target extends object>(target: Target, options?: TweenOptions<Target>) {
      return this.scope.tween(target, options);
    }

    /**
     * Lets a label count down to the end of a time, then says or does what the options tell. A time that changes is
     * given as a function, `() => this.model.cd`: the label follows it, also when it starts again after its end.
     */
    countdown(label: Label, time: Countdown | (() => Countdown), options?: CountdownOptions): Undo {
      return this.scope.countdown(label, time, options);
    }

    /** Plays a movie clip in a container; see `addUIEffectS` of `MCUtils`. */
    clip(container: Container, effect: EffectName, options?: EffectOptions): MovieClip | undefined {
      if (this.scope.isEnded) return undefined;
      const effects = MCUtils.getInstance();
      const clip = effects.addUIEffectS(container, effect, options);
      this.scope.ownEffect(clip, (shown) => effects.removeMc(shown));
      return clip;
    }

    /** Plays a skeleton in a container; see `addUIEffect` of `DBUtils`. */
    skeleton(
      container: Container,
      effect: EffectName,
      options?: EffectOptions<Skeleton>,
    ): Skeleton | undefined {
      if (this.scope.isEnded) return undefined;
      const effects = DBUtils.getInstance();
      const skeleton = effects.addUIEffect(container, effect, options);
      this.scope.ownEffect(skeleton, (shown) => effects.removeSkeleton(shown));
      return skeleton;
    }

    /** Plays music in place of the scene's, which comes back when this ends; so many times, 0 being for ever. */
    playMusic(name: string, loops = 0): void {
      if (!this.scope.isEnded) this.own(SoundManager.getInstance().playBgOver(name, loops));
    }

    /**
     * Lets gains fly up exactly once: when the function that it returns is called, when so many milliseconds have
     * passed or when this ends, whichever comes first.
     */
    showGainsLater(gains: unknown, milliseconds?: number): () => void {
      const show = this.own(() => {
        if (gains) services.showItems(gains);
      });
      if (milliseconds !== undefined) this.after(milliseconds, show);
      return show;
    }
  }
  return ScopedClass;
}
