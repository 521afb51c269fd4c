/*
 * Drives the home screen's menu and head bar through the real view and controller managers, and
 * checks what a player would see: which button is lit, which slots show, which screen is open,
 * which toast came. The set-up below runs once and is shared, while `beforeEach` resets texts,
 * features and toasts, closes all views and opens a new menu. Gates, timed modes and leave guards
 * are not reset there, so a test that adds one takes it out again. Time stands still unless a test
 * advances the clock.
 */
import '@test/theme';
import '@/common/components';
import { type Container, EventBoundary, FederatedPointerEvent, Texture } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { contestChats } from '@/common/chat/chatChannels';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ChannelType } from '@/common/config/ChannelType';
import { ItemIds } from '@/common/config/ItemIds';
import { FullDlg } from '@/common/frame/FullDlg';
import { leaveGuards, screensWithoutMenu } from '@/common/frame/homeBars';
import { homePieces } from '@/common/frame/homePieces';
import { gates } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { playerSources } from '@/common/playerSources';
import { timedModes } from '@/common/timedModes';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { layOutNow } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { DisplayUtils } from '@/framework/DisplayUtils';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { AvatarController } from '@/game/module/player/avatar/AvatarController';
import { FunctionID } from '@/platform/FunctionID';
import { getExpandIds, menuIds } from './bottomButtons';
import type { HomeBottomView } from './HomeBottomView';
import { HomeController } from './HomeController';
import type { HomeExtendBtnView } from './HomeExtendBtnView';
import type { HomeHeadView } from './HomeHeadView';

const { ViewManager, ControllerManager } = App;
const { XIULIAN, PACK, DONGFU, MENPAI, MENPAI2, CULTIVATE, QianKunDai, LINGCHONG, LILIAN, SWORD } =
  BottomBtnIds;
const toast = vi.fn();
const has = vi.fn((_feature: number) => false);
const boundary = new EventBoundary(stage);

/**
 * A sect whose light the tests switch through `isRed`. `getAllRed` is a mock so that they can also
 * count how often the menu asks; it reads `isRed` at the call, so a change counts from the next
 * question on.
 */
class SectModel extends BaseModel {
  lid = 0;
  isRed = false;
  getAllRed = vi.fn(() => this.isRed);
}
class SectController extends BaseController<SectModel> {
  constructor() {
    super(ControllerConst.Sect, new SectModel());
    // The buttons need screens to open, but the tests look only at whether one is open, so a bare
    // `BaseView` does for each.
    const views = {
      Sect: BaseView,
      SectSelect: BaseView,
      Cave: BaseView,
      PetView: BaseView,
      Experience: BaseView,
    };
    this.views(LayerManager.UI_Main, views);
  }
}

pictures.load = () => Promise.resolve(undefined);
// Pauses between taps and the frame after a change are part of what is tested; with a manual clock
// they are exact and take no real time.
clock.manual();
// Later children lie on top, so popups cover the fixed bars, and those cover the full screens.
stage.addChild(LayerManager.UI_Main, LayerManager.FIXED_UI, LayerManager.UI_Popup);
ControllerManager.register(ControllerConst.Avatar, new AvatarController());
ControllerManager.register(ControllerConst.Home, new HomeController());
const sect = new SectController();
ControllerManager.register(ControllerConst.Sect, sect);
// A button with `popupOf` appears in the popup of that other button and lights it too: `PetView`
// belongs to LINGCHONG, so it is CULTIVATE that lights up in the menu.
menuButtons
  .set(DONGFU, { picture: 'df', view: ViewConst.Cave })
  .set(LILIAN, { picture: 'll', view: ViewConst.Experience })
  .set(MENPAI2, {
    picture: 'zm',
    popupOf: MENPAI,
    view: ViewConst.SectSelect,
    isRed: () => sect.model.getAllRed(),
  })
  .set(QianKunDai, { picture: 'qk', popupOf: PACK, view: ViewConst.PackView })
  .set(SWORD, { picture: 'jl', popupOf: CULTIVATE, view: ViewConst.SwordMainView })
  .set(LINGCHONG, { picture: 'lc', popupOf: CULTIVATE, view: ViewConst.PetView, isAlwaysOpen: true });
