/*
 * Plays the hub, the floor store and the cricket fight against a running playground, through a
 * client that has entered it. The tests share one client and thus one player, whose purchases and
 * funds carry over; so they compare with counts taken just before acting. Between tests only the
 * scene's windows are closed. Most follow one path: open a view, tap or send a request, wait until
 * the model or the view shows the outcome, then check the bag.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ItemIds } from '@/common/config/ItemIds';
import { NewShopType } from '@/common/config/NewShopType';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { SmeltTreasureView } from '@/game/module/growth/smelt/SmeltTreasureView';
import type { NewShopItemView } from './NewShopItemView';
import type { NewShopView } from './NewShopView';
import type { ShopBuyView } from './ShopBuyView';
import { PlayMode, QuQuType, ShopNpc } from './ShopConst';
import type { ShopMainView } from './ShopMainView';
import type { ShopVo } from './ShopVo';
import { priceNow } from './sale';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

test('the furnace leads to its exchange, which counts what was had and gives it', async () => {
  const { ViewManager } = client.App;
  const { ItemUtils } = await import('@/common/ItemUtils');
  // The price is for one exchange: three cost 240, which the 500 given below cover.
  const [PILL, PRICE] = [1004, 80];
  await playground.trouble(`give?item=${ItemIds.Smelt}&count=500`);
  await client.until(() => ItemUtils.getItemCount(ItemIds.Smelt) >= 500);
  // Counted only after the gift has arrived; counted earlier, the 500 would upset the comparison
  // at the end.
  const [pills, tickets] = [PILL, ItemIds.Smelt].map((id) => ItemUtils.getItemCount(id));
  const furnace = ViewManager.open(ViewConst.SmeltTreasure) as SmeltTreasureView;
  await client.pass(600);
  client.tap(furnace.exchangeBtn);
  await client.pass(600);
  const hub = ViewManager.getOpenView<NewShopView>(ViewConst.DragonStore)!;
  // Looks the cell up at each use, so that the checks read whatever stands first in the list at
  // that moment.
  const ware = () => hub.goodsList.cellAt(0) as NewShopItemView;
  client.tap(ware().exchangeBtn);
  await client.pass(600);
  const dialog = ViewManager.getOpenView<CommonShopBuyView>(ViewConst.CommShopBuyView)!;
  dialog.stepper.value = 3;
  client.tap(dialog.buyBtn);
  await client.until(() => ware().data.hasExchange === 3);
  await client.pass(100);
  // Three exchanges bring 15 pills, five each, and take 240 of the price item.
  expect([PILL, ItemIds.Smelt].map((id) => ItemUtils.getItemCount(id))).toEqual([
    pills! + 15,
    tickets! - 3 * PRICE,
  ]);
  expect(client.toasts).toContain('兑换成功');
  expect(ware().limitLb.text).toContain('3');
});

// The three taps fall on one spot of the screen. The first buys, and those after it must not reach
// the goods that lie beneath the dialog or buy again.
test.each([300, 480])('tapping on, %i ms apart, after a purchase buys no more', async (pace) => {
  const { Touches } = await import('@test/Touches');
  const { stage } = await import('@/engine/Stage');
  const { ItemUtils } = await import('@/common/ItemUtils');
  const touches = new Touches(stage.parent!);
  const { ViewManager } = client.App;
  ViewManager.close(ViewConst.OfflineEarn);
  // So high that goods lie under the button of the dialog.
  stage.setSize(720, 1560);
  const store = ViewManager.open(ViewConst.Shop) as ShopMainView;
  await client.pass(1000);
  const [first] = store.goodsList.items.items as ShopVo[];
  ViewManager.open(ViewConst.ShopBuy, first!);
  const dialog = await client.sees<ShopBuyView>('ShopBuy');
  // The spot is worked out once, while the dialog is open, since the later taps need it after the
  // dialog has gone.
  const { x, y } = dialog.buyBtn.toGlobal({ x: dialog.buyBtn.width / 2, y: dialog.buyBtn.height / 2 });
  // Taps three times and returns what that cost in the currency of the goods, so a second purchase
  // would show as a higher sum.
  const pressOn = async () => {
    const funds = ItemUtils.getItemCount(first!.iconId);
    for (let tap = 0; tap < 3; tap++) {
      touches.tap(x, y);
      await client.pass(pace);
    }
    return funds - ItemUtils.getItemCount(first!.iconId);
  };
  expect(await pressOn()).toBe(priceNow(first!));
  expect(client.isOpen('ShopBuy')).toBe(false);
  // After a pause the same spot opens the dialog again. This proves that goods do lie there, so
  // the taps before were held back and did not just miss.
  await client.pass(1000);
  touches.tap(x, y);
  expect(client.isOpen('ShopBuy')).toBe(true);
});

test('a purchase whose reply is lost counts in the hub after the reconnection', async () => {
  const modules = client.App.ControllerManager;
  const { NewShopConfig } = await import('./NewShopConfig');
  const [ware] = NewShopConfig.getShopListByShopId(NewShopType.SUIXIANSHI);
  const hub = client.App.ViewManager.open(ViewConst.DragonStore, {
    shopId: NewShopType.SUIXIANSHI,
  }) as NewShopView;
  await client.pass(500);
  // Has to be set before the request is sent, because it is the reply to that request which gets
  // lost.
  await playground.trouble('lose?at=SHOP_BUY_REQ');
  // Not awaited, as its reply is lost; the wait below looks at the model's count instead.
  void modules.applyFunc(ControllerConst.Shop, ProtoType.SHOP_BUY_REQ, ware!.id, 1);
  await client.until(
    () => modules.getControllerModel(ControllerConst.Shop).getHasExchange(Number(ware!.id)) === 1,
  );
  // The hub has stayed open all the while, so its list must have taken over the new count as well.
  expect(hub.goodsList.items.items[0]).toMatchObject({ id: ware!.id, hasExchange: 1 });
});

// `as const` keeps the names literal, which lets them index `NewShopType` and pick the type of the
// owner's model.
test.each([
  ['LEGION', ControllerConst.Legion],
  ['WORLDTREE', ControllerConst.WorldTree],
] as const)('the shop %s sells two of a thing, which its own module counts', async (shop, owner) => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { toPair } = await import('@/framework/helpers/rewards');
  const hub = client.App.ViewManager.open(ViewConst.DragonStore, {
    shopId: NewShopType[shop],
  }) as NewShopView;
  await client.pass(500);
  const ware = hub.goodsList.cellAt(0) as NewShopItemView;
  const { id, reward, dedicate } = ware.data;
  // Each pair holds an item as `k` and the amount for one exchange as `v`, hence the factor of two
  // in the checks below.
  const [gain, price] = [toPair(reward), toPair(dedicate)];
  const [had, funds] = [gain, price].map(({ k }) => ItemUtils.getItemCount(k)) as [number, number];
  client.tap(ware.exchangeBtn);
  await client.pass(500);
  const dialog = client.App.ViewManager.getOpenView(ViewConst.CommShopBuyView) as CommonShopBuyView;
  dialog.stepper.value = 2;
  client.tap(dialog.buyBtn);
  await client.until(() => ware.data.hasExchange === 2);
  expect(client.App.ControllerManager.getControllerModel(owner).getExchangeNum(Number(id))).toBe(2);
  // The count of exchanges and the bag are waited for separately, so the test doesn't depend on
  // which changes first.
  await client.until(() => ItemUtils.getItemCount(gain.k) === had + 2 * gain.v);
  expect(ItemUtils.getItemCount(price.k)).toBe(funds - 2 * price.v);
});

test('the tab of the shop that the hub is opened on is seen whole', async () => {
  client.App.ViewManager.open(ViewConst.DragonStore, { shopId: NewShopType.WORLDTREE });
  const { shopList, shopScr } = await client.sees<NewShopView>('DragonStore');
  const { x, width } = shopList.placeOf(shopList.items.length - 1);
  // Makes sure that the last tab ends beyond the visible width; otherwise the next check would
  // hold without any scrolling.
  expect(x + width).toBeGreaterThan(shopScr.width);
  // If the tab ended at 700 and 600 were visible, `scrollX` would have to be at least 100.
  expect(x + width - shopScr.scrollX).toBeLessThanOrEqual(shopScr.width);
});

test('what was chosen to be bought gives way to nothing else that a new day sells in its place', () => {
  const { ControllerManager, ViewManager } = client.App;
  const goods = ControllerManager.getControllerModel(ControllerConst.Shop).shopDic[10_103]!;
  ViewManager.open(ViewConst.ShopBuy, goods);
  // Only the number bought changes here, the item stays the same, so the dialog may stay open.
  client.tell(ProtoType.STORE_PUSH, { goods: [{ g: goods.g, n: 1 }] });
  expect(client.isOpen('ShopBuy')).toBe(true);
  // With `d` at -1 the place sells what its own row says instead of a drop: the id is the same,
  // the item another, and the dialog must close.
  client.tell(ProtoType.STORE_PUSH, { goods: [{ g: goods.g, d: -1 }] });
  expect(client.isOpen('ShopBuy')).toBe(false);
});

test('who watches the crickets well wins', async () => {
  const shop = client.App.ControllerManager.getControllerModel(ControllerConst.Shop);
  // Each round needs this order: start a play, pick from the crickets it brought, then clear the
  // data before the next.
  for (let play = 0; play < 4; play++) {
    await client.applyFunc(ProtoType.STORE_PALYQQ_REQ, PlayMode.OBSERVE);
    // The request takes the place of the cricket in the row, not its kind.
    const strongest = shop.qqVo.qvo?.qqs?.indexOf(QuQuType.RED);
    await client.applyFunc(ProtoType.STORE_SELECTQQ_REQ, strongest);
    expect(shop.qqVo.win).toBe(1);
    shop.clearQuQuData();
  }
});

test('a robbery at the market ends with a result, which shows what it brought', async () => {
  // Not awaited; the test goes on as soon as the result window is there.
  void client.applyFunc(ProtoType.STORE_NPC_REQ, 1, ShopNpc.ROB);
  const { rewardRow } = await client.sees<CommResultView>('CommResultView');
  expect(rewardRow.height).toBeGreaterThan(0);
});
