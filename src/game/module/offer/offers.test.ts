/*
 * Runs through the offers on a sandbox client: claims and purchases, the end of events, pushes
 * that change an open screen, and ways back from the store. The suite shares one client, and its
 * tests build on each other's state; several push a fresh remaining time at the end so that later
 * ones find the event running. `visit` opens an event and gives its panel, `push` feeds it news,
 * and `arrivesOnce` checks a reward through the spy on `showItems`.
 */
import { afterAll, beforeAll, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { AwardState } from '@/common/activity/AwardState';
import { ShopType } from '@/common/config/ShopType';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { IconText } from '@/common/label/IconText';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { type MessageName, ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ShopBuyView } from '@/game/module/player/shop/ShopBuyView';
import type { ShopMainView } from '@/game/module/player/shop/ShopMainView';
import { VolumeType } from './pass/VolumeActConfig';
import type { VolumeActDayTaskView } from './pass/VolumeActDayTaskView';
import type { BargainActView } from './sales/BargainActView';
import type { ExemptionBox } from './sales/ExemptionIcon';
import type { RecordView } from './sales/RecordView';
import type { XinfuZkActBuyView } from './sales/XinfuZkActBuyView';
import type { OfferRow } from './shared/OfferItem';
import type { OfferScreen } from './shared/offerScreens';

const playground = new Playground();
let client: Client;
let gains: MockInstance;
let activities: typeof import('@/common/activity/ActivityUtil').ActivityUtil;

beforeAll(async () => {
  client = await playground.enter('chuguan');
  activities = (await import('@/common/activity/ActivityUtil')).ActivityUtil;
  gains = vi.spyOn((await import('@/common/ItemUtils')).ItemUtils, 'showItems');
  await payAtOnce();
  // The page of the red packets keeps its button disabled while `openid` is empty, as a later test
  // shows, so the claims need some value here.
  (await import('@/framework/loginState')).loginState.sdkData.ext = { openid: 'somebody' };
});
beforeEach(() => {
  client.App.ViewManager.closeScenceUi();
  gains.mockClear();
});
afterAll(() => playground.close());

const eventOf = (id: number) => activities.getActivityModelById(id)!;

/**
 * Gives the panel and not the screen, since the helpers below find their buttons there. It works
 * only for events whose view has such a panel; others are reached through `viewOf` or `sees`.
 */
function visit(id: number) {
  activities.openActivity(id);
  const screen: unknown = client.App.ViewManager.getOpenView(activities.getActivityView(id)!.viewId);
  return (screen as OfferScreen).panel;
}

/**
 * News goes straight to the controller, without a server message, and `draw` follows so that
 * expectations read the updated screen.
 */
function push(id: number, news: object): void {
  client.App.ControllerManager.getControllerModel(ControllerConst.Activity).refreshAct({ id, ...news });
  client.draw();
}

type Panel = OfferScreen['panel'];
const rowsOf = (panel: Panel) => panel.itemList.items.items as OfferRow[];
/**
 * These pickers take a panel and give back the function that taps. `main` presses the widget
 * itself, while `firstRow` hands out the action the row has at that moment, so it must be picked
 * after the state is set.
 */
const main = (panel: Panel) => () => client.tap(panel.mainBtn);
const firstRow = (panel: Panel) => rowsOf(panel)[0]!.action!.tap;
/**
 * Takes the first box that can be claimed, not simply the first one; with none open it throws.
 */
const firstBox = (panel: Panel) =>
  (panel.stripList.items.items as ExemptionBox[]).find(({ awdState }) => awdState === AwardState.CAN_GET)!
    .tap;
const firstTier = (panel: Panel) => (panel.itemList.items.items[0] as { claim(): void }).claim;

/**
 * Two taps in one turn, then a wait for the first gain and 700 more for an unwanted second one.
 * The spy has to be empty on entry: an earlier call would end the wait at once and spoil the
 * count.
 */
async function arrivesOnce(tap: () => void): Promise<void> {
  tap();
  tap();
  await client.until(() => gains.mock.calls.length > 0);
  await client.pass(700);
  expect(gains).toHaveBeenCalledTimes(1);
}

// The second column says which button claims the reward. It is a picker and not a button, because
// the panel exists only once the test has opened the event.
test.each([
  ['CHARGESTONE', firstRow],
  ['LingBaoAct', firstTier],
  ['DailyRechargeAct', main],
  ['LCXIANLIAct', firstRow],
  ['LXXIANLIAct', main],
  ['RECHARGEREBATE', main],
  ['XHCZAct', main],
  ['ACCUMULATEACT', main],
  ['DUANZAOHHACT', main],
  ['FABAOHHACT', main],
  ['FlashGiftAct', firstRow],
  ['FlashGiftShopAct', firstRow],
  ['GIFT_DAY', firstRow],
  ['GIFT_WEEK', firstRow],
  ['XUNXIAN2', firstRow],
  ['CashBonusAct', main],
] as const)('the reward of %s arrives once under a double tap', async (name, button) => {
  await arrivesOnce(button(visit(ActivityIds[name])));
});

// These requests go out directly, past the buttons, so a disabled button cannot be what stops the
// second one.
test.each([
  ['VolumeAct', 'ACT_SEASONPASS_TASK_REQ', [1]],
  ['VolumeAct', 'ACT_SEASONPASS_REWARD_REQ', [2]],
  ['VolumeAct', 'ACT_SEASONPASS_POINT_REQ', [20]],
  ['VolumeAct', 'ACT_SEASONPASS_BUY_REQ', [2]],
  ['XINFUZKACT', 'ACT_ESTABLISH_DISCOUNT_REQ', [1, 2, 1004]],
  ['Exemption', 'ACT_BUYFREE_REQ', [1]],
  ['FlashSaleAct', 'SPIKE_BUY_REQ', [21]],
  ['ZEROGIFTACT', 'ACT_ZEROCOST_BUY_REQ', [2]],
] as const)('%s gives once for %s', async (name, request: MessageName, args) => {
  visit(ActivityIds[name]);
  await arrivesOnce(() => client.applyFunc(ProtoType[request], ...args));
});

test.each([
  ['LXXIANLIAct', firstRow],
  ['Exemption', firstBox],
] as const)('the rewards of %s can still be claimed after the end', async (name, button) => {
  const id = ActivityIds[name];
  // The time is set to zero before the visit, so the page is already built as that of an event
  // whose time is up.
  const timeLeft = vi.spyOn(eventOf(id).actData!, 'getActivityLeftCD').mockReturnValue(0);
  await arrivesOnce(button(visit(id)));
  timeLeft.mockRestore();
});

// One second of remaining time is pushed and 1500 ms pass, so the event ends while its screen is
// open. The screen is then opened again for the claim, which has to close it.
test('after the end a daily recharge still brings its reward, which closes the screen', async () => {
  const id = ActivityIds.DailyRechargeAct;
  push(id, { rs: 1 });
  visit(id);
  await client.pass(1500);
  client.App.ViewManager.closeScenceUi();
  await arrivesOnce(main(visit(id)));
  expect([eventOf(id).isEnd(), client.isOpen('DailyRechargeActMainView')]).toEqual([true, false]);
  // Gives the event time again, as later tests use it.
  push(id, { rs: 600 });
});

test.each(['DailyRechargeAct', 'CHARGESTONE'] as const)(
  'the open screen of %s leads nobody to the till once its time has run out',
  async (name) => {
    const id = ActivityIds[name];
    // With the progress wiped there is nothing to claim, so the main button is the one that would
    // lead to the store.
    push(id, { rs: 1, rg: 0, ag: [] });
    const { mainBtn } = visit(id);
    await client.pass(1500);
    const told = client.toasts.length;
    client.tap(mainBtn);
    // Slicing from the earlier length shows that the tap brought exactly one message.
    expect([client.isOpen('Shop'), client.toasts.slice(told)]).toEqual([false, ['活动已结束']]);
    push(id, { rs: 600 });
  },
);

// The season has its own clock in `srt`, apart from the event's `rs`. Unfinished tasks are tapped
// first and must end in the message that the event is over; a finished one still pays out, once.
test('once the season is over none of its tasks leads to the till, and what is done can be claimed', async () => {
  const id = ActivityIds.VolumeAct;
  push(id, { srt: 0 });
  client.App.ViewManager.open(ViewConst.VolumeActMainView, VolumeType.weekTask);
  const { taskList } = client.viewOf<VolumeActDayTaskView>('VolumeActDayTaskView')!;
  const tasks = taskList.items.items as CommTaskItemData[];
  for (const { isClaimable, callback } of tasks) if (!isClaimable) callback!();
  expect([client.isOpen('Shop'), client.toasts.at(-1)]).toEqual([false, '活动已结束']);
  await arrivesOnce(tasks.find(({ isClaimable }) => isClaimable)!.callback!);
  push(id, { srt: 600 });
});

// One button serves both steps, and its label turning to the word for claiming marks the payment
// as received. The payment must not show any items itself, or the count in `arrivesOnce` would
// come to two.
test('a direct gift is paid for, and then claimed', async () => {
  const { mainBtn } = visit(ActivityIds.ZHIGOUHAOLI);
  client.tap(mainBtn);
  await client.until(() => mainBtn.label === '领取');
  await client.pass(700);
  await arrivesOnce(() => client.tap(mainBtn));
  expect(mainBtn.enabled).toBe(false);
});

// The item list stays empty until the fund is bought from the strip, so its first rows mark the
// switch. The first tier can then be claimed at once.
test('the page of the fund turns to its tiers once one is bought', async () => {
  const panel = visit(ActivityIds.GrowupAct);
  (panel.stripList.items.items[0] as Required<OfferRow>).action.tap();
  await client.until(() => rowsOf(panel).length > 0);
  await arrivesOnce((panel.itemList.items.items[0] as { callback(): void }).callback);
});

test('no fund is sold once its event has ended', () => {
  const panel = visit(ActivityIds.GrowupAct);
  // Takes back the purchase of the test before, so that the strip has a fund to offer again.
  push(ActivityIds.GrowupAct, { fund: 0 });
  client.App.ControllerManager.getControllerModel(ControllerConst.Activity).endAct({
    id: ActivityIds.GrowupAct,
  });
  client.draw();
  const told = client.toasts.length;
  (panel.stripList.items.items[0] as Required<OfferRow>).action.tap();
  // The tap still answers, but with one message in place of a sale.
  expect(client.toasts).toHaveLength(told + 1);
});

// Several events watch the same payment, each with its own record: the rebate adds 300 to its sum,
// the single recharge lists its steps 6 and 30, and the season's pass marks a task. The old sum is
// read first because earlier tests may have paid too.
test('one payment in the store reaches every event that counts it', async () => {
  const recharged = Number(eventOf(ActivityIds.CULREBATEACT).state.num);
  await (await import('@/common/products')).buyProduct(2);
  await client.until(() => eventOf(ActivityIds.DANBIHAOLI).getRedNum());
  await client.pass(700);
  expect(eventOf(ActivityIds.CULREBATEACT).state.num).toBe(recharged + 300);
  expect(eventOf(ActivityIds.SingleRecharge).state.g).toEqual([6, 30]);
  // The task of the season's pass that asks for a recharge each day.
  expect(eventOf(ActivityIds.VolumeAct).state.miss).toMatchObject({ 3: { f: 1 } });
  // The payment may have shown items of its own, and `arrivesOnce` has to start from zero.
  gains.mockClear();
  await arrivesOnce(main(visit(ActivityIds.DANBIHAOLI)));
  gains.mockClear();
  const send = vi.spyOn(client.App.Socket, 'send');
  await arrivesOnce(main(visit(ActivityIds.LCXIANLIAct)));
  // The main button must claim by this one request with an empty body. Each recorded call is a
  // list of arguments, hence the outer brackets.
  expect(send.mock.calls).toContainEqual([{ type: ProtoType.KEEP_RECHARGE_CLASUP_REQ, body: {} }]);
  send.mockRestore();
  expect(visit(ActivityIds.LCXIANLIAct).mainBtn.enabled).toBe(false);
});

test('the event of the soul treasures counts each that is drawn', async () => {
  const total = () => Number(eventOf(ActivityIds.LingBaoAct).state.total);
  const before = total();
  await client.applyFunc(ProtoType.LBSTORE_LOTTERY_REQ, 10);
  // Waits for the exact total, so counting the draw of ten as a single one would never satisfy it.
  await client.until(() => total() === before + 10);
});

// The first push carries the items and opens the result view, with `showItems` not yet called. The
// second is empty and must not open the view again; by then the items have been shown once.
test('a purchase is announced by the push that brings it, and by no later one', () => {
  visit(ActivityIds.JHUIXIANLI);
  push(ActivityIds.JHUIXIANLI, { bom: 1, ob: [{ k: 1002, v: 1 }] });
  expect([client.isOpen('CommDrawResultView'), gains.mock.calls.length]).toEqual([true, 0]);
  client.App.ViewManager.close(ViewConst.CommDrawResultView);
  push(ActivityIds.JHUIXIANLI, {});
  expect([client.isOpen('CommDrawResultView'), gains.mock.calls.length]).toEqual([false, 1]);
});

// The mode in `bom` outlives the push that sets it. The first push sets 2 and the second names
// none, so both end in a message; the third sets 1 and shows the items, which makes two messages
// and one gain.
test.each(['GIFT_MONTH', 'XZSLACT'] as const)(
  'packs of %s come by mail until the server says otherwise',
  (name) => {
    const ob = [{ k: 1002, v: 1 }];
    const before = client.toasts.length;
    for (const news of [{ bom: 2, ob }, { ob }, { bom: 1, ob }]) push(ActivityIds[name], news);
    expect([client.toasts.length - before, gains.mock.calls.length]).toEqual([2, 1]);
  },
);

// News of the sister event with no rewards must not empty the list of the one on screen.
test('the popup of two packs keeps to its own event', () => {
  const panel = visit(ActivityIds.XUNXIAN);
  push(ActivityIds.XUNXIAN2, { rws: [] });
  expect(rowsOf(panel)).toHaveLength(2);
});

// The points go to 10, stay at 10 and rise to 25. Only the last step is announced, with the
// difference of 15 and not the new total.
test('the pass shows only a rise of its points', () => {
  for (const p of [10, 10, 25]) push(ActivityIds.VolumeAct, { p });
  expect(gains.mock.calls).toEqual([[[{ k: 67763, v: 15 }]]]);
});

// The reset names task 1 alone. The set of task ids has to stay as it was, with the new values
// merged in, and more than three tasks beforehand make sure there was something to lose. The state
// object is taken once, so the change has to show in that same object.
test("a reset of the pass's tasks of the day leaves those of the week and of the season", () => {
  const { id, state } = eventOf(ActivityIds.VolumeAct);
  const tasks = () => Object.keys(state.miss as object);
  const before = tasks();
  const dm = { 1: { id: 1, p: 0, f: 0, g: 0 } };
  client.App.ControllerManager.getControllerModel(ControllerConst.Activity).resetActivityData({
    list: [{ id, dm }],
  });
  expect([before.length > 3, tasks(), state.miss]).toEqual([true, before, expect.objectContaining(dm)]);
});

test('only the first defeat brings the offer up, also before the server has answered', async () => {
  const { resultSources } = await import('@/common/popup/result/resultSources');
  const { services } = await import('@/framework/services');
  push(ActivityIds.ACCUMULATEACT, { hasGot: [] });
  // Both defeats come in one turn, before an answer could arrive, so the second must be held back
  // by what the client itself remembers. The stored setting is checked only after 700 more.
  const opened = [1, 2].map(() => {
    client.App.ViewManager.close(ViewConst.AccumulateAct);
    resultSources.comfort();
    return client.isOpen('AccumulateAct');
  });
  await client.pass(700);
  expect([...opened, services.hasSetting('isFirstFial')]).toEqual([true, false, true]);
});

test('of many tabs the chosen one is in view', () => {
  const panel = visit(ActivityIds.DailyRechargeAct);
  const tabs = [6, 30, 68, 128, 328, 648, 1000].map((amount) => ({ name: `充${amount}仙石` }));
  panel.show({ banner: '', tabs: { tabs, chosen: 5, choose: () => {} } });
  const { tabScr, tabList } = panel;
  // Tab 5 counts from zero, so it is the sixth of seven. Its left edge may not lie before the
  // scroll position, nor its right edge beyond the visible width.
  const { x, width } = tabList.list.placeOf(5);
  expect([x >= tabScr.scrollX, x + width <= tabScr.scrollX + tabScr.width]).toEqual([true, true]);
});

// While pack 2 is claimed the page shows the other one; with both claimed nothing is left to show
// and it closes.
test('the page of a zero gift steps back when its pack leaves the list', () => {
  const panel = visit(ActivityIds.ZEROGIFTACT);
  push(ActivityIds.ZEROGIFTACT, { claimedIds: [2] });
  expect(panel.linesLb.text).toContain('炼气礼包');
  push(ActivityIds.ZEROGIFTACT, { claimedIds: [1, 2] });
  expect(client.isOpen('ZeroGiftActView')).toBe(false);
});

// Both packs are bought and open to claim. Once the first is gone, the second moves up in the
// list, and the page has to follow the pack and not its position.
test('the page of a zero gift stays with its pack when an earlier one leaves the list', () => {
  push(ActivityIds.ZEROGIFTACT, { now: 2, nowDay: 3, buyIds: [1, 2], canGet: [1, 2], claimedIds: [] });
  const panel = visit(ActivityIds.ZEROGIFTACT);
  push(ActivityIds.ZEROGIFTACT, { claimedIds: [1] });
  expect(panel.linesLb.text).toContain('筑基礼包');
});

test('a special offer is bought only once it is chosen, and may lack a list price', async () => {
  const price = { k: 79001, v: 1 };
  // A first price of 0 stands for no list price, so the cell must hide its `tagGp`.
  push(ActivityIds.THXLACT, {
    vos: [{ id: 1, item: { k: 1004, v: 1 }, p1: { ...price, v: 0 }, p2: price, sto: 3 }],
  });
  visit(ActivityIds.THXLACT);
  const view = client.viewOf<BargainActView>('BargainActView');
  // This tap comes before any choice and must gain nothing, even after the wait.
  client.tap(view.buyBtn);
  await client.pass(700);
  expect([gains.mock.calls.length, view.offerList.cellAt(0)?.part('tagGp')?.visible]).toEqual([0, false]);
  client.tap(view.offerList.cellAt(0)!);
  await arrivesOnce(() => client.tap(view.buyBtn));
  expect(view.buyGp.visible).toBe(false);
});

// The new offer keeps id 1 and both prices and differs only in its item, 1205 for 1004. Comparing
// ids would therefore not be enough to notice the exchange while the confirmation is open.
test('a yes to a special offer buys nothing else that has taken its place since', async () => {
  const price = { k: 79000, v: 1 };
  const offer = { id: 1, item: { k: 1004, v: 1 }, p1: price, p2: price, sto: 3 };
  push(ActivityIds.THXLACT, { vos: [offer] });
  visit(ActivityIds.THXLACT);
  const { offerList, buyBtn } = await client.sees<BargainActView>('BargainActView');
  client.tap(offerList.cellAt(0)!);
  await client.press(buyBtn);
  const { rightBtn } = await client.sees<CommonTipView>('CommonTipView');
  push(ActivityIds.THXLACT, { vos: [{ ...offer, item: { k: 1205, v: 1 } }] });
  // Placed after the push, so that only what the yes sets off is counted.
  const send = vi.spyOn(client.App.Socket, 'send');
  client.tap(rightBtn);
  // Lets promise callbacks that the tap has queued run first; a request sent from one of them
  // would otherwise be missed.
  await new Promise(setImmediate);
  expect([client.isOpen('CommonTipView'), send.mock.calls.length]).toEqual([false, 0]);
  expect(client.toasts.at(-1)).toBe('再看看别的吧');
  send.mockRestore();
});

test('a claim whose reply is lost shows as taken after the reconnection', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const held = ItemUtils.getItemCount(1004);
  await playground.trouble('lose?at=ACT_PETBIGGIFT_REQ');
  main(visit(ActivityIds.LINGCHONGHHACT))();
  // Waits for the claim mark and for the items, which may be restored separately. `String` turns
  // both 60 and [60] into the same text.
  await client.until(
    () =>
      String(eventOf(ActivityIds.LINGCHONGHHACT).state.hasGot) === '60' && ItemUtils.getItemCount(1004) > 0,
  );
  await client.pass(1000);
  // Three more than before means that the claim was carried out once, though its reply never came.
  expect(ItemUtils.getItemCount(1004)).toBe(held + 3);
});

