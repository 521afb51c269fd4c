/*
 * Plays the holiday events from start to finish through one simulated client, by tapping buttons
 * and running row callbacks, then waiting until the event's state shows the outcome. The client
 * and its event models are created once and shared, so the tests depend on their order: what one
 * claims, buys or pushes is still there for the next. Before each test only the open screens and
 * the recorded calls of `flown` are cleared. That mock stands in for the display of won items,
 * which makes the number and content of payouts countable.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import type { CommShopData, CommShopItem } from '@/common/cell/CommShopItem';
import type { CommGiftItemData } from '@/common/label/CommGiftItem';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { DrawPanel } from '@/common/lottery/DrawPanel';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { SignInPanel } from '@/common/pages/SignInPanel';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import type { NewyearExchangeBuyView } from '@/common/popup/count/NewyearExchangeBuyView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { QMRecallDrawView } from '@/game/module/festival/qmrecall/QMRecallDrawView';
import type { SpringtideGameView } from '@/game/module/festival/springtide/SpringtideGameView';

const HOLIDAYS = ['MidAutumn', 'Midsummer', 'PrairieStyle', 'QMRecall', 'Springtide'] as const;
/**
 * Kept apart from `HOLIDAYS` because the boat festival joins only the test of icon and money
 * packs; `Name` leaves it out, so `eventOf` and `tab` don't accept it.
 */
const WITH_BOAT = [...HOLIDAYS, 'NQDuanWu'] as const;
type Name = (typeof HOLIDAYS)[number];

const playground = new Playground();
let client: Client;
const flown = vi.fn();

beforeAll(async () => {
  client = await playground.enter();
  // Loaded after the client has entered, and patched before the first test, so that every payout
  // in the tests reaches the mock.
  const { services } = await import('@/framework/services');
  services.showItems = flown;
});
beforeEach(() => {
  client.App.ViewManager.closeScenceUi();
  flown.mockClear();
});
afterAll(() => playground.close());

const eventOf = <Of extends Name>(name: Of) =>
  client.App.ControllerManager.getControllerModel(ControllerConst[name]);
const close = (name: ViewName) => client.App.ViewManager.close(ViewConst[name]);
const open = (name: ViewName, ...args: unknown[]) =>
  client.App.ViewManager.open<number>(ViewConst[name], ...args);

/**
 * Opens the main screen with the id of the wanted page as its argument, then looks that page up
 * among the open views. The cast is unchecked, so the caller must name the matching page type.
 */
function tab<Page>(name: Name, page: 'Login' | 'Task' | 'Gift' | 'Game' | 'Draw'): Page {
  open(`${name}MainView`, ViewConst[`${name}${page}View`]);
  return client.App.ViewManager.getOpenView(ViewConst[`${name}${page}View`]) as Page;
}

/** The panel of the page or popup that was opened last. */
const panel = <Panel>() =>
  (client.App.ViewManager.openViews.findLast((view) => 'panel' in view) as unknown as { panel: Panel }).panel;
/**
 * Reads the list anew on each call, from the last opened view that has a panel. Once a popup with
 * a panel is open, the same call returns the popup's rows instead of the page's.
 */
const rows = <Row>() => panel<RowsPanel>().itemList.items.items as Row[];

/** The server tells of a change. */
function tell(name: Name, body: object): void {
  // The fields of `body` are spread after the id and stay in the model after the test, so a test
  // that needs the former value later must push it back.
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: eventOf(name).id, ...body });
}

/**
 * Checks that items are shown only once the result is closed: no call before, exactly one after.
 * `flown` must therefore be unused when this starts, and it is cleared at the end so that a test
 * can take several results.
 */
async function takeResult(): Promise<void> {
  await client.until(() => client.isOpen('CommDrawResultView'));
  expect(flown).not.toHaveBeenCalled();
  close('CommDrawResultView');
  expect(flown).toHaveBeenCalledTimes(1);
  flown.mockClear();
  await client.pass(500);
}

