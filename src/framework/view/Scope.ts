import type { Container } from 'pixi.js';
import { guard } from '@/engine/guard';
import type { MovieClip } from '@/engine/motion/MovieClip';
import type { Skeleton } from '@/engine/motion/Skeleton';
import type { TweenOptions } from '@/engine/motion/TweenChain';
import { removeTweens, tween } from '@/engine/motion/tween';
import { type Rich, rich } from '@/engine/text/Rich';
import type { MixinArguments } from '@/engine/ui/Box';
import type { Component } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { DBUtils } from '../effects/DBUtils';
import type { EffectOptions } from '../effects/EffectOptions';
import type { EffectName } from '../effects/EffectUtils';
import { MCUtils } from '../effects/MCUtils';
import { type DurationKind, formatByType } from '../helpers/durationText';
import type { Countdown } from '../module/Countdown';
import { services } from '../services';
import { SoundManager } from '../sound/SoundManager';
import { TimerManager } from '../timer/TimerManager';
import { trRich } from '../tr';

type Undo = () => void;
type ComponentClass = abstract new (...args: MixinArguments) => Component;

/** How a label counts down. */
export interface CountdownOptions {
  /** How the time is written; see `formatByType`. */
  format?: DurationKind;
  /** The text that the time is filled into. */
  textId?: number;
  /** Begins one second lower, for counters that end while they show 0. */
  lowersFirst?: boolean;
  /** What the label reads when the time is up; it shows 0 without one. */
  endText?: string | Rich;
  /** What happens then, such as closing the screen. */
  onEnd?: () => void;
}

/**
 * What a screen or cell has started and what undoes it. Once it has ended it takes no new work until it begins again,
 * so what follows an awaited request can't outlive its screen. Between the steps of a game, call `begin`.
 */
export class Scope {
  #undos = new Set<Undo>();
  /** What was started while its object was made; undefined until that is done. */
  #lasting: ReadonlySet<Undo> | undefined;
  #isEnded = false;
  /** What the last `redraw` started. */
  #drawn: readonly Undo[] = [];
  readonly #countdowns = new WeakMap<Label, Undo>();
  readonly #effects = new Map<object, Undo>();

  get size(): number {
    return this.#undos.size;
  }

  get isEnded(): boolean {
    return this.#isEnded;
  }

  get isSettled(): boolean {
    return this.#lasting !== undefined;
  }

  /** The object is made. What it has started so far lasts until the end. */
  settle(): void {
    this.#lasting ??= new Set(this.#undos);
  }

  /** Begins anew: undoes all but what lasts. */
  begin(): void {
    this.#undo(this.#lasting);
    this.#isEnded = false;
  }