// Two runs of one event share the message type, so the answer has to be matched by the id sent
// with the request. Here the second run asks, and the first must stay untouched.
test('an answer that comes too late goes to the run of the event that was asked', async () => {
  const [first, second] = [eventOf(ActivityIds.LCXIANLIAct), eventOf(ActivityIds.LCXIANLIAct2)];
  const claim = () => client.applyFunc(ProtoType.KEEP_RECHARGE_CLAIM_REQ, 1, second.id);
  client.tellLate(claim, ProtoType.KEEP_RECHARGE_CLAIM_RES, { alGet: [1, 2, 3] });
  expect(second.state.alGet).toEqual([1, 2, 3]);
  expect(first.state.alGet).not.toEqual([1, 2, 3]);
});

test('the store no longer leads to the recharge event once that has ended', () => {
  const store = client.App.ViewManager.open(ViewConst.Shop, ShopType.CZ) as ShopMainView;
  const isShown = () => store.chargeBtn.visible;
  // Checked while the event still runs, since a button that was hidden all along would make the
  // last expectation pass for nothing.
  expect(isShown()).toBe(true);
  client.App.ControllerManager.getControllerModel(ControllerConst.Activity).endAct({
    id: ActivityIds.CHARGESTONE,
  });
  client.draw();
  expect(isShown()).toBe(false);
});

