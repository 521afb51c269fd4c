/*
 * Takes both anniversaries through sign-in, draws, tasks, shops, games and their end, on one
 * client for all tests. What a test buys, chooses or ends stays so for the next, and the last test
 * takes both events away, so the order of the tests matters. The helpers open a screen or take the
 * open one, press the button of its first row, or send a change as the server would. `flown`
 * replaces the function that lets items fly, and so tells when a reward is shown.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { switchEvent } from '@sandbox/events';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { DrawLinkItem } from '@/common/lottery/DrawLinkItem';
import type { PrizePanel } from '@/common/pages/PrizePanel';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { SignInPanel } from '@/common/pages/SignInPanel';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { ThanksPanel } from '@/game/module/festival/shared/jubilee/ThanksPanel';
import type { ThreeYearDrawView } from '@/game/module/festival/threeyear/ThreeYearDrawView';
import type { ThreeYearGameView } from '@/game/module/festival/threeyear/ThreeYearGameView';
import type { TwoYearCakeView } from '@/game/module/festival/twoyear/TwoYearCakeView';
import type { TwoYearDrawView } from '@/game/module/festival/twoyear/TwoYearDrawView';
import type { TwoYearTaskView } from '@/game/module/festival/twoyear/TwoYearTaskView';

const JUBILEES = ['TwoYear', 'ThreeYear'] as const;
type Name = (typeof JUBILEES)[number];

const playground = new Playground();
let client: Client;
const flown = vi.fn();

beforeAll(async () => {
  // Both events are switched on before the client enters, so that it finds them running.
  for (const name of JUBILEES) switchEvent(ActivityIds[name], true);
  client = await playground.enter();
  const { services } = await import('@/framework/services');
  // Replaced once for all tests; its calls are cleared before each test and again in `takeFirst`.
  services.showItems = flown;
});
beforeEach(() => {
  client.App.ViewManager.closeScenceUi();
  flown.mockClear();
});
afterAll(() => playground.close());

const eventOf = <Of extends Name>(name: Of) =>
  client.App.ControllerManager.getControllerModel(ControllerConst[name]);
const open = <View>(name: ViewName, ...args: unknown[]) =>
  client.App.ViewManager.open<number>(ViewConst[name], ...args) as View;
/**
 * An open screen is used as it is and a closed one is opened, so a test can ask for the same panel
 * again without a second opening.
 */
const panelOf = <Panel>(name: ViewName) =>
  (client.isOpen(name) ? client.viewOf : open)<{ panel: Panel }>(name).panel;
const rowsOf = (name: ViewName) =>
  panelOf<RowsPanel>(name).itemList.items.items as { callback(): void; btnLb?: string }[];

/**
 * `body` holds just the fields that change. Without a third argument the message is a refresh; the
 * last test passes the type for a removal.
 */
function tell(name: Name, body: object, protoType: number = ProtoType.ACTIVITY_REFRESH_PUSH): void {
  client.tell(protoType, { id: ActivityIds[name], ...body });
}

/** Taps the button of the first row, and waits for what it brings. */
async function takeFirst(name: ViewName): Promise<void> {
  // Cleared first, or the flight of an earlier step would end the wait at once. The wait is for a
  // flight, so this suits rows that pay something.
  flown.mockClear();
  rowsOf(name)[0]!.callback();
  await client.until(() => flown.mock.calls.length > 0);
}

test.each(JUBILEES)('%s is entered from its hub, signs in and gives its bag once', async (name) => {
  const { state, own } = eventOf(name);
  client.tap(open<{ entry1: DrawLinkItem }>(`${name}MainView`).entry1.btn);
  expect([client.isOpen(`${name}LoginView`), own.isMainJoin]).toEqual([true, true]);
  const calendar = panelOf<SignInPanel>(`${name}LoginView`);
  // Day 3 comes before day 2, so the chosen day has to count and not the next one in order.
  for (const day of [3, 2]) {
    calendar.select(day);
    client.tap(calendar.getBtn);
    await client.until(() => state.loginTake.includes(day));
    await client.pass(500);
  }

  const bag = panelOf<ThanksPanel>(`${name}BagView`);
  client.tap(bag.getBtn);
  await client.until(() => state.d > 0);
  expect([bag.getBtn.visible, bag.gotImg.visible]).toEqual([false, true]);

  // An empty list is news as well: `ad` has to fall to 0 and not keep its old count.
  tell(name, { logins: [] });
  expect(state.ad).toBe(0);
});

