/*
 * These tests check how a channel name or an adapter on the page becomes the one `platform`, and
 * how adapters answer for features, events and role reports. They share module-wide state:
 * `page.platform`, `services` and `loginState`. The setup before each test therefore clears the
 * chosen adapter and the game configuration, and a test sets whatever else it reads.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { loginState } from '@/framework/loginState';
import { services } from '@/framework/services';
import { DebugPlatform } from './DebugPlatform';
import { FireEventType } from './FireEventType';
import { FunctionID } from './FunctionID';
import { PlatformAdapter } from './PlatformAdapter';
import { page } from './page';
import { choosePlatform, platform } from './platforms';

const { CREATEROLE, CHANGEROLE, UPGRADEROLE, UPDATEROLE } = FireEventType;

beforeEach(() => {
  // `choosePlatform` keeps an adapter it finds here, so without this each row of the table below
  // would get the adapter of the first.
  delete page.platform;
  services.gameCfg = {};
  for (const level of ['debug', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => vi.restoreAllMocks());

// `constructor` is inherited by plain objects, so it shows that only a channel table's own keys
// count. `undefined` is looked up as the text 'undefined' and falls back in the same way.
it.each([
  ['vosk', PlatformAdapter, 'vosk'],
  ['debug', DebugPlatform, 'debug'],
  [undefined, DebugPlatform, 'debug'],
  ['constructor', DebugPlatform, 'debug'],
  ['SYS_IOS', DebugPlatform, 'debug'],
])('for the channel %s there is the right adapter', (name, Adapter, named) => {
  choosePlatform(name);
  // The exact class is compared, since `instanceof` would also accept a subclass.
  expect(platform.constructor).toBe(Adapter);
  expect(platform.getName()).toBe(named);
});

it('an adapter of the page stays, and answers for the whole client', () => {
  const own = new PlatformAdapter('own');
  page.platform = own;
  choosePlatform('debug');
  expect(platform).toBe(own);
  own.spliceArr(FunctionID.SHARE);
  expect([services.hasFeature(FunctionID.SHARE), services.hasFeature(FunctionID.TT_KEFU)]).toEqual([
    true,
    false,
  ]);
});

it('a feature switched off twice is on after it was switched on once', () => {
  const adapter = new PlatformAdapter();
  expect(adapter.enableFunc(FunctionID.MASK)).toBe(true);
  // Two entries go in and a single `spliceArr` must clear both; dropping just the first would
  // leave the feature off.
  adapter.disableArray.push(FunctionID.MASK, FunctionID.MASK);
  adapter.spliceArr(FunctionID.MASK);
  expect(adapter.enableFunc(FunctionID.MASK)).toBe(true);
});

it('what a store must not see is hidden on its own server only', () => {
  const store = new PlatformAdapter('store', { review: { IOS_EXAMINE_VERIFY_SERVER: 'all' } });
  services.gameCfg.examineId = 7;
  // One store adapter visits servers 7, 8 and 7 again, so the answer must also switch back. The
  // text '7' has to match the number 7 in `examineId`.
  const reviewed = ['7', 8, '7'].map((id) => {
    loginState.accountData.lastServer = { id };
    store.checkIsExamine();
    return store.enableFunc(FunctionID.IOS_EXAMINE_VERIFY_SERVER);
  });
  expect(reviewed).toEqual([true, false, true]);
});

it('events resolve whatever becomes of them', async () => {
  class Broken extends PlatformAdapter {
    constructor() {
      super();
      this.answer({
        broken: () => {
          throw new Error('host gone');
        },
      });
    }
  }
  expect(await new Broken().fireEvent('broken')).toBeUndefined();
  expect(await new Broken().fireEvent('never heard of')).toBeUndefined();
  expect(await new DebugPlatform().fireEvent(FireEventType.CHECKBINDPHONE)).toBe(true);
  const shared = vi.fn();
  await new PlatformAdapter().fireEvent(FireEventType.SHAREGAME, shared);
  expect(shared).not.toHaveBeenCalled();
  await new DebugPlatform().fireEvent(FireEventType.SHAREGAME, shared);
  expect(shared).toHaveBeenCalledOnce();
});

it('a role is reported when it is new, at every entry, and once a level', async () => {
  const reports: string[] = [];
  class Reporting extends PlatformAdapter {
    protected override reportRole(kind: string) {
      reports.push(`${kind} ${services.role.level()}`);
    }
  }
  const adapter = new Reporting();
  let level = 5;
  let isNew = false;
  // The closures read `level` and `isNew` at call time, so each turn of the loop changes what the
  // adapter sees.
  services.role = { level: () => level, isNew: () => isNew, report: () => ({}) };
  // An upgrade at the starting level 5 and a creation without a new role report nothing. The first
  // upgrade to 6 reports, and its repeat is dropped.
  for (const [kind, next, created] of [
    [UPGRADEROLE, 5, false],
    [CREATEROLE, 5, false],
    [CREATEROLE, 5, true],
    [CHANGEROLE, 5, false],
    [UPGRADEROLE, 6, false],
    [UPGRADEROLE, 6, false],
  ] as const) {
    [level, isNew] = [next, created];
    await adapter.fireEvent(UPDATEROLE, kind);
  }
  expect(reports).toEqual(['createRole 5', 'changeRole 5', 'upgradeRole 6']);
});