test('the price of what the player is about to buy goes up when the sale ends', () => {
  const { ControllerManager, ViewManager } = client.App;
  const goods = Object.values(ControllerManager.getControllerModel(ControllerConst.Shop).shopDic);
  // The goods need a discount and a price above 1, so that there is room for a lower one.
  const less = goods.find(({ discount, price }) => discount && price > 1)!;
  const dialog = ViewManager.open(ViewConst.ShopBuy, less) as ShopBuyView;
  // The label holds two numbers parted by a slash, and the second is the cost.
  const shown = () => Number((dialog.costGp.children[0] as IconText).textLb.text.split('/')[1]);
  const before = shown();
  ControllerManager.getControllerModel(ControllerConst.Activity).removeAct({ id: ActivityIds.JUESHIGFACT });
  client.draw();
  expect([before < less.price, shown()]).toEqual([true, less.price]);
});

// Nothing opens the page again by hand: closing the store has to be enough.
test('a page that has led to the store is there again when the player comes back', async () => {
  const { mainBtn } = visit(ActivityIds.XINFUZKACT);
  client.tap(mainBtn);
  expect(client.isOpen('Shop')).toBe(true);
  client.App.ViewManager.close(ViewConst.Shop);
  await client.until(() => client.isOpen('XinfuZkActView'));
});

