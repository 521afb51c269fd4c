/*
 * Tests the channels against fake hosts, SDKs and app shells, and checks what reaches the two
 * sides: the logins, tips and toasts of the game, and the calls that the host was given. A test
 * puts the globals and the page configuration in place first and then opens a channel by name,
 * because the start of a channel already reads them. In the fakes, answers holds what a call gives
 * back, while slots holds the functions and values themselves. Many results come through promises,
 * so settle has to run before they are checked.
 */
import '@/login/loginScreens';
import { createHash } from 'node:crypto';
import { Container, DOMAdapter, Texture } from 'pixi.js';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  endGame,
  game,
  nativeShell,
  openChannel,
  order,
  play,
  reply,
  settle,
  standIn,
  startGame,
} from '@test/channels';
import { clock } from '@/engine/clock';
import { host, setHost } from '@/engine/host/host';
import { resources } from '@/engine/loader/resources';
import { stage } from '@/engine/Stage';
import { loginState } from '@/framework/loginState';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import type { Feature } from './ChannelSettings';
import { FireEventType } from './FireEventType';
import { FunctionID } from './FunctionID';
import type { MiniGamePlatform } from './MiniGamePlatform';
import type { PlatformAdapter } from './PlatformAdapter';
import { page } from './page';
import { RecordConst } from './RecordConst';

/**
 * One spy for the whole file, which lets the tests count how often the game was left.
 */
const leave = vi.fn();
/**
 * A successful answer to a login: player('yun') should appear among the game's logins as { acc:
 * 'yun' }.
 */
const player = (acc: string) => ({ statusCode: 0, loginParams: { acc } });
/**
 * Reads several features at once, in the given order, so that one comparison covers them all.
 */
const states = (adapter: PlatformAdapter, features: Feature[]) =>
  features.map((feature) => adapter.enableFunc(FunctionID[feature]));

beforeEach(() => {
  startGame();
  // The spy outlives a test, so without this the counts would run on from one test to the next.
  leave.mockClear();
  // The real function would leave the running game; here it is enough to know that it was called.
  vi.spyOn(services.login, 'leave').mockImplementation(leave);
});
afterEach(endGame);

// The columns are the channel, the page configuration, the features that must be on and those that
// must be off. The channel number occurs as a number and as text, and both have to match the
// settings. In the first row channel 47 turns IS_WECHAT_ATTENTION off, and checkBp turns the two
// features of the third column on.
it.each<[string, Record<string, unknown>, on: Feature[], off: Feature[]]>([
  [
    'xunlu',
    { channel: 47, checkBp: 1 },
    ['SHOWUSERAGREE', 'USER_POPUP'],
    ['IS_WECHAT_ATTENTION', 'TIPS_AGE'],
  ],
  ['xunlu', { channel: '32' }, ['TIPS_AGE'], ['VIDEO_BTN', 'SHOWUSERAGREE']],
  ['qqxcx', { channel: '42' }, ['QQ_ACTIVITY_CTRL', 'SHARE'], ['SHOWUSERAGREE_BTN', 'QQ_PROGRAM_ENTER']],
  ['qqxcx', { channel: '1' }, ['SHOWUSERAGREE_BTN', 'QQ_PROGRAM_ENTER'], ['QQ_ACTIVITY_CTRL', 'SHARE']],
  ['xl', { channel: '63' }, ['CHECK_WORD', 'SHARETOFRIEND'], ['BINGNINGLE', 'GET_BOX_LIST']],
  ['voskmar', { channel: '24' }, ['TIPS_AGE', 'ERROR102'], ['CHANGE_ACCOUNT', 'SHARE']],
  ['android', { channel: '1' }, ['SERVICE_BTN'], ['CHANGE_ACCOUNT']],
  ['android', { channel: '11' }, [], ['SERVICE_BTN']],
  ['fanti', {}, ['CHANGE_ACCOUNT'], ['LOGIN_AUTHORIZATION', 'SHOWUSERAGREE']],
])('%s with %j starts with its features', (name, configuration, on, off) => {
  services.gameCfg = configuration;
  // Needed by the qqxcx rows, whose init asks the host for AppPlatform: 'qq' switches
  // QQ_ACTIVITY_CTRL on for channel 42 and leaves it off for channel 1.
  standIn('qq').answers.getSystemInfoSync = { AppPlatform: 'qq' };
  const adapter = openChannel(name);
  // The expected list has as many true values as there are features on, followed by false for the
  // rest.
  expect(states(adapter, [...on, ...off])).toEqual([...on.map(() => true), ...off.map(() => false)]);
});

// On qqxcx the function belongs to channel 42, so channel 1 leaves the page without it, while
// xiaomi has it whatever the channel number.
it('a store page can make the login screen ask for consent again, on the channels that have it', () => {
  services.gameCfg.channel = '1';
  openChannel('qqxcx');
  expect(page.clearCache).toBeUndefined();
  const adapter = openChannel('xiaomi');
  adapter.saveLocalData('checkBool', true);
  adapter.saveLocalData('collect', 1);
  page.clearCache!();
  // The consent is gone and the other value is kept. It was saved as the number 1 and comes back
  // as text.
  expect([adapter.getLocalDataByKey('checkBool'), adapter.getLocalDataByKey('collect')]).toEqual([
    undefined,
    '1',
  ]);
});

