/*
 * Opens the home screen through the view manager, with real controllers for the role, the home
 * screen, the activities and the cultivation, and checks what the player sees and what is asked of
 * the server. Most tests put a record into the role with `openHome`, change the model, call
 * `notify` and advance the clock by 16 ms, since the screen follows its models on a later tick and
 * not at once. The controllers, the layers and the maps of contests and greetings are shared by
 * all tests. A test that alters one of them has to put it back, while the tables, the toast, the
 * answer about ascension and the open views are reset before each test.
 */
import { ActivityController } from '@/game/module/home/activity/ActivityController';
import '@test/theme';
import '@/common/components';
import { type Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activities } from '@/common/activity/activities';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { MainiconIds } from '@/common/config/MainiconIds';
import { FashionConfig } from '@/common/figure/FashionConfig';
import { figureSources } from '@/common/figure/figureSources';
import { pathBadge } from '@/common/figure/pathBadge';
import { homeGreetings } from '@/common/frame/homePieces';
import { playerSources } from '@/common/playerSources';
import { type TimedMode, timedModes } from '@/common/timedModes';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { CultivationModel } from '@/game/module/growth/cultivation/CultivationModel';
import { SystemadvConfig } from '@/game/module/home/systemadv/SystemadvConfig';
import { AvatarController } from '@/game/module/player/avatar/AvatarController';
import { choosePlatform, platform } from '@/platform/platforms';
import { HomeController } from './HomeController';
import type { HomeView } from './HomeView';
import { timedEntries } from './timedEntries';

const { ViewManager, ControllerManager } = App;
/**
 * The realm table is built from these, so level 30 is the last one and has no next step.
 */
const LEVELS = Array.from({ length: 30 }, (_, index) => index + 1);
const toast = vi.fn();
const tap = (target: Container) =>
  target.emit('pointertap', new FederatedPointerEvent(new EventBoundary(stage)));

// Pictures resolve to nothing, so no test waits for a file or depends on its size.
pictures.load = () => Promise.resolve(undefined);
clock.manual();
stage.addChild(LayerManager.GAME, LayerManager.FIXED_UI);
ControllerManager.register(ControllerConst.Avatar, new AvatarController());
ControllerManager.register(ControllerConst.Home, new HomeController());
ControllerManager.register(ControllerConst.Activity, new ActivityController());
const cultivation = new BaseController(ControllerConst.Cultivation, new CultivationModel());
ControllerManager.register(ControllerConst.Cultivation, cultivation);
const role = ControllerManager.getControllerModel(ControllerConst.Avatar);
App.readyNotify = true;

/**
 * The record is spread last, so a test can override the id and the gender as well as add to them.
 */
function openHome(record: object): HomeView {
  role.initAvatarData({ id: 1, ge: 1, ...record });
  return ViewManager.open(ViewConst.HomeBase) as HomeView;
}

beforeEach(() => {
  // Each text is its own id followed by a placeholder, so a toast shows both which text was chosen
  // and what was filled in: `6020{0}` with 练10 reads 6020练10.
  const texts = [3336, 6019, 6020, 6075, 6085, 6086].map((id) => [id, { value: `${id}{0}` }]);
  const realm = (level: number) => ({ level, boundaryrank: '练', boundarylv: `${level}`, reqexp: 100 });
  AvatarConfig.initConfig({ avatar_localstrings: Object.fromEntries(texts) });
  ItemConfig.initConfig({ item_base: { [ItemIds.exp]: { name: '修为' } } });
  // The realm opens at level 10, the body at 15, and cultivation runs by itself from level 3. A
  // realm step costs 100 and a body step 50; tests below choose their levels and amounts around
  // these limits.
  CultivationConfig.initConfig({
    cultivation_init: { boundaryOpen: { value: '10' }, bodyOpen: { value: '15' }, autoExp: { value: '3' } },
    cultivation_boundary: Object.fromEntries(LEVELS.map((level) => [level, realm(level)])),
    cultivation_body: { 1: { id: 1, reqexp: 50 }, 2: { id: 2, reqexp: 50 } },
  });
  FashionConfig.initConfig({ fashion_init: { boy: { value: '1' } }, fashion_clothing: { 1: { id: 1 } } });
  // `mockReset` returns the mock itself, so this both forgets the former calls and installs it
  // again.
  services.toast = toast.mockReset();
  playerSources.hasAscended = () => false;
  ViewManager.closeAll();
});

