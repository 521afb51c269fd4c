/*
 * Runs a new loader for each test against a pretend host, so that what it asks for can be counted
 * and compared. Requests and pictures both end in `serve`, which notes the address and answers
 * from `kept` before `files`, as a browser does with its copies. The rests after a failure and
 * before a sweep go by the engine's clock, which the tests move by hand. The patience of `loadAll`
 * goes by `setTimeout` instead, so the test about hanging pictures puts in fake timers.
 */
import { Container, Spritesheet, Texture, TextureSource } from 'pixi.js';
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { clock } from '../clock';
import { type Copies, type Host, host, setHost } from '../host/host';
import { markStage } from '../ui/Box';
import { Image } from '../ui/Image';
import { pictures } from '../ui/pictures';
import { ResourceLoader } from './ResourceLoader';

/**
 * Taken before any test puts its own host in place, so that `afterEach` can give the real one
 * back.
 */
const browser = host();
const base = 'http://res/resource/';
/**
 * What somebody on the way may send with status 200 in place of a file. As JSON or as a picture it
 * fails, but as bytes it passes for content.
 */
const PAGE = '<html>Welcome to our café</html>';
/**
 * The image is named relative to the sheet, so the same sheet leads to `ui/com.png` or
 * `assets/sheets/com.png`, depending on where it was found.
 */
const sheet = {
  frames: { star_png: { frame: { x: 0, y: 0, w: 1, h: 1 } }, '1': { frame: { x: 0, y: 0, w: 1, h: 1 } } },
  meta: { image: 'com.png', scale: '1' },
};

let files: Record<string, unknown>;
/** Copies that the browser has kept: they answer in place of the files unless they are refused. */
let kept: Record<string, unknown>;
/**
 * Holds failed and repeated requests too, in the order in which they were made.
 */
let asked: string[];
let loader: ResourceLoader;
let log: MockInstance<typeof console.warn>;

/** Serves `files`, whose values are texts, bytes or anything that becomes JSON; everything else is missing. */
function serve(url: string, copies?: Copies): { status: number; text: string; bytes: Uint8Array } {
  asked.push(url);
  const name = url.replace(base, '');
  // A refused copy is gone for good, so an empty `kept` at the end of a test proves that each copy
  // in it was refused.
  if (copies === 'refused') delete kept[name];
  // Only undefined counts as missing: an empty text is a file with nothing in it and is answered
  // with status 200.
  const file = kept[name] ?? files[name];
  if (file === undefined) return { status: 404, text: '', bytes: new Uint8Array() };
  const text = typeof file === 'string' ? file : JSON.stringify(file);
  return { status: 200, text, bytes: new TextEncoder().encode(text) };
}

beforeEach(() => {
  clock.manual();
  asked = [];
  files = {};
  kept = {};
  setHost({ request: async ({ url, copies }) => serve(url, copies) } as Host);
  log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  loader = new ResourceLoader();
  // Passes no `copies` on, as a picture comes from the kept copy whatever one does. Only the
  // request that the loader makes beforehand with `refused` can remove a bad one.
  loader.loadTexture = async (url) => {
    const { status, text } = serve(url);
    if (status !== 200 || text === PAGE) throw new Error(`${url}: no picture there`);
    return new Texture({ source: Texture.WHITE.source, label: url });
  };
  // The group `all` reaches `a_json` both through `texts` and directly, so it has three resources
  // and not four. `star_png` is listed as a frame, which lets it be found before its sheet has
  // come; frame `1` isn't.
  loader.addConfig(
    {
      groups: [
        { name: 'texts', keys: ['a_json', 'b_txt'] },
        { name: 'all', keys: ['texts', 'com_json', 'a_json'] },
      ],
      resources: [
        { name: 'a_json', type: 'json', url: 'a.json' },
        { name: 'b_txt', type: 'text', url: 'b.txt' },
        { name: 'config_bz', type: 'bin', url: 'config/config.bz' },
        { name: 'com_json', type: 'sheet', url: 'ui/com.json', frames: ['star_png'] },
      ],
    },
    base,
  );
});
afterEach(() => {
  setHost(browser);
  clock.system();
  vi.restoreAllMocks();
});

