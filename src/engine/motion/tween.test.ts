/*
 * Checks tween chains and keyframe tables by letting a hand-driven clock run and reading the plain
 * values of their targets. The second argument of `clock.advance` sets the frame length; odd
 * lengths such as 37 make sure that results don't depend on where frames fall. Running chains are
 * kept by target in a registry shared by all tests, which `liveTweens` shows and which is emptied
 * before each test.
 */
import { Container, Sprite } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../clock';
import { Group } from '../ui/Group';
import { Ease } from './Ease';
import { type KeyframeRow, playKeyframes } from './playKeyframes';
import { liveTweens } from './TweenChain';
import { removeAllTweens, removeTweens, tween } from './tween';

beforeEach(() => {
  // Some tests leave endless loops behind, which would otherwise run on and spoil the counts of
  // the next test.
  removeAllTweens();
  clock.manual();
});

test('a chain runs its steps one after another, each exactly where the last ended', () => {
  const image = new Sprite();
  const seen: string[] = [];
  tween(image)
    .set({ alpha: 0, scale: 2, visible: true })
    .wait(240)
    .to({ alpha: 1 }, 10)
    .call(() => seen.push(`shown at ${clock.now()}`))
    .to({ x: 100, scale: 0.5 }, 750, Ease.quadOut)
    .set({ visible: false });
  // Steps without length at the head of a chain take effect at once, before any frame. One number
  // for `scale` sets both axes.
  expect([image.alpha, image.scale.x, image.scale.y]).toEqual([0, 2, 2]);
  clock.advance(240);
  expect(image.alpha).toBe(0);
  // Frames of 3 ms don't meet the end at 250 by themselves, yet the step must land on exactly 1.
  clock.advance(10, 3);
  expect(image.alpha).toBe(1);
  expect(seen).toEqual(['shown at 250']);
  clock.advance(375, 30);
  // Half the time through quadOut gives 1 - 0.5² = 0.75 of the way.
  expect(image.x).toBeCloseTo(75);
  expect(image.visible).toBe(true);
  clock.advance(375);
  expect([image.x, image.scale.x, image.scale.y, image.visible]).toEqual([100, 0.5, 0.5, false]);
  expect(liveTweens().size).toBe(0);
});

test('loops keep their beat and start from their first values', () => {
  const ring = { alpha: 0.3, turns: 0 };
  const count = vi.fn();
  tween(ring, { loop: true }).set({ alpha: 0 }).to({ alpha: 1 }, 1000).wait(500).call(count);
  // A round takes 1500 ms, which is no multiple of 37. Ten calls in 15 seconds show that the rest
  // of a frame is carried into the next round.
  clock.advance(15_000, 37);
  expect(count).toHaveBeenCalledTimes(10);
  clock.advance(250, 250);
  expect(ring.alpha).toBeCloseTo(0.25);

  const spark = { alpha: 0 };
  tween(spark, { loop: true }).set({ alpha: 0 }).to({ alpha: 1 }, 20).call(count);
  count.mockClear();
  // One frame covers 48.5 rounds of 20 ms. The value must be half way, but the callback is not
  // made up for every round skipped. The ring's own call is not due in this time.
  clock.advance(970, 970);
  expect(spark.alpha).toBeCloseTo(0.5);
  expect(count.mock.calls.length).toBeLessThan(4);
  removeTweens(spark);

  const ended = vi.fn();
  // Three rounds of 100 ms end at 300, so 299 is the last moment without an end. The endless loop
  // on the same target runs on beside it.
  tween(ring, { loop: 3, onEnd: ended }).to({ turns: 1 }, 100).set({ turns: 0 }).call(count);
  clock.advance(299, 13);
  expect(ended).not.toHaveBeenCalled();
  clock.advance(1);
  expect(ended).toHaveBeenCalledTimes(1);
});

test('a chain without length does not hang the frame', () => {
  const call = vi.fn();
  tween({}, { loop: true }).call(call);
  // With nothing to wait for, a round could repeat without limit inside one frame; three frames
  // must give three calls.
  clock.advance(48, 16);
  expect(call).toHaveBeenCalledTimes(3);
});

test('the step callback sees every change, the last one before what follows', () => {
  const seen: (number | string)[] = [];
  tween({ part: 0 }, { onChange: ({ part }) => seen.push(part) })
    .to({ part: 1 }, 40)
    .call(() => seen.push('there'));
  clock.advance(60, 20);
  expect(seen).toEqual([0.5, 1, 'there']);
});

test('tweens stop by target, all together, and when their target is destroyed', async () => {
  const [one, two, gone] = [new Container(), new Container(), new Container()];
  const chains = [one, two, gone].map((target) => tween(target).to({ x: 100 }, 100));
  // A second chain on the same target: the registry then has three keys for four chains.
  chains.push(tween(one).to({ y: 100 }, 100));
  const ended = Promise.all(chains.map((chain) => chain.finished));
  clock.advance(50, 50);
  expect([...liveTweens().keys()]).toEqual([one, two, gone]);
  // An undefined target is passed over, so callers need not check for parts that they may lack.
  removeTweens(one, undefined);
  gone.destroy();
  clock.advance(50);
  expect([one.x, one.y, two.x]).toEqual([50, 50, 100]);
  // `finished` resolves to false for chains that were stopped or lost their target, so waiting for
  // them does not hang.
  expect(await ended).toEqual([false, true, false, false]);
  expect(await chains[1]!.finished).toBe(true);
  tween(one).wait(1);
  removeAllTweens();
  expect(liveTweens().size).toBe(0);
});

