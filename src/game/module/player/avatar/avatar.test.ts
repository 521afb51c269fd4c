/*
 * Runs whole clients against a playground server with the avatar and setting modules, and checks
 * what the player and the platform get to see. One playground serves all the tests, so what an
 * account has stored can carry over from one to the next. State is changed in two ways: `change`
 * asks the server for it, while `client.tell` hands the client a push directly. Waiting is done
 * with `until` for a condition, or with `pass` where a span of time itself matters.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import avatar from '@sandbox/modules/player/avatar';
import setting from '@sandbox/modules/player/setting';
import { ItemIds } from '@/common/config/ItemIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { SettingView } from '@/game/module/player/setting/SettingView';
import type { PowerView } from './PowerView';

// The first client brings the whole game in, which takes its time on a busy machine.
const playground = new Playground();

beforeAll(() => playground.start({ avatar, setting }));
afterAll(() => playground.close());
// The console is silenced anew before each test, so that expected messages don't fill the output.
beforeEach(() => {
  for (const method of ['debug', 'log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
});

/** A client of a player who has a role and is at home. */
async function enterHome(account = 'baihe'): Promise<Client> {
  const client = await playground.client(account);
  client.pressStart();
  await client.until(() => client.App.readyNotify);
  return client;
}

/**
 * Takes the client as an argument because each client has its own `App`.
 */
const modelOf = ({ App }: Client) => App.ControllerManager.getControllerModel(ControllerConst.Avatar);

/** Lets the server change the role and tell the client. */
const change = (client: Client, key: string, value: number) =>
  client.applyFunc(ProtoType.GM_REQ, `${key} ${value}`);

/** Hears what the channel is told of the player. */
async function eventsOf(): Promise<unknown[]> {
  const { platform } = await import('@/platform/platforms');
  const events: unknown[] = [];
  // The real function is kept before the spy replaces it. The spy still calls it, so the platform
  // behaves as before while the events are noted.
  const { fireEvent } = platform;
  vi.spyOn(platform, 'fireEvent').mockImplementation((...args) => {
    // The leading 'trackEvent' is cut off, so an entry holds just the arguments after it.
    if (args[0] === 'trackEvent') events.push(args.slice(1));
    return fireEvent.apply(platform, args);
  });
  return events;
}

test('changes of power in quick succession show as one, with the power before them', async () => {
  const client = await enterHome();
  const { ViewManager } = client.App;
  const power = modelOf(client).avatarInfo.s!;
  const opened = vi.spyOn(ViewManager, 'open');
  // These are absolute values, so the steps are 100, 50 and 30. Their sum is the 180 expected
  // below, and the power shown with it is the one before the first step.
  for (const gain of [100, 150, 180]) await change(client, 's', power + gain);
  await client.until(() => ViewManager.isOpen(ViewConst.PowerView));
  expect(opened.mock.calls).toEqual([[ViewConst.PowerView, 180, power]]);
  const shown = ViewManager.getOpenView<PowerView>(ViewConst.PowerView)!;
  expect(shown.signLb.text).toBe('+');
  // The next sum takes its place before it has gone.
  client.tell(ProtoType.AVATAR_UPDATE_PUSH, { cs: 7 });
  // Longer than the 800 ms for which `PowerChanges` gathers, so the sum of 7 is out by then. Its
  // starting power is the 180 higher one.
  await client.pass(900);
  expect(opened.mock.calls.at(-1)).toEqual([ViewConst.PowerView, 7, power + 180]);
  await client.until(() => !ViewManager.isOpen(ViewConst.PowerView));

  // Going back to the starting power is a loss, which turns the sign.
  await change(client, 's', power);
  await client.until(() => ViewManager.isOpen(ViewConst.PowerView));
  expect(ViewManager.getOpenView<PowerView>(ViewConst.PowerView)!.signLb.text).toBe('-');

  // What cancels itself out is no news.
  await client.until(() => !ViewManager.isOpen(ViewConst.PowerView));
  // The two changes add up to 0, and a sum of 0 opens nothing. The wait again outlasts the
  // gathering span, so a view that did open would be seen.
  for (const cs of [5, -5]) client.tell(ProtoType.AVATAR_UPDATE_PUSH, { cs });
  await client.pass(900);
  expect(ViewManager.isOpen(ViewConst.PowerView)).toBe(false);
});

