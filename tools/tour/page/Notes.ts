/** What the client says in the course of things, such as while a sound is on its way. */
const CHATTER = /playSound parms/;

/** What went wrong in the page, each with what was being done at that moment. */
export class Notes {
  /** What is being done, as the lines begin. */
  doing = '';
  #lines: string[] = [];

  /** From now on, takes what the client throws and logs, so that nobody else has to read it. */
  listen(): void {
    for (const kind of ['error', 'warn'] as const) {
      console[kind] = (...parts: unknown[]) => this.add(parts.map(textOf).join(' '));
    }
    addEventListener('error', (event) => {
      event.preventDefault();
      this.add(textOf(event.error ?? event.message));
    });
    addEventListener('unhandledrejection', (event) => {
      event.preventDefault();
      this.add(textOf(event.reason));
    });
  }

  /** Writes down a problem. Lines of a stack below its text say where it began. */
  add(problem: string): void {
    if (CHATTER.test(problem)) return;
    this.#lines.push(this.doing ? `${this.doing}: ${problem}` : problem);
  }

  /** The same, with the place in the client that has just run. */
  addHere(problem: string): void {
    this.add(`${problem}\n${new Error().stack}`);
  }

  /** Hands out what was written and forgets it. */
  take(): string[] {
    const lines = this.#lines;
    this.#lines = [];
    return lines;
  }
}

function textOf(part: unknown): string {
  if (part instanceof Error) return part.stack ?? part.message;
  return typeof part === 'object' && part !== null ? JSON.stringify(part) : String(part);
}