// The amount is neither capped by the cost nor shortened when it is far above it. At level 30
// there is no next step, so the cost is left out.
test('the bar below the name says how much cultivation there is and the next step takes', () => {
  const read = (exp: number, l = 15) => openHome({ l, exp }).expLb.text;
  expect([read(10), read(25_000), read(10, 30)]).toEqual(['修为 10/100', '修为 25000/100', '修为 10']);
});

// Level 4 is below both openings, so each tap names the realm it waits for. At level 15 both are
// open, but 10 covers neither 100 nor 50. With 100 the two taps give a single toast, whose text
// gets no argument and keeps its placeholder.
test.each([
  ['weak', { l: 4, exp: 999 }, ['6020练10', '6019练15']],
  ['poor', { l: 15, exp: 10 }, ['6075修为', '6075修为']],
  ['rich', { l: 15, exp: 100 }, ['3336{0}']],
])('a %s player reads why the next step is not to be taken', (_name, record, texts) => {
  const home = openHome(record);
  tap(home.realm.realm.btn);
  clock.advance(300);
  tap(home.realm.body.btn);
  expect(toast.mock.calls.map(([text]) => String(text))).toEqual(texts);
});

test('at the top of both ladders nothing more is asked for', () => {
  const model = ControllerManager.getControllerModel(ControllerConst.Cultivation);
  // Row 2 is the last of the body table, as level 30 is of the realms. The model outlives the
  // test, so the value is set back at the end.
  model.blv = 2;
  const { body, realm } = openHome({ l: 30, exp: 999 }).realm;
  for (const { stepLb } of [body, realm]) expect(stepLb.text).toContain('已圆满');
  model.blv = 1;
});

test('a breakthrough is asked for once in two and a half seconds, and celebrated when it succeeds', async () => {
  const asked = vi.fn(async () => ({ ok: true, lost: false, state: 200, body: {} }));
  cultivation.registerFunc(ProtoType.CULTIVATION_UPGRADE_BOUNDARY_REQ, asked);
  const home = openHome({ l: 1, exp: 100 });
  expect(home.realm.jqBtnGp.visible).toBe(true);
  // The taps fall at 0, 2000 and 2600 ms. The second lies within two and a half seconds of the
  // first and is dropped, so two requests go out.
  for (const wait of [2000, 600, 0]) {
    tap(home.realm.jqBtnGp);
    clock.advance(wait);
  }
  // The replies are real promises, which the manual clock does not settle; this lets them arrive
  // before anything is checked.
  await new Promise(setImmediate);
  expect(asked.mock.calls).toEqual([[false], [false]]);
  const shown = () => [home.figure.effectGp.visible, home.realm.jqBtnGp.visible];
  expect(shown()).toEqual([true, false]);
  // The button is back when it takes the next tap.
  clock.advance(2400);
  // The rising light takes 1240 + 750 = 1990 ms and is gone by now, while the button still waits
  // for the 2500 ms since the last tap to pass.
  expect(shown()).toEqual([false, false]);
  clock.advance(200);
  expect(shown()).toEqual([false, true]);
  tap(home.realm.jqBtnGp);
  expect(asked).toHaveBeenCalledTimes(3);
  await new Promise(setImmediate);

  // One short of the 100 that the step costs, so the button must go although its pause is not what
  // hides it.
  role.avatarInfo.exp = 99;
  role.notify();
  clock.advance(16);
  expect(home.realm.jqBtnGp.visible).toBe(false);
});