  /**
   * Runs a step that draws, in place of its last run: what that one started is undone, save for endless effects that
   * are asked for again. What was started in between goes on.
   */
  redraw(draw: () => void): void {
    const last = this.#drawn;
    const effects = new Set(this.#effects.values());
    for (const undo of last) if (!effects.has(undo)) undo();
    const others = new Set(this.#undos);
    try {
      draw();
    } finally {
      for (const undo of last) undo();
      this.#drawn = [...this.#undos].filter((undo) => !others.has(undo));
    }
  }

  /** Undoes this when the scope ends, at once if it has ended. Returns a function that undoes it earlier. */
  own(undo: Undo): Undo {
    const entry = () => {
      if (this.#undos.delete(entry)) undo();
    };
    this.#undos.add(entry);
    if (this.#isEnded) entry();
    return entry;
  }

  /** Owns a clip or skeleton, once however often it is asked for. */
  ownEffect<Effect extends object>(effect: Effect | undefined, remove: (effect: Effect) => void): void {
    if (!effect) return;
    const earlier = this.#effects.get(effect);
    if (earlier) this.#undos.delete(earlier);
    const undo = this.own(() => {
      this.#effects.delete(effect);
      remove(effect);
    });
    if (!this.#isEnded) this.#effects.set(effect, undo);
  }

  every(milliseconds: number, call: () => void, times = 0): Undo {
    const timers = TimerManager.getInstance();
    // A fresh closure each: the timer service keeps one timer for a callback and its owner.
    const run = () => call();
    const handle = timers.doTimer(milliseconds, times, run, this, () => this.#undos.delete(undo));
    const undo = this.own(() => {
      if (handle !== undefined) timers.removeByHandler(handle);
    });
    return undo;
  }

  tween<Target extends object>(target: Target, options?: TweenOptions<Target>) {
    const chain = tween(target, options);
    this.own(() => removeTweens(target));
    return chain;
  }

  countdown(label: Label, time: Countdown | (() => Countdown), options: CountdownOptions = {}): Undo {
    if (this.#isEnded) return () => {};
    const { format = 5, textId, lowersFirst = false, endText, onEnd } = options;
    const follows = typeof time === 'function';
    let next: Undo | undefined;
    let wasOver = false;
    const show = () => {
      const current = follows ? time() : time;
      const left = current.left();
      const shown = formatByType((current.seconds() - (lowersFirst ? 1 : 0)) * 1000, format);
      if (!left && endText !== undefined) label.textFlow = rich(endText);
      else label.textFlow = textId ? trRich(textId, shown) : rich(shown);
      // Each step waits for the next full second, so that lateness never adds up.
      if (left || follows) next = this.every(left % 1000 || 1000, show, 1);
      else stop();
      const hasRunOut = !left && !wasOver;
      wasOver = !left;
      if (hasRunOut) onEnd?.();
    };
    this.#countdowns.get(label)?.();
    const stop = this.own(() => next?.());
    this.#countdowns.set(label, stop);
    show();
    return stop;
  }

  /** Undoes everything, the last first. What fails in that is logged and holds up nothing. */
  end(): void {
    this.#isEnded = true;
    this.#undo();
  }

  #undo(kept?: ReadonlySet<Undo>): void {
    for (const undo of [...this.#undos].reverse()) if (!kept?.has(undo)) guard(undo);
  }
}

/**
 * Adds to a screen, a cell or a part of them the means to start things that end with it: when the screen closes or is
 * opened anew, when the cell gets another record, when either leaves the stage. Listeners to parts that are added while
 * the object is made last as long as it.
 */
export function scoped<B extends ComponentClass>(Base: B) {
  abstract class ScopedClass extends Base {
    readonly scope = new Scope();

    override create(): void {
      super.create();
      this.scope.settle();
    }

    /** Calls back at every tap on the target. */
    tap(target: Container, call: () => void): void {
      target.eventMode = 'static';
      target.cursor = 'pointer';
      const handler = () => call();
      target.on('pointertap', handler);
      if (this.scope.isSettled) this.own(() => target.off('pointertap', handler));
    }

    /** Listens to an event of a part, or of something that outlives this object. */
    listen(
      // biome-ignore lint/suspicious/noExplicitAny: every emitter types its own events
      target: { on(event: any, handler: any): unknown; off(event: any, handler: any): unknown },
      event: string,
      handler: (...args: never[]) => void,
    ): void {
      target.on(event, handler);
      if (this.scope.isSettled || !isWithin(target, this)) this.own(() => target.off(event, handler));
    }

    /** Calls every so many milliseconds until the function it returns is called or this ends. */
    every(milliseconds: number, call: () => void): Undo {
      return this.scope.every(milliseconds, call);
    }

    /** Calls once, so many milliseconds later. */
    after(milliseconds: number, call: () => void): Undo {
      return this.scope.every(milliseconds, call, 1);
    }

    /**
     * For things that come one after another: `await this.wait(1000)`. When this ends meanwhile, what follows never
     * comes.
     */
    wait(milliseconds: number): Promise<void> {
      return new Promise((resolve) => void this.after(milliseconds, resolve));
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

    /** Undoes this at the end of what is shown now. */
    own(undo: Undo): Undo {
      return this.scope.own(undo);
    }

    /** Undoes what was started since this was made, and takes new work. */
    protected beginScope(): void {
      this.scope.begin();
    }

    /** Undoes everything, and takes no new work until `beginScope`. */
    protected endScope(): void {
      this.scope.end();
    }
  }
  return ScopedClass;
}

function isWithin(target: object, owner: unknown): boolean {
  for (let at: { parent?: object } | undefined = target; at; at = at.parent) if (at === owner) return true;
  return false;
}
