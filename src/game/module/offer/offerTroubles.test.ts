/*
 * Plays the offer screens on a sandbox client and checks what happens when taps repeat, news
 * arrives late or a reply is lost. One client serves the whole suite, so purchases and pushed
 * state carry over from test to test; only the open screens and the recorded calls of the spy are
 * cleared in between. Most tests open an event through `visit`, act on its live widgets, let the
 * client's time pass and then compare holdings, messages or button states.
 */
import { afterAll, beforeAll, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { XzslActView } from './packs/XzslActView';
import type { XzslTab } from './packs/XzslTabItem';
import type { PeerlessShelf } from './sales/PeerlessShelf';
import type { PeerlessSkillItem } from './sales/PeerlessSkillItem';
import type { OfferRow } from './shared/OfferItem';
import type { OfferScreen } from './shared/offerScreens';

const playground = new Playground();
let client: Client;
let gains: MockInstance;
let activities: typeof import('@/common/activity/ActivityUtil').ActivityUtil;
let items: typeof import('@/common/ItemUtils').ItemUtils;

// `ActivityUtil` and `ItemUtils` are imported here and not at the top, where only their types are
// named, so that this file does not load them before the client has entered.
beforeAll(async () => {
  client = await playground.enter();
  activities = (await import('@/common/activity/ActivityUtil')).ActivityUtil;
  items = (await import('@/common/ItemUtils')).ItemUtils;
  gains = vi.spyOn(items, 'showItems');
  await payAtOnce();
});
// The spy on `showItems` stays in place for the whole suite; clearing it lets each test count from
// zero.
beforeEach(() => {
  client.App.ViewManager.closeScenceUi();
  gains.mockClear();
});
afterAll(() => playground.close());

const eventOf = (id: number) => activities.getActivityModelById(id)!;
const list = () => client.App.ControllerManager.getControllerModel(ControllerConst.Activity);

/**
 * The type argument is a plain cast that nothing checks at run time, so the caller has to name the
 * view that belongs to the event.
 */
function visit<View = OfferScreen>(id: number): View {
  activities.openActivity(id);
  return client.App.ViewManager.getOpenView(activities.getActivityView(id)!.viewId) as View;
}

/** Taps twice, and waits until the player holds more of an item; gives how many more. */
async function doubleTap(tap: () => unknown, itemId: number): Promise<number> {
  // Both taps come in the same turn, before any reply can be handled. The wait ends with the first
  // items, and the further 700 give a second delivery time to show up: a pack of 3 gives 3 when
  // sold once and 6 when sold twice.
  const held = items.getItemCount(itemId);
  tap();
  tap();
  await client.until(() => items.getItemCount(itemId) > held);
  await client.pass(700);
  return items.getItemCount(itemId) - held;
}

test('a discounted pack is sold once under a double tap', async () => {
  const [row] = visit(ActivityIds.JHUIXIANLI).panel.itemList.items.items as OfferRow[];
  expect(await doubleTap(row!.action!.tap, 1004)).toBe(3);
  expect(client.App.ViewManager.isOpen(ViewConst.CommDrawResultView)).toBe(true);
});

test('a triggered gift is sold once under a double tap', async () => {
  const { buyBtn, leftTimeLab } = visit<XzslActView>(ActivityIds.XZSLACT);
  // Read before the purchase, so that the label can be compared afterwards: the button goes dead
  // but keeps its words.
  const { label } = buyBtn;
  expect(await doubleTap(() => client.tap(buyBtn), 1004)).toBe(3);
  expect([gains.mock.calls.length, buyBtn.enabled]).toEqual([1, false]);
  // Why it is no longer on sale, nobody has said.
  expect([buyBtn.label, leftTimeLab.visible]).toEqual([label, false]);
});

test('the price that the player has chosen stays when the server names the same gifts again', () => {
  const { moneyList } = visit<XzslActView>(ActivityIds.XZSLACT);
  const prices = () => moneyList.items.items as XzslTab[];
  const named = (eventOf(ActivityIds.XZSLACT).own as { show: string[] }).show;
  // The test needs a price that is not chosen yet. Were there only one, `findIndex` would give -1
  // and the next line would throw.
  const other = prices().findIndex(({ isSelect }) => !isSelect);
  prices()[other]!.choose();
  const show = named.map((k) => ({ k, v: 3_600_000 }));
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: ActivityIds.XZSLACT, show });
  // The list is read afresh, as the push may have put new tabs in place of the old ones.
  expect(prices()[other]!.isSelect).toBe(true);
});

test('a gift that takes the place of the chosen one gets no tap that was on its way', async () => {
  const { buyBtn } = visit<XzslActView>(ActivityIds.XZSLACT);
  const [k] = (eventOf(ActivityIds.XZSLACT).own as { show: string[] }).show;
  await client.pass(1000);
  // The server now names only one gift. The touch follows at once, with no time passing in
  // between, and must be refused.
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: ActivityIds.XZSLACT, show: [{ k, v: 3_600_000 }] });
  expect(client.touch(buyBtn)).toBe(false);
});