test('an event leads to the store where the server names no end', () => {
  const id = ActivityIds.RECHARGEREBATE;
  const { actData } = eventOf(id);
  const { time } = actData!;
  // The call without arguments replaces the event's time, so the old one is kept above and put
  // back at the end for later tests.
  actData!.begin();
  client.tap(visit(id).secondBtn);
  expect(client.isOpen('Shop')).toBe(true);
  actData!.time = time;
});

// The page is closed beneath the popup and has to return while the popup is still up.
test('a page that has led to a popup is there again when that closes', async () => {
  visit(ActivityIds.XINFUZKACT);
  client.App.ViewManager.open(ViewConst.CommonTipView, { contStr: '去去就回' });
  client.App.ViewManager.close(ViewConst.XinfuZkActView);
  await client.until(() => client.isOpen('XinfuZkActView'));
  expect(client.isOpen('CommonTipView')).toBe(true);
});

// The old run had tier 60 claimed, and the new one has a tier 60 too. With 50 recharged, the tier
// of 50 is open, that of 60 is out of reach, and neither carries a stamp from before.
test('the next run of an event has tiers of its own, and none of them is taken', () => {
  const list = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  const id = ActivityIds.CHARGESTONE;
  push(id, { r: 300, hasGot: [60] });
  list.endAct({ id });
  list.addAct({
    id,
    rs: 3600,
    r: 50,
    hasGot: null,
    atmp: { name: '累充送礼', reward: '50,1004:1|60,1004:2' },
  });
  client.draw();
  const rows = rowsOf(visit(id));
  expect(rows.map(({ stamp, action }) => [stamp, action?.isUsable])).toEqual([
    [undefined, true],
    [undefined, false],
  ]);
});

