/*
 * Checks the game server at two depths. The first three tests go through a real WebSocket on a
 * local port: Visitor logs in, takes over the key from the reply and then reads messages in the
 * order in which they arrive, while a small module answers. The others leave out the socket: each
 * builds a World of its own, mostly on the real content, gets a player for a name that has signed
 * in, and calls answer directly. What a request changes stays with that player, so the order of
 * calls within a test matters. New days are made by running what newDay returns on the player.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { AttrId, PRIMARY_ATTRIBUTES } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { toPair } from '@/framework/helpers/rewards';
import { type MessageName, ProtoType } from '@/framework/ids/ProtoType';
import { ByteArrayMsgByJson } from '@/framework/net/ByteArrayMsgByJson';
import type { MessageRecord } from '@/framework/net/message';
import { ReceiveBuffer } from '@/framework/net/ReceiveBuffer';
import { Accounts } from '../account/Accounts';
import { bagOf } from '../Bag';
import { collect, readContent } from '../content';
import { itemIds } from '../itemIds';
import { powerAt } from '../levelOf';
import { type Body, defineSandbox } from '../module';
import { lingBaoItem } from '../modules/growth/lingbao/soulTreasures';
import { attributesOf, powerOf } from '../roleAttributes';
import { GameServer } from './GameServer';
import { World } from './World';

/**
 * Its one number shows what has happened to a player: a match raises it, a load sends it back, and
 * the visit sets it to 7, which the matches in these tests never reach.
 */
const arena = defineSandbox<{ fights: number }>({
  state: () => ({ fights: 0 }),
  replies: {
    COMPETITIVE_LOAD_REQ: (_request, state) => ({ body: state }),
    COMPETITIVE_MATCH_REQ: ({ id }: Body, state, player) => {
      state.fights++;
      return { body: { id, aid: player.aid }, pushes: { COMPETITIVE_UPDATE_RES: { news: id } } };
    },
    COMPETITIVE_BUY_REQ: { state: 300 },
  },
  visits: [{ open: ['ArenaView'], given: (state) => void (state.fights = 7) }],
});
const accounts = new Accounts();
/**
 * The name under which the module is collected is the one that give asks for further down.
 */
const games = new GameServer(Promise.resolve(collect({ arena })), accounts);
const server = createServer().on('upgrade', (...parts) => games.upgrade(...parts));

