/*
 * Drives the fight replay from small hand-made reports and checks when it ends, how long its turns
 * last and what stands on the field. A report is built by the helpers at the top, handed to the
 * played screen, and then time is moved by hand: `until` steps the clock until a condition holds
 * and returns the milliseconds that took. Fighters are read back from the screen's field by side
 * and slot. Stage, tables, clock and console spies are shared by the whole run, so what a test
 * changes has to be put back, partly after each test and partly within it.
 */
import type { Container } from 'pixi.js';
import { afterAll, afterEach, describe, expect, test, vi } from 'vitest';
import { Effect, Skill } from '@sandbox/fights/looks';
import { battleStage, ME } from '@test/battles';
import { Touches } from '@test/Touches';
import { AttrId } from '@/common/config/AttrId';
import {
  FaBaoHit,
  type FightArmy,
  FightBodyType,
  type FightDefender,
  FightET,
  type FightOrder,
  type FightReport,
  FightScene,
  type FightUnit,
  type Side,
} from '@/common/fight/FightReport';
import { resultSources } from '@/common/popup/result/resultSources';
import { sharedPictures } from '@/common/sharedPictures';
import { Toast } from '@/common/Toast';
import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import { clipData, MovieClip } from '@/engine/motion/MovieClip';
import { skeletonData } from '@/engine/motion/Skeleton';
import { stage } from '@/engine/Stage';
import type { BitmapLabel } from '@/engine/ui/BitmapLabel';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { pictures } from '@/engine/ui/pictures';
import { Rect } from '@/engine/ui/Rect';
import { App } from '@/framework/App';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { FightConfig } from './FightConfig';
import { FightD } from './FightD';
import { FightLingBaoView } from './FightLingBaoView';
import { FightLookConfig } from './FightLookConfig';

const { tables, play, screen, close, until } = await battleStage();
/**
 * Silences the console and records it for the whole run. The calls pile up over the tests, so a
 * test that reads the warnings has to clear them first.
 */
const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
const error = vi.spyOn(console, 'error').mockImplementation(() => {});
/**
 * The real loaders, kept as a pair so that the hook below can assign both back in one go. Several
 * tests swap them for loaders that never finish.
 */
const loads = [clipData.load, skeletonData.load] as const;
// Undoes here what tests change, and not at their ends, so that a test that fails halfway does not
// spoil the next. The replay is closed first, while the settings it was played with still hold.
afterEach(() => {
  close();
  FightD.speed = 0;
  [clipData.load, skeletonData.load] = loads;
  services.hasSetting = () => undefined;
  FightLookConfig.initConfig(tables);
});
afterAll(() => clock.system());

const FOX = 1001;
/**
 * The first key of a table. Integer keys come in rising order in JavaScript, so this is the lowest
 * id and not the first one written. An empty table would give NaN.
 */
const anyOf = (table: string) => Number(Object.keys(tables[table]!)[0]);
/**
 * The player in slot 3 with full blood. What is passed in is spread last and so wins over every
 * default, the id and type included.
 */
const hero = (more?: Partial<FightUnit>): FightUnit => ({
  id: ME.aid,
  ty: 1,
  n: ME.n,
  gen: 1,
  p: 3,
  hp: 100,
  thp: 100,
  ...more,
});
/**
 * Keeps the player's name unless another is passed in, so a test that looks for a fighter by name
 * has to give him one.
 */
const fox = (p: number, more?: Partial<FightUnit>) => hero({ id: FOX, ty: FightBodyType.npc, p, ...more });
const treasure = (r: number) => ({ id: anyOf('fabao_base'), ty: FightBodyType.faBao, p: 13, r });
/**
 * Slot -1 is no place on the field. Orders call a disciple with `ap: -1` and name him by id in
 * `dsp`.
 */
const disciple = () => hero({ id: anyOf('clan_pupil'), ty: FightBodyType.disciple, p: -1 });
/**
 * One blow by slot 3 of side 1. All defenders passed in are hit in the same stroke; for several
 * strokes a test has to write more entries into `ats`.
 */