// The two calls for `a_json` start before either has ended, so the second joins the load of the
// first. Three addresses are asked for in all, one for each resource.
test('each type gives its kind of value, loaded once for all who ask', async () => {
  files = { 'a.json': { a: 1 }, 'b.txt': '字', 'config/config.bz': 'xyz' };
  expect(loader.getRes('a_json')).toBeUndefined();
  const both = await Promise.all([loader.getResAsync('a_json'), loader.getResAsync('a_json')]);
  expect(both).toEqual([{ a: 1 }, { a: 1 }]);
  expect(loader.getRes('a_json')).toBe(both[0]);
  expect(await loader.getResAsync('b_txt')).toBe('字');
  expect(await loader.getResAsync('config_bz')).toEqual(new TextEncoder().encode('xyz'));
  expect(asked).toHaveLength(3);
});

test('frames of a sheet are found by their own name and by that of the sheet', async () => {
  files = { 'ui/com.json': sheet, 'ui/com.png': '' };
  const star = await loader.getResAsync('star_png');
  expect(star).toBeInstanceOf(Texture);
  const whole = loader.getRes<Spritesheet>('com_json');
  expect(whole).toBeInstanceOf(Spritesheet);
  expect(loader.getRes('com_json.star_png')).toBe(star);
  // This name is known only since the sheet was loaded, when the loader added the frames that it
  // found in it.
  expect(loader.getRes('1')).toBe(whole!.textures['1']);
  // Each object inherits a `toString`, so a plain lookup among the textures would find a function
  // here. Only a sheet's own frames count.
  expect(await loader.getResAsync('com_json.toString')).toBeUndefined();
  expect(asked).toEqual([`${base}ui/com.json`, `${base}ui/com.png`]);
});

test.each([true, false])(
  'a sheet has smaller copies only if its frames lie far enough apart for them: %s',
  async (shrinks) => {
    // The source starts with the opposite of what is expected, so the test passes only if loading
    // sets the value in both cases.
    const source = new TextureSource({ width: 4, height: 4, autoGenerateMipmaps: !shrinks });
    loader.loadTexture = async () => new Texture({ source });
    files = { 'ui/com.json': { ...sheet, meta: { ...sheet.meta, ...(shrinks && { shrinks }) } } };
    expect(await loader.getResAsync('com_json')).toBeInstanceOf(Spritesheet);
    expect(source.autoGenerateMipmaps).toBe(shrinks);
  },
);

test('addresses and unlisted names load without being configured', async () => {
  files = { 'http://else/head?id=7': '', 'assets/sword_png': '', 'default.thm.json': { skins: {} } };
  expect(await loader.getResAsync('http://else/head?id=7')).toBeInstanceOf(Texture);
  expect(await loader.getResAsync('sword_png')).toBeInstanceOf(Texture);
  expect(await loader.getResAsync(`${base}default.thm.json`)).toEqual({ skins: {} });
  files = { 'assets/glow_ske_json': { sheet: 'sheets/glow.json' }, 'assets/sheets/glow.json': sheet };
  // The picture is looked for beside the sheet, whose address is itself relative to that of the
  // `glow_ske_json` file.
  files['assets/sheets/com.png'] = '';
  const glow = await loader.getResAsync('glow_ske_json');
  expect(glow).toEqual({ data: { sheet: 'sheets/glow.json' }, sheet: expect.any(Spritesheet) });
  expect(loader.hasRes('sword_png')).toBe(true);
  expect(loader.hasRes('nobody')).toBe(false);
});

test('what is missing is asked for twice, logged once, and not again for a while', async () => {
  expect(await loader.getResAsync('a_json')).toBeUndefined();
  expect(await loader.getResAsync('a_json')).toBeUndefined();
  // Both requests belong to the first call: the plain one and the one that refuses copies. The
  // second call falls into the rest of 5000 milliseconds after a failure and gets undefined
  // without asking.
  expect(asked).toHaveLength(2);
  clock.advance(10_000);
  files = { 'a.json': [1] };
  expect(await loader.getResAsync('a_json')).toEqual([1]);
  expect(await loader.getResAsync('nobody')).toBeUndefined();
  expect(log.mock.calls.map(([text]) => text)).toEqual([
    'resource "a_json" is missing:',
    'resource "nobody" is missing:',
  ]);
});