describe('the web bridge', () => {
  it('is one of two sources of a login, of which the first counts', async () => {
    const bridge = standIn('zorbSDK', true);
    bridge.answers.login = player('bridge');
    // The page hands its record over at once, within the call. The bridge offers a login too, and
    // the check below wants no second entry from it.
    vi.stubGlobal('__loading', (take: (record: object) => void) => take(player('page')));
    await openChannel('h5').loginSdk();
    expect(game.logins).toEqual([{ acc: 'page' }]);
  });

  it('changes accounts inside the small app, and loads the page anew outside', async () => {
    const bridge = standIn('zorbSDK', true);
    const reload = vi.fn();
    vi.stubGlobal('location', { reload });
    const adapter = openChannel('h5');
    // Without the mark the page is loaded anew and the game is not left.
    await adapter.fireEvent(FireEventType.CHANGEACCOUNT);
    expect([reload.mock.calls.length, leave.mock.calls.length]).toEqual([1, 0]);
    // The mark stands for the small app. From here on the bridge changes the account, so the count
    // of reloads stays at 1 while the game is left once and gets the new login.
    adapter.mark = true;
    bridge.answers.changeAccountWithParams = player('other');
    await adapter.fireEvent(FireEventType.CHANGEACCOUNT);
    await settle();
    expect([reload.mock.calls.length, leave.mock.calls.length, game.logins]).toEqual([
      1,
      1,
      [{ acc: 'other' }],
    ]);
  });

  it('takes the account that its own centre has signed in, and drops the login that was under way', async () => {
    const bridge = standIn('zorbSDK', true);
    let answer = (_: unknown) => {};
    // Keeps the login of the bridge open until the test calls answer, so that the account of the
    // centre can come in between.
    bridge.answers.login = new Promise((resolve) => {
      answer = resolve;
    });
    void openChannel('h5').loginSdk();
    // Finds the function that the channel registered with the bridge's on; it is the third entry,
    // after the call's name and the event's.
    const [, , hear] = bridge.calls.find(([call]) => call === 'on') as [
      string,
      string,
      (event: object) => void,
    ];
    // The status is written after the spread, so 4 replaces the 0 that player puts in.
    hear({ ...player('centre'), statusCode: 4 });
    // Comes too late: the account of the centre is in, and this login must not be added or take
    // its place.
    answer(player('late'));
    await settle();
    expect(game.logins).toEqual([{ acc: 'centre' }]);
    // The same event without an account signs nobody in and gives a tip instead.
    hear({ statusCode: 4 });
    expect([game.logins.length, game.tips]).toEqual([1, ['登陆SDK失败']]);
  });

  it('says how a payment ended only when it knows', async () => {
    const bridge = standIn('zorbSDK', true);
    const adapter = openChannel('h5');
    const ends: unknown[] = [];
    // No answer gives false and no toast, as nothing is known. Status 0 and status 1 both give
    // true, with a toast for a payment that succeeded and one for a payment that did not.
    for (const answer of [undefined, { statusCode: 0 }, { statusCode: 1 }]) {
      bridge.answers.recharge = answer;
      ends.push(await adapter.pay(reply, order));
    }
    expect([ends, game.toasts]).toEqual([
      [false, true, true],
      ['支付成功', '支付未完成'],
    ]);
  });

  it('missing, says what is wrong', async () => {
    // No bridge was set up in this test, so the login ends with a tip that the client is absent or
    // too old.
    await openChannel('h5').loginSdk();
    expect(game.tips).toEqual(['SDK客户端没有安装或者版本太低']);
  });

  it('answers whether the account is verified; no answer counts as no', async () => {
    const bridge = standIn('zorbSDK', true);
    const adapter = openChannel('h5');
    const ask = async () => [
      await adapter.fireEvent(FireEventType.CHECKREALNAMEAUTH),
      await adapter.fireEvent(FireEventType.CHECKBINDPHONE),
    ];
    // An age of 30 counts as verified, and status 1 as a bound phone.
    Object.assign(bridge.answers, { checkRealNameAuth: { age: 30 }, checkBindPhone: { statusCode: 1 } });
    expect(await ask()).toEqual([true, true]);
    const lost = () => Promise.reject(new Error('lost'));
    // Both calls now fail with a rejected promise. This must come out as false rather than as an
    // error, and replace the true remembered from the first round.
    Object.assign(bridge.slots, { checkRealNameAuth: lost, checkBindPhone: lost });
    expect([await ask(), adapter.getIsRealName(), adapter.getIsBind()]).toEqual([
      [false, false],
      false,
      false,
    ]);
  });
});

