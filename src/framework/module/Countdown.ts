import { clock } from '@/engine/clock';

const LENGTH = { ms: 1, s: 1000 };

/** The unit in which the server gives a time. */
export type TimeUnit = keyof typeof LENGTH;

/** A time left as the server said it, with the moment it arrived. Nobody ticks it: ask what is left. */
export class Countdown {
  /** A time whose end nobody has named: it doesn't run out, and labels show nothing of it. */
  static readonly UNNAMED = new Countdown(Number.POSITIVE_INFINITY);

  /** `clock.now()` at the arrival. */
  readonly arrival = clock.now();

  constructor(
    readonly value = 0,
    readonly unit: TimeUnit = 's',
  ) {}

  /** The milliseconds left, never below 0. */
  left(): number {
    return Math.max(0, this.value * LENGTH[this.unit] - (clock.now() - this.arrival));
  }

  /** Whether it was set and has run out. */
  hasRunOut(): boolean {
    return this.value > 0 && !this.left();
  }

  /** The seconds left for a label; the last one shows until it is over. */
  seconds(): number {
    return Math.ceil(this.left() / 1000);
  }

  /** Where the seconds count up: those that it arrived with, and those since. */
  counted(): number {
    return this.value + Math.floor((clock.now() - this.arrival) / 1000);
  }
}