beforeAll(async () => {
  // Port 0 lets the system pick a free one. Visitor reads it from the server's address, which
  // exists only once the server listens.
  server.listen(0, '127.0.0.1');
  await once(server, 'listening');
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

/** Speaks to the first game server as a client does. */
class Visitor {
  key = '';
  /**
   * The codec gets a function instead of the key itself, so the key that logIn sets counts from
   * the next message on.
   */
  readonly codec = new ByteArrayMsgByJson(() => this.key);
  readonly socket = new WebSocket(`ws://127.0.0.1:${(server.address() as AddressInfo).port}/game/1`);
  readonly #heard: MessageRecord[] = [];

  constructor() {
    this.socket.on('message', (data: Buffer) => {
      // A frame carries one whole message, so each gets a fresh buffer and is decoded on arrival,
      // under the key of that moment.
      const buffer = new ReceiveBuffer();
      buffer.append(new Uint8Array(data));
      this.#heard.push(this.codec.decode(buffer)!);
    });
  }

  send(message: MessageName, body: object = {}): void {
    this.socket.send(this.codec.encode({ type: ProtoType[message], body }));
  }

  async hears(): Promise<MessageRecord> {
    // Throwing makes waitFor try again, so silence fails a test only after its time limit. Taking
    // from the front keeps the order of arrival.
    return vi.waitFor(() => {
      if (!this.#heard.length) throw new Error('silence');
      return this.#heard.shift()!;
    });
  }

  async logIn(uid: string, token: string, sid = 1): Promise<number> {
    // A second login on the same socket must not wait, because the open event comes only once.
    if (this.socket.readyState !== this.socket.OPEN) await once(this.socket, 'open');
    this.send('ACCOUNT_LOGIN_REQ', { uid, token, sid });
    const { head, body } = await this.hears();
    // The server sends the login reply in the clear, so the key may change only after that reply
    // has been read.
    this.key = `${body.key}${uid}`;
    return head.state;
  }
}

test('only the newest token of an account opens the server it was chosen for', async () => {
  // The second sign-in replaces the token of the first. All three attempts share one socket, which
  // shows that a refusal neither closes it nor uses up the good token.
  const { uid, token: old } = accounts.signIn('tao');
  const { token } = accounts.signIn('tao');
  const visitor = new Visitor();
  expect(await visitor.logIn(uid, old)).toBe(401);
  expect(await visitor.logIn(uid, token, 2)).toBe(401);
  expect(await visitor.logIn(uid, token)).toBe(200);
});

test('modules answer in order, remember the player, and what none answers is refused by name', async () => {
  const { uid, token } = accounts.signIn('lin');
  const visitor = new Visitor();
  await visitor.logIn(uid, token);
  // The match is held up while three more requests are already on their way. Were they answered as
  // soon as each is ready, the load would overtake it.
  games.trouble({ kind: 'delay', at: 'COMPETITIVE_MATCH_REQ', milliseconds: 50 });
  visitor.send('COMPETITIVE_MATCH_REQ', { id: 7 });
  visitor.send('COMPETITIVE_LOAD_REQ');
  visitor.send('COMPETITIVE_BUY_REQ');
  visitor.send('COMPETITIVE_CLAIM_REWARD_REQ');

  const heard: unknown[] = [];
  // Four requests bring five messages, since the match also pushes news, which has to follow its
  // reply. The load then reports one fight, so the match was counted before it.
  for (let count = 0; count < 5; count++) {
    const { head, body } = await visitor.hears();
    heard.push([head.protoType, head.state, body]);
  }
  const aid = expect.any(Number);
  expect(heard).toEqual([
    [ProtoType.COMPETITIVE_MATCH_RES, 200, { id: 7, aid }],
    [ProtoType.COMPETITIVE_UPDATE_RES, 200, { news: 7 }],
    [ProtoType.COMPETITIVE_LOAD_RES, 200, { fights: 1 }],
    [ProtoType.COMPETITIVE_BUY_RES, 300, {}],
    [
      ProtoType.COMPETITIVE_CLAIM_REWARD_RES,
      404,
      { message: 'no module answers COMPETITIVE_CLAIM_REWARD_REQ' },
    ],
  ]);
});

test('a new player starts where a visit needs him', async () => {
  const { uid, token } = accounts.signIn('yan');
  // The visit is given before he has ever logged in, so his state has to wait for him. The 0 is
  // its index in the module's visits.
  await games.give({ account: 'yan', module: 'arena', visit: 0 });
  const visitor = new Visitor();
  await visitor.logIn(uid, token);
  visitor.send('COMPETITIVE_LOAD_REQ');
  expect((await visitor.hears()).body).toEqual({ fights: 7 });
});

test('no two modules answer the same request', async () => {
  // The clash shows as soon as the World is built, before any request. The path of the second
  // module is cut down to its bare name in the message.
  expect(() => new World({ arena, 'modules/rank.ts': arena })).toThrow(
    'COMPETITIVE_LOAD_REQ is answered in arena and in rank',
  );
  const { modules } = await readContent();
  expect(() => new World(modules)).not.toThrow();
});

test.each([
  [5, false],
  [60, true],
])(
  '%i minutes away bring something, even to who is slow to get in; he hears of it: %s',
  async (minutes, isTold) => {
    const { modules, tables } = await readContent();
    const world = new World(modules, tables);
    const player = world.player(accounts.signIn('yunke'), 1);
    const experience = () => player.stateOf<{ exp: number }>('avatar').exp;
    world.answer('AVATAR_LOAD_REQ', {}, player);
    const before = experience();
    // The clock jumps ahead and then stands still, so the span is exact however slowly the test
    // runs.
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + minutes * 60_000);
    player.enteredAt = Date.now();
    // This beat comes before the role is loaded again, as with a slow client. It must not use up
    // the time away, or the next load would have nothing to tell.
    world.beat(player);
    const { pushes = {} } = world.answer('AVATAR_LOAD_REQ', {}, player)!;
    expect(experience()).toBeGreaterThan(before);
    expect('AVATAR_OFFLINE_RES' in pushes).toBe(isTold);
    // Later tests need the real clock.
    vi.mocked(Date.now).mockRestore();
  },
);

test.each(['beginner', 'yunke', 'laozu'])('the attributes of %s are worth his combat power', async (name) => {
  const { modules, tables } = await readContent();
  const player = new World(modules, tables).player(accounts.signIn(name), 1);
  // Both ways of reckoning may differ by less than a quarter: for a combat power of 1000, the
  // attributes have to be worth between 750 and 1250.
  const share = powerOf(player, attributesOf(player).atvo.ats) / player.stateOf<{ s: number }>('avatar').s;
  expect(Math.abs(share - 1)).toBeLessThan(0.25);
});

test.each(['yunke', 'laozu'])('%s wears a piece at each position', async (name) => {
  const { modules, tables } = await readContent();
  const player = new World(modules, tables).player(accounts.signIn(name), 1);
  const positions = bagOf(player).worn.map(({ tid }) => tables.equip_base?.[Number(tid)]?.kind);
  // Comparing whole lists rules out both a gap and two pieces at one position. Sorting as text is
  // enough for single digits.
  expect(positions.sort()).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);
});

test('who has no guild, clan or companion yet finds the first day with them untouched', async () => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn('baihe'), 1);
  // The order counts: the guild is joined before its daily reward is claimed, and the clan is
  // founded before anything is done in it.
  const steps: [string, Record<string, unknown>][] = [
    ['LEGION_QUICKJOIN_REQ', {}],
    ['LEGION_DAYREWARD_REQ', {}],
    ['CLAN_CREATE_REQ', { name: '栖霞', flag: 0 }],
    ['CLAN_DAILY_TALK_REQ', {}],
    ['CLAN_SEND_TASK_REQ', { taskUid: 't1', uids: 'd1' }],
    ['LOVER_GIFT_REQ', { npcId: 9101 }],
    ['LOVER_XIANFU_REQ', { npcId: 9101 }],
    ['LOVER_MAKE_REQ', { npcId: 9101 }],
  ];
  // Filtering runs the steps one after another and keeps those refused, so a failure names them. A
  // reply without a state means 200, as it does when it is sent.
  const refused = steps.filter(
    ([request, body]) => (world.answer(request, body, player)?.state ?? 200) !== 200,
  );
  expect(refused).toEqual([]);
});

