/*
 * Builds a table from the names of screens to the types of their classes, and writes it as a
 * global interface for the compiler. A test on the raw text picks the files worth walking; their
 * syntax trees then give the lists, from calls of `views` and from records. A class found there is
 * traced through the imports of its own file to a `typeof import(...)`.
 */
import { writeFileSync } from 'node:fs';
import { posix } from 'node:path';
import type { ESTree } from 'vite';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ROOT } from '../command';
import { entriesOf, nameOf, type SourceFile } from './SourceFile';

/** Where records, such as those of events, name their screens. */
const LISTS = ['screens', 'popups', 'page'];
/**
 * The text must have the form `popups: {`, with one space, for a record to count here. The syntax
 * tree decides later what is really a list.
 */
const MAY_NAME_SCREENS = new RegExp(`\\.views\\(|\\b(${LISTS.join('|')}): \\{`);

/** The types of the screens that the files register, by their names in `ViewConst`. */
export function screensIn(files: readonly SourceFile[]): Map<string, string> {
  const screens = new Map<string, string>();
  for (const file of files.filter(({ text }) => MAY_NAME_SCREENS.test(text))) {
    const take = (list: ESTree.Node | undefined) => {
      for (const [name, value] of entriesOf(list)) {
        // A class declared in the same file yields undefined here, as no import leads to it, and
        // is left out.
        const type = name in ViewConst && value.type === 'Identifier' && importedAs(value.name, file);
        if (type) screens.set(name, type);
      }
    };
    file.visit({
      CallExpression(call) {
        if (nameOf(call.callee) === 'views') take(call.arguments[1]);
      },
      Property({ key, value }) {
        if (LISTS.includes(nameOf(key) ?? '')) take(value);
      },
    });
  }
  return screens;
}

/** Writes the table by which the compiler checks what screens are opened with. */
export function writeScreenTypes(files: readonly SourceFile[]): void {
  const lines = [...screensIn(files)].map(([name, type]) => `    ${name}: ${type};\n`);
  const table = `declare global {\n  interface ScreenClasses {\n${lines.join('')}  }\n}\nexport {};\n`;
  writeFileSync(`${ROOT}/.generated/screens.ts`, table);
}

function importedAs(name: string, file: SourceFile): string | undefined {
  for (const { moduleRequest, entries } of file.parsed.module.staticImports) {
    const entry = entries.find(({ localName }) => localName.value === name);
    if (!entry) continue;
    const { value } = moduleRequest;
    // The table lies one folder below the root, so './ShopView' in src/arena/ArenaController.ts
    // becomes '../src/arena/ShopView'. An alias such as '@/common/Rank' stays as it is.
    const path = value.startsWith('.') ? posix.join('..', posix.dirname(file.path), value) : value;
    return `typeof import('${path}').${entry.importName.name}`;
  }
  return undefined;
}