const strike = (...ds: FightDefender[]): FightOrder => ({ as: 1, ap: 3, ask: Skill.blow, ats: [{ ds }] });
/**
 * A blow that misses. It takes its time but leaves the blood alone, so it serves to fill turns and
 * to measure them.
 */
const IDLE = strike({ p: 3, m: true });

/** The player against a fox, a round for each list of orders. */
function fight(rounds: FightOrder[][], own?: Partial<FightArmy>, other?: Partial<FightArmy>): FightReport {
  // A single wave whose `ai` and `pi` are indexes into the two lists of armies. A `us` passed in
  // replaces the default fighters and is not added to them. The player's id in `ais` goes with his
  // being the attacker; tests that let him defend empty that list.
  const ws = [{ ai: 0, pi: 0, rs: rounds.map((os) => ({ os })) }];
  return { ws, aas: [{ us: [hero()], ...own }], pas: [{ us: [fox(3)], ...other }], ais: [ME.aid] };
}

/**
 * Looks up who holds the slot now. Despite the assertion the result may be undefined once a
 * fighter has faded, and tests wait for just that. Look again after a revival or a change of
 * waves, for an older reference may be of someone who has left.
 */
const unit = (side: Side, slot: number) => screen()!.director!.field.getGameObject({ side, slot })!;
/**
 * Turns a popup into text that can be compared: pictures give their source, other pieces their
 * text, as in "zd_fonts_baoj_png -30".
 */
const readOf = ({ children }: Container) =>
  children.map((piece) => (piece instanceof Image ? piece.source : (piece as BitmapLabel).text)).join(' ');
const popups = () => screen()!.toastGrp.children.map(readOf);
/**
 * The played milliseconds from the start to the end callback, the waiting before the first turn
 * and after the last included.
 */
const lengthOf = (report: FightReport) => {
  const onEnd = play(report);
  return until(() => onEnd.mock.calls.length);
};

describe('the end callback', () => {
  test.each([
    ['no waves', { ...fight([]), ws: undefined }],
    ['no defenders', { ...fight([]), pas: [] }],
    ['nothing', {}],
  ])('comes at once for a report with %s', (_name, report) => {
    // The clock has not moved yet, so the callback must have come within the call itself, and no
    // screen may have opened.
    expect([play(report).mock.calls.length, screen()]).toEqual([1, undefined]);
  });

  // Starting 'second' ends 'first', whose callback starts 'chained'. That one has to make way as
  // well, and its own callback throws. Both must be told before 'second' goes on, which is why the
  // list reads first, chained while `canFight` is still false.
  test('comes once when a replay is replaced or skipped, also if it throws or starts the next', () => {
    const ended: string[] = [];
    const start = (name: string, then?: () => void) =>
      services.playFight(fight([[IDLE]]), () => {
        ended.push(name);
        then?.();
      });
    start('first', () => start('chained', () => JSON.parse('')));
    start('second');
    expect([ended, services.canFight()]).toEqual([['first', 'chained'], false]);
    screen()!.skipBtn.emit('pointertap', undefined as never);
    // Time for the skipped replay to close, and for a second call of the callback to show itself
    // if there were one.
    clock.advance(5000);
    expect([ended, services.canFight()]).toEqual([['first', 'chained', 'second'], true]);
  });

  test.each([
    ['swords and a disciple', { swd: 2001 }],
    ['the intro and a disciple', {}],
  ])('comes although the clips of %s never load', (_name, more) => {
    const pending: (() => void)[] = [];
    // Neither clips nor skeletons arrive while the replay runs, so it can reach its end only by
    // giving up waiting.
    clipData.load = skeletonData.load = () => new Promise<void>((resolve) => pending.push(resolve));
    const summons = { ...strike({ p: 3, d: 100 }), ap: -1, dsp: disciple().id };
    const own = { us: [hero(more)], dus: [disciple()], pa: { sd: 1, ss: 5 } };
    expect(lengthOf({ ...fight([[IDLE, summons]], own), bt: 1 })).toBeLessThan(15_000);
    // Despite the name these resolve the promises. They do so once the replay is over, so the
    // clips arrive when nobody waits for them.
    for (const fail of pending) fail();
  });

  test('comes although the report names what is not there, which is logged', () => {
    // Earlier tests log to the same spy, and their warnings could pass for those expected here.
    warn.mockClear();
    const lost = { p: 3, d: 1, es: [{ ts: [{ s: 2, p: 3, eid: 999 }] }] };
    // Each order names something else that is missing: an attacker in slot 8, a defender in slot 5
    // along with skill 998, and a target in slot 6 for a bullet. The effect 999 hangs on a
    // defender who does exist.
    const orders = [
      { ...IDLE, ap: 8 },
      { ...strike({ p: 5, d: 1 }, lost), ask: 998 },
      { ...strike({ p: 6 }), ask: Skill.dart },
    ];
    lengthOf(
      fight([[...orders, { ...IDLE, ap: -1, dsp: 997 }]], {
        us: [hero({ swd: 996 }), fox(9), fox(1, { id: 995 })],
      }),
    );
    const logged = warn.mock.calls.join();
    // The numbers are picked so that each can be found in the joined log. The sword 996 is looked
    // for apart, since it is logged as an error and not as a warning.
    for (const name of ['slot 8', 'slot 5', 'slot 9', '999', '998', '997', '995'])
      expect(logged).toContain(name);
    expect(error).toHaveBeenCalledWith('御剑skin配置没找到：996');
  });
});

