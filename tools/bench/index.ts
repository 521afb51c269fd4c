/**
 * `npm run bench`: how fast and how large the client is as players get it, each figure beside a yardstick that was
 * measured in the same run. `--json` prints them as `{"scene": {"ratio": ...}}`, `--only scene` takes one measurement.
 */
import { writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import type { BrowserContext, Page } from 'playwright-core';
import { openBrowser } from '../browser';
import { buildWithClient } from '../build/buildClient';
import { ROOT, requireSkins } from '../command';
import { shell } from '../serve/pages';
import { addressOf, serveBuild } from '../serve/serve';
import type { Figure } from './BenchPage';
import { built } from './built';
import { memoryOf } from './memoryOf';

const FOLDER = `${ROOT}/.cache/bench/page`;
const PAGE = 'bench.html';
/** Milliseconds that the page gets to come: it is large, and the machine may be busy. */
const START = 120_000;

const { values: options } = parseArgs({
  options: { only: { type: 'string', multiple: true }, json: { type: 'boolean' } },
});

await requireSkins();
const scripts = await buildWithClient('tools/bench/page.ts', FOLDER);
writeFileSync(`${FOLDER}/classic/${PAGE}`, shell(scripts, 'text/javascript'));
const browser = await openBrowser({ fullSpeed: true });
const server = await serveBuild(FOLDER);
const figures: Record<string, Figure> = {};
try {
  const context = await browser.newContext({ viewport: { width: 720, height: 1280 } });
  const first = await openPage(context);
  const names = await first.evaluate(() => Object.keys(window.__bench!));
  const unknown = options.only?.filter((name) => name !== 'built' && !names.includes(name));
  if (unknown?.length) {
    console.error(`There is no measurement ${unknown.join(', ')}. There are ${names.join(', ')} and built.`);
    process.exitCode = 1;
  }
  // One start ahead, so that the stand-ins for the servers have drawn what there is to see.
  await first.evaluate(() => window.__bench!.start!());
  await first.close();
  for (const name of names.filter(isWanted)) await measure(context, name);
  if (isWanted('built')) add('built', await built(browser));
} finally {
  await browser.close();
  await server.close();
}
if (options.json) console.log(JSON.stringify(figures, null, 2));
process.exit();

function isWanted(name: string): boolean {
  return options.only?.includes(name) ?? true;
}

/** Measures in a page of its own, so that nothing else is there. */
async function measure(context: BrowserContext, name: string): Promise<void> {
  let page: Page | undefined;
  try {
    page = await openPage(context);
    add(name, await page.evaluate((key) => window.__bench![key]!(), name));
  } catch (error) {
    console.error(`${name}: ${error instanceof Error ? error.message : error}`);
    process.exitCode = 1;
  }
  await page?.close();
}

async function openPage(context: BrowserContext) {
  const page = await context.newPage();
  page.setDefaultTimeout(START);
  page.on('pageerror', (error) => console.error(error.stack ?? error.message));
  const tools = await context.newCDPSession(page);
  await page.exposeFunction('__heap', () => memoryOf(tools));
  await page.goto(`${addressOf(server)}/${PAGE}`);
  await page.waitForFunction(() => window.__bench);
  return page;
}

function add(name: string, found: Figure | Record<string, Figure>): void {
  const all = 'ratio' in found ? { [name]: found as Figure } : (found as Record<string, Figure>);
  Object.assign(figures, all);
  if (options.json) return;
  for (const [title, { ratio, ours, yardstick, unit = 'ms' }] of Object.entries(all)) {
    const [own, other] = [ours, yardstick].map((value) => `${Number(value.toPrecision(4))} ${unit}`);
    console.log(`${title}: ${ratio.toFixed(2)} (${own} against ${other})`);
  }
}