// A breath lasts 5000 ms, so 2000 ms fill 40 percent. After the next breath is announced, 1100 ms
// read as 20 percent and not 22: the bar has not counted the last 100 ms.
test('the bar of a cultivation begun by hand fills with each breath', () => {
  const model = ControllerManager.getControllerModel(ControllerConst.Cultivation);
  const begun = { timeConf: 5, nextTime: 5000, qiEndTime: 10_000 };
  model.updateData(begun);
  const { cdBar } = openHome({ l: 1 }).realm;
  const filled = () => Math.round((cdBar.value / cdBar.maximum) * 100);
  clock.advance(2000);
  expect(filled()).toBe(40);
  clock.advance(3000);
  model.updateData({ nextTime: 5000 });
  clock.advance(1100);
  expect(filled()).toBe(20);
});

// The strip of amounts is open before the flight and the bottom bar is not, so the first has to
// return and the second must not be opened by the way back. Halfway both worlds are visible, as
// one gives way to the other.
test('a flight hides the controls and brings back those that were there', () => {
  const home = openHome({ l: 20 });
  const bar = ViewManager.open(ViewConst.HomeHead, [ItemIds.stone])!;
  const shown = () => [home.mainGp, home.land.bg1Gp, home.land.bg2Gp, bar].map(({ visible }) => visible);
  home.changeBtnClicked();
  clock.advance(1000);
  expect(shown()).toEqual([false, true, true, false]);
  clock.advance(1500);
  expect(shown()).toEqual([true, false, true, true]);
  expect(ViewManager.isOpen(ViewConst.HomeBottom)).toBe(false);

  home.changeBtnClicked();
  clock.advance(2500);
  expect(shown()).toEqual([true, true, false, true]);
  // The land that was left on the first flight must be back at full opacity and in the middle,
  // with no trace of the motion.
  expect([home.land.bg1Gp.alpha, home.land.bg1Gp.verticalCenter]).toEqual([1, 0]);
});

test('what shows once in a life waits until nothing lies over the home screen', () => {
  const asked = vi.spyOn(ControllerManager, 'applyFunc');
  const hasSetting = vi.spyOn(services, 'hasSetting').mockReturnValue(false);
  const home = openHome({ l: 9 });
  const light = vi.spyOn(home.realm.realm, 'unlock');
  // Any child of this layer counts as lying over the home screen; an empty group is enough.
  const other = LayerManager.UI_Main.addChild(new Group());
  playerSources.hasAscended = () => true;
  // From 9 to 12 the role passes level 10, where the realm opens, and it has ascended as well. So
  // both an unlocking and a first flight are due, and both must wait.
  role.avatarInfo.l = 12;
  role.notify();
  clock.advance(16);
  const unlocked = () => asked.mock.calls.filter(([, id]) => id === ProtoType.SETTING_SELECT_REQ).length;
  expect([unlocked(), home.mainGp.visible]).toEqual([0, true]);
  other.removeFromParent();
  clock.advance(16);
  // One request notes the unlocking; the hidden controls and the visible second land show that the
  // flight has begun.
  expect([unlocked(), home.mainGp.visible, home.land.bg2Gp.visible]).toEqual([1, false, true]);
  expect(light).toHaveBeenCalledOnce();
  for (const spy of [asked, hasSetting]) spy.mockRestore();
});

test('one part that fails leaves the player the others', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The first question is answered and all later ones throw, so the screen breaks while it is
  // being built up and not before it starts.
  playerSources.hasAscended = vi
    .fn()
    .mockReturnValueOnce(false)
    .mockImplementation(() => {
      throw new Error('broken');
    });
  const home = openHome({ l: 20, n: '云中客' });
  expect([home.isShow(), home.levelLb.text]).toEqual([true, '练20']);
  expect(error).toHaveBeenCalled();
  error.mockRestore();
});

test('the light of the event list goes out with the last reward that was to be recovered', () => {
  // The count is read from the field at each call, so the test can change it and notify without a
  // new model.
  class Recovery extends BaseModel {
    red = 1;
    getRedNum = () => this.red;
  }
  const recovery = new BaseController(ControllerConst.ResRecovery, new Recovery());
  ControllerManager.register(ControllerConst.ResRecovery, recovery);
  // This entry ties the activity to its controller; the home screen has to follow that model to
  // learn that the count has changed.
  activities.set(ActivityIds.RECOVERY, { controllerId: ControllerConst.ResRecovery });
  const light = vi.spyOn(openHome({ l: 1 }), 'setIconListEff');
  for (const red of [1, 0]) {
    recovery.model.red = red;
    recovery.model.notify();
    clock.advance(16);
    expect(light).toHaveBeenLastCalledWith(MainiconIds.hd, red > 0);
  }
});

