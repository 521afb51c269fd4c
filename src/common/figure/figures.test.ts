/*
 * Checks how figures, portraits and the floating icon behave, with a few made-up table rows in
 * place of the game's data. A look goes through those rows to the names of pictures, and mocked
 * resources decide which of these are there at once, come late or never come. What the tests then
 * read is mostly the `source` of a part, its scale or its visibility. Time stands still unless a
 * test advances the clock, and steps that hang on promises are waited for with `setImmediate`.
 * Tables, sources, clock and root are set anew before each test, because tests replace some of
 * them.
 */
import '@test/theme';
import '../components';
import { Container, Spritesheet, Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import { clipData, type MovieClip } from '@/engine/motion/MovieClip';
import { moving } from '@/engine/motion/moving';
import { layOutNow, markStage } from '@/engine/ui/Box';
import { Action } from '@/framework/effects/clipNames';
import { services } from '@/framework/services';
import { AvatarConfig } from '../config/AvatarConfig';
import { AvaGender, FaceType } from '../config/FaceType';
import { SkinConfig } from '../config/SkinConfig';
import { GameUtils } from '../GameUtils';
import { AvatarBody } from './AvatarBody';
import { AvatarIcon } from './AvatarIcon';
import { AvatarIconRect } from './AvatarIconRect';
import { CommMC } from './CommMC';
import { FashionConfig } from './FashionConfig';
import { FigureClip } from './FigureClip';
import { DaDHeroDir, directionAt } from './facing';
import { figureSources } from './figureSources';
import { figureResources, type Look, ownLook } from './look';
import { Mitsurugi } from './Mitsurugi';
import { WxKeFuIcon } from './WxKeFuIcon';

const { MALE, FEMALE } = AvaGender;
/**
 * A shallow copy, taken before a test runs. Tests assign their own functions to `figureSources`,
 * which modules share, so the first ones must be kept to be put back.
 */
const original = { ...figureSources };

/**
 * Ids are chosen so that a name tells where it came from: clothes 1 and 2 are the defaults by
 * gender, 3 has to be chosen. Clothes 1 have hair of their own, so that a test can show that
 * defaults do not use it; only clothes 2 have a skeleton.
 */
const tables = {
  avatar_face: {
    11: { type: FaceType.HAIR, makeup: 'front', hair: 'back' },
    12: { type: FaceType.EYES, makeup: 'eyes' },
    13: { type: FaceType.ORNAMENT },
  },
  avatar_facepreset: { 1: { gender: FEMALE, hair: 11, eyes: 12 } },
  fashion_init: { boy: { value: '1' }, girl: { value: '2' } },
  fashion_clothing: {
    1: { cloth: 'boy', hair: 'boyHair' },
    2: { cloth: 'girl', animation: 'girlMoves' },
    3: { cloth: 'gown', hair: 'gownHair', hair2: 'gownBack' },
  },
  fashion_mask: { 5: { mask: 'mask' } },
  fashion_vision: { 6: { vision: 'aura' } },
  fashion_title: { 7: { title: 'title' } },
  skin_skin: {
    1: { picture: 'fox', anchorx: 20, anchory: 30 },
    2: { picture: 'red' },
    3: { picture: 'owl', anchorx: 5, anchory: 6 },
  },
};

/** A clip of 10 frames a second in which every action has two. */
function sheet(...actions: string[]): Spritesheet {
  // The size of 30 by 20 matters: a test reads the width of 30 to see that a former clip still
  // shows.
  const frames = { a: { frame: { x: 0, y: 0, w: 30, h: 20 } }, b: { frame: { x: 0, y: 0, w: 30, h: 20 } } };
  // Two frames at 10 a second make an action last 200 ms, which the times in the attack test are
  // built on.
  const animations = Object.fromEntries(actions.map((action) => [action, ['a', 'b']]));
  const result = new Spritesheet(Texture.WHITE, {
    frames,
    animations,
    meta: { scale: 1, frameRate: 10 } as never,
  });
  // Parsing makes the textures and the animations out of the data; before it there is nothing to
  // play.
  result.parseSync();
  return result;
}

let root: Container;

beforeEach(() => {
  for (const config of [AvatarConfig, FashionConfig, SkinConfig]) config.initConfig(tables);
  Object.assign(figureSources, original);
  clock.manual();
  moving.clear();
  // Returns the sheet itself and no promise, so a clip is there as soon as its source is set. The
  // test that needs a clip on its way puts in a promise that never settles.
  clipData.load = () => sheet('stand', 'attack');
  root = new Container();
  markStage(root);
});

// Only frees what hangs under the root. A test that takes its figure out, or never adds it,
// destroys it itself.
afterEach(() => root.destroy({ children: true }));

/**
 * Hair, eyes and an ornament. Row 13 has no picture, so it adds no name to the expected lists.
 */
const ics = [11, 12, 13];

test.each<[what: string, look: Look, meshes: boolean, names: string]>([
  ['default clothes keep the hair of the face', { ge: MALE, ics }, false, 'eyes cj_m_byj_png front back boy'],
  [
    'other clothes bring their own',
    { ge: MALE, ics, cw: 3 },
    false,
    'eyes cj_m_byj_png gownHair gownBack gown',
  ],
  ['unless that is hidden', { ge: MALE, ics, cw: 3, hi: 1 }, false, 'eyes cj_m_byj_png front back gown'],
  [
    'moving clothes are a skeleton',
    { ge: FEMALE, ics },
    true,
    'eyes cj_f_byj_png front back girlMoves_tex_png girlMoves_ske_json girlMoves_tex_json',
  ],
  ['where there is one', { ge: MALE, ics }, true, 'eyes cj_m_byj_png front back boy'],
  [
    'mask, aura and title',
    { ge: MALE, ics, mw: 5, vw: 6, tw: 7 },
    false,
    'eyes cj_m_byj_png front back boy mask aura_png aura_json title',
  ],
  ['nobody is without a face', { ge: FEMALE }, false, 'eyes cj_f_byj_png front back girl'],
])('resources of a figure: %s', (_, look, meshes, names) => {
  // Compares order as well as names. In the last case the look has no `ics`, so hair 11 and eyes
  // 12 come from the preset of its gender.
  expect(figureResources(look, meshes)).toEqual(names.split(' '));
});

test("the player's own look is filled up by the fashion module", () => {
  // Clothes 1 of the role win over 3 from here. A mask of 0 counts as none and gives way to 5, and
  // the aura, which the role leaves out, becomes 6.
  figureSources.worn = () => ({ cw: 3, mw: 5, vw: 6, hi: 1 });
  expect(ownLook({ ge: MALE, cw: 1, mw: 0 })).toMatchObject({ cw: 1, mw: 5, vw: 6, hi: 1 });
});

test('a figure changes at once and only to the newest look', async () => {
  // Keeps the resolver of each requested picture by name, so that the test decides when and in
  // which order pictures arrive.
  const loads = new Map<string, (texture: Texture) => void>();
  const loaded = new Map<string, Texture>();
  vi.spyOn(resources, 'getRes').mockImplementation((name) => loaded.get(name) as never);
  vi.spyOn(resources, 'getResAsync').mockImplementation(
    (name) =>
      new Promise((resolve) => (loaded.has(name) ? resolve(undefined) : loads.set(name, resolve as never))),
  );
  // `setImmediate` runs after the promise callbacks that are already queued, so whatever a
  // finished load sets off has happened by then.
  const settle = () => new Promise((resolve) => setImmediate(resolve));
  const arrive = async (...names: string[]) => {
    for (const name of names) {
      // Must come before the resolver is called: code that wakes up looks the picture up again
      // with `getRes`. A name that nobody has asked for has no resolver, and the next line throws.
      loaded.set(name, Texture.WHITE);
      loads.get(name)!(Texture.WHITE);
    }
    await settle();
  };
  const body = root.addChild(new AvatarBody());
  body.isHideTitle();
  body.updatePeople({ ge: MALE, ics, cw: 3, tw: 7 });
  await settle();
  await arrive('eyes', 'cj_m_byj_png', 'gownHair', 'gownBack');
  // Four of five pictures are there, but the gown is missing, so nothing is shown in part.
  expect(body.bodyImg.source).toBe('');

  body.updatePeople({ ge: FEMALE, ics, vw: 6 });
  await settle();
  // Completes the first look after the second was asked for. It is out of date by now and must not
  // appear.
  await arrive('gown');
  expect([body.bodyImg.source, body.currentState]).toEqual(['', '']);
  await arrive('cj_f_byj_png', 'front', 'back', 'girl');
  // The files of the aura never arrive here, yet the figure shows: it waits for its body, face and
  // clothes, not for the aura.
  expect(
    [body.bodyImg, body.clothImg, body.hairImg, body.visionMc, body.titleImg].map(({ source }) => source),
  ).toEqual(['cj_f_byj_png', 'girl', 'front', 'aura', '']);

  // Clothes that no table knows leave the former on; all else follows.
  body.updatePeople({ ge: MALE, ics, cw: 99 });
  // Nothing has to arrive for this look: eyes, the male body and the hair were loaded for the two
  // before.
  await settle();
  expect([body.bodyImg.source, body.clothImg.source, body.currentState]).toEqual([
    'cj_m_byj_png',
    'girl',
    'male',
  ]);

  // Of somebody else nothing stays while these pictures are on their way.
  body.updatePeople({ n: '青莲', ge: MALE, ics, mw: 5 });
  await settle();
  expect([body.bodyImg.source, body.clothImg.source]).toEqual(['', '']);
});

test('a portrait that is used again never shows a former face beside the new name', async () => {
  // Only the gown is missing at first, so the looks in default clothes can be drawn within
  // `update` itself, while the third has to wait.
  const late = new Set(['gown']);
  const arrivals: (() => void)[] = [];
  vi.spyOn(resources, 'getRes').mockImplementation(
    (name) => (late.has(name) ? undefined : Texture.WHITE) as never,
  );
  vi.spyOn(resources, 'loadAll').mockImplementation(
    () => new Promise((resolve) => arrivals.push(() => resolve([]))),
  );
  const icon = root.addChild(new AvatarIcon());
  const clothesOf = (avo: Look) => {
    icon.update({ avo });
    return icon.avatarBody.clothImg.source;
  };
  const [first, second, third] = [
    { n: '青莲', ge: MALE, ics },
    { n: '听雪', ge: FEMALE, ics },
    { n: '北冥', ge: MALE, ics, cw: 3 },
  ];
  // The frame that shows the name is drawn before anything that is waited for.
  expect([first, second, third, second].map(clothesOf)).toEqual(['boy', 'girl', '', 'girl']);
  // A load that was asked for earlier ends only now, when the second look is back on. It must not
  // change the clothes.
  arrivals[0]!();
  await new Promise((resolve) => setImmediate(resolve));
  expect(icon.avatarBody.clothImg.source).toBe('girl');
});

test('the title of somebody who looks to the left can be read', async () => {
  vi.spyOn(resources, 'getRes').mockReturnValue(Texture.WHITE as never);
  const body = root.addChild(new AvatarBody());
  body.scaleX = -0.5;
  body.updatePeople({ ge: MALE, ics, tw: 7 });
  await new Promise((resolve) => setImmediate(resolve));
  // The body is mirrored by -0.5, so the title has to be mirrored once more; a positive product
  // means that its text reads the right way round.
  expect(body.scaleX * body.titleImg.scaleX).toBeGreaterThan(0);
});

test('a figure in moving clothes blinks as long as it is seen', async () => {
  vi.spyOn(resources, 'getRes').mockReturnValue(Texture.WHITE as never);
  vi.spyOn(GameUtils, 'isSupportDbMesh').mockReturnValue(true);
  const body = root.addChild(new AvatarBody());
  body.updatePeople({ ge: FEMALE, ics });
  await new Promise((resolve) => setImmediate(resolve));
  // Goes on in steps of 50 ms until the eyes are shut, for 6 seconds at most, and tells whether
  // they did shut.
  const closesEyes = () => {
    for (let time = 0; time < 6000 && body.eyesImg.alpha; time += 50) clock.advance(50, 50);
    return body.eyesImg.alpha === 0;
  };
  expect(closesEyes()).toBe(true);
  clock.advance(200, 50);
  expect(body.eyesImg.alpha).toBe(1);
  expect(closesEyes()).toBe(true);
  // The eyes are shut at this moment, so the next check shows that leaving the stage opens them
  // and does not freeze them halfway through a blink.
  body.removeFromParent();
  expect(body.eyesImg.alpha).toBe(1);
  expect(closesEyes()).toBe(false);
  body.destroy({ children: true });
});

test.each([
  ['clothes that can sit', true, { stand: {}, sit: {} }, 1],
  ['clothes that only stand', true, { stand: {} }, 0.84],
  ['a device that shows plain pictures', false, { stand: {}, sit: {} }, 0.84],
])('on a lotus: %s', async (_, meshes, animations, scale) => {
  // Only the skeleton's data differs between the cases. Full size needs both a `sit` animation and
  // a device that shows meshes; otherwise the standing figure is drawn at 0.84 of its height.
  vi.spyOn(resources, 'getRes').mockImplementation(
    (name) => (name === 'girlMoves_ske_json' ? { data: { animations } } : Texture.WHITE) as never,
  );
  vi.spyOn(GameUtils, 'isSupportDbMesh').mockReturnValue(meshes);
  const body = new AvatarBody();
  body.meditate();
  body.updatePeople({ ge: FEMALE, ics });
  await new Promise((resolve) => setImmediate(resolve));
  expect(body.poseGp.scale.y).toBe(scale);
  body.destroy({ children: true });
});

test('a portrait finds the look in a row, dresses who has nothing and reports lost clothes', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const [icon, square] = [new AvatarIcon(), new AvatarIconRect()];
  for (const portrait of [icon, square]) root.addChild(portrait);
  const cvo: Look = { ge: FEMALE };
  icon.update({ cvo });
  square.update({ cvo } as object);
  // The default clothes, 2, are written into the row that was passed in. The square portrait does
  // not look under `cvo` and so finds no look.
  expect([cvo.cw, icon.look, square.look, icon.avatarBody.verticalCenter]).toEqual([2, cvo, undefined, 75]);
  icon.update({ fvo: { ge: MALE, cw: 99 } });
  expect(error.mock.calls).toEqual([['旧数据，没有配置的套装2', 99]]);
  expect(icon.avatarBody.verticalCenter).toBe(63);
  // One portrait takes both entries in turn: an entry without a look hides the body, and the next
  // one with a look must bring it back.
  const heads = [{}, { cvo }].map((entry) => {
    icon.update(entry);
    return icon.avatarBody.visible;
  });
  expect(heads).toEqual([false, true]);
  error.mockRestore();
});

