/*
 * Drives the real app, socket and codec with two small modules against a fake server, on a clock
 * that moves only when a test advances it. A test asks through the controller manager, reads what
 * arrived in `server.requests`, and sends replies by hand. The effects show in the arena's model,
 * in `told` for what the screen hears, and in `shown` for toasts, gains and tips. The set-up
 * before each test resets the model, opens the screen, connects anew and empties both lists, so
 * the order of its steps matters.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { type Host, type HostSocket, setHost } from '@/engine/host/host';
import { Label } from '@/engine/ui/Label';
import { List } from '@/engine/ui/List';
import { App } from '../App';
import { ControllerConst } from '../ids/ControllerConst';
import { functionIds } from '../ids/functionIds';
import { type MessageName, ProtoType } from '../ids/ProtoType';
import { ViewConst } from '../ids/ViewConst';
import { ByteArrayMsgByJson } from '../net/ByteArrayMsgByJson';
import { ReceiveBuffer } from '../net/ReceiveBuffer';
import { SocketConst } from '../net/SocketConst';
import { services } from '../services';
import { texts } from '../tr';
import { BaseView } from '../view/BaseView';
import { LayerManager } from '../view/layers';
import { BaseController } from './BaseController';
import { BaseModel } from './BaseModel';
import { byItself } from './byItself';
import { Countdown } from './Countdown';
import type { FunctionId } from './functionTypes';
import { Modules } from './Modules';
import type { Answer } from './rows';
import { countdown, prepend } from './rules';

/** A game server at the other end of the real codec; replies are sent by the test. */
class Server implements HostSocket {
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (data: Uint8Array) => void;
  /**
   * What the client has sent over this connection, oldest first. A new connection gets a new
   * server, so its list starts empty.
   */
  requests: { name: string; body: unknown }[] = [];
  #codec = new ByteArrayMsgByJson();

  /**
   * Decodes the frame as a server would and notes the request under its name in `ProtoType`, so
   * that tests compare names and bodies instead of bytes.
   */
  send(frame: Uint8Array): void {
    const buffer = new ReceiveBuffer();
    buffer.append(frame);
    const { head, body } = this.#codec.decode(buffer)!;
    const name = Object.entries(ProtoType).find(([, id]) => id === head.protoType)![0];
    this.requests.push({ name, body });
  }

  /**
   * Does nothing, not even call `onclose`; a test that wants a dropped connection calls that
   * itself.
   */
  close(): void {}

  /**
   * Hands the encoded reply to the client within the call, so a test can check the model on the
   * next line. What hangs on a promise still needs an `await`.
   */
  reply(name: MessageName, body: object, state = 200): void {
    this.onmessage!(this.#codec.encodeXXTEA({ type: ProtoType[name], body }, state));
  }
}

/**
 * The reply fields that the rows below refer to: `rst` is replayed, `ob` is shown as gains.
 */
interface ArenaBody {
  rst?: object;
  ob?: string;
  records?: { s: number }[];
  name?: string;
}

class ArenaModel extends BaseModel {
  /**
   * Only the two newest records are kept, and the countdown is sent in seconds.
   */
  static override readonly rules = { records: prepend(2), cd: countdown('s') };

