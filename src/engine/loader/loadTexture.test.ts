/*
 * Runs a picture that neither loads nor fails through fake time, on both sides of the limit in
 * `loadTexture`.
 */
import { DOMAdapter } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { loadTexture } from './loadTexture';

test('a picture that hangs fails in the end, and gives its connection back', async () => {
  vi.useFakeTimers();
  const image = { src: '' } as HTMLImageElement;
  vi.spyOn(DOMAdapter.get(), 'createImage').mockReturnValue(image);
  const failed = vi.fn();
  loadTexture('http://res/a.png').catch(failed);
  await vi.advanceTimersByTimeAsync(119_000);
  expect([image.src, failed.mock.calls.length]).toEqual(['http://res/a.png', 0]);
  // 119000 + 2000 = 121000 ms is past the 120000 ms limit.
  await vi.advanceTimersByTimeAsync(2000);
  expect([image.src, failed.mock.calls.length]).toEqual(['', 1]);
  vi.useRealTimers();
});
