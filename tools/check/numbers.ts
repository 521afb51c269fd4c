/*
 * Keeps the tables of a documentation page in step with the code. The names come from the headings
 * of the page; for each, the file that exports the table is imported and its entries are put into
 * the line below the heading. The page is written only if that changes it.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { ROOT } from '../command';
import type { SourceFile } from './SourceFile';

const PAGE = 'docs/wire/numbers.md';

/** Writes behind each table that the page of numbers names what the code has there now. */
export async function writeNumbers(files: readonly SourceFile[]): Promise<void> {
  const page = readFileSync(`${ROOT}/${PAGE}`, 'utf8');
  // This must find the same headings as the replacement below; one that only the latter found
  // would get the text "undefined".
  const names = [...page.matchAll(/^\*\*`(\w+)`\*\*/gm)].map(([, name]) => name!);
  const lines = new Map(
    await Promise.all(names.map(async (name) => [name, await numbersOf(name, files)] as const)),
  );
  // The whole line behind a heading is replaced, and no more than that, so a list has to stay on
  // one line.
  const written = page.replace(
    /^(\*\*`(\w+)`\*\*.*\n).*/gm,
    (_, heading: string, name: string) => heading + lines.get(name),
  );
  if (written === page) return;
  writeFileSync(`${ROOT}/${PAGE}`, written);
  console.log(`${PAGE} has new numbers: commit it with your change.`);
}

async function numbersOf(name: string, files: readonly SourceFile[]): Promise<string> {
  const file = files.find(({ text }) => new RegExp(`^export const ${name}\\b`, 'm').test(text));
  if (!file) throw new Error(`${PAGE} names the table ${name}, which no file exports`);
  const exported = (await import(`${ROOT}/${file.path}`)) as Record<string, object>;
  // A numeric value comes first, `A: 7` giving 7 and then the name; otherwise the key comes first,
  // which suits tables that go from numbers to names.
  return Object.entries(exported[name]!)
    .map(([key, value]) => (typeof value === 'number' ? `${value} \`${key}\`` : `${key} \`${value}\``))
    .join(', ');
}