test.each(HOLIDAYS)('%s is played from its calendar to its shop', async (name) => {
  // The state is fetched once and read throughout, so the waits below rely on replies being
  // written into this same object.
  const { state } = eventOf(name);

  tab(name, 'Login');
  client.tap(panel<SignInPanel>().getBtn);
  await client.until(() => state.loginTake.includes(3));
  await client.pass(500);
  panel<SignInPanel>().select(2);
  client.tap(panel<SignInPanel>().getBtn);
  await client.until(() => state.loginTake.includes(2));

  tab(name, 'Task');
  // Spending comes first and recharging second, which leaves the recharge tab open for the jump
  // below. A claimed row sinks to the end of the list, hence the wait on the last row.
  for (const kind of [1, 0]) {
    panel<RowsPanel>().select(kind);
    rows<CommTaskItemData>()[0]!.callback!();
    await client.until(() => rows<CommTaskItemData>().at(-1)!.isReceive);
  }
  // The first recharge row is now an unfinished one, whose button follows its link: it closes the
  // main screen and then opens the shop.
  rows<CommTaskItemData>()[0]!.callback!();
  expect([client.isOpen('Shop'), client.isOpen(`${name}MainView`)]).toEqual([true, false]);
  close('Shop');

  tab(name, 'Gift');
  // The first row is bought twice, yet these are two different packs. The wait needs a new key in
  // `gifts`, which a second purchase of the same pack would not add.
  for (const pack of [0, 0]) {
    const bought = Object.keys(state.gifts).length;
    rows<CommGiftItemData>()[pack]!.callback!();
    await client.until(() => Object.keys(state.gifts).length > bought);
  }
  expect(rows<CommGiftItemData>().at(-1)).toMatchObject({ name: '每日特惠', isReward: true });

  open(`${name}ShopView`);
  rows<CommShopData>()[0]!.callback!();
  expect(client.isOpen('CommShopBuyView')).toBe(false);
  rows<CommShopData>()[2]!.callback!();
  client.tap(client.App.ViewManager.getOpenView<CommonShopBuyView>(ViewConst.CommShopBuyView)!.buyBtn);
  await client.until(() => state.stores[3] === 1);
  // Seven payouts: two sign-in days, two tasks, two packs and one shop item.
  expect(flown).toHaveBeenCalledTimes(7);
});

test.each([
  ['NQDuanWu', 'CommShopBuyView', 'DRAGONBOAT_SHOP_REQ', { id: 4, n: 2 }],
  ['WarmAct', 'NewyearExchangeBuyView', 'WINTER_SHOP_REQ', { id: 4, count: 2 }],
  ['MelonFieldSummer', 'NewyearExchangeBuyView', 'YUEXIA_STORE_REQ', { id: 4, count: 2 }],
] as const)('the shop of %s sells as many as the player asks for', async (name, dialog, request, body) => {
  const { state } = client.App.ControllerManager.getControllerModel(ControllerConst[name]);
  // One of the shops is a page, the others are popups.
  open(`${name}MainView`, ViewConst[`${name}ShopView`]);
  // Where the shop is a page, the line above has already shown it; otherwise the popup must be
  // opened by itself.
  if (!client.isOpen(`${name}ShopView`)) open(`${name}ShopView`);
  await client.pass(100);
  client.tap((panel<RowsPanel>().itemList.cellAt(3) as CommShopItem).exchangeBtn);
  const { stepper, buyBtn } = client.App.ViewManager.getOpenView<CommonShopBuyView | NewyearExchangeBuyView>(
    ViewConst[dialog],
  )!;
  // One press and release of the plus button raises the amount from 1 to 2. The stepper listens to
  // these pointer events, so a plain tap is not used.
  for (const event of ['pointerdown', 'pointerup'] as const) stepper.plusBtn.emit(event, undefined as never);
  await client.pass(600);
  // The spy still passes messages on, so the purchase goes through while its body is recorded. It
  // is set just before buying and restored at the end, as the socket is shared.
  const send = vi.spyOn(client.App.Socket, 'send');
  client.tap(buyBtn);
  await client.until(() => state.stores[4] === 2);
  expect(send.mock.calls).toContainEqual([{ type: ProtoType[request], body }]);
  expect(flown.mock.calls).toEqual([[[{ k: 1601, v: 2 }]]]);
  send.mockRestore();
});