test.each([
  ['yunke', 1],
  ['baiyu', 2],
])('%s has what everybody has who has played for so long', async (name, server) => {
  const { modules, tables } = await readContent();
  const player = new World(modules, tables).player(accounts.signIn(name), server);
  const of = (module: string) => player.stateOf<Record<string, unknown>>(module);
  const has = {
    sect: of('sect').lid,
    guild: of('legion').guild,
    clan: of('clan').lv,
    workers: of('cave').ht,
    chapters: (of('dragon').ps as number[]).length,
  };
  // Zero, an empty text and a missing value all count as lacking, and the list that remains tells
  // which.
  expect(Object.entries(has).filter(([, value]) => !value)).toEqual([]);
});

test('the attributes of the role hold what the screens of its modules add up to', async () => {
  const { modules, tables } = await readContent();
  const player = new World(modules, tables).player(accounts.signIn('laozu-reader'), 1);
  // This adds up what the modules give by themselves, while attributesOf reckons the whole role.
  const given = player.attributes().reduce<AttributeMap>((all, each) => addAttr(all, each), {});
  const shown = Object.fromEntries(attributesOf(player).atvo.ats.map(({ k, v }) => [k, v]));
  // Without this, a player whose modules give nothing would pass the comparison below.
  expect(given[AttrId.ZHENYUAN]).toBeGreaterThan(0);
  // The whole has to be strictly greater, so something must come on top of the modules' share.
  for (const id of PRIMARY_ATTRIBUTES) expect(shown[id]).toBeGreaterThan(given[id] ?? 0);
});

test.each([
  ['CHILD_ADVANCE_REQ', { type: 2 }],
  ['WEAPON_LV_REQ', { tid: 1, type: 2 }],
  ['SWORD_LEVELUP_REQ', { tid: 2, flag: 1 }],
  ['GOD_PIECE_ONE_UP_REQ', { gid: 1 }],
  ['GOD_LV_UP_REQ', { gid: 1, iid: itemIds('growth', 'God')(1), type: 2 }],
] as const)('%s raises all that can be paid at once', async (request, body) => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn(`baihe-${request}`), 1);
  expect(world.answer(request, body, player)?.state ?? 200).toBe(200);
  // The same request again has to be refused outright, because the first has spent all that could
  // be spent. A reply without a state fails here too.
  expect(world.answer(request, body, player)?.state).toBeGreaterThan(200);
});