  /**
   * Most tests send a different number here to see which reply has reached the model.
   */
  cn = 0;
  records: { s: number }[] = [];
  cd = new Countdown();
  rewards?: Record<string, boolean>;
}

class GodMainView extends BaseView {
  /**
   * Notes the arguments of a change: first the id of the message or function, then whatever
   * `notify` has returned.
   */
  override updateByModel(_model: BaseModel, ...args: unknown[]): void {
    told.push(args);
  }
}

const ArenaConst = functionIds(['COMPETITIVE_LOAD_REQ', 'SPARRING']);

class ArenaController extends BaseController<ArenaModel> {
  constructor() {
    super(ControllerConst.Arena, new ArenaModel());
    this.views(LayerManager.UI_Main, { GodMainView });
    // The rows differ in their options so that a test can pick the one whose behaviour it needs;
    // changing a row changes the tests that ask it.
    this.requests<ArenaBody>({
      COMPETITIVE_LOAD_REQ: { load: '竞技数据完成' },
      COMPETITIVE_MATCH_REQ: { notify: (body) => [body.records], replay: 'rst', gains: 'ob' },
      COMPETITIVE_CONTRIBUTE_REQ: {
        body: (taid: string, isEgg: boolean) => ({ taid, isEgg }),
        // Tells the screen what was asked for instead of what came back, so that tests can see
        // which request a reply was matched with.
        notify: (_body, [taid]) => [taid],
        toast: (_body, [taid]: readonly [string]) => `thrown at ${taid}`,
        close: ViewConst.GodMainView,
      },
      COMPETITIVE_CLAIM_REWARD_REQ: {
        body: (id: number) => ({ id }),
        gains: 'ob',
        good: [259],
        states: { 666: 3336 },
        silent: [218],
      },
      COMPETITIVE_BUY_REQ: { reply: false },
      SETTING_SELECT_REQ: { body: (opt: string) => ({ opt }), repeats: true },
      STORE_OPTRED_REQ: { after: () => void this.send(ProtoType.STORE_OPTRED_REQ) },
      CITYWAR_LOAD_RANK_REQ: {
        body: (type: string) => ({ type }),
        latest: true,
        // Leaves the body out when the reply is late, which lets a test tell from `told` how the
        // reply was taken.
        notify: (body, _args, { isLate }) => (isLate ? [] : [body]),
      },
      MINE_ADD_TIME_REQ: { body: (time: number) => ({ time }), oneAtATime: true },
      MINE_OCCUPY_REQ: { body: (mid: number) => ({ mid }), oneAtATime: 'mine' },
      MINE_CHALLENGE_REQ: { body: (mid: number) => ({ mid }), oneAtATime: 'mine' },
      GOD_LV_UP_REQ: {
        body: (gid: number, type: number) => ({ gid, type }),
        // The kind depends on the first argument alone: (1, 1) and (1, 2) are both "level 1",
        // while (2, 2) is "level 2".
        oneAtATime: (gid: number) => `level ${gid}`,
      },
      CLAN_ASSIST_REQ: {
        // Reads the model when the body is made, and throws for uid 0, which gives a request that
        // can't be made.
        body: (uid: number) => {
          if (!uid) throw new Error('nobody');
          return { uids: `${this.model.cn},${uid}` };
        },
      },
      ARENA_FIGHT_REQ: { gains: false, lateGains: 'ob' },
      LEGIONDUEL_REPORT_REQ: { replay: 'rst' },
      ARENA_BUY_REQ: {
        body: (isKept: boolean) => ({ isKept }),
        // With `isKept` true the result is false and nothing is shown; with false it is the `ob`
        // of the reply.
        gains: ({ ob }, [isKept]) => !isKept && ob,
        lateGains: 'ob',
      },
      [ArenaConst.SPARRING]: { message: 'COMPETITIVE_MATCH_REQ', notifyAs: ArenaConst.SPARRING },
    });
    // A checked push is judged by its state like a reply: with 404 it leaves the model alone and
    // shows a tip. `outwait` relies on this.
    this.pushes({ COMPETITIVE_UPDATE_RES: {} }, { checked: true });
  }
}

/**
 * The role's module. It has nothing but a load, which start-up can't do without.
 */
class RoleController extends BaseController {
  constructor() {
    super(ControllerConst.Avatar, new BaseModel());
    this.requests({ AVATAR_LOAD_REQ: { load: '加载角色信息完成' } });
  }
}

const { Arena } = ControllerConst;
/**
 * Updates that the open screen has heard, oldest first, a list of arguments for each.
 */
const told: unknown[][] = [];
/**
 * What the player would see: toasts as text, gains as they came, and server tips as "tip" with the
 * state.
 */
const shown: unknown[] = [];
/**
 * The other end of the latest connection; `openSocket` replaces it, so a test must not hold on to
 * an old one.
 */
let server: Server;

/**
 * The fake socket doesn't open by itself, so `onopen` is called here. Calling this again while
 * connected stands for choosing another server.
 */
function connect(): void {
  App.Socket.connect('server:1');
  server.onopen!();
}

/** Which requests there are is for the test to say, not for the game's modules. */
function ask(functionId: number, ...args: unknown[]) {
  // The loose type lets a test pass any arguments, without the compiler looking the id up in the
  // table of the game's requests.
  const request: FunctionId<(...args: unknown[]) => Promise<Answer>> = functionId;
  return App.ControllerManager.applyFunc(Arena, request, ...args)!;
}

function model(): ArenaModel {
  return App.ControllerManager.getControllerModel(Arena) as BaseModel as ArenaModel;
}

Modules.getInstance().add(
  { name: 'Arena', controller: ArenaController },
  { name: 'Avatar', controller: RoleController },
);

// From here on, time limits and countdowns depend only on `clock.advance`, so no test has to wait.
beforeAll(() => {
  clock.manual();
});
beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'debug').mockImplementation(() => {});
  // The host offers sockets and nothing else.
  setHost({ openSocket: () => (server = new Server()) } as Partial<Host> as Host);
  texts.lookup = (id) => `text ${id}`;
  // The services are replaced by ones that write to `shown`, so one list holds the order of all
  // that the player would see.
  services.toast = (text) => void shown.push(String(text));
  services.showItems = (items) => void shown.push(items);
  services.serverTip = ({ head }) => void shown.push(`tip ${head.state}`);
  App.init({ sendLoadEvent() {} });
  // A session key means that the player has been let in; with an empty one, silence of the server
  // is judged differently.
  App.ProxyUserKey = 'session key';
  App.readyNotify = true;
  Modules.getInstance().register();
  App.ControllerManager.resetModel();
  App.ViewManager.open(ViewConst.GodMainView);
  connect();
  // Comes last, so that whatever the set-up itself has caused doesn't count in a test.
  told.length = shown.length = 0;
});
afterEach(() => {
  App.ViewManager.close(ViewConst.GodMainView);
  vi.restoreAllMocks();
});

