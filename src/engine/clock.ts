import { guard } from './guard';

/**
 * The steps of a frame, in order: timers first, then motion (tweens, clips, skeletons), then what asked to
 * run before the next render, then layout, then drawing.
 */
const PHASES = ['timers', 'motion', 'before', 'layout', 'render'] as const;
export type FramePhase = (typeof PHASES)[number];

/** A time of day that is wrong by less, in milliseconds, is right. */
const TOLERANCE = 5000;
/** No frame of a client that is awake takes longer, in milliseconds. What comes later has slept. */
const LONGEST_FRAME = 1000;
/** What would have come within this time waits for a client that sleeps, in milliseconds. */
const AT_HAND = 10_000;
/** No page sleeps longer: a device whose time of day leaps by more was wrong until then. */
const LONGEST_SLEEP = 31 * 86_400_000;

type FrameListener = () => void;

/**
 * The one clock of the client: milliseconds since the start, the time of day, and the frame.
 * A test takes it over with `manual()` and runs an hour of game with `advance(3_600_000)`.
 */
export class Clock {
  /** The system's measure of time, and what it has missed by the device's time of day. */
  #measure = () => performance.now();
  #slept = 0;
  #startOfDay = Date.now() - this.#measure();
  /** By how much the servers are ahead of the device. */
  #ahead = 0;
  /** The servers' time of day at the start, at the earliest. */
  #serverStart = Number.NEGATIVE_INFINITY;
  #listeners = new Map<FramePhase, FrameListener[]>(PHASES.map((phase) => [phase, []]));
  #once: FrameListener[] = [];
  #manualTime: number | undefined;
  #lastFrame = this.now();
  #missed = 0;

  /** Whole milliseconds since the client started. */
  now(): number {
    return Math.floor(this.#read());
  }

  /** When something was of which the browser says the time, as of an event. */
  momentOf(timeStamp: number): number {
    return Math.floor(timeStamp + this.#slept);
  }

  /**
   * The time of day in milliseconds: that of the start plus what has passed. It jumps only when a server shows that the
   * device's is wrong.
   */
  timeOfDay(): number {
    return Math.floor(this.#startOfDay + this.#ahead + this.#read());
  }

  /**
   * How late it is at the servers, at least. The device's time of day has no part in it, so what can't be taken back
   * goes by this one. Before a server has named a moment it is too early for anything.
   */
  serverTime(): number {
    return Math.floor(this.#serverStart + this.#measure());
  }

  /** Takes notice of a moment that a server has named: one that has passed, or the very one when it spoke. */
  learnTime(moment: number, isNow = false): void {
    const ahead = moment - this.timeOfDay();
    // An answer out of a cache names the time when it was new, and a moment in a message may be still to come.
    if (!(moment > this.serverTime()) || (!isNow && ahead > 0)) return;
    this.#serverStart = moment - this.#measure();
    if (isNow && Math.abs(ahead) > TOLERANCE) this.#ahead += ahead;
  }

  /** How much of the time before this frame the client has slept, in milliseconds; 0 in nearly every frame. */
  get missed(): number {
    return this.#missed;
  }

  /**
   * By how much this frame puts off what began at `start` and takes so long, because the client has slept. What was at
   * hand has waited, so that a game or an effect goes on where it stood; what was further off goes by the time.
   */
  delayOf(start: number, length = 0): number {
    const passed = this.now() - start;
    const missed = Math.min(this.#missed, passed);
    return length - (passed - missed) <= AT_HAND ? missed : 0;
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
    this.#missed = Math.max(0, this.now() - this.#lastFrame - LONGEST_FRAME);
    this.#lastFrame = this.now();
    for (const phase of PHASES) {
      if (phase === 'before') this.#runOnce();
      for (const listener of this.#listeners.get(phase)!) guard(listener);
    }
  }

  /** Stops following the system: from now on time passes only through `advance`. */
  manual(start = 0, timeOfDay?: number): this {
    this.#manualTime = start;
    this.#measure = () => this.#manualTime!;
    this.#slept = 0;
    this.#lastFrame = start;
    if (timeOfDay !== undefined) [this.#startOfDay, this.#ahead] = [timeOfDay - start, 0];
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
    this.#measure = () => performance.now();
    this.#startOfDay = Date.now() - this.#measure();
    this.#lastFrame = this.now();
  }

  /**
   * While a phone sleeps, the browser's measure of time may stand still. The time of day then runs ahead by what was
   * slept, and that has passed here too: countdowns and the hours of events go by it.
   */
  #makeUpForSleep(): void {
    const slept = Date.now() - this.#startOfDay - this.#read();
    if (slept > LONGEST_SLEEP) {
      this.#startOfDay += slept;
      this.#ahead -= slept;
    } else if (slept > TOLERANCE) this.#slept += slept;
  }

  #read(): number {
    return this.#measure() + this.#slept;
  }

  #runOnce(): void {
    const calls = this.#once;
    if (!calls.length) return;
    this.#once = [];
    for (const call of calls) guard(call);
  }
}

export const clock = new Clock();
