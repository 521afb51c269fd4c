/**
 * `npm run tour`: opens every screen in Chromium, taps all there is, closes it and names what went wrong.
 * `--only arena` visits one module of the game, `--gallery` the gallery alone, `--shots` keeps pictures in
 * `.cache/shots`, `--json` prints a record a screen. `--spoil` first refuses, loses, empties and delays the reply to every
 * request of a tap or an opening. `--ways` names the buttons that do nothing, of single modules also the screens that no
 * taps lead to, and of the whole game the requests that nothing sent. `--long` and `--slow` only look at the screens and
 * their tabs, with longer texts and with pictures that come last; `--size 768x1024` takes their pictures in such a window.
 */
import { existsSync, readdirSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { parseArgs } from 'node:util';
import { RECLUSE } from '@sandbox/account/Accounts';
import { sentInTests } from '@sandbox/game/sentInTests';
import { openBrowser } from '../browser';
import { ROOT, requireSkins } from '../command';
import { serveBundle } from '../serve/serveBundle';
import { writeContactSheet } from './contactSheet';
import { SkinPlaces } from './SkinPlaces';
import { SourcePlaces } from './SourcePlaces';
import type { TourScreen } from './TourPage';
import { type Visit, Visitor } from './Visitor';
import { Ways } from './Ways';

const GALLERY = '/gallery.html';
const GAME = '/tour.html';
const NEWCOMER = 'baihe';
const UNREACHED =
  'no taps lead here; let a button, a page or a link open it, or say in the `cause` of its visit what does. ' +
  'If only a veteran gets here, the visit from which he does needs `opensMore`';
const SHOTS = `${ROOT}/.cache/shots`;

const { values: options } = parseArgs({
  options: {
    only: { type: 'string', multiple: true },
    gallery: { type: 'boolean' },
    shots: { type: 'boolean' },
    json: { type: 'boolean' },
    spoil: { type: 'boolean' },
    ways: { type: 'boolean' },
    long: { type: 'boolean' },
    slow: { type: 'boolean' },
    size: { type: 'string', default: '' },
  },
});

/** Whether screens are only looked at. */
const looks = options.long || options.slow || Boolean(options.size);
const [width = 720, height = 1280] = options.size.match(/\d+/g)?.map(Number) ?? [];
/** Each tour that plays the whole game finds out which screens no taps lead to. */
const seeksWays = options.ways || !(options.only || options.spoil || looks);
const pages = options.gallery ? [GALLERY] : options.only || options.spoil || looks ? [GAME] : [GALLERY, GAME];
/** Pages side by side: each keeps two cores busy, one with the game and one with drawing. */
const pagesAtOnce = Math.min(options.only?.length ?? 4, 4, Math.ceil(availableParallelism() / 2));

const [browser, server] = await Promise.all([openBrowser(), requireSkins().then(() => serveBundle(pages))]);
const places = new SourcePlaces(server);
const skinPlaces = new SkinPlaces();
const visits: Visit[] = [];
const remarked = new Set<string>();
const shots = options.shots || Boolean(options.size);
if (shots) rmSync(SHOTS, { recursive: true, force: true });
try {
  for (const page of pages) visits.push(...(await tour(page)));
  if (!visits.length) console.error('There is no such screen.');
  else if (shots && !options.json) console.log(`The pictures are in ${SHOTS}`);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
} finally {
  await browser.close();
  server.close();
}

const passed = visits.filter(({ problems, lookFaults }) => !problems.length && !lookFaults?.length).length;
const failed = visits.length - passed;
if (options.json) console.log(JSON.stringify({ passed, failed, screens: visits }, null, 2));
else console.log(`${passed} passed, ${failed} failed`);
if (failed || !passed) process.exitCode = 1;
process.exit();

async function tour(page: string): Promise<Visit[]> {
  const visitors = visitorsOf(page, options.long ? RECLUSE : NEWCOMER);
  const { screens: all, requests } = await visitors[0]!.offer();
  const screens = all.filter(({ module }) => isWanted(module));
  const done = await share(visitors, screens, async (visitor, screen) => {
    const picture = shots ? picturePath(screen) : undefined;
    const visit = await visitor.visit(screen, picture);
    if (!visit.problems.length || screen.fault || looks) return report(visit);
    // The game runs by timers and the servers by the clock of a busy machine, so only what happens again counts.
    const again = await visitor.visit(screen, picture);
    const once = again.problems.length ? [] : visit.problems.map((problem) => `only once: ${problem}`);
    return report({ ...again, remarks: [...(again.remarks ?? []), ...once] });
  });
  if (shots) await writeSheets(screens);
  if (page === GAME && seeksWays) await reportWays(page, all, screens, done, requests);
  return done;
}

function visitorsOf(page: string, account: string, host = ''): Visitor[] {
  return Array.from({ length: pagesAtOnce }, (_, index) => {
    const query = new URLSearchParams({ account: `${account}-tour${index + 1}`, host });
    for (const option of ['spoil', 'ways', 'long', 'slow', 'size'] as const)
      if (options[option]) query.set(option, '1');
    return new Visitor(browser, `${server.address}${page}?${query}`, places, { width, height });
  });
}

/** Several visitors share screens, each signed in with an account of its own. */
async function share(
  visitors: Visitor[],
  screens: Iterable<TourScreen>,
  visit: (visitor: Visitor, screen: TourScreen) => Promise<Visit>,
): Promise<Visit[]> {
  const waiting = numbered(screens);
  const done: Visit[] = [];
  await Promise.all(
    visitors.map(async (visitor) => {
      // They all draw from one iterator, so each takes the next screen that nobody has taken.
      for (const [index, screen] of waiting) done[index] = await visit(visitor, screen);
      await visitor.leave();
    }),
  );
  return done;
}

function* numbered(screens: Iterable<TourScreen>): Generator<[number, TourScreen]> {
  let index = 0;
  for (const screen of screens) yield [index++, screen];
}

/**
 * Fails the screens that no taps lead to; of single modules they are only named, since others may lead there. The veteran
 * comes for the ways that a newcomer doesn't see, and nothing that happens to him counts as a problem.
 */
async function reportWays(
  page: string,
  all: TourScreen[],
  screens: TourScreen[],
  done: Visit[],
  requests: string[],
) {
  const visits = [...done];
  const unreached = () => new Ways(all, visits).unreached(isWanted);
  const further = screens.filter(({ opensMore, host }) => options.only || opensMore || host);
  const asVeteran = async () => {
    for (const host of new Set(further.map((screen) => screen.host))) {
      const there = further.filter((screen) => screen.host === host);
      const visitors = visitorsOf(page, RECLUSE, host);
      visits.push(...(await share(visitors, there, (visitor, screen) => visitor.visit(screen))));
    }
  };
  await asVeteran();
  // A busy machine may have cut a visit short, so only what is missing twice counts.
  if (!options.only && unreached().length) await asVeteran();
  for (const screen of unreached()) {
    if (!options.only) done[screens.indexOf(screen)]!.problems.push(UNREACHED);
    if (!options.json)
      console.log(`${screen.module} ${screen.id}: ${options.only ? '(way) ' : ''}${UNREACHED}`);
  }
  if (options.only || !options.ways || options.json) return;
  const unsent = new Ways(all, visits).unsent(requests, sentInTests());
  console.log(`Never sent: ${unsent.join(', ') || 'none'}`);
}

/** Also takes the parts of a module, such as common-items for "common". */
function isWanted(module: string): boolean {
  return options.only?.some((name) => module === name || module.startsWith(`${name}-`)) ?? true;
}

function report(visit: Visit): Visit {
  if (options.json) return visit;
  const { module, id, problems, remarks = [], lookFaults = [], traces } = visit;
  for (const fault of lookFaults) {
    const line = `${skinPlaces.place(fault)} ${fault.what}`;
    if (!remarked.has(line)) console.log(`${module} ${id}: ${line}: ${fault.example}`);
    remarked.add(line);
  }
  for (const remark of remarks) {
    if (!remarked.has(remark)) console.log(`${module} ${id}: (look) ${remark}`);
    remarked.add(remark);
  }
  if (options.ways && traces) {
    for (const button of traces.idle) console.log(`${module} ${id}: (way) ${button} does nothing`);
    for (const button of traces.missed)
      console.log(`${module} ${id}: (way) ${button} went before it was tapped`);
  }
  for (const problem of problems) console.log(`${module} ${id}: ${problem}`);
  return visit;
}

function picturePath({ module, id }: TourScreen): string {
  return `${SHOTS}/${module}/${id}.png`;
}

async function writeSheets(screens: TourScreen[]): Promise<void> {
  for (const module of new Set(screens.map((screen) => screen.module))) {
    const folder = `${SHOTS}/${module}`;
    const pictures = (existsSync(folder) ? readdirSync(folder).sort() : []).map((file) => ({
      label: file.replace(/\.png$/, ''),
      path: `${folder}/${file}`,
    }));
    if (pictures.length) await writeContactSheet(`${SHOTS}/${module}.png`, pictures);
  }
}
