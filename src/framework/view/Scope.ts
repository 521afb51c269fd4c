import type { Container } from 'pixi.js';
import type { TweenOptions } from '../../engine/motion/TweenChain';
import { removeTweens, tween } from '../../engine/motion/tween';
import type { ContainerClass } from '../../engine/ui/Box';
import { TimerManager } from '../timer/TimerManager';

type Undo = () => void;

/** What a screen or cell has started and what undoes it. */
export class Scope {
  #undos = new Set<Undo>();

  get size(): number {
    return this.#undos.size;
  }

  /** Undoes this when the scope ends. Returns a function that undoes it earlier. */
  own(undo: Undo): Undo {
    const entry = () => {
      if (this.#undos.delete(entry)) undo();
    };
    this.#undos.add(entry);
    return entry;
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
    this.own(() => removeTweens(target));
    return tween(target, options);
  }

  /** Undoes everything, the last first. */
  end(): void {
    for (const undo of [...this.#undos].reverse()) undo();
  }
}

/**
 * Adds to a screen or cell the means to start things that end with it. What is registered while it is being made
 * lasts as long as the object; what is started later is undone when the screen closes, or when the cell leaves
 * the stage or gets another record.
 */
export function scoped<B extends ContainerClass>(Base: B) {
  abstract class ScopedClass extends Base {
    readonly scope = new Scope();
    #live = false;

    /** Calls back at every tap on the target. */
    tap(target: Container, call: () => void): void {
      target.eventMode = 'static';
      target.cursor = 'pointer';
      const handler = () => call();
      target.on('pointertap', handler);
      if (this.#live) this.own(() => target.off('pointertap', handler));
    }

    /** Listens to an event of something that outlives this object, or of a part. */
    listen(
      // biome-ignore lint/suspicious/noExplicitAny: every emitter types its own events
      target: { on(event: any, handler: any): unknown; off(event: any, handler: any): unknown },
      event: string,
      handler: (...args: never[]) => void,
    ): void {
      target.on(event, handler);
      this.own(() => target.off(event, handler));
    }

    /** Calls every so many milliseconds until the function it returns is called or this ends. */
    every(milliseconds: number, call: () => void): Undo {
      return this.scope.every(milliseconds, call);
    }

    /** Calls once, so many milliseconds later. */
    after(milliseconds: number, call: () => void): Undo {
      return this.scope.every(milliseconds, call, 1);
    }

    tween<Target extends object>(target: Target, options?: TweenOptions<Target>) {
      return this.scope.tween(target, options);
    }

    /** Undoes this at the end of what is shown now. */
    own(undo: Undo): Undo {
      return this.scope.own(undo);
    }

    /** From here on, what is registered ends with `endScope`. */
    protected beginScope(): void {
      this.#live = true;
    }

    protected endScope(): void {
      this.scope.end();
    }
  }
  return ScopedClass;
}
