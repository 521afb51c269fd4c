/**
 * `npm run wire -- shop` prints the messages of a module, each with an exchange as it was played in the sandbox, and what
 * their keys mean. Several names print several modules, `tables` prints the tables that they share. Without any name all
 * of it goes into one file. What was never played is played first; with `--quick` it is left out, except what the client
 * loads at the start. `--unsent` names the keys in its place that the client declares and that no exchange ever brought.
 */
import '../../test/setup';
import { writeFileSync } from 'node:fs';
import { readContent } from '@sandbox/content';
import { ROOT, requireSkins } from '../command';
import { Declarations } from './declarations';
import { describe, describeTables } from './describe';
import { sampleEvents, sampleOf } from './events';
import { readMessages } from './messages';
import { play, playLoads } from './play';
import { findUnsent } from './unsent';
import { watch } from './watch';

const FILE = `${ROOT}/.cache/wire.md`;

const words = process.argv.slice(2).map((word) => word.toLowerCase());
const wanted = words.filter((word) => !word.startsWith('--'));
await requireSkins();
// What modules say while they start is no part of the answer.
for (const method of ['debug', 'warn'] as const) console[method] = () => {};
const content = await readContent();
const all = await readMessages(content);
const modules = wanted.length ? all.filter(({ name }) => wanted.includes(name.toLowerCase())) : all;
const withTables = !wanted.length || wanted.includes('tables');
if (!modules.length && !withTables) {
  console.error(`There is no such module. There are ${all.map(({ name }) => name).join(', ')}, and tables.`);
  process.exit(1);
}
playLoads(modules, content);
if (!words.includes('--quick')) await play(modules, content);

if (words.includes('--unsent')) {
  watch(content);
  const excused = Object.assign({}, ...Object.values(content.modules).map(({ unsent }) => unsent)) as object;
  const unsent = findUnsent(modules).filter(
    // A single module needn't get all that it shares with others.
    ({ name, file }) => !(name in excused || (wanted.length && file.startsWith('src/common/'))),
  );
  for (const { name, file } of unsent)
    console.log(`${file}: ${name} never comes; let its stand-in send it, or take it out if nothing needs it`);
  console.log(`${unsent.length} keys never come`);
  process.exit(Number(unsent.length > 0));
}

const declarations = new Declarations(content.tables);
const events = sampleEvents(content);
const text = [
  ...(withTables ? [describeTables(declarations.shared(all))] : []),
  ...modules.map((module) => describe(module, declarations.of(module), sampleOf(module, events))),
].join('\n\n');
if (wanted.length) console.log(text);
else {
  writeFileSync(FILE, `${text}\n`);
  console.log(`The messages of ${modules.length} modules are in ${FILE}`);
}
process.exit();
