type Call = [name: string, ...values: unknown[]];
type Members = Record<string, unknown>;

/**
 * Takes the place of an object that a host puts on the page, for tests: it knows every call, notes it, and answers in
 * the way that it was called. Without an answer of its own a call succeeds; `silent` ones are never answered.
 */
export class StandIn {
  readonly calls: Call[] = [];
  readonly answers: Members = {};
  readonly silent = new Set<string>();
  /** What the client has put on the object. */
  readonly slots: Members = {};

  /** Hosts with promises answer nobody by a function. */
  constructor(private readonly promises = false) {}

  readonly object: Members = new Proxy(this.slots, {
    get: (slots, name) => (name in slots ? slots[String(name)] : this.#member(String(name))),
  });

  /** The values of the last call of this name. */
  last(name: string): unknown[] | undefined {
    return this.calls.findLast(([call]) => call === name)?.slice(1);
  }

  names(): string[] {
    return this.calls.map(([name]) => name);
  }

  #member(name: string): (...values: unknown[]) => unknown {
    return (...values) => {
      this.calls.push([name, ...values.map(plain).filter((value) => value !== undefined)]);
      const answer = name in this.answers ? this.answers[name] : { statusCode: 0 };
      if (this.promises) return this.silent.has(name) ? new Promise(() => {}) : answer;
      const record = (values[0] ?? {}) as Members;
      const answered = values.findLast((value) => typeof value === 'function') ?? record.callback ?? record.success;
      if (!answered) return answer;
      if (!this.silent.has(name)) queueMicrotask(() => (answered as (answer: unknown) => void)(answer));
      return undefined;
    };
  }
}

/** The value without functions, as a test compares it. */
function plain(value: unknown): unknown {
  if (typeof value === 'function') return undefined;
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).filter(([, field]) => typeof field !== 'function'));
}
