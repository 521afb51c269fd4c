/*
 * Runs the chat model through loads, pushes and removals and checks which messages each channel
 * and the chat bar then show. Modes take part through the shared `chatChannels` registry, which is
 * cleared after each test so that no mode leaks into the next. The channel table and the model are
 * set up anew before each one.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { ChatMessage } from '@/common/chat/ChatMessage';
import { chatChannels, type OwnMessages } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { ClimbModel } from '@/game/module/contest/climb/ClimbModel';
import { ChatConfig } from './ChatConfig';
import { ChatModel } from './ChatModel';
import { getChatContStr } from './chatText';

const { world, league, climb } = ChannelType;
/**
 * Each message comes from sender 7, whatever name it bears, and `st` follows the id unless it is
 * given.
 */
const said = (id: number, t: number, n = '甲', st = id): ChatMessage => ({
  id,
  t,
  st,
  sAct: { avo: { id: 7, n } },
});
const ids = (messages: readonly ChatMessage[] = []) => messages.map(({ id }) => id);
let model: ChatModel;

beforeEach(() => {
  ChatConfig.initConfig({
    talk_base: {
      [world]: { recordcount: 3, needtime: '2500' },
      [league]: { recordcount: 3, needtime: 999 },
      [climb]: { recordcount: 3, iscross: 1 },
    },
    talk_notice: { 1: { content: '<b>{0}</b>来了', content2: '{0}' } },
  });
  model = new ChatModel();
});
afterEach(() => chatChannels.clear());

test('a channel shows its newest lines in order, under the newest name of each sender', () => {
  // Messages 3 and 4 share an `st` of 3, and the lower id comes first. The channel shows three, so
  // 1 is left out but still held: it returns once 3 is removed.
  model.loadChatData({ msgs: [said(1, world), said(4, world, '甲', 3), said(3, world), said(2, world)] });
  model.pushChatData({ msgs: [said(5, league, '乙')] });
  expect(ids(model.getChatDatas(world))).toEqual([2, 3, 4]);
  // The name came with a message in another channel, so it applies to the sender and not just to
  // that message.
  expect(model.getChatDatas(world)[0]!.sAct!.avo.n).toBe('乙');
  model.pushChatData({ rids: [3] });
  expect(ids(model.getChatDatas(world))).toEqual([1, 2, 4]);
  // A load replaces what was held, where a push adds to it.
  model.loadChatData({ msgs: [said(1, world)] });
  expect(ids(model.getChatDatas(world))).toEqual([1]);
});

test('the bar leaves out other servers, and a mode may keep what its players say', () => {
  const tower: OwnMessages = { cAllMsgs: [] };
  chatChannels.set(climb, { messages: () => tower });
  // Both 3 and 4 are of the climb channel, but only 3 has a sender: it goes to the mode's own
  // store, while 4 stays with the chat and shows when other servers are let in.
  model.pushChatData({ msgs: [said(1, world), said(2, league), said(3, climb), { id: 4, t: climb, st: 4 }] });
  expect(ids(model.getNewChatVos(2))).toEqual([1, 2]);
  expect(ids(model.getNewChatVos(2, false, true))).toEqual([2, 4]);
  expect(ids(model.getNewChatVos(2, true, true))).toEqual([3]);
  model.pushChatData({ rids: [3] });
  expect([ids(tower.crossMsgs), ids(tower.cAllMsgs)]).toEqual([[], []]);
});

test('what is said before the player enters a mode comes with the load of its messages', () => {
  const tower = new ClimbModel();
  chatChannels.set(climb, { messages: () => tower });
  model.pushChatData({ msgs: [said(3, climb)] });
  // Message 3 arrives by the push and again with the load, yet is listed once.
  tower.updateData({ tms: [{ msgs: [said(2, climb)] }, { msgs: [said(3, climb)] }], sms: [] });
  expect(ids(model.getNewChatVos(2, true, true))).toEqual([2, 3]);
});

test('each channel has a cooldown of its own, in whole seconds', () => {
  model.startCooldown(world);
  model.startCooldown(league);
  // The world's 2500 milliseconds give 2 whole seconds, the league's 999 give 0, and climb was
  // never started.
  expect([world, league, climb].map((channel) => model.getCooldown(channel))).toEqual([2, 0, 0]);
});

// What a player typed and what fills a template are escaped, while the system's own text and the
// template keep their markup. The short form takes `content2`.
test.each<[Partial<ChatMessage>, boolean, string]>([
  [{ msg: '<b>a\nb' }, false, '&lt;b&gt;a\\nb'],
  [{ wo: 1, msg: '<b>{0}' }, false, '<b>{0}'],
  [{ svo: { tid: 1, fills: ['<i>'] } }, false, '<b>&lt;i&gt;</b>来了'],
  [{ svo: { tid: 1, fills: ['甲'] } }, true, '甲'],
  [{ svo: { tid: 99 } }, false, ''],
])('the text of %j', (message, isShort, markup) => {
  expect(getChatContStr({ t: world, st: 0, ...message }, isShort).markup).toBe(markup);
});