describe("the maker's apps", () => {
  it('log no word of what they are told and tell', async () => {
    const shell = nativeShell();
    const adapter = openChannel('android');
    // cp_ext arrives as an object and must reach the login as JSON text, while userId becomes uid.
    shell.call('sdkLoginRes', '{"userId":1,"tokenid":"secret","cp_ext":{"a":1}}');
    // Broken on purpose: text that cannot be parsed must not end up in a log either.
    shell.call('sdkLoginRes', '{"tokenid":"secret"');
    shell.call('getAgreementConfig', 'secret');
    adapter.pay({ s: 0, r: { cpSign: 'secret' } }, order);
    adapter.copyToClipboard('secret');
    expect(game.logins).toEqual([expect.objectContaining({ uid: 1, cp_ext: '{"a":1}' })]);
    // Gathers the arguments of all calls to the three log functions, so a leak through any of them
    // would be seen.
    const logged = [console.debug, console.warn, console.error].flatMap((log) => vi.mocked(log).mock.calls);
    // Shows that something was logged; without it the next check would also pass on an empty log.
    expect(logged.join()).toContain('recharge');
    expect(logged.join()).not.toContain('secret');
  });

  it('bring a login back that was closed without a word, at a tap and not at every tap', async () => {
    const shell = nativeShell();
    // Catches the listener instead of attaching it, so the test can tap by calling it.
    const listen = vi.fn();
    vi.stubGlobal('addEventListener', listen);
    services.gameCfg.onLoginCancel = true;
    const adapter = openChannel('android');
    await adapter.loginSdk();
    const [[, click]] = listen.mock.calls as [[string, () => void]];
    // Moves the clock on, taps, and returns how many prompts there have been in all, so the
    // numbers below add up over the taps.
    const promptsAfter = (milliseconds: number) => {
      clock.advance(milliseconds);
      click();
      return shell.told().filter(([message]) => message === 'changeAccount').length;
    };
    // A tap after 100 ms brings no prompt, one 2000 ms later does. The next after 100 ms adds
    // none, and the one after 2000 ms makes it two.
    expect([100, 2000, 100, 2000].map(promptsAfter)).toEqual([0, 1, 1, 2]);
    // With somebody signed in, a tap leaves the count at 2 however long it has been.
    shell.call('sdkLoginRes', '{"userId":1}');
    expect(promptsAfter(2000)).toBe(2);
    // After a sign-out taps count again, which brings the third prompt.
    shell.call('logout');
    expect(promptsAfter(2000)).toBe(3);
    // The account server may want a new login of who has been signed in.
    shell.call('sdkLoginRes', '{"userId":1}');
    // Asking for a login again makes taps count once more, although the app has just reported an
    // account.
    await adapter.loginSdk();
    expect(promptsAfter(2000)).toBe(4);
  });

  it('leave the game for another account, with a button until somebody has signed in', async () => {
    const shell = nativeShell();
    const adapter = openChannel('android');
    // The stage may hold other things, so the button is found by the difference from this count.
    const before = stage.children.length;
    await adapter.fireEvent(FireEventType.CHANGEACCOUNT);
    await adapter.fireEvent(FireEventType.CHANGEACCOUNT);
    // Two changes leave the game twice but put up a single button.
    expect([leave.mock.calls.length, stage.children.length]).toEqual([2, before + 1]);
    // Two prompts came from the events above, and the tap on the button adds the third.
    stage.children.at(-1)!.emit('pointertap', {} as never);
    expect(shell.told().filter(([message]) => message === 'changeAccount')).toHaveLength(3);
    // A login takes the button off the stage.
    shell.call('sdkLoginRes', '{"userId":1}');
    expect(stage.children).toHaveLength(before);
  });

  it('answer whoever has asked by then with one word, and remember it', async () => {
    const shell = nativeShell();
    const adapter = openChannel('ios');
    // Both questions are open before the app answers, and its single word has to settle the two of
    // them.
    const answers = [1, 2].map(() => adapter.fireEvent(FireEventType.CHECKBINDPHONE));
    shell.call('checkBindPhoneRes', '1');
    // The answer is remembered for the phone alone; whether the name is verified stays false.
    expect([await Promise.all(answers), adapter.getIsBind(), adapter.getIsRealName()]).toEqual([
      [true, true],
      true,
      false,
    ]);
  });

  it('bring the account of a test build back when they sign the player out, and let him play on', () => {
    // The account that the test build signs in with comes from the page configuration, and has to
    // be there before the sign-out.
    Object.assign(services.gameCfg, { testAccount: 'yun', testPassword: '1' });
    const shell = nativeShell();
    openChannel('iosOrvaneTest');
    // The sign-out leaves the game once and signs the test account in again without asking the
    // app.
    shell.call('logout');
    expect([leave.mock.calls.length, game.logins]).toEqual([1, [{ acc: 'yun', pwd: '1' }]]);
    // He has closed the login for another account.
    shell.call('sdkLoginRes');
    expect([game.tips, game.toasts]).toEqual([[], ['登陆SDK失败']]);
  });

  it('sign nobody in at a test build without an account of its own', async () => {
    nativeShell();
    // Without the two entries there is no record to sign in with, so the login is refused and the
    // console names the entry that is wanted.
    await openChannel('iosOrvaneTest').loginSdk();
    expect([game.logins, game.tips]).toEqual([[], ['登陆SDK失败']]);
    expect(console.error).toHaveBeenCalledWith('the page configuration has no "testAccount"');
  });
});

