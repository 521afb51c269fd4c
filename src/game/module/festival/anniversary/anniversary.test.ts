/*
 * Plays through the event with a client connected to a sandbox server, from the first greeting to
 * the event's removal. The tests share one client and one event state, so they build on each other
 * and must run in the order written: the draws of one test complete a mission, and the last test
 * ends the event. Most steps tap a button or call a row's callback, then wait until the server's
 * answer shows in the state.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { CommShopData } from '@/common/cell/CommShopItem';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { DrawPanel } from '@/common/lottery/DrawPanel';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { SignInPanel } from '@/common/pages/SignInPanel';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { AnniversaryExchangeSelectView } from './AnniversaryExchangeSelectView';
import type { AnniversaryGiftView } from './AnniversaryGiftView';
import type { AnniversaryHuntBuyView } from './AnniversaryHuntBuyView';
import type { HuntCell } from './AnniversaryHuntItem';
import type { AnniversaryHuntRankRewardView } from './AnniversaryHuntRankRewardView';
import type { AnniversaryHuntView } from './AnniversaryHuntView';
import type { AnniversaryTipsView } from './AnniversaryTipsView';

const playground = new Playground();
let client: Client;

// The event has to be switched on before the client enters, because the greeting is part of
// entering.
beforeAll(async () => {
  const { switchEvent } = await import('@sandbox/events');
  switchEvent(ActivityIds.Anniversary, true);
  client = await playground.enter();
});
afterAll(() => playground.close());

const event = () => client.App.ControllerManager.getControllerModel(ControllerConst.Anniversary);
const panel = <Panel>(name: ViewName) => client.viewOf<{ panel: Panel }>(name).panel;
const rows = <Row>(name: ViewName) => panel<RowsPanel>(name).itemList.items.items as Row[];
const tab = (name: ViewName) => client.App.ViewManager.open(ViewConst.AnniversaryMainView, ViewConst[name]);

/**
 * Pushes a message as if from the server, with the event's id filled in, to bring about states
 * that would take long to reach by playing.
 */
function tell(protoType: number, body: object = {}): void {
  client.tell(protoType, { id: event().id, ...body });
}

/**
 * Asks for the bonus by the key alcSuccess. It is 10 while the event runs and 0 after its end,
 * which the last test checks.
 */
async function bonus(): Promise<number> {
  const { eventBonus } = await import('@/game/module/estate/product/craft/bonuses');
  return eventBonus({ settings: { success: 'alcSuccess' } } as Parameters<typeof eventBonus>[0]);
}

test('it greets the player once, dresses the home screen and helps the furnace', async () => {
  const { homeGreetings } = await import('@/common/frame/homePieces');
  const splash = client.viewOf<AnniversaryTipsView>('AnniversaryTipsView');
  // The fireworks turn visible when the splash has unrolled; before that its content takes no
  // taps.
  await client.until(() => splash.fireGp1.visible);
  client.tap(splash.goBtn);
  // Greeting a second time must not bring the splash back.
  homeGreetings.get(ControllerConst.Anniversary)?.();
  expect(client.viewOf('AnniversaryTipsView')).toBeFalsy();
  expect(client.viewOf('AnniversaryLoginView')).toBeTruthy();
  expect(client.viewOf<{ topImg: { source: string } }>('HomeHead').topImg.source).toBe('znqd_img_zyd_png');
  expect(await bonus()).toBe(10);
});

test('it greets nobody who may not enter it yet', async () => {
  const { homeGreetings } = await import('@/common/frame/homePieces');
  const { ActEnterConfig } = await import('@/common/activity/ActEnterConfig');
  const greets = vi.spyOn(event().record, 'greets');
  const entrance = ActEnterConfig.getActConf(event().id)!;
  const { lv } = entrance;
  // The entrance first asks for level 9999, so no greeting is expected, then for its own level, so
  // one is. Ending on the real level also restores the config for the later tests.
  for (const level of [9999, lv]) {
    entrance.lv = level;
    homeGreetings.get(ControllerConst.Anniversary)?.();
    expect(greets).toHaveBeenCalledTimes(Number(level === lv));
  }
});

