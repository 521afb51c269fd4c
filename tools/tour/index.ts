/**
 * `npm run tour`: opens every screen in Chromium, taps all there is, closes it and names what went wrong.
 * `--only arena` visits one module of the game, `--gallery` the gallery alone, `--shots` keeps pictures in
 * `.cache/shots`, `--json` prints a record a screen. `--spoil` first refuses, loses and empties the reply to every
 * request of a tap or an opening. `--ways` names the buttons that do nothing, the screens that no taps lead to, which
 * fail a tour of the whole game, and the requests that nothing sent in one. What it finds is kept until the same module
 * is toured again, so that a long tour can be finished module by module. `--long` and `--slow` only look at the screens
 * and their tabs, with longer texts and with pictures that come last; `--size 768x1024` takes their pictures in such a
 * window.
 */
import { existsSync, readdirSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { parseArgs } from 'node:util';
import { VETERAN } from '@sandbox/account/Accounts';
import type { HostName } from '@sandbox/account/hosts';
import { sentInTests } from '@sandbox/game/sentInTests';
import { openBrowser } from '../browser';
import { ROOT, requireSkins } from '../command';
import { serveBundle } from '../serve/serveBundle';
import { writeContactSheet } from './contactSheet';
import { forgetTraces, keepTraces, keptTraces } from './keptTraces';
import { SkinPlaces } from './SkinPlaces';
import { SourcePlaces } from './SourcePlaces';
import type { TourScreen } from './TourPage';
import { type Visit, Visitor } from './Visitor';
import { Ways } from './Ways';

const GALLERY = '/gallery.html';
const GAME = '/tour.html';
const NEWCOMER = 'yunke';
/** The screens that have buttons on this channel which the developer's page lacks. */
const HOST: HostName = 'qq';
const ON_HOST = ['HomeBase', 'QQProgramMainView'];
const UNREACHED =
  'no taps lead here; let a button, a page or a link open it, or say in the `cause` of its visit what does';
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
if (options.ways) forgetTraces(isWanted);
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
  const visitors = visitorsOf(page, options.long ? VETERAN : NEWCOMER);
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
  if (options.ways && page === GAME) await reportWays(page, all, screens, done, requests);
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
 * Where a newcomer was turned away, the veteran tries again until every screen is reached; nothing that happens to him
 * counts as a problem.
 */
async function reportWays(
  page: string,
  all: TourScreen[],
  screens: TourScreen[],
  done: Visit[],
  requests: string[],
) {
  const unreached = () => new Ways(all, keptTraces()).unreached(isWanted);
  const asVeteran = (wanted: Iterable<TourScreen>, host?: HostName) =>
    share(visitorsOf(page, VETERAN, host), wanted, async (visitor, screen) =>
      kept(await visitor.visit(screen)),
    );
  await asVeteran(
    screens.filter(({ id }) => ON_HOST.includes(id)),
    HOST,
  );
  await asVeteran(furtherFrom(screens, done, unreached));
  for (const screen of unreached()) {
    // Only who has been everywhere can tell that nothing leads there.
    if (!options.only) done[screens.indexOf(screen)]!.problems.push(UNREACHED);
    console.log(`${screen.module} ${screen.id}: ${options.only ? '(way) ' : ''}${UNREACHED}`);
  }
  if (options.only) return;
  const unsent = new Ways(all, keptTraces()).unsent(requests, sentInTests());
  console.log(`Never sent: ${unsent.join(', ') || 'none'}`);
}

/**
 * Where a newcomer saw less than there is. Of the whole game only as much as it takes to reach every screen: first in the
 * modules that lack some, then where most ways begin, as at home.
 */
function* furtherFrom(screens: TourScreen[], done: Visit[], unreached: () => TourScreen[]) {
  const waysFrom = (screen: TourScreen) => done[screens.indexOf(screen)]!.traces!.opened.length;
  const waiting = screens
    .filter((_, index) => done[index]!.traces?.hasMore)
    .sort((one, other) => waysFrom(other) - waysFrom(one));
  while (waiting.length) {
    const missing = unreached();
    if (!missing.length && !options.only) return;
    const isClose = ({ module, view }: TourScreen) =>
      missing.some((screen) => screen.module === module) && !missing.some((screen) => screen.view === view);
    const [next] = waiting.splice(Math.max(0, waiting.findIndex(isClose)), 1);
    yield next!;
  }
}

function kept(visit: Visit): Visit {
  if (options.ways && visit.traces) keepTraces(visit, visit.traces);
  return visit;
}

/** Also takes the parts of a module, such as common-items for "common". */
function isWanted(module: string): boolean {
  return options.only?.some((name) => module === name || module.startsWith(`${name}-`)) ?? true;
}

function report(visit: Visit): Visit {
  kept(visit);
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
