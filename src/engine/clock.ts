/**
 * The steps of a frame, in order: timers first, then motion (tweens, clips, skeletons), then what asked to
 * run before the next render, then layout, then drawing.
 */
const PHASES = ['timers', 'motion', 'before', 'layout', 'render'] as const;
export type FramePhase = (typeof PHASES)[number];

type FrameListener = () => void;

/**
 * The one clock of the client: milliseconds since the start, the time of day, and the frame.
 * A test takes it over with `manual()` and runs an hour of game with `advance(3_600_000)`.
 */
export class Clock {
  #read = readSystem;
  #startOfDay = Date.now() - readSystem();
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
    this.#read = readSystem;
    this.#startOfDay = Date.now() - readSystem();
  }

  #runOnce(): void {
    const calls = this.#once;
    if (!calls.length) return;
    this.#once = [];
    for (const call of calls) guard(call);
  }
}

function readSystem(): number {
  return performance.now();
}

/** One listener that throws must not cost the others their frame. */
function guard(call: FrameListener): void {
  try {
    call();
  } catch (error) {
    console.error(error);
  }
}

export const clock = new Clock();
