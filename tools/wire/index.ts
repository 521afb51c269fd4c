/**
 * `npm run wire -- shop` prints the messages of a module, each with an exchange as it was played in the sandbox, and what
 * their keys mean. Several names print several modules, the name of a message its own. Without any, all modules go into
 * one file.
 */
import '../../test/setup';
import { writeFileSync } from 'node:fs';
import { readContent } from '@sandbox/content';
import { ROOT, requireSkins } from '../command';
import { Declarations } from './declarations';
import { describe } from './describe';
import { sampleEvents, sampleOf } from './events';
import { readMessages } from './messages';
import { play } from './play';

const FILE = `${ROOT}/.cache/wire.md`;

const wanted = process.argv.slice(2).map((word) => word.toLowerCase());
await requireSkins();
// What modules say while they start is no part of the answer.
for (const method of ['debug', 'warn'] as const) console[method] = () => {};
const content = await readContent();
const all = await readMessages(content);
const modules = wanted.length ? all.filter(({ name }) => wanted.includes(name.toLowerCase())) : all;
if (!modules.length) {
  console.error(`There is no such module. There are ${all.map(({ name }) => name).join(', ')}.`);
  process.exit(1);
}
await play(modules, content);

const declarations = new Declarations();
const events = sampleEvents(content);
const text = modules
  .map((module) => describe(module, declarations.of(module), sampleOf(module, events)))
  .join('\n\n');
if (wanted.length) console.log(text);
else {
  writeFileSync(FILE, `${text}\n`);
  console.log(`The messages of ${modules.length} modules are in ${FILE}`);
}
process.exit();