test.each([
  [0, 'right'],
  [22.5, 'right'],
  [22.6, 'rightDown'],
  [90, 'down'],
  [180, 'left'],
  [-90, 'up'],
  [337.5, 'rightUp'],
  [359, 'right'],
  [765, 'rightDown'],
] as const)('%s degrees is %s', (angle, direction) => {
  // A direction reaches 22.5 degrees to both sides and owns its upper edge: 22.5 gives 0 steps and
  // stays right, 22.6 is rounded up to step 1. For 359, 336.5 / 45 is rounded up to 8, which wraps
  // round to 0.
  expect(directionAt(angle)).toBe(DaDHeroDir[direction]);
});

test('a figure clip keeps its feet where they are while another model is on its way', () => {
  const clip = root.addChild(new FigureClip());
  clip.show(1);
  expect([clip.source, clip.pivot.x, clip.pivot.y]).toEqual(['fox_stand', 20, 30]);
  clipData.load = () => new Promise(() => {});
  clip.show(3);
  // The new source is set, but the pivot is still 20 and not the owl's 5, since it moves only when
  // the clip loads. Otherwise the fox would jump.
  expect([clip.source, clip.pivot.x, clip.width]).toEqual(['owl_stand', 20, 30]);
  clip.clear();
  // Clearing also gives up the clip that has not come yet, and leaves nothing moving.
  expect([clip.width, clipData.users('owl_stand'), moving.size]).toEqual([0, 0, 0]);
});

