import { afterEach, beforeEach, expect, it, vi } from 'vitest';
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
import type { StandIn } from '@test/StandIn';
import { loginState } from '@/framework/loginState';
import { services } from '@/framework/services';
import type { Feature } from './ChannelSettings';
import { channels } from './channels';
import { FireEventType } from './FireEventType';
import { FunctionID } from './FunctionID';
import type { MiniGamePlatform } from './MiniGamePlatform';
import { PlatformAdapter } from './PlatformAdapter';
import { page } from './page';

type Values = Record<string, unknown>;
/**
 * The order counts: the calls must come as the role is created, enters and rises in level.
 */
type Reports = [create: string, change: string, upgrade: string];

/** What a channel has besides the base; what is left out it doesn't have. */
interface Row {
  /** The SDK's global name, and whether it answers with promises. */
  sdk?: [name: string, answers?: 'promises'];
  /** The host's own object. */
  host?: string;
  /** Who says who the player is, and with which answers he is let in or not. The page does when not given. */
  login?: [source: string, good?: Values, bad?: Values];
  reports?: Reports;
  /** What tells reports by one name apart. */
  types?: unknown[];
  /** The call for a payment, and some of what goes along. */
  pay?: [call: string, values: Values];
  /**
   * With 'at once' the player counts as having shared even when the SDK refuses; 'when done' waits
   * for a good answer or the app's callback; the last needs shareCallback on the adapter.
   */
  share?: 'at once' | 'when done' | 'when the page says so';
  video?: boolean;
  /**
   * The ios list is also the list of features the test asks about, so one hidden on Android must
   * stand in it too, in the same order.
   */
  review?: { ios: Feature[]; android: Feature[] };
}

const own: Reports = ['createRole', 'changeRole', 'upgradeRole'];
/**
 * One call serves three kinds of report here, so rows using it also need types.
 */
const pushed: Reports = ['pushData', 'pushData', 'pushData'];
/**
 * The amount is in hundredths: the order that goes out as 600 here is 6 for ios and xunlu.
 */
const price = { amount: 600, callbackInfo: 'o1' };
const store = { ...price, CpProductId: 'p1', productName: '仙石', chargeMount: 60, power: 99, userMoney: 5 };
const inside = { statusCode: 0, loginParams: { acc: 'yun' } };
/**
 * Serves as a refused login and also as a refused share.
 */
const refused = { statusCode: 1 };
/**
 * Taken out of an array, either may count as undefined for the compiler, hence the exclamation
 * marks in the rows.
 */
const [weixin, xunlu]: Feature[] = ['WEIXIN_EXAMINE_VERIFY_SERVER', 'XUNLU_EXAMINE_VERIFY_SERVER'];
/**
 * Shared by both iOS channels, which differ in who signs the player in and in what is hidden for
 * review.
 */
const apple: Row = {
  reports: ['createRole', 'loginRole', 'upgradeRole'],
  pay: [
    'recharge',
    { amount: 6, productID: 'p1', sign: 's1', role: expect.objectContaining({ fighting: 99 }) },
  ],
};

/**
 * An empty row is a full expectation as well: the page signs in, a payment ends in a toast and
 * sharing calls nothing back.
 */
