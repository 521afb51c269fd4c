/*
 * Plays the festivals through their real screens against a sandbox server: a test opens a view,
 * calls the callbacks of its rows, and waits until the state of the event or the rows show the
 * result. Other tests push server messages by hand and read the screens straight afterwards. One
 * client serves the whole file, and only the open views and the recorded rewards are reset between
 * tests. Totals, purchases and ended festivals therefore carry over, and several expected values
 * hold only in the written order, such as the 14 draws of PetCome that build on an earlier 13.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityPage } from '@/common/activity/ActivityPage';
import type { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import type { CommShopData } from '@/common/cell/CommShopItem';
import type { CommGiftItemData } from '@/common/label/CommGiftItem';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { DrawPanel } from '@/common/lottery/DrawPanel';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import type { NewyearExchangeBuyView } from '@/common/popup/count/NewyearExchangeBuyView';
import type { CommRewardDetailView } from '@/common/popup/reward/CommRewardDetailView';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { type MessageName, ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import {
  type FestivalEvent,
  type FestivalTab,
  grainAct,
} from '@/game/module/festival/shared/template/FestivalRecord';

/**
 * These share one play-through and the tab ids of `grainAct`. A festival belongs here only if
 * claimed rows sink to the end of its lists, because that test reads `at(-1)` to see that a claim
 * went through.
 */
const FESTIVALS = [
  'DuanWu',
  'GrainAct',
  'SummerDayAct',
  'HuahaoAct',
  'LidongAct',
  'MoonAct',
  'QixiAct',
  'RuixueAct',
  'DoubleTenAct',
  'ChongyangAct',
  'ChunhuiAct',
  'CoolAct',
] as const;

/** Those whose servers and lists have ways of their own. */
const OTHERS = ['PetCome', 'QingMing', 'GoldenAutumn', 'SummerFair'] as const;
const ALL = [...FESTIVALS, ...OTHERS];

const playground = new Playground();
let client: Client;
/**
 * Takes the place of `services.showItems`, so the length of its calls tells how many times rewards
 * were shown to the player.
 */
const flown = vi.fn();

beforeAll(async () => {
  client = await playground.enter();
  const { services } = await import('@/framework/services');
  services.showItems = flown;
});
// Views and recorded calls start afresh, so each count of `flown` is counted from the start of its
// own test. The state of the events is not reset here.
beforeEach(() => {
  client.App.ViewManager.closeScenceUi();
  flown.mockClear();
});
afterAll(() => playground.close());

const eventOf = (name: (typeof ALL)[number]): FestivalEvent =>
  client.App.ControllerManager.getControllerModel(ControllerConst[name]);
/**
 * These two number their tabs from 1 to 4 in an order of their own; the rest go by `grainAct`.
 */
const isLottery = ({ id }: FestivalEvent) => id === ActivityIds.PetCome || id === ActivityIds.QingMingAct;
const tabId = (event: FestivalEvent, tab: FestivalTab) =>
  (isLottery(event) ? { burst: 1, gift: 2, disciplin: 3, shop: 4 } : grainAct)[tab];
/**
 * For a main view the first argument is the tab id and the second, where given, the tab inside
 * that page.
 */
const open = (name: ViewName, ...args: unknown[]) =>
  client.App.ViewManager.open<number>(ViewConst[name], ...args);

/** The panel of the page or popup that was opened last. */
const panel = <Panel>() =>
  (client.App.ViewManager.openViews.findLast((view) => 'panel' in view) as unknown as { panel: Panel }).panel;
/**
 * Reads the list anew at each call. A claim can reorder or replace the rows, so a wait has to call
 * this inside its condition instead of keeping an earlier array.
 */
const rows = <Row>() => panel<RowsPanel>().itemList.items.items as Row[];

/**
 * Dispatches a message as if it had just arrived and then draws, so that a test can check the
 * screen on the next line without waiting.
 */