test('after an attack a figure rests, then says so; the callback may ask for the next one', () => {
  const said: string[] = [];
  const figure = root.addChild(new CommMC());
  figure.open({ [Action.Stand]: 'rest', [Action.Attack]: 'blow' }, 0, 0, Action.Stand);
  const clip = () => (figure.children[0] as MovieClip).source;
  const strike = (name: string, next?: () => void) =>
    figure.changeStateFC(Action.Attack, () => {
      said.push(name);
      next?.();
    });
  strike('first', () => strike('second'));
  // 190 ms is just short of the 200 ms of one attack, and the next 20 go just past it.
  clock.advance(190, 10);
  expect([clip(), said]).toEqual(['blow', []]);
  clock.advance(20, 10);
  // The figure rests before it calls back, so the second attack, asked for in the callback, is not
  // undone by that rest and `blow` shows again.
  expect([clip(), said]).toEqual(['blow', ['first']]);
  clock.advance(210, 10);
  expect([clip(), said]).toEqual(['rest', ['first', 'second']]);

  // There is no clip for this action, so the callback comes at once and the figure stays as it is.
  figure.changeStateFC(Action.Die, () => said.push('no such clip'));
  expect([clip(), said.at(-1)]).toEqual(['rest', 'no such clip']);
  strike('never');
  figure.close();
  clock.advance(500, 10);
  // Still three: closing drops the callback of the attack that was under way, and releases both
  // clips.
  expect([said.length, clipData.users('rest'), clipData.users('blow')]).toEqual([3, 0, 0]);
});

