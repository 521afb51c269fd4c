import { entriesOf, nameOf, type SourceFile } from '../check/SourceFile';

/** A place where code uses a name of a table of ids. */
export interface Mention {
  table: string;
  name: string;
  start: number;
}

/** The uses of the tables in a file: `ViewConst.Shop`, or `Shop` after `const { Shop } = ViewConst`. */
export function mentionsIn(file: SourceFile, tables: readonly string[]): Mention[] {
  const mentions: Mention[] = [];
  const taken = new Map<string, { table: string; end: number }>();
  const members = new Set<number>();
  file.visit({
    MemberExpression({ object, property, computed, start }) {
      const table = nameOf(object) ?? '';
      const name = computed ? undefined : nameOf(property);
      if (name) members.add(property.start);
      if (name && tables.includes(table)) mentions.push({ table, name, start });
    },
    VariableDeclarator({ id, init, end }) {
      const table = nameOf(init) ?? '';
      if (tables.includes(table)) for (const [name] of entriesOf(id)) taken.set(name, { table, end });
    },
    Identifier({ name, start }) {
      const from = taken.get(name);
      if (from && start > from.end && !members.has(start)) mentions.push({ table: from.table, name, start });
    },
  });
  return mentions;
}
