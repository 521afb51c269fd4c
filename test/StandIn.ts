type Members = Record<string, unknown>;
type Call = [name: string, ...values: unknown[]];

/**
 * Takes the place of an object that a host puts on the page, for tests: it knows every call, notes it, and answers in
 * the way that it was called. Without an answer of its own a call succeeds.
 */
export class StandIn {
  calls: Call[] = [];
  readonly answers: Members = {};
  /** Calls that are never answered. */
  readonly silent = new Set<string>();
  /** What the client has put on the object. */
  readonly slots: Members = {};
  readonly object: Members = new Proxy(this.slots, {
    get: (slots, name) => (name in slots ? slots[String(name)] : this.#member(String(name))),
  });

  /** Some hosts answer with promises, others call a function that they were given. */
  constructor(private readonly promises = false) {}

  /** The values of each call of this name, without functions. */
  given(name: string): unknown[][] {
    return this.calls.filter(([call]) => call === name).map(([, ...values]) => values.map(plain));
  }

  #member(name: string): (...values: unknown[]) => unknown {
    return (...values) => {
      this.calls.push([name, ...values]);
      const answer = name in this.answers ? this.answers[name] : { statusCode: 0 };
      if (this.promises) return this.silent.has(name) ? new Promise(() => {}) : answer;
      const { callback, success } = (values[0] ?? {}) as Members;
      const hear = values.find((value) => typeof value === 'function') ?? callback ?? success;
      if (!hear) return answer;
      if (!this.silent.has(name)) queueMicrotask(() => (hear as (answer: unknown) => void)(answer));
      return undefined;
    };
  }
}

function plain(value: unknown): unknown {
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).filter(([, field]) => typeof field !== 'function'));
}