test('what the player gains in attributes raises his combat power', async () => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn('baihe-grower'), 1);
  // This copies the number before either feeding. The second push still counts 460 from it, so the
  // first feeding alone adds no power.
  const { s } = player.stateOf<{ s: number }>('avatar');
  const feed = () => world.answer('SWORD_LEVELUP_REQ', { tid: 2, flag: 0 }, player);
  feed();
  const raised = feed();
  // The same gain as on the sword's own page.
  expect(raised?.pushes?.AVATAR_UPDATE_PUSH).toMatchObject({ s: s + 460, cs: 460 });
  // One request from each of several other modules; here it matters only that a change is
  // reported, not how large it is.
  const steps = {
    SOULTREASURE_ATTR_REQ: { tid: lingBaoItem(5), itemId: lingBaoItem(51), num: 1 },
    PETEQUIP_UPLEVEL_REQ: { suit: 1 },
    FASHION_MASKUP_REQ: { id: 101 },
    TURNJOB_UPGRADE_REQ: {},
    FABAO_RESONANCE_UP_REQ: { g: 1 },
    SWORD_HUANSTAR_REQ: { tid: 10001 },
  };
  for (const [request, body] of Object.entries(steps)) {
    const cs = expect.any(Number);
    // The request is passed as the message, so a failure inside the loop tells which one it was.
    expect(world.answer(request, body, player)?.pushes?.AVATAR_UPDATE_PUSH, request).toMatchObject({ cs });
  }
  // A request that changes nothing must not announce a gain.
  const refused = world.answer('SWORD_WAKE_REQ', { tid: 99 }, player);
  expect(refused?.pushes?.AVATAR_UPDATE_PUSH).toBeUndefined();
});

test('a breakthrough is worth more than what equipment gains for a purse, and that more than the formation', async () => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn('laozu-investor'), 1);
  // This is the live state and not a copy, so role.s can be read before and after the upgrades.
  const role = player.stateOf<{ s: number }>('avatar');
  const gainOf = (request: string, times: number) => {
    const before = role.s;
    for (let time = 0; time < times; time++) {
      // Purse and materials are filled up before each upgrade, so that none fails for want of
      // them. A refusal would make the gain look smaller than it is, hence the check of each
      // reply.
      bagOf(player).give([ItemIds.exp, ItemIds.stone].map((k) => ({ k, v: 1e9 })));
      const materials = (['Equipment', 'Circle'] as const).map((way) => itemIds('growth', way)(1));
      bagOf(player).stock(materials.map((k) => ({ k, v: 999 })));
      expect(world.answer(request, {}, player)?.state ?? 200).toBe(200);
    }
    return role.s - before;
  };
  // Three levels on each piece cost as much as 17 grades.
  const [equipment, formation] = [gainOf('EQUIP_STRENGTH_REQ', 3), gainOf('CIRCLE_GRADE_UP_REQ', 17)];
  expect(formation).toBeGreaterThan(0);
  expect(equipment).toBeGreaterThan(formation);
  expect(gainOf('CULTIVATION_UPGRADE_BOUNDARY_REQ', 1)).toBeGreaterThan(equipment);
});

test('who stands eight levels below the guardian of a star loses, and may try again', async () => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn('climber'), 1);
  const role = player.stateOf<{ l: number; s: number }>('avatar');
  const challenge = () => world.answer('DIVERSION_APPLY_REQ', { state: 2 }, player)?.body;
  // Level and power are set together, so that he is a plain level 12 whatever the name brought
  // along; the guardian stands at 20.
  Object.assign(role, { l: 12, s: powerAt(12) });
  // The body has to hold nothing but the battle: a defeat brings no ap, which the victory below
  // does.
  expect(challenge()).toEqual({ rst: expect.objectContaining({ v: 0 }) });
  // Only his power grows while his level stays at 12, so it is power that turns the battle. The
  // second challenge also shows that the defeat hasn't used up the attempt.
  role.s = 2 * powerAt(20);
  expect(challenge()).toMatchObject({ ap: 1, rst: { v: 1 } });
});

test('an encounter comes again only when all others have come', async () => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn('yunke-wanderer'), 1);
  const { open } = player.stateOf<{ open: number[] }>('chance');
  // Copied, so that a new day can't change what has been noted.
  const came = [...open];
  for (let day = 0; day < 2; day++) {
    for (const begin of world.newDay()) begin(player);
    came.push(...player.stateOf<{ open: number[] }>('chance').open.slice(0, 2));
  }
  // Two days add two encounters each. Five different ones are reached only if those four bring no
  // needless repetition of each other or of the first.
  expect(new Set(came).size).toBe(5);
});

