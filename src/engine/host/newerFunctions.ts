/**
 * The functions of the language that web views of 2020 lack and the code is better with, given where they are
 * missing. Whatever runs first on a page imports this before anything else, so that packages find them too.
 */
declare global {
  interface ObjectConstructor {
    hasOwn(object: object, key: PropertyKey): boolean;
  }

  interface String {
    replaceAll(search: string | RegExp, by: string): string;
    replaceAll(search: string | RegExp, by: (found: string, ...groups: string[]) => string): string;
  }

  interface ReadonlyArray<T> extends NewerArray<T> {}
  interface Array<T> extends NewerArray<T> {}

  interface NewerArray<T> {
    findLast<Found extends T>(
      fits: (value: T, index: number, list: readonly T[]) => value is Found,
    ): Found | undefined;
    findLast(fits: (value: T, index: number, list: readonly T[]) => unknown): T | undefined;
    findLastIndex(fits: (value: T, index: number, list: readonly T[]) => unknown): number;
    toReversed(): T[];
    toSorted(compare?: (one: T, other: T) => number): T[];
  }
}

type Fits = (value: unknown, index: number, list: readonly unknown[]) => unknown;

/**
 * Serves strings, arrays and typed arrays alike. With length 4, -1 reads place 3, while -5 reads
 * place -1, where nothing is. NaN and -0.5 both end as 0.
 */
function at(this: ArrayLike<unknown>, index: number): unknown {
  const place = Math.trunc(index) || 0;
  return this[place < 0 ? this.length + place : place];
}

give(Object, {
  // Asks for the descriptor and not the value, so an own key that holds undefined counts and an
  // inherited one doesn't.
  hasOwn: (object: object, key: PropertyKey) => Object.getOwnPropertyDescriptor(object, key) !== undefined,
});
give(String.prototype, {
  at,
  replaceAll(this: string, search: string | RegExp, by: string) {
    // Escapes what has a meaning in a pattern, so that '.' finds only dots. An empty search
    // matches around every character: 'ab' with '-' becomes '-a-b-'.
    const text = String(search).replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
    return this.replace(search instanceof RegExp ? search : new RegExp(text, 'g'), by);
  },
});
give(Object.getPrototypeOf(Uint8Array.prototype), { at });
give(Array.prototype, {
  at,
  findLast(this: unknown[], fits: Fits) {
    // Without a match the index is -1, and reading that place gives undefined.
    return this[this.findLastIndex(fits)];
  },
  findLastIndex(this: unknown[], fits: Fits) {
    let index = this.length - 1;
    while (index >= 0 && !fits(this[index], index, this)) index--;
    return index;
  },
  toReversed(this: unknown[]) {
    // Reversing and sorting work in place, so they get a copy and the caller's list keeps its
    // order.
    return [...this].reverse();
  },
  toSorted(this: unknown[], compare?: (one: unknown, other: unknown) => number) {
    return [...this].sort(compare);
  },
});

function give(owner: object, functions: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(functions)) {
    // Defined this way the functions aren't enumerable; plain assignment would make them turn up
    // in every `for...in` over an array.
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
  }
}

/**
 * Makes this a module, without which `declare global` isn't allowed.
 */
export {};
