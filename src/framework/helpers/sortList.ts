/** One step of a path: a field, an element, or a method with the names of its arguments. */
interface Step {
  readonly name: string;
  readonly call?: readonly string[];
}

type Variables = Readonly<Record<string, unknown>>;

const STEP = /([^.()]+)(?:\(([^)]*)\))?/g;

/**
 * Sorts the list in place by several keys, the first that differs deciding; equal elements keep their order.
 * Values compare as numbers, true as 1 and a missing one as 0.
 *
 * A key is a field or a path: "cfg.id", "list.0", "getPower()" or, with a variable {a: ','},
 * "rank.split(a).1". Each element is read once, with or without the id field that callers may name for it.
 */
export function sortList<Element>(
  list: Element[],
  keys: readonly string[],
  descending: unknown = false,
  _cacheKey?: string,
  variables: Variables = {},
): Element[] {
  const paths = keys.map(parsePath);
  const signs = keys.map((_, index) =>
    (Array.isArray(descending) ? descending[index] : descending) ? -1 : 1,
  );
  const rows = list.map((element) => ({
    element,
    values: paths.map((path) => Number(read(element, path, variables)) || 0),
  }));
  rows.sort((a, b) => {
    const index = a.values.findIndex((value, position) => value !== b.values[position]);
    return index < 0 ? 0 : signs[index] * (a.values[index] < b.values[index] ? -1 : 1);
  });
  rows.forEach(({ element }, index) => {
    list[index] = element;
  });
  return list;
}

function parsePath(key: string): Step[] {
  return Array.from(key.matchAll(STEP), ([, name = '', values]) => ({
    name: name.trim(),
    call: values?.split(',').flatMap((value) => value.trim() || []),
  }));
}

function read(element: unknown, path: readonly Step[], variables: Variables): unknown {
  let value = element;
  for (const { name, call } of path) {
    // From a constructor a path could get to the compiler.
    if (value === undefined || value === null || name === 'constructor') return undefined;
    const member = (value as Record<string, unknown>)[name];
    value = call ? invoke(member, value, call, variables) : member;
  }
  return value;
}

function invoke(method: unknown, owner: unknown, names: readonly string[], variables: Variables): unknown {
  if (typeof method !== 'function') return undefined;
  return method.apply(
    owner,
    names.map((name) => variables[name]),
  );
}
