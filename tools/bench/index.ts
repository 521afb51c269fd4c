/**
 * `npm run bench`: how fast the client is, each figure beside a yardstick that was measured in the same run.
 * `--json` prints them as `{"scene": {"ratio": ...}}`.
 */
import { openBrowser } from '../browser';
import { requireSkins } from '../command';
import { addressOf, serveSources } from '../serve/serve';
import type { Figure } from './BenchPage';

await requireSkins();
const browser = await openBrowser({ fullSpeed: true });
const server = await serveSources({ steady: true });
const figures: Record<string, Figure> = {};
try {
  const page = await browser.newPage({ viewport: { width: 720, height: 1280 } });
  page.on('pageerror', (error) => console.error(error.stack ?? error.message));
  await page.goto(`${addressOf(server)}/bench.html`);
  await page.waitForFunction(() => window.__bench);
  for (const name of await page.evaluate(() => Object.keys(window.__bench!))) {
    figures[name] = await page.evaluate((key) => window.__bench![key]!(), name);
  }
} finally {
  await browser.close();
  await server.close();
}

if (process.argv.includes('--json')) {
  console.log(JSON.stringify(figures, null, 2));
} else {
  for (const [name, { ratio, ours, yardstick }] of Object.entries(figures)) {
    console.log(`${name}: ${ratio.toFixed(2)} (${ours.toFixed(2)} ms against ${yardstick.toFixed(2)} ms)`);
  }
}
process.exit();
