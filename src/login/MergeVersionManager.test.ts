/*
 * Checks what addresses a `MergeVersionManager` gives out, against a host that answers from a
 * record of files. `versions` sets the configuration, installs that host and awaits `init`, so the
 * tests ask a manager whose tables have been loaded. The host is shared by the whole module, which
 * is why the real one goes back after each test.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { host, setHost } from '@/engine/host/host';
import { services } from '@/framework/services';
import { MergeVersionManager } from './MergeVersionManager';

const realHost = host();
afterEach(() => {
  setHost(realHost);
  vi.restoreAllMocks();
});

/**
 * Asked address to expected one. `assets` alone ends at a folder, not a string, and `toString` is
 * only inherited, so both fall back to 0.9. The `$&` must arrive literally, which a plain
 * replacement string in `url.replace` would break.
 */
const ADDRESSES = {
  'http://r/resource/assets/a.png': 'http://r/resource/assets/a.png?t=1f',
  'http://resource.r/resource/assets/a.png': 'http://resource.r/resource/assets/a.png?t=1f',
  'http://r/resource/assets/new.png': 'http://r/resource/assets/new.png?t=0.9',
  'http://r/resource/assets': 'http://r/resource/assets?t=0.9',
  'http://r/resource/toString/a.png?w=1': 'http://r/resource/toString/a.png?w=1&t=0.9',
  'http://r/resource/config/config.bz': 'http://r/resource/config/config.bz?t=2e',
  'resource/default.thm.json': 'resource/default.thm.json?t=3d',
  'http://r/resource/start/login/bg.jpg': 'http://r/overlay/$&/bg.jpg',
};

async function versions(files: Record<string, unknown>): Promise<MergeVersionManager> {
  // `repRes` names both folder and file: `moon` leads to `overlay/moon/moon.json`.
  services.gameCfg = { resURL: 'http://r/', repRes: 'moon' };
  setHost({
    ...realHost,
    request: async ({ url }) => {
      // Tables are asked for with a random `?t=`, so it is cut off before the lookup.
      const file = files[url.replace(/\?t=.*/, '')];
      return { status: file ? 200 : 404, text: JSON.stringify(file) ?? '' };
    },
  });
  const manager = new MergeVersionManager('0.9');
  await manager.init();
  return manager;
}

it('gives each file its version, or the place that an overlay has for it', async () => {
  const manager = await versions({
    'http://r/resource/version.json': {
      assets: { 'a.png': '1f' },
      config: { 'config.bz': '2e' },
      'default.thm.json': '3d',
    },
    'http://r/overlay/moon/moon.json': { 'bg.jpg': 'overlay/$&/bg.jpg' },
  });
  for (const [asked, got] of Object.entries(ADDRESSES)) expect(manager.getVirtualUrl(asked)).toBe(got);
  // The configuration and the theme have versions too, but `hasVersion` denies them because they
  // may be taken back.
  const kept = Object.keys(ADDRESSES).filter((asked) => manager.hasVersion(asked));
  expect(kept).toEqual(['http://r/resource/assets/a.png', 'http://resource.r/resource/assets/a.png']);
});

it('without its tables everything has the version of the client', async () => {
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  const manager = await versions({});
  expect(manager.getVirtualUrl('http://r/resource/assets/a.png')).toBe(
    'http://r/resource/assets/a.png?t=0.9',
  );
  expect(manager.hasVersion('http://r/resource/assets/a.png')).toBe(false);
});