function server(name: MessageName, body: object, state = 200): void {
  client.App.MessageCenter.dispatch(ProtoType[name], { head: { protoType: ProtoType[name], state }, body });
  client.draw();
}

// Seven rewards are shown in all: one for the draw, one for a running total, three for the task
// tabs, one for the pack and one for the exchange. A step that is added or dropped changes the
// last count.
test.each(FESTIVALS)('%s is played from its draw to its shop', async (name) => {
  const event = eventOf(name);
  const { main, totals = 'DuanWuTotalView' } = event.look.views;
  // Presses the first row, which has to be claimable at that moment, and waits for the condition
  // that the caller gives.
  const claim = async (isDone: () => unknown) => {
    rows<CommTaskItemData>()[0]!.callback!();
    await client.until(isDone);
  };

  open(main);
  const { draw } = panel<DrawPanel>();
  draw.start(1);
  // 13 is the running total of the festival after this draw, not the number of draws made here.
  // Waiting for it makes sure that the reply is in before the animation is hurried.
  await client.until(() => event.state.total === 13);
  draw.hurry();
  await client.until(() => client.isOpen('CommDrawResultView'));
  // The summer shows its prize before the result view is closed, the others only on closing it.
  // After the close the count is 1 for both kinds.
  expect(flown).toHaveBeenCalledTimes(Number(name === 'SummerDayAct'));
  client.App.ViewManager.close(ViewConst.CommDrawResultView);
  expect(flown).toHaveBeenCalledTimes(1);

  open(totals, event.id);
  expect(rows<CommTaskItemData>().some(({ glows }) => glows)).toBe(false);
  await claim(() => rows<CommTaskItemData>().at(-1)!.isReceive);
  client.App.ViewManager.close(ViewConst[totals]);

  open(main, grainAct.disciplin);
  for (const tab of [0, 1, 2]) {
    panel<RowsPanel>().select(tab);
    await claim(() => rows<CommTaskItemData>().at(-1)!.isReceive);
  }

  open(main, grainAct.gift);
  await claim(() => rows<CommGiftItemData>().at(-1)!.limitNum === 0);
  // A festival with a pack page of its own under `look.shows` doesn't mark the sold-out pack as
  // `isReward`; the usual page does.
  expect(rows<CommGiftItemData>().at(-1)!.isReward).toBe(!event.look.shows?.packs);

  open(main, grainAct.shop);
  // The first offer costs more than the player holds: a toast says so and the dialog for the count
  // must stay closed.
  rows<CommShopData>()[0]!.callback!();
  expect([client.toasts.at(-1), client.isOpen('NewyearExchangeBuyView')]).toEqual([
    '兑换所需的道具不足，参与本活动可得',
    false,
  ]);
  // The third row can be paid for, so its dialog opens. Its offer has id 3, which is the key under
  // which the state counts the purchase.
  rows<CommShopData>()[2]!.callback!();
  client.tap(
    client.App.ViewManager.getOpenView<NewyearExchangeBuyView>(ViewConst.NewyearExchangeBuyView)!.buyBtn,
  );
  await client.until(() => event.state.shops[3] === 1);
  expect(flown).toHaveBeenCalledTimes(7);
});

