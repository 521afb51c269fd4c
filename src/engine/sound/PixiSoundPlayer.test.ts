/*
 * Runs the sound player against a mock of the sound library that records each playing in a shared
 * list, so a test can read what was asked for and end a playing by calling its `complete`. Loading
 * goes through promises, so the tests await `settle` before they look at the list.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { PixiSoundPlayer } from './PixiSoundPlayer';

interface Playing {
  volume: number;
  loop: boolean;
  complete: () => void;
  stop: () => void;
}

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory needs these values by
 * then.
 */
const { playings, library } = vi.hoisted(() => {
  const playings: Playing[] = [];
  const sound = {
    play: (options: Playing) => {
      const playing = { ...options, stop: vi.fn() };
      playings.push(playing);
      return playing;
    },
  };
  const from = vi.fn(
    ({ source, loaded }: { source: ArrayBuffer; loaded: (...result: unknown[]) => void }) => {
      // The length of the bytes decides the outcome: one byte loads, none fails.
      if (source.byteLength) loaded(null, sound);
      else loaded(new Error('empty'));
    },
  );
  return { playings, library: { Sound: { from } } };
});
// The real library opens the page's audio as soon as it is imported.
vi.mock('@pixi/sound', () => library);

const file = { url: 'button.mp3', bytes: Uint8Array.of(1) };
/** The library has come by then, and what waits for it has gone on. */
async function settle(): Promise<void> {
  await import('@pixi/sound');
  await new Promise((resolve) => setTimeout(resolve));
}

beforeEach(() => {
  playings.length = 0;
  vi.clearAllMocks();
});

test('a sound plays so many times, with the volume of the moment, and is unpacked once', async () => {
  const player = new PixiSoundPlayer();
  const channel = player.play(file, { loops: 2, volume: 0.5 });
  // A count of 0 becomes infinity in the player, so it arrives as `loop: true`.
  player.play(file, { loops: 0 });
  await settle();
  expect(playings).toMatchObject([
    { volume: 0.5, loop: false },
    { volume: 1, loop: true },
  ]);
  expect(library.Sound.from).toHaveBeenCalledOnce();
  channel.volume = 0.2;
  expect(playings[0]!.volume).toBe(0.2);
  playings[0]!.complete();
  expect(playings[2]).toMatchObject({ volume: 0.2, loop: false });
  playings[2]!.complete();
  expect(playings).toHaveLength(3);
  channel.stop();
  // The channel let go of its instance when that playing completed, so `stop` has nothing left to
  // reach.
  expect(playings[2]!.stop).not.toHaveBeenCalled();
});

test('a sound that was stopped while it was loading never starts', async () => {
  new PixiSoundPlayer().play(file).stop();
  await settle();
  expect(playings).toEqual([]);
});

test('a broken sound is silent and named once', async () => {
  const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const player = new PixiSoundPlayer();
  const broken = { url: 'broken.mp3', bytes: new Uint8Array() };
  player.play(broken);
  player.play(broken).volume = 1;
  await settle();
  // The failed unpacking is kept for the file as well, so the second play neither tries again nor
  // warns again.
  expect(log).toHaveBeenCalledOnce();
  expect(log.mock.calls[0]![0]).toContain('broken.mp3');
});