// The touches are 500 apart, long enough for the next book to move into the same cell between
// them. The cell is reused, so its `data` changes under the test; that is why `bookId` is copied
// before the first touch and compared at the end.
test('a book is sold once under a triple tap, though the next one takes its place', async () => {
  client.App.ViewManager.close(ViewConst.OfflineEarn);
  const { panel } = visit(ActivityIds.PeerlessSkill);
  await client.pass(1000);
  const [shelf] = panel.itemList.cells as PeerlessShelf[];
  const [book] = shelf!.bookList.cells as PeerlessSkillItem[];
  const { bookId } = book!.data;
  const send = vi.spyOn(client.App.Socket, 'send');
  for (let tap = 0; tap < 3; tap++) {
    client.touch(book!.buyBtn);
    await client.pass(500);
  }
  // Only purchase requests are counted, so other messages that the client sends meanwhile do no
  // harm.
  expect(send.mock.calls.filter(([{ type }]) => type === ProtoType.METHOD2_BUY_REQ)).toHaveLength(1);
  expect(gains).toHaveBeenCalledTimes(1);
  expect(book!.data.bookId).not.toBe(bookId);
  send.mockRestore();
});

// Of 5500 ms, 2500 are left after the first 3000, shown as 2 whole seconds, and naming the gift
// again by either message does not change that. After 6000 the time is up: the answer to a load
// leaves the gift hidden, while a refresh push starts it anew at 5.
test('a triggered gift counts from when it was first named, and begins anew when it is triggered again', async () => {
  const event = eventOf(ActivityIds.XZSLACT);
  const [k] = (event.own as { show: string[] }).show;
  const named = (messageId: number) => {
    event.updateActivityByServer({ show: [{ k, v: 5500 }] }, messageId);
    return event.getShowData();
  };
  const { ACTIVITY_LOADOPERATE_RES, ACTIVITY_REFRESH_PUSH } = ProtoType;
  // Start times left by earlier tests would shift the count, so they are emptied first.
  Object.assign(event.own as object, { times: {} });
  named(ACTIVITY_REFRESH_PUSH);
  await client.pass(3000);
  expect([named(ACTIVITY_LOADOPERATE_RES), named(ACTIVITY_REFRESH_PUSH)]).toMatchObject([
    { cd: 2 },
    { cd: 2 },
  ]);
  await client.pass(3000);
  expect(named(ACTIVITY_LOADOPERATE_RES)).toMatchObject({ isShow: false });
  expect(named(ACTIVITY_REFRESH_PUSH)).toMatchObject({ isShow: true, cd: 5 });
});

test('a triggered gift is sold to whom it has opened for, until its event ends', async () => {
  const { ActEnterConfig } = await import('@/common/activity/ActEnterConfig');
  const { XzslActConfig } = await import('./packs/XzslActConfig');
  const id = ActivityIds.XZSLACT;
  const { expired } = eventOf(id).state as { expired: unknown[] };
  const options = XzslActConfig.base.rows.flatMap((gift) => XzslActConfig.getGiftInfo(Number(gift.id)));
  // An expired gift would not do here, so the first option outside `expired` is taken. Both sides
  // are compared as strings, since the list may hold numbers.
  const { pid } = options.find((option) => !expired.map(String).includes(option.pid))!;
  // The entry condition is set to level 999, out of the player's reach, and yet the push must
  // bring the view up. `applyFunc` is stubbed as well, so the tap is counted without buying
  // anything.
  const gate = vi.spyOn(ActEnterConfig, 'getActConf').mockReturnValue({ id, enter: 0, lv: 999 });
  const order = vi.spyOn(client.App.ControllerManager, 'applyFunc').mockReturnValue(null);
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id, show: [{ k: pid, v: 3_600_000 }] });
  const { buyBtn } = await client.sees<XzslActView>('XzslActView');
  await client.pass(1000);
  client.tap(buyBtn);
  expect(order).toHaveBeenCalledOnce();
  gate.mockRestore();
  order.mockRestore();
  list().endAct({ id });
  // Loading the remaining events again after the end must not bring the button back to life.
  list().initActivityData({ list: activities.getExisting().map((event) => ({ id: event.id })) });
  client.draw();
  expect(buyBtn.enabled).toBe(false);
});

// Each row holds an event, a request, its arguments and the state expected after one execution.
// `toMatchObject` compares arrays at full length, so a second 60 in `hasGot` or a third entry in
// `rec` would fail.
test.each([
  ['CHARGESTONE', 'ACT_ACCRECHARGE_REQ', [60], { hasGot: [60] }],
  ['VolumeAct', 'ACT_SEASONPASS_TASK_REQ', [1], { p: 50, miss: { 1: { g: 1 } } }],
  ['ZEROGIFTACT', 'ACT_ZEROCOST_CLAIM_REQ', [1], { claimedIds: [1] }],
  ['Exemption', 'ACT_BUYFREE_REQ', [1], { nums: { 1: 1 }, rec: [expect.any(String), expect.any(String)] }],
] as const)('%s counts %s once when its reply is lost', async (name, request, args, state) => {
  const event = eventOf(ActivityIds[name]);
  // Watched before the reply is lost, so that the reload that follows the reconnection cannot slip
  // by unseen.
  const loaded = vi.spyOn(list(), 'initActivityData');
  const ask = () => event.applyFunc(ProtoType[request], ...args);
  await playground.trouble(`lose?at=${request}`);
  const answers = Promise.all([ask(), ask()]);
  await client.until(() => loaded.mock.calls.length > 0 && client.App.readyNotify);
  loaded.mockRestore();
  expect(await answers).toMatchObject([{ lost: true }, { lost: true }]);
  // The model is looked up again, so the check reads the one in use after the reload.
  expect(eventOf(ActivityIds[name]).state).toMatchObject(state);
});
