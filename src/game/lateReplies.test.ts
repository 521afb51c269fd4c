import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { RECLUSE } from '@sandbox/account/Accounts';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ChatView } from '@/game/module/social/chat/ChatView';

const GAINS = [{ k: 1003, v: 5 }];

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter(RECLUSE);
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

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
    const reply = message === 'YINLING_APPLY' ? ProtoType.DIVERSION_APPLY_RES : ProtoType[`${message}_RES`];
    client.tellLate(ask, reply, { [report]: { v: 1 }, ob: gains && GAINS });
    await client.pass(1000);
    expect([ViewManager.isOpen(ViewConst.FightBattle), ViewManager.isOpen(ViewConst[view])]).toEqual([
      false,
      true,
    ]);
    expect(showItems.mock.calls).toEqual(gains ? [[gains]] : []);
    showItems.mockRestore();
  },
);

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
  void client.applyFunc(ProtoType.FIGHT_TESTAVA_REQ, '');
  ViewManager.open(ViewConst.CrusadeView);
  await client.until(() => ViewManager.isOpen(ViewConst.FightBattle));
});

test('what the player has typed since stays when a message is confirmed too late', () => {
  const chat = client.App.ViewManager.open(ViewConst.ChatView) as ChatView;
  const world = 1;
  const send = () => client.applyFunc(ProtoType.TALK_MSG_REQ, world, '你好');
  chat.chatInput.text = '道友请留步';
  client.tellLate(send, ProtoType.TALK_MSG_RES);
  expect(chat.chatInput.text).toBe('道友请留步');
});