test('what the browser has kept in place of a file is replaced when it can not be read', async () => {
  files = {
    'a.json': { a: 1 },
    'ui/com.json': sheet,
    'ui/com.png': '',
    'some.json': { groups: [], resources: [] },
  };
  // Each copy fails at another step: the page is no JSON, `{}` is JSON but neither a sheet nor a
  // configuration, and the picture can't be made. Every one of these errors has to arise inside
  // the read that is repeated, or the copy would stay.
  kept = { 'a.json': PAGE, 'ui/com.json': {}, 'ui/com.png': PAGE, 'some.json': {} };
  await loader.loadConfig('some.json', base);
  expect(await loader.getResAsync('a_json')).toEqual({ a: 1 });
  expect(await loader.getResAsync('star_png')).toBeInstanceOf(Texture);
  expect(kept).toEqual({});
});

test('what only its user can judge is asked for anew after he has discarded it', async () => {
  files = { 'config/config.bz': 'xyz' };
  kept = { 'config/config.bz': PAGE };
  // Bytes aren't looked into, so the page counts as a success and is kept in memory. After
  // `discard` even the first request refuses copies.
  expect(await loader.getResAsync('config_bz')).toEqual(new TextEncoder().encode(PAGE));
  loader.discard('config_bz');
  expect(await loader.getResAsync('config_bz')).toEqual(new TextEncoder().encode('xyz'));
});

test('a group reports each file and names what it could not get', async () => {
  files = { 'a.json': { a: 1 }, 'b.txt': '' };
  const seen: unknown[] = [];
  const onProgress = (loaded: number, total: number): void => {
    seen.push([loaded, total]);
    throw new Error('a reporter that fails harms nobody');
  };
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The missing sheet counts as a step as well, or the progress would stop at 2 of 3. The empty
  // `b.txt` isn't missing, since only undefined is.
  expect(await loader.loadGroup('all', { onProgress })).toEqual(['com_json']);
  expect(seen).toEqual([
    [1, 3],
    [2, 3],
    [3, 3],
  ]);
  loader.createGroup('empty', []);
  // No file ends here, so the loader reports 0 of 0 by itself for those who wait for both numbers
  // to be equal.
  expect(await loader.loadGroup('empty', { onProgress })).toEqual([]);
  expect(seen.at(-1)).toEqual([0, 0]);
  expect(await loader.loadGroup('none')).toEqual(['none']);
});

test('groups are made of names and groups, also of their own former selves', () => {
  const names = (group: string): string[] => loader.getGroupByName(group).map(({ name }) => name);
  // A frame stands for the sheet that it is in, so `star_png` brings `com_json` into the group.
  loader.createGroup('mine', ['texts', 'star_png']);
  expect(names('mine')).toEqual(['a_json', 'b_txt', 'com_json']);
  // The old group has to be resolved before the new one takes its name, otherwise it would contain
  // itself.
  loader.createGroup('mine', ['mine', 'config_bz']);
  expect(names('mine')).toEqual(['a_json', 'b_txt', 'com_json', 'config_bz']);
  expect(names('nobody')).toEqual([]);
});

test('ten files load at a time, and the urgent ones do not queue', async () => {
  const open: (() => void)[] = [];
  loader.loadTexture = (url) =>
    new Promise((resolve) => {
      asked.push(url);
      open.push(() => resolve(Texture.WHITE));
    });
  loader.createGroup(
    'many',
    Array.from({ length: 30 }, (_, index) => `${index}_png`),
  );
  // A timeout comes after all promises that are ready have run, so by then the queue has started
  // whatever it can.
  const settle = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));
  void loader.loadGroup('many');
  void loader.getResAsync('urgent_png');
  // This one is already in the group with priority 0. Asking again starts no second load but
  // raises the first to 5, which puts it before `urgent_png` with its 1.
  void loader.getResAsync('20_png', 5);
  await settle();
  expect(asked).toHaveLength(10);
  open[3]!();
  open[4]!();
  await settle();
  expect(asked.slice(10)).toEqual([`${base}assets/20_png`, `${base}assets/urgent_png`]);
});

