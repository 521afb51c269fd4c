/*
 * Plays through the event with a client in a playground: the tests open views, tap their parts and
 * wait until the state or the screen has changed. They share one client and one event state, which
 * nothing here resets, so their order matters: packets grabbed, days claimed and counters raised
 * by one test are still so in the next. Between tests only the views are closed and the spies
 * removed.
 */
import type { Container } from 'pixi.js';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { WishSpringDrawView } from './draw/WishSpringDrawView';
import type { WishSpringGameRankView } from './game/WishSpringGameRankView';
import type { WishSpringGameView } from './game/WishSpringGameView';
import type { WishSpringRedChannelView } from './red/WishSpringRedChannelView';
import type { WishSpringRedItem } from './red/WishSpringRedItem';
import type { WishSpringRedRecordView } from './red/WishSpringRedRecordView';
import type { WishSpringRedView } from './red/WishSpringRedView';
import type { WishSpringLoginView } from './WishSpringLoginView';
import type { WishSpringShopItem } from './WishSpringShopItem';
import type { WishSpringShopView } from './WishSpringShopView';
import type { WishSpringTaskView } from './WishSpringTaskView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
// The spied objects outlive a test, so a spy left in place would bring its old calls into the next
// count.
afterEach(() => vi.restoreAllMocks());
afterAll(() => playground.close());

const wish = () => client.App.ControllerManager.getControllerModel(ControllerConst.WishSpring);
/**
 * The cast isn't checked, so the type given must be the one that belongs to the name.
 */
const open = <View>(view: ViewName) => client.App.ViewManager.open<number>(ViewConst[view]) as View;
/**
 * The event goes straight to the part with an empty object, so neither its position nor what
 * covers it plays a role.
 */
const touch = (part: Container, kind: string) => part.emit(kind, {});

/** Gives the scores that were sent with a message from now on. */
function watchScores() {
  // The spy has no replacement, so requests still go out and are answered.
  const ask = vi.spyOn(wish(), 'applyFunc');
  // The calls are read when the returned function is called, so it also gives messages sent after
  // it was made.
  return (message: number) => ask.mock.calls.filter(([id]) => id === message).map(([, score]) => score);
}

test('a game is played with the arrows, saved every five seconds and settled once', async () => {
  const view = open<WishSpringGameView>('WishSpringGameView');
  // The total is read before the start, as the end of the test compares the growth with the score
  // of this one game.
  const [sent, before] = [watchScores(), wish().state.t];
  client.tap(view.startBtn);
  await client.until(() => view.game.isPlaying);
  touch(view.leftBtn, 'pointerdown');
  // Right is pressed and let go while left is still held; the pot must then still reach 50 by the
  // left arrow.
  touch(view.rightBtn, 'pointerdown');
  touch(view.rightBtn, 'pointerup');
  await client.pass(700);
  expect(view.potGp.x).toBe(50);
  // Pixi sends this instead of `pointerup` when the pointer is let go outside the part, and it has
  // to stop the arrow too.
  touch(view.leftBtn, 'pointerupoutside');
  await client.until(() => client.isOpen('CommResultView'));
  expect(view.goldNum + view.ballNum).toBeGreaterThan(0);
  expect(view.goldNum + view.ballNum).toBeLessThan(30);
  expect(sent(ProtoType.CHUNJIE_GODSAVE_REQ)).toHaveLength(5);
  // Gold counts 10 and a ball costs 15, but never below zero: 12 gold and 4 balls give 60, while 2
  // and 2 would give -10 and are sent as 0. The list of one also proves that the game is settled
  // only once.
  expect(sent(ProtoType.CHUNJIE_GODEND_REQ)).toEqual([Math.max(0, view.goldNum * 10 - view.ballNum * 15)]);
  await client.pass(500);
  expect([wish().state.t, view.props.falling.size]).toEqual([before + view.score, 0]);
  await client.until(() => wish().state.missions[5]?.p === 1);
});