it('a store that has to be started first signs nobody in before, and is started again after a failure', async () => {
  const store = standIn('ucGameSDK');
  // Makes the start fail. The login then ends with a tip, and the store's own login is never
  // called.
  store.answers.init = { statusCode: 1 };
  store.answers.login = player('yun');
  const adapter = openChannel('uc');
  await adapter.loginSdk();
  expect([store.given('login'), game.tips]).toEqual([[], ['登陆SDK失败']]);
  // Without an answer set, the fake store reports success. The second login passes only if the
  // channel has dropped the failed start and asks init again.
  delete store.answers.init;
  await adapter.loginSdk();
  expect(game.logins).toEqual([{ acc: 'yun' }]);
});

describe('the box of mini-games', () => {
  it('lets only texts through that it accepts, and asks for a new login when the old one is over', async () => {
    const box = standIn('mgsdk');
    const adapter = openChannel('box');
    page.loginData = { acc: 'yun' };
    const done = vi.fn();
    // Three codes in a row must give one call of done, one toast and one login between them, so no
    // code may fall through to the outcome of another.
    for (const code of [0, 5, 12001]) {
      box.answers.msgSecCheck = { code };
      await adapter.fireEvent(FireEventType.CHECK_WORD, done, '云', 1);
      await settle();
    }
    expect(box.given('msgSecCheck')[0]).toEqual([{ content: '云', scene: 1 }]);
    expect([done.mock.calls.length, game.toasts, game.logins.length]).toEqual([1, ['内容含有敏感词'], 1]);
  });

  it('says after every update whether stores review the game', async () => {
    const box = standIn('mgsdk');
    const adapter = openChannel('box');
    // A value of 0 turns the review feature on and 1 turns it off, as the checks below follow it.
    box.answers.pswitch = { is_shield: 0 };
    await play(adapter);
    // A single play brings three reports and four questions about the review.
    expect([box.given('report').length, box.given('pswitch').length]).toEqual([3, 4]);
    const [[report], [query]] = [box.given('report')[0]!, box.given('pswitch')[0]!];
    // The keys are joined to text, so their order is checked along with their names.
    expect([report, query].map((record) => Object.keys(record as object).join())).toEqual([
      'roleid,rolename,rolelevel,viplevel,serverid,servername,type,online_minute,game_levels',
      'roleid,rolename,serverid,rolelevel,servername,rolevip,rolepower',
    ]);
    expect(states(adapter, ['WEIXIN_EXAMINE_VERIFY_SERVER'])).toEqual([true]);
    // Takes the function itself away. Without an answer the feature keeps its last state, here
    // true.
    box.slots.pswitch = undefined;
    await play(adapter);
    expect(states(adapter, ['WEIXIN_EXAMINE_VERIFY_SERVER'])).toEqual([true]);
    // Removes the override, so the function is back and gives what answers holds.
    delete box.slots.pswitch;
    box.answers.pswitch = { is_shield: 1 };
    await play(adapter);
    expect(states(adapter, ['WEIXIN_EXAMINE_VERIFY_SERVER'])).toEqual([false]);
  });
});

