import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { MuLongStoreView } from './MuLongStoreView';
import type { MuLongView } from './MuLongView';
import type { SectExchangeItem } from '@/common/cell/SectExchangeItem';
import { ViewConst } from '@/framework/ids/ViewConst';
import { walker } from '@/game/module/adventure/shared/walkFixture';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

const playground = new Playground();
let client: Client;
let player: ReturnType<typeof walker>;

beforeAll(async () => {
  client = await playground.enter();
  player = walker(client);
  await player.closes('OfflineEarn');
}, 90_000);
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.MuLong);

/** Lets the sandbox's time of day keep up with the game's. */
async function pass(milliseconds: number): Promise<void> {
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + milliseconds);
  await client.pass(milliseconds);
}

test('a herd goes out and comes home with its yield, which is traded', async () => {
  const view = client.App.ViewManager.open(ViewConst.MuLongView) as MuLongView;
  client.tap(view.startBtn);
  await client.until(() => model().vos);
  expect([model().num, model().isAddMLBtnEff()]).toEqual([2, true]);
  await pass(61_000);
  client.tap(view.pruBtn);
  await client.until(() => !model().vos && model().getMulongNum(5001) === 5);

  client.tap(view.storeBtn);
  const store = await player.sees<MuLongStoreView>('MuLongStoreView');
  client.tap((store.list.cellAt(0) as SectExchangeItem).exchangeBtn);
  await client.until(() => model().getMulongNum(5001) === 3);
  expect(model().getExchangeNum(1)).toBe(1);
}, 60_000);

test('what is used up leaves the bag, which keeps its grids', () => {
  model().updateBag([{ i: 5001, c: 0 }]);
  const grids = model().getPackGridsShow();
  expect([grids.length, grids[0]?.tid, grids[1]?.num]).toEqual([45, 5002, 0]);
});
