/*
 * Drives a client against a playground server and checks that trouble on the way into the game, or
 * in the middle of it, ends at home, at the list of servers or at a tip the player can tap. A
 * typical test orders a trouble, starts the game or sends a request, waits with `until` for a
 * state and uses `pass` to show that nothing more happens afterwards. Two counters kept on the
 * server's side tell how often the client loaded its modules and how many fights were carried out.
 * The tests share them and the playground, so they have to run one after another.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { defineSandbox } from '@sandbox/module';
import avatar from '@sandbox/modules/player/avatar';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { Answer } from '@/framework/module/rows';
import { SceneConsts } from '@/framework/view/SceneManager';
import type { PlatformAdapter } from '@/platform/PlatformAdapter';
import type { LoginView } from '../LoginView';
import { LoadEvent } from './LoadEvent';

/**
 * Start text 1, which LoginController shows as CONNECTION_FAILED. The tests compare it literally,
 * to tell it from the tips that a kick brings.
 */
const TRY_AGAIN = '连接游戏服失败!点击任意地方重试...';
/** An account with a role on its server. */
const PLAYER = 'baihe';

/** How often the server has loaded the arena, and carried a fight out. */
let loads = 0;
/**
 * Counted where the server carries the request out, not where the reply arrives. A dropped request
 * therefore leaves it as it was, while one whose reply got lost has raised it by one.
 */
let fights = 0;
/**
 * `loads` doubles as the sign of a completed return: 1 after the first entry, 2 once the client
 * has logged in again and its modules have asked for their data anew.
 */
const arena = defineSandbox({
  replies: {
    COMPETITIVE_LOAD_REQ: () => ({ body: { loads: ++loads } }),
    COMPETITIVE_MATCH_REQ: () => ({ body: { fights: ++fights } }),
  },
});
const playground = new Playground();

