/*
 * Checks the settings screen together with its controller: which parts a channel shows, what a
 * reset stops, and how music follows the options. The controllers are registered once for all
 * tests, so their models and what the sound manager last heard carry over from one test to the
 * next. Channel functions, page settings and the answers of the account server are set anew before
 * each test.
 */
import '@test/theme';
import '@/common/components';
import { beforeEach, expect, test, vi } from 'vitest';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { SoundManager } from '@/framework/sound/SoundManager';
import { LayerManager } from '@/framework/view/layers';
import { AvatarController } from '@/game/module/player/avatar/AvatarController';
import { LoginUtil } from '@/login/LoginUtil';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { SettingConst } from './SettingConst';
import { SettingController } from './SettingController';
import type { SettingView } from './SettingView';

const { IOS_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER, XUNLU_EXAMINE_VERIFY_SERVER, XL_SERVICE } =
  FunctionID;

pictures.load = () => Promise.resolve(undefined);
// Frames now come only from `clock.frame()`, so a test that waits for the screen to change has to
// call it.
clock.manual();
stage.addChild(LayerManager.GAME, LayerManager.UI_Main);
App.ControllerManager.register(ControllerConst.Avatar, new AvatarController());
App.ControllerManager.register(ControllerConst.Setting, new SettingController());

beforeEach(() => {
  // Starts with every function disabled; a test enables its own with `spliceArr`. `Object.values`
  // makes a new array each time, so nothing enabled stays for the next test.
  platform.disableArray = Object.values(FunctionID);
  // The cases write into the shared `gameCfg`, so an `openPrivacy` from one row would otherwise
  // show the privacy button in the next.
  for (const key of ['hideAccountChange', 'hideCustomerCenter', 'openPrivacy']) delete services.gameCfg[key];
  vi.spyOn(ActivityUtil, 'getActivityModelById').mockReturnValue({ isExist: true } as never);
  vi.spyOn(LoginUtil, 'httpEncryptRequest').mockResolvedValue({});
});

/**
 * The expected strings below name the hidden parts in this order.
 */
const PARTS = [
  'renameBtn',
  'cardsGp',
  'codeGp',
  'accountBtn',
  'serverBtn',
  'noticeBtn',
  'guideBtn',
  'serviceBtn',
  'privacyBtn',
] as const;

function hiddenParts(): string {
  const view = App.ViewManager.open(ViewConst.Setting) as SettingView;
  return PARTS.filter((name) => !view[name].visible).join(' ');
}

// A row gives the enabled functions, the page settings and the hidden parts. The plain channel has
// neither `XL_SERVICE` nor `openPrivacy`, so the service and privacy buttons are hidden; the
// second row has both and hides nothing.
test.each([
  ['a plain channel', [], {}, 'serviceBtn privacyBtn'],
  ['a channel with all', [XL_SERVICE], { openPrivacy: true }, ''],
  [
    'one store',
    [IOS_EXAMINE_VERIFY_SERVER, XL_SERVICE],
    {},
    'accountBtn serverBtn noticeBtn guideBtn serviceBtn privacyBtn',
  ],
  [
    'another',
    [WEIXIN_EXAMINE_VERIFY_SERVER, XL_SERVICE],
    {},
    'renameBtn cardsGp codeGp noticeBtn guideBtn serviceBtn privacyBtn',
  ],
  [
    'a third',
    [XUNLU_EXAMINE_VERIFY_SERVER],
    {},
    'renameBtn cardsGp noticeBtn guideBtn serviceBtn privacyBtn',
  ],
])('%s hides what it must', (_name, features, settings, hidden) => {
  platform.spliceArr(...features);
  Object.assign(services.gameCfg, settings);
  expect(hiddenParts()).toBe(hidden);
});

