import { guard } from './guard';

/**
 * The steps of a frame, in order: timers first, then motion (tweens, clips, skeletons), then what asked to
 * run before the next render, then layout, then drawing.
 */
const PHASES = ['timers', 'motion', 'before', 'layout', 'render'] as const;
export type FramePhase = (typeof PHASES)[number];

/** A time of day that is ahead by less, in milliseconds, was only set right. */
const SLEEP = 5000;

type FrameListener = () => void;

/**
 * The one clock of the client: milliseconds since the start, the time of day, and the frame.
 * A test takes it over with `manual()` and runs an hour of game with `advance(3_600_000)`.
 */
export class Clock {
  /** What the system's measure of time has missed. */
  #slept = 0;
  readonly #system = () => performance.now() + this.#slept;
  #read = this.#system;
  #startOfDay = Date.now() - this.#system();
  #listeners = new Map<FramePhase, FrameListener[]>(PHASES.map((phase) => [phase, []]));
  #once: FrameListener[] = [];
  #manualTime: number | undefined;

  /** Whole milliseconds since the client started. */
  now(): number {
    return Math.floor(this.#read());
  }

  /** The time of day in milliseconds: that of the start plus what has passed, so it never jumps. */
  timeOfDay(): number {
    return Math.floor(this.#startOfDay + this.#read());
  }

  /** Calls the listener in this step of every frame, until the returned function is called. */
  onFrame(phase: FramePhase, listener: FrameListener): () => void {
    const entries = this.#listeners.get(phase)!;
    entries.push(listener);
    return () => {
      const rest = this.#listeners.get(phase)!.filter((entry) => entry !== listener);
      this.#listeners.set(phase, rest);
    };
  }

  /** Calls the function once, after this frame's timers and motion and before it is drawn. */
  beforeRender(call: FrameListener): void {
    this.#once.push(call);
  }

  /** Runs one frame. The stage calls it on every animation frame. */
  frame(): void {
    if (this.#manualTime === undefined) this.#makeUpForSleep();
    for (const phase of PHASES) {
      if (phase === 'before') this.#runOnce();
      for (const listener of this.#listeners.get(phase)!) guard(listener);
    }
  }

  /** Stops following the system: from now on time passes only through `advance`. */
  manual(start = 0, timeOfDay?: number): this {
    this.#manualTime = start;
    this.#read = () => this.#manualTime!;
    if (timeOfDay !== undefined) this.#startOfDay = timeOfDay - start;
    return this;
  }

  /** Lets time pass on a manual clock, one frame every `step` milliseconds. */
  advance(milliseconds: number, step = 16): void {
    if (this.#manualTime === undefined) throw new Error('the clock follows the system; call manual() first');
    const end = this.#manualTime + milliseconds;
    while (this.#manualTime < end) {
      this.#manualTime = Math.min(end, this.#manualTime + step);
      this.frame();
    }
  }

  /** Follows the system again. */
  system(): void {
    this.#manualTime = undefined;
    this.#read = this.#system;
    this.#startOfDay = Date.now() - this.#system();
  }

  /**
   * While a phone sleeps, the browser's measure of time may stand still. The time of day then runs ahead by what was
   * slept, and that has passed here too: countdowns and the hours of events go by it.
   */
  #makeUpForSleep(): void {
    const slept = Date.now() - this.#startOfDay - this.#read();
    if (slept > SLEEP) this.#slept += slept;
  }

  #runOnce(): void {
    const calls = this.#once;
    if (!calls.length) return;
    this.#once = [];
    for (const call of calls) guard(call);
  }
}

export const clock = new Clock();
