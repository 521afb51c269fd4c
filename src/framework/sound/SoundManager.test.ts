/*
 * Checks what is heard when music and effects are asked for under different settings, volumes and
 * loading states. The manager's calls go through `services.sound` to the music and effect players,
 * which fetch files from the `loaded` map and start them on a fake player. That player records
 * each start in `playing`, and `heard` turns the record into short strings. The tests steer the
 * outcome by changing `settings` and `loaded`, which are set up afresh before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import type { SoundFile, SoundOptions } from '@/engine/sound/SoundPlayer';
import { setSoundPlayer, soundPlayer } from '@/engine/sound/sound';
import { services } from '../services';
import { SoundManager } from './SoundManager';

const silent = soundPlayer();
const loaded = new Map<string, SoundFile>();
/** What sounds: name, plays, volume; stopped ones leave. */
let playing: [name: string, loops: number, channel: { volume: number }][];
let settings: Record<string, boolean> | undefined;
let sounds: SoundManager;

const heard = () => playing.map(([name, loops]) => (loops === 1 ? name : `${name} x${loops}`));
/**
 * Resolves one turn of the event loop later, after the promise steps that were already waiting.
 */
const arrived = () => new Promise((resolve) => setImmediate(resolve));

beforeEach(() => {
  clock.manual();
  playing = [];
  settings = { playMusic: true, playSound: true };
  loaded.clear();
  for (const url of ['base', 'fight', 'button']) loaded.set(url, { url, bytes: new Uint8Array() });
  vi.spyOn(resources, 'getRes').mockImplementation((name) => loaded.get(name) as never);
  // Gives undefined while the settings are unknown but false for a switch that is missing, so the
  // `??` fallbacks in the manager apply only to the first case.
  vi.spyOn(services, 'hasSetting').mockImplementation((id) => settings && settings[id] === true);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  setSoundPlayer({
    play(sound, { loops = 1, volume = 1 }: SoundOptions = {}) {
      const channel = {
        volume,
        // Compares the channel and not the name, so stopping one of two equal sounds leaves the
        // other.
        stop: () => void (playing = playing.filter((entry) => entry[2] !== channel)),
      };
      playing.push([sound.url, loops, channel]);
      return channel;
    },
  });
  // The static methods reach their manager through `getInstance`, so they must get the one under
  // test. It is looked up at each call.
  vi.spyOn(SoundManager, 'getInstance').mockImplementation(() => sounds as never);
  sounds = new SoundManager();
});

afterEach(() => {
  setSoundPlayer(silent);
  vi.restoreAllMocks();
});

test('the settings of the player decide, and both sounds are off until they are known', () => {
  const hear = (given?: Record<string, boolean>) => {
    settings = given;
    playing = [];
    // From the second round on the manager still remembers 'base', so this call alone starts the
    // music if it is on. The `playBg` that follows finds the same piece playing and returns, hence
    // one entry.
    SoundManager.updateBgSetting();
    sounds.playBg('base');
    sounds.playEffect('button');
    sounds.playEffect('');
    const result = heard();
    sounds.stopBg();
    return result;
  };
  expect(hear()).toEqual([]);
  expect(hear({ playMusic: true, playSound: true })).toEqual(['base x0', 'button']);
  expect(hear({ playSound: true })).toEqual(['button']);
  expect(hear({ playMusic: true })).toEqual(['base x0']);
  expect(hear({})).toEqual([]);
});

test('a break before the settings have come does not silence the game', () => {
  settings = undefined;
  SoundManager.pause();
  // Unknown settings switch both flags back on here. Were they left off, `playBg` and `playEffect`
  // would stay silent below, as nothing calls `updateBgSetting` again.
  SoundManager.resume();
  settings = { playMusic: true, playSound: true };
  sounds.playBg('base');
  sounds.playEffect('button');
  expect(heard()).toEqual(['base x0', 'button']);
});

test('music goes on after a break with the piece asked for last, then for ever', () => {
  sounds.playBg('base');
  // The piece is playing already, so the new count of 1 doesn't reach its channel.
  sounds.playBg('base', 1);
  expect(heard()).toEqual(['base x0']);
  SoundManager.pause();
  // Only remembered while away. `resume` starts it with the default count, which gives x0 and not
  // x1; the effect is not made up for.
  sounds.playBg('fight', 1);
  sounds.playEffect('button');
  expect(heard()).toEqual([]);
  SoundManager.resume();
  sounds.playEffect('button');
  expect(heard()).toEqual(['fight x0', 'button']);
});

test("the scene's music, which comes late, waits until a fight is over", () => {
  const endFight = sounds.playBgOver('fight');
  // Two pieces are stacked by now, so this only swaps the bottom one, which `endFight` then finds.
  sounds.playSceneBg('base');
  expect(heard()).toEqual(['fight x0']);
  endFight();
  expect(heard()).toEqual(['base x0']);
});

test('volumes stay between 0 and 1 and reach what plays', () => {
  sounds.playBg('base');
  sounds.setBgVolume(0.3);
  expect(playing[0]![2].volume).toBe(0.3);
  sounds.setEffectVolume(-1);
  sounds.setBgVolume(1.5);
  sounds.playEffect('button');
  expect([sounds.getBgVolume(), sounds.getEffectVolume(), playing[1]![2].volume]).toEqual([1, 0, 0]);
});

test('a sound that is still on its way plays once when it arrives, music only if it is still wanted', async () => {
  const files = new Map(loaded);
  loaded.clear();
  vi.spyOn(resources, 'getResAsync').mockImplementation(async (name) => {
    await arrived();
    loaded.set(name, files.get(name)!);
    return files.get(name) as never;
  });
  sounds.playBg('base');
  sounds.playBg('fight');
  sounds.playEffect('button');
  sounds.playEffect('button');
  expect(sounds.guidePlay('button')).toBeUndefined();
  await arrived();
  // The second turn leaves room for the steps that follow the loading. Both effects and the
  // guide's request shared one load, so 'button' starts once; 'base' is no longer the current
  // piece and is dropped.
  await arrived();
  expect(heard().sort()).toEqual(['button', 'fight x0']);
  expect(sounds.guidePlay('button')).toBe(playing.at(-1)![2]);
});

test('a channel with audio of its own gets the names', () => {
  const own = { playEffect: vi.fn(), playBg: vi.fn(), stopBg: vi.fn() };
  const before = services.sound;
  services.sound = own;
  sounds.playBg('base');
  sounds.playEffect('button');
  sounds.stopBg();
  // Put back by hand, since this was a plain assignment and no spy.
  services.sound = before;
  expect([own.playBg, own.playEffect, own.stopBg].map((call) => call.mock.calls)).toEqual([
    [['base', sounds.bg]],
    [['button', sounds.effect]],
    [['base', sounds.bg]],
  ]);
  expect(heard()).toEqual([]);
});