test('a tap beside the window settles the game and closes it', async () => {
  const view = open<WishSpringGameView>('WishSpringGameView');
  const sent = watchScores();
  client.tap(view.startBtn);
  await client.until(() => view.game.isPlaying);
  client.tap(view.frame.closeRect);
  // Nothing is awaited after the tap, so closing and settling must happen at once. The score is 0
  // because the game has only just begun.
  expect([client.isOpen('WishSpringGameView'), sent(ProtoType.CHUNJIE_GODEND_REQ)]).toEqual([false, [0]]);
});

test('a refused start settles nothing and can be tried again; the pause of the host ends a game', async () => {
  const { stage } = await import('@/engine/Stage');
  // The spy covers both games of this test, so the single 0 at the end also says that the refused
  // one never sent a score.
  const sent = watchScores();
  let view = open<WishSpringGameView>('WishSpringGameView');
  // Makes the start request be refused, after which the game has to fall back to `idle`.
  await playground.trouble('refuse?at=CHUNJIE_GODSTART_REQ');
  client.tap(view.startBtn);
  await client.until(() => view.game.phase === 'idle');
  view.closeSelf();
  expect(sent(ProtoType.CHUNJIE_GODEND_REQ)).toEqual([]);

  view = open<WishSpringGameView>('WishSpringGameView');
  client.tap(view.startBtn);
  await client.until(() => view.game.isUnderWay);
  stage.emit('pause');
  // Resuming must neither send a second end nor take the result away.
  stage.emit('resume');
  expect([sent(ProtoType.CHUNJIE_GODEND_REQ), client.isOpen('CommResultView')]).toEqual([[0], true]);
});

test('a grabbed share flies up once, when its records close; a packet goes to no guild without one', async () => {
  const { services } = await import('@/framework/services');
  const gains = vi.spyOn(services, 'showItems');
  const hall = open<WishSpringRedView>('WishSpringRedView');
  await client.pass(100);
  // The hall puts packets that can be grabbed first, so the first cell has one; the check of
  // `redMap` below shows that it is packet 2.
  client.tap((hall.allList.cellAt(0) as WishSpringRedItem).grabBtn);
  await client.until(() => wish().state.rdts !== undefined);
  const records = client.viewOf<WishSpringRedRecordView>('WishSpringRedRecordView');
  expect(records.shareLb.text).toMatch(/^抢到/);
  // The records are open and the share is known, but it may not fly up before they close.
  expect(gains).not.toHaveBeenCalled();
  records.closeSelf();
  expect([gains.mock.calls.length, wish().state.rdts, wish().state.redMap[2]?.y]).toEqual([
    1,
    undefined,
    true,
  ]);

  client.tap((hall.heldList.cellAt(0) as WishSpringRedItem).sendBtn);
  const channels = client.viewOf<WishSpringRedChannelView>('WishSpringRedChannelView');
  client.tap(channels.legionGp);
  // The tap on the guild is refused with a toast, and the choice stays on all.
  expect([client.toasts.at(-1), channels.allTickImg.visible]).toEqual(['尚未加入仙盟', true]);
  client.tap(channels.okBtn);
  // Counts on no packet having been sent by an earlier test.
  await client.until(() => wish().state.sn === 1);
});

test('a grabbed share flies up also when its records close before they have come', async () => {
  const { services } = await import('@/framework/services');
  const gains = vi.spyOn(services, 'showItems');
  open('WishSpringRedView');
  void wish().applyFunc(ProtoType.CHUNJIE_REDPACKETREWARD_REQ, 1);
  await client.until(() => client.isOpen('WishSpringRedRecordView'));
  // Closed as soon as it opens, before the records are there, so the share can't be found in them
  // and has to come from the gains of the grab.
  client.App.ViewManager.close(ViewConst.WishSpringRedRecordView);
  // One call with one argument, a list of exactly one item with a number as its amount.
  expect(gains.mock.calls).toEqual([[[expect.objectContaining({ v: expect.any(Number) })]]]);
});