/** Lets the time of a request pass, while the server speaks of other things. */
function outwait(): void {
  server.reply('COMPETITIVE_UPDATE_RES', {}, 404);
  clock.advance(11_000);
  told.length = shown.length = 0;
}

// Replies carry no mark of the request they belong to, so two requests of one message can't be
// under way together: b2 goes out only once a1 is answered.
test('a request waits for the reply to the one before it, and each gets its own', async () => {
  const first = ask(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, 'a1', true);
  const second = ask(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, 'b2', false);
  const bodies = () => server.requests.map(({ body }) => body);
  expect(bodies()).toEqual([{ taid: 'a1', isEgg: true }]);
  server.reply('COMPETITIVE_CONTRIBUTE_RES', { cn: 1 });
  expect(bodies()).toEqual([
    { taid: 'a1', isEgg: true },
    { taid: 'b2', isEgg: false },
  ]);
  server.reply('COMPETITIVE_CONTRIBUTE_RES', {}, 500);
  expect(await first).toEqual({ ok: true, lost: false, state: 200, body: { cn: 1 } });
  expect(await second).toMatchObject({ ok: false, lost: false, state: 500 });
  // The refused b2 is missing here, as `notify` and the toast run for a success only.
  expect(told).toEqual([[ProtoType.COMPETITIVE_CONTRIBUTE_RES, 'a1']]);
  expect(shown).toEqual(['thrown at a1', 'tip 500']);
});

test('a request says how things are when its turn comes, and one that cannot be made holds up no other', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The uid 0 in the middle throws while its body is made; the 2 behind it must still get its
  // turn.
  const taps = [1, 0, 2].map((uid) => ask(ProtoType.CLAN_ASSIST_REQ, uid));
  server.reply('CLAN_ASSIST_RES', { cn: 1 });
  server.reply('CLAN_ASSIST_RES', { cn: 2 });
  // The first body is made while cn is 0. The third is made after the first reply has set cn to 1,
  // hence "1,2".
  expect(server.requests.map(({ body }) => body)).toEqual([{ uids: '0,1' }, { uids: '1,2' }]);
  expect((await Promise.all(taps)).map(({ ok }) => ok)).toEqual([true, false, true]);
  expect(logged).toHaveBeenCalledOnce();
});

test('when the server passes over a request, the next one is answered by its own reply', async () => {
  const [first, second] = ['a1', 'b2'].map((target) => ask(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, target));
  // Something else from the server shows that it is still there, so only the request that has run
  // out of time is given up.
  server.reply('COMPETITIVE_UPDATE_RES', {});
  clock.advance(11_000);
  // By now a1 is lost and b2 has been sent, so this reply belongs to b2.
  server.reply('COMPETITIVE_CONTRIBUTE_RES', {});
  expect([(await first!).lost, (await second!).ok]).toEqual([true, true]);
  expect(told.at(-1)).toEqual([ProtoType.COMPETITIVE_CONTRIBUTE_RES, 'b2']);
  expect(shown).toEqual(['thrown at b2']);
});

test('a server that says nothing at all is gone, one that is slow to let the player in is not', async () => {
  const login = ask(ProtoType.COMPETITIVE_MATCH_REQ);
  // Without a session key the player is still being let in: the request is lost after its time,
  // but the connection stays.
  App.ProxyUserKey = '';
  clock.advance(11_000);
  expect([(await login).lost, App.Socket.isConnecting()]).toEqual([true, true]);
  App.ProxyUserKey = 'session key';
  const fight = ask(ProtoType.COMPETITIVE_MATCH_REQ);
  // The claim for 6 is still waiting behind the one for 5 when the connection is given up, and
  // must end as lost too instead of staying open.
  const claims = [5, 6].map((id) => ask(ProtoType.COMPETITIVE_CLAIM_REWARD_REQ, id));
  clock.advance(11_000);
  const ends = await Promise.all([fight, ...claims]);
  expect([ends.map(({ lost }) => lost), App.Socket.isConnecting()]).toEqual([[true, true, true], false]);
  expect(shown).toEqual([]);
});