test('an offer that fails leaves the player the home screen and the other offers', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const other = vi.fn();
  const broken = () => {
    throw new Error('broken');
  };
  // The failing offer goes in first, so the other one is reached only if the error is caught for
  // each offer by itself. The map is shared, hence the removal below.
  homeGreetings.set(-2, broken).set(-1, other);
  expect([openHome({ l: 1 }).isShow(), other.mock.calls.length]).toEqual([true, 1]);
  for (const id of [-2, -1]) homeGreetings.delete(id);
  error.mockRestore();
});

test('the icons of events follow the level, which some of them ask for', () => {
  const home = openHome({ l: 3 });
  // The spy comes after the opening, so the update that belongs to opening the screen is not
  // counted.
  const update = vi.spyOn(home.homeActView, 'update');
  const change = (record: object) => {
    role.updateAvatarData(record);
    role.notify();
    clock.advance(16);
  };
  change({ exp: 5 });
  expect(update).not.toHaveBeenCalled();
  change({ l: 4 });
  expect(update).toHaveBeenCalledOnce();
});

test('the portrait wears the badge of the paths from their level on', () => {
  const home = openHome({ l: 3 });
  const badge = () => home.avaIconGp.jobImg.source;
  const before = badge();
  // The answer no longer depends on the level; the step from 3 to 4 is what makes the portrait ask
  // again.
  const hasPaths = vi.spyOn(figureSources, 'hasPaths').mockReturnValue(true);
  role.updateAvatarData({ l: 4 });
  role.notify();
  clock.advance(16);
  expect([before, badge()]).toEqual(['', pathBadge()]);
  hasPaths.mockRestore();
});

/**
 * A contest described by the seconds until it opens and until it closes. Zero for the first and
 * more for the second means that it is running; zero for both means that there is nothing to show.
 */
const mode = (opens: number, closes: number, isOffered = true): TimedMode => ({
  picture: '',
  opensIn: () => opens,
  closesIn: () => closes,
  isOffered: () => isOffered,
  enter() {},
});

// Number 4 neither runs nor is about to open and number 5 is not offered, so both are left out.
// Those still to open come first, then the running ones in their colour, and within each group the
// time left falls: 700, 600, then 900, 300.
test('contests stand in the order of their urgency, the most urgent last', () => {
  const modes = new Map([
    [1, mode(0, 300)],
    [2, mode(600, 0)],
    [3, mode(0, 900)],
    [4, mode(0, 0)],
    [5, mode(60, 0, false)],
    [6, mode(700, 0)],
  ]);
  const entries = timedEntries(modes);
  expect(entries.map(({ actId, cd, color }) => [actId, cd, Boolean(color)])).toEqual([
    [6, 700, false],
    [2, 600, false],
    [3, 900, true],
    [1, 300, true],
  ]);
});

// A row counts from its `triggerlv` up to, but not including, its `lv`. At level 4 rows 1 and 2
// both fit and the first wins; at 5 row 1 is reached and row 2 takes over; at 8 row 2 is done and
// row 3 has not begun. The value comes back as the table has it, text or number.
test('the next system is the first of those that the level looks forward to', () => {
  SystemadvConfig.initConfig({
    systemadv_advance: {
      1: { triggerlv: 1, lv: 5 },
      2: { triggerlv: 3, lv: '8' },
      3: { triggerlv: 9, lv: 12 },
    },
  });
  const next = (level: number) => SystemadvConfig.getNextFunc(level)?.lv;
  expect([0, 1, 4, 5, 8, 9, 12].map(next)).toEqual([undefined, 5, 5, '8', undefined, 12, undefined]);
});