test('a tap that was to skip a fight presses nothing of the page that comes to light', () => {
  const tapped = vi.fn();
  // Fills the stage from the lowest place, so that it gets whatever tap the replay lets through.
  const below = Object.assign(new Rect(), { width: stage.width, height: stage.height, eventMode: 'static' });
  stage.addChildAt(below, 0).on('pointertap', tapped);
  const touches = new Touches(stage);
  play(fight([[IDLE]]));
  clock.advance(100);
  // The point has to be worked out while the button is still on the screen, since the taps come
  // after it has gone.
  const { x, y } = screen()!.skipBtn.toGlobal({ x: 90, y: 33 });
  until(() => !screen());
  // A slow phone is still drawing the page.
  clock.advance(900, 900);
  // The taps come 900, 1200 and 1800 milliseconds after the screen has closed. The first two must
  // be swallowed although the first 900 pass in one long frame; the third has to get through, so
  // the page does not stay deaf.
  touches.tap(x, y);
  clock.advance(300);
  touches.tap(x, y);
  expect(tapped).not.toHaveBeenCalled();
  clock.advance(600);
  touches.tap(x, y);
  expect(tapped).toHaveBeenCalledOnce();
  below.destroy();
});

test('what is told during a replay shows at its end, in whatever way it ends', () => {
  const told: string[] = [];
  play(fight([[IDLE]])).mockImplementation(() => told.push('callback'));
  // Held back while the replay runs, and told after the end callback. Once no replay is open, the
  // same call is carried out at once, as 'later' shows.
  services.tellAfterFight(() => told.push('killed'));
  expect(told).toEqual([]);
  // The connection has gone, or the server refuses something.
  App.readyNotify = true;
  services.toast('断线');
  expect(Toast.contentList).toHaveLength(1);
  close();
  services.tellAfterFight(() => told.push('later'));
  expect(told).toEqual(['callback', 'killed', 'later']);
});

test('what a replay covers is drawn until its field has come, and again when it closes, in whatever way', () => {
  const isDrawn = () => LayerManager.GAME.renderable;
  // Pretends that pictures are still on their way, so the field counts as not ready for as long as
  // the mock stands.
  const coming = vi.spyOn(pictures, 'isComing').mockReturnValue(true);
  play(fight([[IDLE]]));
  // A second replay takes the place of the first before the field has come. The page beneath must
  // neither vanish by this nor stay hidden after the one closing at the end.
  play(fight([[IDLE]]));
  clock.advance(1000);
  expect(isDrawn()).toBe(true);
  coming.mockRestore();
  clock.advance(20);
  expect(isDrawn()).toBe(false);
  close();
  expect(isDrawn()).toBe(true);
});

