/*
 * Builds a tiny client once into a temporary folder and checks what comes out by running it. The
 * classic scripts run in a `node:vm` context with a sham document, the modules in the test's own
 * globals. Both ways count how often `Shared` was constructed and compare the class itself, which
 * shows whether login and game got the same copy. The last tests look at the page and at the files
 * beside the scripts.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { createContext, runInContext } from 'node:vm';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { buildClient } from './buildClient';
import type { ScriptManifest } from './manifest';

/**
 * `Shared.made` goes up once in the login and once in the game, so 2 means that both used one
 * class. `later.ts` is reached only by a dynamic import. The map under `dist` is there before the
 * build and belongs to none of its scripts.
 */
const SOURCES = {
  'index.html': '<body><script type="module" src="/boot.ts"></script></body>',
  'boot.ts': `import { title } from './title'; document.title = title + '</script>';`,
  'title.ts': `export const title: string = 'booting';`,
  'shared.ts': `export class Shared { static made = 0; constructor() { Shared.made += 1; } }`,
  'login.ts': `import 'pen';
    import { Shared } from './shared';
    new Shared();
    Object.assign(globalThis, { login: { Shared, later: () => import('./later') } });`,
  'later.ts': `import { Shared } from './shared'; export const made = () => Shared.made;`,
  'skins.json': '{}',
  'game.ts': `import { Shared } from './shared'; new Shared(); Object.assign(globalThis, { game: { Shared } });`,
  'node_modules/pen/package.json': '{ "name": "pen", "main": "pen.js" }',
  'node_modules/pen/pen.js': 'globalThis.pen = true;',
  'node_modules/pen/LICENSE': 'This goes along with all copies.',
  'dist/maps/classic/former.js.map': '',
};

interface Page {
  login: { Shared: { made: number }; later: () => Promise<{ made: () => number }> };
  game?: { Shared: unknown };
}

const root = mkdtempSync(join(tmpdir(), 'build-'));
const manifestOf = (kind: string): ScriptManifest =>
  JSON.parse(readFileSync(join(root, 'dist', kind, 'manifest.json'), 'utf8'));

beforeAll(async () => {
  for (const [name, text] of Object.entries(SOURCES)) {
    mkdirSync(dirname(join(root, name)), { recursive: true });
    writeFileSync(join(root, name), text);
  }
  const sources = { root, page: 'index.html', login: 'login.ts', game: 'game.ts', theme: 'skins.json' };
  await buildClient(sources, join(root, 'dist'));
});

afterAll(() => rmSync(root, { recursive: true }));

it('lets plain scripts, added one after another, share one copy and fetch the rest later', async () => {
  const added: string[] = [];
  // Only what loading a script needs: the address of the current one, an element that takes
  // properties, and a body to append it to.
  const page = createContext({
    document: {
      currentScript: { src: 'http://host/js/first.js' },
      createElement: () => ({}),
      body: {
        // Runs the script at once and calls `onload` only afterwards, as a browser does, so that
        // whoever waits for it finds the code there.
        append(element: { src: string; onload: () => void }) {
          addScript(element.src.replace('http://host/', ''));
          element.onload();
        },
      },
    },
  }) as unknown as Page;
  // Notes each path, whether the test or the loading code asked for it, so that the list shows
  // what was fetched.
  const addScript = (path: string) => {
    added.push(path);
    runInContext(readFileSync(join(root, 'dist/classic', path), 'utf8'), page as object);
  };

  const { initial, game, start } = manifestOf('classic');
  [...initial, ...game].forEach(addScript);
  // The login has run once, and the scripts listed under `game` haven't started the game yet. Only
  // those under `start` do.
  expect(page.login.Shared.made).toBe(1);
  expect(page.game).toBeUndefined();

  start.forEach(addScript);
  // The same class object, not merely an equal one: a second copy would have a count of its own.
  expect(page.game!.Shared).toBe(page.login.Shared);

  const before = added.length;
  expect((await page.login.later()).made()).toBe(2);
  expect((await page.login.later()).made()).toBe(2);
  // Two calls, but one script added: the second call is served by what the first brought.
  expect(added.slice(before)).toEqual([expect.stringMatching(/later-.*\.js$/)]);
});

it('shares one copy between modules too', async () => {
  const { initial, game, start } = manifestOf('module');
  for (const path of [...initial, ...game, ...start]) {
    // The random query makes the address new to the module cache, so the file is evaluated even if
    // it was loaded before.
    await import(`${pathToFileURL(join(root, 'dist/module', path)).href}?v=${Math.random()}`);
  }
  // Modules can't be given a context here, so `login` and `game` land on the global object of the
  // test.
  const page = globalThis as unknown as Page;
  expect(page.game!.Shared).toBe(page.login.Shared);
  expect(page.login.Shared.made).toBe(2);
});

it('puts the page scripts into the page', () => {
  const html = readFileSync(join(root, 'dist/classic/index.html'), 'utf8');
  // Anchored at both ends, the pattern demands that the body holds nothing but a script without
  // attributes, hence without a `src`. If it doesn't match, the test fails here.
  const code = /^<body><script>(.*?)<\/script><\/body>$/s.exec(html)![1]!;
  const document = { title: '' };
  runInContext(code, createContext({ document }));
  expect(document.title).toBe('booting</script>');
});

it('publishes the licences of what it brings along, but no map to its sources', () => {
  const dist = join(root, 'dist');
  const paths = readdirSync(dist, { recursive: true, encoding: 'utf8' });
  const read = (ending: RegExp) =>
    paths.filter((path) => ending.test(path)).map((path) => readFileSync(join(dist, path), 'utf8'));
  const copies = expect.stringContaining('This goes along with all copies.');
  // One file of licences for each of the two kinds, classic and module.
  expect(read(/licenses\.md$/)).toEqual([copies, copies]);
  expect(read(/\.(m?js|html)$/).join()).not.toContain('sourceMappingURL');
  // The maps lie apart, each under the name of a script of this build.
  const maps = paths.filter((path) => path.endsWith('.map'));
  // An empty list would let the check below pass without comparing anything.
  expect(maps).not.toEqual([]);
  // `maps/classic/former.js.map` would become `classic/js/former.js`, which no source here gives,
  // so a map left from before the build fails the test.
  const scripts = maps.map((path) => path.replace(/^maps\/(\w+)\/(.+)\.map$/, '$1/js/$2'));
  expect(paths.filter((path) => /js$/.test(path))).toEqual(expect.arrayContaining(scripts));
});
