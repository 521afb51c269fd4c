/*
 * Checks the texts made from the wire messages: the description of a module, the type declarations
 * that go with it, and the list of declared keys that never came. The real content is read once
 * before the tests and shared by them as `modules` and `events`, while the exchanges are replaced
 * by the small tables `played` and `keys`. One hand-made module, `shop`, makes exact text
 * comparable. The last but one test holds the written docs against the same messages.
 */
import { readFileSync } from 'node:fs';
import { beforeAll, expect, test, vi } from 'vitest';
import { readContent } from '@sandbox/content';
import type { Exchange } from '@sandbox/game/exchanges';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import { Declarations } from './declarations';
import { describe as describeModule } from './describe';
import { sampleEvents, sampleOf } from './events';
import { type ModuleMessages, numbers, readMessages } from './messages';
import { findUnsent } from './unsent';

/**
 * STORE_LOAD_REQ is left out on purpose of the test that expects it to be told as never played.
 * The six entries of `learned` are enough to be cut: three are shown and the rest becomes "… 3
 * more".
 */
const played: Record<string, Exchange> = {
  STORE_BUY_REQ: {
    message: 'STORE_BUY_REQ',
    body: { type: 1, gid: 7, num: 2 },
    reply: { body: { ob: [{ k: 1004, v: 2 }] }, pushes: { STORE_PUSH: { learned: [1, 2, 3, 4, 5, 6] } } },
  },
};
/**
 * Paths of keys that count as received, where `*` stands for any entry of a list or record.
 * `records` has both forms, `records.*.s` and `records.suc`, so that the last test covers a type
 * that comes in a list and one that comes singly.
 */
const keys: Record<string, string[]> = {
  COMPETITIVE_LOAD_REQ: [
    'cn',
    'records',
    'records.*',
    'records.*.s',
    'starList',
    'starList.*',
    'starList.*.aid',
  ],
  COMPETITIVE_MATCH_REQ: ['records', 'records.suc', 'rst'],
};
// Vitest lifts this call above the imports, before `played` and `keys` have their values. That
// works because both are read only inside the functions, which run later; reading them directly in
// the factory would throw.
vi.mock('@sandbox/game/exchanges', () => ({
  exchangeOf: (message: string) => played[message],
  eventKeys: String,
  keysOf: (message: string) => keys[message] ?? [],
}));

let modules: ModuleMessages[];
let events: ReturnType<typeof sampleEvents>;
// The tests share what is read here, so none of them may change it: a module altered in one would
// be altered in those after it.
beforeAll(async () => {
  const content = await readContent();
  modules = await readMessages(content);
  events = sampleEvents(content);
});

/** A module that is known by its class, as the shop is. */
class ShopController extends BaseController {}

const shop = {
  name: 'Shop',
  controller: new ShopController(ControllerConst.Shop),
  requests: [
    { name: 'STORE_BUY_REQ', sends: '{ type: number; gid: number; num: number }', reply: -1027, good: [300] },
    { name: 'STORE_LOAD_REQ', sends: '{}', reply: -1028, load: {}, good: [] },
  ],
  pushes: ['STORE_PUSH'],
  configs: ['StoreConfig'],
};

test('a module is told by its fields, what was played of it, and what wasn’t', () => {
  const text = describeModule(shop, []);
  expect(text).toContain(
    [
      'The client sends `{ type: number; gid: number; num: number }`. The reply is -1027. States that agree besides 200: 300.',
      '',
      '```',
      'client {"type":1,"gid":7,"num":2}',
      'server -1027 state 200 {"ob":[{"k":1004,"v":2}]}',
      'server -1026 STORE_PUSH {"learned":[1,2,3,"… 3 more"]}',
      '```',
    ].join('\n'),
  );
  expect(text).toContain('No exchange was ever played of STORE_LOAD_REQ.');
});

test('the keys come with their comments, from the types of the messages and what those name', () => {
  const text = new Declarations().of(shop).join('\n');
  expect(text).toContain('interface StoreBody {');
  expect(text).toContain('/** 1: robbed, helped. */\n  r?: number;');
  expect(text).toContain('const ShopNpc = { ROB: 1, HELP: 2 }');
  // Also those that all modules know.
  expect(text).toContain('interface ItemPair {');
});

// One `Declarations` goes through all modules here, since it remembers what it has declared. The
// other tests take a new one for each module, so that no type is missing because an earlier module
// had it.
test('a type that several modules name is declared once', () => {
  const declarations = new Declarations();
  const text = modules.flatMap((module) => declarations.of(module)).join('\n');
  expect(text.match(/^interface FightUnit \{$/gm)).toHaveLength(1);
  // Another one of the same name stays with its module.
  expect(text.match(/^interface LevelRow /gm)!.length).toBeGreaterThan(1);
});

test('bodies are told that only the model names, and records whole', () => {
  const keysOf = (wanted: string) =>
    new Declarations().of(modules.find(({ name }) => name === wanted)!).join('\n');
  // `[^}]*` cannot pass a closing brace, so the key has to stand in this very declaration and not
  // in a later one.
  expect(keysOf('LingBao')).toMatch(/interface LingBaoBody \{[^}]*\bbks\?/);
  expect(keysOf('SmeltTreasure')).toMatch(/type SmeltBody = \{[^}]*\bnewc\?[^}]*\};/);
  // With how the state takes a key in.
  expect(keysOf('Demons')).toMatch(/interface DemonsBody[\s\S]*The server counts the stages cleared/);
});