// An ordinary push adds its record to those held, while a reset replaces them: one more after the
// push, then exactly one.
test('a reset brings the records of an event whole, other news only the new ones', () => {
  const list = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  const id = ActivityIds.Exemption;
  const records = () => (eventOf(id).state as { rec: unknown[] }).rec.length;
  const before = records();
  push(id, { rec: ['青云子'] });
  expect(records()).toBe(before + 1);
  list.resetActivityData({ list: [{ id, rec: ['青云子'] }] });
  expect(records()).toBe(1);
});

test('the records of the free orders show their colours, not the markup', () => {
  client.tap(visit(ActivityIds.Exemption).head.rightBtn);
  const { linesLb } = client.viewOf<RecordView>('RecordView');
  // The text must not be empty, or the missing bracket would prove nothing.
  expect([linesLb.text !== '', linesLb.text.includes('<')]).toEqual([true, false]);
});

// With `rs` at 0 the event is over, yet a row can still be bought. The time is given back
// afterwards for the next test.
test('a flash sale whose event has ended early sells what is left of its open rounds', () => {
  const panel = visit(ActivityIds.FlashSaleAct);
  push(ActivityIds.FlashSaleAct, { rs: 0 });
  expect(rowsOf(panel).some(({ action }) => action?.isUsable)).toBe(true);
  push(ActivityIds.FlashSaleAct, { rs: 3600 });
});