// Only the first row fills the fourth place. The chat test relies on the second one leaving it
// out.
contestChats
  .set(ViewConst.GrandHuntMainView, [ChannelType.grandHunt, false, undefined, ChannelType.grandHunt])
  .set(ViewConst.CrusadeView, [ChannelType.crusade]);
screensWithoutMenu.add(ViewConst.FerryView);
App.readyNotify = true;

let menu: HomeBottomView;

beforeEach(() => {
  // Each text is its own id, so a toast can be recognised by number, such as '3336'; 3212 is a
  // bare placeholder.
  const texts = Object.fromEntries(
    [3212, 3336, 10571].map((id) => [id, { value: id === 3212 ? '{0}' : `${id}` }]),
  );
  AvatarConfig.initConfig({ avatar_localstrings: texts });
  // `mockReset` returns the mock itself, so one step forgets the calls of the test before and
  // files it again. The feature mock must also answer false anew, or an implementation set by a
  // test would live on.
  services.toast = toast.mockReset();
  services.hasFeature = has.mockReset().mockReturnValue(false);
  // Before the ascension `actingFor` turns MENPAI into MENPAI2, which is why a tap on MENPAI opens
  // `SectSelect` in these tests.
  playerSources.hasAscended = () => false;
  ViewManager.closeAll();
  menu = ViewManager.open(ViewConst.HomeBottom, ViewConst.HomeBase) as HomeBottomView;
});

/**
 * Emits straight on the target, without a search for what lies under the pointer, so neither
 * layout nor covering views matter. `Touches` is for the test in which they do.
 */
const tap = (target: Container | undefined) =>
  target!.emit('pointertap', new FederatedPointerEvent(boundary));
const toasts = () => toast.mock.calls.map(([text]) => String(text));
/**
 * A lit button is known by its background, whose name ends in '1_png'. The ids come in menu order,
 * whatever order the screens came up in.
 */
const selected = () => menuIds().filter((id) => menu.getBtnById(id)?.bgStr.endsWith('1_png'));

test('the screen on top lights its button; leaving takes away what came up after it', () => {
  // Each step builds on the one before. Adding `PetView` a second time does not lift it above
  // `PackView`; a screen without a button lights none; removing one that was never added changes
  // nothing. Removing `PetView` also drops the two screens added after it, which leads back to
  // XIULIAN.
  const steps: [() => void, number[]][] = [
    [() => {}, [XIULIAN]],
    [() => menu.addHomeBottomIds(ViewConst.PetView), [CULTIVATE]],
    [() => menu.addHomeBottomIds(ViewConst.PackView), [PACK]],
    [() => menu.addHomeBottomIds(ViewConst.PetView), [PACK]],
    [() => menu.addHomeBottomIds(ViewConst.FaBaoPavilion), []],
    [() => menu.removeHomeBottomIds(ViewConst.GongMainView), []],
    [() => menu.removeHomeBottomIds(ViewConst.PetView), [XIULIAN]],
  ];
  for (const [step, buttons] of steps) {
    step();
    expect(selected()).toEqual(buttons);
  }
  menu.addHomeBottomIds(ViewConst.FerryView);
  expect(menu.menuGp.visible).toBe(false);
  menu.removeHomeBottomIds(ViewConst.FerryView);
  expect(menu.menuGp.visible).toBe(true);
});

test('a quick second tap on what has brought the menu back opens nothing behind it', () => {
  // The tap goes to a point on the stage, so the button needs its final position before its centre
  // is read.
  layOutNow();
  const { x, y } = DisplayUtils.getCentrePos(menu.getBtnById(DONGFU)!);
  menu.addHomeBottomIds(ViewConst.FerryView);
  // Covers the whole stage and takes the taps itself, which pixi allows only with an event mode
  // such as 'static'.
  const screen = stage.addChild(
    Object.assign(new Group(), { width: 720, height: 1280, eventMode: 'static' as const }),
  );
  screen.on('pointertap', () => {
    stage.removeChild(screen);
    menu.removeHomeBottomIds(ViewConst.FerryView);
  });
  const touches = new Touches(stage.parent!);
  // All three taps hit the same point. The first closes the screen and brings the menu back; the
  // second, 300 ms later, reaches the button but must be ignored; the third, 900 ms after the
  // return, opens the cave.
  for (const [pause, isOpen] of [
    [1000, false],
    [300, false],
    [600, true],
  ] as const) {
    clock.advance(pause);
    touches.tap(x, y);
    expect(ViewManager.isOpen(ViewConst.Cave)).toBe(isOpen);
  }
});