test.each(OTHERS)('%s is played from its draw to its shop', async (name) => {
  const event = eventOf(name);
  const { main, totals = 'DuanWuTotalView' } = event.look.views;
  // Looks for a claimed row anywhere, since not all of these lists move it to the end.
  const claim = async () => {
    rows<CommTaskItemData>()[0]!.callback!();
    await client.until(() => rows<CommTaskItemData>().some(({ isReceive }) => isReceive));
  };

  open(totals, event.id);
  await claim();
  // Only the fair puts what is claimed behind the rest.
  expect(rows<CommTaskItemData>().findIndex(({ isReceive }) => isReceive)).toBe(
    name === 'SummerFair' ? 3 : 0,
  );
  client.App.ViewManager.close(ViewConst[totals]);

  for (const tab of [0, 1, 2]) {
    open(main, tabId(event, 'disciplin'), tab);
    await claim();
  }

  open(main);
  panel<DrawPanel>().draw.start(1);
  await client.until(() => client.isOpen('CommDrawResultView'));
  // The four rewards are those of the total and the three task tabs. The prize of the draw isn't
  // among them yet, because it is shown only when the result view closes; the pack and the
  // exchange then bring the count to 7.
  expect([event.state.total, flown.mock.calls.length]).toEqual([13, 4]);
  client.App.ViewManager.close(ViewConst.CommDrawResultView);

  open(main, tabId(event, 'gift'));
  rows<CommGiftItemData>()[0]!.callback!();
  await client.until(() => rows<CommGiftItemData>().some(({ limitNum }) => limitNum === 0));
  const isFair = !isLottery(event);
  // A fair puts the sold-out pack last and marks it as taken. The two lotteries leave it in first
  // place without that mark.
  expect(rows<CommGiftItemData>().at(isFair ? -1 : 0)).toMatchObject({ limitNum: 0, isReward: isFair });

  open(main, tabId(event, 'shop'));
  rows<CommShopData>()[2]!.callback!();
  const dialog = isFair ? ViewConst.CommShopBuyView : ViewConst.NewyearExchangeBuyView;
  client.tap(client.App.ViewManager.getOpenView<CommonShopBuyView>(dialog)!.buyBtn);
  // The same third row has id 2 at PetCome and id 3 at the others.
  await client.until(() => event.state.shops[name === 'PetCome' ? 2 : 3] === 1);
  expect(flown).toHaveBeenCalledTimes(7);
});

test.each(ALL)('the pack for money of %s comes when it is paid, and counts as recharged', async (name) => {
  const { platform } = await import('@/platform/platforms');
  const event = eventOf(name);
  // Paying is replaced by a call of the payment's callback URL, so the sandbox hears of a paid
  // order without any real shop. The result is whether that request succeeded.
  const pay = vi
    .spyOn(platform, 'pay')
    .mockImplementation(async ({ r }) => (await fetch(String(r?.callbackURL))).ok);
  // Found by its name at each call, because its row may be another object in another place after
  // the purchase.
  const pack = () => rows<CommGiftItemData>().find(({ name }) => name === '至尊礼包')!;
  open(event.look.views.main, tabId(event, 'gift'));
  pack().callback!();
  await client.until(() => pack().limitNum === 1);
  expect([event.state.recharge, flown.mock.calls.length]).toEqual([360, 1]);
  pay.mockRestore();
});

test('the divine pet names the price that is short, and its light lasts 1.1 seconds', async () => {
  const event = eventOf('PetCome');
  const { atmp } = event.actData!;
  // Places 0 and 9 get a price of 999 of item 1011, more than the player holds; the other places
  // keep what they had.
  const param = event.texts.param.map((price, index) => ([0, 9].includes(index) ? '1011:999' : price));
  server('ACTIVITY_REFRESH_PUSH', {
    id: event.id,
    atmp: { ...atmp, param: String(param) },
    alt: 13,
    ob: '1001:1',
  });
  open('PetComeMainView');
  const { draw, numLb } = panel<DrawPanel>();
  draw.start(1);
  // The pattern asks for at least one character before the words for "not enough", so a toast that
  // leaves out the name of the item fails.
  expect([client.toasts.at(-1), draw.isBusy, flown.mock.calls]).toEqual([
    expect.stringMatching(/.不足$/),
    false,
    [],
  ]);

  // Puts the first template back, so that the draw can be paid for again.
  server('ACTIVITY_REFRESH_PUSH', { id: event.id, atmp });
  client.draw();
  const soFar = numLb.text;
  draw.start(1);
  await client.until(() => event.state.total === 14);
  await client.pass(1000);
  // The draw counts at once.
  expect([client.isOpen('CommDrawResultView'), numLb.text === soFar]).toEqual([false, false]);
  // The result is absent after 1000 ms and present 200 ms later, which brackets the 1.1 seconds of
  // the light.
  await client.pass(200);
  expect(client.isOpen('CommDrawResultView')).toBe(true);
  client.App.ViewManager.close(ViewConst.CommDrawResultView);

  open('PetComeJlxqView');
  // The shares add up to 100%: 0.5 + 1.5 + 3 + 6 + 29 + 60.
  expect(rows<{ weight: string }>().map(({ weight }) => weight)).toEqual([
    '0.5%',
    '1.5%',
    '3%',
    '6%',
    '29%',
    '60%',
  ]);
});

