/*
 * Drives the chat through two clients of one playground: one acts, the other reads what arrives.
 * Both are entered once and shared, so messages, cooldowns and channel rules carry over from one
 * test to the next; that is why some tests wait for a cooldown to end and restore their spies.
 * Most steps tap the real views, and results are read from toasts, the input field and visible
 * cells.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ShareType } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ChatItem } from './ChatItem';
import type { ChatView } from './ChatView';
import type { EmojiView } from './EmojiView';

const { world, league } = ChannelType;

const playground = new Playground();
let other: Client;
let client: Client;

beforeAll(async () => {
  other = await playground.enter('baihe-2');
  client = await playground.client('baihe');
  client.pressStart();
  await client.until(() => client.App.readyNotify);
});
afterAll(() => playground.close());

const openChat = ({ App }: Client) => App.ViewManager.open(ViewConst.ChatView) as ChatView;

async function send(view: ChatView, text: string): Promise<void> {
  // Keeps the taps apart when a test sends several times in a row. The helper doesn't wait for an
  // answer; tests that need one do so themselves.
  await client.pass(600);
  view.chatInput.text = text;
  client.tap(view.sendBtn);
}

test('another player reads what was typed, with its emoji as pictures', async () => {
  const [view, heard] = [openChat(client), openChat(other)];
  // Markup, characters outside the basic plane, an entity and a code that names no emoji all have
  // to arrive exactly as typed.
  view.chatInput.text = ' <font size="99">𠮷😀&amp;@没有#';
  client.tap(view.emojiBtn);
  const picker = client.App.ViewManager.getOpenView(ViewConst.EmojiView) as EmojiView;
  picker.pageView.emit('pick', { name_chi: '微笑' });
  client.tap(view.sendBtn);
  expect(picker.isShow()).toBe(false);
  await client.until(() => view.chatInput.text === '');

  // The list may hold hidden cells as well, so only the visible ones count.
  const cells = () =>
    (heard.adaptationList.viewport!.children as ChatItem[]).filter(({ visible }) => visible);
  const line = () => cells().find((cell) => cell.data?.itemData.sAct?.avo.n === '云中客');
  await other.until(line);
  await other.pass(100);
  // The picked emoji ends up as a wide space in the text, with its picture laid over it as a child
  // of the label.
  expect(line()!.descLab.text).toBe(' <font size="99">𠮷😀&amp;@没有#\u3000');
  expect(line()!.descLab.children).toContainEqual(expect.objectContaining({ source: 'chat_emoji_1_png' }));

  // The cooldown begun by the first message is still running, so this one is turned down with the
  // seconds left.
  await send(view, '再说一句');
  expect(client.toasts.at(-1)).toMatch(/秒后再发言/);
});

test('a channel keeps to what its mode has entered, and a refused text stays', async () => {
  const { chatChannels } = await import('@/common/chat/chatChannels');
  // The rules read this object at each check, so changing a field here changes what the open view
  // allows.
  const guild = { level: 999, contribution: 0 };
  chatChannels.set(league, { level: () => guild.level, contribution: () => guild.contribution });
  const view = openChat(client);
  view.tabChange(league);
  expect(view.tabList.curView).toBe(world);
  guild.level = 1;
  view.tabChange(league);
  await send(view, '有人吗');
  expect(client.toasts.at(-1)).toMatch(/贡献/);

  guild.contribution = 10;
  await send(view, '  ');
  expect(client.toasts.at(-1)).toMatch(/请输入/);
  await playground.trouble('refuse?at=TALK_MSG_REQ');
  // Earlier toasts are still in the list, so only a greater count shows that the refusal has come.
  const told = client.toasts.length;
  await send(view, '有人吗');
  await client.until(() => client.toasts.length > told);
  expect([view.chatInput.text, view.model.getCooldown(league)]).toEqual(['有人吗', 0]);
});

test('a text that is sent again while the channel checks it is said once', async () => {
  const { platform } = await import('@/platform/platforms');
  const view = openChat(client);
  await client.until(() => !view.model.getCooldown(world));
  platform.switchFeature('CHECK_WORD', true);
  const check = vi.spyOn(platform, 'fireEvent').mockResolvedValue(undefined);
  // The mocked check answers neither tap, so no cooldown has begun and both get through to it,
  // each leaving its own callback to accept the text.
  for (let tap = 0; tap < 2; tap++) await send(view, '慢慢说');
  const [first, second] = check.mock.calls
    .filter(([event]) => event === 'checkWord')
    .map(([, accept]) => accept as () => void);
  first!();
  await client.until(() => view.chatInput.text === '');
  // Watched only after the first text has gone out, so that any call seen here comes from the
  // second callback.
  const sent = vi.spyOn(client.App.Socket, 'send');
  second!();
  expect(sent).not.toHaveBeenCalled();
  sent.mockRestore();
  check.mockRestore();
  platform.switchFeature('CHECK_WORD', false);
});

// The columns are additions to the share row, the mode's answer, whether the guard lets go, the
// expected jumps and whether the chat stays open. So 'done' closes the chat without a jump, and a
// refused leave prevents both.
test.each([
  [{}, 'jump', true, 1, false],
  [{}, 'jump', false, 0, true],
  [{}, 'done', true, 0, false],
  [{}, 'refused', true, 0, true],
  [{ actid: 999 }, 'jump', true, 0, true],
] as const)(
  'a link %j whose mode says %s, while leaving is %s',
  async (more, outcome, mayLeave, jumps, stays) => {
    const { chatLinks, linkGuards } = await import('@/common/chat/chatChannels');
    const { ViewMapUtils } = await import('@/common/ViewMapUtils');
    const { ChatConfig } = await import('./ChatConfig');
    const { followLink } = await import('./followLink');
    const jumpToDlg = vi.spyOn(ViewMapUtils, 'jumpToDlg').mockReset().mockReturnValue();
    ChatConfig.share.fill({
      talk_share: { 50: { type: ShareType.legShare, jump: 70, isclose: 1, ...more } },
    });
    chatLinks.set(ShareType.legShare, () => outcome);
    // The guard under 70, the number of the jump itself, always refuses, and yet the first case
    // jumps: the one under 71 decides.
    linkGuards.set(70, () => false).set(71, () => mayLeave);
    const view = openChat(client);
    followLink({ t: world, st: 0, svo: { tid: 50 } });
    expect([jumpToDlg.mock.calls.length, view.isShow()]).toEqual([jumps, stays]);
  },
);

test('both logs are there after the login', async () => {
  const view = openChat(client);
  view.tabChange(ChannelType.LOG);
  // The journal comes first because the view opens on the daily log; this way both taps change
  // what is shown.
  for (const [button, word] of [
    [view.journalBtn, '闭关而出'],
    [view.dailyBtn, '修为精进'],
  ] as const) {
    await client.pass(600);
    client.tap(button);
    const lines = view.adaptationList.viewport!.children as ChatItem[];
    expect(lines.some(({ visible, descLab }) => visible && descLab.text.includes(word))).toBe(true);
  }
});

test('the picker stands above its button, turns no further than its last page, and goes with the chat', async () => {
  const view = openChat(client);
  await client.pass(600);
  client.tap(view.emojiBtn);
  const picker = client.App.ViewManager.getOpenView(ViewConst.EmojiView) as EmojiView;
  picker.pageView.rollToPage(5);
  // The current page is set only when the snap ends, so the motion needs its time: at 4 points per
  // millisecond, 600 points take 150 ms.
  await client.pass(600);
  const { grpDlg, pageView } = picker;
  expect(grpDlg.y + grpDlg.height).toBeCloseTo(picker.toLocal({ x: 0, y: 0 }, view.emojiBtn).y - 24);
  expect([pageView.curPage, pageView.grpContent.x]).toEqual([1, -pageView.width]);
  view.closeSelf();
  expect(picker.isShow()).toBe(false);
});

test('the same emoji several times in a row is as many pictures, also over the end of a line', async () => {
  const { Rich } = await import('@/engine/text/Rich');
  const { EmojiLabel } = await import('./EmojiLabel');
  // Pictures are 30 wide, so three fit into 100 and five need two lines; the last place in a line
  // begins at 70 at most.
  const label = Object.assign(new EmojiLabel(), { size: 22, maxWidth: 100 });
  label.show(new Rich('@微笑#'.repeat(5)));
  label.validateNow();
  const pictures = label.children.filter((child) => 'source' in child && child.visible);
  expect(new Set(pictures.map(({ x, y }) => `${x}:${y}`)).size).toBe(5);
  expect(Math.max(...pictures.map(({ x }) => x))).toBeLessThanOrEqual(70);
  // In a line that has to get smaller they do too, or they would lie over each other.
  Object.assign(label, { maxWidth: 5 * 30 - 10, maxLines: 1 });
  label.validateNow();
  const [first, second] = pictures.map(({ x }) => x);
  expect(second! - first!).toBeCloseTo(pictures[0]!.width);
});

test('what the player writes while his message is on its way stays', async () => {
  const view = openChat(client);
  await client.until(() => !view.model.getCooldown(world));
  await send(view, '第一句');
  // Replaces the field before the answer arrives, so the text reported as sent no longer matches
  // and must not clear it.
  view.chatInput.text = '第二句';
  await client.until(() => view.model.getCooldown(world));
  await client.pass(100);
  expect(view.chatInput.text).toBe('第二句');
});

test('the line that is read stays in its place when the messages are loaded anew', async () => {
  const view = openChat(client);
  // Each call makes new message objects, so the list can know them again only by channel and id.
  // The ids start at 1, as 0 would count as none.
  const load = () => ({
    msgs: Array.from({ length: 50 }, (_, id) => ({ id: id + 1, t: world, st: id, wo: 1, msg: `${id}` })),
  });
  client.tell(ProtoType.TALK_LOAD_RES, load());
  await client.pass(100);
  view.adaptationList.scrollY = 500;
  client.tell(ProtoType.TALK_LOAD_RES, load());
  expect(view.adaptationList.scrollY).toBe(500);
});