test('a picture that hangs holds up neither its group nor the files behind it for long; data is waited for', async () => {
  // The ten seconds of patience are counted by `setTimeout`, which the engine's clock doesn't
  // move.
  vi.useFakeTimers();
  const { loadTexture } = loader;
  let come = (): void => {};
  loader.loadTexture = async (url) => {
    if (url.includes('slow')) await new Promise<void>((resolve) => (come = resolve));
    return loadTexture(url);
  };
  // Ten hanging pictures fill all ten places of the queue, so `a.json` behind them isn't asked for
  // at first.
  files = Object.fromEntries(Array.from({ length: 10 }, (_, place) => [`assets/slow${place}_png`, '']));
  const slow = Object.keys(files).map((path) => path.replace('assets/', ''));
  files['a.json'] = { a: 1 };
  const done = vi.fn();
  void loader.loadAll([...slow, 'a_json']).then(done);
  await vi.advanceTimersByTimeAsync(9_900);
  expect([asked, done.mock.calls]).toEqual([[], []]);
  await vi.advanceTimersByTimeAsync(200);
  expect([asked, done.mock.calls]).toEqual([[`${base}a.json`], [[slow]]]);
  // These names are remembered as hanging, so a second group gives them up at once, without any
  // time passing.
  expect(await loader.loadAll(slow)).toEqual(slow);
  const late = loader.getResAsync('slow9_png');
  // `come` belongs to the picture that started last, `slow9_png`; the call before joined its load,
  // which had gone on all the while.
  come();
  expect(await late).toBeInstanceOf(Texture);

  const patient = vi.fn();
  setHost({ request: () => new Promise(() => {}) } as unknown as Host);
  // Text is among the types that the game can't go on without, so no patience runs out for it,
  // even after six times as long.
  void loader.loadAll(['b_txt']).then(patient);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(patient).not.toHaveBeenCalled();
  vi.useRealTimers();
});

test('a load that is freed on its way still reaches who asked, and the next one loads anew', async () => {
  files = { 'a.json': 1 };
  const late = loader.getResAsync('a_json');
  expect(loader.destroyRes('a_json')).toBe(true);
  const fresh = loader.getResAsync('a_json');
  // The freed load still gives its value to the first caller, but finds that it is no longer the
  // one noted under the name. So it neither stores the value nor removes the entry of the second
  // load.
  expect([await late, await fresh, asked.length]).toEqual([1, 1, 2]);
  expect(loader.destroyRes('a_json')).toBe(true);
  expect(loader.getRes('a_json')).toBeUndefined();
  expect(loader.destroyRes('a_json')).toBe(false);
});

test('what is shown or held stays, all else goes after a while, sounds later', async () => {
  const root = new Container();
  markStage(root);
  Object.assign(pictures, {
    get: (name: string) => loader.getRes(name),
    hold: (picture: Texture) => loader.hold(picture),
  });
  files = { 'ui/com.json': sheet, 'ui/com.png': '', 'b.txt': '' };
  for (const name of ['sword_png', 'bow_png', 'hit_mp3', 'base_mp3']) files[`assets/${name}`] = '';
  const sweepAfter = (milliseconds: number): string[] => {
    clock.advance(milliseconds, milliseconds);
    loader.sweep();
    return loader.loaded;
  };
  // The one by its name, before it has come.
  const letGo = loader.hold('base_mp3');
  await Promise.all(
    ['sword_png', 'bow_png', 'star_png', 'hit_mp3', 'base_mp3'].map((name) => loader.getResAsync(name)),
  );
  const [sword, star] = [new Image('sword_png'), new Image('star_png')];
  root.addChild(sword, star);
  // A rest of exactly 8000 milliseconds is not yet over; one more and `bow_png`, which nobody
  // shows, goes. The shown star keeps its whole sheet.
  expect(sweepAfter(8000)).toHaveLength(5);
  expect(sweepAfter(1)).toEqual(['base_mp3', 'sword_png', 'hit_mp3', 'com_json']);

  // Cells and kept screens keep their pictures while they are away, and bring them back.
  const { picture } = star;
  root.removeChild(star);
  sword.source = '';
  expect(sweepAfter(8001)).toEqual(['base_mp3', 'hit_mp3']);
  expect(star.picture).toBe(picture);
  root.addChild(star);
  // The sheet had been freed, but the star still had its picture; showing it again puts that same
  // one back without a new request.
  expect(loader.getRes('star_png')).toBe(picture);
  root.destroy({ children: true });
  letGo();
  // Letting go a second time must do nothing.
  letGo();
  // `hit_mp3` was asked for 186,002 milliseconds ago, beyond its 180,000, and goes. The rest of
  // `base_mp3` counts from when it was let go, so it stays at 170,000 and goes at 181,000.
  expect(sweepAfter(170_000)).toEqual(['base_mp3']);
  expect(sweepAfter(11_000)).toEqual([]);
});