describe('a turn', () => {
  test('waits for the pictures of its fighters, but not for ever', () => {
    const usual = lengthOf(fight([[IDLE]]));
    // By then the clips of that fight are forgotten.
    clock.advance(20_000, 100);
    clipData.load = () => new Promise(() => {});
    // With clips the first turn starts after 500 milliseconds, without them after 8000, so the
    // whole replay is longer by 7500.
    expect(lengthOf(fight([[IDLE]])) - usual).toBe(8000 - 500);
    // Meanwhile their names and bars tell who fights.
    play(fight([[IDLE]]));
    expect([unit(2, 3).figure.body.renderable, unit(2, 3).bar?.visible]).toEqual([true, true]);
  });

  // An answer from the struck fox that takes five blood from the attacker. It hangs in the `es` of
  // the defender who was hit.
  const counter = { et: FightET.counterattack, s: 2, p: 3, ca: { ts: [{ av: { k: AttrId.QIXUE, v: -5 } }] } };
  // The times are those of the turn alone, in milliseconds, split into its stages. A blow takes
  // 400 + 300 + 200 + 500 = 1400, and with 500 before the first turn and 300 after the last the
  // replay lasts 2200. The turn of a dead fighter is passed over and takes nothing.
  test.each([
    ['a blow', IDLE, 400 + 300 + 200 + 500],
    ['a bullet', { ...IDLE, ask: Skill.dart }, 350 + 300 + 850],
    ['a spell', { ...IDLE, ask: Skill.fireRain }, 660 + 850],
    ['two blows in one place', { ...IDLE, ats: [...IDLE.ats!, ...IDLE.ats!] }, 400 + 2 * 500 + 500],
    ['a blow that is answered', strike({ p: 3, d: 1, es: [counter] }), 400 + 300 + 650 + 300 + 200 + 500],
    ['a treasure', { ...IDLE, ap: 13, ask: Skill.treasure }, 300 + 350 + 300 + 400 + 400],
    ['a disciple', { ...IDLE, ap: -1, dsp: disciple().id }, 750 + 700 + 1400 + 250],
    ['one who is dead', { ...IDLE, ap: 1 }, 0],
  ])('of %s takes its time', (_name, order, time) => {
    const own = { us: [hero(), fox(1, { hp: 0 }), treasure(1)], dus: [disciple()] };
    expect(lengthOf(fight([[order]], own))).toBe(500 + time + 300);
  });

  test('of a defending player is played on the right, in front of his enemy', () => {
    play({
      ...fight([[{ ...strike({ p: 7, d: 30 }), as: 2 }]], { us: [fox(7)] }, { us: [hero()] }),
      ais: [],
    });
    // The report has the player on side 2, yet on the screen he is found on side 1: sides are
    // swapped when he defends, so that he stands on the right as usual.
    expect([unit(1, 3).x, unit(2, 7).x]).toEqual([584, 216]);
    until(() => unit(2, 7).hp === 70);
    // At the moment the blood falls he stands his own reach to the right of his foe, and his
    // figure is mirrored. Within 300 milliseconds it is turned back.
    expect([unit(1, 3).x, unit(1, 3).y, unit(1, 3).figure.mc.scale.x]).toEqual([
      216 + unit(1, 3).reach,
      545,
      -1,
    ]);
    clock.advance(300);
    expect(unit(1, 3).figure.mc.scale.x).toBe(1);
  });

  // Flags may come together, and one picture has to be chosen for them. With `c` and `par` it is
  // the ged one, and `ppt` on top of both changes it to bjct, so `ppt` goes before `par`. A miss
  // goes before `c` and also drops the number: the blood stays at 100 although the report says 30.
  test.each([
    [{}, '-30', 70],
    [{ m: 1, c: 1 }, 'zd_fonts_shanbicg_png', 100],
    [{ f: 1, ppt: 1, c: 1 }, 'zd_fonts_hxct_png -30', 70],
    [{ f: 1, par: 1 }, 'zd_fonts_hxgd_png -30', 70],
    [{ c: 1, ppt: 1, par: 1 }, 'zd_fonts_bjct_png -30', 70],
    [{ c: 1, par: 1 }, 'zd_fonts_ged_png -30', 70],
    [{ c: 1, f: 1 }, 'zd_fonts_baoj_png -30', 70],
  ])('that lands as %j reads "%s"', (flags, text, blood) => {
    play(fight([[strike({ p: 3, d: 30, ...flags })]]));
    until(() => popups().length);
    expect([popups(), unit(2, 3).hp]).toEqual([[text], blood]);
  });

  test('of a treasure hits the same way round as any other', () => {
    const order = { ...strike({ p: 3, d: 1 }), ap: 13, ask: Skill.treasure };
    play(fight([[order]], { us: [hero(), treasure(1)] }));
    // Searched afresh in each frame, because the clip of the hit is not there before the blow
    // lands.
    const hit = () =>
      screen()!.skillGrp.children.find(
        (piece) => piece instanceof MovieClip && piece.source === 'zd_mc_burst',
      );
    until(hit);
    expect(hit()?.scale.x).toBeGreaterThan(0);
  });

  test('pushes nobody over the edge, and the striker goes back behind those who stand nearer', () => {
    play(fight([[strike({ p: 3, d: 1, ep: 1 })], [IDLE]], { us: [hero(), fox(2)] }));
    const foe = unit(2, 3);
    const places: number[] = [];
    // The place in the drawing order: 0 is drawn first and so lies behind all the others.
    const depth = () => screen()!.objGrp.getChildIndex(unit(1, 3).figure.body);
    until(() => depth() > 0);
    // `push` returns the new length, which is never 0, so the foe's place is noted in each frame
    // before the depth is looked at. The wait ends when the striker is at the back again. Between
    // 95 and 80 the foe is pushed by at most 15.
    until(() => places.push(foe.x + foe.shift.x) && !depth());
    expect([Math.max(...places), Math.min(...places)]).toEqual([95, 80]);
  });

  test('takes the striker back behind the others also when the next of them has fallen and gone', () => {
    const child = hero({ id: anyOf('child_base'), ty: FightBodyType.child });
    // The first stroke kills the fox in slot 3, 100 - 100 = 0. The four that follow take one blood
    // each from slot 2 and keep the striker busy meanwhile.
    const order = { ...IDLE, ats: [{ ds: [{ p: 3, d: 100 }] }, ...Array(4).fill({ ds: [{ p: 2, d: 1 }] })] };
    play(fight([[order], [IDLE]], {}, { us: [child, fox(2)] }));
    const depth = () => screen()!.objGrp.getChildIndex(unit(1, 3).figure.body);
    until(() => depth() > 0);
    until(() => !unit(2, 3));
    until(() => unit(1, 3).x === unit(1, 3).home.x);
    expect(depth()).toBe(0);
  });

  test('leaves the dead their names, and pushes back an attacker who dodges the answer', () => {
    // Overrides the answer so that it misses but still pushes. The attacker therefore moves
    // although he keeps all his 100 blood.
    const dodged = { ...counter, ca: { ts: [{ m: 1, ep: 1 }] } };
    const foes = { us: [fox(3), fox(2, { n: 'fallen' })] };
    play(fight([[strike({ p: 3, d: 1, es: [dodged] }, { p: 2, d: 100 })]], {}, foes));
    until(() => unit(1, 3).shift.x > 0);
    const { bar, figure } = unit(2, 2);
    const name = figure.body.children.find((piece) => piece instanceof Label && piece.text === 'fallen');
    expect([unit(1, 3).hp, bar?.visible, name?.visible]).toEqual([100, false, true]);
  });

  // The shield of 50 takes the first 30 and has 20 left, with the blood still at 90. Of the next
  // 50 it takes those 20, and the other 30 come off the blood: 90 - 30 = 60. With the shield used
  // up, its strip and its effect have to go too.
  test('wears a shield down before the blood', () => {
    const abes = [{ ts: [{ s: 2, p: 3, eid: Effect.shield, sd: 50 }] }];
    play(
      fight(
        [[{ ...strike({ p: 3, d: 30 }), abes }, strike({ p: 3, d: 50 })]],
        {},
        { us: [fox(3, { hp: 90 })] },
      ),
    );
    const foe = unit(2, 3);
    const { bgLan, width } = foe.bar!;
    until(() => foe.sd === 20);
    // A shield of 20 against a full blood of 100 gives a strip a fifth of the bar wide. It is laid
    // from 0.8 to the right end, where it overlaps the blood, since 90 + 20 would run past the
    // bar.
    expect([foe.hp, bgLan.x, bgLan.width, foe.hasEffect(Effect.shield)]).toEqual([
      90,
      width * 0.8,
      width * 0.2,
      true,
    ]);
    until(() => !foe.sd);
    expect([foe.hp, bgLan.visible, foe.hasEffect(Effect.shield)]).toEqual([60, false, false]);
  });

  test('may revive all, also a pet that has faded', () => {
    const pet = fox(1, { id: anyOf('pet_base'), ty: FightBodyType.pet });
    const us = [1, 3].map((p) => ({ s: 2, p, hp: 40 }));
    // The pet falls first, and the idle turn gives it time to fade. The blow that kills the fox in
    // slot 3 also carries the revival of both.
    const orders = [
      strike({ p: 1, d: 100 }),
      IDLE,
      strike({ p: 3, d: 100, es: [{ et: FightET.all_revive, us }] }),
      IDLE,
    ];
    play(fight([orders], {}, { us: [pet, fox(3)] }));
    // The two waits belong in this order: the pet must really have left the field, or its return
    // would not be put to the test.
    until(() => !unit(2, 1));
    until(() => unit(2, 1)?.bar?.visible);
    expect([unit(2, 1).hp, unit(2, 3).hp, unit(2, 3).action]).toEqual([40, 40, 'stand']);
  });
});