test('today is the last day on which the player was there', async () => {
  const calendar = panel<SignInPanel>('AnniversaryLoginView');
  tell(ProtoType.ACTIVITY_REFRESH_PUSH, { ad: 0 });
  client.tap(calendar.getBtn);
  await client.until(() => event().state.loginTake.includes(3));
  // Day 3 has just been claimed, so day 2 offers a late sign-in and day 4 is not open yet.
  const labels = [2, 4].map((day) => {
    calendar.select(day);
    return calendar.getBtn.label;
  });
  expect(labels).toEqual(['补签', '未开启']);
});

test('the rules of free choices and of the grid', async () => {
  const { isChoiceLit, shortMaterial } = await import('./exchangeRules');
  const { perspective } = await import('./huntRules');
  // The player holds 14 of material 1 and 4 of material 2. A slot takes 5: two slots of material 1
  // need 10 and pass, three need 15 and fail, and one slot of material 2 fails with 4.
  const held = (itemId: number) => [0, 14, 4][itemId] ?? 0;
  expect([shortMaterial([1, 1], held), shortMaterial([1, 1, 1], held), shortMaterial([1, 2], held)]).toEqual([
    undefined,
    1,
    2,
  ]);
  expect([
    isChoiceLit(4, [], 18, held),
    isChoiceLit(4, [1], 18, held),
    isChoiceLit(1, [2], 18, held),
  ]).toEqual([false, true, false]);
  // Adding 0 turns a possible -0 of the middle column into 0, which toEqual tells apart.
  expect([1, 3, 5].map((x) => perspective({ x, y: 1 }).shift + 0)).toEqual([16, 0, -16]);
});

test('an exchange asks for its empty slots in turn, and keeps them afterwards', async () => {
  const { AnniversaryExchangeItem } = await import('./AnniversaryExchangeItem');
  const { exchangesOf } = await import('./exchangeRules');
  tab('AnniversaryExchangeView');
  const row = new AnniversaryExchangeItem();
  const exchange = async () => {
    await client.pass(600);
    // The row is built anew from the event each time, so it sees the choice made in the round
    // before.
    row.data = exchangesOf(event())[1]!;
    client.tap(row.exchangeBtn);
  };
  // The product has two slots. Each tap on the exchange button finds the next empty one and opens
  // the choice for it; the third tap below finds none and sends the exchange.
  for (const _slot of [1, 2]) {
    await exchange();
    const choice = client.viewOf<AnniversaryExchangeSelectView>('AnniversaryExchangeSelectView');
    (choice.itemList.items.items[0] as { callBack(): void }).callBack();
    await client.pass(600);
    client.tap(choice.okBtn);
  }
  await exchange();
  await client.until(() => event().state.exchanges[2] === 1);
  // The choices are still there after the exchange, so the player can repeat it without choosing
  // again.
  expect(Object.keys(event().own.exchangeMap[2] ?? {})).toEqual(['1', '2']);
});

test('packs, the draw with its totals, missions and outfits', async () => {
  const { AnniversaryGiftItem } = await import('./AnniversaryGiftItem');
  const { state } = event();
  tab('AnniversaryGiftView');
  const pack = new AnniversaryGiftItem();
  pack.data = client.viewOf<AnniversaryGiftView>('AnniversaryGiftView').itemList.items
    .items[0] as typeof pack.data;
  client.tap(pack.swapBtn);
  await client.until(() => state.gifts[1] === 1);

  tab('AnniversaryBlessView');
  // Ten draws reach the first total, whose row then glows and can be claimed.
  panel<DrawPanel>('AnniversaryBlessView').draw.start(10);
  await client.until(() => Boolean(client.viewOf('CommDrawResultView')));
  client.App.ViewManager.close(ViewConst.CommDrawResultView);
  client.App.ViewManager.open(ViewConst.DuanWuTotalView, event().id);
  const [total] = rows<CommTaskItemData>('DuanWuTotalView');
  expect(total?.glows).toBe(true);
  total?.callback?.();
  await client.until(() => state.gets.includes(10));

  tab('AnniversaryTaskView');
  rows<CommTaskItemData>('AnniversaryTaskView')[0]?.callback?.();
  await client.until(() => state.missions[0]?.g === 1);
  expect(rows<CommTaskItemData>('AnniversaryTaskView').map(({ btnLb }) => btnLb)).toEqual([
    // The draws above have completed it.
    '领取',
    '去论剑',
    '领取',
  ]);

  tab('AnniversaryOutwardView');
  // The third row stands at index 2 but has id 3 in the state.
  rows<CommShopData>('AnniversaryOutwardView')[2]?.callback?.();
  await client.until(() => state.stores[3] === 1);
});