describe('the traditional-Chinese channels', () => {
  // Works the digest out with Node's own crypto, so the signatures are checked against a second
  // implementation.
  const digest = (text: string) => createHash('md5').update(text).digest('hex');
  // Date.UTC gives milliseconds; the signatures and the ts field carry seconds.
  const second = Date.UTC(2024, 2, 5, 4) / 1000;

  // The signed text is built from the encoded key, the encoded user, the second, the item and the
  // role: 'p1' and '11' make 'p111'. The space and the slash show that the first two are escaped
  // before signing. Channel 7 leaves item and role out.
  it.each([
    ['1', `key%20a%2F1${second}p111`],
    ['7', `key%20a%2F1${second}`],
    ['6', `key%20a%2F1${second}p111`],
  ])('sign a payment on channel %s', (channel, signed) => {
    const gotopay = vi.fn();
    vi.stubGlobal('gotopay', gotopay);
    services.gameCfg = { channel, payKey: 'key ', user_id: 'a/1', game_id: 2 };
    openChannel('fantiH5').pay(reply, order);
    const [sent] = gotopay.mock.calls[0]!;
    // Channel 6 sends its record as JSON packed in base64, which has to be opened before the
    // fields can be compared.
    const record = channel === '6' ? JSON.parse(Buffer.from(sent, 'base64').toString()) : sent;
    expect(record).toMatchObject({ sign: digest(signed), ts: String(second), item_id: 'p1', role_id: '11' });
    // The packed record goes without a price, and the other two channels send one.
    expect('pay_money' in record).toBe(channel !== '6');
  });

  it('refuse a payment that they cannot sign or have no price for', () => {
    const gotopay = vi.fn();
    vi.stubGlobal('gotopay', gotopay);
    const adapter = openChannel('fantiH5');
    // There is no payKey yet, so this payment cannot be signed.
    adapter.pay(reply, order);
    services.gameCfg.payKey = 'key';
    // The key is there now, but no price can be read from these params, so it is refused with the
    // same toast.
    adapter.pay({ s: 0, r: { params: 'broken' } }, order);
    expect([gotopay.mock.calls, game.toasts]).toEqual([[], ['充值失败!', '充值失败!']]);
    // Packed payments go without a price.
    services.gameCfg.channel = '6';
    adapter.pay({ s: 0, r: { params: '{}' } }, order);
    expect(gotopay).toHaveBeenCalledOnce();
  });

  it('report roles to their service, a level at each update', async () => {
    const asked: URL[] = [];
    const posted: unknown[] = [];
    // Keeps the rest of the host and replaces what the test listens to: messages to other frames
    // and web requests.
    setHost({
      ...host(),
      frames: { post: (...message) => posted.push(message), listen: () => () => {} },
      request: async ({ url }) => {
        asked.push(new URL(url));
        return { status: 200, text: '{}' };
      },
    });
    services.gameCfg = { roleKey: 'key', roleURL: 'https://roles', user_id: 1, game_id: 2 };
    loginState.accountData.rl = [{ sid: 1, name: '云', lv: 1 }];
    const role = services.role.report;
    // The name holds characters with a meaning in a query. Unescaped, '&sign=1' would end the name
    // early and add a second sign.
    services.role.report = () => ({ ...role(), roleName: '云&sign=1 ' });
    const adapter = openChannel('fantiH5');
    await play(adapter);
    await adapter.fireEvent(FireEventType.UPDATEROLE, FireEventType.UPGRADEROLE);
    expect(asked).toHaveLength(4);
    expect(asked[0]!.pathname).toBe('/api/gameRole.php');
    // searchParams decodes the values, so the name has to come back exactly as the player wrote
    // it.
    const query = Object.fromEntries(asked[0]!.searchParams);
    expect(query).toMatchObject({
      role_name: '云&sign=1 ',
      sign: digest(`key1${second}`),
      ts: String(second),
    });
    // Four requests go out, but the surrounding page is told a single time.
    expect(posted).toEqual([[{ gameId: 2, type: 'gameRole_ad' }, '*']]);
  });

  it('count what new players do in the app', async () => {
    const app = standIn('TFsdk', true);
    services.gameCfg.growthFundId = 'fund';
    game.level = 9;
    // Code 0 is a purchase that went through, and code 1 further down is one that did not.
    app.answers.purchaseAsync = { code: 0 };
    const adapter = openChannel('fanti');
    await adapter.fireEvent('collect', 'LoadCompleted');
    await play(adapter);
    adapter.pay(reply, order);
    await settle();
    app.answers.purchaseAsync = { code: 1 };
    adapter.pay(reply, order);
    await settle();
    // The names stand in the order in which they were counted. The second payment fails and so
    // adds no further Purchase.
    expect(app.given('collect').map(([name]) => name)).toEqual([
      'LoadCompleted',
      'CompleteRegistration',
      'EnterGame',
      'LevelUp',
      'FirstDayLv',
      'Purchase',
      'CustomizeProduct',
    ]);
    expect(game.toasts).toEqual(['充值成功!', '充值失败!']);
  });
});