test.each(JUBILEES)(
  '%s draws for a chosen prize, which a slot shows only while it is chosen',
  async (name) => {
    const { state } = eventOf(name);
    const view = open<TwoYearDrawView | ThreeYearDrawView>(`${name}DrawView`);
    // No prize has been chosen yet, so this draw is refused with a toast, and the screen for
    // choosing opens by itself.
    view.bar.draw.start(1);
    expect(client.toasts.at(-1)).toBe('请先选择大奖');
    client.tap(client.viewOf<{ panel: PrizePanel }>(`${name}DrawSelectView`).panel.chooseBtn);
    await client.until(() => state.lid === 1);
    expect(view.selectGp.visible).toBe(false);

    const [count, { ts }] = [view.bar.countLb.text, state];
    view.bar.draw.start(10);
    // A changed `ts` shows that the reply has come. The counter still has its old text then, and
    // changes by the time the result window is open.
    await client.until(() => state.ts !== ts);
    expect(view.bar.countLb.text).toBe(count);
    await client.until(() => client.isOpen('CommDrawResultView'));
    expect(view.bar.countLb.text).not.toBe(count);
    expect(flown).not.toHaveBeenCalled();
    // The items fly when the result is closed, and once for all ten draws.
    client.App.ViewManager.close(ViewConst.CommDrawResultView);
    expect(flown).toHaveBeenCalledTimes(1);

    await client.pass(100);
    // A `lid` of 0 takes the choice away, so the slot asks for a prize again. With `ts` at 999 the
    // counter reads 0 and doesn't go below it.
    tell(name, { lid: 0, ts: 999 });
    expect([view.selectGp.visible, view.changeBtn.visible, view.bar.countLb.text]).toEqual([
      true,
      false,
      '0',
    ]);
  },
);

test('the third anniversary pays tasks, packs and goods, and helps at the furnace', async () => {
  const { state } = eventOf('ThreeYear');
  expect(rowsOf('ThreeYearTaskView').map(({ btnLb }) => btnLb)).toEqual(['领取', '去论剑', '前往']);
  await takeFirst('ThreeYearTaskView');
  expect(state.ms[2]).toEqual({ id: 2, p: 1, f: 1, g: 1 });
  await takeFirst('ThreeYearDrawGiftView');
  const recharge = client.App.ControllerManager.getControllerModel(ControllerConst.Recharge);
  // Without a recharge entry the second row, sold for money, says that it isn't on sale yet. The
  // mock is taken off before a row is pressed.
  const sold = vi.spyOn(recharge, 'getRecharge').mockReturnValue(undefined);
  expect(rowsOf('ThreeYearShopView').map(({ btnLb }) => btnLb)).toEqual(['兑换', '暂未开售', '兑换', '兑换']);
  sold.mockRestore();
  await takeFirst('ThreeYearShopView');
  expect([state.gifts, state.sp]).toEqual([{ 1: 1 }, { 1: 1 }]);

  expect(panelOf<RowsPanel>('ThreeYearRatioView').itemList.items.items).toMatchObject([
    { percent: 10 },
    { percent: 15 },
    { percent: 5 },
  ]);
  const { eventBonus } = await import('@/game/module/estate/product/craft/bonuses');
  // The bonus for success is the second of the three rates above.
  expect(eventBonus({ settings: { success: 'forSuccess' } } as never)).toBe(15);
});