test('what is still open when the player leaves passes for no lost connection', async () => {
  // Listens for the event of a closed socket, which must not come when the client closes the
  // socket itself.
  const reconnect = vi.fn();
  App.MessageCenter.addListener(SocketConst.SOCKET_CLOSE, reconnect);
  const fight = ask(ProtoType.COMPETITIVE_MATCH_REQ);
  App.Socket.close();
  clock.advance(11_000);
  expect((await fight).lost).toBe(true);
  expect([reconnect.mock.calls, shown]).toEqual([[], []]);
  App.MessageCenter.removeListener(SocketConst.SOCKET_CLOSE, reconnect);
});

test('a reply changes the model before the next message is read, and a refusal leaves it alone', () => {
  ask(ProtoType.COMPETITIVE_MATCH_REQ);
  // `notify` is a method of the model and `unknown` no field of it, so neither may be taken. The
  // single record counts as a list of one.
  server.reply('COMPETITIVE_MATCH_RES', { records: { s: 5 }, cd: 30, notify: 'x', unknown: 1 });
  // 6 and then 7 go in front of 5, which makes 7, 6, 5; the limit of two drops the 5.
  server.reply('COMPETITIVE_UPDATE_RES', { records: [{ s: 6 }, { s: 7 }], cn: 3 });
  server.reply('COMPETITIVE_UPDATE_RES', { cn: 9 }, 404);
  clock.advance(10_000);
  expect(model()).toMatchObject({ records: [{ s: 7 }, { s: 6 }], cn: 3 });
  // Of the 30 seconds 10 have passed.
  expect(model().cd.left()).toBe(20_000);
  expect(model()).not.toHaveProperty('unknown');
  expect(told.map(([id]) => id)).toEqual([ProtoType.COMPETITIVE_MATCH_RES, ProtoType.COMPETITIVE_UPDATE_RES]);
  expect(shown).toEqual(['tip 404']);
});

// In the claim's row, 259 counts as a success besides 200, 218 is refused without a word, 666
// shows text 3336, and 500 has no entry and gets the general tip.
test.each([
  [200, true, [[{ k: 1, v: 2 }]]],
  [259, true, [[{ k: 1, v: 2 }]]],
  [218, false, []],
  [666, false, ['text 3336']],
  [500, false, ['tip 500']],
])('state %i of a claim shows what its row says, however late it comes', async (state, ok, expected) => {
  const claim = ask(ProtoType.COMPETITIVE_CLAIM_REWARD_REQ, 5);
  const reply = () => server.reply('COMPETITIVE_CLAIM_REWARD_RES', { ob: [{ k: 1, v: 2 }] }, state);
  reply();
  expect((await claim).ok).toBe(ok);
  expect(shown).toEqual(expected);
  void ask(ProtoType.COMPETITIVE_CLAIM_REWARD_REQ, 5);
  // The second round lets the claim run out of time first. `outwait` empties `shown`, so the same
  // expectation holds for the late reply alone.
  outwait();
  reply();
  expect(shown).toEqual(expected);
});

test('what the client asks again by itself says once why it is refused, also when the server is slow', () => {
  for (let times = 0; times < 2; times++) {
    // Only the asking runs inside `byItself`; the refusal arrives much later and must still be
    // known as one that the player hasn't caused.
    void byItself(() => ask(ProtoType.COMPETITIVE_MATCH_REQ));
    outwait();
    server.reply('COMPETITIVE_MATCH_RES', {}, 500);
    // The list was emptied in between, so the second round has to show nothing at all.
    expect(shown).toEqual(times ? [] : ['tip 500']);
  }
});

test('what a server writes as null counts as missing', async () => {
  const match = ask(ProtoType.COMPETITIVE_MATCH_REQ);
  server.reply('COMPETITIVE_MATCH_RES', { cn: null, records: null, ob: null, name: '甲' });
  expect((await match).body).toEqual({ name: '甲' });
  // The screen hears of the reply all the same, with undefined for the records that were null.
  expect([model().cn, told]).toEqual([0, [[ProtoType.COMPETITIVE_MATCH_RES, undefined]]]);
});

