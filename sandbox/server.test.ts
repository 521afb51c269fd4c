/*
 * Puts a sandbox behind a real HTTP server on the loopback address and checks over `fetch` what a
 * client gets from it: resources by way of `ResourceLoader`, headers, status codes, and the paths
 * that it leaves alone. The sandbox, the server and its base address are shared by the tests, so
 * they are set up before the first and closed after the last. The content is one small made-up
 * module, whose text and title the first test looks for again. The last test plugs a part into the
 * shared sandbox, and nothing takes it out again.
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { loadImage } from '@napi-rs/canvas';
import { type Spritesheet, Texture, TextureSource } from 'pixi.js';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { gunzip } from '@/engine/host/gzip';
import { ResourceLoader } from '@/engine/loader/ResourceLoader';
import type { SkeletonResource } from '@/engine/loader/readResource';
import { SkeletonData } from '@/engine/motion/SkeletonData';
import type { SkeletonJson } from '@/engine/motion/SkeletonJson';
import { collect } from './content';
import { createSandbox } from './server';

/**
 * Because content is given, the default `readContent()` is not evaluated, and the tests don't
 * depend on the real module files.
 */
const sandbox = createSandbox({
  content: Promise.resolve(
    collect({
      'arena.ts': {
        texts: { 1: '修炼' },
        titles: { jjc_fonts_title_png: '<论&剑>' },
        groups: { preload: ['jjc_fonts_title_png'] },
      },
    }),
  ),
});
let server: Server;
let base: string;

beforeAll(async () => {
  server = createServer(async (request, response) => {
    // `handle` resolves to false when no part took the request. Only then may the head be written
    // here, since a second head on an answered response would throw.
    if (!(await sandbox.handle(request, response))) response.writeHead(404).end('not the sandbox');
  });
  // Port 0 lets the system choose a free one, which `address()` can tell only once the server
  // listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  base = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
});
afterAll(() => server.close());

const get = (path: string, init?: RequestInit) => fetch(base + path, init);

/**
 * Decodes a picture for its size and drops the pixels, so tests that load this way can check
 * dimensions but not what is drawn.
 */
async function texture(url: string): Promise<Texture> {
  const reply = await fetch(url);
  const { width, height } = await loadImage(Buffer.from(await reply.arrayBuffer()));
  return new Texture({ source: new TextureSource({ width, height }) });
}

test('the client loads everything that the configuration lists', async () => {
  const loader = new ResourceLoader();
  loader.loadTexture = texture;
  await loader.loadConfig('default.res.json', `${base}resource/`);
  const { resources } = await (await get('resource/default.res.json')).json();
  loader.createGroup('all', ['preload', ...resources.map(({ name }: { name: string }) => name)]);
  expect(await loader.loadGroup('all')).toEqual([]);

  // The configuration arrives as gzip bytes, so it is unpacked and decoded before it can be
  // parsed; text 1 of the module then appears as a row with a `value`.
  const config = JSON.parse(new TextDecoder().decode(gunzip(loader.getRes<Uint8Array>('config_bz')!)));
  expect(config.avatar_localstrings).toEqual({ 1: { value: '修炼' } });
  expect(loader.getRes<Spritesheet>('buttonEff')!.animations.buttonEff).toHaveLength(16);
  const { data, sheet } = loader.getRes<SkeletonResource>('yi_db_sxcg001')!;
  expect(new SkeletonData(data as SkeletonJson, sheet).animations.size).toBe(1);
  expect(loader.getRes<Texture>('jjc_fonts_title_png')!.height).toBeGreaterThan(40);
});

test('the start texts come with the start group', async () => {
  const loader = new ResourceLoader();
  loader.loadTexture = texture;
  await loader.loadConfig('start.res.json', `${base}resource/`);
  expect(await loader.loadGroup('start_preload')).toEqual([]);
  expect(loader.getRes<{ i18: Record<string, string> }>('start_json')!.i18[3]).toBe('验证平台');
});

test('JSON comes compressed for who accepts it', async () => {
  const encoding = async (accepted: string) => {
    const reply = await get('resource/default.res.json', { headers: { 'Accept-Encoding': accepted } });
    expect(await reply.json()).toHaveProperty('groups');
    return reply.headers.get('content-encoding');
  };
  // `fetch` unpacks the body by itself, so the JSON reads the same both times and the header alone
  // shows the difference.
  expect([await encoding('gzip, br'), await encoding('identity')]).toEqual(['gzip', null]);
});

test('the version table mirrors the folders', async () => {
  const table = await (await get('resource/version.json?t=0.5')).json();
  // One to eight hexadecimal digits without a leading zero: `1a2b` fits, `0a2b` does not.
  const tag = expect.stringMatching(/^[1-9a-f][0-9a-f]{0,7}$/);
  expect(table).toMatchObject({ 'default.res.json': tag, config: { 'config.bz': tag } });
});

test('a picture has the size asked for, and is sent again only when it has changed', async () => {
  const first = await get('resource/assets/login/com_btn_yellow.png?w=300&h=80');
  const { width, height } = await loadImage(Buffer.from(await first.arrayBuffer()));
  expect([width, height]).toEqual([300, 80]);
  const headers = { 'If-None-Match': first.headers.get('etag')! };
  // The same picture at the same size, but under another path: the tag has to match all the same.
  // Without the size, in the next request, it must no longer match.
  expect((await get('resource/assets/com_btn_yellow_png?w=300&h=80', { headers })).status).toBe(304);
  expect((await get('resource/assets/com_btn_yellow_png', { headers })).status).toBe(200);
});

// The last path ends in a broken percent escape, on which `decodeURIComponent` throws; it must be
// passed on like any unknown path.
test.each(['index.html', 'resource/js/boot.js', 'resource/nothing.json', 'resource/%E0%A4%A'])(
  '%s is left to others',
  async (path) => {
    expect(await (await get(path)).text()).toBe('not the sandbox');
  },
);

test('a part that is plugged in answers what is its own', async () => {
  // A plugged part comes after the built-in ones, so it is asked about `/account/login` because
  // none of those takes that path.
  sandbox.plug({
    handle: async (request, response) => {
      if (request.url !== '/account/login') return false;
      response.end('welcome');
      return true;
    },
    upgrade: (request) => request.url === '/game',
  });
  expect(await (await get('account/login')).text()).toBe('welcome');
  expect(sandbox.upgrade({ url: '/game' } as never, {} as never, Buffer.alloc(0))).toBe(true);
  expect(sandbox.upgrade({ url: '/other' } as never, {} as never, Buffer.alloc(0))).toBe(false);
});
