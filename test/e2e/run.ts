/** Plays the client in Chromium as a player would, from the first page on. A name given picks the scenarios that hold it. */
import { availableParallelism } from 'node:os';
import type { Page } from 'playwright-core';
import { openBrowser } from '../../tools/browser';
import { requireSkins } from '../../tools/command';
import { bundled } from '../../tools/serve/bundle';
import { addressOf, serveSources } from '../../tools/serve/serve';
import { scenarios as afar } from './afar.e2e';
import { scenarios as firstDay } from './firstDay.e2e';
import { scenarios as game } from './game.e2e';
import { scenarios as login } from './login.e2e';
import { scenarios as oldWebView } from './oldWebView.e2e';
import { Player, type Size } from './Player';
import { scenarios as phone } from './phone.e2e';

/** Enters the client at a path or another server's address, after the page was prepared for what is to happen. */
export type Enter = (
  path: string,
  prepare?: (page: Page) => Promise<unknown>,
  size?: Size,
) => Promise<Player>;
export type Scenario = (enter: Enter) => Promise<void>;

/** What scenarios import in the page. */
const REACHED = [
  '/src/common/config/ViewMapingIndex.ts',
  '/src/common/Toast.ts',
  '/src/common/ViewMapUtils.ts',
  '/src/engine/Stage.ts',
  '/src/engine/ui/Box.ts',
  '/src/engine/ui/Rect.ts',
  '/src/engine/ui/TextInput.ts',
  '/src/framework/App.ts',
  '/src/framework/ids/ViewConst.ts',
  '/test/e2e/aim.ts',
];

/** A browser draws with several cores when there is no graphics card. */
const AT_A_TIME = Math.max(1, Math.floor(availableParallelism() / 4));

// The longest comes first, so that the others can run beside it.
const scenarios = Object.entries({ ...firstDay, ...oldWebView, ...phone, ...login, ...game, ...afar });
const chosen = scenarios.filter(([name]) => name.includes(process.argv[2] ?? ''));
if (!chosen.length) {
  console.error(['There is no such scenario. There are:', ...scenarios.map(([name]) => name)].join('\n  '));
  process.exit(1);
}

await requireSkins();
const browser = await openBrowser();
const server = await serveSources(REACHED);
// The scripts are bundled first, and no player need wait for that.
await fetch(addressOf(server) + bundled(REACHED[0]!));
let failed = 0;

const waiting = chosen.values();
await Promise.all(
  Array.from({ length: AT_A_TIME }, async () => {
    // All draw from one iterator, so each takes the next scenario that nobody has taken.
    for (const [name, play] of waiting) await run(name, play);
  }),
);
await browser.close();
await server.close();
console.log(`${chosen.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);

async function run(name: string, play: Scenario): Promise<void> {
  const players: Player[] = [];
  const enter: Enter = async (path, prepare, size) => {
    const player = await Player.enter(browser, new URL(path, addressOf(server)).href, prepare, size);
    players.push(player);
    return player;
  };
  try {
    await play(enter);
  } catch (error) {
    failed++;
    console.log(`${name}: ${error instanceof Error ? error.message : error}`);
    for (const { log } of players) console.log(log.map((line) => `  ${line}`).join('\n'));
  } finally {
    await Promise.all(players.map((player) => player.leave()));
  }
}