test('a second tap sends nothing while the first one waits', async () => {
  // The second 5 equals the one under way and shares its answer; 6 is a request of its own and
  // waits its turn.
  const claims = [5, 5, 6].map((id) => ask(ProtoType.COMPETITIVE_CLAIM_REWARD_REQ, id));
  expect(server.requests.map(({ body }) => body)).toEqual([{ id: 5 }]);
  server.reply('COMPETITIVE_CLAIM_REWARD_RES', {});
  expect(server.requests.map(({ body }) => body)).toEqual([{ id: 5 }, { id: 6 }]);
  // Drops the connection while 6 is under way: the two claims for 5 are already settled, and only
  // 6 is lost.
  server.onclose!();
  expect((await Promise.all(claims)).map(({ ok, lost, repeated }) => [ok, lost, repeated])).toEqual([
    [true, false, undefined],
    [true, false, true],
    [false, true, undefined],
  ]);
  connect();
  // A lost claim no longer blocks the same one, so it goes out over the new connection.
  ask(ProtoType.COMPETITIVE_CLAIM_REWARD_REQ, 6);
  expect(server.requests).toHaveLength(1);
});

test('of a kind that goes one at a time nothing else is sent until the first is answered or lost', async () => {
  const { MINE_OCCUPY_REQ, MINE_CHALLENGE_REQ } = ProtoType;
  // Both messages belong to the kind "mine". The second 3 is the same request and gets the first
  // one's answer; the 8 and the challenge are different ones and are turned down with an empty
  // body.
  const taps = [ask(MINE_OCCUPY_REQ, 3), ask(MINE_OCCUPY_REQ, 3), ask(MINE_OCCUPY_REQ, 8)];
  taps.push(ask(MINE_CHALLENGE_REQ, 3));
  server.reply('MINE_OCCUPY_RES', { cn: 1 });
  expect((await Promise.all(taps)).map(({ ok, repeated, body }) => [ok, repeated, body])).toEqual([
    [true, undefined, { cn: 1 }],
    [true, true, { cn: 1 }],
    [false, true, {}],
    [false, true, {}],
  ]);
  void ask(MINE_CHALLENGE_REQ, 5);
  // A lost request frees its kind as an answered one does, so the 8 is sent this time.
  outwait();
  void ask(MINE_OCCUPY_REQ, 8);
  expect(server.requests.map(({ body }) => body)).toEqual([{ mid: 3 }, { mid: 5 }, { mid: 8 }]);

  // With `oneAtATime: true` the row is a kind by itself: 20 is turned down while 10 waits.
  const extensions = [10, 20].map((time) => ask(ProtoType.MINE_ADD_TIME_REQ, time));
  server.reply('MINE_ADD_TIME_RES', {});
  expect((await Promise.all(extensions)).map(({ ok }) => ok)).toEqual([true, false]);
});

test('what goes one at a time for each thing is sent for another one', async () => {
  const taps = [
    [1, 1],
    [1, 2],
    [2, 2],
  ].map((args) => ask(ProtoType.GOD_LV_UP_REQ, ...args));
  // Two replies are enough, since the second request for "level 1" was never sent.
  for (const cn of [1, 2]) server.reply('GOD_LV_UP_RES', { cn });
  expect((await Promise.all(taps)).map(({ ok }) => ok)).toEqual([true, false, true]);
  expect(server.requests.map(({ body }) => body)).toEqual([
    { gid: 1, type: 1 },
    { gid: 2, type: 2 },
  ]);
});

test('every call of a row that repeats is sent, and the steps of a reply may ask again', () => {
  for (let taps = 0; taps < 2; taps++) ask(ProtoType.SETTING_SELECT_REQ, 'music');
  // Taking the list out also empties it, so the count below covers the other message alone.
  expect(server.requests.splice(0)).toHaveLength(2);
  ask(ProtoType.STORE_OPTRED_REQ);
  server.reply('STORE_OPTRED_RES', {});
  // The step after the reply has already asked again, so this call repeats a request that waits:
  // one sent by the test, one by the step, and none by this.
  ask(ProtoType.STORE_OPTRED_REQ);
  expect(server.requests).toHaveLength(2);
});

test('gains wait for the end of the battle replay', () => {
  // Held here so that the test decides when the replay is over.
  let end = () => {};
  services.playFight = (_report, onEnd) => (end = onEnd);
  ask(ProtoType.COMPETITIVE_MATCH_REQ);
  server.reply('COMPETITIVE_MATCH_RES', { rst: { v: 1 }, ob: ['item'] });
  // The screen is told at once; only the gains wait, or they would give away how the battle ends.
  expect(told).toHaveLength(1);
  expect(shown).toEqual([]);
  end();
  expect(shown).toEqual([['item']]);
});

test('a request without a reply in time is lost; the reply that comes late changes the state, and closes what would ask again', async () => {
  const lost = ask(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, 'a1', true);
  outwait();
  expect(await lost).toMatchObject({ ok: false, lost: true });
  server.reply('COMPETITIVE_CONTRIBUTE_RES', { cn: 1 });
  // The state is taken in and the popup closed even though the caller was told that the request is
  // lost; the toast is left out.
  expect([model().cn, App.ViewManager.isOpen(ViewConst.GodMainView)]).toEqual([1, false]);
  expect(shown).toEqual([]);
});

