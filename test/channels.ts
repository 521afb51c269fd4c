import { vi } from 'vitest';
import { clock } from '@/engine/clock';
import { host, setHost } from '@/engine/host/host';
import { loginState, noAccount } from '@/framework/loginState';
import { services } from '@/framework/services';
import { channels } from '@/platform/channels';
import { FireEventType } from '@/platform/FireEventType';
import type { PlatformAdapter } from '@/platform/PlatformAdapter';
import { page } from '@/platform/page';
import { StandIn } from './StandIn';

const realHost = host();

/** What channels tell the game, and what they hear of it. */
export const game = {
  tips: [] as string[],
  toasts: [] as string[],
  logins: [] as Record<string, unknown>[],
  level: 5,
  isNew: true,
  system: 'Android',
};

/** An order of the recharge module, and what the account server says of it. */
export const order = {
  productId: 7,
  newCpProductId: 'p1',
  money: 6,
  gold: '60',
  xs: 5,
  orderName: '月卡',
  goodsldentifier: 'g1',
  aid: 11,
  roleName: '云',
  roleLevel: 5,
  serid: 3,
  serName: '青云',
};
export const reply = {
  s: 0,
  r: {
    orderId: 'o1',
    callbackURL: 'back',
    cpSign: 's1',
    params: '{"twd_money":30}',
    chargeConfig: { product_id: 'fund', amount: 6 },
    signature: 's2',
  },
};

export function startGame(): void {
  clock.manual(0, Date.UTC(2024, 2, 5, 4));
  for (const level of ['debug', 'warn', 'error'] as const) {
    vi.spyOn(console, level).mockImplementation(() => {});
  }
  Object.assign(game, { tips: [], toasts: [], logins: [], level: 5, isNew: true, system: 'Android' });
  const storage = new Map<string, string>();
  setHost({
    ...realHost,
    storage: {
      get: (key) => storage.get(key),
      set: (key, value) => void storage.set(key, value),
      remove: (key) => void storage.delete(key),
    },
    systemName: () => game.system,
  });
  services.gameCfg = {};
  services.toast = (text) => void game.toasts.push(String(text));
  services.login = {
    loginSDKRes(record) {
      game.logins.push(record);
      loginState.sdkData = record;
    },
    tr: (id) => `text ${id}`,
    showTip: (text) => void game.tips.push(text),
    refused: (reason) => void game.tips.push(reason),
    leave() {},
  };
  services.role = {
    level: () => game.level,
    isNew: () => game.isNew,
    report: () => ({
      roleId: '11',
      roleName: '云',
      roleLevel: game.level,
      serverId: 3,
      fighting: 99,
      roleCTime: String(clock.timeOfDay() / 1000),
    }),
  };
  loginState.accountData = noAccount();
}

export function endGame(): void {
  setHost(realHost);
  clock.system();
  for (const name of ['loginData', 'isInitSdk', 'clearCache'] as const) delete page[name];
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
}

/** Puts a stand-in on the page under this name, which may lie in an object of the page. */
export function standIn(name: string, promises?: boolean): StandIn {
  const created = new StandIn(promises);
  const [outer, inner] = name.split('.') as [string, string?];
  vi.stubGlobal(outer, inner ? { [inner]: created.object } : created.object);
  return created;
}

export function openChannel(name: string): PlatformAdapter {
  const adapter = channels[name]!(name);
  adapter.init();
  return adapter;
}

/** Lets hosts answer and a few frames pass. */
export async function settle(): Promise<void> {
  for (let turn = 0; turn < 4; turn++) {
    clock.advance(16);
    await new Promise(setImmediate);
  }
}

/** Reports the role when it is new, at an entry, and at two updates of which one brings a level. */
export async function play(adapter: PlatformAdapter): Promise<void> {
  const { UPDATEROLE, CREATEROLE, CHANGEROLE, UPGRADEROLE } = FireEventType;
  for (const kind of [CREATEROLE, CHANGEROLE, UPGRADEROLE]) await adapter.fireEvent(UPDATEROLE, kind);
  game.level++;
  await adapter.fireEvent(UPDATEROLE, UPGRADEROLE);
  await settle();
}

/** The app around the page: what it was told, and a way to call the functions that it was given. */
export function nativeShell() {
  const shell = standIn('nativeShell');
  shell.silent.add('register');
  return {
    told: () => shell.given('call') as [message: string, value: string][],
    call(name: string, text = ''): void {
      for (const [call, registered, handler] of shell.calls) {
        if (call === 'register' && registered === name) (handler as (text: string) => void)(text);
      }
    },
  };
}
