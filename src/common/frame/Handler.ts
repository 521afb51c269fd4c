/** What a frame or slider calls back, as its screen gave it. */
export class Handler<Arguments extends unknown[] = []> {
  #call: ((...args: Arguments) => void) | undefined;
  #owner: unknown;

  /** Whether there is something to call. */
  get isSet(): boolean {
    return this.#call !== undefined;
  }

  set(call: ((...args: Arguments) => void) | undefined, owner?: unknown): void {
    this.#call = call;
    this.#owner = owner;
  }

  clear(): void {
    this.set(undefined);
  }

  run(...args: Arguments): void {
    this.#call?.call(this.#owner, ...args);
  }
}