// The second request waits for the first reply, so the two replies belong to the closed popup and
// to the open one in that order. Only the second may close anything.
test('a reply closes the popup that has asked, not one that has been opened in its place', () => {
  void ask(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, 'a1');
  App.ViewManager.close(ViewConst.GodMainView);
  App.ViewManager.open(ViewConst.GodMainView);
  void ask(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, 'a2');
  const stays = [1, 2].map(() => {
    server.reply('COMPETITIVE_CONTRIBUTE_RES', {});
    return App.ViewManager.isOpen(ViewConst.GodMainView);
  });
  expect(stays).toEqual([true, false]);
});

test('late replies know what they were asked for, and leave alone a screen that has been opened since', async () => {
  for (const target of ['a1', 'a2']) {
    void ask(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, target);
    outwait();
  }
  // Two requests are lost by now, and their replies may still come. A request that waits in time
  // has the first claim on a reply.
  void ask(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, 'in time');
  server.reply('COMPETITIVE_CONTRIBUTE_RES', {});
  expect(App.ViewManager.isOpen(ViewConst.GodMainView)).toBe(false);
  App.ViewManager.open(ViewConst.GodMainView);
  for (const _late of [1, 2]) server.reply('COMPETITIVE_CONTRIBUTE_RES', {});
  // The two late replies are matched with the lost requests in the order of asking, and so know
  // their targets.
  expect(told.map(([, target]) => target)).toEqual(['in time', 'a1', 'a2']);
  // This screen was opened after a1 and a2 were asked, so their replies must not close it.
  expect(App.ViewManager.isOpen(ViewConst.GodMainView)).toBe(true);
});

test('a screen is given what it has asked for once, in time, and while it is there', async () => {
  const screen = App.ViewManager.open(ViewConst.GodMainView) as GodMainView;
  const look = () => screen.answerTo(ask(ProtoType.COMPETITIVE_MATCH_REQ));
  const inTime = [look(), look()];
  server.reply('COMPETITIVE_MATCH_RES', { cn: 1 });
  // Of two equal questions only the first gets the body, so the screen doesn't act twice on one
  // reply.
  expect(await Promise.all(inTime)).toEqual([{ cn: 1 }, undefined]);
  const late = look();
  outwait();
  server.reply('COMPETITIVE_MATCH_RES', { cn: 2 });
  const left = look();
  // Opening the screen anew makes what it asked before outdated: the one reply with cn 3 goes to
  // `again`, and `left` gets nothing.
  App.ViewManager.open(ViewConst.GodMainView);
  const again = look();
  server.reply('COMPETITIVE_MATCH_RES', { cn: 3 });
  expect(await Promise.all([late, left, again])).toEqual([undefined, undefined, { cn: 3 }]);
});

test('a screen knows that a reply is still to come, and is drawn again once it has', async () => {
  const screen = App.ViewManager.open(ViewConst.GodMainView) as GodMainView;
  const drawn: boolean[] = [];
  // Replaces the drawing by a note of whether a reply was still to come at that moment.
  screen.refresh = () => void drawn.push(screen.awaitsReplies);
  const answer = screen.applyFunc(ProtoType.COMPETITIVE_MATCH_REQ);
  screen.refresh();
  server.reply('COMPETITIVE_MATCH_RES', {});
  await answer;
  // The clock stands still by itself, so a redraw that waits for the next frame needs this step.
  clock.advance(16);
  expect(drawn).toEqual([true, false]);
});

test('an empty list says so when its screen has its answer, and goes on saying it while more is asked', async () => {
  const screen = App.ViewManager.open(ViewConst.GodMainView) as GodMainView;
  const list = screen.addChild(new List());
  const label = new Label();
  list.whenEmpty = label;
  const said = [label.visible];
  const answer = screen.applyFunc(ProtoType.COMPETITIVE_MATCH_REQ);
  const show = (items: readonly object[]) => {
    list.items = items;
    said.push(label.visible);
  };
  show([]);
  server.reply('COMPETITIVE_MATCH_RES', {});
  await answer;
  said.push(label.visible);
  void screen.applyFunc(ProtoType.COMPETITIVE_MATCH_REQ);
  show([]);
  show([{}]);
  show([]);
  // In order: at first, empty while waiting, answered, still empty while asking again, filled, and
  // emptied during that second wait. The last stays silent because the new answer may bring
  // entries.
  expect(said).toEqual([false, false, true, true, false, false]);
});