test('the menu opens without the bars of other buttons while its pictures are on their way', () => {
  const { get } = pictures;
  // Every picture but the yellow bar counts as not yet loaded. The button must then stay empty and
  // not borrow that bar.
  pictures.get = (name) => (name === 'com_btn_yellow_png' ? Texture.WHITE : undefined);
  menu = ViewManager.open(ViewConst.HomeBottom, ViewConst.HomeBase) as HomeBottomView;
  // Put back before the expectation, so that a failure there can't spoil the tests that follow.
  pictures.get = get;
  expect(menu.getBtnById(PACK)!.bgImg.picture).toBe(Texture.EMPTY);
});

test('stores that review the game get a shorter menu', () => {
  // Features, number of buttons, and whether CULTIVATE is among them. The first review feature
  // drops LEGION, 7 to 6; the second cuts off the last button, CULTIVATE, 6 to 5, unless
  // `EXAMINE_PAY` is on as well, which leaves all 7.
  const rows: [number[], number, boolean][] = [
    [[], 7, true],
    [[FunctionID.IOS_EXAMINE_VERIFY_SERVER], 6, true],
    [[FunctionID.IOS_EXAMINE_VERIFY_SERVER, FunctionID.XUNLU_EXAMINE_VERIFY_SERVER], 5, false],
    [[FunctionID.XUNLU_EXAMINE_VERIFY_SERVER, FunctionID.EXAMINE_PAY], 7, true],
  ];
  for (const [features, count, canGrow] of rows) {
    has.mockImplementation((feature) => features.includes(feature));
    expect([menuIds().length, menuIds().includes(CULTIVATE)]).toEqual([count, canGrow]);
  }
  // SWORD is filed under CULTIVATE too, but isn't among the ways to grow that `getExpandIds` keeps
  // during this review.
  has.mockImplementation((feature) => feature === FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER);
  expect(getExpandIds(CULTIVATE)).toEqual([LINGCHONG]);
});

test('a tap opens a screen in place of the others, or says that it opens later', () => {
  tap(menu.getBtnById(DONGFU));
  expect(ViewManager.isOpen(ViewConst.Cave)).toBe(true);
  tap(menu.getBtnById(MENPAI));
  expect([ViewConst.Cave, ViewConst.SectSelect].map((id) => ViewManager.isOpen(id))).toEqual([false, true]);

  tap(menu.getBtnById(CULTIVATE));
  const popup = ViewManager.getOpenView<HomeExtendBtnView>(ViewConst.HomeExtendBtnView)!;
  // A refused button only tells why: the screen that was open before the popup stays.
  tap(popup.getBtn(SWORD));
  expect([toasts(), ViewManager.isOpen(ViewConst.SectSelect)]).toEqual([['3336'], true]);
  expect(getExpandIds(PACK)).toContain(QianKunDai);

  clock.advance(300);
  // XIULIAN stands for the home screen itself, so it closes both the popup and the screen below
  // it.
  tap(menu.getBtnById(XIULIAN));
  expect([popup.isShow(), ViewManager.isOpen(ViewConst.SectSelect)]).toEqual([false, false]);
});

test('the button of an open screen leaves it as it is', () => {
  tap(menu.getBtnById(DONGFU));
  const cave = ViewManager.getOpenView(ViewConst.Cave);
  menu.openViewByBtnId(CULTIVATE);
  menu.openViewByBtnId(DONGFU);
  // `toBe` compares identity, so a cave that was closed and built anew would fail here even though
  // it is open.
  expect(ViewManager.getOpenView(ViewConst.Cave)).toBe(cave);
  expect(ViewManager.isOpen(ViewConst.HomeExtendBtnView)).toBe(false);
});

