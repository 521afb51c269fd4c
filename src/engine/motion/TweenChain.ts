import { Tween } from '@tweenjs/tween.js';
import { ObservablePoint } from 'pixi.js';
import { clock } from '../clock';
import { currentValue } from './currentValue';
import type { EaseFunction } from './Ease';
import { type Moving, moving } from './moving';

/** The numbers to reach. One number for a point such as `scale` means both its axes. */
export type TweenValues<Key extends PropertyKey = string> = {
  readonly [K in Key]: number | { readonly x?: number; readonly y?: number };
};

export interface TweenOptions<Target> {
  /** How often the whole chain runs; true for ever. */
  loop?: boolean | number;
  /** Called after every change that the chain makes to its target. */
  onChange?: (target: Target) => void;
  /** Called after the last step of the last loop; not when the chain is stopped. */
  onEnd?: () => void;
}

interface Step {
  duration: number;
  /** Reached at the end of the step, whatever its ease. */
  values?: Readonly<Record<string, unknown>>;
  ease?: EaseFunction;
  call?: () => void;
  /** Made when the step is first shown on its way, then used again in every loop. */
  tween?: Tween;
}

/** A running change that its starter can hold on to. */
export interface Motion {
  /** Resolves when it is over: true after its last step, false when it was stopped before. */
  readonly finished: Promise<boolean>;
  /** Ends it where it is; steps to come are dropped. */
  stop(): void;
  pause(): void;
  /** Goes on from where it was paused. */
  resume(): void;
}

const chains = new Map<object, Set<Motion>>();

/** Every chain that hasn't ended, by what it changes. */
export function liveTweens(): ReadonlyMap<object, ReadonlySet<Motion>> {
  return chains;
}

/**
 * Steps that change an object over time; `tween` starts one. Add the steps at once: the chain sets off from the
 * moment it was made, each step exactly where the one before ended. It ends by itself when its target is
 * destroyed.
 */
export class TweenChain<Target extends object = object> implements Motion, Moving {
  readonly target: Target;
  readonly #steps: Step[] = [];
  readonly #onChange: ((target: Target) => void) | undefined;
  readonly #onEnd: (() => void) | undefined;
  #passes: number;
  #index = 0;
  #stepStart = clock.now();
  #onTheWay = false;
  #pausedAt: number | undefined;
  #live = true;
  #complete = false;
  #finished: Promise<boolean> | undefined;
  #settle: ((complete: boolean) => void) | undefined;

  constructor(target: Target, options: TweenOptions<Target> = {}) {
    this.target = target;
    this.#passes = options.loop === true ? Number.POSITIVE_INFINITY : Number(options.loop || 1);
    this.#onChange = options.onChange;
    this.#onEnd = options.onEnd;
    moving.add(this);
    const others = chains.get(target);
    if (others) others.add(this);
    else chains.set(target, new Set([this]));
  }

  /** Changes the values over so many milliseconds, evenly unless an ease says otherwise. */
  to<Key extends keyof Target>(values: TweenValues<Key>, duration: number, ease?: EaseFunction): this {
    return this.#add({ duration: Math.max(0, duration), values, ease });
  }

  wait(duration: number): this {
    return this.#add({ duration: Math.max(0, duration) });
  }

  /** Assigns values of any kind; at the start of a chain at once, so that nothing flashes up before. */
  set<Key extends keyof Target>(values: { readonly [K in Key]: unknown }): this {
    const first = this.#index === this.#steps.length;
    this.#add({ duration: 0, values });
    if (first) {
      this.#index++;
      this.#assign(values);
    }
    return this;
  }

  call(callback: () => void): this {
    return this.#add({ duration: 0, call: callback });
  }

  get finished(): Promise<boolean> {
    this.#finished ??= this.#live
      ? new Promise((resolve) => {
          this.#settle = resolve;
        })
      : Promise.resolve(this.#complete);
    return this.#finished;
  }

  get paused(): boolean {
    return this.#pausedAt !== undefined;
  }

  pause(): void {
    this.#pausedAt ??= clock.now();
  }

  resume(): void {
    if (this.#pausedAt === undefined) return;
    this.#stepStart += clock.now() - this.#pausedAt;
    this.#pausedAt = undefined;
  }

  stop(): void {
    this.#end(false);
  }

  /** Called every frame. */
  tick(now: number): void {
    if (this.paused) return;
    this.#stepStart += clock.delayOf(this.#stepStart, this.#steps[this.#index]?.duration);
    while (this.#live) {
      if ((this.target as { destroyed?: boolean }).destroyed) {
        this.stop();
        return;
      }
      const step = this.#steps[this.#index];
      if (!step) {
        if (!this.#startOver(now)) return;
        continue;
      }
      const stepEnd = this.#stepStart + step.duration;
      if (now < stepEnd) {
        this.#show(step, now - this.#stepStart);
        return;
      }
      this.#stepStart = stepEnd;
      this.#index++;
      this.#onTheWay = false;
      if (step.values) this.#assign(step.values);
      step.call?.();
    }
  }

  #add(step: Step): this {
    this.#steps.push(step);
    return this;
  }

  #show(step: Step, elapsed: number): void {
    if (!step.values) return;
    if (!this.#onTheWay) {
      this.#onTheWay = true;
      step.tween ??= new Tween(this.target)
        .to(endValues(this.target, step.values), step.duration)
        .easing(step.ease);
      step.tween.stop().start(0, true);
    }
    step.tween!.update(elapsed);
    this.#onChange?.(this.target);
  }

  /** Begins the next pass; false when there is none, or none before the next frame. */
  #startOver(now: number): boolean {
    this.#passes--;
    if (this.#passes <= 0 || !this.#steps.length) {
      this.#end(true);
      return false;
    }
    this.#index = 0;
    if (this.#passes < Number.POSITIVE_INFINITY) return true;
    const length = this.#steps.reduce((sum, step) => sum + step.duration, 0);
    // After a long sleep an endless chain skips what it missed; one without any length runs once a frame.
    if (length) this.#stepStart += Math.floor((now - this.#stepStart) / length) * length;
    return length > 0;
  }

  #assign(values: Readonly<Record<string, unknown>>): void {
    const target = this.target as Record<string, unknown>;
    for (const key in values) {
      const current = target[key];
      if (current instanceof ObservablePoint) Object.assign(current, asPoint(values[key]));
      else target[key] = values[key];
    }
    this.#onChange?.(this.target);
  }

  #end(complete: boolean): void {
    if (!this.#live) return;
    this.#live = false;
    this.#complete = complete;
    moving.delete(this);
    const others = chains.get(this.target);
    others?.delete(this);
    if (!others?.size) chains.delete(this.target);
    this.#settle?.(complete);
    if (complete) this.#onEnd?.();
  }
}

/** The values as the tween library wants them, each with a number on the target to start from. */
function endValues(target: object, values: Readonly<Record<string, unknown>>): Record<string, unknown> {
  const object = target as Record<string, unknown>;
  const end: Record<string, unknown> = {};
  for (const key in values) {
    const current = object[key];
    const isPoint = current instanceof ObservablePoint;
    end[key] = isPoint ? asPoint(values[key]) : values[key];
    if (!isPoint && !Number.isFinite(current)) object[key] = currentValue(target, key);
  }
  return end;
}

function asPoint(value: unknown): unknown {
  return typeof value === 'number' ? { x: value, y: value } : value;
}
