import { Countdown, type TimeUnit } from './Countdown';
import { isData, merge, type Values } from './merge';

type Make = (value: never) => unknown;
type Take = (held: unknown, value: unknown, make: (value: unknown) => unknown) => unknown;

interface RuleSettings {
  take: Take;
  /** Adds to a list or map, which a load therefore starts afresh. */
  collects?: boolean;
  field?: string;
  accepts?: (value: unknown) => boolean;
  clears?: boolean;
  make?: Make;
}

/** Says how one key of a server body changes the state. Rules are values: each member gives a new one. */
export class Rule {
  constructor(private readonly settings: RuleSettings) {}

  /** Not taken when it is 0, false or empty. */
  get notZero(): Rule {
    return this.#with({ accepts: Boolean });
  }

  /** Also taken when it is null. */
  get orNull(): Rule {
    return this.#with({ accepts: (value) => value !== undefined });
  }

  /** The field is cleared by every body that lacks the key. */
  get orClear(): Rule {
    return this.#with({ clears: true });
  }

  /** The state's field has another name than the key. */
  into(field: string): Rule {
    return this.#with({ field });
  }

  /** Turns what the server sent (each entry, where it sent a list) into what the state holds. */
  as<Value>(make: (value: Value) => unknown): Rule {
    return this.#with({ make });
  }

  /** Applies the rule; `merge` calls it. Fields that this load has started afresh are in `fresh`. */
  apply(state: Values, key: string, body: Values, fresh: Set<string> | undefined): void {
    const { take, collects, field = key, accepts = isGiven, clears, make } = this.settings;
    if (!isData(state, field)) return;
    const value = Object.hasOwn(body, key) ? body[key] : undefined;
    if (!accepts(value)) {
      if (clears && !isGiven(value)) state[field] = undefined;
      return;
    }
    const startsAfresh = collects && fresh && !fresh.has(field);
    if (startsAfresh) fresh.add(field);
    const held = startsAfresh ? emptied(state[field]) : state[field];
    state[field] = take(held, value, (make as Take | undefined) ?? ((entry) => entry));
  }

  #with(settings: Partial<RuleSettings>): Rule {
    return new Rule({ ...this.settings, ...settings });
  }
}

/** Replaces the value, list or map. What a body lacks, or gives as null, stays as it was. */
export const set = new Rule({ take: (_held, value, make) => make(value) });

/** Merges into the record that is held; makes one where there is none. */
export const patch = new Rule({ take: patched });

/** Adds one entry or a list of them at the end, and drops the oldest beyond the limit. */
export function append(limit = Number.POSITIVE_INFINITY): Rule {
  return new Rule({
    collects: true,
    take: (held, value, make) => [...listOf(held), ...listOf(value).map(make)].slice(-limit),
  });
}

/** Puts one entry, or each of a list in turn, at the front, and drops the last ones beyond the limit. */
export function prepend(limit = Number.POSITIVE_INFINITY): Rule {
  return new Rule({
    collects: true,
    take: (held, value, make) => [...listOf(value).map(make).reverse(), ...listOf(held)].slice(0, limit),
  });
}

/** Stores each entry in a map or list in the place of the one with the same id. */
export function setById(id = 'id'): Rule {
  return byId(id, (_old, entry, make) => make(entry));
}

/** Merges each entry into the one with the same id; unknown ones are added. */
export function patchById(id = 'id'): Rule {
  return byId(id, patched);
}

/** Takes the named entries out of a map or list. The body names them by id or sends them whole. */
export function removeById(id = 'id'): Rule {
  return new Rule({
    take: (held, value) => {
      const gone = new Set(listOf(value).map((entry) => String(idOf(entry, id))));
      if (Array.isArray(held)) return held.filter((entry) => !gone.has(String(idOf(entry, id))));
      return Object.fromEntries(Object.entries(held ?? {}).filter(([key]) => !gone.has(key)));
    },
  });
}

/** Keeps a time left together with its arrival. */
export function countdown(unit: TimeUnit): Rule {
  return new Rule({ take: (_held, value) => new Countdown(Number(value) || 0, unit) });
}

function byId(id: string, next: Take): Rule {
  return new Rule({
    collects: true,
    take: (held, value, make) => {
      const result = Array.isArray(held) ? [...held] : { ...(held as Values | undefined) };
      for (const entry of listOf(value)) {
        const key = idOf(entry, id);
        const place = Array.isArray(result) ? placeOf(result, id, key) : String(key);
        if (!isData(result, String(place))) continue;
        const entries = result as Values;
        entries[place] = next(entries[place], entry, make);
      }
      return result;
    },
  });
}

function placeOf(list: unknown[], id: string, key: unknown): number {
  const place = list.findIndex((entry) => idOf(entry, id) === key);
  return place < 0 ? list.length : place;
}

function patched(held: unknown, value: unknown, make: (value: unknown) => unknown): unknown {
  if (!isRecord(value)) return held;
  if (isRecord(held)) return merge(held, value);
  const made = make(value);
  return made === value ? merge({}, value) : made;
}

function idOf(entry: unknown, id: string): unknown {
  return isRecord(entry) ? entry[id] : entry;
}

function isRecord(value: unknown): value is Values {
  return typeof value === 'object' && value !== null;
}

function isGiven(value: unknown): boolean {
  return value !== undefined && value !== null;
}

function listOf(value: unknown): unknown[] {
  if (Array.isArray(value)) return value;
  return isGiven(value) ? [value] : [];
}

function emptied(held: unknown): unknown {
  return Array.isArray(held) ? [] : undefined;
}