test("the divine pet's banner has its line only above the daily tasks", () => {
  const tasks = tabId(eventOf('PetCome'), 'disciplin');
  const { descLb } = (open('PetComeMainView', tasks) as TabbedActivityView).banner;
  // The daily tab comes last on purpose of the check: the line has to return after two tabs that
  // hide it, not merely be there from the opening.
  const lines = [1, 2, 0].map((tab) => {
    panel<RowsPanel>().select(tab);
    return descLb.visible && descLb.text !== '';
  });
  expect(lines).toEqual([false, false, true]);
});

test.each([
  ['GoldenAutumn', ProtoType.JINQIU_DRAW_REQ, 1613, 10],
  ['PetCome', ProtoType.ACT_SHENCHONG_LOTTERY_REQ, 1011, 8],
] as const)(
  'a draw of %s keeps its promise of a best prize, and has no cap that it does not show',
  async (name, request, best, won) => {
    const event = eventOf(name);
    // A price reads like `1011:1`, and `parseInt` stops at the colon, which leaves the item id.
    // 500 of it pay for the 500 draws below.
    await playground.trouble(`give?item=${Number.parseInt(event.texts.param[0]!, 10)}&count=500`);
    // The last lot of all, which never is a best one by itself.
    const lots = vi.spyOn(Math, 'random').mockReturnValue(0.9999);
    // Asks the server directly, without the screen. The fixed lot has to last until the answer is
    // in, since the prizes are drawn while the request is handled.
    const answer = await client.applyFunc(request, 500);
    lots.mockRestore();
    const prizes = answer!.body.ob as ItemPair[];
    // Counts the entries, not the amounts in `v`. As chance yields no best prize here, each one
    // found comes from the promise.
    expect(prizes.filter(({ k }) => k === best)).toHaveLength(won);
  },
);

test('the golden autumn replaces its tasks with `dm`, mends them with `um`, and keeps texts that a template lacks', () => {
  const event = eventOf('GoldenAutumn');
  // Takes `rank` out of the template that is pushed; the last check of this test shows that the
  // earlier five entries are kept.
  const { rank: _rank, ...atmp } = event.actData!.atmp;
  server('ACTIVITY_REFRESH_PUSH', { id: event.id, atmp, dm: [{ id: 4, p: 9, f: 0, g: 0 }] });
  server('ACTIVITY_REFRESH_PUSH', {
    id: event.id,
    um: [
      { id: 4, f: 1 },
      { id: 5, p: 130 },
    ],
  });
  open('GoldenAutumnMainView', grainAct.disciplin);
  // Task 4 leads because `um` set its `f`, and its progress of 9 is capped at its need of 3. Task
  // 5 has 130 seconds, shown as 2 whole minutes, but no `f`, so it can't be claimed. The other
  // three have no record after `dm` and count as 0.
  expect(rows<CommTaskItemData>().map(({ cur, btnLb, btnState }) => [cur, btnLb, btnState])).toEqual([
    [3, '领取', true],
    [0, '领取', false],
    [0, '前往', true],
    [0, '前往', true],
    [2, '领取', false],
  ]);
  expect(event.texts.rank).toHaveLength(5);
});