test('moles win and firecrackers lose, and a game is settled once, also when it is left', async () => {
  const view = open<ThreeYearGameView>('ThreeYearGameView');
  const hit = async (kind: 'hamster' | 'maroon') => {
    // The game fills holes too, so an empty one is looked for each time.
    const hole = view.holes.find((each) => !each.kind)!;
    hole.showAdd({ kind, stand: 1000 });
    client.tap(hole);
    await client.pass(300);
    return view.scoreLb.text;
  };
  await client.pass(100);
  client.tap(view.startBtn);
  await client.until(() => view.game.isPlaying);
  // The calls are awaited from left to right and share one score: a mole brings 2, the firecracker
  // takes it back to 0, the next mole brings 2 again.
  expect([await hit('hamster'), await hit('maroon'), await hit('hamster')]).toEqual(['2', '0', '2']);
  await client.until(() => view.holes.some(({ kind }) => kind));
  client.tap(view.frame.closeBtn);
  expect(client.isOpen('CommonTipView')).toBe(true);
  // The question is left unanswered, and the game runs to its end behind it.
  await client.until(() => client.isOpen('CommResultView'));
  expect(client.viewOf<{ descLb: { text: string } }>('CommResultView').descLb.text).toBe(
    '打中地鼠 2 只，误中爆竹 1 个',
  );
  client.App.ViewManager.close(ViewConst.CommResultView);

  await client.pass(500);
  client.tap(view.startBtn);
  await client.until(() => view.game.isUnderWay);
  expect(view.costGp.visible).toBe(true);
  client.tap(view.frame.closeBtn);
  await client.pass(500);
  // This time the question is answered, which gives the game up. It is settled all the same, so
  // `gn` counts both games.
  client.tap(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
  await client.until(() => client.isOpen('CommResultView'));
  expect([client.isOpen('ThreeYearGameView'), eventOf('ThreeYear').state.gn]).toEqual([false, 2]);
});

test('the second anniversary counts what was spent, sells, and bakes a cake', async () => {
  const { state } = eventOf('TwoYear');
  await takeFirst('TwoYearDrawTaskView');
  await takeFirst('TwoYearGiftView');
  expect(state.gifts).toEqual({ 3: 1 });

  const tasks = open<TwoYearTaskView>('TwoYearTaskView', 2);
  await takeFirst('TwoYearTaskView');
  tell('TwoYear', { co: 42 });
  // The amount is shown digit by digit: the fifth picture has the 4 of 42, and the fourth a
  // leading 0.
  expect([state.pids, tasks.numImg4.source, tasks.numImg5.source]).toEqual([
    [4],
    'img_znq_sz0_png',
    'img_znq_sz4_png',
  ]);

  const bakery = open<TwoYearCakeView>('TwoYearCakeView');
  const { tipsImg, selectImg } = bakery.material1;
  // Taps at least once, since the mark is looked at after the tap, and goes on until the mark of
  // the first material is gone.
  do {
    client.tap(bakery.makeBtn);
    await client.pass(500);
  } while (tipsImg.visible);
  // The flour has run out, and who taps on mustn't add eggs.
  expect(selectImg.visible).toBe(true);
  client.tap(bakery.material4);
  client.tap(bakery.makeBtn);
  await client.until(() => state.mak === 1);
  await takeFirst('TwoYearCakeMakeView');

  // The third row opens a window for the count, so the purchase needs a second tap there.
  rowsOf('TwoYearShopView')[2]!.callback();
  client.tap(client.viewOf<CommonShopBuyView>('CommShopBuyView').buyBtn);
  await client.until(() => state.sp[3] === 1);
  expect(panelOf<ThanksPanel>('TwoYearBagView').rewardLb.text).toMatch(
    /268 天，可领取2个清灵丹、.*、5个挑战令$/,
  );
});

// The order of the rows matters: when the second anniversary ends, the third still runs and keeps
// the festive look; when the third ends too, the look goes.
test.each([
  ['TwoYear', '二周年庆已落幕', true],
  ['ThreeYear', '三周年庆已落幕', false],
] as const)(
  '%s refuses after its end, and closes with one toast when it is taken away',
  async (name, goodbye, staysFestive) => {
    const { isAnniversary } = await import('@/common/frame/anniversary');
    open(`${name}MainView`);
    // The row is fetched before the end, so pressing it afterwards is like a tap on a screen that
    // has stayed open.
    const [task] = rowsOf(`${name}TaskView`);
    tell(name, { rs: 0 });
    task!.callback();
    expect([client.toasts.at(-1), client.isOpen(`${name}TaskView`), isAnniversary()]).toEqual([
      '活动已结束',
      true,
      staysFestive,
    ]);

    tell(name, {}, ProtoType.ACTIVITY_REMOVE_PUSH);
    expect([client.isOpen(`${name}MainView`), client.isOpen(`${name}TaskView`)]).toEqual([false, false]);
    // Two screens close, but the farewell may come just once.
    expect(client.toasts.filter((text) => text === goodbye)).toHaveLength(1);
  },
);