test('of a list that was refused or got lost nobody says that it is empty, until it comes after all', async () => {
  const screen = App.ViewManager.open(ViewConst.GodMainView) as GodMainView;
  const list = screen.addChild(new List());
  const label = new Label();
  list.whenEmpty = label;
  const said: boolean[] = [];
  // Asks, empties the list, lets the request end in the given way and notes whether the label
  // shows.
  const look = async (end: () => void) => {
    const answer = screen.applyFunc(ProtoType.COMPETITIVE_MATCH_REQ);
    list.items = [];
    end();
    await answer;
    said.push(label.visible);
  };
  const comeLate = async (rows: readonly object[]) => {
    await look(outwait);
    server.reply('COMPETITIVE_MATCH_RES', {});
    list.items = rows;
  };
  await comeLate([{}]);
  await look(() => server.reply('COMPETITIVE_MATCH_RES', {}, 500));
  // This request expects no reply, so its success says nothing about whether the list is really
  // empty.
  await screen.applyFunc(ProtoType.COMPETITIVE_BUY_REQ);
  said.push(label.visible);
  await comeLate([]);
  said.push(label.visible);
  // The first four follow a loss, a refusal, a request without reply and another loss. Only the
  // late reply with an empty list at the end makes the label show.
  expect(said).toEqual([false, false, false, false, true]);
});

test('an empty list says so also when a tap was refused before its answer, or before it was emptied', async () => {
  const screen = App.ViewManager.open(ViewConst.GodMainView) as GodMainView;
  const list = screen.addChild(new List());
  list.whenEmpty = new Label();
  const answer = screen.applyFunc(ProtoType.COMPETITIVE_MATCH_REQ);
  list.items = [];
  const refuseTap = async () => {
    // The claim has nothing to do with the list, so its refusal must not count as a missing answer
    // for it.
    const tap = screen.applyFunc(ProtoType.COMPETITIVE_CLAIM_REWARD_REQ, 1);
    server.reply('COMPETITIVE_MATCH_RES', {});
    await answer;
    server.reply('COMPETITIVE_CLAIM_REWARD_RES', {}, 500);
    await tap;
    list.items = [];
    return list.whenEmpty?.visible;
  };
  expect(await refuseTap()).toBe(true);
  // The list's own request was settled in the first round, so the second run checks only that a
  // filled list can be emptied after a refused tap.
  list.items = [{}];
  expect(await refuseTap()).toBe(true);
});

test('of lists that share a place only the one asked for last is taken in, whichever comes first', async () => {
  const look = (type: string) => ask(ProtoType.CITYWAR_LOAD_RANK_REQ, type);
  const hear = (cn: number) => {
    server.reply('CITYWAR_LOAD_RANK_RES', { cn });
    return model().cn;
  };
  const asked = () => server.requests.map(({ body }) => body);
  const kills = look('kills');
  void look('goods');
  // The reply with 1 answers "kills", which "goods" has overtaken, so cn stays 0 and the request
  // ends as not ok. The reply with 2 is for "goods" and is taken.
  expect([hear(1), hear(2), (await kills).ok]).toEqual([0, 2, false]);

  void look('kills');
  outwait();
  void look('goods');
  // After a loss it is open which request a reply belongs to. The 3 is taken as the answer to
  // "goods", and the 1 that follows doesn't replace it.
  expect([hear(3), hear(1)]).toEqual([3, 3]);
  // Perhaps the server was slow, and the first of the two was about kills. Then this is what was asked for.
  expect(asked().slice(-2)).toEqual([{ type: 'goods' }, { type: 'goods' }]);
  // The 4 answers the repeated request and is taken in, but as a late reply: `notify` gives no
  // body, so only the id is told.
  expect([hear(4), told.at(-1)]).toEqual([4, [ProtoType.CITYWAR_LOAD_RANK_RES]]);
});

test('gains that a screen would have shown fly up when they come too late for it', async () => {
  // Both rows hold their gains back in time, the first by `gains: false`, the second because
  // `isKept` is true, and both name `ob` for a late reply.
  for (const [request, reply, arg] of [
    [ProtoType.ARENA_FIGHT_REQ, 'ARENA_FIGHT_RES', undefined],
    [ProtoType.ARENA_BUY_REQ, 'ARENA_BUY_RES', true],
  ] as const) {
    const asked = ask(request, arg);
    server.reply(reply, { ob: 'in time' });
    await asked;
    expect(shown).toEqual([]);
    const lost = ask(request, arg);
    outwait();
    await lost;
    server.reply(reply, { ob: 'late' });
    // Emptied as well, so that the next row starts with nothing shown.
    expect(shown.splice(0)).toEqual(['late']);
  }
});

test('time in which the client slept does not count', async () => {
  const answer = ask(ProtoType.COMPETITIVE_MATCH_REQ);
  // Ten minutes pass, far beyond the limit of a request, but the second argument says that the
  // client slept through all of them.
  clock.advance(600_000, 600_000);
  server.reply('COMPETITIVE_MATCH_RES', { cn: 1 });
  expect(await answer).toMatchObject({ lost: false, body: { cn: 1 } });
});

