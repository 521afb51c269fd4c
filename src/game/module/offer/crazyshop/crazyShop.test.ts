/*
 * Plays the shop through a sandboxed client and server: a refused order, a good one, two in quick
 * succession, and one whose reply is lost. The steps build on each other, since the cart and the
 * purchase counts carry over from one to the next.
 */
import { afterAll, expect, test } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { CrazyShopCarView } from './CrazyShopCarView';

const playground = new Playground();
afterAll(() => playground.close());

test('a cart is filled, outlasts a refusal, and is bought with a coupon', async () => {
  const client = await playground.enter('chuguan');
  const { ViewManager, ControllerManager } = client.App;
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { billOf, getShopList, setCount } = await import('./cart');
  const event = ControllerManager.getControllerModel(ControllerConst.CrazyShop);
  const held = ItemUtils.getItemCount(79000);
  // Opens the cart with coupon 1, which is why the purchase below costs 720 and not 800.
  const settle = () =>
    client.tap((ViewManager.open(ViewConst.CrazyShopCarView, 1) as CrazyShopCarView).settleBtn);
  const agree = () =>
    client.tap((ViewManager.getOpenView(ViewConst.CommonTipView) as CommonTipView).rightBtn);
  const buy = async () => {
    settle();
    await client.pass(700);
    agree();
    await client.pass(700);
  };
  ViewManager.open(ViewConst.CrazyShopMainView);
  const [first, second] = getShopList(event);
  // `count` is read afresh each time, so the same object climbs to 3.
  for (let tap = 0; tap < 3; tap++) setCount(first!, first!.count + 1);
  // The rise to 3 is beyond the limit and is refused, leaving 2.
  for (const count of [2, 3]) setCount(second!, count);
  expect([1, 2].map((coupon) => billOf(event, coupon).toPay)).toEqual([720, 800]);

  await playground.trouble('refuse?at=CRAZY_SHOP_BUY_REQ');
  await buy();
  expect(event.own.lines).toHaveLength(2);
  await buy();
  await client.until(() => event.own.lines.length === 0 && ItemUtils.getItemCount(79000) < held);
  expect(ItemUtils.getItemCount(79000)).toBe(held - 720);
  expect(event.state).toMatchObject({ u: { 1: 1 }, e: { 1: 3, 2: 2 } });

  const late = getShopList(event)[6]!;
  // The second order is agreed to while the first is still under way. It isn't sent, and the goods
  // picked late stay in the cart when the first reply empties the rest.
  for (const goods of [getShopList(event)[4]!, late]) {
    setCount(goods, 1);
    settle();
    client.skip(700);
    agree();
    await new Promise(setImmediate);
  }
  await client.until(() => event.own.lines.length === 1);
  // Leaves time for a second purchase to show, were one sent after all.
  await client.pass(300);
  expect(event.state.e).not.toHaveProperty(String(late.shopid));
  expect(event.own.lines).toEqual([{ shopid: late.shopid, count: 1 }]);

  setCount(getShopList(event)[0]!, 1);
  // Without a reply, the cart empties only once fresh state shows a higher count for goods in it.
  await playground.trouble('lose?at=CRAZY_SHOP_BUY_REQ');
  await buy();
  await client.until(() => event.own.lines.length === 0);
  expect(event.state.e).toMatchObject({ 1: 4 });
});