const rows: Record<string, Row> = {
  vosk: {},
  huawei: {},
  mt: {},
  iosft: {},
  oppo: { sdk: ['oppoGameSDK'], reports: own, pay: ['pay', store], share: 'at once' },
  vivo: { sdk: ['vivoGameSDK'], reports: own, pay: ['pay', store] },
  xiaomi: {
    sdk: ['_voskGameSDK.miGameSDK'],
    reports: ['createRole', 'changeRole', 'upRole'],
    pay: ['pay', { ...price, cpProductI: 'p1', productName: '月卡' }],
  },
  meizu: {
    sdk: ['meizuGameSDK'],
    login: ['login', inside, refused],
    reports: own,
    pay: ['pay', store],
    share: 'at once',
  },
  uc: { sdk: ['ucGameSDK'], login: ['login', inside, refused], reports: own, pay: ['pay', store] },
  bilibili: {
    sdk: ['bilibiliGameSDK'],
    reports: own,
    pay: ['pay', store],
    share: 'when done',
    review: { ios: [xunlu!], android: [] },
  },
  youku: { sdk: ['youkuGameSDK'], reports: own, pay: ['pay', store] },
  voskel: {
    sdk: ['voskelSDK'],
    reports: own,
    pay: ['pay', { ...price, cpProductId: 'p1' }],
    share: 'at once',
    review: { ios: [weixin!], android: [weixin!] },
  },
  h5: {
    sdk: ['zorbSDK', 'promises'],
    login: ['login', inside, refused],
    reports: own,
    pay: ['recharge', { ...price, newCpProductId: 'p1', cpSign: 's1', rate: 1 }],
  },
  voskmar: {
    sdk: ['zorbSDK', 'promises'],
    login: ['login', inside, refused],
    reports: own,
    pay: ['recharge', { ...price, cpProductId: 'p1', cpOrderId: 'o1', power: 99 }],
  },
  xunlu: {
    sdk: ['XLGame', 'promises'],
    login: ['loginCallback', { data: { status: 1, uid: 'yun' } }, { data: { status: 0 } }],
    reports: pushed,
    types: [2, 1, 4],
    pay: ['pay', { money: 6, outOrderid: reply.r, productName: '月卡' }],
    share: 'at once',
  },
  box: {
    sdk: ['mgsdk'],
    reports: ['report', 'report', 'report'],
    types: ['createrole', 'enter', 'roleup'],
    pay: ['pay', { ...price, productid: 7, serverid: 3, orderid: reply.r }],
    share: 'at once',
  },
  wx: {
    sdk: ['ShSdk', 'promises'],
    host: 'wx',
    login: ['login', { data: { acc: 'yun' } }, {}],
    reports: ['roleAdd', 'roleLogin', 'roleUpgrade'],
    pay: ['recharge', { ...price, newCpProductId: 'p1', notifyUrl: 'back' }],
    share: 'when the page says so',
    review: { ios: [weixin!], android: [] },
  },
  xl: {
    sdk: ['ShSdk', 'promises'],
    host: 'wx',
    login: ['onLoginCallback', { status: '1', data: { acc: 'yun' } }, { status: '0' }],
    reports: pushed,
    types: [2, 1, 4],
    pay: ['recharge', { ...price, cpSign: 's1' }],
    share: 'when the page says so',
    video: true,
  },
  qqxcx: {
    sdk: ['qqGameSDK'],
    host: 'qq',
    reports: own,
    pay: ['recharge', { ...store, goodsIdentifier: 'g1' }],
    share: 'when the page says so',
    video: true,
    review: { ios: ['EXAMINE_PAY', xunlu!], android: [] },
  },
  douyin: {
    sdk: ['ttGameSDK'],
    host: 'tt',
    reports: own,
    pay: ['pay', store],
    share: 'when done',
    review: { ios: [weixin!, xunlu!], android: [xunlu!] },
  },
  fanti: {
    sdk: ['TFsdk', 'promises'],
    login: ['loginAsync', { acc: 'yun' }, {}],
    reports: ['updateRole', 'updateRole', 'updateRole'],
    types: ['createRole', 'enterGame', 'levelUp'],
    pay: ['purchaseAsync', { product_id: 'fund' }],
  },
  fantiH5: { login: ['configuration'], pay: ['gotopay', { item_id: 'p1', pay_money: 30, role_id: '11' }] },
  android: {
    login: ['app'],
    reports: own,
    pay: ['recharge', { ...price, newCpProductId: 'p1', productId: 7, petLevel: '0' }],
    share: 'when done',
  },
  androidOrvaneTest: { login: ['configuration'] },
  ios: { ...apple, login: ['app'] },
  iosOrvaneTest: {
    ...apple,
    login: ['configuration'],
    review: {
      ios: ['IOS_EXAMINE_VERIFY_SERVER', 'SERVICE_BTN'],
      android: ['IOS_EXAMINE_VERIFY_SERVER', 'SERVICE_BTN'],
    },
  },
};
const names = Object.keys(rows);
/**
 * Picks the channels whose row has the field, so a test made from it skips the others without a
 * word.
 */
const having = (key: keyof Row) => names.filter((name) => rows[name]![key]);

let sdk: StandIn;
let shell: ReturnType<typeof nativeShell>;

beforeEach(() => {
  startGame();
  // What operators set: without it the channels that need it refuse.
  services.gameCfg = { user_id: 'yun', testAccount: 'yun', testPassword: '1', payKey: 'k', examineId: 9 };
});
afterEach(endGame);