test('what waits when the connection drops is lost, and the next connection starts clean', async () => {
  const before = ask(ProtoType.COMPETITIVE_MATCH_REQ);
  server.onclose!();
  expect(await before).toMatchObject({ lost: true });
  // Without a connection a request is lost at once instead of waiting for the next one. The same
  // holds for one that expects no reply.
  expect(await ask(ProtoType.COMPETITIVE_MATCH_REQ)).toMatchObject({ lost: true });
  expect(await ask(ProtoType.COMPETITIVE_BUY_REQ)).toMatchObject({ lost: true });

  connect();
  const unanswered = ask(ProtoType.COMPETITIVE_MATCH_REQ);
  // Connecting again without a close in between must also end what was open, or the next reply
  // would be given to a request of the old connection.
  connect();
  expect(await unanswered).toMatchObject({ lost: true });
  const after = ask(ProtoType.COMPETITIVE_MATCH_REQ);
  server.reply('COMPETITIVE_MATCH_RES', { cn: 4 });
  expect(await after).toMatchObject({ ok: true, body: { cn: 4 } });
  // With a connection, a request that expects no reply succeeds as soon as it is sent.
  expect(await ask(ProtoType.COMPETITIVE_BUY_REQ)).toMatchObject({ ok: true });
});

test('a function id of its own can send a message that has another handler too', () => {
  ask(ProtoType.COMPETITIVE_MATCH_REQ);
  ask(ArenaConst.SPARRING);
  for (let count = 0; count < 2; count++) server.reply('COMPETITIVE_MATCH_RES', {});
  // Both replies are the same message, so only the order of the requests tells which is the
  // sparring's; `notifyAs` then replaces the id that the screen hears.
  expect(told.map(([id]) => id)).toEqual([ProtoType.COMPETITIVE_MATCH_RES, ArenaConst.SPARRING]);
});

test('a load asks for the role first and replaces the lists that an earlier load brought', async () => {
  // The second round brings s 2 alone. Without the fresh start `prepend(2)` would keep both
  // records, as 2 and 1.
  for (const s of [1, 2]) {
    const load = Modules.getInstance().load();
    // Both requests are out before any reply has come: the role is asked first, but the others
    // don't wait for its answer.
    expect(server.requests.splice(0).map(({ name }) => name)).toEqual([
      'AVATAR_LOAD_REQ',
      'COMPETITIVE_LOAD_REQ',
    ]);
    server.reply('AVATAR_LOAD_RES', {});
    server.reply('COMPETITIVE_LOAD_RES', { records: [{ s }] });
    expect(await load).toBe(true);
  }
  expect(model().records).toEqual([{ s: 2 }]);
});

// Three ends are told apart: a string is the error that start-up fails with, which only the role
// can cause; true means that the game starts although another module has failed; false means that
// the connection this load ran on is gone.
test.each<[string, () => void, boolean | string]>([
  ['the role refused', () => answerLoads(500, 200), 'Avatar: refused with state 500'],
  ['another module refused', () => answerLoads(200, 500), true],
  ['a module without a reply', () => answerRoleAlone(), true],
  ['the role without a reply', () => answerArenaAlone(), 'Avatar: no reply'],
  ['a module that fails on its data', () => breakArena(), true],
  ['a lost connection', () => server.onclose!(), false],
  ['another server chosen', () => connect(), false],
])('start-up with %s', async (_case, happens, expected) => {
  // Muted because these cases go wrong on purpose; `afterEach` restores the console.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const load = Modules.getInstance().load();
  happens();
  if (typeof expected === 'string') await expect(load).rejects.toThrow(expected);
  else expect(await load).toBe(expected);
});

/**
 * Answers both loads, each with a state of its own.
 */
function answerLoads(role: number, arena: number): void {
  server.reply('AVATAR_LOAD_RES', {}, role);
  server.reply('COMPETITIVE_LOAD_RES', {}, arena);
}

function answerRoleAlone(): void {
  server.reply('AVATAR_LOAD_RES', {});
  // Enough for the arena's load to run out of time, after the role has been answered.
  clock.advance(10_000);
}

function answerArenaAlone(): void {
  server.reply('COMPETITIVE_LOAD_RES', {});
  // Goes on for 31 seconds instead of 10 before the role's load has to count as unanswered.
  clock.advance(31_000);
}

function breakArena(): void {
  // The replies themselves are good, so the failure comes from taking the body into the model, and
  // start-up has to get past it.
  vi.spyOn(model(), 'updateData').mockImplementation(() => {
    throw new Error('broken');
  });
  answerLoads(200, 200);
}
