import './loginScreens';
import type { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { startTexts } from '@sandbox/startTexts';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { type HostReply, host, setHost } from '@/engine/host/host';
import { resources } from '@/engine/loader/resources';
import { stage } from '@/engine/Stage';
import type { Rect } from '@/engine/ui/Rect';
import { loginState, noAccount } from '@/framework/loginState';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { PlatformAdapter } from '@/platform/PlatformAdapter';
import { type GameEntry, page } from '@/platform/page';
import { choosePlatform } from '@/platform/platforms';
import type { LoginServer } from './LoginServer';
import type { LoginServerItem } from './LoginServerItem';
import type { LoginTip } from './LoginTip';
import { LoginUtil } from './LoginUtil';
import type { LoginView } from './LoginView';
import { LoginViewIds } from './loginViews';

const realHost = host();
const server = { id: 1, ne: '青云', label: '1' };
const welcome = { s: 0, r: { uid: 'u', key: 't', gsl: [server], newServer: server } };

/** What the account server answers by path; an error for one that is down. */
let replies: Record<string, unknown>;
let asked: string[];
let storage: Map<string, string>;
let adapter: PlatformAdapter;

beforeEach(() => {
  clock.manual();
  for (const level of ['debug', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
  vi.spyOn(resources, 'getRes').mockReturnValue({ i18: startTexts });
  LoginUtil.loadStartJson();
  vi.mocked(resources.getRes).mockRestore();
  replies = { login: welcome };
  asked = [];
  storage = new Map();
  setHost({
    ...realHost,
    storage: {
      get: (key) => storage.get(key),
      set: (key, value) => void storage.set(key, value),
      remove: (key) => void storage.delete(key),
    },
    request: async ({ url }): Promise<HostReply> => {
      asked.push(url);
      const reply = await replies[url];
      if (reply instanceof Error) throw reply;
      return { status: 200, text: JSON.stringify(reply ?? { s: 1 }) };
    },
  });
  services.gameCfg = { loginURI: 'login', formKey: 'key', version: '1', channel: '1' };
  loginState.accountData = noAccount();
  LoginUtil.GameMain = undefined;
  adapter = new PlatformAdapter();
  vi.spyOn(adapter, 'loginSdk').mockResolvedValue(undefined);
  page.platform = adapter;
  choosePlatform('');
});
afterEach(() => {
  LoginUtil.closeLoginViews();
  setHost(realHost);
  delete page.platform;
  delete page.gameStar;
  clock.system();
  vi.restoreAllMocks();
});

const tap = (part: Container) => part.emit('pointertap', {} as never);
const tip = () => LoginUtil.getOpenView<LoginTip>('LoginTip');
const tipText = () => tip()?.contLb.text;
const shown = async () => {
  await vi.waitFor(() =>
    expect(LoginUtil.isViewOpen('LoginView') || LoginUtil.isViewOpen('LoginTip')).toBe(true),
  );
  return LoginUtil.getOpenView<LoginView>('LoginView')!;
};
const signIn = () => {
  LoginUtil.loginSDKRes({ acc: 'a', pwd: 'p' });
  return shown();
};

it('a tap tries a server that was down again, and leads to the login screen', async () => {
  replies.login = new Error('down');
  await signIn();
  expect(tipText()).toBe('登录账号服失败!请点击任意地方重试...');
  replies.login = welcome;
  tap(tip()!);
  expect((await shown()).lastserver.text).toBe('青云');
  expect([LoginUtil.isViewOpen('LoginTip'), LoginUtil.accountData.token]).toEqual([false, 't']);
});

it('a refused player signs in at the channel again', async () => {
  replies.login = { s: 1 };
  await signIn();
  tap(tip()!);
  expect(adapter.loginSdk).toHaveBeenCalledOnce();
  expect(asked).toEqual(['login']);
});

it.each([
  [undefined, '暂未开服!请点击任意地方重试...'],
  ['<b>明日</b>开服', '明日开服'],
])('without an open server the player reads why', async (serverNullTip, text) => {
  replies.login = { s: 0, r: { uid: 'u', serverNullTip } };
  await signIn();
  expect([tipText(), LoginUtil.accountData.account]).toEqual([text, '']);
  // A text that says nothing of a tap anywhere waits for the button.
  tap(serverNullTip ? tip()!.okBtn : tip()!);
  await vi.waitFor(() => expect(asked).toEqual(['login', 'login']));
});

it('a quick second tap on a tip that has gone does not start the game below it', async () => {
  const start = vi.spyOn(await signIn(), 'doLoginGame').mockImplementation(() => {});
  LoginUtil.openView('LoginTip', LoginUtil.tr(1), true);
  const touches = new Touches(stage.parent!);
  for (const [pause, starts] of [
    [2000, 0],
    [200, 0],
    [600, 1],
  ] as const) {
    clock.advance(pause);
    touches.tap(360, 985);
    expect(start).toHaveBeenCalledTimes(starts);
  }
});

it('a channel that fails to sign the player in says so, and can be asked again', async () => {
  vi.mocked(adapter.loginSdk).mockRejectedValueOnce(new Error('no host'));
  await LoginUtil.loginSDKReq();
  expect(tipText()).toBe('登陆SDK失败');
  tap(tip()!.okBtn);
  expect([tip(), vi.mocked(adapter.loginSdk).mock.calls.length]).toEqual([undefined, 2]);
  LoginUtil.loginSDKRefused('late');
  await signIn();
  expect(tip()).toBeUndefined();
});

it("whoever starts with the host's button keeps one when the server is closed", async () => {
  adapter.spliceArr(FunctionID.LOGIN_AUTHORIZATION);
  const fireEvent = vi.spyOn(adapter, 'fireEvent');
  const view = await signIn();
  LoginUtil.accountData.lastServer = { id: 2, label: '3', tips: '十点开服' };
  view.updateView();
  clock.advance(16);
  expect(view.loginGame.visible).toBe(false);
  const [, authorized, receiver, ...place] = fireEvent.mock.calls.find(
    ([type]) => type === 'createAuthButton',
  )!;
  expect(place.slice(0, 2)).toEqual([235.5, 947]);
  const destroy = vi.fn();
  adapter.authButton = { style: { left: 0 }, destroy };
  (authorized as () => void).call(receiver);
  expect([tipText(), view.loginGame.visible]).toEqual(['十点开服', true]);
  view.checkBool = false;
  adapter.spliceArr(FunctionID.TIPS_AGE);
  view.loginGame.visible = false;
  (authorized as () => void).call(receiver);
  expect([tipText(), view.loginGame.visible]).toEqual(['请先阅读并同意用户协议', true]);
  expect([destroy.mock.calls.length, adapter.authButton]).toEqual([1, undefined]);
});

it('a host that says too late that the player has to authorize lays no button over a start that goes on', async () => {
  const view = await signIn();
  adapter.switchFeature('LOGIN_AUTHORIZATION', true);
  const fireEvent = vi.spyOn(adapter, 'fireEvent');
  view.checkBool = true;
  page.gameStar = vi.fn();
  view.doLoginGame();
  clock.advance(16);
  expect(page.gameStar).toHaveBeenCalledOnce();
  expect(fireEvent.mock.calls.map(([type]) => type)).not.toContain('createAuthButton');
});

it.each([
  ['the server has them', 'TIPS_AGE', '1', '', true],
  ['this channel has none', 'TIPS_AGE', '38', '', false],
  ['the channel shows them itself', 'SHOWUSERAGREE', '1', 'openAgreementTip', true],
  ['nobody has them', 'SHOWUSERAGREE_BTN', '1', '', false],
] as const)('a button leads to the age tips where there are some: %s', async (...row) => {
  const [, feature, channel, handled, isShown] = row;
  services.gameCfg.channel = channel;
  adapter.switchFeature(feature, true);
  vi.spyOn(adapter, 'handles').mockImplementation((type) => type === handled);
  expect((await signIn()).agreementConfigBtn.visible).toBe(isShown);
});

it.each([false, true])(
  'an agreement is shown, unless the login has closed before it comes: %s',
  async (closes) => {
    replies['/action/user/getChannelExpand'] = { s: 0, r: { privacy_policy: 'one#@#@two' } };
    const { protocolView } = await signIn();
    const opening = protocolView.open('privacy_policy');
    if (closes) LoginUtil.closeLoginViews();
    await opening;
    clock.advance(100);
    expect([protocolView.visible, protocolView.gpList.children.length > 0]).toEqual([!closes, !closes]);
  },
);

it('what comes late does not take the place of what the player reads', async () => {
  const { protocolView } = await signIn();
  let bring = (_reply: unknown) => {};
  const path = '/action/user/getChannelExpand';
  replies[path] = new Promise((resolve) => {
    bring = resolve;
  });
  const first = protocolView.open('user_agreement');
  replies[path] = { s: 0, r: { privacy_policy: 'short' } };
  await protocolView.open('privacy_policy');
  bring({ s: 0, r: { user_agreement: 'long' } });
  await first;
  expect(protocolView.panel.title).toBe('隐私条款');
});

it('whoever signs in anew meanwhile gets the new account alone', async () => {
  let answer = (_: unknown) => {};
  replies.login = new Promise((resolve) => {
    answer = resolve;
  });
  LoginUtil.loginSDKRes({ acc: 'first' });
  replies.login = { s: 0, r: { ...welcome.r, uid: 'second' } };
  await signIn();
  answer(welcome);
  await vi.waitFor(() => expect(asked.length).toBeGreaterThan(1));
  expect(LoginUtil.accountData.account).toBe('second');
});

it('the reason of a kick-out stays until the player acts, who then signs in again', async () => {
  loginState.accountData.isERROR102 = true;
  LoginUtil.openView('LoginTip', LoginUtil.tr(2));
  LoginUtil.openView('LoginTip', LoginUtil.tr(1));
  expect(tipText()).toBe('账号已在其他设备登录');
  tap(tip()!);
  expect(tip()).toBeDefined();
  tap(tip()!.okBtn);
  expect([tip(), vi.mocked(adapter.loginSdk).mock.calls.length]).toEqual([undefined, 1]);
});

it('when another account signs in, all screens of the old one go, except for why its session ended', async () => {
  replies['notice'] = { s: 0, r: 'welcome' };
  services.gameCfg.noticeURI = 'notice';
  const view = await signIn();
  await view.doOpenNotice();
  LoginUtil.openView('LoginServer');
  LoginUtil.openView('LoginTip', 'no connection');
  const open = () => Object.values(LoginViewIds).filter((id) => LoginUtil.isViewOpen(id));
  expect(open()).toHaveLength(4);
  await signIn();
  await vi.waitFor(() => expect(open()).toEqual(['LoginView']));
  LoginUtil.openView('LoginServer');
  services.login.leave();
  expect(open()).toEqual([]);
  loginState.accountData.isERROR102 = true;
  LoginUtil.openView('LoginTip', 'signed in elsewhere');
  services.login.leave();
  expect(open()).toEqual(['LoginTip']);
});

it('the game starts only with consent, which is remembered', async () => {
  adapter.spliceArr(FunctionID.SHOWUSERAGREE);
  page.gameStar = vi.fn();
  const view = await signIn();
  tap(view.loginGame);
  expect(tipText()).toBe('请先阅读并同意用户协议');
  tap(tip()!.okBtn);
  tap(view.checkGp);
  tap(view.checkGp);
  tap(view.loginGame);
  expect([tipText(), storage.get('checkBool')]).toEqual(['请先阅读并同意用户协议', 'true']);
  expect(page.gameStar).not.toHaveBeenCalled();

  LoginUtil.closeLoginViews();
  tap((await signIn()).loginGame);
  expect(page.gameStar).toHaveBeenCalledOnce();
});

it('a server under maintenance lets in white-listed accounts alone', async () => {
  page.gameStar = vi.fn();
  const view = await signIn();
  Object.assign(LoginUtil.accountData, { lastServer: { id: 2, label: '13' }, serverNullTip: '十点开服' });
  view.updateView();
  tap(view.loginGame);
  expect([tipText(), vi.mocked(page.gameStar).mock.calls.length]).toEqual(['十点开服', 0]);
  tap(tip()!.okBtn);
  Object.assign(LoginUtil.accountData, { lastServer: { id: 2, ne: '听雪', label: '3' }, serverNullTip: '' });
  view.updateView();
  tap(view.loginGame);
  expect(tipText()).toBe('听雪 维护中');
  tap(tip()!.okBtn);
  LoginUtil.accountData.isWhite = true;
  tap(view.loginGame);
  expect([tip(), vi.mocked(page.gameStar).mock.calls.length]).toEqual([undefined, 1]);
});

it('the loading screen says how far the start is, and gives the button back when it failed', async () => {
  services.gameCfg.bgPathLoad = 'cover.jpg';
  const view = await signIn();
  tap(view.loginGame);
  const seen = () => [view.loginGame, view.loadGroup, view.dqdt2].map(({ visible }) => visible);
  expect(seen()).toEqual([false, true, true]);
  const texts = [0, 1, 4, 5].map((state) => {
    Object.assign(LoginUtil, { loadingState: state, loadResStr: '3/7' });
    clock.advance(16);
    return view.lbPro.text;
  });
  expect(texts).toEqual(['加载游戏文件', '加载配置', '请求游戏数据', '3/7']);
  clock.advance(16 * 16);
  expect(view.redPb.value).toBe(600);
  clock.advance(32);
  expect(view.redPb.value).toBe(30);

  adapter.disableArray.push(FunctionID.IOS_DEMAND);
  LoginUtil.loadingState = 2;
  clock.advance(16);
  expect(view.lbPro.text).toBe('渡劫中，请稍后...');

  view.visibleReset();
  expect(seen()).toEqual([true, false, false]);
  const entry = { loginToServer: vi.fn(), selectServer: vi.fn() };
  LoginUtil.GameMain = entry as unknown as GameEntry;
  tap(view.loginGame);
  expect(entry.loginToServer).toHaveBeenCalledOnce();
});

it('who refuses the terms may think again', async () => {
  adapter.spliceArr(FunctionID.SHOWUSERAGREE, FunctionID.USER_POPUP);
  const { consentView, checkBp2 } = await signIn();
  const read = () => [consentView.titleLb.text, consentView.refuseBtn.label, consentView.agreeBtn.label];
  expect(read()).toEqual(['用户协议和隐私政策', '拒绝', '同意']);
  tap(consentView.refuseBtn);
  expect(read()).toEqual(['温馨提示', '取消', '继续']);
  tap(consentView.refuseBtn);
  tap(consentView.agreeBtn);
  expect([consentView.visible, checkBp2.visible, storage.get('checkBool')]).toEqual([false, true, 'true']);
});

it('an app that is too old is stopped with the reason', async () => {
  replies['/action/user/getChannelExpand'] = { s: 0, r: { android_min: '20', android_tips: '请更新' } };
  services.gameCfg.androidCode = '15';
  await signIn();
  await vi.waitFor(() => expect(tipText()).toBe('请更新'));
  LoginUtil.closeLoginViews();
  services.gameCfg.androidCode = '20';
  await signIn();
  await vi.waitFor(() => expect(asked.at(-1)).toContain('getChannelExpand'));
  expect(tip()).toBeUndefined();
});

it('the server list shows roles and states, and picking a server chooses it', async () => {
  const servers = Array.from({ length: 12 }, (_, index) => ({
    id: index + 1,
    ne: `s${index + 1}`,
    label: '1',
  }));
  Object.assign(servers[0]!, { label: '3' });
  const rl = [{ sid: 1, name: '云', lv: 9 }];
  replies.login = { s: 0, r: { gsl: servers, newServer: servers[11], preSid: 1, rl } };
  const view = await signIn();
  tap(view.imgLast);
  const list = LoginUtil.getOpenView<LoginServer>('LoginServer')!;
  list.validateNow();
  expect(list.tabList.items.items).toMatchObject([
    { name: '我的服务器' },
    { name: '最新服' },
    { name: '11-20服' },
    { name: '1-10服', isLast: true },
  ]);
  const row = (index: number) => {
    const { iconImg, lvLb, nameLb } = list.serverList.cellAt(index) as LoginServerItem;
    return [iconImg.source, lvLb.text, nameLb.text];
  };
  expect(row(0)).toEqual(['dl_img_wh_png', 'lv.9', '云']);
  list.showGroup(2);
  list.validateNow();
  expect(row(0)).toEqual(['dl_img_hb_png', '', '']);
  tap(list.serverList.cellAt(1)!);
  expect([view.lastserver.text, LoginUtil.isViewOpen('LoginServer')]).toEqual(['s12', false]);
});

it('a newcomer sees the notice by itself, also when it can only be had later', async () => {
  services.gameCfg.noticeURI = 'notice';
  replies = {
    login: { s: 0, r: { ...welcome.r, isFirst: true } },
    notice: { s: 1 },
    '/action/user/getGameConfigStatus': { s: 0, r: 1 },
  };
  await signIn();
  await vi.waitFor(() => expect(asked).toContain('notice'));
  replies.notice = { s: 0, r: '今日开服' };
  LoginUtil.openView('LoginView');
  await vi.waitFor(() => expect(LoginUtil.isViewOpen('LoginNotice')).toBe(true));
});

it('a tap that lands as a text comes up does not close it unread', async () => {
  services.gameCfg.noticeURI = 'notice';
  replies.notice = { s: 0, r: '今日开服' };
  replies['/action/user/getChannelExpand'] = { s: 0, r: { privacy_policy: '条款' } };
  const login = await signIn();
  const touches = new Touches(stage.parent!);
  const stays = async (opening: Promise<void>, isOpen: () => boolean) => {
    await opening;
    return [200, 600].map((pause) => {
      clock.advance(pause);
      touches.tap(360, 20);
      return isOpen();
    });
  };
  expect(await stays(login.doOpenNotice(), () => LoginUtil.isViewOpen('LoginNotice'))).toEqual([true, false]);
  const { protocolView } = login;
  clock.advance(2000);
  expect(await stays(protocolView.open('privacy_policy'), () => protocolView.visible)).toEqual([true, false]);
});

it('what opens over the login darkens the strips of a wide window too', () => {
  const shades = [
    LoginUtil.openView('LoginNotice', '今日开服'),
    LoginUtil.openView('LoginTip', '维护中'),
  ].map((view) => {
    view.setSize(720, 1280);
    view.validateNow();
    const { x = 0, width = 0 } = view.part<Rect>('bgShape') ?? {};
    return [x < -1000, x + width > 1720];
  });
  expect(shades).toEqual(Array(2).fill([true, true]));
});

it('a notice that comes late stays out of the game', async () => {
  services.gameCfg.noticeURI = 'notice';
  let bring = (_reply: unknown) => {};
  replies.notice = new Promise((resolve) => {
    bring = resolve;
  });
  const login = await signIn();
  const opened = login.doOpenNotice();
  LoginUtil.closeLoginViews();
  bring({ s: 0, r: '今日开服' });
  await opened;
  expect(LoginUtil.isViewOpen('LoginNotice')).toBe(false);
});