test('the menu leads to the pets at any level, and out to the first mode that the player is in', () => {
  // LINGCHONG is marked `isAlwaysOpen`, so `canEnter` never asks this gate, however high its
  // level.
  gates.set(ViewConst.PetView, { level: 99 });
  menu.openViewByBtnId(LINGCHONG);
  expect(ViewManager.isOpen(ViewConst.PetView)).toBe(true);
  gates.delete(ViewConst.PetView);

  const entered = vi.fn();
  const ids = [ActivityIds.GrandHunt, ActivityIds.XIANMO, ActivityIds.CLIMB];
  for (const id of ids) {
    const mode = { picture: '', opensIn: () => 0, closesIn: () => 0, enter: () => entered(id) };
    // Two of the modes await the player's return, and CLIMB doesn't. Exactly one may be entered,
    // and it is XIANMO although GrandHunt is set before it, so the order of this map doesn't
    // decide.
    timedModes.set(id, { ...mode, awaitsReturn: () => id !== ActivityIds.CLIMB });
  }
  menu.openViewByBtnId(LILIAN);
  expect(entered.mock.calls).toEqual([[ActivityIds.XIANMO]]);
  for (const id of ids) timedModes.delete(id);
});

test('the chat of a contest opens no channel of the contest before', () => {
  const update = vi.fn();
  const { chat } = homePieces;
  homePieces.chat = () => Object.assign(new Group(), { update });
  // The menu from `beforeEach` already has its chat; only one opened after the exchange gets the
  // group whose `update` is watched.
  ViewManager.close(ViewConst.HomeBottom);
  menu = ViewManager.open(ViewConst.HomeBottom, ViewConst.HomeBase) as HomeBottomView;
  homePieces.chat = chat;
  const openedOver = (viewId: number) => {
    menu.addHomeBottomIds(viewId);
    return update.mock.lastCall?.[3];
  };
  expect(openedOver(ViewConst.GrandHuntMainView)).toBe(ChannelType.grandHunt);
  // The crusade names no channel in the fourth place, so the chat must fall back to the world
  // channel and not keep that of the hunt.
  expect(openedOver(ViewConst.CrusadeView)).toBe(ChannelType.world);
});

test('a match that is about to begin and a running battle hold the player back', () => {
  menu.preventClick(true);
  tap(menu.getBtnById(DONGFU));
  expect([toasts(), ViewManager.isOpen(ViewConst.Cave)]).toEqual([['10571'], false]);
  menu.preventClick(false);
  // A leave guard that answers false keeps the player where he is.
  const stay = () => false;
  leaveGuards.add(stay);
  clock.advance(300);
  tap(menu.getBtnById(DONGFU));
  expect(ViewManager.isOpen(ViewConst.Cave)).toBe(false);
  // Only a tap asks the leave guards; a call from code goes past them.
  menu.openViewByBtnId(DONGFU);
  expect(ViewManager.isOpen(ViewConst.Cave)).toBe(true);
  leaveGuards.delete(stay);
});

test('a light is worked out once a frame after a change, and not on other changes', () => {
  const { model } = sect;
  const lit = () => menu.getBtnById(MENPAI)!.effGp.children.length;
  model.isRed = true;
  // Opening the menu may have asked already; from here on only the questions caused by the changes
  // count.
  model.getAllRed.mockClear();
  for (let change = 0; change < 50; change++) model.notify();
  expect(lit()).toBe(0);
  // Fifty notices in a row light nothing at first; the next frame asks once for all of them. A
  // notice from the avatar's model afterwards must not ask the sect again.
  clock.advance(16);
  expect([lit(), model.getAllRed.mock.calls.length]).toEqual([1, 1]);
  ControllerManager.getControllerModel(ControllerConst.Avatar).notify();
  clock.advance(16);
  expect(model.getAllRed).toHaveBeenCalledTimes(1);
  // The model is shared by all tests, and `beforeEach` doesn't put the light out.
  model.isRed = false;
});