/** Opens the channel on a page with everything that its host brings. */
function open(name: string): PlatformAdapter {
  const { sdk: [global, answers] = ['unused'], host } = rows[name]!;
  shell = nativeShell();
  sdk = standIn(global, answers === 'promises');
  // Gives for example "iOS 15". The system is read here, so a test has to set game.system before
  // it opens the channel.
  if (host) standIn(host).answers.getSystemInfoSync = { system: `${game.system} 15` };
  vi.stubGlobal('gotopay', sdk.object.gotopay);
  return openChannel(name);
}

/** Lets the host answer a login, well or badly. */
async function signIn(name: string, isGood: boolean): Promise<void> {
  const adapter = open(name);
  const [source, good, bad] = rows[name]!.login ?? ['page'];
  const answer = isGood ? good : bad;
  // fantiH5 takes the player from the configuration itself, so emptying it is what makes such a
  // login fail.
  if (source === 'configuration' && !isGood) services.gameCfg = {};
  // Has to be in place before the login starts, as the SDK may be asked at once.
  sdk.answers[source] = answer;
  // Not awaited, since the login may end only with one of the answers given below.
  void adapter.loginSdk();
  // Cleared for other sources, so that the page can't sign the player in instead of the host under
  // test.
  page.loginData = source === 'page' ? { acc: 'yun' } : undefined;
  page.isInitSdk = true;
  await settle();
  // Some channels leave a function for the host to call instead of reading an answer. It is there
  // only once the login has run this far, hence the wait before.
  const slot = sdk.slots[source] as ((answer: unknown) => void) | undefined;
  slot?.(name === 'xunlu' ? JSON.stringify(answer) : answer);
  // An empty text is how the app says that nobody was let in.
  if (source === 'app') shell.call('sdkLoginRes', isGood ? '{"acc":"yun"}' : '');
  // androidOrvaneTest signs in on this message, in the good case and the bad; its configuration
  // decides which it is.
  shell.call('loginSdkSuccess');
}

/**
 * Collects what went along with a call, from the SDK's first argument and from the JSON text told
 * to the shell. SDK calls come first whatever the order in time, and a matching shell message that
 * isn't JSON makes it throw.
 */
function sent(call: string): Values[] {
  const told = shell.told().filter(([message]) => message === call);
  return [...sdk.given(call).map(([value]) => value as Values), ...told.map(([, text]) => JSON.parse(text))];
}

it('there is a row for every channel', () => {
  // Object.keys on a class gives its static fields but not its static methods. Those left after
  // the filter have to be names of channels.
  const constants = Object.keys(PlatformAdapter).filter((name) => !/^SYS_|^debug$/.test(name));
  expect(Object.keys(channels)).toEqual(expect.arrayContaining(constants));
  // Sorted as a copy, so the tests below keep the order of the table.
  expect([...names].sort()).toEqual(Object.keys(channels).sort());
});

it.each(names)('%s signs the player in once', async (name) => {
  await signIn(name, true);
  // The field that holds the player differs: user_id for fantiH5, uid for xunlu, acc elsewhere.
  const player = { [{ fantiH5: 'user_id', xunlu: 'uid' }[name] ?? 'acc']: 'yun' };
  // The list must have exactly one entry, so a second login caused by the later answers would fail
  // here.
  expect(game.logins).toEqual([expect.objectContaining(player)]);
  expect(game.tips).toEqual([]);
});

it.each(having('login'))('%s tells a player who was not let in', async (name) => {
  await signIn(name, false);
  expect([game.logins, game.tips]).toEqual([[], ['登陆SDK失败']]);
});

it.each(['xl', 'xunlu'])('%s tells a player whose page lacks the SDK', async (name) => {
  page.isInitSdk = true;
  void openChannel(name).loginSdk();
  await settle();
  expect(game.tips).toEqual(['SDK客户端没有安装或者版本太低']);
});

it.each(names)('%s tells of a failed login, and keeps values on the device', async (name) => {
  const adapter = open(name);
  await adapter.fireEvent(FireEventType.LOGINERROR);
  expect(game.tips).toEqual([name === 'xiaomi' ? 'text 13' : 'text 1']);
  adapter.saveLocalData('Xbmb', 1);
  // Values come back as text, so the 1 saved above is read as '1'. After removal the answer is
  // undefined, not an empty text.
  const stored = adapter.getLocalDataByKey('Xbmb');
  adapter.removeLocalData('Xbmb');
  expect([stored, adapter.getLocalDataByKey('Xbmb')]).toEqual(['1', undefined]);
});

