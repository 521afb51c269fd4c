/*
 * Checks how clips and skeletons load, play, rest off the stage and end. The clock is driven by
 * hand: `clock.advance` takes the time to pass and, if given, the length of a frame, so the
 * expected pictures can be worked out on paper. Data comes from the `resources` map through a
 * `load` that is put in place before each test, and a test may swap in its own. The tests then
 * compare what is shown with the events heard, the users counted and the size of `moving`.
 */
import { Container, type Sprite, Spritesheet, Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../clock';
import { resources as loader } from '../loader/resources';
import { markStage } from '../ui/Box';
import { Group } from '../ui/Group';
import { type ClipSheetData, clipData, MovieClip } from './MovieClip';
import { moving } from './moving';
import { Skeleton, skeletonData } from './Skeleton';
import type { SkeletonJson } from './SkeletonJson';

/**
 * The names f1 to f8 are used by the sheets and by the slots of the skeleton below, so both must
 * change together.
 */
const NUMBERS = Array.from({ length: 8 }, (_, index) => `f${index + 1}`);

/** Eight frames at 10 a second: all of them, the first four, the last two. */
function sheet(meta: Partial<ClipSheetData['meta']> = {}, size = 30): Spritesheet<ClipSheetData> {
  // `size` becomes the width of the frames, which lets a test tell by `clip.width` which of
  // several sheets is on show.
  const data: ClipSheetData = {
    frames: Object.fromEntries(NUMBERS.map((name) => [name, { frame: { x: 0, y: 0, w: size, h: 20 } }])),
    animations: { all: NUMBERS, stand: NUMBERS.slice(0, 4), die: NUMBERS.slice(6) },
    meta: { scale: 1, frameRate: 10, ...meta },
  };
  const result = new Spritesheet(Texture.WHITE, data);
  // Parsing in one go fills `textures` at once, so the sheet can be handed out without waiting.
  result.parseSync();
  return result;
}

/**
 * Read at the moment of loading, so a test can add a resource after its clip was made.
 */
const resources = new Map<string, unknown>();
let stage: Container;
let logged: string[];

/**
 * Collects the events in one list, so that their order across different names can be compared. A
 * text value is appended, as in "label hit"; other values are left out.
 */
function heard(clip: Container, ...names: string[]): string[] {
  const events: string[] = [];
  for (const name of names) {
    clip.on(name, (value?: unknown) => events.push(typeof value === 'string' ? `${name} ${value}` : name));
  }
  return events;
}

/**
 * setImmediate runs after the promise callbacks that are already queued, so an answer given before
 * this has been taken in by then.
 */
const arrived = () => new Promise((resolve) => setImmediate(resolve));

beforeEach(() => {
  clock.manual();
  moving.clear();
  resources.clear();
  resources.set('fire', sheet());
  // Setting `load` anew also undoes what the test before put there.
  for (const data of [clipData, skeletonData]) data.load = (name) => resources.get(name);
  stage = new Container();
  markStage(stage);
  logged = [];
  vi.spyOn(console, 'error').mockImplementation((...parts) => void logged.push(parts.join(' ')));
});

// `clipData` and `moving` outlive a test; a clip left on the stage would still count as a user of
// its data in the next one.
afterEach(() => stage.destroy({ children: true }));

test('a clip plays by its own frame rate, whole or by part, n times or for ever', () => {
  const clip = stage.addChild(new MovieClip('fire'));
  const events = heard(clip, 'end');
  const frameAfter = (milliseconds: number) => {
    clock.advance(milliseconds);
    return clip.frame;
  };
  expect([clip.frame, clip.width, clip.height]).toEqual([1, 30, 20]);
  // A frame lasts 100 ms: 99 is still frame 1, 100 is frame 2, 700 is frame 8, and at 800 the
  // endless play wraps to 1.
  expect([frameAfter(99), frameAfter(1), frameAfter(600), frameAfter(100)]).toEqual([1, 2, 8, 1]);
  clip.play('stand', 2);
  // Four frames twice make 800 ms. After 399 frame 4 shows, at 400 the second play begins, and at
  // 799 there is still no end.
  expect([frameAfter(399), frameAfter(1), frameAfter(399)]).toEqual([4, 1, 4]);
  expect(events).toEqual([]);
  // The end comes at exactly 800 ms, and the clip then stays on its last frame instead of
  // wrapping.
  expect([frameAfter(1), frameAfter(500)]).toEqual([4, 4]);
  expect(events).toEqual(['end']);
  expect(clip.playing).toBe(false);
  expect(moving.size).toBe(0);

  clip.play('die');
  // `frame` counts within the part, so frame 1 of "die" is picture f7.
  expect(clip.texture).toBe((resources.get('fire') as Spritesheet).textures.f7);
  clock.advance(50);
  // Half of frame 1 is over after 50 ms. At 20 frames a second the other half takes 25 ms, not the
  // 50 that a restart would need.
  clip.frameRate = 20;
  expect([frameAfter(24), frameAfter(1), frameAfter(50)]).toEqual([1, 2, 1]);
  clip.stop();
  expect(frameAfter(50)).toBe(1);
});

test('labels are told in order, also those of skipped frames, and a listener may play on', () => {
  resources.set('bolt', sheet({ labels: { all: { 2: 'hit', 3: 'hit', 8: 'blast' } } }));
  const clip = stage.addChild(new MovieClip('bolt').play('all', 1));
  const events = heard(clip, 'label', 'end');
  const frames: number[] = [];
  clip.on('label', () => frames.push(clip.frame));
  // A single frame of 250 ms jumps from frame 1 to 3 and so passes two labels. The clip shows the
  // label's own frame while its listeners run, hence 2 and 3 in `frames`.
  clock.advance(250, 250);
  expect(events).toEqual(['label hit', 'label hit']);
  // Frame 8 is told in the tick that also reaches the end at 800 ms. As the listener starts a new
  // play there, the old one must not emit `end`.
  clip.once('label', () => clip.play('stand', 1));
  clock.advance(600, 600);
  expect(events).toEqual(['label hit', 'label hit', 'label blast']);
  expect(frames).toEqual([2, 3, 8]);
  clock.advance(400);
  expect(events.at(-1)).toBe('end');
});

test('another source takes over when it is there; late ones that nobody wants are dropped', async () => {
  const answers = new Map<string, (value: unknown) => void>();
  // Names that are not in the map stay open until the test answers them, in whatever order it
  // likes.
  clipData.load = (name) => resources.get(name) ?? new Promise((resolve) => answers.set(name, resolve));
  const clip = stage.addChild(new MovieClip('fire'));
  const events = heard(clip, 'load', 'end');
  clip.source = 'slow';
  clip.source = 'ice';
  // The new play waits for "ice". Until then the old sheet goes on endlessly: 900 ms are nine
  // frames, which is frame 2 of the second round.
  clip.play('stand', 1);
  clock.advance(900);
  expect(clip.frame).toBe(2);
  // "slow" was replaced before it arrived, so its width of 99 must never show.
  answers.get('slow')!(sheet({}, 99));
  await arrived();
  clock.advance(16);
  expect([clip.width, events]).toEqual([30, []]);
  answers.get('ice')!(sheet({}, 40));
  // The data is taken up in the next tick, and "stand" starts there from frame 1 with its full 400
  // ms ahead.
  await arrived();
  clock.advance(16);
  expect([clip.frame, clip.width, events]).toEqual([1, 40, ['load']]);
  clock.advance(400);
  expect(events).toEqual(['load', 'end']);
  expect(['fire', 'slow', 'ice'].map((name) => clipData.users(name))).toEqual([0, 0, 1]);
});

test('shared data is loaded once, and held while it is used', () => {
  const load = vi.spyOn(clipData, 'load');
  const letGo = vi.fn();
  const hold = vi.spyOn(loader, 'hold').mockReturnValue(letGo);
  const screen = stage.addChild(new Group());
  const clips = [new MovieClip('fire'), new MovieClip('fire')];
  // An endless play off the stage has no reason to load.
  expect(load).not.toHaveBeenCalled();
  screen.addChild(...clips);
  expect([load.mock.calls.length, clipData.users('fire'), moving.size]).toEqual([1, 2, 2]);
  // One clip still uses the data, so the hold must stay until the screen is taken away.
  clips[0]!.destroy();
  expect([hold.mock.calls.length, letGo.mock.calls.length]).toEqual([1, 0]);
  clock.advance(150);
  stage.removeChild(screen);
  expect([clipData.users('fire'), moving.size, letGo.mock.calls.length]).toEqual([0, 0, 1]);
  // The same sheet comes back, so the clip goes on at 150 ms, in frame 2, and does not start over.
  stage.addChild(screen);
  expect([clipData.users('fire'), clips[1]!.playing, clips[1]!.frame]).toEqual([1, true, 2]);
});

test('a clip that stands still shows what could not be had at first', () => {
  const want = vi.spyOn(loader, 'want').mockReturnValue(() => {});
  const clip = stage.addChild(new MovieClip('late'));
  clip.stop();
  clock.advance(16);
  resources.set('late', sheet());
  // Calls the callback that was handed to `want`, as if the resource had now come. The stopped
  // clip stays in `moving` until it has data, then leaves it.
  want.mock.lastCall![1]();
  clock.advance(16);
  expect([clip.width, clip.frame, moving.size]).toEqual([30, 1, 0]);
});

test('moving a clip to the front does not start it again', () => {
  const clip = stage.addChild(new MovieClip('fire'));
  stage.addChild(new Container());
  clock.advance(350);
  // Adding a child again puts it last. With its place kept, 350 and 50 ms give frame 5; a restart
  // would give frame 1.
  stage.addChild(clip);
  clock.advance(50);
  expect(clip.frame).toBe(5);
});

test('the end always comes: off the stage, without data, with broken data', async () => {
  resources.set('broken', { not: 'a sheet' });
  const cases = ['fire', 'missing', 'broken', '', 'rejects'];
  clipData.load = (name) => (name === 'rejects' ? Promise.reject(new Error('gone')) : resources.get(name));
  // None of these is on the stage; the limited number of plays is what makes them load and run.
  const ends = cases.map((name) => heard(new MovieClip(name).play('stand', 2), 'end'));
  await arrived();
  clock.advance(800);
  expect(ends).toEqual(cases.map(() => ['end']));
  expect(logged).toEqual(['"broken": Error: a clip must be a spritesheet', 'Error: gone']);
  expect(moving.size).toBe(0);

  const endless = stage.addChild(new MovieClip('missing'));
  const events = heard(endless, 'end');
  // Without data an endless play still has no end, unlike the counted ones above.
  clock.advance(800);
  expect(events).toEqual([]);
});

/**
 * At rest the hand lies 20 along an arm turned by 90 degrees: x is 100 + 10, y is 50 + 20.
 */
const ARM: SkeletonJson = {
  bones: [
    { name: 'body', x: 100, y: 50 },
    { name: 'arm', parent: 'body', x: 10, rotation: 90 },
  ],
  slots: [
    { name: 'f1', bone: 'body' },
    { name: 'hand', bone: 'arm', picture: 'f2', x: 20, alpha: 0.5 },
  ],
  animations: {
    wave: {
      duration: 1000,
      bones: {
        arm: {
          rotate: [
            [0, 0],
            [500, -90],
            [1000, 0],
          ],
        },
        body: {
          move: [
            [0, 0, 0],
            [1000, 0, -40, 'quadIn'],
          ],
          scale: [
            [0, 1, 1],
            [1000, 2, 2],
          ],
        },
      },
      slots: {
        hand: {
          alpha: [
            [200, 0],
            [400, 1],
          ],
          picture: [
            [0, 'f2'],
            [600, 'f3'],
            [800, ''],
          ],
        },
      },
    },
    rest: { duration: 100 },
  },
};

test('a skeleton moves its pictures with their bones', () => {
  const pictures = sheet();
  resources.set('arm', { data: ARM, sheet: pictures });
  const skeleton = stage.addChild(new Skeleton('arm'));
  const events = heard(skeleton, 'end');
  // The children follow the order of the slots.
  const [body, hand] = skeleton.children as [Sprite, Sprite];
  const state = () => [hand.x, hand.y, hand.angle, hand.alpha].map((value) => Math.round(value * 100) / 100);
  expect(state()).toEqual([110, 70, 90, 0]);
  clock.advance(500, 500);
  // Halfway the body has moved by -40 × 0.25 = -10 through quadIn and grown to 1.5. The arm is
  // back at 0 degrees, so the hand is at 100 + (10 + 20) × 1.5 = 145.
  expect(state()).toEqual([145, 40, 0, 1]);
  expect([body.y, body.scale.x]).toEqual([40, 1.5]);
  clock.advance(100, 100);
  expect(hand.texture).toBe(pictures.textures.f3);
  clock.advance(200, 200);
  expect(hand.texture).toBe(Texture.EMPTY);
  skeleton.play('wave', 1);
  clock.advance(1000);
  // The last play stops at its final pose, 50 - 40 = 10, and does not wrap to the start.
  expect([body.y, events.length]).toEqual([10, 1]);
  // "rest" has no tracks, so what "wave" changed must return to the base pose, alpha 0.5 included.
  skeleton.play('rest');
  expect(state()).toEqual([110, 70, 90, 0.5]);
});

// Each case replaces one top-level key of ARM. In the first, a bone is listed before its parent,
// which is refused although the parent exists.
test.each([
  [{ bones: [{ name: 'a', parent: 'b' }, { name: 'b' }] }, 'no bone above "b"'],
  [{ slots: [{ name: 'f1', bone: 'leg' }] }, 'no bone "leg"'],
  [{ slots: [{ name: 'f99', bone: 'body' }] }, 'no picture "f99" in the sheet'],
  [{ animations: { a: { duration: 1, bones: { arm: { rotate: [[0, 1, 'quick']] } } } } }, 'no ease "quick"'],
])('a skeleton file with a wrong name is named in the log, and still ends (%#)', (part, message) => {
  resources.set('wrong', { data: { ...ARM, ...part }, sheet: sheet() });
  const events = heard(new Skeleton('wrong').play('', 1), 'end');
  clock.advance(16);
  expect(events).toEqual(['end']);
  expect(logged).toEqual([`"wrong": Error: ${message}`]);
});