test('after the end the four keep their tabs; only the golden autumn still gives its running totals', async () => {
  const ended = OTHERS.map((name) => {
    const event = eventOf(name);
    server('ACTIVITY_REFRESH_PUSH', { id: event.id, rs: 0, total: 30, alt: 30 });
    const tabs = event.record.tabs!(event);
    // The number of tabs first, then the ids of those with a red dot.
    return [tabs.length, ...tabs.filter(({ isRed }) => isRed).map(({ id }) => id)];
  });
  expect(ended).toEqual([[4], [4], [4, grainAct.burst], [4, grainAct.shop]]);

  open('SummerFairMainView');
  expect(panel<DrawPanel>().oneBtn.data.btnEff).toBe(false);

  open('SummerFairTotalView');
  // The total of 30 is reached, yet the row says that it isn't and its button is off, because this
  // fair gives no totals after the end.
  expect(rows()[0]).toMatchObject({ needMax: 30, btnState: false, btnLb: '未达成' });
  client.App.ViewManager.close(ViewConst.SummerFairTotalView);
  open('SummerFairMainView', grainAct.shop);
  // An offer without a price, so the purchase doesn't depend on what the bag holds.
  rows<CommShopData>().find(({ needItem }) => !needItem?.length)!.callback!();
  client.tap(client.App.ViewManager.getOpenView<CommonShopBuyView>(ViewConst.CommShopBuyView)!.buyBtn);
  await client.until(() => eventOf('SummerFair').state.shops[4] === 1);
  open('SummerFairMainView', grainAct.gift);
  const packs = rows<CommGiftItemData>();
  // Type 2 without a label on its button is the pack for money, which is refused after the end.
  // The labelled pack below can still be taken.
  packs.find(({ type, btnLb }) => type === 2 && !btnLb)!.callback!();
  expect(client.toasts.at(-1)).toBe('活动已结束');
  packs.find(({ btnLb }) => btnLb)!.callback!();
  await client.until(() => eventOf('SummerFair').state.gifts[1] === 1);

  server('ACTIVITY_REMOVE_PUSH', { id: ActivityIds.SummerFair });
  expect([client.isOpen('SummerFairMainView'), client.toasts.at(-1)]).toEqual([false, '活动已结束']);
});

// The result is absent at 2300 ms and present at 2600 ms, and the draw button stays off for just
// as long. In the second half the screen closes first; the wait of 3000 ms outlasts the burst and
// would reveal a second result.
test('the dumpling bursts for two and a half seconds, and its result comes once when the screen closes first', async () => {
  const event = eventOf('DuanWu');
  const drawOnce = async () => {
    // Compares with the total read before the draw, so it works from whatever total earlier tests
    // have left.
    const { total } = event.state;
    panel<DrawPanel>().draw.start(1);
    await client.until(() => event.state.total > total);
  };
  open('DuanWuMainView');
  await drawOnce();
  await client.pass(2300);
  expect([client.isOpen('CommDrawResultView'), panel<DrawPanel>().oneBtn.btn.enabled]).toEqual([
    false,
    false,
  ]);
  await client.pass(300);
  expect([client.isOpen('CommDrawResultView'), panel<DrawPanel>().oneBtn.btn.enabled]).toEqual([true, true]);
  client.App.ViewManager.close(ViewConst.CommDrawResultView);

  await drawOnce();
  client.App.ViewManager.close(ViewConst.DuanWuMainView);
  await client.until(() => client.isOpen('CommDrawResultView'));
  client.App.ViewManager.close(ViewConst.CommDrawResultView);
  await client.pass(3000);
  expect([client.isOpen('CommDrawResultView'), flown.mock.calls.length]).toEqual([false, 2]);
});

