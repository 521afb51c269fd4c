/**
 * A deep copy of a record, list or map that can be changed freely. Records keep their class; functions are
 * shared. Meant for data: a record must not lead to a screen or a model.
 */
export function copyTab<Value>(value: Value): Value {
  return copy(value, new Map()) as Value;
}

function copy(value: unknown, copies: Map<object, unknown>): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (copies.has(value)) return copies.get(value);
  const result = Array.isArray(value) ? [] : value instanceof Map ? new Map() : emptyLike(value);
  copies.set(value, result);
  if (value instanceof Map) {
    for (const [key, entry] of value) (result as Map<unknown, unknown>).set(key, copy(entry, copies));
  } else {
    for (const [key, entry] of Object.entries(value)) {
      // A server record may carry this name as a plain key; assigning it would change the copy's class.
      if (key !== '__proto__') (result as Record<string, unknown>)[key] = copy(entry, copies);
    }
  }
  return result;
}

function emptyLike(value: object): object {
  return Object.create(Object.getPrototypeOf(value));
}
