import { afterAll, expect, test } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { AuctionActTipView } from './AuctionActTipView';

const playground = new Playground();
afterAll(() => playground.close());

test('a bid leads, is outbid, and is raised by the difference', async () => {
  const client = await playground.enter('laozu');
  const { ViewManager, ControllerManager } = client.App;
  const { ItemUtils } = await import('@/common/ItemUtils');
  const event = ControllerManager.getControllerModel(ControllerConst.AuctionAct);
  const held = ItemUtils.getItemCount(79000);
  const bid = async () => {
    const popup = ViewManager.open(ViewConst.AuctionActTipView, 1, { k: 79000, v: 100 }, { k: 1011, v: 1 });
    client.tap((popup as AuctionActTipView).okBtn);
    await client.until(() => !ViewManager.isOpen(ViewConst.AuctionActTipView));
    await client.pass(700);
  };
  await bid();
  expect(event.state.a[1]?.p).toBe(110);
  void event.ask(ProtoType.BLACK_MARKET_CD_REQ);
  await client.until(() => event.state.a[1]?.p === 121);
  await bid();
  expect(event.state.p[1]).toBe(133);
  expect(ItemUtils.getItemCount(79000)).toBe(held - 133);
});
