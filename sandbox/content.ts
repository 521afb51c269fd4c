import { readdir } from 'node:fs/promises';
import { checkIcons, type PictureRule } from './art/Wishes';
import type { Row, SandboxModule } from './module';
import { common } from './texts';

/** All that the modules' files bring, put together. */
export interface Content {
  /** By the path of their file. */
  modules: Record<string, SandboxModule>;
  tables: Record<string, Record<string, Row>>;
  texts: Record<string, string>;
  pictures: Record<string, PictureRule>;
  groups: Record<string, string[]>;
}

/** The table that screen texts come from. */
const textTable = 'avatar_localstrings';

/**
 * Puts modules together. Of a text, title, picture or group that several define, the first holds; a row that is defined
 * twice is an error that names both files.
 */
export function collect(modules: Record<string, SandboxModule>): Content {
  const content: Content = { modules, tables: {}, texts: {}, pictures: {}, groups: {} };
  const owners = new Map<string, string>();

  const addRows = (table: string, rows: Record<string, Row>, file: string) => {
    const into = (content.tables[table] ??= {});
    for (const [key, value] of Object.entries(rows)) {
      const name = `row of ${table} ${key}`;
      const owner = owners.get(name);
      if (owner) throw new Error(`${name} is defined in ${owner} and in ${file}`);
      owners.set(name, file);
      into[key] = value;
    }
  };

  const titles: Record<string, string> = {};
  for (const [file, module] of Object.entries(modules)) {
    addNew(content.texts, module.texts);
    addNew(titles, module.titles);
    checkIcons(module.pictures, file);
    addNew(content.pictures, module.pictures);
    addNew(content.groups, module.groups);
    for (const [table, rows] of Object.entries(module.tables ?? {})) addRows(table, rows, file);
  }

  for (const [name, text] of Object.entries(titles))
    content.pictures[name] = { text, ...content.pictures[name] };
  const texts = Object.entries(content.texts).map(([id, value]) => [id, { value }]);
  content.tables[textTable] = { ...content.tables[textTable], ...Object.fromEntries(texts) };
  return content;
}

function addNew<Value>(into: Record<string, Value>, from: Record<string, Value> = {}): void {
  for (const [key, value] of Object.entries(from)) into[key] ??= value;
}

/** A line for each text or title picture that reads otherwise in another file: players would see only one of the two. */
export function textClashes(modules: Record<string, SandboxModule>): string[] {
  const firsts = new Map<string, { file: string; text: string }>();
  const clashes = (file: string, words: Record<string, string>, kind: string, advice: string) =>
    Object.entries(words).flatMap(([id, text]) => {
      const name = `${kind} ${id}`;
      const first = firsts.get(name) ?? { file, text };
      firsts.set(name, first);
      return first.text === text
        ? []
        : `${name} reads "${first.text}" in ${first.file}, but "${text}" in ${file}: ${advice}`;
    });
  return Object.entries(modules).flatMap(([file, { texts = {}, titles = {} }]) => [
    ...clashes(file, texts, 'text', 'find words that fit both'),
    ...clashes(file, titles, 'title', 'name a picture of its own'),
  ]);
}

/**
 * Reads the common texts and every file below `modules` that has a default export, the common ones first. Files
 * without one hold what the others import.
 */
export async function readContent(): Promise<Content> {
  const folder = new URL('./modules/', import.meta.url);
  const files = await readdir(folder, { recursive: true });
  const isCommon = (file: string) => Number(file.startsWith('common/'));
  const sources = files
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .sort()
    .sort((a, b) => isCommon(b) - isCommon(a));
  const modules = await Promise.all(
    sources.map(async (file) => {
      const { default: module } = (await import(new URL(file, folder).href)) as { default?: SandboxModule };
      return module ? [[`sandbox/modules/${file}`, module] as const] : [];
    }),
  );
  return collect({ 'sandbox/texts.ts': common, ...Object.fromEntries(modules.flat()) });
}