describe('mini-game hosts', () => {
  it('let the player in through a button of their own, in the right place', async () => {
    const mini = standIn('wx');
    const sdk = standIn('ShSdk', true);
    let tap = (_: object) => {};
    const destroy = vi.fn();
    // The host's window is half the size of the stage, so places on the stage have to be halved:
    // left 100 becomes 50, and a width of 249 becomes 124.5.
    mini.answers.getSystemInfoSync = { windowWidth: stage.width / 2, windowHeight: stage.height / 2 };
    mini.answers.createUserInfoButton = {
      style: {},
      destroy,
      // Keeps the channel's handler, so that the test can play the player's tap with and without
      // consent.
      onTap: (tapped: typeof tap) => {
        tap = tapped;
      },
    };
    const adapter = openChannel('wx');
    adapter.switchFeature('LOGIN_AUTHORIZATION', true);
    const done = vi.fn();
    await adapter.fireEvent(FireEventType.CREATEAUTHBUTTON, done, {}, 100, 200, 249, 77, 'a.png', true);
    expect(mini.given('createUserInfoButton')[0]).toMatchObject([
      { image: 'res/a.png', style: { left: 50, top: 100, width: 124.5, height: 38.5 } },
    ]);
    // A tap without userInfo is a refusal, and the game must not hear of it as a success.
    tap({});
    expect(done).not.toHaveBeenCalled();
    tap({ userInfo: {} });
    expect([done.mock.calls.length, sdk.given('getUserInfo').length]).toEqual([1, 1]);
    // The consent switches off the feature that the test turned on above.
    expect(states(adapter, ['LOGIN_AUTHORIZATION'])).toEqual([false]);
    // Both are needed: the host's button is destroyed, and the adapter lets go of it so a new one
    // can be made.
    await adapter.fireEvent(FireEventType.DELETEAUTHBUTTON);
    expect([destroy.mock.calls.length, adapter.authButton]).toEqual([1, undefined]);
  });

  it('leave the start button alone until they know whether the player has authorized', async () => {
    // Channel 17 asks about the authorization in its init, so opening the channel is enough for
    // this test.
    services.gameCfg.channel = '17';
    standIn('ShSdk', true);
    const mini = standIn('wx');
    const ask = async () => {
      const adapter = openChannel('xl');
      await settle();
      return states(adapter, ['LOGIN_AUTHORIZATION']);
    };
    // An answer without the consent is a clear no, which turns the feature on.
    mini.answers.getSetting = { authSetting: {} };
    expect(await ask()).toEqual([true]);
    // The host cannot say now. An unknown state has to leave the feature off, unlike the empty
    // answer above.
    mini.slots.getSetting = ({ fail }: { fail(error: object): void }) => fail({});
    expect(await ask()).toEqual([false]);
  });

  it('play one piece of music at a time', () => {
    const heard: string[] = [];
    standIn('wx').slots.createInnerAudioContext = () => ({
      play() {
        // Written as a method, so that this is the audio object and the text shows the address and
        // loop it has when it starts.
        heard.push(`${this.src} ${this.loop}`);
      },
      stop: () => heard.push('stop'),
      src: '',
      loop: false,
    });
    services.gameCfg.resURL = 'r/';
    const adapter = openChannel('wx');
    const player = { play: vi.fn() };
    for (const name of ['base1_mp3', 'fight_mp3']) adapter.playBg(name, player);
    // The name base1_mp3 becomes a path ending in base1.mp3. That piece repeats and fight does
    // not, and the first is stopped before the second begins.
    expect(heard).toEqual(['r/resource/sounds/base1.mp3 true', 'stop', 'r/resource/sounds/fight.mp3 false']);
    // The game's own player must stay silent, or two pieces would sound together.
    expect(player.play).not.toHaveBeenCalled();
  });

  it('show a button for customer service and take it away', async () => {
    const destroy = vi.fn();
    const sdk = standIn('ttGameSDK');
    sdk.answers.createContactButton = { onTap() {}, destroy };
    const adapter = openChannel('douyin');
    // The event works as a switch: the first makes a button, the second takes it away without
    // making another, and the third makes the second one.
    for (const shown of [1, 1, 2]) {
      await adapter.fireEvent(FireEventType.TT_KEFU);
      expect(sdk.given('createContactButton')).toHaveLength(shown);
    }
    expect(destroy).toHaveBeenCalledOnce();
  });

  it('hear how far a start has come, if they want to', async () => {
    const sdk = standIn('ShSdk', true);
    standIn('wx');
    sdk.slots.sdkInterface = {};
    const adapter = openChannel('xl');
    const record = (point: number) => adapter.fireEvent(FireEventType.NEWHAND_RECORD_POINT, point);
    // The SDK offers no dataPlacement yet, so this point is not sent, nor is it made up for later.
    await record(RecordConst.ENTER_HOME);
    sdk.slots.sdkInterface = { dataPlacement: true };
    await record(RecordConst.ENTER_HOME);
    // This point has no number of its own, so it goes out with an empty record.
    await record(RecordConst.CONNECT_SERVER_SUCCESS);
    expect(sdk.given('dataPlacement')).toEqual([[{ action: 90500 }], [{}]]);
  });

  // The last two columns hold the arguments of the SDK call, first for a video asked for by event,
  // then by a screen. Channel 20 takes the scene's unit for the event and keeps the screen's own.
  // Channel 63 does the reverse: scene 4 has no unit, so it falls back on 'other'. Channel 1
  // passes no unit for the event.
  it.each([
    ['20', 1, ['one'], ['own']],
    ['63', 4, [], ['other']],
    ['1', 1, [], ['own']],
  ])('show the videos of channel %s', async (channel, scene, byEvent, byScreen) => {
    services.gameCfg = { channel, videoUnits: { 1: 'one', other: 'other' } };
    const sdk = standIn('ShSdk', true);
    standIn('wx');
    const adapter = openChannel('xl');
    expect(adapter.hasAdverts()).toBe(false);
    // The SDK names its services after the channel was opened, and hasAdverts has to notice it.
    sdk.slots.sdkInterface = { videoad: true };
    expect(adapter.hasAdverts()).toBe(true);
    await adapter.fireEvent(FireEventType.REWARDED_VIDEO_AD, vi.fn(), {}, scene);
    adapter.qqCreateVideoAd(vi.fn(), {}, 'own', scene);
    expect(sdk.given('rewardedVideoAd')).toEqual([byEvent, byScreen]);
  });

  it('draw the friends whom the player may invite', async () => {
    const messages: object[] = [];
    const canvas = DOMAdapter.get().createCanvas();
    vi.stubGlobal('WxgameOpenDataContext', () => ({
      canvas,
      postMessage: (message: object) => messages.push(message),
    }));
    standIn('ShSdk', true);
    const mini = standIn('wx');
    // Makes the host report a successful invitation to the function that it is given.
    mini.answers.onShareMessageToFriend = { success: true };
    const adapter = openChannel('xl');
    const before = stage.children.length;
    const invited = vi.fn();
    await adapter.fireEvent(FireEventType.OPEN_SHARETOFRIEND, [{ imgW: 9 }], invited, {});
    await settle();
    expect([stage.children.length, invited.mock.calls.length]).toEqual([before + 1, 1]);
    // The places for the pictures go first and the request for the list second.
    expect(messages).toEqual([
      { from_type: 'friendsPost', friendsPost: [{ imgW: 9 }] },
      { from_type: 'getFriendList' },
    ]);
    await adapter.fireEvent(FireEventType.CLOSE_SHARETOFRIEND);
    expect(stage.children).toHaveLength(before);
    await adapter.fireEvent(FireEventType.OPEN_SHARETOFRIEND, [], invited, {});
    // The host got its function at the first opening, and the second must not hand it another, or
    // one invitation would be told twice.
    expect(mini.given('onShareMessageToFriend')).toHaveLength(1);
  });

  // The second column holds what getSetting answers in turn. An empty entry means the player was
  // never asked, so the channel asks and then looks again, which takes a second entry. A false
  // goes to openSetting instead.
  it.each([
    ['allowed before', [{ scope: true }], 1, undefined],
    ['allowed now', [{}, { scope: true }], 1, undefined],
    ['not allowed', [{}, {}], 0, '请点击允许'],
    ['refused before', [{ scope: false }], 0, '请勾选彩签'],
  ])('add a colour sign that is %s', async (_case, settings, times, toast) => {
    const qq = standIn('qq');
    standIn('qqGameSDK');
    // The player opens the settings and still does not allow it, which leads to the toast of the
    // last row.
    qq.answers.openSetting = { authSetting: {} };
    qq.slots.getSetting = ({ success }: { success(answer: object): void }) => {
      // Takes one entry per call, so a row also limits how often the setting may be read.
      const { scope } = settings.shift() as { scope?: boolean };
      success({ authSetting: { 'scope.recentColorSign': scope } });
    };
    const done = vi.fn();
    await openChannel('qqxcx').fireEvent(FireEventType.ADD_COLOR_SIGN, done, {});
    expect([done.mock.calls.length, game.toasts[0]]).toEqual([times, toast]);
  });

  it('end the game once their cache is empty and the player has read so', async () => {
    const tt = standIn('tt');
    // The player confirms what he has read, and the host is then told to exit once.
    tt.answers.showModal = { confirm: true };
    (openChannel('douyin') as MiniGamePlatform & { clearCache(): void }).clearCache();
    await settle();
    expect(tt.given('exitMiniProgram')).toHaveLength(1);
  });
});