test.each(WITH_BOAT)('%s is opened by its icon, and sells a pack for money up to its limit', async (name) => {
  const { homeEntries } = await import('@/common/activity/homeEntries');
  const { ViewMapUtils } = await import('@/common/ViewMapUtils');
  const { id, state } = client.App.ControllerManager.getControllerModel(ControllerConst[name]);
  ViewMapUtils.jumpToDlg(homeEntries().find(({ actId }) => actId === id)!.jump!);
  expect(client.isOpen(`${name}MainView`)).toBe(true);
  close(`${name}MainView`);

  await payAtOnce();
  open(`${name}MainView`, ViewConst[`${name}GiftView`]);
  const pack = () => rows<CommGiftItemData>().find(({ type }) => type === 2)!;
  // `bought` is the count to be reached, so the limit is checked before each purchase: 3 - 1 = 2
  // left at first, then 3 - 2 = 1. Pack 3 must not have been bought by an earlier test.
  for (const bought of [1, 2]) {
    expect(pack()).toMatchObject({ limitNum: 3 - bought, isReward: false });
    pack().callback!();
    await client.until(() => state.gifts[3] === bought);
    await client.pass(3000);
  }
  expect(rows<CommGiftItemData>().at(-1)).toMatchObject({ type: 2, isReward: true });
  expect(state.recharge).toBe(660);
});

test('a pack that costs several items shows the first on its button', async () => {
  const { CommGiftItem } = await import('@/common/label/CommGiftItem');
  tab('Midsummer', 'Gift');
  const cell = panel<RowsPanel>().addChild(new CommGiftItem());
  // Two costs are given, 5 of item 1002 and 2 of item 1004; the label must read "5", the amount of
  // the first.
  cell.data = { ...rows<CommGiftItemData>()[0]!, type: 1, dedicate: '1002:5;1004:2' };
  await client.pass(100);
  expect(cell.buyBtn.label).toBe('5');
  cell.removeFromParent();
});

test.each(['MidAutumn', 'Midsummer', 'PrairieStyle', 'Springtide'] as const)(
  '%s draws, and pays a running total',
  async (name) => {
    const { id, state } = eventOf(name);
    tab(name, 'Draw');
    const { draw, nameLb } = panel<DrawPanel>();
    const headline = nameLb.text;
    draw.start(10);
    await client.until(() => state.total === 22);
    // Read after the state has changed but while the result is still to come, to prove that the
    // headline doesn't give the outcome away early.
    const during = nameLb.text;
    await takeResult();
    // A win starts the count of the spring tide anew, which waits for the effect.
    if (name === 'Springtide')
      expect([during, nameLb.text]).toEqual([headline, headline.replace('38', String(50 - state.times))]);

    open(name === 'Springtide' ? 'SpringtideDrawTotalView' : 'DuanWuTotalView', id);
    rows<CommTaskItemData>()[0]!.callback!();
    await client.until(() => state.gets.includes(1));
    // Claiming the first row leaves it at index 0 where totals keep the order of their table, but
    // moves it behind the unclaimed ones to index 3 in the spring tide.
    expect(rows<CommTaskItemData>().findIndex(({ isReceive }) => isReceive)).toBe(
      name === 'Springtide' ? 3 : 0,
    );
  },
);

