import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import type { Browser, Page } from 'playwright-core';
import { buildClient, CLIENT } from '../build/buildClient';
import { ROOT } from '../command';
import { addressOf, serveBuild } from '../serve/serve';
import type { Figure } from './BenchPage';

const FOLDER = `${ROOT}/.cache/bench/client`;

/** A plain phone on a plain line. */
const TIMES_SLOWER = 4;
const LINE = { offline: false, latency: 40, downloadThroughput: 9e6 / 8, uploadThroughput: 3e6 / 8 };

/** In a window as large as the stage, since nobody can find the parts of the built client. */
const CLOSE_NOTICE = [637, 246] as const;
const START = [360, 985] as const;
/** What the client says when it has all that home needs. */
const HOME = '预加载资源结束';
/** Milliseconds that a player looks at the login screen. */
const LOOK = 3000;

/** What players get: the size of its scripts, and how soon it is at home. */
export async function built(browser: Browser): Promise<Record<string, Figure>> {
  const { initial = 0, game = 0, start = 0 } = await buildClient(CLIENT, FOLDER);
  const drawing = gzipSync(readFileSync(`${ROOT}/node_modules/pixi.js/dist/pixi.min.js`)).length;
  const server = await serveBuild(FOLDER);
  try {
    // The first start lets the stand-ins draw what there is to see.
    await timeStart(browser, addressOf(server));
    return {
      'size of the login': against(initial + game, drawing),
      'size of the game': against(start, drawing),
      'start on a phone': await timeStart(browser, addressOf(server)),
    };
  } finally {
    await server.close();
  }
}

function against(bytes: number, yardstick: number): Figure {
  return { ratio: bytes / yardstick, ours: bytes / 1000, yardstick: yardstick / 1000, unit: 'kB' };
}

/** From the start button to home, with nothing kept by the browser, against bringing the files that come meanwhile. */
async function timeStart(browser: Browser, address: string): Promise<Figure> {
  const context = await browser.newContext({ viewport: { width: 720, height: 1280 } });
  try {
    const page = await context.newPage();
    page.setDefaultTimeout(120_000);
    const tools = await context.newCDPSession(page);
    await tools.send('Emulation.setCPUThrottlingRate', { rate: TIMES_SLOWER });
    await tools.send('Network.enable');
    await tools.send('Network.emulateNetworkConditions', LINE);
    await page.addInitScript(markHome, HOME);
    await page.goto(`${address}/?platform=h5&account=baihe-bench`);
    await page.locator('.bgImg.gone').waitFor({ state: 'attached' });
    await page.waitForLoadState('networkidle');
    await tap(page, CLOSE_NOTICE);
    const pressed = await tap(page, START);
    await page.waitForFunction(() => performance.getEntriesByName('home').length);
    const [ours, yardstick] = await page.evaluate(compareWithFiles, pressed);
    return { ratio: ours / yardstick, ours, yardstick };
  } finally {
    await context.close();
  }
}

/** Gives the moment by the page's own clock. */
async function tap(page: Page, [x, y]: readonly [number, number]): Promise<number> {
  await page.waitForTimeout(LOOK);
  const moment = await page.evaluate(() => performance.now());
  await page.mouse.click(x, y);
  return moment;
}

/** Runs in the page: marks when home has been drawn. */
function markHome(words: string): void {
  performance.setResourceTimingBufferSize(10_000);
  const log = console.debug;
  console.debug = (...what) => {
    log(...what);
    if (what[0] !== words) return;
    requestAnimationFrame(() => requestAnimationFrame(() => performance.mark('home')));
  };
}

/** Runs in the page: how long the start took, and its files alone take. */
async function compareWithFiles(pressed: number): Promise<[number, number]> {
  const home = performance.getEntriesByName('home')[0]!.startTime;
  const files = performance
    .getEntriesByType('resource')
    .filter(({ startTime }) => startTime >= pressed && startTime < home);
  const start = performance.now();
  await Promise.all(files.map(async ({ name }) => (await fetch(name, { cache: 'no-store' })).blob()));
  return [home - pressed, performance.now() - start];
}
