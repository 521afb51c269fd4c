/*
 * Checks what the client still does with a reply that comes too late: whether a fight is replayed,
 * which words are shown in passing, and whether the gains fly up exactly once. One client is
 * entered for the whole run, so its toasts and views outlast a single test. Therefore the tests
 * count toasts from a mark, put their spies back, and start with the views closed.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { RECLUSE } from '@sandbox/account/Accounts';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ChatView } from '@/game/module/social/chat/ChatView';

/**
 * The tests compare this list with what `showItems` is given, and the second table finds its rows
 * with gains by the number 1003.
 */
const GAINS = [{ k: 1003, v: 5 }];

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter(RECLUSE);
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

// Each row holds the module and view for the title, the stem of the message names, the arguments
// of the request, the field in which the fight report arrives, and the gains, left out where
// nothing may fly up.
test.each([
  ['Crossmacth', 'CrossmacthView', 'MATCH_MARCH', [], 'rst', GAINS],
  ['Crusade', 'CrusadeView', 'CRUSADE_FIGHTBOSS', [], 'rst'],
  ['Crusade', 'CrusadeFightForView', 'CRUSADE_ROBAVA', [1], 'rst'],
  ['GrandHunt', 'GrandHuntRewardView', 'DUNGEON_ATKMONSTER', [1], 'fr', GAINS],
  ['Immmatch', 'ImmmatchPrelimView', 'FAIRY_MATCH_FIGHT', [1], 'frst', GAINS],
  ['NewCityWar', 'NewCityWarMainView', 'MINE_CHALLENGE', [1, 2], 'frst', GAINS],
  ['ArenaPlus', 'ArenaPlusView', 'ARENA_FIGHT', [1, 2, true], 'rst', GAINS],
  ['YinLing', 'YinLingView', 'YINLING_APPLY', [2], 'rst'],
] as const)(
  '%s: a fight on %s that is told of too late is not replayed, and what it has won flies up once',
  async (_module, view, message, args, report, gains?) => {
    const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
    const { ViewManager } = client.App;
    ViewManager.open(ViewConst[view]);
    const ask = () => client.applyFunc(ProtoType[`${message}_REQ`], ...args);
    // The names follow from the stem: `CRUSADE_ROBAVA` is asked as `CRUSADE_ROBAVA_REQ` and
    // answered by `CRUSADE_ROBAVA_RES`. Only `YINLING_APPLY` is answered under another stem.
    const reply = message === 'YINLING_APPLY' ? ProtoType.DIVERSION_APPLY_RES : ProtoType[`${message}_RES`];
    client.tellLate(ask, reply, { [report]: { v: 1 }, ob: gains && GAINS });
    // Gives a replay time to begin, so that finding none means something.
    await client.pass(1000);
    expect([ViewManager.isOpen(ViewConst.FightBattle), ViewManager.isOpen(ViewConst[view])]).toEqual([
      false,
      true,
    ]);
    expect(showItems.mock.calls).toEqual(gains ? [[gains]] : []);
    showItems.mockRestore();
  },
);

