/*
 * Plays dragon herding through a real client against the playground: sending a herd, collecting,
 * trading, buying and the daily reset. All tests share one client and run in order, each building
 * on the state that the one before has left.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { SectExchangeItem } from '@/common/cell/SectExchangeItem';
import { ItemIds } from '@/common/config/ItemIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BuyType } from './MuLongConst';
import type { MuLongStoreView } from './MuLongStoreView';
import type { MuLongView } from './MuLongView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  await client.closes('OfflineEarn');
});
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.MuLong);

test('a herd goes out and comes home with its yield, which is traded', async () => {
  const view = client.App.ViewManager.open(ViewConst.MuLongView) as MuLongView;
  client.tap(view.startBtn);
  await client.until(() => model().vos);
  expect([model().num, model().isAddMLBtnEff()]).toEqual([2, true]);
  await client.pass(500);
  // Stops the clock 61 seconds ahead, so that the yield's countdown is over and the collect button
  // can be tapped.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000);
  client.tap(view.pruBtn);
  await client.until(() => !model().vos && model().getMulongNum(5001) === 5);

  client.tap(view.storeBtn);
  const store = await client.sees<MuLongStoreView>('MuLongStoreView');
  client.tap((store.list.cellAt(0) as SectExchangeItem).exchangeBtn);
  // The first goods cost 2 of item 5001, which takes the 5 that were collected down to 3.
  await client.until(() => model().getMulongNum(5001) === 3);
  expect(model().getExchangeNum(1)).toBe(1);
});

test('one more herding takes the currency that its button names, and a new day renews what can be had daily', async () => {
  // The first test left `Date.now` frozen; it has to run again before anything else is timed.
  vi.restoreAllMocks();
  const { ItemUtils } = await import('@/common/ItemUtils');
  await playground.trouble(`give?item=${ItemIds.prestige}&count=500`);
  await client.until(() => ItemUtils.getItemCount(ItemIds.prestige) >= 500);
  const held = ItemUtils.getItemCount(ItemIds.prestige);
  void client.applyFunc(ProtoType.DAGHUNT_BUY_REQ, BuyType.ShengWang);
  await client.until(() => ItemUtils.getItemCount(ItemIds.prestige) === held - 500);
  await playground.trouble('clock?hours=24');
  // The first test traded goods 1 once, so this passes only when the new day has reset that count.
  await client.until(() => !model().getExchangeNum(1));
});

test('what is used up leaves the bag, which keeps its grids', () => {
  // A count of 0 removes 5001, so 5002 moves up to the first grid. The second is then an empty one
  // with `num` 0, and the total stays 45.
  model().updateBag([{ i: 5001, c: 0 }]);
  const grids = model().getPackGridsShow();
  expect([grids.length, grids[0]?.tid, grids[1]?.num]).toEqual([45, 5002, 0]);
});
