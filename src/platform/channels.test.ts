import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { clock } from '../engine/clock';
import { type Host, host, setHost } from '../engine/host/host';
import { loginState, noAccount } from '../framework/loginState';
import { services } from '../framework/services';
import { channels } from './channels';
import { FireEventType } from './FireEventType';
import { FunctionID } from './FunctionID';
import { PlatformAdapter } from './PlatformAdapter';
import { page } from './page';
import { StandIn } from './StandIn';

type Values = Record<string, unknown>;

/** What a channel has besides the base; what is left out it doesn't have. */
interface Row {
  /** The object that takes logins, payments and reports, by its global name. */
  sdk?: string;
  promises?: boolean;
  /** The mini-game host's own object. */
  host?: string;
  /** Who signs the player in: the page when not given. */
  login?: 'sdk' | 'slot' | 'shell' | 'configuration' | 'test account';
  /** The SDK's call for a login and what it answers. */
  signs?: [call: string, good: Values, bad: Values];
  /** The calls for a new role, an entry and a new level, with what tells them apart. */
  reports?: [string, string, string];
  types?: unknown[];
  /** The call for a payment and some of what it is given. */
  pay?: [call: string, values: Values];
  share?: 'at once' | 'when done' | 'by the page';
  video?: boolean;
  review?: { ios: string[]; android: string[] };
}

const CREATED = ['createRole', 'changeRole', 'upgradeRole'] as [string, string, string];
const PUSHED = ['pushData', 'pushData', 'pushData'] as [string, string, string];
const price = { amount: 600, callbackInfo: 'o1' };
const store = { ...price, CpProductId: 'p1', productName: '仙石', chargeMount: 60, power: 99, userMoney: 5 };
const inside = { statusCode: 0, loginParams: { acc: 'yun' } };
const shell: Row = {
  sdk: 'nativeShell',
  login: 'shell',
  reports: CREATED,
  pay: ['recharge', { ...price, newCpProductId: 'p1', cpSign: 's1', productId: 7, petLevel: '0' }],
};
const appleShell: Row = {
  ...shell,
  reports: ['createRole', 'loginRole', 'upgradeRole'],
  pay: ['recharge', { amount: 6, productID: 'p1', sign: 's1', role: expect.objectContaining({ fighting: 99 }) }],
};

const rows: Record<string, Row> = {
  vosk: {},
  huawei: {},
  mt: {},
  iosft: {},
  oppo: { sdk: 'oppoGameSDK', reports: CREATED, pay: ['pay', store], share: 'at once' },
  vivo: { sdk: 'vivoGameSDK', reports: CREATED, pay: ['pay', store] },
  xiaomi: {
    sdk: '_voskGameSDK.miGameSDK',
    reports: ['createRole', 'changeRole', 'upRole'],
    pay: ['pay', { ...price, cpProductI: 'p1', productName: '月卡' }],
  },
  meizu: {
    ...{ sdk: 'meizuGameSDK', login: 'sdk', signs: ['login', inside, { statusCode: 1 }] },
    ...{ reports: CREATED, pay: ['pay', store], share: 'at once' },
  },
  uc: {
    ...{ sdk: 'ucGameSDK', login: 'sdk', signs: ['login', inside, { statusCode: 1 }] },
    ...{ reports: CREATED, pay: ['pay', store] },
  },
  bilibili: {
    ...{ sdk: 'bilibiliGameSDK', reports: CREATED, pay: ['pay', store], share: 'when done' },
    review: { ios: ['XUNLU_EXAMINE_VERIFY_SERVER'], android: [] },
  },
  youku: { sdk: 'youkuGameSDK', reports: CREATED, pay: ['pay', store] },
  voskel: {
    ...{ sdk: 'voskelSDK', reports: CREATED, share: 'at once' },
    pay: ['pay', { ...price, cpProductId: 'p1' }],
    review: { ios: ['WEIXIN_EXAMINE_VERIFY_SERVER'], android: ['WEIXIN_EXAMINE_VERIFY_SERVER'] },
  },
  h5: {
    ...{ sdk: 'zorbSDK', promises: true, login: 'sdk', signs: ['login', inside, { statusCode: 1 }] },
    ...{ reports: CREATED, pay: ['recharge', { ...price, newCpProductId: 'p1', cpSign: 's1', rate: 1 }] },
  },
  voskmar: {
    ...{ sdk: 'zorbSDK', promises: true, login: 'sdk', signs: ['login', inside, { statusCode: 1 }] },
    ...{ reports: CREATED, pay: ['recharge', { ...price, cpProductId: 'p1', cpOrderId: 'o1', power: 99 }] },
  },
  xunlu: {
    ...{ sdk: 'XLGame', promises: true, login: 'slot', signs: ['loginCallback', { status: 1 }, { status: 0 }] },
    ...{ reports: PUSHED, types: [2, 1, 4], share: 'at once' },
    pay: ['pay', { money: 6, outOrderid: expect.objectContaining({ orderId: 'o1' }), productName: '月卡' }],
  },
  box: {
    ...{ sdk: 'mgsdk', reports: ['report', 'report', 'report'], types: ['createrole', 'enter', 'roleup'] },
    ...{ pay: ['pay', { ...price, productid: 7, serverid: 3, userMoney: 5 }], share: 'at once' },
  },
  wx: {
    ...{ sdk: 'ShSdk', promises: true, host: 'wx', login: 'sdk' },
    signs: ['login', { data: { acc: 'yun', cpExt: 'x' } }, {}],
    reports: ['roleAdd', 'roleLogin', 'roleUpgrade'],
    pay: ['recharge', { ...price, newCpProductId: 'p1', notifyUrl: 'back' }],
    share: 'by the page',
    review: { ios: ['WEIXIN_EXAMINE_VERIFY_SERVER'], android: [] },
  },
  xl: {
    ...{ sdk: 'ShSdk', promises: true, host: 'wx', login: 'slot', video: true, share: 'by the page' },
    signs: ['onLoginCallback', { status: '1' }, { status: '0' }],
    ...{ reports: PUSHED, types: [2, 1, 4], pay: ['recharge', { ...price, cpSign: 's1' }] },
  },
  qqxcx: {
    ...{ sdk: 'qqGameSDK', host: 'qq', reports: CREATED, video: true, share: 'by the page' },
    pay: ['recharge', { ...store, goodsIdentifier: 'g1' }],
    review: { ios: ['EXAMINE_PAY', 'XUNLU_EXAMINE_VERIFY_SERVER'], android: [] },
  },
  douyin: {
    ...{ sdk: 'ttGameSDK', host: 'tt', reports: CREATED, pay: ['pay', store], share: 'when done' },
    review: {
      ios: ['WEIXIN_EXAMINE_VERIFY_SERVER', 'XUNLU_EXAMINE_VERIFY_SERVER'],
      android: ['XUNLU_EXAMINE_VERIFY_SERVER'],
    },
  },
  fanti: {
    ...{ sdk: 'TFsdk', promises: true, login: 'sdk', signs: ['loginAsync', { acc: 'yun' }, {}] },
    reports: ['updateRole', 'updateRole', 'updateRole'],
    types: ['createRole', 'enterGame', 'levelUp'],
    pay: ['purchaseAsync', { product_id: 'fund' }],
  },
  fantiH5: { login: 'configuration' },
  android: { ...shell, share: 'when done' },
  androidOrvaneTest: { login: 'test account', sdk: 'nativeShell' },
  ios: appleShell,
  iosOrvaneTest: {
    ...appleShell,
    login: 'test account',
    review: {
      ios: ['IOS_EXAMINE_VERIFY_SERVER', 'SERVICE_BTN'],
      android: ['IOS_EXAMINE_VERIFY_SERVER', 'SERVICE_BTN'],
    },
  },
};