test('a flyer takes the clips of its gender and its sword, and plays a pose anew only when it turns', () => {
  const flyer = root.addChild(new Mitsurugi());
  // The sword was added first, so it lies under the hero.
  const [sword, hero] = flyer.children as MovieClip[];
  const clips = () => [hero!.source, sword!.source];
  flyer.open({ ge: FEMALE }, DaDHeroDir.left);
  expect([clips(), hero!.scale.x]).toEqual([['flight_nv', 'sword_nv'], -1]);
  flyer.open({ ge: MALE, yj: 2 });
  expect(clips()).toEqual(['flight_nan', 'red_stand']);

  figureSources.role = () => ({ ge: MALE });
  figureSources.sword = (lineup) => (lineup ? 1 : 2);
  // Without a role the player's own is taken. Array 9 gives sword figure 1, the fox; a call
  // without an array would give 2.
  flyer.open(undefined, undefined, false, undefined, 9);
  expect(clips()).toEqual(['flight_nan', 'fox_stand']);
  flyer.open(undefined, undefined, true);
  expect(clips()).toEqual(['flight_nan', 'sword_nan']);

  const play = vi.spyOn(hero!, 'play');
  for (const angle of [0, 10, 20, 180]) flyer.updateHeroAnimByAngle(angle);
  // The flyer looks down after `open`, so 0 turns it right, and 10 and 20 change nothing. 180
  // plays the same label again, because left is right mirrored.
  expect(play.mock.calls).toEqual([['stand_r'], ['stand_r']]);
});