it.each(having('reports'))('%s hears of a new role, each entry and each new level', async (name) => {
  const adapter = open(name);
  const { reports, types } = rows[name]!;
  await play(adapter);
  const calls = [...sdk.calls, ...shell.told()].filter(([call]) => reports!.includes(String(call)));
  // Compares the whole list, so a report too many or out of order fails as well as a missing one.
  expect(calls.map(([call]) => call)).toEqual(reports);
  // Rows with types use one name for the three reports, so the first name finds them all.
  if (types) expect(sent(reports![0]).map(({ type }) => type)).toEqual(types);
  // With a role that is no longer new, a further creation event must send nothing, and the count
  // stays at the three reports from before.
  game.isNew = false;
  await adapter.fireEvent(FireEventType.UPDATEROLE, FireEventType.CREATEROLE);
  expect([...sdk.calls, ...shell.told()].filter(([call]) => reports!.includes(String(call)))).toHaveLength(3);
});

it.each(names)('%s takes a payment or refuses it in words, and knows its end', async (name) => {
  const [call, values] = rows[name]!.pay ?? ['pay'];
  // Kept as a promise, because an app's payment settles only when payResult arrives below.
  const till = open(name).pay(reply, order);
  await settle();
  shell.call('payResult', 'fail');
  // True means that the end of the payment is known, even a bad one. fantiH5 hands the payment to
  // the page and gets no word back, so it answers false.
  expect(await till).toBe(name !== 'fantiH5');
  // Exactly one call may go out, and fields beyond the row's are ignored.
  if (values) expect(sent(call)).toEqual([expect.objectContaining(values)]);
  else expect(game.toasts).toEqual(['当前渠道暂不支持充值']);
});

it.each(names)('%s tells when the player has shared the game, if it can', async (name) => {
  const adapter = open(name);
  const { share } = rows[name]!;
  // Stands for the object the callback belongs to; the last check sees that it arrives as this.
  const receiver = {};
  const done = vi.fn();
  // Gives the calls so far, not those of this round, so the count carries over from the refused
  // share to the next.
  const ask = async () => {
    await adapter.fireEvent(FireEventType.SHAREGAME, done, receiver);
    await settle();
    return done.mock.calls.length;
  };
  sdk.answers.shareToArk = refused;
  expect(await ask()).toBe(share === 'at once' ? 1 : 0);
  delete sdk.answers.shareToArk;
  await ask();
  shell.call('inviteCallback');
  if (share === 'when the page says so') {
    // The page may report a return twice, but one share earns one reward.
    for (let back = 0; back < 2; back++) (adapter as MiniGamePlatform).shareCallback();
    expect(done).toHaveBeenCalledOnce();
  }
  expect(done.mock.calls.length > 0).toBe(share !== undefined);
  if (share) expect(done.mock.contexts[0]).toBe(receiver);
});

it.each(having('video'))('%s rewards only who watches a video to its end', async (name) => {
  const adapter = open(name);
  const done = vi.fn();
  // The broken-off video comes first with the same callback: it must leave the calls empty, and
  // the full one then adds a single [true].
  for (const statusCode of [1, 0]) {
    sdk.answers.createVideoAd = { statusCode };
    adapter.qqCreateVideoAd(done, undefined, 'unit', 2);
    await settle();
    // A channel that hears the end through a function of the SDK gets the same code here as in the
    // answer above.
    (sdk.slots.onRideoAdCallback as ((report: Values) => void) | undefined)?.({ statusCode });
    expect(done.mock.calls).toEqual(statusCode === 0 ? [[true]] : []);
  }
  expect(sent(name === 'xl' ? 'rewardedVideoAd' : 'createVideoAd')).toEqual(['unit', 'unit']);
});

it.each(having('review'))('%s hides things only where stores review the game', (name) => {
  for (const [system, device] of [
    ['iOS', 'ios'],
    ['Android', 'android'],
  ] as const) {
    // Set before opening, as open writes the system into the host's answer.
    game.system = system;
    const adapter = open(name);
    const { review } = rows[name]!;
    const features = review!.ios.map((feature) => FunctionID[feature]);
    // An enabled feature here means that something is hidden. The server has to be set before
    // checkIsExamine, which works out the switches that are read next.
    const hidden = (id: number) => {
      loginState.accountData.lastServer = { id };
      adapter.checkIsExamine();
      return features.filter((feature) => adapter.enableFunc(feature));
    };
    // Server 9 is the examineId of the configuration, the one under review; on server 8 nothing
    // may be hidden.
    expect(hidden(9)).toEqual(review![device].map((feature) => FunctionID[feature]));
    expect(hidden(8)).toEqual([]);
  }
});