test('the back office closes the way to other accounts while the screen is open', async () => {
  vi.spyOn(LoginUtil, 'httpEncryptRequest').mockResolvedValue({ s: 0, r: { noAC: 1 } });
  // The answer comes only after the screen has opened, so the button is still there at first.
  expect(hiddenParts()).not.toContain('accountBtn');
  const { accountBtn } = App.ViewManager.getOpenView<SettingView>(ViewConst.Setting)!;
  // Each try draws a frame first; a failed expectation makes `waitFor` try again.
  await vi.waitFor(() => {
    clock.frame();
    expect(accountBtn.visible).toBe(false);
  });
});

test('gift codes can be entered while the event for them runs', () => {
  expect(hiddenParts()).not.toContain('codeGp');
  const view = App.ViewManager.getOpenView<SettingView>(ViewConst.Setting)!;
  // The event ends while the screen is open, so `refresh` has to look it up again.
  vi.spyOn(ActivityUtil, 'getActivityModelById').mockReturnValue(undefined);
  view.refresh();
  expect(view.codeGp.visible).toBe(false);
});

test('the list of servers shows the role as the player leaves it', () => {
  const { avatarInfo } = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
  // The role's `n` and `l` come back as `name` and `lv` in the server list's record once the
  // server button is tapped.
  Object.assign(avatarInfo, { n: '云', l: 12 });
  const view = App.ViewManager.open(ViewConst.Setting) as SettingView;
  view.serverBtn.emit('pointertap', {} as never);
  const { id } = LoginUtil.accountData.lastServer;
  expect(LoginUtil.geMyServerByServerId(id)).toMatchObject({ name: '云', lv: 12 });
});

test('what modules have running stops with the connection, home and music only for good', () => {
  const [heard, closed] = [vi.fn(), vi.spyOn(App.ViewManager, 'close')];
  vi.spyOn(App.ControllerManager.getController(ControllerConst.Setting)!, 'onReset').mockImplementation(
    heard,
  );
  // With true, the modules are reset but `resetState` returns before it closes the home screen.
  services.resetState(true);
  expect([heard.mock.calls.length, closed.mock.calls]).toEqual([1, []]);
  // Without an argument `keepsHome` is false, so the second reset also closes the home screen.
  App.ControllerManager.applyFunc(ControllerConst.Setting, SettingConst.RESET_STATE);
  expect([heard.mock.calls.length, closed.mock.calls]).toEqual([2, [[ViewConst.HomeBase]]]);
});

test('music that the server switches off or on is heard so, and other options leave it alone', () => {
  const { SoundManager: sounds } = App;
  const hears = (protoType: number, s: string[]) => {
    App.MessageCenter.dispatch(protoType, { head: { protoType, state: 200 }, body: { s } });
    return [sounds.bgOn, sounds.effectOn];
  };
  const told = (...s: string[]) => hears(ProtoType.SETTING_PUSH, s);
  // The controller starts with both options as heard, so this first message changes nothing.
  expect(told('playMusic', 'playSound')).toEqual([true, true]);
  expect(told('playSound')).toEqual([false, true]);
  expect(told('playMusic')).toEqual([true, false]);
  // Another player signs in.
  App.ControllerManager.resetModel();
  // The model is empty again, but the controller still remembers `playMusic` alone as heard;
  // `playSound` differs from that, so the sounds are tuned anew.
  expect(hears(ProtoType.SETTING_LOAD_RES, ['playSound'])).toEqual([false, true]);
  SoundManager.pause();
  // Both options are on, yet a paused manager stays silent; they take effect when it resumes.
  expect(told('playMusic', 'playSound')).toEqual([false, false]);
  SoundManager.resume();
  expect([sounds.bgOn, sounds.effectOn]).toEqual([true, true]);
  // Silent for a while, for another reason.
  sounds.setBgOn(false);
  // Music and sound options are the same as before, so `#tune` returns early and the music stays
  // off, although `playMusic` is on.
  expect(told('playMusic', 'playSound', 'Skip')).toEqual([false, true]);
});
