/*
 * Checks the shared helpers of `GameUtils` together with their neighbours: jumps between screens,
 * jump texts, browser detection and the drawer with other games. Outside parts are replaced by
 * assigning to shared objects such as `holdings.bag`, `services` and `page`, and the helpers then
 * read the replacements when called. What a player would be told is read back through one recorded
 * toast. Importing `GameUtils` also installs `services.sceneEntered`, which the last case calls
 * directly.
 */
import type { Container } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { texts } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { FunctionID } from '@/platform/FunctionID';
import { page } from '@/platform/page';
import { AvatarConfig } from './config/AvatarConfig';
import { GameUtils } from './GameUtils';
import { holdings } from './item/holdings';
import { readGoto, readLinks } from './jumpTexts';
import { MoreGamesBox } from './MoreGamesBox';
import { readAgent } from './userAgent';
import { ViewMapUtils } from './ViewMapUtils';

const toast = vi.spyOn(services, 'toast').mockImplementation(() => {});
const said = () => toast.mock.calls.map(([text]) => String(text));

// Clearing the toast drops its recorded calls but keeps the silent implementation, so each case
// counts from zero. Texts come back as "text" and their id, which lets a case name the message it
// expects. Text 10791 is the exception: its eleven characters are indexed by the numbers 0 to 10.
beforeEach(() => {
  pictures.load = () => Promise.resolve(undefined);
  toast.mockClear();
  texts.lookup = (id) => (id === 10791 ? '零一二三四五六七八九十' : `text ${id}`);
});

/**
 * Collects label texts depth first, a label's own before those of its children, so the result
 * follows the display order of the tree.
 */
const textsIn = (root: Container): string[] =>
  root.children.flatMap((child) => [...(child instanceof Label ? [child.text] : []), ...textsIn(child)]);

test('a full bag is told once, and an empty reward always fits', () => {
  const hasSpace = vi.fn(() => false);
  holdings.bag.hasSpace = hasSpace;
  expect([GameUtils.isFullBag([]), GameUtils.isFullBag('1:2;3:4')]).toEqual([false, true]);
  // One call proves that the empty reward returned before the bag was asked. The text form arrives
  // as pairs, with `all` at its default of true.
  expect(hasSpace.mock.calls).toEqual([
    [
      [
        { k: 1, v: 2 },
        { k: 3, v: 4 },
      ],
      true,
    ],
  ]);
  expect(said()).toEqual(['text 3145']);
  holdings.bag.grids = () => 0;
  // The entries are evaluated in order: each of the two helpers adds a toast to the one from
  // `isFullBag`, which makes 3 by the time the length is read.
  expect([GameUtils.isBagSpace(), GameUtils.isCleanBag(), said().length]).toEqual([false, true, 3]);
  holdings.bag.hasSpace = () => true;
  holdings.bag.grids = () => 1;
  expect([GameUtils.isFullBag('1:2'), GameUtils.isBagSpace(), GameUtils.isCleanBag()]).toEqual([
    false,
    true,
    false,
  ]);
});

test('a screen over the whole height keeps it when a phone is unfolded', () => {
  const [layer, screen] = [new Group(), new Group()];
  Object.assign(layer, { top: 90, bottom: 0, width: 720 });
  stage.addChild(layer).addChild(screen);
  stage.scaleMode = 'fixedWidth';
  stage.fit(720, 1500);
  clock.frame();
  // The layer begins at 90, so the screen gets a top of -90 and a bottom of 0. This is called only
  // once, before the loop, so the second height shows that the screen follows by its constraints
  // and not by a stored size.
  GameUtils.setViewFixAllHeight(screen);
  for (const height of [1500, 1280]) {
    stage.fit(720, height);
    clock.frame();
    expect([screen.getGlobalPosition().y, screen.height]).toEqual([0, height]);
  }
  // The stage is shared, so the layer must not stay on it for later cases.
  layer.removeFromParent();
});