test('a full screen has one say in the head bar, however often it is opened and whoever shares its list', () => {
  const bar = ViewManager.open(ViewConst.HomeHead, [
    ItemIds.Power,
    ItemIds.stone,
    ItemIds.exp,
  ]) as HomeHeadView;
  const shown = () => [bar.slot1, bar.slot2, bar.slot3].map(({ visible }) => Number(visible)).join('');
  const [lower, upper] = [new FullDlg(), new FullDlg()].map((frame) => stage.addChild(frame));
  const shared = [ItemIds.wood];
  // Both frames pass the very same array, so a list alone can't tell whose say it is. The second
  // call of `lower` replaces its first and comes out on top; once it leaves the stage, the say of
  // `upper` shows again, and after that the bar's own three slots. An empty string keeps a slot
  // hidden.
  const steps: [() => void, string][] = [
    [() => lower!.addHomeHeadIds(shared), '100'],
    [() => upper!.addHomeHeadIds(shared), '100'],
    [() => lower!.addHomeHeadIds(['', ItemIds.iron]), '010'],
    [() => stage.removeChild(lower!), '100'],
    [() => stage.removeChild(upper!), '111'],
  ];
  for (const [step, slots] of steps) {
    step();
    expect(shown()).toBe(slots);
  }
});

test('a screen that comes up again from below another has its say in both bars, and leaves the other its own', () => {
  const bar = ViewManager.open(ViewConst.HomeHead, [ItemIds.Power]) as HomeHeadView;
  const shown = () => [bar.slot1.visible, bar.slot2.visible, ...selected()];
  // Opens a screen as a framed one does it, with its say in both bars. An undefined id leaves its
  // slot hidden.
  const openFramed = (viewId: number, ...ids: (number | undefined)[]) => {
    const frame = ViewManager.open(viewId)!.addChild(new FullDlg());
    frame.addHomeHeadIds(ids);
    frame.addHomeBottomIds(viewId);
  };
  openFramed(ViewConst.Cave, ItemIds.wood, ItemIds.iron);
  openFramed(ViewConst.PetView, undefined, ItemIds.iron);
  expect(shown()).toEqual([false, true, CULTIVATE]);
  // Opened again, the cave moves above the pets with its old lists, so closing it afterwards
  // uncovers what the pets asked for.
  ViewManager.open(ViewConst.Cave);
  expect(shown()).toEqual([true, true, DONGFU]);
  ViewManager.close(ViewConst.Cave);
  expect(shown()).toEqual([false, true, CULTIVATE]);
  // One that closes below takes nothing from it.
  openFramed(ViewConst.Cave, ItemIds.wood, ItemIds.iron);
  ViewManager.close(ViewConst.PetView);
  expect(shown()).toEqual([true, true, DONGFU]);
});

test('the head bar shows what the last screen asked for, known by its very list', () => {
  const base = [ItemIds.Power, ItemIds.stone, ItemIds.exp];
  const bar = ViewManager.open(ViewConst.HomeHead, base) as HomeHeadView;
  const shown = () => [bar.slot1, bar.slot2, bar.slot3].map(({ visible }) => Number(visible)).join('');
  // `one` and `twin` hold the same id but are two arrays: removing `twin` must change nothing,
  // while removing `none` also takes the list that came after it.
  const [one, twin, none] = [[ItemIds.wood], [ItemIds.wood], []];
  const steps: [() => void, string][] = [
    [() => {}, '111'],
    [() => bar.addHomeHeadIds(one), '100'],
    [() => bar.addHomeHeadIds(none), '000'],
    [() => bar.addHomeHeadIds(['', ItemIds.iron]), '010'],
    [() => bar.removeHomeHeadIds(twin), '010'],
    [() => bar.removeHomeHeadIds(none), '100'],
    [() => bar.removeHomeHeadIds(one), '111'],
  ];
  for (const [step, slots] of steps) {
    step();
    expect([shown(), bar.barGp.visible]).toEqual([slots, slots !== '000']);
  }

  const role = ControllerManager.getControllerModel(ControllerConst.Avatar);
  expect(String(bar.slot1.resLb.textFlow)).toBe('0');
  role.initAvatarData({ s: 90_013_095 });
  bar.updateView();
  // Data without the power must not wipe the slot: it keeps the last number shown.
  role.avatarInfo = {};
  bar.updateView();
  expect(String(bar.slot1.resLb.textFlow)).toBe('90013095');
});
