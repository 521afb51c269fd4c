/*
 * Plays the cave through a playground client, tapping its views and checking models, labels and
 * item counts. One client serves all tests, so workers sent out and buildings put up stay for the
 * tests that follow; only the open screens are closed in between. The order therefore matters, as
 * wood grows only while somebody works in the woods.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ItemIds } from '@/common/config/ItemIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BuildId } from '@/game/module/estate/product/ProductConst';
import { HouseVoIds } from './CaveConst';
import type { CaveTips } from './CaveTips';
import type { CaveView } from './CaveView';
import type { DepotItem } from './DepotItem';
import type { DepotView } from './DepotView';

const playground = new Playground();
let client: Client;
let count: (itemId: number) => number;

const cave = () => client.App.ControllerManager.getControllerModel(ControllerConst.Cave);
const openCave = () => client.App.ViewManager.open(ViewConst.Cave) as CaveView;

beforeAll(async () => {
  client = await playground.enter();
  client.keepServerTime();
  // Loaded after the client has entered, which is why count is assigned here and not where it is
  // declared.
  const { ItemUtils } = await import('@/common/ItemUtils');
  count = (itemId) => ItemUtils.getItemCount(itemId);
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

test('workers produce and eat while the clock runs', async () => {
  const view = openCave();
  await client.pass(100);
  client.tap(view.ckImg);
  const depot = client.App.ViewManager.getOpenView(ViewConst.Depot) as DepotView;
  await client.pass(500);
  for (const row of [0, 1]) {
    const idle = cave().idleWorker;
    client.tap((depot.houseList.cellAt(row) as DepotItem).addBtn);
    // The tap only sends a request, so the test waits until the answer has lowered the idle count
    // before it goes on to the next row.
    await client.until(() => cave().idleWorker === idle - 1);
    await client.pass(600);
  }
  // The one in the fields grows 10 and the one in the woods eats 2, which leaves 8 food. Wood is
  // the full 10, and iron, where nobody works, is 0.
  expect([HouseVoIds.food, HouseVoIds.wood, HouseVoIds.iron].map((id) => cave().getResInOneTime(id))).toEqual(
    [8, 10, 0],
  );
  // The fields yield less than was grown, and the rows say why.
  expect([0, 1].map((row) => (depot.houseList.cellAt(row) as DepotItem).eatenLb.text)).toEqual(['2', '2']);

  const [food, wood] = [count(ItemIds.food), count(ItemIds.wood)];
  await client.until(() => count(ItemIds.wood) > wood && depot.resFly.resListGrp.items.length > 0);
  expect([count(ItemIds.food) - food, count(ItemIds.wood) - wood]).toEqual([8, 10]);
  // Food comes first in the row, as one sum of 8 and not as a gain of 10 beside a loss of 2.
  expect(depot.resFly.resListGrp.items.at(0)).toEqual({ k: ItemIds.food, v: 8 });

  client.App.ViewManager.closeScenceUi();
  // Two cycles of 10 since the first count: the second one ends with the screens closed, so
  // production doesn't depend on a view.
  await client.until(() => count(ItemIds.wood) === wood + 20);
});

test('a house that comes without workers has none', () => {
  const idle = cave().idleWorker;
  // The house comes without num, which the model's rule fills with 0. Left undefined, it would
  // turn the idle count into NaN.
  cave().updateData({ hvs: [{ id: HouseVoIds.iron, lv: 1 }] });
  expect(cave().idleWorker).toBe(idle);
});

test('an answer that comes when nobody waits for it any more keeps the workers at work', async () => {
  const wood = count(ItemIds.wood);
  // The controller is reset and the request goes straight to the socket, so its answer finds no
  // caller waiting. Wood must still grow after it.
  client.App.ControllerManager.getController(ControllerConst.Cave)?.onReset();
  client.App.Socket.send({ type: ProtoType.RESOURCE_LOAD_REQ, body: {} });
  await client.until(() => count(ItemIds.wood) > wood);
});

test('a building is gray and glows until it is built, then it opens', async () => {
  const view = openCave();
  expect([view.lqfImg.gray, view.lqfBuildEffectGrp.visible, cave().getAllRedPoint()]).toEqual([
    true,
    true,
    true,
  ]);
  // The same tap is made twice in this test: before building it brings up the tips, afterwards it
  // opens the forge's own screen.
  client.tap(view.lqfImg);
  await client.pass(600);
  client.tap((client.App.ViewManager.getOpenView(ViewConst.CaveTips) as CaveTips).buildBtn);
  await client.until(() => !view.lqfImg.gray);
  expect([view.lqfBuildEffectGrp.visible, cave().getBuildRedPoint(BuildId.FORGE)]).toEqual([false, false]);
  await client.pass(600);
  client.tap(view.lqfImg);
  expect(client.App.ViewManager.isOpen(ViewConst.LianQiMainView)).toBe(true);
});

// A move of exactly 100 is no swipe, while 101 is. Moving right by 150 is one, but leads to the
// half that is already shown.
test.each([
  [-100, 1],
  [-101, 2],
  [150, 1],
])('a touch that moves by %i on the first half shows half %i', (way, half) => {
  const view = openCave();
  // The view turns global points back into its own, so converting here makes the distance exact in
  // the view's units at any scale.
  view.emit('pointerdown', { global: view.toGlobal({ x: 300, y: 500 }) } as never);
  view.emit('pointerup', { global: view.toGlobal({ x: 300 + way, y: 500 }) } as never);
  expect([view.bGrp1.visible, view.bGrp2.visible]).toEqual([half === 1, half === 2]);
});

test('the maid steps aside for her screen and comes back', () => {
  const { maidGp } = openCave();
  client.tap(maidGp.maidImg);
  expect([client.App.ViewManager.isOpen(ViewConst.MaidView), maidGp.visible]).toEqual([true, false]);
  // Closing her screen is enough to bring her back; the cave isn't opened again.
  client.App.ViewManager.close(ViewConst.MaidView);
  expect(maidGp.visible).toBe(true);
});
