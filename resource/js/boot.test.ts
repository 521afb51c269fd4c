/*
 * Runs the page's start against a stubbed document and host, then asks for the game's scripts
 * twice before they have arrived. The stubs must stand before boot is imported, since that module
 * begins its work while loading.
 */
import { expect, it, vi } from 'vitest';
import { type Host, setHost } from '@/engine/host/host';
import { page } from '@/platform/page';

interface Script {
  onload?: () => void;
}

it('who has started twice is not called slow once the scripts are there', async () => {
  vi.useFakeTimers();
  const parts = new Map<string, object>();
  const part = () => ({ style: {}, classList: { toggle() {} }, addEventListener() {} });
  const coming: Script[] = [];
  vi.stubGlobal('document', {
    scripts: [],
    getElementById: part,
    querySelector: (name: string) => parts.get(name) ?? parts.set(name, part()).get(name),
    createElement: () => ({ remove() {} }),
    body: { append: (script: Script) => coming.push(script) },
  });
  const manifest = JSON.stringify({ initial: [], game: [], start: ['game.js'] });
  setHost({ request: async () => ({ status: 200, text: manifest }) } as unknown as Host);
  Object.assign(page, { _gameCfg_: { platform: 'x' }, startClient: async () => {} });
  await import('./boot');
  // Lets the manifest arrive; gameStar reads its start list.
  await vi.advanceTimersByTimeAsync(0);

  const loaded = vi.fn();
  for (let times = 0; times < 2; times++) page.gameStar!(undefined, undefined, loaded, undefined);
  // Both calls share one load, so finishing this single script, game.js, must answer both
  // callbacks.
  coming[0]!.onload!();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(loaded).toHaveBeenCalledTimes(2);
  expect(parts.get('#POP_TIPS')).toMatchObject({ style: { display: 'none' } });
});
