/*
 * Checks that what is shown on the stage is asked for again after it has failed, and comes once
 * the connection is back. The shared `resources` loader gets a host and a picture loader that both
 * fail while `isDown` is true. `pass` then moves the engine's clock and lets each attempt end.
 */
import { Spritesheet, Texture } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../clock';
import { type Host, host, setHost } from '../host/host';
import { MovieClip } from '../motion/MovieClip';
import { stage } from '../Stage';
import { BitmapLabel } from '../ui/BitmapLabel';
import { Image } from '../ui/Image';
import { resources } from './resources';

const browser = host();
const frame = { frame: { x: 0, y: 0, w: 1, h: 1 } };
/**
 * Serves as font and as animation alike: its frame `1` is the digit of the label and the only
 * picture of `glow`.
 */
const sheet = {
  frames: { '1': frame },
  animations: { glow: ['1'] },
  meta: { image: 'glow.png', scale: '1' },
};
let isDown: boolean;
/** The seconds at which the sword was asked for. */
let asked: number[];

beforeAll(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  setHost({
    request: async () => ({ status: isDown ? 503 : 200, text: JSON.stringify(sheet) }),
  } as unknown as Host);
  resources.addConfig({ groups: [], resources: [] }, 'http://res/resource/');
  resources.loadTexture = async (url) => {
    // Noted once for each attempt: the repeated read first asks the host to renew the copy, and
    // fails there during an outage.
    if (url.includes('sword')) asked.push(Math.round(clock.now() / 1000));
    if (isDown) throw new Error('no connection');
    return new Texture({ source: Texture.WHITE.source });
  };
});
beforeEach(() => {
  clock.manual();
  isDown = true;
  asked = [];
});
afterAll(() => {
  setHost(browser);
  clock.system();
});

/** Lets time pass, and whatever was asked for come or fail. */
async function pass(seconds: number): Promise<void> {
  // Goes second by second, since an attempt has to fail before the pause until the next can begin.
  for (let second = 0; second < seconds; second++) {
    clock.advance(1000, 100);
    await new Promise((resolve) => setTimeout(resolve));
  }
}

test('what is on the stage comes after an outage, of whatever kind it is', async () => {
  const picture = stage.addChild(new Image('sword_png'));
  const count = stage.addChild(new BitmapLabel('1', 'digits_fnt'));
  const clip = stage.addChild(new MovieClip('glow'));
  const loaded = vi.fn();
  clip.on('load' as never, loaded);
  await pass(3);
  isDown = false;
  // The first attempts failed at about second 1 and are repeated five seconds later, within these
  // four.
  await pass(4);
  expect([picture.picture === Texture.EMPTY, count.width, loaded.mock.calls.length]).toEqual([false, 1, 1]);
  expect(resources.getRes('digits_fnt')).toBeInstanceOf(Spritesheet);
  stage.removeChildren();
});

test('what does not exist is asked for ever more rarely, and not at all while nobody would see it', async () => {
  const image = stage.addChild(new Image('sword_of_nobody_png'));
  await pass(80);
  // The pauses double: 5, 10, 20 and 40 seconds. The next attempt would be due at 156, while the
  // image is away.
  expect(asked).toEqual([1, 6, 16, 36, 76]);
  image.removeFromParent();
  await pass(200);
  expect(asked).toHaveLength(5);
  stage.addChild(image);
  await pass(1);
  expect(asked).toHaveLength(6);
  image.source = '';
  await pass(400);
  expect(asked).toHaveLength(6);
});
