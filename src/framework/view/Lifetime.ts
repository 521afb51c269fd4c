import type { Container, FederatedEvent } from 'pixi.js';
import { guard } from '@/engine/guard';
import type { MixinArguments } from '@/engine/ui/Box';
import type { Component } from '@/engine/ui/Component';
import { TimerManager } from '../timer/TimerManager';

export type Undo = () => void;
export interface Emitter {
  // biome-ignore lint/suspicious/noExplicitAny: every emitter types its own events
  on(event: any, handler: any): unknown;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  off(event: any, handler: any): unknown;
}

export type ComponentClass = abstract new (...args: MixinArguments) => Component;

/**
 * What a screen or cell has started and what undoes it. Once it has ended it takes no new work until it begins again,
 * so what follows an awaited request can't outlive its screen. Between the steps of a game, call `begin`.
 */
export class Lifetime {
  #undos = new Set<Undo>();
  /** What was started while its object was made; undefined until that is done. */
  #lasting: ReadonlySet<Undo> | undefined;
  #isEnded = false;
  /** What the last `redraw` started. */
  #drawn: readonly Undo[] = [];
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

  /**
   * Begins anew: undoes all but what lasts. Endless effects that a step which draws asks for again play on, also for
   * another record.
   */
  begin(draw = () => {}): void {
    this.#drawn = [...this.#undos].reverse().filter((undo) => !this.#lasting?.has(undo));
    this.#isEnded = false;
    this.redraw(draw);
  }

  /**
   * Runs a step that draws, in place of its last run: what that one started is undone, save for endless effects that
   * are asked for again. What was started in between goes on.
   */
  redraw(draw: () => void): void {
    const last = this.#drawn;
    const effects = new Set(this.#effects.values());
    for (const undo of last) if (!effects.has(undo)) guard(undo);
    const others = new Set(this.#undos);
    try {
      draw();
    } finally {
      for (const undo of last) guard(undo);
      this.#drawn = [...this.#undos].filter((undo) => !others.has(undo));
    }
  }

  /** Undoes this at the end, at once if that has come. Returns a function that undoes it earlier. */
  own(undo: Undo): Undo {
    const entry = () => {
      if (this.#undos.delete(entry)) undo();
    };
    this.#undos.add(entry);
    if (this.#isEnded) entry();
    return entry;
  }

  /** Owns a clip, a skeleton or a glow until it is taken away, once however often it is asked for. */
  ownEffect<Effect extends Container>(effect: Effect | undefined, remove: (effect: Effect) => void): void {
    if (!effect) return;
    const earlier = this.#effects.get(effect);
    if (earlier) this.forget(earlier);
    else effect.once('removed', () => this.forget(this.#effects.get(effect), effect));
    const undo = this.own(() => {
      this.#effects.delete(effect);
      remove(effect);
    });
    if (!this.#isEnded) this.#effects.set(effect, undo);
  }

  /** It is over by itself: there is nothing left to undo. */
  protected forget(undo: Undo | undefined, effect?: object): void {
    if (undo) this.#undos.delete(undo);
    if (effect) this.#effects.delete(effect);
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

  /** Undoes everything, the last first. What fails in that is logged and holds up nothing. */
  end(): void {
    this.#isEnded = true;
    for (const undo of [...this.#undos].reverse()) guard(undo);
  }
}

/**
 * Adds to a screen, a cell or a part of them the means to start things that end with it: when the screen closes or is
 * opened anew, when the cell gets another record, when either leaves the stage. Listeners to parts that are added while
 * the object is made last as long as it. `scoped` adds more.
 */
export function living<B extends ComponentClass, S extends Lifetime>(Base: B, Scope: new () => S) {
  abstract class LivingClass extends Base {
    readonly scope = new Scope();

    override create(): void {
      super.create();
      this.scope.settle();
    }

    /** Calls back at every tap on the target that a button hasn't refused. */
    tap(target: Container, call: () => void): void {
      target.eventMode = 'static';
      target.cursor = 'pointer';
      const handler = (event?: FederatedEvent) => {
        if (!event?.defaultPrevented) call();
      };
      target.on('pointertap', handler);
      if (this.scope.isSettled) this.own(() => target.off('pointertap', handler));
    }

    /** Listens to an event of a part, or of something that outlives this object. */
    listen(target: Emitter, event: string, handler: (...args: never[]) => void): void {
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
  return LivingClass;
}

export function isWithin(target: object, owner: unknown): boolean {
  for (let at: { parent?: object } | undefined = target; at; at = at.parent) if (at === owner) return true;
  return false;
}
