import { resources } from '../loader/resources';

/** Data that several clips or skeletons show at once. */
export interface SharedEntry<Data> {
  readonly name: string;
  /** False while the data is on its way. */
  settled: boolean;
  /** Undefined while the data can't be had, which may last. */
  data: Data | undefined;
  users: number;
  /** Lets go of the resource. */
  letGo?: () => void;
}

/** Data made of resources, once for all who use it. The loader keeps the resource as long as somebody does. */
export class SharedData<Data> {
  /** Where the resource comes from; tests put their own. */
  load: (name: string) => unknown = (name) => {
    const resource = this.#resourceOf(name);
    return resources.getRes(resource) ?? resources.getResAsync(resource);
  };
  readonly #entries = new Map<string, SharedEntry<Data>>();
  readonly #made = new WeakMap<object, Data>();

  /**
   * `read` makes the data of a loaded resource, or throws when it is of the wrong kind. Effects go by their bare
   * names; one that no configuration lists is the file of that name with the ending.
   */
  constructor(
    private readonly ending: string,
    private readonly read: (resource: object) => Data,
  ) {}

  /** Counts one more user, who must `release` the entry in the end. Loads the data when it isn't there. */
  take(name: string): SharedEntry<Data> {
    let entry = this.#entries.get(name);
    if (!entry) {
      entry = { name, settled: false, data: undefined, users: 0 };
      this.#entries.set(name, entry);
      this.#bring(entry);
    }
    entry.users++;
    return entry;
  }

  release(entry: SharedEntry<Data>): void {
    if (--entry.users) return;
    this.#entries.delete(entry.name);
    entry.letGo?.();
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
    entry.settled = true;
    if (this.#entries.get(entry.name) !== entry) return;
    if (!(resource instanceof Object)) {
      entry.letGo = resources.want(this.#resourceOf(entry.name), () => this.#bring(entry));
      return;
    }
    entry.letGo = resources.hold(resource);
    try {
      entry.data = this.#made.get(resource) ?? this.read(resource);
      this.#made.set(resource, entry.data as Data);
    } catch (error) {
      console.error(`"${entry.name}":`, error);
    }
  }
}