test('the draws that are left are shown where the template has a cap, and only there', () => {
  const { id, actData } = eventOf('DoubleTenAct');
  // Gives `false` when the group is hidden, else the number shown, so that one value tells both.
  const left = (param: string) => {
    server('ACTIVITY_REFRESH_PUSH', { id, atmp: { ...actData!.atmp, param } });
    open('DoubleTenActMainView');
    const { leftGp, leftLb } = panel<DrawPanel>();
    return leftGp.visible && leftLb.text;
  };
  // Seven places, counted from 0. The longer variant adds place 7 and the cap of 5000 at place 8;
  // what is shown is that cap less the draws already counted.
  const prices = '1001:1,1002:1,0,0,0,0,1003:1004';
  expect([left(prices), left(`${prices},1005,5000`)]).toEqual([
    false,
    expect.stringMatching(/^49\d\d$|^5000$/),
  ]);
});

test('a later template brings other odds, tasks and currencies, each for its own festival', () => {
  // The weights are 1, 1 and 2 for MoonAct, which makes 25%, 25% and 50%. With 6 as the last
  // weight QixiAct has 1 of 8, 1 of 8 and 6 of 8: 12.5%, 12.5% and 75%.
  const atmp = (id: number) => ({
    ...eventOf('MoonAct').actData!.atmp,
    cost: `1001:1,1;1002:1,1|1003:1,${id === ActivityIds.MoonAct ? 2 : 6}#10,1001:1`,
    more: '7,1,0,5,1001:1,,19103|7,570,0,3600,1001:1,,19104',
    param: '1001:1,1002:1,0,0,0,0,1003:1004,1005,9',
  });
  const dm = { a: { id: 7, t: 9, p: 1830, f: 0, g: 0 } };
  // Both templates are in before either is checked, so a value shared between the two festivals by
  // mistake would show.
  for (const id of [ActivityIds.MoonAct, ActivityIds.QixiAct]) {
    server('ACTIVITY_REFRESH_PUSH', { id, atmp: atmp(id), dm, um: [{ id: 7, t: 9, f: 1 }] });
  }
  const chances = (id: number) => {
    const { list1, list2 } = open('DuanWuRewardView', id) as CommRewardDetailView;
    return [list1, list2].flatMap(({ items }) =>
      (items.items as { newName: string }[]).map(({ newName }) => newName),
    );
  };
  expect(chances(ActivityIds.MoonAct)).toEqual(['25%', '25%', '50%']);
  expect(chances(ActivityIds.QixiAct)).toEqual(['12.5%', '12.5%', '75%']);

  open('MoonActMainView', grainAct.disciplin);
  // Times are told in minutes: 1830 seconds become 30 and 3600 become 60. The array also has to
  // match in length, so there is just this one row.
  expect(rows()).toMatchObject([{ cur: 30, needMax: 60, btnState: false }]);
  const currencies = (view: ViewName) => {
    open(view, grainAct.shop);
    return (panel<RowsPanel>().walletList.items.items as { itemId: number }[]).map(({ itemId }) => itemId);
  };
  // Both have the same `param`, but MoonAct takes its currencies from place 6 and QixiAct from
  // place 7.
  expect([currencies('MoonActMainView'), currencies('QixiActMainView')]).toEqual([[1003, 1004], [1005]]);
});

test('tasks go back to their top at news of their festival, but not when the bag changes its red dot', async () => {
  const event = eventOf('ChunhuiAct');
  const um = Array.from({ length: 20 }, (_, place) => ({ id: 4, t: 100 + place }));
  server('ACTIVITY_REFRESH_PUSH', { id: event.id, um });
  open('ChunhuiActMainView', grainAct.disciplin);
  await client.pass(600);
  const { itemScr } = panel<RowsPanel>();
  // Any offset but 0 will do: a list that goes back to its top can then be told from one left
  // alone.
  itemScr.scrollY = 300;
  const { ActivityConst } = await import('@/common/activity/ActivityConst');
  event.notify(ActivityConst.ACTIVITY_RED_CHANGED);
  expect(itemScr.scrollY).toBe(300);
  server('CHUNHUI_MISSIONREWARD_RES', {});
  expect(itemScr.scrollY).toBe(0);
});

