import { clock } from '@/engine/clock';
import { byItself } from '@/framework/module/byItself';
import type { Countdown } from '@/framework/module/Countdown';
import { ModuleScope } from '@/framework/module/ModuleScope';
import type { Answer } from '@/framework/module/rows';

/** Milliseconds that lie between two questions at least: the server's clock may be a little behind. */
const PAUSE = 1000;

/**
 * Asks the server once when a time that it gave is over: to settle a harvest, to recover a play. A question that gets no
 * answer is asked once more, not for ever. A controller keeps one, lets it `follow` each time that arrives, and stops it
 * in `onReset`.
 */
export class SettleTimer {
  readonly #scope = new ModuleScope();
  #isAsking = false;
  /** A time ended while the answer to the last question was still awaited. */
  #isDue = false;
  /** It has asked, and no running time has come since. */
  #hasAsked = false;
  #askedAt = Number.NEGATIVE_INFINITY;

  /** A time of 0 means that nothing runs, unless `dueAtZero`: then it asks, but not again before a time has run. */
  constructor(
    private readonly ask: () => Promise<Pick<Answer, 'lost'>> | null,
    private readonly options: { dueAtZero?: boolean } = {},
  ) {}

  /** Waits for the end of this time instead of the one before. The same time may be given again. */
  follow(time: Countdown): void {
    this.#scope.begin();
    this.#isDue = false;
    if (time.left() > 0) this.#hasAsked = false;
    else if (this.#hasAsked || !(time.value > 0 || this.options.dueAtZero)) return;
    this.#askIn(time.left());
  }

  stop(): void {
    this.#scope.begin();
    this.#isDue = false;
    this.#hasAsked = false;
  }

  #askIn(milliseconds: number, isRepeated = false): void {
    const pause = this.#askedAt + PAUSE - clock.now();
    this.#scope.every(Math.max(1, milliseconds, pause), () => void this.#settle(isRepeated), 1);
  }

  async #settle(isRepeated: boolean): Promise<void> {
    this.#isDue = this.#isAsking;
    if (this.#isAsking) return;
    this.#isAsking = true;
    this.#hasAsked = true;
    this.#askedAt = clock.now();
    let isLost = false;
    try {
      isLost = Boolean((await byItself(() => this.ask()))?.lost);
    } finally {
      this.#isAsking = false;
    }
    if (this.#isDue) this.#askIn(0);
    // Who has stopped it since, or given it another time to wait for, doesn't want to know any more.
    else if (isLost && this.#hasAsked && !isRepeated) this.#askIn(0, true);
  }
}
