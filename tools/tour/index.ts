/**
 * `npm run tour`: opens every screen in Chromium, taps all there is, closes it and names what went wrong.
 * `--only arena` visits one module of the game, `--gallery` the gallery alone, `--shots` keeps pictures in
 * `.cache/shots`, `--json` prints a record a screen.
 */
import { existsSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { parseArgs } from 'node:util';
import { openBrowser } from '../browser';
import { ROOT, requireSkins } from '../command';
import { serveBundle } from '../serve/serveBundle';
import { writeContactSheet } from './contactSheet';
import { SourcePlaces } from './SourcePlaces';
import type { TourScreen } from './TourPage';
import { type Visit, Visitor } from './Visitor';

const GALLERY = '/gallery.html';
const GAME = '/tour.html';
const SHOTS = `${ROOT}/.cache/shots`;

const { values: options } = parseArgs({
  options: {
    only: { type: 'string', multiple: true },
    gallery: { type: 'boolean' },
    shots: { type: 'boolean' },
    json: { type: 'boolean' },
  },
});

const pages = options.gallery ? [GALLERY] : options.only ? [GAME] : [GALLERY, GAME];
/** Pages side by side: each keeps two cores busy, one with the game and one with drawing. */
const pagesAtOnce = options.only ? 1 : Math.min(4, Math.ceil(availableParallelism() / 2));

const [browser, server] = await Promise.all([openBrowser(), requireSkins().then(() => serveBundle(pages))]);
const places = new SourcePlaces(server);
const visits: Visit[] = [];
const remarked = new Set<string>();
if (options.shots) rmSync(SHOTS, { recursive: true, force: true });
try {
  for (const page of pages) visits.push(...(await tour(page)));
  if (!visits.length) console.error('There is no such screen.');
  else if (options.shots && !options.json) console.log(`The pictures are in ${SHOTS}`);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
} finally {
  await browser.close();
  server.close();
}

const passed = visits.filter((visit) => !visit.problems.length).length;
const failed = visits.length - passed;
if (options.json) console.log(JSON.stringify({ passed, failed, screens: visits }, null, 2));
else console.log(`${passed} passed, ${failed} failed`);
if (failed || !passed) process.exitCode = 1;
process.exit();

/** Several visitors share the screens of a page, each signed in with an account of its own. */
async function tour(page: string): Promise<Visit[]> {
  const visitors = Array.from({ length: pagesAtOnce }, (_, index) => {
    const address = `${server.address}${page}?account=yunke-tour${index + 1}`;
    return new Visitor(browser, address, places);
  });
  const all = await visitors[0]!.screens();
  const screens = all.filter(({ module }) => isWanted(module));
  const waiting = screens.entries();
  const done: Visit[] = [];

  await Promise.all(
    visitors.map(async (visitor) => {
      // They all draw from one iterator, so each takes the next screen that nobody has taken.
      for (const [index, screen] of waiting) {
        done[index] = await visitor.visit(screen, options.shots ? picturePath(screen) : undefined);
        if (!options.json) report(done[index]);
      }
      await visitor.leave();
    }),
  );
  if (options.shots) await writeSheets(screens);
  return done;
}

/** Also takes the parts of a module, such as common-items for "common". */
function isWanted(module: string): boolean {
  return options.only?.some((name) => module === name || module.startsWith(`${name}-`)) ?? true;
}

function report({ module, id, problems, remarks = [] }: Visit): void {
  for (const remark of remarks) {
    if (!remarked.has(remark)) console.log(`${module} ${id}: (look) ${remark}`);
    remarked.add(remark);
  }
  for (const problem of problems) console.log(`${module} ${id}: ${problem}`);
}

function picturePath({ module, id }: TourScreen): string {
  return `${SHOTS}/${module}/${id}.png`;
}

async function writeSheets(screens: TourScreen[]): Promise<void> {
  for (const module of new Set(screens.map((screen) => screen.module))) {
    const pictures = screens
      .filter((screen) => screen.module === module && existsSync(picturePath(screen)))
      .map((screen) => ({ label: screen.id, path: picturePath(screen) }));
    if (pictures.length) await writeContactSheet(`${SHOTS}/${module}.png`, pictures);
  }
}