test('what is to be had once a day waits for who comes back', async () => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn('laozu-returned'), 1);
  // One body serves all four requests, and each state has to be 200 on the very first try.
  const requests = ['SECTS_CUL_REQ', 'SECTS_SALARY_REQ', 'LEGION_DAYREWARD_REQ', 'RECOVERED_FINDALL_REQ'];
  const states = requests.map((request) => world.answer(request, { type: 1, c: 1 }, player)?.state ?? 200);
  expect(states).toEqual(requests.map(() => 200));
});

test.each([
  ['shop_dragonstore', 'STORE_DRAGON_REQ'],
  ['store_dragonstore', 'STORE_DRAGON_REQ'],
  ['shop_overlord', 'SHOP_BUY_REQ'],
  ['shop_legion', 'LEGION_SHOP_REQ'],
  ['shop_arena', 'ARENA_STORE_REQ'],
  ['shop_palace', 'PALACE_SHOP_REQ'],
  ['shop_lianbao', 'LIANBAO_EXCHANGE_REQ'],
  ['shop_worldtree', 'WORLDTREE_EXCHANGE_REQ'],
])('%s sells what it shows, and what it sells each day again on the next', async (table, request) => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn('buyer'), 1);
  // The first row stands for the table. Its price is in dedicate or in material, depending on the
  // shop.
  const { id, num, reward, dedicate, material } = Object.values(tables[table]!)[0]!;
  const { k } = toPair(String(dedicate ?? material));
  const { k: ware, v: count } = toPair(String(reward));
  // A ware that comes in twos and is bought five times has to arrive as one entry of ten.
  const gains = expect.objectContaining({ ob: [{ k: ware, v: count * Number(num) }] });
  const buys = () => {
    // The purse is filled before each purchase, so the 402 can only come from the day's stock,
    // which buying num at once has used up.
    bagOf(player).give([{ k, v: 1_000_000 }]);
    // The shops read the row and the number from different fields, so the body carries both under
    // each name.
    const reply = world.answer(request, { gid: id, id, num, itemNum: num }, player);
    return reply?.state ?? reply?.body;
  };
  expect([buys(), buys()]).toEqual([gains, 402]);
  for (const begin of world.newDay()) begin(player);
  expect(buys()).toEqual(gains);
});

test('who has thrown an egg at a star of the arena may do so again on the next day', async () => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn('thrower'), 1);
  const [star] = player.stateOf<{ starList: { aid: number }[] }>('arena').starList;
  const throwEgg = () => {
    const reply = world.answer('COMPETITIVE_CONTRIBUTE_REQ', { taid: star?.aid, isEgg: true }, player);
    return reply?.state ?? 200;
  };
  // The second throw on the same day is refused with 400, and the new day lifts that.
  expect([throwEgg(), throwEgg()]).toEqual([200, 400]);
  for (const begin of world.newDay()) begin(player);
  expect(throwEgg()).toBe(200);
});

test('only what a player has left out is offered to him on the next day', async () => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(accounts.signIn('angler'), 1);
  // Each call lets a day pass before it asks, so calling it twice is two days.
  const offered = () => {
    for (const begin of world.newDay()) begin(player);
    return world.answer('RECOVERED_LOAD_REQ', {}, player)?.body;
  };
  world.answer('FISHING_ENTER_REQ', { map: 1 }, player);
  const records = (...ids: number[]) => ({ gs: ids.map((id) => expect.objectContaining({ id })) });
  // Fishing on the first day keeps record 3 off the first list. On the second day he has done
  // nothing, so it joins the other two.
  expect([offered(), offered()]).toEqual([records(1, 2), records(1, 2, 3)]);
});

test('when several modules have news of one name, the player hears all of it', () => {
  // One module answers with the news and the other adds its own under the same name after seeing
  // the request. Merging them as plain objects would lose the first.
  const world = new World({
    'earns.ts': { replies: { COMPETITIVE_BUY_REQ: { pushes: { AVATAR_UPDATE_PUSH: { exp: 5 } } } } },
    'grows.ts': { sees: () => ({ AVATAR_UPDATE_PUSH: { s: 70 } }) },
  });
  const reply = world.answer('COMPETITIVE_BUY_REQ', {}, world.player(accounts.signIn('hearer'), 1));
  // Both bodies stay apart in a list, which the connection sends as two messages.
  expect(reply?.pushes).toEqual({ AVATAR_UPDATE_PUSH: [{ exp: 5 }, { s: 70 }] });
});
