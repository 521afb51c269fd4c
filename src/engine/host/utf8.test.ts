/*
 * Hides the platform's coders to compare the hand-written ones with them, at the edges of each
 * UTF-8 length.
 */
import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllGlobals());

test('a host without coders of its own gets the same bytes and texts', async () => {
  const text = 'Dao \u007f\u0080é\u07ff\u0800修仙\uffff𠀀🐉';
  const bytes = new TextEncoder().encode(text);
  // The coders are chosen while the module loads, so it must load again.
  vi.resetModules();
  vi.stubGlobal('TextEncoder', undefined);
  vi.stubGlobal('TextDecoder', undefined);
  const { toBytes, toText } = await import('./utf8');
  expect([...toBytes(text)]).toEqual([...bytes]);
  expect(toText(bytes)).toBe(text);
  expect(() => toText(Uint8Array.of(0xff, 0xbf, 0xbf, 0xbf, 0xe4))).not.toThrow();
});
