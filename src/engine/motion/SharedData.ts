import { clock } from '../clock';
import { resources } from '../loader/resources';

/** Data that several clips or skeletons show at once. */
export interface SharedEntry<Data> {
  readonly name: string;
  /** False while the data is on its way. */
  settled: boolean;
  /** Stays undefined when the data can't be had. */
  data: Data | undefined;
  users: number;
  lastUsed: number;
}

/** Keeps data by resource name, loaded once for all who use it and counted, until a sweep finds it unused. */
export class SharedData<Data> {
  /** Where the resource comes from; tests put their own. */
  load: (name: string) => unknown = (name) => {
    const resource = this.#resourceOf(name);
    return resources.getRes(resource) ?? resources.getResAsync(resource);
  };
  free: (name: string) => unknown = (name) => resources.destroyRes(this.#resourceOf(name));
  readonly #entries = new Map<string, SharedEntry<Data>>();

  /**
   * `read` makes the data of a loaded resource, or throws when it is of the wrong kind. Effects go by their bare
   * names; one that no configuration lists is the file of that name with the ending.
   */
  constructor(
    private readonly ending: string,
    private readonly read: (resource: unknown) => Data,
  ) {}

  /** Counts one more user, who must `release` the entry in the end. Loads the data when it isn't there. */
  take(name: string): SharedEntry<Data> {
    let entry = this.#entries.get(name);
    const failed = entry?.settled && entry.data === undefined;
    if (!entry || (failed && !entry.users)) {
      entry = { name, settled: false, data: undefined, users: 0, lastUsed: 0 };
      this.#entries.set(name, entry);
      this.#bring(entry);
    }
    entry.users++;
    return entry;
  }

  release(entry: SharedEntry<Data>): void {
    entry.users--;
    entry.lastUsed = clock.now();
  }

  /** Frees what nobody has used for so many milliseconds. */
  sweep(idle = 0): void {
    const before = clock.now() - idle;
    for (const [name, entry] of this.#entries) {
      if (entry.users || !entry.settled || entry.lastUsed > before) continue;
      this.#entries.delete(name);
      this.free(name);
    }
  }

  /** How many use this data now. */
  users(name: string): number {
    return this.#entries.get(name)?.users ?? 0;
  }

  #resourceOf(name: string): string {
    return resources.hasRes(name) ? name : name + this.ending;
  }

  #bring(entry: SharedEntry<Data>): void {
    const resource = this.load(entry.name);
    if (resource instanceof Promise) {
      resource.then(
        (value) => this.#settle(entry, value),
        (error) => {
          console.error(error);
          this.#settle(entry, undefined);
        },
      );
    } else this.#settle(entry, resource);
  }

  #settle(entry: SharedEntry<Data>, resource: unknown): void {
    try {
      if (resource !== undefined) entry.data = this.read(resource);
    } catch (error) {
      console.error(`"${entry.name}":`, error);
    }
    entry.settled = true;
  }
}