test('a refused hunt leaves the monster; a cleared stage brings the next', async () => {
  const { state } = event();
  tab('AnniversaryHuntView');
  const page = client.viewOf<AnniversaryHuntView>('AnniversaryHuntView');
  const monsters = () => (page.gridList.items.items as HuntCell[]).filter(({ isHave }) => isHave);
  const hunt = async () => {
    await client.pass(100);
    // Takes the first monster that is left. Without hunts the tap opens the purchase dialog and no
    // cell plays, so the wait below ends at once.
    const [cell] = monsters();
    cell?.callFunc?.(cell);
    await client.until(() => !monsters().some(({ isPlay }) => isPlay));
  };
  // Makes the server refuse the next hunt; the monster must come back and no hunt may be counted.
  await playground.trouble('refuse?at=ANNIVERSARY_HUNT_REQ');
  await hunt();
  expect(monsters()).toHaveLength(5);
  // Five hunts clear the first stage and the sixth takes one of the eight monsters in the second,
  // which leaves 7 monsters and no hunts.
  for (let count = 0; count < 6; count++) await hunt();
  expect([state.pass, state.hunts, monsters().length]).toEqual([1, 0, 7]);

  await hunt();
  await client.pass(600);
  const dialog = client.viewOf<AnniversaryHuntBuyView>('AnniversaryHuntBuyView');
  // An earlier purchase is answered meanwhile.
  tell(ProtoType.ACTIVITY_REFRESH_PUSH, { buyHunts: 28 });
  // The dialog was open before the push, so this proves that it follows the event: 30 for sale
  // less 28 bought leaves 2.
  expect(dialog.canUseNum).toBe(2);
  client.tap(dialog.buyBtn);
  await client.until(() => state.hunts === 1);

  client.App.ViewManager.open(ViewConst.AnniversaryHuntPassView);
  rows<CommTaskItemData>('AnniversaryHuntPassView')[0]?.callback?.();
  await client.until(() => state.huntTake.includes(1));

  const board = client.App.ViewManager.open(
    ViewConst.AnniversaryHuntRankRewardView,
  ) as AnniversaryHuntRankRewardView;
  await client.until(() => board.list.items.items.length > 0);
  // One stage and six hunts: the refused hunt is not among them.
  expect(board.myValueLb.text).toBe('我的战绩：1关 6次');

  expect(page.buyBtn.enabled).toBe(true);
  // With the last stage cleared there is nothing to buy hunts for.
  tell(ProtoType.ACTIVITY_REFRESH_PUSH, { pass: 3 });
  expect(page.buyBtn.enabled).toBe(false);
});

test('after the end outfits are refused and the look goes; taken away, it says so once', async () => {
  tab('AnniversaryOutwardView');
  // This push ends the event but leaves it in place, unlike the removal further down.
  tell(ProtoType.ACTIVITY_REFRESH_PUSH, { rs: 1 });
  await client.pass(1500);
  rows<CommShopData>('AnniversaryOutwardView')[0]?.callback?.();
  expect(client.toasts.at(-1)).toBe('活动已结束');
  expect(client.viewOf<{ topImg: { source: string } }>('HomeHead').topImg.source).toBe(
    'zjm_img_ziyuandi_png',
  );
  expect(await bonus()).toBe(0);

  // Opened over the main view, so that both are there when the event is removed and could both
  // report it.
  client.App.ViewManager.open(ViewConst.AnniversaryTipsView);
  tell(ProtoType.ACTIVITY_REMOVE_PUSH);
  expect(client.viewOf('AnniversaryMainView') || client.viewOf('AnniversaryTipsView')).toBeFalsy();
  // One message for two open views: the main view speaks, and the splash stays silent because the
  // main view is open.
  expect(client.toasts.filter((text) => text === '活动已关闭')).toHaveLength(1);
});
