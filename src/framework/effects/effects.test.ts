/*
 * Exercises effects on a hand-driven clock with sprite sheets made in memory, so that each frame
 * and each ending falls on a known millisecond. A test adds effects to a fresh `group`, advances
 * the clock, then reads places, frames and children. `clipData.users` and `moving` are shared by
 * the whole module graph, and several tests check that they are back at 0: an effect that leaves
 * has to return its data and stop ticking.
 */
import { Container, Spritesheet, Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { clipData, type MovieClip } from '@/engine/motion/MovieClip';
import { moving } from '@/engine/motion/moving';
import { skeletonData } from '@/engine/motion/Skeleton';
import { layOutNow, markStage } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { PlainButton } from '@/engine/ui/PlainButton';
import { Rect } from '@/engine/ui/Rect';
import { services } from '../services';
import { Action, McActionConst } from './clipNames';
import { DBUtils } from './DBUtils';
import { buttonEff, fatxan_mc_txtx, jyan_mc_tx } from './descriptors';
import { type Light, MCUtils } from './MCUtils';

const effects = new MCUtils();
let stage: Container;
let group: Group;

/** Four frames of 100 ms; the last two are the part "stand". */
function sheet(): Spritesheet {
  // Four names share one 30 by 20 frame, since the tests compare frame numbers and sizes and not
  // pictures. One round of the clip lasts 400 ms, one of "stand" 200 ms.
  const names = ['a', 'b', 'c', 'd'];
  const frames = Object.fromEntries(names.map((name) => [name, { frame: { x: 0, y: 0, w: 30, h: 20 } }]));
  const animations = { all: names, stand: names.slice(2) };
  const result = new Spritesheet(Texture.WHITE, {
    frames,
    animations,
    meta: { scale: 1, frameRate: 10 } as never,
  });
  // Parsing at once lets `load` hand back finished data without a promise, so a clip can be ready
  // within the call that adds it.
  result.parseSync();
  return result;
}

/**
 * Reads position, scale and pivot in this order; the expected lists of six numbers below follow
 * it.
 */
const placeOf = ({ x, y, scale, pivot }: Container) => [x, y, scale.x, scale.y, pivot.x, pivot.y];

beforeEach(() => {
  clock.manual();
  // `moving` outlives a test, so anything left in it would tick on under the next one and spoil
  // the checks of its size.
  moving.clear();
  // The name 'missing' stands for a clip that can't be had; every other name gets a new sheet.
  clipData.load = (name) => (name === 'missing' ? undefined : sheet());
  stage = new Container();
  markStage(stage);
  group = stage.addChild(new Group());
});

afterEach(() => stage.destroy({ children: true }));

test('an endless effect is there once, and plays on when it is asked for again', () => {
  const fire = effects.addUIEffect(group, 'fire', 5, 6)!;
  clock.advance(150, 10);
  expect(effects.addUIEffect(group, 'fire', 7, 8)).toBe(fire);
  // Frames count from 1: after 150 ms the second one shows. It would be 1 again if the repeated
  // call had started the clip anew.
  expect([fire.x, fire.y, fire.frame]).toEqual([7, 8, 2]);
  effects.resetEffectPos('fire', 1, 2);
  expect([fire.x, fire.y]).toEqual([1, 2]);
  expect(group.width).toBe(0);

  // Another action under the same name gives a new clip, and that clip replaces the old one
  // instead of joining it.
  const standing = effects.addUIEffectS(group, 'fire', { actionName: 'stand' });
  expect(standing).not.toBe(fire);
  expect(group.children).toEqual([standing]);
  effects.removeEffect(group, 'fire');
  effects.removeEffect(group, 'fire');
  expect([group.children.length, clipData.users('fire'), moving.size]).toEqual([0, 0, 0]);
});

test('a centred effect has its middle in place once its size is known, and when it is asked for again', () => {
  const light = effects.addUIEffect(group, 'light', { x: 5, centred: true })!;
  clock.advance(150, 10);
  // The pivot is half of the 30 by 20 frame, so the middle lies on x 5 and on y 0, which was left
  // out.
  expect([light.frame, ...placeOf(light)]).toEqual([2, 5, 0, 1, 1, 15, 10]);
  expect(effects.addUIEffect(group, 'light', { x: 6, centred: true })).toBe(light);
  expect(placeOf(light)).toEqual([6, 0, 1, 1, 15, 10]);
});

test('effects that play a number of times leave one by one and say so', () => {
  const ended: string[] = [];
  const play = (name: string, playNum: number) =>
    effects.addUIEffect(group, 'hit', 0, 0, playNum, () => {
      ended.push(name);
      // Adding an effect of the same name from within a callback must work while the clips are
      // being ticked.
      if (name === 'first') play('next', 1);
    });
  play('first', 1);
  play('second', 2);
  clock.advance(390, 10);
  expect([ended, group.children.length]).toEqual([[], 2]);
  clock.advance(10);
  // At 400 ms 'first' has left and 'next' has come, so there are still two children. 'second'
  // needs 800 ms for its two rounds, and 'next', begun at 400, ends about then too.
  expect([ended, group.children.length]).toEqual([['first'], 2]);
  clock.advance(420, 10);
  expect([ended, group.children.length]).toEqual([['first', 'second', 'next'], 0]);

  play('removed', 1);
  effects.removeEffect(group, 'hit');
  effects.addUIEffectS(group, 'hit', { playNum: 1, unRemove: true, callBack: () => ended.push('kept') });
  effects.addUIEffect(group, 'missing', { playNum: 1, callBack: () => ended.push('missing') });
  clock.advance(500, 10);
  // 'removed' is absent, because taking an effect away doesn't call back. 'missing' was added
  // later than 'kept' but has no frames to play, so it ends first.
  expect(ended.slice(3)).toEqual(['missing', 'kept']);
  expect(group.children).toHaveLength(1);
  // The clip kept by `unRemove` is still there, and the same request again must not put a second
  // one beside it.
  effects.addUIEffectS(group, 'hit', { playNum: 1, unRemove: true });
  expect(group.children).toHaveLength(1);
});

test('single arguments and a record say the same', () => {
  const loaded = vi.fn();
  // The nulls and the `true` fill places of the `EFFECT` list that are unused here or have an
  // empty name. Moving one value would shift the meaning of all that follow.
  const clips = [
    effects.addUIEffect(
      group,
      'one',
      ...([
        3,
        4,
        -1,
        null,
        null,
        null,
        2,
        3,
        McActionConst.ANI,
        'stand',
        25,
        35,
        true,
        loaded,
        null,
        'add',
      ] as const),
    )!,
    effects.addUIEffect(group, 'two', {
      ...{
        x: 3,
        y: 4,
        scaleX: 2,
        scaleY: 3,
        actionName: 'stand',
        offsetX: 25,
        offsetY: 35,
        blendMode: 'add',
      },
      completeFunc: loaded,
      childIndex: 0,
    })!,
  ];
  clock.advance(250, 10);
  for (const clip of clips) {
    expect(placeOf(clip)).toEqual([3, 4, 2, 3, 25, 35]);
    // "stand" has two frames, so 250 ms is one round of 200 ms and 50 ms into its first frame
    // again.
    expect([clip.blendMode, clip.frame]).toEqual(['add', 1]);
  }
  expect(loaded.mock.calls).toEqual(clips.map((clip) => [clip]));
  // `childIndex: 0` puts the second clip beneath the first.
  expect(group.children).toEqual([clips[1], clips[0]]);
});

test('an effect that is dropped as soon as it is loaded stays away', () => {
  effects.addUIEffect(group, 'fire', { completeFunc: (clip) => effects.removeMc(clip) });
  // No time passes here: the callback runs inside `addUIEffect`, which must not go on to show or
  // tick a clip that was dropped meanwhile.
  expect([group.children.length, clipData.users('fire'), moving.size]).toEqual([0, 0, 0]);
});

test("a skeleton says its end too, also when it can't be had", () => {
  skeletonData.load = () => undefined;
  const ended = vi.fn();
  const skeleton = new DBUtils().addUIEffect(group, 'dragon', 5, 6, 1, null, ended, null, null, 'bf_1')!;
  // The skeleton is returned and placed even without data; its end comes with a later tick, not
  // within the call.
  expect([skeleton.x, skeleton.y, group.children.length]).toEqual([5, 6, 1]);
  clock.advance(20);
  expect([ended.mock.calls.length, group.children.length]).toEqual([1, 0]);
});

test('a highlight lies in the middle of its button, whatever size that takes', () => {
  const button = group.addChild(new PlainButton());
  button.setSize(196, 49);
  // Shows, lays out, measures and removes, so each case starts with a bare button. The layout has
  // to run before reading, as the place depends on the button's size.
  const look = (descriptor = fatxan_mc_txtx, ...how: [number?, number?, number?, number?, number?]) => {
    effects.setBtnEffect(button, descriptor, true, ...how);
    layOutNow();
    const shown = placeOf(button.children[0]!);
    effects.setBtnEffect(button, descriptor, false);
    expect(button.children).toHaveLength(0);
    return shown;
  };
  // The inner area of 98 by 98 is stretched over 196 by 49, which gives scales of 2 and 0.5. The
  // pivot is the middle of the 150 by 150 frame.
  expect(look()).toEqual([98, 24.5, 2, 0.5, 75, 75]);
  expect(look(fatxan_mc_txtx, 0.5, 98, 98)).toEqual([49, 49, 0.5, 0.5, 75, 75]);
  // Without an inner area nothing is stretched, and the given scale holds for both axes.
  expect(look(jyan_mc_tx, 0.8)).toEqual([98, 24.5, 0.8, 0.8, 82.5, 77.5]);
  expect(look(jyan_mc_tx, 0.9, 100, 100, 47, 40)).toEqual([47, 40, 0.9, 0.9, 82.5, 77.5]);
  // Each axis is worked out alone. Across, there is no inner width, so the scale stays 1 and the
  // middle is half of `conWidth`, 40. Down, the button's height of 49 over the inner 50 is used.
  expect(look({ ...buttonEff, innerWidth: undefined, conWidth: 80 })).toEqual([
    40,
    24.5,
    1,
    49 / 50,
    114.5,
    53.5,
  ]);

  effects.setBtnEffect(button, fatxan_mc_txtx, true);
  const [highlight] = button.children;
  // Name and descriptor mean the same highlight, so the one that is there is kept, and it follows
  // the new size at the next layout.
  effects.setBtnEffect(button, 'fatxan_mc_txtx', true);
  button.setSize(98, 98);
  layOutNow();
  expect(button.children).toEqual([highlight]);
  expect(placeOf(highlight!)).toEqual([49, 49, 1, 1, 75, 75]);
  // Taps must reach the button beneath the light.
  expect(highlight!.eventMode).toBe('none');
});

test('a light takes the place of another, and true is the usual one', () => {
  const lit = (light?: Light) => {
    effects.setLight(group, light);
    return group.children.map(({ name }) => name);
  };
  expect([lit(true), lit(buttonEff), lit(buttonEff), lit(false)]).toEqual([
    ['fatxan_mc_txtx'],
    ['buttonEff'],
    ['buttonEff'],
    [],
  ]);
});

test('highlights change no layout', () => {
  group.layout = 'row gap=10';
  const cells = [0, 1].map(() => Object.assign(new Rect(), { width: 50, height: 50 }));
  group.addChild(...cells);
  effects.addBtnEffect(group, 'lengBtnEff');
  layOutNow();
  // Two cells of 50 and one gap of 10 make 110. A highlight counted as a third child would add a
  // gap and its own width.
  expect([group.width, cells[1]!.x]).toEqual([110, 60]);
});

test('a target that is gone costs nothing', () => {
  const gone = new Group();
  effects.setBtnEffect(gone, jyan_mc_tx, true);
  gone.destroy({ children: true });
  for (const target of [gone, undefined, null]) {
    effects.setBtnEffect(target, jyan_mc_tx, true);
    effects.setBtnEffect(target, jyan_mc_tx, false);
    effects.removeEffect(target, 'fire');
    expect(effects.addUIEffect(target, 'fire')).toBeUndefined();
  }
  // The highlight shown before `destroy` has stopped ticking too, not just those refused
  // afterwards.
  expect(moving.size).toBe(0);
});

test('loaded data stays in memory until it is given back, and a missing clip keeps nobody waiting', () => {
  const owner = { names: [] as string[] };
  effects.loadEffect(
    'missing',
    function (this: typeof owner, _, name) {
      this.names.push(name);
    },
    owner,
  );
  // Set inside the callback, which runs on a later tick, hence the `data!` below.
  let data: ReturnType<Parameters<Parameters<typeof effects.loadEffect>[1]>[0]['generateMovieClipData']>;
  effects.loadEffect(
    'walk',
    (factory, _name, x, y) => {
      data = factory.generateMovieClipData(McActionConst.ANI);
      expect([x, y]).toEqual([12, 0]);
    },
    undefined,
    12,
  );
  clock.advance(20_000);
  expect([owner.names, data!.factoryName]).toEqual([['missing'], 'walk']);
  // `loadEffect` gives back its own hold after the callback. The one user left for 'walk' is the
  // data made inside it, and that outlasts the 20 seconds.
  expect([clipData.users('missing'), clipData.users('walk')]).toEqual([0, 1]);
  effects.removeGenerateMovieClipData(data!);
  // The second call must not lower the count again, or it would take the data from another user.
  effects.removeGenerateMovieClipData(data!);
  expect(clipData.users('walk')).toBe(0);
});

test('a figure stands on the point that its skin names for the action', () => {
  const skin = { picture: 'fox', anchorx: 10, anchory: 20, s2anchorx: 30, s2anchory: 40 };
  // Only 7 is a known skin. 'wolf' falls back to its own id as the picture and to a pivot of 0,
  // and the underscore of '_show' is dropped before the name is joined.
  vi.spyOn(services, 'figureSkin').mockImplementation((id) => (id === 7 ? skin : undefined));
  const cases: [number | string, string, string, number[]][] = [
    [7, Action.Stand, 'fox_stand', [10, 20]],
    [7, Action.Stand2, 'fox_stand2', [30, 40]],
    ['wolf', '_show', 'wolf_show', [0, 0]],
  ];
  for (const [id, action, name, feet] of cases) {
    expect(effects.addSkinEffect(group, id, action, 100, 200)).toBe(name);
    expect(effects.getSkinEffectName(id, action)).toBe(name);
    const figure = group.children.at(-1) as MovieClip;
    expect([figure.x, figure.y, figure.pivot.x, figure.pivot.y]).toEqual([100, 200, ...feet]);
    effects.removeEffect(group, name);
  }
  expect(group.children).toHaveLength(0);
});