test('an event’s own keys keep their comments beside those of its family, and the types that they name', () => {
  const keysOf = (wanted: string) =>
    new Declarations().of(modules.find(({ name }) => name === wanted)!).join('\n');
  expect(keysOf('Yuandan')).toMatch(/slots[\s\S]*\/\*\* What the server says of the player in a festival/);
  expect(keysOf('WishSpring')).toContain('interface RedPacket {');
  expect(keysOf('OfficialAct')).toContain('type CardState = {');
});

test('requests come with the types of what they send, and those with their declarations', () => {
  const xianmo = modules.find(({ name }) => name === 'Xianmo')!;
  expect(describeModule(xianmo, [])).toMatch(/## FAIRYWAR_MOVE_REQ .*\n\nThe client sends `GridPos`\./);
  expect(new Declarations().of(xianmo).join('\n')).toMatch(/interface GridPos \{\s+readonly x: number;/);
  // A function of its own stands before this one.
  const log = modules.find(({ name }) => name === 'Log')!;
  expect(describeModule(log, [])).toMatch(/## CHAT_LOAD_REQ .*\n\nThe client sends `\{ t: number \}`\./);
});

test('a request that several events share is told by the keys that it sends', () => {
  // A name that occurs twice keeps only its last entry in the map.
  const sent = new Map(
    modules.flatMap(({ requests }) => requests.map(({ name, sends }) => [name, sends] as const)),
  );
  const expected = {
    DRAGON_SHOP_REQ: '{ id, count }',
    SPRINGTIDE_DRAW_REQ: '{ n, t }',
    ACT_EQUIPBIGGIFT_REQ: '{ id }',
    KEEP_RECHARGE_CLASUP_REQ: '{}',
  };
  expect(Object.fromEntries(sent)).toMatchObject(expected);
});

test('names stand behind a type that is one of a list', () => {
  const text = new Declarations().of(modules.find(({ name }) => name === 'Battlefield')!).join('\n');
  expect(text).toMatch(/const BUFF_TIMES = \[\s*'/);
});

test('tables of no single module stand apart', () => {
  const text = new Declarations().shared(modules).join('\n');
  expect(text).toMatch(/cultivation_boundary: BoundaryRow;[\s\S]*interface BoundaryRow \{/);
  expect(text).not.toContain('store_store');
});

test('an event is told by its record, and by what its texts are read as', () => {
  const told = modules
    .filter(({ controller }) => 'record' in controller)
    .map((module) => [module.name, describeModule(module, [], sampleOf(module, events))] as const);
  // Guards the next check, which an empty list would pass without looking at anything.
  expect(told.length).toBeGreaterThan(100);
  // Compares names instead of counting, so a failure shows which events lack the key.
  expect(told.filter(([, text]) => !text.includes('"atmp":')).map(([name]) => name)).toEqual([]);
  expect(Object.fromEntries(told).SingleRecharge).toContain(
    'reward is read as [{"amount":"6","reward":"1004:3',
  );
});

test('the docs name every request whose reply has another number than the rule says', () => {
  const requests = modules.flatMap((module) => module.requests);
  expect(requests.length).toBeGreaterThan(1000);
  const others = requests.flatMap(({ name, reply }) => {
    const number = numbers[name]!;
    // Below 10 000 the reply is the negated number, as 1027 gives -1027; from there on it is the
    // next number, as 12000 gives 12001. Whatever differs is kept as "number reply", or "number no
    // answer" where there is no reply.
    if (reply === (number < 10_000 ? -number : number + 1)) return [];
    return `${number} ${reply ?? 'no answer'}`;
  });
  // Only the single line of the README that begins with `- **Numbers**` is read, as `.` stops at
  // its end. Without such a line `exec` gives null and the test throws.
  const rule = /^- \*\*Numbers\*\*.*$/m.exec(readFileSync('docs/wire/README.md', 'utf8'))![0];
  // Takes phrases such as "1027 gets -1030" or "1027, answered by no answer". A positive reply
  // number isn't matched, so an exception of that kind would fail the comparison even if the docs
  // named it.
  const named = [...rule.matchAll(/(\d+)(?:, answered)? (?:by|gets) (-\d+|no answer)/g)];
  // Only `others` is sorted, and as text, so the docs must name the exceptions in that order:
  // 10005 stands before 999.
  expect(named.map(([, number, reply]) => `${number} ${reply}`)).toEqual(others.sort());
});

// Only Arena is handed over, so the keys looked for are those of its own types, measured against
// `keys` above.
test('keys are named that the client declares and that never came', () => {
  const unsent = findUnsent(modules.filter(({ name }) => name === 'Arena')).map(({ name }) => name);
  expect(unsent).toEqual(expect.arrayContaining(['ArenaRecord.cp', 'StarPlayer.score', 'ArenaModel.buy']));
  // These came, in a list or singly, or the client works them out.
  for (const name of ['ArenaRecord.s', 'ArenaRecord.suc', 'ArenaModel.cn', 'ArenaModel.tributeMsgs'])
    expect(unsent).not.toContain(name);
});
