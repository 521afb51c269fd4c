/** A moment, which a message tells as the time that is left until then. */
export class Until {
  constructor(
    readonly moment: number,
    private readonly left: (moment: number) => number,
  ) {}

  toJSON(): number {
    return this.left(this.moment);
  }
}

/**
 * What a player has been told of something, so that the next message says only what is new. Whatever changes it has to
 * be told through here: a value that a reply names on its own and that then goes back would count as known.
 */
export class Told {
  #texts = new Map<string, string | undefined>();

  /** All of it, as a load tells it. */
  all<Record extends object>(record: Record): Record {
    this.#texts.clear();
    this.news(record);
    return record;
  }

  /** The keys whose values have changed since they were told. A running time hasn't changed. */
  news<Record extends object>(record: Record): Partial<Record> {
    const isNew = ([key, value]: [string, unknown]) => {
      const text = textOf(value);
      const before = this.#texts.get(key);
      this.#texts.set(key, text);
      return text !== before;
    };
    return Object.fromEntries(Object.entries(record).filter(isNew)) as Partial<Record>;
  }
}

/** The same for things that are told in a list, each under its name. */
export class ToldList<Entry> {
  readonly #told = new Told();

  constructor(private readonly nameOf: (entry: Entry) => number | string) {}

  /** All of them, as a load tells them. */
  all(entries: readonly Entry[]): readonly Entry[] {
    this.#told.all({});
    this.news(entries);
    return entries;
  }

  /** Those that are new or have changed. */
  news(entries: readonly Entry[]): Entry[] {
    const byName = Object.fromEntries(entries.map((entry) => [this.nameOf(entry), entry]));
    return Object.values(this.#told.news(byName)) as Entry[];
  }
}

/** What the client has been told of each single thing. */
const toldOf = new WeakMap<object, Told>();

/** All of a thing that the client hears of for the first time, or anew. */
export function whole<Thing extends object>(thing: Thing): Thing {
  const told = new Told();
  toldOf.set(thing, told);
  return told.all(thing);
}

/** Of a thing that it knows: the key that names it, and what has changed. */
export function changesOf<Thing extends object>(thing: Thing, name: keyof Thing): Partial<Thing> {
  return { [name]: thing[name], ...(toldOf.get(thing)?.news(thing) ?? whole(thing)) } as Partial<Thing>;
}

function textOf(value: unknown): string | undefined {
  const asMoment = function (this: Record<string, unknown>, key: string, made: unknown) {
    const held = this[key];
    return held instanceof Until ? held.moment : made;
  };
  return JSON.stringify(value, asMoment);
}
