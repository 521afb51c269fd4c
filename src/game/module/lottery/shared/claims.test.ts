/*
 * Checks that what the lotteries sell or hand out besides draws reaches the player once and leaves
 * the right state behind. Each test enters a screen, acts on its buttons or rows, and counts the
 * calls of the spied `showItems`. One client serves all tests, so what one of them claims or buys
 * stays so for those after it.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { List } from '@/engine/ui/List';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';

type Buttons = 'shopBtn' | 'giftBtn' | 'buyBtn' | 'dailyGp';

/** The parts through which the lotteries sell and hand out what isn't drawn. */
interface Parts extends Record<Buttons, Container> {
  panel: RowsPanel;
  totalPanel: RowsPanel;
  list: List;
  luckyBar: { marks: Container[] };
}

/**
 * One type for the rows of several lists. `rowsOf` only casts to it, so a test must know which of
 * the optional fields its list fills.
 */
interface Row {
  callback(): void;
  exchangeFunc(row: Row): void;
  isReceive?: boolean;
  hasExchange?: number;
  limitNum?: number;
}

const playground = new Playground();
let client: Client;
let flown: MockInstance;

beforeAll(async () => {
  client = await playground.enter('chuguan');
  flown = vi.spyOn((await import('@/framework/services')).services, 'showItems');
});
// Only the screens are closed between tests; the state of the models stays.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const idOf = (name: ViewName): number => ViewConst[name];
const partsOf = (name: ViewName) => client.App.ViewManager.getOpenView(idOf(name)) as unknown as Parts;
const rowsOf = (list: List) => list.items.items as Row[];

/** Goes in as the event's icon does. */
async function enter(id: number, name: ViewName): Promise<Parts> {
  const { ActivityUtil } = await import('@/common/activity/ActivityUtil');
  ActivityUtil.openActivity(id);
  await client.pass(700);
  return partsOf(name);
}

/**
 * Runs an action and expects just one showing of gains. The wait after the first gives a second
 * one time to turn up, which would fail the count.
 */
async function paysOnce(act: () => void): Promise<void> {
  flown.mockClear();
  act();
  await client.until(() => flown.mock.calls.length > 0);
  await client.pass(700);
  expect(flown).toHaveBeenCalledOnce();
}

test("the furnace's packs are claimed and bought, and its shop trades", async () => {
  const page = await enter(ActivityIds.TgslAct, 'TgslMainView');
  client.tap(page.giftBtn);
  await client.pass(700);
  const { panel } = partsOf('TgslGiftMainView');
  const paidFor = panel.itemList.children[1] as unknown as Parts;
  await paysOnce(() => client.tap(paidFor.buyBtn));
  // The row is looked up again, because the list may have filled or replaced its cells after the
  // purchase.
  expect((panel.itemList.children[1] as unknown as Parts).buyBtn.visible).toBe(false);

  panel.select(1);
  await paysOnce(() => rowsOf(panel.itemList)[0]!.callback());
  expect(rowsOf(panel.itemList)[0]!.limitNum).toBe(4);

  client.App.ViewManager.close(ViewConst.TgslGiftMainView);
  await client.pass(700);
  client.tap(page.shopBtn);
  const first = () => rowsOf(partsOf('ExchangeView').list)[0]!;
  // The row is passed to its own function, and read anew afterwards, so that the count comes from
  // the list as it stands then.
  await paysOnce(() => first().exchangeFunc(first()));
  expect(first().hasExchange).toBe(1);
});

test('the lanterns hand out a tier, and their shop asks how many', async () => {
  const { state } = client.App.ControllerManager.getControllerModel(ControllerConst.SkylanternAct);
  const { luckyBar } = await enter(ActivityIds.SkylanternAct, 'SkylanternActView');
  await paysOnce(() => client.tap(luckyBar.marks[0]!));
  expect(state.hasGot).toEqual([10]);

  client.App.ViewManager.open(ViewConst.SkyLanternActShopView);
  const goods = rowsOf(partsOf('SkyLanternActShopView').panel.itemList);
  goods[2]!.callback();
  await client.pass(700);
  // The row's callback has only opened the popup that asks how many; its button makes the trade.
  await paysOnce(() => client.tap(partsOf('NewyearExchangeBuyView').buyBtn));
  // Trades are counted by the id of the goods, not by their place: the third row, at index 2, has
  // id 3.
  expect(state.exchange).toEqual({ 3: 1 });
});

test("the card flop's daily gift and a total of rounds are taken", async () => {
  const { dailyGp, totalPanel } = await enter(ActivityIds.OctagramAct, 'OctagramMainView');
  await paysOnce(() => client.tap(dailyGp));
  expect(dailyGp.visible).toBe(false);
  await paysOnce(() => rowsOf(totalPanel.itemList)[0]!.callback());
  // The total that was first has been claimed, and a claimed one now stands at the end.
  expect(rowsOf(totalPanel.itemList).at(-1)!.isReceive).toBe(true);
});

test('a mission of the eggs keeps its place when claimed, and an open one leads back to them', async () => {
  await enter(ActivityIds.YhjdAct, 'YhjdActMainView');
  client.App.ViewManager.open(idOf('YhjdActMainView'), ViewConst.YhjdActMissionView);
  const missions = () => rowsOf(partsOf('YhjdActMissionView').panel.itemList);
  // Unlike the totals of the card flop, the claimed mission is still found at index 0.
  await paysOnce(() => missions()[0]!.callback());
  expect(missions()[0]!.isReceive).toBe(true);
  // The second mission isn't finished, so its callback leads to the eggs instead of claiming.
  missions()[1]!.callback();
  expect(partsOf('YhjdActDrawView')).toBeDefined();
  // The screen closes on the way, and shows what the first word of the day has brought.
  expect(flown.mock.calls.slice(1)).toMatchObject([[[{ v: 1 }]]]);
});

test.each([
  ['FireDialAct', 'YIHUOWHEEL'],
  ['PetDialAct', 'PETWHEEL'],
  ['TreasureDialAct', 'FABAOWHEEL'],
] as const)('%s: a lucky reward flies up at once', async (name, messages) => {
  const wheel = client.App.ControllerManager.getControllerModel(ControllerConst[name]);
  const { luckyBar } = await enter(ActivityIds[name], `${name}MainView`);
  // A draw comes first, so that the wheel's count has moved before the first lucky reward is
  // tapped.
  await client.applyFunc(ProtoType[`${messages}_LOTTERY_REQ`], true);
  await paysOnce(() => client.tap(luckyBar.marks[0]!));
  expect(wheel.state.lrIds).toHaveLength(1);
  // A lucky reward isn't a draw, so no result popup may open for it.
  expect(partsOf('CommDrawResultView')).toBeUndefined();
});

// The login message holds the list of records and a single new one in separate fields. The new one
// must be added behind the list, neither lost nor overwritten by it.
test('a login that brings the records and a new one keeps them all', () => {
  const [old, fresh] = ['甲', '乙'].map((name) => ({ name, ob: { k: 1004, v: 1 } }));
  const mammon = client.App.ControllerManager.getControllerModel(ControllerConst.MammonAct);
  const wheel = client.App.ControllerManager.getControllerModel(ControllerConst.PetDialAct);
  mammon.updateActivityByServer({ rcos: [old], rps: fresh }, ProtoType.ACTIVITY_LOADOPERATE_RES);
  wheel.updateActivityByServer({ rds: [old], r: fresh }, ProtoType.ACTIVITY_LOADOPERATE_RES);
  expect(mammon.state.rcos).toEqual([old, fresh]);
  expect(wheel.state.rds).toEqual([old, fresh]);
});