test('a paused chain goes on from where it was', () => {
  const bar = { width: 0 };
  const chain = tween(bar).to({ width: 100 }, 100);
  clock.advance(30, 30);
  chain.pause();
  // The second spent in pause must not count: 30 ms before it and 30 after it make 60.
  clock.advance(1000);
  expect(bar.width).toBeCloseTo(30);
  chain.resume();
  clock.advance(30, 30);
  expect(bar.width).toBeCloseTo(60);
});

test('what moves while the phone goes to sleep is still on its way afterwards, unless it goes by the time', () => {
  const [flake, bar] = [{ y: 0 }, { value: 0 }];
  tween(flake).to({ y: 100 }, 4000);
  tween(bar).to({ value: 100 }, 60_000);
  clock.advance(1000);
  clock.advance(30_000, 30_000);
  // The frame of 30 seconds moves the flake by only one more second, from 25 to 50. The bar, a
  // tween of a minute, takes it in full: 31 of 60 seconds are 51.67.
  expect([flake.y, bar.value]).toEqual([50, expect.closeTo(51.67)]);
});

test('a callback that throws ends neither its own chain nor the others', () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const [one, two] = [{ x: 0 }, { x: 0 }];
  // The chain that throws is started first, so the second one would suffer if the error got out of
  // the frame.
  tween(one)
    .call(() => {
      throw new Error('boom');
    })
    .to({ x: 5 }, 10);
  tween(two).to({ x: 5 }, 10);
  clock.advance(32);
  expect([one.x, two.x]).toEqual([5, 5]);
  expect(errors).toHaveBeenCalledTimes(1);
  errors.mockRestore();
});

test('a constraint that is not set starts from where the box stands', () => {
  const screen = new Group();
  screen.setSize(700, 1000);
  const make = () => {
    const box = new Group();
    box.setSize(100, 50);
    box.position.set(200, 300);
    screen.addChild(box);
    return box;
  };
  // Worked out for a box of 100 × 50 at 200, 300 in a screen of 700 × 1000: right is 700 - 200 -
  // 100, horizontalCenter is 200 + (100 - 700) / 2.
  const cases = {
    top: 300,
    left: 200,
    right: 400,
    bottom: 650,
    horizontalCenter: -100,
    verticalCenter: -175,
  };
  const keys = Object.keys(cases) as (keyof typeof cases)[];
  const boxes = keys.map((key) => {
    const box = make();
    tween(box).to({ [key]: 0 } as Record<typeof key, number>, 100);
    return box;
  });
  clock.advance(50, 50);
  expect(keys.map((key, index) => boxes[index]![key])).toEqual(keys.map((key) => cases[key] / 2));
  // The constraint must also move the box, not just hold a number.
  expect(boxes[0]!.y).toBe(150);
});

test('members of a class are tweened from inside', () => {
  class Panel extends Group {
    open() {
      // Here `this` has a polymorphic type, so the calls must also type-check for a class that is
      // still open to extension.
      tween(this).set({ alpha: 0 }).to({ alpha: 1, y: 20 }, 100);
    }
  }
  const panel = new Panel();
  panel.open();
  clock.advance(100);
  expect([panel.alpha, panel.y]).toEqual([1, 20]);
});

test('a keyframe table plays on the parts that are there, with one handle', async () => {
  // "word" takes 160 + 10 + 160 = 330 ms and "back" 1300. If the row for "missing" counted, the
  // end would come only at 5000.
  const rows = [
    [
      'word',
      { alpha: 0, scale: 1.02 },
      160,
      [10, { alpha: 1 }],
      [160, { scale: 1 }],
      [0, { visible: false }],
    ],
    ['back', { alpha: 0.5 }, [400, { alpha: 0.4 }], [900, { alpha: 0 }, Ease.sineOut]],
    ['missing', { alpha: 0 }, 5000],
  ] as const satisfies KeyframeRow[];
  // The optional key is what lets the table name a part that this object doesn't have.
  const parts: { word: Sprite; back: Sprite; missing?: Sprite } = { word: new Sprite(), back: new Sprite() };
  const onEnd = vi.fn();
  const play = playKeyframes(parts, rows, { onEnd });
  expect([parts.word.alpha, parts.back.alpha]).toEqual([0, 0.5]);
  clock.advance(400);
  expect([parts.word.alpha, parts.word.scale.x, parts.word.visible, parts.back.alpha]).toEqual([
    1,
    1,
    false,
    0.4,
  ]);
  // "word" has ended by now, but the end is told once, after the longest row.
  expect(onEnd).not.toHaveBeenCalled();
  clock.advance(900);
  expect(onEnd).toHaveBeenCalledTimes(1);
  expect(await play.finished).toBe(true);

  const images = [new Sprite(), new Sprite()];
  const loop = playKeyframes(
    images,
    [
      [0, { x: 0 }, [100, { x: 10 }]],
      [1, { x: 0 }, 100],
    ],
    { loop: true },
  );
  clock.advance(150, 150);
  expect(images[0]!.x).toBe(5);
  loop.stop();
  expect(liveTweens().size).toBe(0);
  const empty = vi.fn();
  // A table without rows still ends, in the next frame and not during the call.
  playKeyframes({}, [], { onEnd: empty });
  clock.advance(16);
  expect(empty).toHaveBeenCalledTimes(1);
});