test('an entry that has opened is noted once, however often it is drawn before the reply', () => {
  const asked = vi.spyOn(ControllerManager, 'applyFunc');
  // The setting never reads as noted, as if the reply were still on its way. Only the screen's own
  // memory can then keep the later updates from asking again.
  vi.spyOn(services, 'hasSetting').mockReturnValue(false);
  const { realm } = openHome({ l: 12 });
  realm.update();
  realm.update();
  const toggles = asked.mock.calls.filter(([, functionId]) => functionId === ProtoType.SETTING_SELECT_REQ);
  vi.restoreAllMocks();
  expect(toggles.map(([, , option]) => option)).toEqual(['dujie']);
  expect(realm.body.lightGp.children.map(({ name }) => name)).toContain('cuitiLoop');
});

test.each([
  [2, true],
  [3, false],
])('at level %i the tip that cultivation will run by itself shows: %s', (l, isShown) => {
  expect(openHome({ l }).realm.autoTipLb.visible).toBe(isShown);
});

test('a button goes as soon as the channel has no more use for it', () => {
  choosePlatform('oppo');
  platform.switchFeature('OPPO_DESKTOP', true);
  const { oppoBtn } = openHome({ l: 1 });
  expect(oppoBtn.visible).toBe(true);
  // No update is called here: the screen has to notice the switch by itself by the next frame.
  platform.switchFeature('OPPO_DESKTOP', false);
  clock.advance(16);
  expect(oppoBtn.visible).toBe(false);
});

test('a null in a push takes the title off', () => {
  openHome({ l: 1, tw: 5 });
  // The parsed text brings a real null, as a push would, past the type of the record. It must
  // clear the field to undefined and leave the level, which the push does not mention, as it was.
  role.updateAvatarData(JSON.parse('{"tw":null}'));
  expect([role.avatarInfo.tw, role.getLv()]).toEqual([undefined, 1]);
});

test('contests stay folded or unfolded as the player left them, and come back folded after none', () => {
  const { cross } = openHome({});
  const seen = () => [cross.crossBtn, cross.crossGp].map(({ visible }) => visible);
  // With 0 seconds left both contests count as over, which empties the list without removing them
  // from the map.
  const offer = (closes: number) => {
    timedModes.set(1, mode(0, closes)).set(2, mode(0, closes));
    cross.update();
  };
  offer(300);
  expect(seen()).toEqual([true, false]);
  tap(cross.crossBtn);
  // Something covers the home screen and goes away again, which must not fold the list.
  LayerManager.UI_Main.addChild(new Group()).removeFromParent();
  offer(200);
  expect([seen(), cross.list.cells.length]).toEqual([[false, true], 2]);
  tap(cross.crossImg);
  expect(seen()).toEqual([true, false]);
  tap(cross.crossBtn);
  // Only a time without any contest forgets that the list was unfolded.
  offer(0);
  offer(300);
  expect(seen()).toEqual([true, false]);
  timedModes.clear();
});

test('all contests at once find room above the quest', () => {
  const { cross, realm, storyGp } = openHome({});
  // A tall story panel and eight contests press on the layout from both sides.
  storyGp.height = 500;
  for (const id of [1, 2, 3, 4, 5, 6, 7, 8]) timedModes.set(id, mode(0, 300));
  cross.update();
  // Positions are measured below, so the layout must be settled both before the tap and after the
  // list unfolds.
  stage.validateNow();
  tap(cross.crossBtn);
  cross.validateNow();
  const { crossGp } = cross;
  expect(crossGp.toGlobal({ x: 0, y: crossGp.height }).y).toBeLessThan(
    realm.questGp.toGlobal({ x: 0, y: 0 }).y,
  );
  timedModes.clear();
});

test('events that come and go move nothing else', () => {
  const { homeActView, leftList, rightList, helpBtn, storyGp } = openHome({});
  const places = () => {
    stage.validateNow();
    return [leftList, rightList, helpBtn, storyGp].map((part) => part.toGlobal({ x: 0, y: 0 }).y);
  };
  const before = places();
  homeActView.list.items = Array.from({ length: 12 }, (_, jump) => ({ jump }));
  expect(places()).toEqual(before);
  // Makes sure that the list of events has really grown; otherwise unmoved neighbours would prove
  // nothing.
  expect(homeActView.height).toBeGreaterThan(200);
});
