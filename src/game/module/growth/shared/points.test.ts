/*
 * Plays the acupoints, the dantian, the soul and its gift packs in a sandbox client: a test opens
 * a screen, taps it, and waits until a text or the model shows the reply. One client serves all
 * tests, so what one raises or buys is still there for the next; only the screens are closed in
 * between.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import type { ShenhunTextData } from '@/common/cell/ShenhunTextItem';
import type { AttrColumn } from '@/common/growth/AttrColumn';
import type { GiftShop } from '@/common/growth/GiftShop';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { PointsBoard } from './PointsBoard';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * A value may be a number or a text with colour tags. The tags are cut out first, since `Number`
 * would make NaN of them.
 */
const values = (column: AttrColumn) =>
  (column.list.items.items as ShenhunTextData[]).map(({ value }) =>
    Number(String(value).replace(/<.*?>/g, '')),
  );

/**
 * `viewId` is the screen to open and `pageId` the view that holds the board, which may be the
 * same. Positions count from 1 and children from 0, so position 9 taps child 8.
 */
async function openBoard(viewId: number, pageId: number, position: number): Promise<PointsBoard> {
  client.App.ViewManager.open(viewId);
  await client.pass(100);
  const board = client.App.ViewManager.getOpenView(pageId)!.part<PointsBoard>('board')!;
  client.tap(board.pointsGp.children[position - 1]!);
  return board;
}

test('an acupoint begins with zeros, and at the top keeps its cost beside a gray button', async () => {
  const { panel } = await openBoard(ViewConst.AcupointMainView, ViewConst.AcupointView, 9);
  const { leftAttr, rightAttr } = panel.columns;
  expect([values(leftAttr), values(rightAttr)]).toEqual([
    [0, 0, 0],
    [105, 40, 800],
  ]);
  for (let level = 1; level <= 10; level++) {
    client.tap(panel.upBtn);
    // The next tap waits for the heading of this level, so that ten taps make ten levels.
    await client.until(() => panel.headingLb.text === `命门Lv.${level}`);
    await client.pass(600);
  }
  expect([panel.upBtn.enabled, panel.upBtn.label, values(rightAttr)]).toEqual([false, '已满级', []]);
  expect([panel.costRow.visible, rightAttr.textLb.text]).toEqual([true, '此穴已贯通']);
});

test('the dantian tells shares in per cent, and what a region needs', () => {
  const tips = client.App.ViewManager.open(ViewConst.DanTianTips)!;
  tips.part('list')!.emit('itemtap', { item: { id: 3 } });
  const texts = ['nowLb', 'nextLb', 'needLb'].map((name) => tips.part<AttrColumn['titleLb']>(name)!.text);
  expect(texts).toEqual(['尚未激活', '下级：真元+1%,体魄+2%', '膻中、神道、命门均达到2级']);
});

test('the soul sums its levels, and when the player is short it offers the item and asks all the same', async () => {
  const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Shenhun);
  const { panel } = await openBoard(ViewConst.ShenHunView, ViewConst.ShenHunView, 1);
  expect([values(panel.columns.leftAttr), model().isShenhunEff()]).toEqual([[390, 4800, 120], true]);
  expect([4, 5].map((position) => model().stepOf(position).cost[0]?.v)).toEqual([2, 10]);
  client.tap(panel.upBtn);
  // The first raise puts out the light of the soul, so the second tap below meets a player who is
  // short.
  await client.until(() => model().getPosLv(1) === 4 && !model().isShenhunEff());
  await client.pass(600);
  const told = client.toasts.length;
  client.tap(panel.upBtn);
  // Read right after the tap: the item's window is open, but no toast has come yet. The one
  // awaited next comes later, after the request.
  expect([client.App.ViewManager.isOpen(ViewConst.ItemDetail), client.toasts.length]).toEqual([true, told]);
  await client.until(() => client.toasts.length > told);
});

test('the packs of the soul are sold one after another, and the last one stays', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  await payAtOnce();
  const gains = vi.spyOn(ItemUtils, 'showItems');
  const { buyBtn, nameLb } = client.App.ViewManager.open(ViewConst.ShenhunGiftView)!.part<GiftShop>('shop')!;
  for (const price of ['6元', '30元', '68元']) {
    expect(buyBtn.label).toBe(price);
    client.tap(buyBtn);
    // The label is the price of the pack on sale, so a changed label means that the next pack, or
    // the sold-out state, has taken its place.
    await client.until(() => buyBtn.label !== price);
    await client.pass(700);
  }
  expect([buyBtn.label, buyBtn.enabled, nameLb.text]).toEqual(['已购买', false, '养魂礼包·叁']);
  expect(gains).toHaveBeenCalledTimes(3);
});