const order = {
  ...{ productId: 7, newCpProductId: 'p1', money: 6, gold: '60', xs: 5, orderName: '月卡', goodsldentifier: 'g1' },
  ...{ aid: 11, roleName: '云', roleLevel: 5, serid: 3, serName: '青云' },
};
const reply = {
  s: 0,
  r: { orderId: 'o1', callbackURL: 'back', cpSign: 's1', chargeConfig: { product_id: 'fund' }, signature: 's' },
};

const realHost = host();
let sdk: StandIn;
let tips: string[];
let toasts: string[];
let logins: Values[];
let level: number;
let isNew: boolean;
let system: string;

beforeEach(() => {
  clock.manual();
  for (const method of ['debug', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  [tips, toasts, logins] = [[], [], []];
  [level, isNew, system] = [5, true, 'Android'];
  const storage = new Map<string, string>();
  setHost({
    ...realHost,
    storage: {
      get: (key) => storage.get(key),
      set: (key, value) => void storage.set(key, value),
      remove: (key) => void storage.delete(key),
    },
    systemName: () => system,
  } satisfies Host);
  services.gameCfg = { examineId: 9, testAccount: 'yun', testPassword: '123456', user_id: 'yun' };
  services.toast = (text) => toasts.push(String(text));
  services.login = {
    loginSDKRes(record) {
      logins.push(record);
      loginState.sdkData = record;
    },
    tr: (id) => `text ${id}`,
    showTip: (text) => tips.push(text),
  };
  services.role = {
    level: () => level,
    isNew: () => isNew,
    report: () => ({ roleId: '11', roleName: '云', roleLevel: level, serverId: 3, fighting: 99 }),
  };
  loginState.accountData = noAccount();
});
afterEach(() => {
  setHost(realHost);
  clock.system();
  delete page.loginData;
  delete page.isInitSdk;
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Opens a channel on a page with stand-ins for all that its host brings. */
function open(name: string): PlatformAdapter {
  const row = rows[name]!;
  sdk = new StandIn(row.promises);
  const [outer, inner] = (row.sdk ?? 'none').split('.');
  vi.stubGlobal(outer!, inner ? { [inner]: sdk.object } : sdk.object);
  if (row.host) {
    const mini = new StandIn();
    mini.answers.getSystemInfoSync = { system: `${system} 15` };
    mini.answers.createUserInfoButton = mini.answers.createInnerAudioContext = undefined;
    vi.stubGlobal(row.host, mini.object);
  }
  const adapter = channels[name]!(name);
  adapter.init();
  return adapter;
}

/** Lets the hosts answer and some frames pass. */
async function settle(): Promise<void> {
  for (let turn = 0; turn < 8; turn++) {
    clock.advance(16);
    await Promise.resolve();
    await new Promise(setImmediate);
  }
}

/** Tells the client what the app has to say, by the name of the registered function. */
function tell(name: string, text: string): void {
  const registered = registrations.get(name);
  registered?.(text);
}
const registrations = new Map<string, (text: string) => void>();

const names = Object.keys(rows);
const having = (key: keyof Row) => names.filter((name) => rows[name]![key]);

it('there is a row for every channel', () => {
  const constants = Object.keys(PlatformAdapter).filter((name) => !/^SYS_|^debug$/.test(name));
  expect(names.sort()).toEqual(constants.sort());
  expect(Object.keys(channels).sort()).toEqual(constants.sort());
});