test('who chooses how many of a flash sale he wants sees what the others have left, until its day is over', () => {
  const open = rowsOf(visit(ActivityIds.FlashSaleAct)).find(({ action }) => action?.isUsable);
  open!.action!.tap();
  const dialog = client.viewOf<CommonShopBuyView>('CommShopBuyView');
  const before = dialog.canUseNum;
  const { ad } = eventOf(ActivityIds.FlashSaleAct).state as { ad: number };
  // Fills the ids 0 to 99 with 999 each, so the chosen article is covered whichever it is. The
  // open dialog has to fall to 0 by itself.
  push(ActivityIds.FlashSaleAct, {
    shops: Object.fromEntries(Array.from({ length: 100 }, (_, id) => [id, 999])),
  });
  expect([before > 0, dialog.canUseNum]).toEqual([true, 0]);
  // `ad` stands for the day here: raising it by one must close the dialog, and the old value is
  // then restored.
  push(ActivityIds.FlashSaleAct, { ad: ad + 1 });
  expect(client.isOpen('CommShopBuyView')).toBe(false);
  push(ActivityIds.FlashSaleAct, { ad });
});

// The template's reward text is changed from item 1004 to 1205 while the dialog is open.
// Confirming must close it with a message and send nothing; the original template goes back at the
// end.
test("who chooses how many of a new server's offer he wants buys nothing else that has taken its place", () => {
  const { id, actData } = eventOf(ActivityIds.XINFUZKACT);
  const { atmp } = actData!;
  rowsOf(visit(id))[0]!.action!.tap();
  const { buyBtn } = client.viewOf<XinfuZkActBuyView>('XinfuZkActBuyView');
  push(id, { atmp: { ...atmp, reward: atmp.reward!.replace('1,1004:1', '1,1205:1') } });
  const send = vi.spyOn(client.App.Socket, 'send');
  client.tap(buyBtn);
  expect([client.isOpen('XinfuZkActBuyView'), send.mock.calls.length]).toEqual([false, 0]);
  expect(client.toasts.at(-1)).toBe('再看看别的吧');
  send.mockRestore();
  push(id, { atmp });
});

