/** How urgent something is; raising it moves what waits already. */
export interface Urgency {
  priority: number;
}

interface Waiting {
  urgency: Urgency;
  start: () => void;
}

/** Milliseconds after which a file that is still on its way gives its place to the next. */
const PATIENCE = 10_000;

/** Lets a limited number of files load at a time, the most urgent first, equals in the order of asking. */
export class LoadQueue {
  #waiting: Waiting[] = [];
  #running = 0;

  constructor(readonly limit: number) {}

  /** Runs the task when its turn has come. */
  async run<Result>(urgency: Urgency, task: () => Promise<Result>): Promise<Result> {
    if (this.#running < this.limit) this.#running++;
    else await new Promise<void>((start) => this.#waiting.push({ urgency, start }));
    let hasPlace = true;
    const leave = () => {
      if (hasPlace) this.#passOn();
      hasPlace = false;
    };
    const timer = setTimeout(leave, PATIENCE);
    try {
      return await task();
    } finally {
      clearTimeout(timer);
      leave();
    }
  }

  /** Gives the place that became free to the most urgent one. */
  #passOn(): void {
    let first = this.#waiting[0];
    if (!first) {
      this.#running--;
      return;
    }
    for (const waiting of this.#waiting) {
      if (waiting.urgency.priority > first.urgency.priority) first = waiting;
    }
    this.#waiting.splice(this.#waiting.indexOf(first), 1);
    first.start();
  }
}
