import { afterAll, expect, test } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import { NewShopType } from '@/common/config/NewShopType';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { NewShopView } from './NewShopView';

const playground = new Playground();
afterAll(() => playground.close());

test('a purchase whose reply is lost counts in the hub after the reconnection', async () => {
  const client = await playground.enter();
  const modules = client.App.ControllerManager;
  const { NewShopConfig } = await import('./NewShopConfig');
  const [ware] = NewShopConfig.getShopListByShopId(NewShopType.SUIXIANSHI);
  const hub = client.App.ViewManager.open(ViewConst.DragonStore, {
    shopId: NewShopType.SUIXIANSHI,
  }) as NewShopView;
  await client.pass(500);
  await playground.trouble('lose?at=SHOP_BUY_REQ');
  void modules.applyFunc(ControllerConst.Shop, ProtoType.SHOP_BUY_REQ, ware!.id, 1);
  await client.until(
    () => modules.getControllerModel(ControllerConst.Shop).getHasExchange(Number(ware!.id)) === 1,
  );
  expect(hub.goodsList.items.items[0]).toMatchObject({ id: ware!.id, hasExchange: 1 });
});