test('what a group has brought waits for the last of it, however long that takes', async () => {
  const { loadTexture } = loader;
  let come = (): void => {};
  loader.loadTexture = async (url) => {
    if (url.includes('bow')) await new Promise<void>((resolve) => (come = resolve));
    return loadTexture(url);
  };
  files = { 'assets/sword_png': '', 'assets/bow_png': '' };
  const group = loader.loadAll(['sword_png', 'bow_png']);
  await loader.getResAsync('sword_png');
  clock.advance(9000, 9000);
  loader.sweep();
  // Nobody has asked for the sword in 9000 milliseconds, but `loadAll` holds all its names until
  // the last is there. Their rest starts only then, so both last 8000 milliseconds more.
  expect(loader.loaded).toEqual(['sword_png']);
  come();
  expect(await group).toEqual([]);
  clock.advance(8000, 8000);
  loader.sweep();
  expect(loader.loaded).toEqual(['sword_png', 'bow_png']);
  clock.advance(1, 1);
  loader.sweep();
  expect(loader.loaded).toEqual([]);
});

test('versions are ready before the first file and mark every address', async () => {
  // Only addresses with the version exist here, so one asked for without it would be named as
  // missing.
  files = { 'a.json?t=9': 1, 'b.txt?t=9': '' };
  const init = vi.fn(async () => {
    await Promise.resolve();
    expect(asked).toEqual([]);
  });
  loader.setVersionController({ init, getVirtualUrl: (url) => `${url}?t=9`, hasVersion: () => true });
  expect(await loader.loadGroup('texts')).toEqual([]);
  expect(init).toHaveBeenCalledOnce();
});

test('a kept copy without a version of its own is used only if the server says that it still holds', async () => {
  const request = vi.fn(async ({ url }) => serve(url));
  setHost({ request } as unknown as Host);
  files = { 'a.json': 1, 'b.txt': '' };
  const hasVersion = (url: string): boolean => url.includes('b.txt');
  loader.setVersionController({ init: async () => {}, getVirtualUrl: (url) => url, hasVersion });
  await loader.loadGroup('texts');
  // `a.json` has no version, so its copy has to be checked with the server. The address of `b.txt`
  // changes with the file, so its copy may be used as it is.
  expect(request.mock.calls.map(([{ copies }]) => copies)).toEqual(['checked', undefined]);
});

test('a broken configuration says which, and a broken entry costs only itself', async () => {
  await expect(loader.loadConfig('none.json', base)).rejects.toThrow(/none\.json: status 404/);
  files = {
    'cut.json': '{"groups":',
    'list.json': [],
    'some.json': { groups: [{}], resources: [{ name: 'x' }] },
  };
  await expect(loader.loadConfig('cut.json', base)).rejects.toThrow(/cut\.json/);
  await expect(loader.loadConfig('list.json', base)).rejects.toThrow(
    /list\.json is no resource configuration/,
  );
  // Entries are judged one by one: the bad ones are named here and left out, while the promise
  // still resolves.
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  await loader.loadConfig('some.json', base);
  expect(errors.mock.calls.flat()).toEqual([
    'some.json: group 0 is broken: {}',
    'some.json: resource 0 is broken: {"name":"x"}',
  ]);
});
