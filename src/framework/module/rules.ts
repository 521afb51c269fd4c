import { isRecord } from '../helpers/isRecord';
import { Countdown, type TimeUnit } from './Countdown';
import { isData, merge, type Values } from './merge';
import { isGiven, type Make, Rule, same, type Take } from './Rule';

/**
 * Replaces the value, list or map. What a body lacks, or gives as null, stays as it was. Changes that a load brings
 * beside a whole list are added to that.
 */
export const set = new Rule({ collects: true, take: (_held, value, make) => make(value) });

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

/** Stores each entry in a map or list in the place of the one with the same id. A body may bring a map of them too. */
export function setById(id = 'id'): Rule {
  return byId(id, (_old, entry, make) => make(entry));
}

/** Stores what a map holds in another one, under the same keys. */
export const setByKey = new Rule({ collects: true, take: (held, map) => Object.assign({}, held, map) });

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
      for (const entry of entriesOf(value, id)) {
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

function patched(held: unknown, value: unknown, make: Make): unknown {
  if (!isRecord(value)) return held;
  if (isRecord(held)) return merge(held, value);
  return make === same ? merge({}, value) : make(value);
}

function idOf(entry: unknown, id: string): unknown {
  return isRecord(entry) ? entry[id] : entry;
}

/** One entry, a list of them, or a map, which has no id itself. */
function entriesOf(value: unknown, id: string): unknown[] {
  const isMap = isRecord(value) && !Array.isArray(value) && !Object.hasOwn(value, id);
  return isMap ? Object.values(value) : listOf(value);
}

function listOf(value: unknown): unknown[] {
  if (Array.isArray(value)) return value;
  return isGiven(value) ? [value] : [];
}