test('attribute lines come by id, percentages last', () => {
  AvatarConfig.initConfig({
    avatar_attribute: {
      1: { name: '攻击', uiname: '攻', show: 1 },
      2: { name: '穿透', uiname: '穿', show: 0 },
    },
  });
  // The negative id takes the name of attribute 1, and its 0.1 is shown as 10%. It comes after id
  // 2 although it is the smaller number.
  const lines = GameUtils.attrMapToData({ 2: 0.05, [-1]: 0.1, 1: 7 });
  expect(lines.map(({ name, value, skinName }) => [name, value, skinName])).toEqual([
    ['攻击', '7', 'SwordAttrItemSkin'],
    ['穿透', '5%', 'SwordAttrItemSkin'],
    ['攻击', '10%', 'SwordAttrItemSkin'],
  ]);
  // Zeroed values keep the format of their attribute, hence "0" beside "0%". Spacing puts six
  // blanks between the characters of a name.
  expect(GameUtils.attrMapToData('2:0.05;1:7', true, 'X', false, true)).toEqual([
    { name: '攻      击', value: '0', skinName: 'X' },
    { name: '穿      透', value: '0%', skinName: 'X' },
  ]);
});

test('small conversions', () => {
  // Negative numbers and fractions find no character at their index, and 11 is stopped by the
  // upper bound; all three give an empty text.
  expect([0, 10, 11, -1, 2.5].map((value) => GameUtils.parseNumberToChinese(value))).toEqual([
    ...['零', '十', '', '', ''],
  ]);
  expect(GameUtils.separateTable([1, 2, 3, 4, 5], 2)).toEqual([[1, 2], [3, 4], [5]]);
  // Kind 570 counts seconds, also when given as text: 119 / 60 is rounded down to 1. A missing
  // value counts as 0.
  expect([GameUtils.taskTransform('570', 119), GameUtils.taskTransform(1, undefined)]).toEqual([1, 0]);
  const missions = [{ id: 1, p: 1, f: 0 }];
  // The first update lacks `f`, which must survive the merge; the unknown id 2 is appended.
  GameUtils.mergeMissionVo(missions, [{ id: 1, p: 5 } as never, { id: 2, p: 0, f: 0 }]);
  expect(missions).toEqual([
    { id: 1, p: 5, f: 0 },
    { id: 2, p: 0, f: 0 },
  ]);
  // An empty push counts as invalid too, since no key in it could change a count.
  const bodies = [{ ui: [] }, { ua: {} }, { alcs: [] }, {}];
  expect(bodies.map((body) => GameUtils.isPushInvalid(body))).toEqual([false, false, true, true]);
});

test('a jump opens its screen, asks about its activity first, and says when it leads nowhere', () => {
  const open = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
  const isRegistered = vi.spyOn(App.ViewManager, 'isRegistered').mockReturnValue(true);
  const target = vi.fn();
  ViewMapUtils.jumps.set(12, ViewConst.ItemDetail).set(13, target).set(14, target);
  ViewMapUtils.jumpToDlg('12');
  ViewMapUtils.jumpToDlg(12, '3');
  // A screen receives its argument as a number, whereas the function targets below get theirs
  // unchanged.
  expect(open.mock.calls).toEqual([[ViewConst.ItemDetail], [ViewConst.ItemDetail, 3]]);

  const isOpen = vi.fn(() => false);
  ViewMapUtils.activities = {
    entries: () => [
      { id: 1, jump: '13' },
      { id: 2, jump: 14 },
    ],
    activities: () => [
      { id: 1044, enter: 1 },
      { id: 1045, enter: 2 },
      { id: 1046, enter: 2 },
    ],
    isOpen,
  };
  ViewMapUtils.jumpToDlg(13, 'a');
  expect(target).not.toHaveBeenCalled();
  ViewMapUtils.jumpToDlg(14, 'b', 'c');
  expect(target.mock.calls).toEqual([['b', 'c']]);
  // Jump 13 leads through entry 1 to activity 1044 alone, which is closed, so the target isn't
  // called. Entry 2 belongs to two activities; neither is asked and jump 14 goes through.
  expect(isOpen.mock.calls).toEqual([[1044]]);

  ViewMapUtils.jumpToDlg(99);
  isRegistered.mockReturnValue(false);
  ViewMapUtils.jumpToDlg(12);
  // Both an unknown jump and a known one whose screen isn't registered end in the same toast, and
  // the count of opened screens stays at 2.
  expect([said(), open.mock.calls.length]).toEqual([['text 3336', 'text 3336'], 2]);
  expect(ViewMapUtils.closeList).not.toContain(undefined);
});