// Each row holds the stem of the message names, the arguments of the request, the body of the
// reply, and words that the toasts must contain. Some of the words come from the arguments rather
// than the body: 7 and 2 for `SPRINGTIDE_END` lead to "2 层".
test.each([
  ['STORE_SELECTQQ', [0], { crickets: { win: 1, ob: GAINS } }, '落荒而逃'],
  ['HUSONG_ROB', [1, ''], { s: 1, ob: GAINS }, '拦截成功'],
  ['CLAN_ARENA_FIGHT', [{ r: 3 }], { isWin: false, ob: GAINS }, '挑战失败'],
  ['SWORDVALLEY_GUESS', [1, '', 0], { gr: { v: 1, k: 1 }, ab: GAINS }, '平局'],
  ['DRAGON_TRE', [], { bsuc: true, ob: GAINS }, '挖到宝藏了'],
  ['CITYWAR_FIGHT', [1, 1], { record: { a: {}, d: { n: '玄真' } } }, '玄真'],
  ['CLIMB_ATKNPC', [1], { fr: { ais: [], v: 0 }, pa: 1, ob: GAINS }, '击退'],
  ['ARENA_FIGHT', [1, 2, true], { rst: { v: 0 } }, '技不如人'],
  ['WAN_XIAN_ATK_PLAYER', [1, false], { frst: { v: 0 }, fr: -1, ob: GAINS }, '你不敌'],
  ['YUANXIAO_GUESS', [true, 1, ''], { result: 1, ob: GAINS }, '猜中了'],
  ['CHRISTMASTWO_END', [7, { sock: 7 }], { ob: GAINS }, '雪铃 7 个<br/>屋舍 0'],
  ['ANNIVERSARYRD_MOUSEREWARD', [7, 2, 1], { ob: GAINS }, '打中地鼠 2 只'],
  ['MIDSUMMER_SETTLE', [7], { ob: GAINS }, '得分：7'],
  ['SPRINGTIDE_END', [7, 2], { ob: GAINS }, '叠起 2 层'],
] as const)(
  '%s: how it has ended is told too late in passing, and what it has won flies up once',
  async (message, args, body, words) => {
    const { services } = await import('@/framework/services');
    const showItems = vi.spyOn(services, 'showItems');
    const opens = vi.spyOn(client.App.ViewManager, 'open');
    // Toasts of earlier tests are still in the list; only those from this index on count.
    const told = client.toasts.length;
    // Each has arguments of its own.
    const ask = () => client.applyFunc(ProtoType[`${message}_REQ`], ...(args as unknown as []));
    client.tellLate(ask, ProtoType[`${message}_RES`], body);
    await client.pass(1000);
    expect(client.toasts.slice(told).join()).toContain(words);
    // No view may open at all. The rows for `CITYWAR_FIGHT` and `ARENA_FIGHT` carry no 1003, so no
    // items are expected there; the others must show `GAINS` in a single call.
    expect([opens.mock.calls, showItems.mock.calls]).toEqual([
      [],
      JSON.stringify(body).includes('1003') ? [[GAINS]] : [],
    ]);
    vi.restoreAllMocks();
  },
);

test.each([
  'CHRISTMASTWO_END_RES',
  'ANNIVERSARYRD_MOUSEREWARD_RES',
  'MIDSUMMER_SETTLE_RES',
  'SPRINGTIDE_END_RES',
] as const)('%s: of a game that nobody remembers only the gains are told', async (message) => {
  const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  const told = client.toasts.length;
  // Told without a request in this test, so there are no arguments to build a score line from, and
  // no toast may appear.
  client.tell(ProtoType[message], { ob: GAINS });
  expect([client.toasts.slice(told), showItems.mock.calls]).toEqual([[], [[GAINS]]]);
  showItems.mockRestore();
});

test('what a word puzzle has brought is told though its verdict comes too late', async () => {
  const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  const check = () => client.applyFunc(ProtoType.FOUR_WORD_CHECK_REQ, '');
  client.tellLate(check, ProtoType.FOUR_WORD_CHECK_RES, { ob: GAINS });
  expect(showItems.mock.calls).toEqual([[GAINS]]);
  showItems.mockRestore();
});

test('a fight is replayed wherever the player is by then', async () => {
  const { ViewManager } = client.App;
  ViewManager.open(ViewConst.ArenaView);
  // Not awaited, so that the player has moved on to another view before the answer is dealt with.
  void client.applyFunc(ProtoType.FIGHT_TESTAVA_REQ, '');
  ViewManager.open(ViewConst.CrusadeView);
  await client.until(() => ViewManager.isOpen(ViewConst.FightBattle));
});

test('what the player has typed since stays when a message is confirmed too late', () => {
  const chat = client.App.ViewManager.open(ViewConst.ChatView) as ChatView;
  const world = 1;
  const send = () => client.applyFunc(ProtoType.TALK_MSG_REQ, world, '你好');
  // Differs from the "你好" that is sent, so a confirmation that empties the field would be noticed.
  chat.chatInput.text = '道友请留步';
  client.tellLate(send, ProtoType.TALK_MSG_RES);
  expect(chat.chatInput.text).toBe('道友请留步');
});
