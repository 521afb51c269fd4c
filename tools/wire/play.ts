import { appendFileSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { RECLUSE } from '@sandbox/account/Accounts';
import type { Content } from '@sandbox/content';
import { exchangeOf, noteExchange, recordings } from '@sandbox/game/exchanges';
import { World } from '@sandbox/game/World';
import { SourceFile } from '../check/SourceFile';
import { runPackage } from '../command';
import { accountOf } from './events';
import type { ModuleMessages } from './messages';

/** Files of the sandbox whose screens were toured and whose tests were run for the recordings of now. */
const PLAYED = `${recordings()}/played.txt`;

/** Asks the sandbox for what modules load at the start, which needs no client. */
export function playLoads(modules: readonly ModuleMessages[], { modules: files, tables }: Content): void {
  const world = new World(files, tables);
  const player = world.player(accountOf(RECLUSE), 1);
  for (const { name, load } of modules.flatMap((module) => module.requests)) {
    // One that needs arguments would be answered with nonsense.
    const isWhole = load && Object.values(load).every((value) => value !== undefined);
    if (isWhole && !exchangeOf(name))
      noteExchange({ message: name, body: load, reply: world.answer(name, load, player) });
  }
}

/**
 * Plays the modules of which an exchange is missing, once: first their tests in the Playground, which take seconds, then
 * all that a tour finds to tap.
 */
export async function play(modules: readonly ModuleMessages[], { modules: files }: Content): Promise<void> {
  const requests = modules.flatMap((module) => module.requests.map(({ name }) => name));
  const missing = () => {
    const played = existsSync(PLAYED) ? readFileSync(PLAYED, 'utf8').split('\n') : [];
    const unplayed = requests.filter((request) => !exchangeOf(request));
    return Object.entries(files).flatMap(([path, { replies = {} }]) => {
      const name = basename(path, '.ts');
      return unplayed.some((request) => request in replies) && !played.includes(name) ? [name] : [];
    });
  };
  const first = missing();
  if (!first.length) return;
  console.error(`Playing ${first.join(', ')}. This takes a while, and only the first time.`);
  forgetOld();
  const tests = SourceFile.below('src/game', /\.test\.ts$/)
    .filter(({ path, text }) => text.includes('Playground') && first.some((name) => isOf(path, name)))
    .map(({ path }) => path);
  if (tests.length) await runPackage('vitest', ['run', ...tests]);
  const rest = missing();
  if (rest.length) {
    const { output } = await runPackage('tsx', [
      'tools/tour/index.ts',
      '--ways',
      // By name, since a tour of the whole game ends before the veteran has been everywhere.
      ...rest.flatMap((name) => ['--only', name]),
    ]);
    // What goes wrong there is the tour's own affair, unless nothing went at all.
    if (!/\d+ passed/.test(output)) throw new Error(output);
  }
  mkdirSync(recordings(), { recursive: true });
  appendFileSync(PLAYED, first.map((name) => `${name}\n`).join(''));
}

function forgetOld(): void {
  const all = dirname(recordings());
  if (!existsSync(all)) return;
  for (const folder of readdirSync(all)) {
    if (folder !== basename(recordings())) rmSync(join(all, folder), { recursive: true });
  }
}

function isOf(path: string, name: string): boolean {
  return path.toLowerCase().split(/[/.]/).includes(name.toLowerCase());
}
