/** What a frame or slider calls back, as its screen gave it; `usual` is for screens that give nothing. */
export class Handler<Arguments extends unknown[] = []> {
  #call: ((...args: Arguments) => void) | undefined;
  #owner: unknown;

  constructor(private readonly usual?: (...args: Arguments) => void) {}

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
    const call = this.#call ?? this.usual;
    call?.call(this.#owner, ...args);
  }
}