test('a page that two festivals share stays in the one above, and is below again once that closes', async () => {
  const page = () => client.App.ViewManager.getOpenView<ActivityPage>(ViewConst.DuanWuShopView);
  open('MoonActMainView', grainAct.shop);
  open('QixiActMainView', grainAct.shop);
  const above = page();
  await client.pass(200);
  // It has to be the same view after 200 ms, still with the upper festival: the lower one must not
  // take it back in the meantime.
  expect([page() === above, above?.event.id]).toEqual([true, ActivityIds.QixiAct]);
  client.App.ViewManager.close(ViewConst.QixiActMainView);
  await client.pass(200);
  expect(page()?.event.id).toBe(ActivityIds.MoonAct);
});

test('a page that two festivals share is in the upper one when the player comes back to it', async () => {
  open('MoonActMainView', grainAct.shop);
  open('QixiActMainView', grainAct.shop);
  open('CoolActMainView', grainAct.gift);
  // The lower one is the first to see that the page is free.
  eventOf('MoonAct').notify();
  client.App.ViewManager.close(ViewConst.DuanWuShopView);
  await client.pass(200);
  // Now neither festival has the page and both could ask for it. The upper one has to get it,
  // although the lower one was notified first.
  client.App.ViewManager.close(ViewConst.CoolActMainView);
  await client.pass(200);
  const page = client.App.ViewManager.getOpenView<ActivityPage>(ViewConst.DuanWuShopView);
  expect(page?.event.id).toBe(ActivityIds.QixiAct);
});

test('the summer takes its push whatever the state, and shows what that brings', () => {
  // The state is 0 instead of the usual 200. The `gifts` of 0 doesn't wipe the two packs that this
  // festival sold in earlier tests.
  server('SUMMER_PUSH', { times: 40, gifts: 0, ob: '1001:1' }, 0);
  const { times, gifts } = eventOf('SummerDayAct').state;
  expect([times, gifts, flown.mock.calls]).toEqual([40, { 1: 1, 3: 1 }, [['1001:1']]]);
});

test.each(FESTIVALS)('after the end %s has only its shop, though the page shown may stay', (name) => {
  const event = eventOf(name);
  const { main, draw, shop = 'DuanWuShopView' } = event.look.views;
  open(main);
  server('ACTIVITY_REFRESH_PUSH', { id: event.id, rs: 0 });
  // Only DuanWu leaves its draw page at once. The others keep it open, though their tabs are
  // already down to one.
  expect([client.isOpen(draw), event.record.tabs!(event).length, event.getActEff()]).toEqual([
    name !== 'DuanWu',
    1,
    false,
  ]);
  if (client.isOpen(draw)) {
    // Who lacks the ticket isn't led to where it is sold.
    panel<DrawPanel>().draw.start(10);
    expect([client.toasts.at(-1), panel<DrawPanel>().oneBtn.data.btnEff]).toEqual(['活动已结束', false]);
  }
  open(main);
  expect(client.isOpen(shop)).toBe(true);
});

test('a price of 0 sets no bound to the count of an exchange', () => {
  // A plain division of the holdings by a price of 0 gives no usable number, so the bound here has
  // to come from `maxNum`, which is 5.
  const offer = { tid: 1, getItem: { i: 1001, c: 1 }, costItems: [{ i: 999_999, c: 0 }], maxNum: 5 };
  const { useNum, canUseNum } = open('NewyearExchangeBuyView', offer) as NewyearExchangeBuyView;
  expect([useNum, canUseNum]).toEqual([1, 5]);
});