it("a channel's pictures lie under all screens until the login screen opens", async () => {
  vi.spyOn(resources, 'getResAsync').mockResolvedValue(Texture.WHITE);
  services.gameCfg = { resURL: 'r/', version: '3', bgPath: 'a.jpg', logoPath: 'b.png' };
  const adapter = openChannel('ios');
  const screens = new Container();
  screens.addChild(new Container(), new Container());
  await adapter.fireEvent(FireEventType.ANDROID_BGIMG, screens);
  // The same event again must neither load the pictures a second time nor add a second layer.
  await adapter.fireEvent(FireEventType.ANDROID_BGIMG, screens);
  // Two pictures are loaded although the channel names three, as the configuration has no zzPath.
  // The version goes into the address.
  expect(vi.mocked(resources.getResAsync).mock.calls).toEqual([
    ['r/resource/special/a.jpg?v=3'],
    ['r/resource/special/b.png?v=3'],
  ]);
  // The layer sits at index 1, between the two screens that were there, and holds both pictures.
  expect([screens.children.length, screens.children[1]!.children.length]).toEqual([3, 2]);
  // It covers the stage without being squeezed into it.
  await settle();
  // The white texture is square and the stage is taller than wide, so covering it takes the
  // stage's height in both directions.
  expect(screens.children[1]!.children[0]).toMatchObject({ width: stage.height, height: stage.height });
  // This point marks the login screen, and the layer is taken away with it.
  await adapter.fireEvent(FireEventType.NEWHAND_RECORD_POINT, RecordConst.OPEN_CREATE);
  expect(screens.children).toHaveLength(2);
});

it("an app's loading page stays until there is a picture to see, or the login screen", async () => {
  let bring = (_: unknown) => {};
  // Keeps the loading of a picture open until the test calls bring, so the moment before it can be
  // checked.
  vi.spyOn(resources, 'getResAsync').mockImplementation(
    () =>
      new Promise((resolve) => {
        bring = resolve as typeof bring;
      }),
  );
  const shell = nativeShell();
  // In the first round the picture arrives, in the second it does not and the login screen has to
  // end the wait.
  for (const hasPicture of [true, false]) {
    const adapter = openChannel('androidOrvaneTest');
    // The shell keeps what it was told in earlier rounds, so the checks count from here.
    const told = shell.told().length;
    await adapter.fireEvent(FireEventType.ANDROID_BGIMG, new Container());
    expect(shell.told()).toHaveLength(told);
    if (hasPicture) bring(Texture.WHITE);
    await settle();
    await adapter.fireEvent(FireEventType.NEWHAND_RECORD_POINT, RecordConst.OPEN_CREATE);
    // The page is hidden once, also in the round where both the picture and the login screen come.
    expect(shell.told().slice(told)).toEqual([['hideLoadPage', '']]);
  }
});

