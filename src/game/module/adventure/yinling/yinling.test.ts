/*
 * Drives the spirit guiding screen of a running game client through joining, meeting events,
 * spending its currency and fighting for a place. The tests share one `client`, entered once in
 * `beforeAll`, and the last test replaces it with a newly entered one. Some steps play through the
 * view's buttons and wait for toasts or pictures, while others feed `updataData` directly to check
 * how the stored state takes a server body. Waiting times are played with `client.pass`, in
 * milliseconds.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { loseFight } from '@test/adventures';
import type { SectExchangeItem } from '@/common/cell/SectExchangeItem';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import type { ExchangeView } from '@/common/popup/exchange/ExchangeView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { NewShopItemView } from '@/game/module/player/shop/NewShopItemView';
import type { NewShopView } from '@/game/module/player/shop/NewShopView';
import type { YinLingView } from './YinLingView';

const playground = new Playground();
let client: Client;

/**
 * Looked up anew on each call, so that it follows `client` when a test enters again.
 */
const state = () => client.App.ControllerManager.getControllerModel(ControllerConst.YinLing).yinLingData;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
afterAll(() => playground.close());

test('who has the realm cannot challenge, but joins; a refusal has a text of its own', async () => {
  const view = client.App.ViewManager.open(ViewConst.YinLingView) as YinLingView;
  client.tap(view.goBtn);
  await client.until(() => client.toasts.includes('境界已足，可直接入阵'));
  await playground.trouble('refuse?at=DIVERSION_APPLY_REQ');
  client.tap(view.joinBtn);
  await client.until(() => client.toasts.includes('活动已结束'));
  await client.pass(1000);
  await playground.trouble('ignore?at=DIVERSION_APPLY_REQ');
  client.tap(view.joinBtn);
  // The server is heard meanwhile, but not on this.
  await client.App.ControllerManager.applyFunc(ControllerConst.YinLing, ProtoType.YINLING_LOAD_REQ);
  // After 11 seconds without an answer the button has to work again: the next tap must end with
  // the player joined.
  await client.pass(11_000);
  client.tap(view.joinBtn);
  await client.until(() => view.joinImg.visible);
  // Zeros count as nothing said. Day 0 is falsy, so the reset of `ap` is skipped, and neither zero
  // overwrites what is stored: `ap` stays 1 and `day` stays 3.
  state().updataData({ ap: 0, day: 0 });
  expect([state().ap, state().day, view.joinBtn.visible]).toEqual([1, 3, false]);
  // Day 4 differs from the stored 3, so `ap` is cleared before the merge, which would itself have
  // ignored the zero.
  state().updataData({ ap: 0, day: 4 });
  expect(state().ap).toBe(0);
});

test('an event is offered until it is taken or its time is up', async () => {
  const { worldEvents } = await import('@/common/hubs/worldBuildings');
  const waiting = () => worldEvents.get(ControllerConst.YinLing)?.();
  void waiting()?.meet();
  await client.until(() => !waiting());
  // `day3` has been met by now, so it must be passed over although it comes first and has as much
  // time left as `next`.
  state().updataData({ eps: ['day3', 'next'].map((uuid) => ({ uuid, cd: 5000 })) });
  await client.pass(3000);
  expect(state().getEpsData()?.uuid).toBe('next');
  // 5000 ms are 5 seconds. After 3 of them `next` has 2 left; after 5 it has 0, which no longer
  // counts as waiting.
  await client.pass(2000);
  expect(waiting()).toBeUndefined();
});

test('its currency buys in the hub, any number at a time, and in the exchange one by one', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { ItemIds } = await import('@/common/config/ItemIds');
  const money = () => ItemUtils.getItemCount(ItemIds.XT);
  const shown = async <View>(viewId: number) => {
    await client.until(() => client.App.ViewManager.isOpen(viewId));
    await client.pass(600);
    return client.App.ViewManager.getOpenView(viewId) as View;
  };
  const before = money();
  client.App.ViewManager.open(ViewConst.YinLingView);
  client.tap((await shown<YinLingView>(ViewConst.YinLingView)).exchangeBtn);
  const hub = await shown<NewShopView>(ViewConst.DragonStore);
  client.tap((hub.goodsList.cellAt(0) as NewShopItemView).exchangeBtn);
  const dialog = await shown<CommonShopBuyView>(ViewConst.CommShopBuyView);
  dialog.stepper.value = 2;
  client.tap(dialog.buyBtn);
  // Two pieces for 160. The exchange below takes 50 more, and both sums are measured from the same
  // `before`.
  await client.until(() => money() === before - 160);

  client.App.ViewManager.open(ViewConst.ExchangeView, ExchangeType.YINLING);
  const exchange = await shown<ExchangeView>(ViewConst.ExchangeView);
  client.tap((exchange.list.cellAt(0) as SectExchangeItem).exchangeBtn);
  await client.until(() => money() === before - 210);
});

test('who lacks the realm fights for his place', async () => {
  client = await playground.enter();
  client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).updateData({ l: 3 });
  const view = client.App.ViewManager.open(ViewConst.YinLingView) as YinLingView;
  client.tap(view.joinBtn);
  await client.until(() => client.toasts.includes('境界不足，须先挑战守星之人'));
  // A lost fight must leave the player outside, and the general result view must stay closed.
  await loseFight(
    client,
    'DIVERSION_APPLY_RES',
    { rst: { v: 0 } },
    () => void client.applyFunc(ProtoType.YINLING_APPLY_REQ, 2),
  );
  expect([view.joinImg.visible, client.isOpen('CommResultView')]).toEqual([false, false]);

  client.tap(view.goBtn);
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  await client.closes('FightBattle');
  expect(view.joinImg.visible).toBe(true);
});