test('the role counts its resources, and nothing changes it before it is loaded', async () => {
  const client = await playground.client('baihe');
  client.pressStart();
  // This stops as soon as the controller exists, which is earlier than `readyNotify`. The push
  // below therefore meets a role that isn't loaded yet: level and stone stay 0 and the platform
  // hears nothing.
  await client.until(() => client.App.ControllerManager.isExists(ControllerConst.Avatar));
  const early = modelOf(client);
  const { platform } = await import('@/platform/platforms');
  const told = vi.spyOn(platform, 'fireEvent');
  client.tell(ProtoType.AVATAR_UPDATE_PUSH, { l: 99, cs: 5 });
  expect([early.getLv(), early.getAvatarRes(ItemIds.stone), told.mock.calls]).toEqual([0, 0, []]);

  await client.until(() => client.App.readyNotify);
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { ItemConfig } = await import('@/common/config/ItemConfig');
  // Both ids are entered as resources of the same type, but the role holds no amount for 404, so
  // its count has to come out as 0 and not as undefined.
  ItemConfig.initConfig({ item_resource: { [ItemIds.stone]: { type: 2 }, 404: { type: 2 } } });
  await change(client, 'sto', 1234);
  expect([ItemIds.stone, 404].map((id) => ItemUtils.getItemCount(id))).toEqual([1234, 0]);
  expect(modelOf(client).avatarAttrs).not.toEqual({});
  // A null says nothing but of what is worn, which is taken off.
  const role = modelOf(client);
  const level = role.getLv();
  // Something must be worn first, or the undefined after the null would prove nothing.
  client.tell(ProtoType.AVATAR_UPDATE_PUSH, { tw: 7 });
  // The cast is needed because the message's type has no place for nulls.
  client.tell(ProtoType.AVATAR_UPDATE_PUSH, { l: null, sto: null, tw: null } as object);
  expect([role.getLv(), role.getAvatarRes(ItemIds.stone), role.avatarInfo.tw]).toEqual([
    level,
    1234,
    undefined,
  ]);
});

test('the first purchase and each hour online are told once', async () => {
  const client = await enterHome('newcomer');
  const events = await eventsOf();
  const settings = client.App.ControllerManager.getControllerModel(ControllerConst.Setting);
  // Two payments in a row must give a single event.
  for (const paid of [60, 120]) await change(client, 'r', paid);
  expect(events).toEqual([['first purchase', 'first purchase']]);

  // Emptied in place, because the spy goes on pushing to this same array.
  events.length = 0;
  // Seconds online. 3599 is just short of an hour, 7199 completes the first, 7100 goes back within
  // it and must not report it again, and 7200 completes the second. That makes two events from
  // four updates.
  for (const online of [3599, 7199, 7100, 7200]) {
    await change(client, 'ol', online);
    await client.pass(50);
  }
  // The stored setting holds the last hour told, so reaching '2' shows that the second report has
  // been dealt with.
  await client.until(() => settings.getUserSettting('onlineTime') === '2');
  expect(events).toEqual([
    ['online time 1( hour)', '1( hour)'],
    ['online time 2( hour)', '3( hour)'],
  ]);
});

test('options change at once and outlast the client', async () => {
  const first = await enterHome();
  const { services } = await import('@/framework/services');
  const { SoundManager } = await import('@/framework/sound/SoundManager');
  expect([services.hasSetting('playMusic'), SoundManager.getInstance().bgOn]).toEqual([true, true]);
  const screen = first.App.ViewManager.open(ViewConst.Setting) as SettingView;
  first.tap(screen.musicBtn);
  await first.until(() => !SoundManager.getInstance().bgOn);
  expect([services.hasSetting('playMusic'), SoundManager.getInstance().bgOn]).toEqual([false, false]);

  // A second client of the same account starts here. It must find the music off, as the first one
  // left it, and the sound untouched.
  await enterHome();
  const later = await import('@/framework/services');
  expect(['playMusic', 'playSound'].map((id) => later.services.hasSetting(id))).toEqual([false, true]);
});

test('a player whose options are refused plays on without them', async () => {
  // The refusal is arranged before the client enters, so that it meets the loading of the options.
  // Entering must still reach `readyNotify`.
  await playground.trouble('refuse?at=SETTING_LOAD_REQ');
  await enterHome();
  const { services } = await import('@/framework/services');
  // The test before saw this option on for the same account, so false here means that the stored
  // options did not arrive.
  expect(services.hasSetting('playSound')).toBe(false);
});

test('a player whose role is refused is told and does not enter', async () => {
  const client = await playground.client('baihe');
  // Set before the start is pressed, since that is what leads to the loading of the role.
  await playground.trouble('refuse?at=AVATAR_LOAD_REQ');
  client.pressStart();
  // Waiting for the tip shows that the player is told; only then is it checked that the game did
  // not become ready.
  await client.until(() => client.tip());
  expect(client.App.readyNotify).toBe(false);
});