it.each([
  ['oppo', '1', 100],
  ['xl', '55', 85],
])('on %s, only stages taller than 1:2 get a band at the top, and screens begin below it', (...row) => {
  const [name, channel, bandHeight] = row;
  services.gameCfg.channel = channel;
  const adapter = openChannel(name);
  const { UI_Main, UI_Tips } = LayerManager;
  const seen = () => [UI_Tips.children.length, adapter.adapterTop, UI_Main.y, UI_Main.percentHeight];
  const height = vi.spyOn(stage, 'height', 'get');
  vi.spyOn(stage, 'width', 'get').mockReturnValue(720);
  // 720 by 1440 is exactly 1:2, which is not yet tall enough for a band.
  height.mockReturnValue(1440);
  adapter.adapterDeal();
  expect(seen()).toEqual([0, 0, 0, 100]);
  height.mockReturnValue(1500);
  adapter.adapterDeal();
  // The second call must not add a second band.
  adapter.adapterDeal();
  // Screens begin 5 above the lower edge of the band, at 95 or 80. What is left of 1500 is 93.66
  // or 94.66 percent, cut after two places and not rounded.
  expect(seen()).toEqual([1, bandHeight, bandHeight - 5, name === 'oppo' ? 93.66 : 94.66]);
  adapter.showAdapterImg(false);
  // The hidden band stays among the children but takes no room, so the screens get the full height
  // back.
  expect(seen()).toEqual([1, 0, 0, 100]);
  adapter.showAdapterImg(true);
  expect(UI_Main.y).toBe(bandHeight - 5);
  // A phone that is unfolded, and folded again, between two scenes.
  for (const [size, top] of [
    [1280, 0],
    [1500, bandHeight],
  ] as const) {
    height.mockReturnValue(size);
    stage.emit('resize');
    // At a height of 1280 the band's top is 0, and the maximum keeps the screens from moving to
    // -5.
    expect([adapter.adapterTop, UI_Main.y]).toEqual([top, Math.max(0, top - 5)]);
  }
  UI_Tips.removeChildren();
  height.mockReturnValue(1440);
  adapter.adapterDeal();
  expect(seen()).toEqual([0, 0, 0, 100]);
});

it('xl takes a login that comes while its SDK starts, and leaves who is in alone', () => {
  const sdk = standIn('ShSdk', true);
  // Not awaited, as the answer has to come through the slot while the login is still under way.
  void openChannel('xl').loginSdk();
  const hear = sdk.slots.onLoginCallback as (answer: object) => void;
  hear({ status: 1, data: { uid: 'u', timeStamp: 5 } });
  // A failure after the login must neither give a tip nor sign the player out.
  hear({ status: 0 });
  // The time stands under both spellings: the SDK's own field is kept and the game's is added.
  expect(game.logins).toEqual([{ uid: 'u', timeStamp: 5, timestamp: 5 }]);
  expect(game.tips).toEqual([]);
});

it('youku shows the texts that follow its login, and none before', async () => {
  const show = vi.fn();
  vi.stubGlobal('setloadtxt', show);
  const adapter = openChannel('youku');
  void adapter.loginSdk();
  adapter.showLoading('later');
  // The text shown by the login itself is absent, while the one that follows it gets through.
  expect(show.mock.calls).toEqual([['later']]);
});

it('xunlu takes a login that comes while its SDK starts, and hands on its three fields alone', async () => {
  const sdk = standIn('XLGame', true);
  void openChannel('xunlu').loginSdk();
  const hear = sdk.slots.loginCallback as (text: string) => void;
  // The slot gets text here, with the login inside data and a status of its own there. The guid
  // must be dropped and timeStamp renamed.
  hear(JSON.stringify({ status: 200, data: { status: 1, uid: 'u', timeStamp: 5, sign: 's', guid: 'g' } }));
  expect(game.logins).toEqual([{ uid: 'u', timestamp: 5, sign: 's' }]);
  // Once the page reports its SDK as started, the login is asked for one time, even though an
  // account came in earlier.
  page.isInitSdk = true;
  await settle();
  expect(sdk.given('login')).toHaveLength(1);
});

it('oppo offers to put the game on the desktop until it is there', async () => {
  const sdk = standIn('oppoGameSDK');
  const adapter = openChannel('oppo');
  await settle();
  // The fake SDK answers with status 0 by default, which at the start means that a shortcut can be
  // added.
  expect(states(adapter, ['OPPO_DESKTOP'])).toEqual([true]);
  // From now on the host reports nothing left to add; the channel asks again after the
  // installation and turns the offer off.
  sdk.answers.isInstallShortcut = { statusCode: 1 };
  await adapter.fireEvent(FireEventType.OPPO_DESKTOP);
  await settle();
  expect(states(adapter, ['OPPO_DESKTOP'])).toEqual([false]);
  expect(game.toasts).toEqual(['创建桌面图标成功']);
  // The event was fired without a callback, and that must not raise an error.
  expect(console.error).not.toHaveBeenCalled();
});
