import { page } from './page';

export interface HostAnswer {
  /** 0 when all went well. */
  statusCode?: number;
  /** There was no answer, since the host has no such call or says that it failed. */
  failed?: true;
  [field: string]: unknown;
}

/**
 * How an object answers: calls a function that comes after the values, or one in the record under `callback` or
 * `success`, or gives a promise.
 */
export type AnswerStyle = 'last' | 'callback' | 'success' | 'promise';

type Members = Record<string, unknown>;

/** An object that the host puts on the page, by its global name. One that is missing or too old does no harm. */
export class HostObject {
  constructor(
    private readonly name: string,
    private readonly answers: AnswerStyle = 'last',
  ) {}

  /** The object's own members; none while it is missing. */
  get members(): Members {
    return this.#find() ?? {};
  }

  get exists(): boolean {
    return this.#find() !== undefined;
  }

  /** Calls without waiting for an answer. Gives what the call gives, nothing when it fails. */
  call(call: string, ...values: unknown[]): unknown {
    try {
      const given = this.#run(call, values);
      // Nobody waits for it, so nobody else would hear of its failure.
      if (given instanceof Promise) given.catch((error) => this.#report(call, error));
      return given;
    } catch (error) {
      this.#report(call, error);
      return undefined;
    }
  }

  /** Calls and waits for the answer. Never rejects. */
  async ask(call: string, ...values: unknown[]): Promise<HostAnswer> {
    try {
      return ((await this.#send(call, values)) ?? {}) as HostAnswer;
    } catch (error) {
      this.#report(call, error);
      return { failed: true };
    }
  }

  #find(): Members | undefined {
    const parts = this.name.split('.');
    return parts.reduce<Members | undefined>((outer, part) => outer?.[part] as Members, page as Members);
  }

  #send(call: string, values: unknown[]): unknown {
    const { answers } = this;
    if (answers === 'promise') return this.#run(call, values);
    return new Promise((resolve, reject) => {
      const [record] = values as [object];
      if (answers === 'last') this.#run(call, [...values, resolve]);
      else if (answers === 'callback') this.#run(call, [{ ...record, callback: resolve }]);
      else this.#run(call, [{ ...record, success: resolve, fail: reject }]);
    });
  }

  #run(call: string, values: unknown[]): unknown {
    const { members } = this;
    if (typeof members[call] !== 'function') throw new Error('the host has no such call');
    return members[call](...values);
  }

  /** The values may hold what lets a player in or pays, so the log names the call alone. */
  #report(call: string, error: unknown): void {
    console.warn(`${this.name}.${call} failed:`, error instanceof Error ? error.message : error);
  }
}
