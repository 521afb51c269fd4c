/** Stands for the channel among the modules: who asks for its features hears when one is switched. */
export const CHANNEL = -1;

const followers = new Map<number, Set<() => void>>();

/**
 * Calls back at every change of a module, before the screens hear of it, until the function that it returns is called.
 */
export function follow(controllerId: number, changed: () => void): () => void {
  const all = followers.get(controllerId) ?? new Set();
  followers.set(controllerId, all.add(changed));
  return () => void all.delete(changed);
}

export function followersOf(controllerId: number): readonly (() => void)[] {
  return [...(followers.get(controllerId) ?? [])];
}

let current: Reading | undefined;

/** The modules whose state something was drawn or worked out from. */
export class Reading {
  readonly #modules = new Map<number, (() => void) | undefined>();

  /** `changed` is called at every change of one of them. */
  constructor(private readonly changed?: () => void) {}

  has(controllerId: number): boolean {
    return this.#modules.has(controllerId);
  }

  /** Runs a step, and notes the modules whose state it asks for. */
  note<Result>(step: () => Result): Result {
    return during(this, step);
  }

  add(controllerId: number): void {
    if (this.has(controllerId)) return;
    this.#modules.set(controllerId, this.changed && follow(controllerId, this.changed));
  }

  /** Lets whatever is being noted just now have asked the same modules. */
  passOn(): void {
    for (const controllerId of this.#modules.keys()) noteRead(controllerId);
  }

  /** Forgets what was noted. */
  clear(): void {
    for (const unfollow of this.#modules.values()) unfollow?.();
    this.#modules.clear();
  }
}

/** Runs what has nothing to do with whatever is just being drawn. */
export function apart<Result>(step: () => Result): Result {
  return during(undefined, step);
}

/** A module is asked for its state. */
export function noteRead(controllerId: number): void {
  current?.add(controllerId);
}

function during<Result>(reading: Reading | undefined, step: () => Result): Result {
  const outer = current;
  current = reading;
  try {
    return step();
  } finally {
    current = outer;
  }
}