test('jump texts are read, never run', () => {
  expect(readLinks('商店:12;历练')).toEqual([
    { caption: '商店', jumpId: 12 },
    { caption: '历练', jumpId: 0 },
  ]);
  // Text that looks like code becomes a mere caption with jump 0, and an empty text yields nothing
  // at all.
  expect([readGoto('前往;12;3'), readGoto('alert(1)'), readGoto('')]).toEqual([
    { caption: '前往', jumpId: 12, argument: '3' },
    { caption: 'alert(1)', jumpId: 0, argument: undefined },
    undefined,
  ]);
});

// Only the listed fields are compared. Browser names overlap in these texts: Chrome also mentions
// Safari, and the last Internet Explorer is known by Trident and `rv:11.0`. An empty text must
// give version 0.
test.each([
  [
    'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1 Version/17.4 Mobile Safari/604.1',
    { name: 'safari', platform: 'iphone', versionNumber: 17, mobile: true, webkit: true },
  ],
  [
    'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/126.0.1 Mobile Safari/537.36',
    { name: 'chrome', platform: 'android', version: '126.0.1', android: true, mobile: true },
  ],
  [
    'Mozilla/5.0 (Linux; U; Android 4.0) AppleWebKit/534.30 Version/4.0 Safari/534.30',
    { name: 'android', platform: 'android' },
  ],
  ['Mozilla/5.0 (Windows NT 10.0) Gecko Edge/18.1', { name: 'msedge', platform: 'win', desktop: true }],
  ['Mozilla/5.0 (Windows NT 6.1; Trident/7.0; rv:11.0) like Gecko', { name: 'msie', versionNumber: 11 }],
  ['', { name: '', platform: '', versionNumber: 0 }],
])('the browser "%s"', (text, agent) => {
  expect(readAgent(text)).toMatchObject(agent);
});

test('the drawer lists other games and leaves for the one that is tapped', async () => {
  const game = { id: 7, title: '别的游戏', icon: '', jump_appid: 'wx7', jump_path: 'home' };
  const sdk = {
    syGetBoxList: vi.fn(async () => ({ data: { data: [game] } })),
    syClickOpenBox: vi.fn(),
    syClickBox: vi.fn(),
  };
  const wx = { navigateToMiniProgram: vi.fn() };
  Object.assign(page, { ShSdk: sdk, wx });
  const box = new MoreGamesBox();
  box.toggle();
  expect([box.x, sdk.syClickOpenBox.mock.calls.length]).toEqual([0, 1]);
  // The list comes from an asynchronous call, so the labels appear some time after the drawer has
  // opened.
  await vi.waitFor(() => expect(textsIn(box)).toEqual(['更多游戏', '别的游戏']));
  box.toggle();
  // Closing moves the drawer to -368 and isn't reported as another opening.
  expect([box.x, sdk.syClickOpenBox.mock.calls.length]).toEqual([-368, 1]);
  box.start([game], game);
  expect(sdk.syClickBox).toHaveBeenCalledWith({
    ...{ game_id: 7, tunnel_id: [game], jump_appid: 'wx7', jump_path: 'home' },
  });
  expect(wx.navigateToMiniProgram).toHaveBeenCalledWith(
    expect.objectContaining({ appId: 'wx7', path: 'home' }),
  );

  services.sceneEntered();
  expect(GameUtils.box).toBeUndefined();
  services.hasFeature = (id) => id === FunctionID.GET_BOX_LIST;
  services.sceneEntered();
  // The second entry reuses the same drawer, and adding a child that is already there leaves just
  // one in the layer.
  services.sceneEntered();
  expect(LayerManager.UI_Tips.children).toEqual([GameUtils.box]);
});