test('who has drawn all red packets reads of no more', () => {
  const { head } = visit(ActivityIds.CashBonusAct);
  expect(head.descLb.text).not.toBe('');
  // Three draws in the first entry use up what there is, so the line disappears. The empty record
  // restores the state for later tests.
  push(ActivityIds.CashBonusAct, { draws: { 1: 3 } });
  expect(head.descLb.visible).toBe(false);
  push(ActivityIds.CashBonusAct, { draws: {} });
});

test('who cannot be paid is not offered a red packet', async () => {
  const { sdkData } = (await import('@/framework/loginState')).loginState;
  const { ext } = sdkData;
  sdkData.ext = { openid: '' };
  const { mainBtn, head } = visit(ActivityIds.CashBonusAct);
  expect([mainBtn.enabled, head.descLb.text]).toEqual([false, '当前登录方式不能抽取红包']);
  sdkData.ext = ext;
});

// The third column picks the button that sells, and it is used twice: once on the page that was
// open when the event ended, and again after the events were loaded anew. Each tap must bring the
// message and no purchase.
test.each<[string, number, (panel: Panel) => () => void]>([
  ['discounted pack', ActivityIds.JHUIXIANLI, firstRow],
  ['pack of the month', ActivityIds.GIFT_MONTH, firstRow],
  ['pair of packs', ActivityIds.XUNXIAN, firstRow],
  [
    'pack with a red packet',
    ActivityIds.CashBonusAct,
    ({ secondBtn }) =>
      () =>
        client.tap(secondBtn),
  ],
  [
    'privilege of the season pass',
    ActivityIds.VolumeAct,
    () => () => {
      // The privilege is sold in a view of its own, so the tap opens that view each time and
      // presses the button there.
      client.App.ViewManager.open(ViewConst.VolumeActBuyPrivView);
      client.tap(client.viewOf<OfferScreen>('VolumeActBuyPrivView').panel.mainBtn);
    },
  ],
])('no %s is sold once its event has ended, nor after a lost connection', async (_pack, id, buttonOf) => {
  const list = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  const buy = buttonOf(visit(id));
  list.endAct({ id });
  client.draw();
  const told = client.toasts.length;
  const send = vi.spyOn(client.App.Socket, 'send');
  buy();
  expect([client.toasts.length, send.mock.calls.length]).toEqual([told + 1, 0]);
  send.mockRestore();
  // This was on its way when the event ended.
  push(id, { rs: 1 });
  await client.pass(1100);
  list.initActivityData({ list: activities.getExisting().map((event) => ({ id: event.id })) });
  buttonOf(visit(id))();
  expect(client.toasts.slice(told)).toEqual(['活动已结束', '活动已结束']);
});