test('who has left the hall before the reply to a grab sees the share fly up, and no records', async () => {
  const { services } = await import('@/framework/services');
  const gains = vi.spyOn(services, 'showItems');
  // The next packet gets this number as long as the packets are numbered from 1 without gaps. A
  // new one is sent because the tests before have already taken from 1 and 2.
  const uid = Object.keys(wish().state.redMap).length + 1;
  void wish().applyFunc(ProtoType.CHUNJIE_SEND_REQ, 1, 2);
  await client.until(() => uid in wish().state.redMap);
  const hall = open<WishSpringRedView>('WishSpringRedView');
  void wish().applyFunc(ProtoType.CHUNJIE_REDPACKETREWARD_REQ, uid);
  // The hall closes in the same run of code as the request, so the reply can only come afterwards.
  hall.closeSelf();
  // Only once the share has been shown is the reply known to be dealt with; checking for the
  // records earlier would prove nothing.
  await client.until(() => gains.mock.calls.length > 0);
  expect(client.isOpen('WishSpringRedRecordView')).toBe(false);
});

test('records and places that got lost with the connection are asked for again', async () => {
  // The first request for the details gets lost, so the list can fill only if the view asks again.
  await playground.trouble('lose?at=CHUNJIE_REDPACKETDETAIL_REQ');
  const records = client.App.ViewManager.open(
    ViewConst.WishSpringRedRecordView,
    wish().state.redMap[2]!,
  ) as WishSpringRedRecordView;
  await client.until(() => records.mainList.items.length > 0);

  await playground.trouble('lose?at=RANK_LOOK_REQ');
  open('WishSpringGameCellView');
  const board = client.viewOf<WishSpringGameRankView>('WishSpringGameRankView');
  await client.until(() => board.mainList.items.length > 0);
});

test('the pointer stops on the prize before the result and the new count show', async () => {
  const view = open<WishSpringDrawView>('WishSpringDrawView');
  // Kept from before the draw, to show that the tip doesn't give the result away while the pointer
  // turns.
  const tip = view.tipLb.text;
  client.tap(view.oneBtn.btn);
  await client.until(() => wish().state.ts === 13);
  await client.pass(1200);
  const { ps, did } = wish().state;
  // Three full turns are 1080 degrees and each place takes 45, so a prize at index 2 stops at
  // 1170. The state has the new count by now, but the tip still has to be the old one.
  expect([Math.round(view.pointerImg.angle), view.tipLb.text]).toEqual([1080 + 45 * ps.indexOf(did), tip]);
  await client.until(() => client.isOpen('CommDrawResultView') && !view.draw.isBusy);
  expect(view.tipLb.text).toContain('37');
});

test('no draw is paid for from a refreshed pool that the player has not seen', async () => {
  const view = open<WishSpringDrawView>('WishSpringDrawView');
  const { ps, ts } = wish().state;
  // While this is set, the refresh goes out without its question. It is set back below, as a later
  // test expects to be asked.
  wish().own.isShowDraw = true;
  client.tap(view.refreshBtn.btn);
  // Tapped before the refresh is answered, when the player still sees the old pool.
  client.tap(view.oneBtn.btn);
  wish().own.isShowDraw = false;
  await client.until(() => wish().state.ps !== ps && !view.draw.isBusy);
  // Leaves time for a draw that was merely put off to show up in the count.
  await client.pass(700);
  expect(wish().state.ts).toBe(ts);
});

test('days, tasks and packs are claimed', async () => {
  const { state } = wish();
  const { panel } = open<WishSpringLoginView>('WishSpringLoginView');
  client.tap(panel.getBtn);
  await client.until(() => state.loginTake.includes(3));

  const tasks = open<WishSpringTaskView>('WishSpringTaskView');
  // The progress is kept in units of which 60 make one on the label, rounded down: 150 shows as
  // 2/10.
  expect(tasks.panels[2]?.progressLb.text).toBe(`${Math.floor((state.missions[3]?.p ?? 0) / 60)}/10`);
  client.tap(tasks.getBtn);
  await client.until(() => state.missions[2]?.g === 1);

  const shop = open<WishSpringShopView>('WishSpringShopView');
  client.tap(shop.leftBtn);
  expect(shop.titleImg.source).toBe('ghxc_img_tw2_png');
  client.tap(shop.rightBtn);
  await client.pass(100);
  client.tap((shop.mainList.cellAt(0) as WishSpringShopItem).swapBtn);
  await client.until(() => state.gifts[1] === 1);
  // Bought once, the pack is sold out and moves to the end of the list.
  expect(shop.mainList.items.items.at(-1)).toMatchObject({ id: 1, isSoldOut: true });
});