describe('the field', () => {
  test('is the one that the report names, and no other is loaded', () => {
    const load = vi.spyOn(pictures, 'load');
    play({ ...fight([[IDLE]]), bgStr: 'own_jpg' });
    // Counts each load of a background, so a default one loaded beside the named one would fail
    // here.
    expect(load.mock.calls.filter(([name]) => name.endsWith('_jpg'))).toEqual([['own_jpg']]);
  });

  test('never shows the living with empty bars, since the colours are there before home opens', () => {
    play(fight([[IDLE]]));
    const colours = ([1, 2] as const).map((side) => unit(side, 3).bar!.thumb.source);
    expect(sharedPictures).toEqual(expect.arrayContaining(colours));
  });

  test('writes long names on one line and in full size, also over small figures', () => {
    const pet = Number(Object.keys(tables.pet_base!)[0]);
    const name = '一剑霜寒十四州';
    const us = [fox(3), fox(2, { n: name }), fox(1, { n: name, id: pet, ty: FightBodyType.pet })];
    play(fight([[IDLE]], {}, { us }));
    clock.advance(20);
    const namesOf = (slot: number) =>
      unit(2, slot).figure.body.children.filter((part) => part instanceof Label);
    const looks = [3, 2, 1]
      .flatMap(namesOf)
      .map(({ lines, isCut }) => [lines.length, lines[0]!.height, isCut]);
    expect(looks).toEqual([looks[0], looks[0], looks[0]]);
  });

  test('draws names and bars over all figures, and lets them leave with their own', () => {
    play(fight([[IDLE]]));
    const { labelLayer, fieldGp, objGrp } = screen()!;
    const { bar, figure } = unit(2, 3);
    // Two fighters with a name and a bar each make four. A Pixi render layer draws its children at
    // its own depth but leaves them with their parents, so the bar still belongs to the figure and
    // moves with it.
    expect([bar?.parent, labelLayer.renderLayerChildren.length]).toEqual([figure.body, 4]);
    expect(fieldGp.getChildIndex(labelLayer)).toBeGreaterThan(fieldGp.getChildIndex(objGrp));
    screen()!.director!.field.removeGameObject(unit(2, 3));
    expect(labelLayer.renderLayerChildren).toHaveLength(2);
  });

  test('keeps what the skills of a wave show, and lets it go with the wave', () => {
    const held = new Set<unknown>();
    // Stands in for the real holding: a name is in the set from the call until the function
    // returned for it is called, so the set tells what is held at any moment.
    const hold = vi.spyOn(resources, 'hold').mockImplementation((what) => {
      held.add(what);
      return () => held.delete(what);
    });
    const rebirth = { et: FightET.revive, s: 1, p: 3, eid: Effect.rebirth };
    const first = fight([[{ ...IDLE, ask: Skill.fireRain, abes: [rebirth] }]]);
    play({ ...first, ws: [...first.ws!, { ai: 0, pi: 0, rs: [{ os: [{ ...IDLE, ask: Skill.dart }] }] }] });
    const { [Skill.fireRain]: rain, [Skill.dart]: dart } = tables.skill_skill!;
    // One list of names for each wave, the effect of the revival counted with the first.
    const shown = [
      [`${rain!.attackeffect}_json`, `${tables.skill_effect![Effect.rebirth]!.effectname}_json`],
      [`${dart!.hiteffect}_json`, dart!.bullet],
    ];
    const areHeld = () => shown.map((names) => names.map((name) => held.has(name)));
    expect(areHeld()).toEqual([
      [true, true],
      [false, false],
    ]);
    until(() => screen()!.waveLb.text.includes('2/2'));
    expect(areHeld()).toEqual([
      [false, false],
      [true, true],
    ]);
    close();
    expect(areHeld()).toEqual([
      [false, false],
      [false, false],
    ]);
    hold.mockRestore();
  });

  test('takes reserves at the start and when they are called, and keeps them over a change of waves', () => {
    const fill = { ...IDLE, abes: [{ et: FightET.fill, s: 1, p: 5 }] };
    // Side 2 kills slots 5 and 1 in one stroke and takes 25 from the player. Slot 5 has a reserve
    // left and is filled in the next round; slot 1 has none and stays empty.
    const bite = { ...strike({ p: 5, d: 100 }, { p: 1, d: 100 }, { p: 3, d: 25 }), as: 2 };
    const pus = { 5: [fox(5, { n: 'first' }), fox(5, { n: 'second' })] };
    const report = fight([[bite], [fill]], { us: [hero(), fox(1)], pus });
    // The second wave keeps `ai` 0 and moves on to `pi` 1: the own army stays with its wounds
    // while new foes come in.
    play({
      ...report,
      ws: [...report.ws!, { ai: 0, pi: 1, rs: [{ os: [IDLE] }] }],
      pas: [...report.pas!, { us: [fox(2)] }],
    });
    expect(unit(1, 5).fighter.name).toBe('first');
    until(() => unit(1, 5).fighter.name === 'second');
    // The newcomer is first seen 50 to the right of 462.
    expect(unit(1, 5).x).toBe(462 + 50);
    until(() => unit(2, 2));
    // After the change the reserve is still there with 100, the player with 100 - 25 = 75, and the
    // rounds are counted from one again.
    const blood = [unit(1, 5)?.hp, unit(1, 3).hp, unit(1, 1), unit(2, 3)];
    expect([...blood, screen()!.roundLb.text]).toEqual([100, 75, undefined, undefined, '第 1 回合']);
  });

  test('has a defending player on the right also where he comes from the reserves', () => {
    // The player is not among those who start in `us`, so the sides can be right only if the
    // reserves are searched for him too.
    play({ ...fight([[IDLE]], { us: [fox(3)] }, { us: [fox(1)], pus: { 3: [hero()] } }), ais: [] });
    expect(unit(1, 3).fighter.id).toBe(ME.aid);
  });

  test('shows a treasure a round, and holds a hit until its treasure comes', () => {
    // The hit is told in round one but carries `ro: 3`, so the treasure on show in that round must
    // not be struck by it.
    const ates = [{ ts: [{ s: 2, p: 13, eid: FaBaoHit.knockedAway, ro: 3 }] }];
    play(
      fight(
        [[{ ...IDLE, ats: [{ ates }] }], [IDLE], [IDLE], [IDLE], [IDLE]],
        {},
        { us: [fox(3), treasure(1), treasure(3)] },
      ),
    );
    const shown = () => unit(2, 13)?.figure.body.visible && unit(2, 13).fighter.round;
    expect(shown()).toBe(1);
    until(() => shown() === 3);
    // From the moment the treasure of round three is shown, it takes 400 + 150 = 550 milliseconds
    // to be knocked away. Round five then shows the treasure of round one again.
    expect(until(() => !shown())).toBe(400 + 15 * 10);
    until(() => shown() === 1);
    expect(screen()!.roundLb.text).toBe('第 5 回合');
  });

  // A rider flies 30 above the ground, at 515 instead of 545. With the setting he is there from
  // the first frame; without it he begins on the ground, unseen. Both must have arrived by the
  // time he moves to strike.
  test.each([
    [false, 545],
    [true, 515],
  ])('has riders on their swords; at once if the show is skipped: %s', (isSkipped, y) => {
    services.hasSetting = (id) => id === 'swordFight' && isSkipped;
    play({ ...fight([[IDLE]], { us: [hero({ swd: 2001 })], pa: { sd: 1, ss: 800 } }), bt: 1 });
    const hasIntro = screen()!.objGrp.children.some((child) => child instanceof FightLingBaoView);
    expect([unit(1, 3).y, unit(1, 3).figure.mc.visible, hasIntro]).toEqual([y, isSkipped, isSkipped]);
    until(() => unit(1, 3).action === 'move');
    expect([unit(1, 3).y, unit(1, 3).figure.mc.visible]).toEqual([515, true]);
  });

  test('waits for no sword of those who have come dead, and lets them lie', () => {
    const pet = fox(1, { id: anyOf('pet_base'), ty: FightBodyType.pet, hp: 0, swd: 2001 });
    const report = fight([[IDLE]], { us: [hero(), fox(2, { hp: 0, swd: 2001 }), pet] });
    play(report);
    expect(unit(1, 2).figure.mc.visible).toBe(true);
    // The same fight without the dead is the measure: their swords may not add a millisecond.
    expect(lengthOf(report)).toBe(lengthOf(fight([[IDLE]])));
  });

  test('calls no sword before its rider can be seen on it, but waits only two seconds for that', () => {
    clock.advance(20_000, 100);
    const load = clipData.load;
    // Holds back just the clips of the jump, so that nothing else can be what the replay waits
    // for.
    clipData.load = (name) => (name.endsWith('_swordjump') ? new Promise(() => {}) : load(name));
    const calls = vi.spyOn(MovieClip.prototype, 'source', 'set');
    play(fight([[IDLE]], { us: [hero({ swd: 2001 })] }));
    const wait = until(() => calls.mock.calls.flat().includes('sword_summon'));
    calls.mockRestore();
    expect(wait).toBeGreaterThanOrEqual(2000);
  });

  test('draws bosses as their mode says', () => {
    // Replaces the look tables for this test; the hook after each test puts the real ones back.
    FightLookConfig.initConfig({ worldboss_init: { bossSize: { value: '1.5' } } });
    const other = { us: [fox(3), fox(2, { ty: FightBodyType.boss })] };
    play({ ...fight([[IDLE]], { us: [fox(3)] }, other), sl: FightScene.worldBoss }, { skinId: '3003' });
    // The size of 1.5 goes to the ordinary fox on the foes' side and not to the own one. The
    // fighter of type boss keeps scale 1 and wears the skin passed to `play`, turned into a
    // number.
    expect([unit(1, 3).look.scale, unit(2, 3).look.scale, unit(2, 2).look]).toEqual([
      1,
      1.5,
      { skinId: 3003, scale: 1 },
    ]);
  });
});

// Both ends of a range belong to it, so 19 is still in the first and 20 in the second. Level 99
// lies above all ranges and gets the last one.
test.each([
  [1, ['3', '4']],
  [19, ['3', '4']],
  [20, ['5']],
  [99, ['5']],
])('a loser of level %i reads what helps', (level, jumps) => {
  FightConfig.initConfig({
    fight_init: { turnId: { value: '3:a_png;4:b_png;5:c_png' } },
    fight_defeat: { 1: { lv: '1,19', turn: '3,4' }, 2: { lv: '20,50', turn: '5' } },
  });
  expect(resultSources.advice(level).map(({ jumpId }) => jumpId)).toEqual(jumps);
  expect(resultSources.advice(1)[0]?.picture).toBe('a_png');
});