// Taking the event away marks its model as gone, but must not pull the popup from under the
// player.
test('the popup of two packs stays when the server takes its event away', () => {
  const id = ActivityIds.XUNXIAN2;
  visit(id);
  client.tell(ProtoType.ACTIVITY_REMOVE_PUSH, { id });
  expect([eventOf(id).isExist, client.isOpen('XunXianAct')]).toEqual([false, true]);
});

test('a new day sells anew what is sold by the day', async () => {
  const stateOf = (id: number) => eventOf(id).state as Record<string, unknown>;
  push(ActivityIds.GIFT_DAY, { rcgs: { 1: 1 } });
  push(ActivityIds.DailyRechargeAct, { ag: [1], rg: 300 });
  const { itemList } = visit(ActivityIds.GIFT_DAY);
  // Reads the first row anew on each call, from the list of the screen that is still open, so the
  // page has to refresh without being visited again.
  const isSoldOut = () => (itemList.items.items[0] as OfferRow).stamp !== undefined;
  const before = isSoldOut();
  const { ad } = stateOf(ActivityIds.FlashSaleAct);
  // Moves the clock on by a day; the change of `ad` then shows that the new day has reached the
  // client.
  await playground.trouble('clock?hours=24');
  await client.until(() => stateOf(ActivityIds.FlashSaleAct).ad !== ad);
  // Each event has a push of its own.
  await client.pass(1000);
  expect([before, isSoldOut(), eventOf(ActivityIds.DailyRechargeAct).getRedNum()]).toEqual([true, false, 0]);
  expect(stateOf(ActivityIds.VolumeAct)).toMatchObject({ p: 0, prw: [] });
  // What is new with the day glows no longer than until the player has looked at it.
  const week = eventOf(ActivityIds.GIFT_WEEK);
  const glowed = week.getActEff();
  visit(ActivityIds.GIFT_WEEK);
  expect([glowed, week.getActEff()]).toEqual([true, false]);
});

test.each([
  ['GrowupPreView', ActivityIds.GrowupAct],
  ['CelebrateDrawGiftView', undefined],
] as const)('%s points to the rows beyond its edge', async (name, id) => {
  const popup = client.App.ViewManager.open(ViewConst[name] as number, id) as unknown as OfferScreen;
  await client.pass(100);
  // The pointer lies beside the scroller, not inside it, so its siblings are searched. Having a
  // `source` tells pictures from other parts, and exactly one of them may be visible.
  const beside = popup.panel.itemScr.parent!.children;
  expect(beside.filter((part) => part.visible && 'source' in part)).toHaveLength(1);
});