test('a missed day is made up for, and the big reward follows the last of the day tasks', async () => {
  const { state } = wish();
  const { panel } = open<WishSpringLoginView>('WishSpringLoginView');
  // Day 3 was claimed in the test before, so day 2 is a missed one and shows a cost.
  panel.select(2);
  expect([panel.getBtn.label, panel.costIT.visible]).toEqual(['补签', true]);
  client.tap(panel.getBtn);
  await client.until(() => state.loginTake.includes(2));
  expect([panel.day, panel.getBtn.visible, panel.gotImg.visible]).toEqual([2, false, true]);

  const tasks = open<WishSpringTaskView>('WishSpringTaskView');
  client.tap(tasks.bigBtn);
  // Before the day tasks are claimed, a tap on the big reward only shows what is in it.
  expect([client.isOpen('CommRewardShowView'), state.big]).toEqual([true, false]);
  client.App.ViewManager.close(ViewConst.CommRewardShowView);
  await playground.trouble('stage?contest=恭贺新春&stage=心愿达成');
  await client.until(() => tasks.getBtn.enabled);
  while (tasks.getBtn.enabled) {
    const left = () => Object.values(state.missions).filter(({ g }) => !g).length;
    // Each tap must lower the number of unclaimed tasks before the next one, so the loop can't run
    // on without progress.
    const before = left();
    client.tap(tasks.getBtn);
    await client.until(() => left() < before);
    await client.pass(700);
  }
  client.tap(tasks.bigBtn);
  await client.until(() => state.big);
  expect(tasks.bigGotImg.visible).toBe(true);
});

test('other prizes cost gold, and the question can be spared', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { ItemIds } = await import('@/common/config/ItemIds');
  const gold = () => ItemUtils.getItemCount(ItemIds.gold);
  const view = open<WishSpringDrawView>('WishSpringDrawView');
  const before = gold();
  client.tap(view.refreshBtn.btn);
  const question = client.viewOf<CommonTipView>('CommonTipView');
  await client.pass(700);
  // The tick has to be set before confirming; the next refresh then pays another 10 without
  // asking.
  client.tap(question.tickBtn);
  client.tap(question.rightBtn);
  await client.until(() => gold() === before - 10);
  await client.pass(700);
  client.tap(view.refreshBtn.btn);
  expect(client.isOpen('CommonTipView')).toBe(false);
  await client.until(() => gold() === before - 20);
  // Tapping on doesn't pay for another pool.
  expect(client.touch(view.refreshBtn)).toBe(false);
  const { WishSpringConfig } = await import('./WishSpringConfig');
  const { ItemConfig } = await import('@/common/config/ItemConfig');
  const { toPair } = await import('@/framework/helpers/rewards');
  // The icon at place 0 must belong to the first prize of the new pool, not of the one before.
  const top = WishSpringConfig.turntable.get(wish().state.ps[0])!;
  expect(view.iconImg0.source).toBe(ItemConfig.getItemIcon(toPair(top.item).k));
});

test("the home screen leads once to a packet of the event, and the event's removal closes it", async () => {
  const { homeGreetings } = await import('@/common/frame/homePieces');
  const greet = homeGreetings.get(ControllerConst.WishSpring)!;
  greet();
  expect(client.isOpen('WishSpringRedView')).toBe(false);
  // Shares left and no `y` make this a packet that the player can grab, which is what the second
  // greeting needs to open the hall.
  wish().updateData({ redMap: { 9: { uid: 9, i: 3, x: 1 } } });
  greet();
  expect(client.isOpen('WishSpringRedView')).toBe(true);
  // Takes the event away while its hall is open, and the hall has to close without a tap.
  await playground.trouble('event?id=1142&on=0');
  await client.until(() => !client.isOpen('WishSpringRedView'));
});