test('when the time runs out under the dumpling, the shop takes its place until the festival is taken away', async () => {
  const event = eventOf('DuanWu');
  // One second is left; the 1100 ms below run past it without another push.
  server('ACTIVITY_REFRESH_PUSH', { id: event.id, rs: 1 });
  open('DuanWuMainView');
  expect([client.isOpen('DuanWuBurstView'), event.getActEff()]).toEqual([true, true]);
  await client.pass(1100);
  expect([client.isOpen('DuanWuBurstView'), client.isOpen('DuanWuShopView'), event.getActEff()]).toEqual([
    false,
    true,
    false,
  ]);
  open('DuanWuMainView', grainAct.gift);
  expect([client.isOpen('DuanWuGiftview'), client.isOpen('DuanWuShopView')]).toEqual([false, true]);
  server('ACTIVITY_REMOVE_PUSH', { id: event.id });
  expect(client.isOpen('DuanWuMainView')).toBe(false);
});

test('who is at the tasks when the time runs out can still claim there', async () => {
  const { id } = eventOf('ChunhuiAct');
  // An earlier test has ended this festival, so it needs time again before its task page can be
  // opened.
  server('ACTIVITY_REFRESH_PUSH', { id, rs: 60 });
  const { banner } = open('ChunhuiActMainView', grainAct.disciplin) as TabbedActivityView;
  const line = banner.descLb.text;
  server('ACTIVITY_REFRESH_PUSH', { id, rs: 0 });
  await client.pass(100);
  expect([client.isOpen('DuanWuDiscView'), client.isOpen('DuanWuShopView')]).toEqual([true, false]);
  // The line must not be empty, or the comparison after the end would prove nothing.
  expect([line === '', banner.descLb.text]).toEqual([false, line]);
});

test('what a draw has won shows also when its reply comes too late for the draw', () => {
  const ob = [{ k: 1001, v: 2 }];
  // The reply is named after the request, with `_RES` for `_REQ`. No draw was started here, so the
  // prizes have no animation to wait for and are shown directly.
  const [draw] = eventOf('MoonAct').look.requests.draw;
  server(draw.replace('_REQ', '_RES') as MessageName, { ob, times: 1 });
  expect(flown.mock.calls).toEqual([[ob]]);
});

test('a festival that begins anew has none of the tasks of its last run', () => {
  // The second round is the one that counts: the task with id 1 from the first run has to be gone
  // when id 2 arrives.
  for (const id of [1, 2]) {
    server('ACTIVITY_END_PUSH', { id: ActivityIds.MoonAct });
    server('ACTIVITY_START_PUSH', { id: ActivityIds.MoonAct, dm: [{ t: 1, id }] });
  }
  expect(eventOf('MoonAct').own.tasks).toEqual([{ t: 1, id: 2 }]);
});

test.each(['MoonAct', 'GoldenAutumn'] as const)(
  '%s keeps its tasks when the list of events leaves them out',
  (name) => {
    const event = eventOf(name);
    server('ACTIVITY_REFRESH_PUSH', { id: event.id, dm: [{ t: 1, id: 1, f: 1, g: 1 }] });
    // The entry has neither `dm` nor `um`, which must mean "no news" and not "no tasks".
    event.updateActivityByServer({ id: event.id }, ProtoType.ACTIVITY_LOADOPERATE_RES);
    expect(event.own.tasks).toContainEqual({ t: 1, id: 1, f: 1, g: 1 });
  },
);

test('a new day brings the tasks of a festival anew', async () => {
  const claimed = () => eventOf('GrainAct').own.tasks.some(({ g }) => g);
  await client.applyFunc(ProtoType.MANGO_MISSIONREWARD_REQ, 1);
  // Without this check the wait below could pass at once, with nothing ever claimed.
  expect(claimed()).toBe(true);
  // The clock of the sandbox stays a day ahead afterwards, so a test placed after this one would
  // begin on the next day.
  await playground.trouble('clock?hours=24');
  await client.until(() => !claimed());
});
