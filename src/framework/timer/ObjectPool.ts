interface Pool {
  make: () => object;
  idle: object[];
}

/**
 * Idle objects by class name, to be used again. Who gives an object back resets it, who takes one sets it up.
 */
export class ObjectPool {
  static #pools = new Map<string, Pool>();
  /** Where the objects in use come from. */
  static #homes = new WeakMap<object, Pool>();

  /** Says how an object of the class is made. */
  static register(className: string, make: () => object): void {
    ObjectPool.#pools.set(className, { make, idle: [] });
  }

  /** An idle object of the class, or a new one. */
  static pop<Instance extends object>(className: string): Instance {
    const pool = ObjectPool.#pools.get(className);
    if (!pool) throw new Error(`the object pool does not know the class ${className}`);
    const instance = pool.idle.pop() ?? pool.make();
    ObjectPool.#homes.set(instance, pool);
    return instance as Instance;
  }

  /** Takes an object back; false for one that did not come from here or is back already. */
  static push(instance: object): boolean {
    const pool = ObjectPool.#homes.get(instance);
    if (!pool) return false;
    ObjectPool.#homes.delete(instance);
    pool.idle.push(instance);
    return true;
  }

  /** Drops the idle objects of a class. */
  static clearClass(className: string): void {
    const pool = ObjectPool.#pools.get(className);
    if (pool) pool.idle = [];
  }

  /** Drops all idle objects. */
  static clear(): void {
    for (const pool of ObjectPool.#pools.values()) pool.idle = [];
  }
}