test('willows are planted one by one and all at once', async () => {
  const { state } = eventOf('QMRecall');
  const view = tab<QMRecallDrawView>('QMRecall', 'Draw');
  // The plot at index 4 is stored under key "5", as the keys count from 1. After planting, the
  // selection returns to the first empty plot, index 0.
  client.tap(view.plots[4]!.mainGp);
  client.tap(view.oneBtn.btn);
  await takeResult();
  expect([Object.keys(state.wids), state.willow, view.plots[0]!.selectImg.visible]).toEqual([['5'], 1, true]);

  // One free draw is left, so seven of the eight plots cost.
  expect(view.allBtn.data.needNum).toBe(16);
  // Another plot is selected first, so that the check for index 0 below proves that a new turn
  // resets the selection.
  client.tap(view.plots[6]!.mainGp);
  client.tap(view.allBtn.btn);
  await takeResult();
  expect([state.turn, view.plots.some(({ treeImg }) => treeImg.visible)]).toEqual([2, false]);
  expect(view.plots.findIndex(({ selectImg }) => selectImg.visible)).toBe(0);

  tell('QMRecall', { costNum: 8 });
  expect(view.allBtn.data.needNum).toBe(45);
});

test('stones are stacked to a score, which is settled once', async () => {
  const view = tab<SpringtideGameView>('Springtide', 'Game');
  const letGo = async (x: number) => {
    // A stone must be drifting before it can be placed, so each drop waits for the next one.
    // Setting `x` directly makes the landing spot, and with it the score, independent of timing.
    await client.until(() => view.drifting);
    view.drifting!.x = x;
    view.touchGp.emit('pointerdown', undefined as never);
  };
  client.tap(view.lobby.startBtn);
  for (const x of [0, 5, 150, -200]) await letGo(x);
  await client.until(() => client.isOpen('CommResultView'));
  client.App.ViewManager.closeScenceUi();
  // Leaves time for a second settlement to show up; the match below fails on more than one payout.
  await client.pass(1000);
  expect(flown.mock.calls).toMatchObject([[[{ v: 6 }]]]);
  expect(eventOf('Springtide').state.gameTimes).toBe(1);
});

test('rows of another run count for nothing, save in Qingming', () => {
  const hasRows = (['MidAutumn', 'QMRecall'] as const).map((name) => {
    tell(name, { parVer: 9 });
    tab(name, 'Gift');
    const { length } = rows();
    // Puts the run back, since later tests need the rows of these events.
    tell(name, { parVer: '2' });
    return length > 0;
  });
  expect(hasRows).toEqual([false, true]);
});

test('the games of the spring tide are counted against their number', () => {
  const event = eventOf('Springtide');
  const isRed = (n: number) => {
    tell('Springtide', { n });
    // The tabs are built anew after each push, so the mark reflects the number just told: lit with
    // 4, dark with 5.
    return event.record.tabs!(event).at(-1)!.isRed;
  };
  expect([isRed(4), isRed(5)]).toEqual([true, false]);
});

test('after the end packs are refused, and the shop goes on', async () => {
  // The event stays ended afterwards, so tests that need it running must come earlier.
  tell('PrairieStyle', { rs: 0 });
  tab('PrairieStyle', 'Gift');
  rows<CommGiftItemData>()[0]!.callback!();
  expect(client.toasts.at(-1)).toBe('活动已结束');
  open('PrairieStyleShopView');
  rows<CommShopData>()[4]!.callback!();
  expect(client.isOpen('CommShopBuyView')).toBe(true);
});

test.each(['MidAutumn', 'Springtide'] as const)(
  'a new day of %s brings its reward, and sells anew what is sold by the day',
  async (name) => {
    const { state } = eventOf(name);
    // Worked out before the clock moves, because `state.ad` itself advances with the new day.
    const today = state.ad + 1;
    // Fills in a bought daily pack and played games, so that the checks at the end can only pass
    // if the new day resets them.
    tell(name, { gifts: { 1: 1 }, lg: { 1: 1 }, gameTimes: 5 });
    // The clock is moved for the whole playground and not set back, so the second case starts a
    // day later than the first. Counting from the current `state.ad` keeps both correct.
    await playground.trouble('clock?hours=24');
    await client.until(() => state.ad === today);
    tab(name, 'Login');
    await client.pass(1000);
    client.tap(panel<SignInPanel>().getBtn);
    await client.until(() => state.loginTake.includes(today));
    tab(name, 'Gift');
    const daily = rows<CommGiftItemData>().find((row) => String(row.name) === '每日特惠');
    expect([daily?.isReward, state.gameTimes]).toEqual([false, 0]);
  },
);