test('the floating icon docks at the nearer side, and the tap that ends a drag unfolds nothing', () => {
  services.hasFeature = () => false;
  const icon = root.addChild(new WxKeFuIcon());
  // The width counts when docking on the right: 720 - 216 - 20 = 484.
  icon.bg.width = 216;
  icon.suo.setSize(72, 72);
  icon.position.set(20, 100);
  const touches = new Touches(root);
  touches.tap(50, 138);
  expect(icon.bg.visible).toBe(true);
  const dragTo = (x: number) => {
    layOutNow();
    // The finger goes down 30 inside the folded icon, wherever the last docking has put that;
    // hence the layout is brought up to date first.
    const at = icon.x + icon.suo.x + 30;
    // The first steps of the finger only show that it drags.
    touches.drag([at, 138], [at + ((x - icon.x) * 10) / 9, 138]);
    return [icon.currentState, icon.x, icon.bg.visible];
  };
  const [left, right] = [20, 720 - 216 - 20];
  // The middle is 360, so from the left 359 goes back and 361 goes over. From the right the limit
  // is 360 - 163 = 197: 200 stays and 196 crosses.
  expect(dragTo(359)).toEqual(['lf', left, false]);
  expect(dragTo(361)).toEqual(['rt', right, false]);
  expect(dragTo(200)).toEqual(['rt', right, false]);
  expect(dragTo(196)).toEqual(['lf', left, false]);
});