beforeAll(() => playground.start({ avatar, arena }));
afterAll(() => playground.close());
// The console is silenced because LoginController reports lost connections and failed logins
// there, which these tests bring about on purpose.
beforeEach(() => {
  loads = fights = 0;
  for (const method of ['debug', 'log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
});

/**
 * The scene alone is not enough to go on: `readyNotify` has to be set as well before a test may
 * cause trouble at home.
 */
async function enterHome(client: Client): Promise<void> {
  client.pressStart();
  await client.until(() => isAt(client, 'HOME') && client.App.readyNotify);
}

function isAt({ App }: Client, scene: keyof typeof SceneConsts): boolean {
  return App.SceneManager.getCurrScene() === SceneConsts[scene];
}

/**
 * False both when the login view is closed and when it is open with its start part hidden, as it
 * is while a start is under way.
 */
function startShows({ LoginUtil }: Client): boolean {
  return LoginUtil.getOpenView<LoginView>('LoginView')?.loginGame.visible ?? false;
}

function fight({ App }: Client): Promise<Answer> {
  return App.ControllerManager.applyFunc(ControllerConst.Arena, ProtoType.COMPETITIVE_MATCH_REQ)!;
}

// With `drop` the request is not carried out, with `lose` it is but the reply goes missing, and
// with `ignore` nothing comes back. In the second case no close is reported at first: the client's
// own limit of 10 seconds for opening has to end the attempt, and the next try follows 800
// milliseconds later.
test.each([
  ['before it stands', 'drop?at=connect'],
  ['since it never opens', 'ignore?at=connect'],
  ['at the login', 'drop?at=ACCOUNT_LOGIN_REQ'],
  ['before the login is answered', 'lose?at=ACCOUNT_LOGIN_REQ'],
  ['while the role loads', 'drop?at=AVATAR_LOAD_REQ'],
  ['while the other modules load', 'lose?at=COMPETITIVE_LOAD_REQ'],
])('a start whose connection is lost %s leads home all the same', async (_place, trouble) => {
  const client = await playground.client(PLAYER);
  await playground.trouble(trouble);
  await enterHome(client);
  expect([client.tip(), client.LoginUtil.isViewOpen('LoginView')]).toEqual(['', false]);
  expect((await fight(client)).ok).toBe(true);
});

test.each([
  ['while the player looks on', 'drop', 0],
  ['before a request is carried out', 'drop?at=COMPETITIVE_MATCH_REQ', 0],
  ['before its reply is back', 'lose?at=COMPETITIVE_MATCH_REQ', 1],
])('lost at home %s, the connection comes back and nothing is done twice', async (_moment, trouble, done) => {
  const client = await playground.client(PLAYER);
  await enterHome(client);
  // Taken before and after the loss and compared by identity, since a return must keep the open
  // view and the role's model instead of building new ones.
  const shown = () => [
    client.App.ViewManager.getOpenView(ViewConst.HomeBase),
    client.App.ControllerManager.getControllerModel(ControllerConst.Avatar),
  ];
  const [home, role] = shown();
  await playground.trouble(trouble);
  const { lost } = await fight(client);
  await client.until(() => loads === 2);
  // Longer than the 3.8 seconds after which a lost connection brings up a tip, so an empty tip
  // here means that the timer found the connection standing again.
  await client.pass(5000);
  expect({ lost, fights, tip: client.tip() }).toEqual({ lost: true, fights: done, tip: '' });
  expect(shown()[0]).toBe(home);
  expect(shown()[1]).toBe(role);
  // The server's count proves that the lost fight was not sent a second time. Where only the reply
  // was lost, `done` is 1 and this new fight is number 2.
  expect((await fight(client)).body).toEqual({ fights: done + 1 });
});

test('what a player does while the connection comes back fails at once, not later', async () => {
  const client = await playground.client(PLAYER);
  await enterHome(client);
  // Holds the login reply back, which opens a gap where the connection stands but has no session
  // key yet. SessionCodec sends nothing but the login in that gap.
  await playground.trouble('delay?at=ACCOUNT_LOGIN_REQ&milliseconds=200');
  await playground.trouble('drop');
  // Both waits are needed: right after the order to drop, the old connection may still count as
  // standing, and the second condition alone would be met too early.
  await client.until(() => !client.App.Socket.isConnecting());
  await client.until(() => client.App.Socket.isConnecting());
  expect(await fight(client)).toMatchObject({ lost: true });
  expect(loads).toBe(1);
  await client.until(() => loads === 2);
  // A count of 1 shows that the fight refused in the gap was not kept and sent later.
  expect((await fight(client)).body).toEqual({ fights: 1 });
});

test('lost again while the modules load again, only the last load goes on', async () => {
  const client = await playground.client(PLAYER);
  await enterHome(client);
  // Two returns break off while the role loads, and the third, the last that the count allows,
  // gets through. The arena must then have been loaded once more, not once for each attempt.
  await playground.trouble('drop?at=AVATAR_LOAD_REQ&times=2');
  await playground.trouble('drop');
  await client.until(() => loads === 2);
  await client.pass(5000);
  expect([loads, client.tip()]).toEqual([2, '']);
});

test('pictures that come before the player is logged in again open no home yet', async () => {
  const client = await playground.client(PLAYER);
  let bring = () => {};
  // A promise that the test resolves by hand, so that the pictures arrive exactly between the new
  // connection and the reply to its login. It replaces the first call of `loadGroups`, and later
  // calls run as usual.
  const pictures = new Promise<string[]>((resolve) => {
    bring = () => resolve([]);
  });
  const load = vi.spyOn(client.App.ResourceUtils, 'loadGroups').mockReturnValueOnce(pictures);
  client.pressStart();
  await client.until(() => load.mock.calls.length);
  await playground.trouble('delay?at=ACCOUNT_LOGIN_REQ&milliseconds=200');
  await playground.trouble('drop');
  await client.until(() => !client.App.Socket.isConnecting());
  await client.until(() => client.App.Socket.isConnecting());
  bring();
  await client.pass(48);
  expect(client.App.SceneManager.getCurrScene()).toBeUndefined();
  await client.until(() => isAt(client, 'HOME'));
});

test('after three tries in vain the player decides when to go on', async () => {
  const client = await playground.client(PLAYER);
  await enterHome(client);
  // One try for each of the three that `reconnectMax` allows. When the third is lost too,
  // `disconnect` finds the count used up and shows the tip instead of connecting again.
  await playground.trouble('drop?at=connect&times=3');
  await playground.trouble('drop');
  await client.until(() => client.LoginUtil.accountData.reconnectNum === 3);
  await client.pass(10_000);
  // Ten seconds without another load: from here on the client waits for the tap.
  expect([client.tip(), loads]).toEqual([TRY_AGAIN, 1]);

  client.tapTip();
  await client.until(() => loads === 2);
  await client.pass(100);
  expect([client.tip(), isAt(client, 'HOME')]).toEqual(['', true]);
});

test('a server that breaks off after each login is left alone after three tries, until a game holds', async () => {
  const client = await playground.client(PLAYER);
  await enterHome(client);
  const tries = () => client.LoginUtil.accountData.reconnectNum;
  // Here the login succeeds each time and the loss comes after it. If a login alone set the count
  // back to 0, the client would go round without end.
  await playground.trouble('drop?at=AVATAR_LOAD_REQ&times=3');
  await playground.trouble('drop');
  await client.until(() => client.tip() && tries() === 3);
  // Far beyond the 10 seconds a game must hold before the count is cleared. The timer that the
  // first entry started must have gone with the loss, or it would set the 3 back to 0 in this
  // time.
  await client.pass(40_000);
  expect([tries(), client.tip(), loads]).toEqual([3, TRY_AGAIN, 1]);
});

test.each([
  ['without a word', 'mute', 0],
  ['and brings nothing that can be read', 'garble?at=COMPETITIVE_MATCH_REQ', 1],
])(
  'a line that stands %s is noticed by the first request, and the game goes on',
  async (_line, trouble, done) => {
    const client = await playground.client(PLAYER);
    await enterHome(client);
    await playground.trouble(trouble);
    const end = fight(client);
    await client.until(() => loads === 2);
    expect([(await end).lost, fights, client.tip()]).toEqual([true, done, '']);
    // Just over the 10 seconds that the connection must hold, after which the count of tries is
    // back at 0, as checked below.
    await client.pass(11_000);
    expect((await fight(client)).body).toEqual({ fights: done + 1 });
    expect(client.LoginUtil.accountData.reconnectNum).toBe(0);
    // What this server doesn't know, the client has asked for by itself.
    expect(client.toasts).toEqual([]);
  },
);

test('one module whose load is never answered holds nobody up for long; the refusal of another needs no body', async () => {
  const client = await playground.client(PLAYER);
  await playground.trouble('ignore?at=COMPETITIVE_LOAD_REQ');
  client.pressStart();
  const { clock } = await import('@/engine/clock');
  await client.until(() => client.App.Socket.isConnecting());
  const start = clock.now();
  await client.until(() => isAt(client, 'HOME'));
  expect(clock.now() - start).toBeLessThan(13_000);
  await playground.trouble('refuse?at=COMPETITIVE_MATCH_REQ&state=304');
  // A refusal counts as an answer: `lost` is false and the state is passed on, with an empty
  // object as body so that callers can read from it.
  expect(await fight(client)).toMatchObject({ lost: false, state: 304, body: {} });
});

test('lost on the way from the list of servers, the game leaves the next try to the player', async () => {
  const client = await playground.client(PLAYER);
  await enterHome(client);
  // In this scene `disconnect` gives up at the first loss and uses none of the three tries,
  // because the player still has the list in front of him.
  client.App.SceneManager.runScene(SceneConsts.SELECTSERVER);
  await playground.trouble('drop?at=connect');
  client.pressStart();
  await client.until(() => client.tip());
  await client.pass(5000);
  expect([client.tip(), loads]).toEqual([TRY_AGAIN, 1]);
  client.tapTip();
  await client.pass(5000);
  expect([client.tip(), startShows(client), loads]).toEqual(['', true, 1]);
  client.pressStart();
  await client.until(() => isAt(client, 'HOME'));
});

test('a first start that fails for good leaves the choice of another server, and brings nothing twice', async () => {
  const client = await playground.client(PLAYER);
  const bring = vi.spyOn(client.App.ResourceUtils, 'loadConfig');
  // Four, as the first attempt isn't counted: it and the three tries after it all fail. Giving up
  // sets the count to 0, and the fifth connection, which the player starts, gets through.
  await playground.trouble('drop?at=connect&times=4');
  client.pressStart();
  await client.until(() => client.tip() && startShows(client));
  client.tapTip();
  client.pressStart();
  await client.until(() => isAt(client, 'HOME'));
  // The tables from the failed start are kept, so the second start must not fetch them again.
  expect(bring).toHaveBeenCalledOnce();
});

test('a server that never answers the login leaves the choice of another one in the end', async () => {
  const client = await playground.client(PLAYER);
  // An unanswered login leaves the connection open, so each further attempt needs a tap. The first
  // three raise the count from 0 to 3, and the fourth finds it used up and returns to the start.
  await playground.trouble('ignore?at=ACCOUNT_LOGIN_REQ&times=4');
  client.pressStart();
  // The condition acts as well as checks: it taps the tip away as often as one comes up before the
  // start shows.
  await client.until(() => {
    if (client.tip() && !startShows(client)) client.tapTip();
    return startShows(client);
  });
  client.tapTip();
  client.pressStart();
  await client.until(() => isAt(client, 'HOME'));
});

// Giving up the wait does not close the connection. The late reply therefore still reaches
// `#enter`, which sets the key and closes the tip.
test('a server that takes its time is given up in words, and still let in when it answers', async () => {
  const client = await playground.client(PLAYER);
  await playground.trouble('delay?at=ACCOUNT_LOGIN_REQ&milliseconds=2000');
  client.pressStart();
  await client.until(() => client.App.Socket.isConnecting());
  // At once, since the server's two seconds go by the real time.
  client.skip(11_000);
  await client.until(() => client.tip());
  expect(client.tip()).toBe(TRY_AGAIN);
  // The tip goes by itself, and a tap on its way there must not hit the home screen.
  await client.until(() => client.App.ProxyUserKey);
  expect([client.tip(), client.touch({ x: 360, y: 640 })]).toEqual(['', false]);
  await client.until(() => isAt(client, 'HOME'));
});

test.each([
  [204, '账号已在其他设备登录'],
  [476, '断开连接，请重新登陆'],
])('a session ended with state %i stays ended, and the tip says why', async (state, reason) => {
  const client = await playground.client(PLAYER);
  await enterHome(client);
  // The bridge of one channel has something to say to who was signed out by himself.
  const channel = (globalThis as unknown as { platform: PlatformAdapter }).platform;
  // Switched on for both states, so that the count below shows the state deciding: 204 fires the
  // event and 476 does not.
  channel.switchFeature('ERROR102', true);
  const fireEvent = vi.spyOn(channel, 'fireEvent');
  await playground.trouble(`kick?state=${state}`);
  await client.until(() => client.tip());
  // A kick sets the count of tries to its maximum and removes the timers, so no return may start
  // in these ten seconds.
  await client.pass(10_000);
  expect([client.tip(), loads]).toEqual([reason, 1]);
  expect(fireEvent.mock.calls.filter(([type]) => type === 'error102')).toHaveLength(state === 204 ? 1 : 0);

  client.tapTip();
  await client.until(() => isAt(client, 'SELECTSERVER'));
  // The scene for choosing a server has cleared the count by now, without which this start would
  // have no tries left.
  client.pressStart();
  await client.until(() => isAt(client, 'HOME'));
});

test('a role whose creation was answered into the void is not created again', async () => {
  const client = await playground.client('newcomer');
  client.pressStart();
  await client.until(() => isAt(client, 'AVATAR_CREATE'));
  await playground.trouble('lose?at=AVATAR_CREATEROLE_REQ');
  // Not awaited, since its reply is lost. The server has created the role nonetheless, and the
  // load after the return finds it and leads home.
  void client.applyFunc(ProtoType.AVATAR_CREATEROLE_REQ, '云游散人', 2, 1, '1101,');
  await client.until(() => isAt(client, 'HOME'));
  expect(client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.n).toBe(
    '云游散人',
  );
});

test('without the role there is no game, without another module there is', async () => {
  const client = await playground.client(PLAYER);
  await playground.trouble('refuse?at=AVATAR_LOAD_REQ');
  // Twice, so that a refusal is left for the second start even if the first has used one up.
  await playground.trouble('refuse?at=COMPETITIVE_LOAD_REQ&times=2');
  client.pressStart();
  await client.until(() => client.tip());
  expect([client.tip(), client.App.SceneManager.getCurrScene()]).toEqual([TRY_AGAIN, undefined]);
  client.tapTip();
  await client.pass(10_000);
  // The tap leads back to the start and must not connect by itself.
  expect([startShows(client), client.App.Socket.isConnecting()]).toEqual([true, false]);
  client.pressStart();
  await client.until(() => isAt(client, 'HOME'));
});

test('of an account that the host exchanges nothing goes on', async () => {
  const client = await playground.client(PLAYER);
  await enterHome(client);
  const stop = vi.spyOn(client.App.ControllerManager, 'resetState');
  const silence = vi.spyOn(client.App.SoundManager, 'stopBg');
  // Signs in another account in the middle of the game. The spies are set after the entry, so they
  // count what leaving home causes, which must happen once each.
  client.LoginUtil.loginSDKRes({ acc: 'another' });
  await client.until(() => isAt(client, 'SELECTSERVER'));
  expect([stop, silence].map((called) => called.mock.calls.length)).toEqual([1, 1]);
  // Outlasts the three seconds that the home scene waits with its music, which must not start
  // after the scene is left.
  await client.pass(5000);
  expect(client.App.SoundManager.currBg).toBe('');
  client.pressStart();
  await client.until(() => isAt(client, 'AVATAR_CREATE'));
});

test('a start that another account cuts short is left to that account', async () => {
  const client = await playground.client(PLAYER);
  client.pressStart();
  // Comes right after the press, without waiting, so the first account's start is still under way
  // and has to stop by itself.
  client.LoginUtil.loginSDKRes({ acc: 'another' });
  await client.until(() => isAt(client, 'SELECTSERVER'));
  await client.pass(5000);
  expect([isAt(client, 'SELECTSERVER'), client.App.Socket.isConnecting()]).toEqual([true, false]);
  client.pressStart();
  await client.until(() => isAt(client, 'AVATAR_CREATE'));
});

test('an account that the game server refuses signs in anew', async () => {
  const client = await playground.client(PLAYER);
  await playground.trouble('refuse?at=ACCOUNT_LOGIN_REQ');
  client.pressStart();
  await client.until(() => client.tip());
  expect(client.tip()).toBe(TRY_AGAIN);
  const { token } = client.LoginUtil.accountData;
  client.tapTip();
  // The tap found the token equal to the refused one and signed in anew, which also forgot that
  // token.
  await client.until(() => isAt(client, 'SELECTSERVER'));
  // Given the same token again, the player gets to the game server all the same, which here refuses it once more.
  client.LoginUtil.accountData.token = token;
  client.pressStart();
  await client.until(() => client.tip());
  client.tapTip();
  await client.until(() => startShows(client));
  client.pressStart();
  await client.until(() => isAt(client, 'HOME'));
});

test.each([
  ['config/config.bz', 'down', 2],
  ['config/config.bz', 'page', 1],
  ['default.res.json', 'page', 2],
  ['default.thm.json', 'empty', 1],
])('when %s comes as "%s" the game does not start, but the next try brings it', async (path, as, times) => {
  const client = await playground.client(PLAYER);
  await playground.trouble(`spoil?path=${path}&as=${as}&times=${times}`);
  client.pressStart();
  await client.until(() => client.tip());
  client.tapTip();
  // Some of these failures end at the start and others are tried again by the tap itself, so the
  // button is pressed only where it shows.
  if (startShows(client)) client.pressStart();
  await client.until(() => isAt(client, 'HOME'));
});

test('what the server says right after the login reaches the modules', async () => {
  const client = await playground.client(PLAYER);
  client.pressStart();
  const report = { ob: [{ k: 1001, v: 5 }] };
  let heard: unknown;
  client.App.MessageCenter.addListener(LoadEvent.LOGIN_COMPLETE, () => {
    client.tell(ProtoType.AVATAR_OFFLINE_RES, report);
    // Read inside the listener, in the same step as the message. Read after the entry, it could
    // not tell whether the module was listening this early.
    heard = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar)?.offLineEarnData;
  });
  await client.until(() => isAt(client, 'HOME'));
  expect(heard).toEqual(report);
});

test('start texts that came without any are asked for again', async () => {
  // Ordered before the client exists, because the texts are fetched while it starts up.
  await playground.trouble('spoil?path=start/start.json&as=empty');
  const client = await playground.client(PLAYER);
  expect(client.LoginUtil.tr(1)).toBe(TRY_AGAIN);
});

test('the game asks for its skins and tables before it has read what else there is', async () => {
  const client = await playground.client(PLAYER);
  const bring = fetch;
  const events: string[] = [];
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // Takes the file name without folder or query: `config/config.bz?v=1` gives `config.bz`.
    const file = /[^/?]+(?=$|\?)/.exec(url)?.[0] ?? '';
    events.push(`${file} asked for`);
    const reply = await bring(url, init);
    events.push(`${file} came`);
    return reply;
  });
  await enterHome(client);
  const before = events.slice(0, events.indexOf('default.res.json came'));
  expect(before).toEqual(expect.arrayContaining(['default.thm.json asked for', 'config.bz asked for']));
  expect(events.filter((event) => event === 'config.bz asked for')).toHaveLength(1);
});
