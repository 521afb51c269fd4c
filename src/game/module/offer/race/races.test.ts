/*
 * Plays the ranking races and other timed activities on a whole client that Playground provides.
 * The client is entered once and shared: screens are closed before each test, but the models are
 * not reset, so what one test changes can be met by the next. A typical test opens a screen, acts
 * on it and waits with client.until for the answer to show. Delayed, lost and refused answers are
 * ordered through playground.trouble before the step that should meet them.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { AwardData } from '@/common/activity/AwardItem';
import { AwardState } from '@/common/activity/AwardState';
import type { StripButton } from '@/common/activity/PageStrip';
import type { CommShopData, CommShopItem } from '@/common/cell/CommShopItem';
import type { CommGiftItemData } from '@/common/label/CommGiftItem';
import type { CommTaskItem, CommTaskItemData } from '@/common/label/CommTaskItem';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import type { List } from '@/engine/ui/List';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { FestivalBossActMainView } from '@/game/module/offer/festivalboss/FestivalBossActMainView';
import type { SpendCell } from '@/game/module/offer/khactivity/KhactivityLeiXiaoItem';
import type { KhactivityLeiXiaoView } from '@/game/module/offer/khactivity/KhactivityLeiXiaoView';
import type { KhactivityMainView } from '@/game/module/offer/khactivity/KhactivityMainView';
import type { KhactivityStoreView } from '@/game/module/offer/khactivity/KhactivityStoreView';
import type { KhactivityTeHuiItem } from '@/game/module/offer/khactivity/KhactivityTeHuiItem';
import type { KhactivityTeHuiView } from '@/game/module/offer/khactivity/KhactivityTeHuiView';
import type { DayButton } from '@/game/module/offer/openseven/OpenSevenBtnItem';
import type { OpenSevenMainView } from '@/game/module/offer/openseven/OpenSevenMainView';
import type { OpenSevenRankView } from '@/game/module/offer/openseven/OpenSevenRankView';
import type { PetChapterActView } from '@/game/module/offer/petchapter/PetChapterActView';
import type { BoardPanel } from '@/game/module/offer/shared/BoardPanel';
import type { PlaceRewardsPanel } from '@/game/module/offer/shared/PlaceRewardsPanel';
import type { DuanzaoRankTabItemView, HeldTier } from './DuanzaoRankTabItemView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  await payAtOnce();
  (await import('@/framework/loginState')).loginState.sdkData.ext = { openid: 'somebody' };
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * The type argument is only a cast; nothing here checks that the open view is of that class.
 */
const viewOf = <View extends BaseView>(viewId: number) => client.App.ViewManager.getOpenView(viewId) as View;
const panelOf = <Panel = BoardPanel>(viewId: number) => viewOf<BaseView & { panel: Panel }>(viewId).panel;
const itemsOf = <Row>(list: List) => list.items.items as readonly Row[];
/**
 * Reads the data behind the list rather than its cells, so rows count whether or not they are
 * drawn.
 */
const rowsOf = <Row>(viewId: number) => itemsOf<Row>(panelOf(viewId).rows.itemList);
const ranking = () => client.App.ControllerManager.getControllerModel(ControllerConst.Rank);
const openRace = (id: number) => client.App.ViewManager.open(ViewConst.OpenServiceAct, id);

test('a target of a race is claimed and moves behind the others', async () => {
  openRace(ActivityIds.DUANZAOPHACT);
  // The second tab holds the targets. In their states 1 can be claimed, 2 can't yet and 3 has been
  // claimed.
  panelOf(ViewConst.DuanzaoActMainView).rows.select(1);
  const states = () => rowsOf<AwardData>(ViewConst.DuanzaoActMainView).map(({ awdState }) => awdState);
  expect(states()).toEqual([1, 1, 2, 2, 2]);
  // The first row goes from 1 to 3 and from the front to the back, so [1, 1, 2, 2, 2] becomes [1,
  // 2, 2, 2, 3].
  rowsOf<AwardData>(ViewConst.DuanzaoActMainView)[0]!.claim();
  await client.until(() => states().includes(3));
  expect(states()).toEqual([1, 2, 2, 2, 3]);
});

test('the board of a race goes by the score that its targets count', async () => {
  openRace(ActivityIds.DUANZAOPHACT);
  // The own row comes with the board, so it has to be awaited before it can be compared.
  await client.until(() => ranking().getMyRank());
  const { state } = client.App.ControllerManager.getControllerModel(ControllerConst.DuanzaoPhAct);
  expect(ranking().getMyRank()?.xl).toBe(state.sc);
});

test('switching quickly between races never shows the rows of one in the other', async () => {
  // The races are opened without waiting in between, so several answers can be under way at once.
  // The one opened last has to win.
  for (const id of [ActivityIds.YhbpAct, ActivityIds.FABAOPHACT, ActivityIds.YhbpAct]) openRace(id);
  const leader = () => rowsOf<HeldTier>(ViewConst.YhbpActMainView)[0]?.holder;
  await client.until(() => leader() !== undefined);
  // A late answer for the other race gets a second more to arrive; without it the check could pass
  // too early.
  await client.pass(1000);
  expect(leader()).toHaveProperty('lbzxl');
  expect(ranking().tp).toBe(RankIds.YHBPACT);
});

test('a race still names its leader while another ranking lies above it', async () => {
  openRace(ActivityIds.DUANZAOPHACT);
  const leader = () => rowsOf<HeldTier>(ViewConst.DuanzaoActMainView)[0]?.holder?.act;
  await client.until(leader);
  const before = leader();
  // Lays a second board over the page. Even when the ranking has moved on to that one, the page
  // below must keep the leader it had.
  client.App.ViewManager.open(ViewConst.XianliPhRankView, RankIds.Xianli);
  await client.until(() => ranking().tp === RankIds.Xianli);
  expect(leader()).toEqual(before);
});

test('a place that the board lists without anybody on it is vacant', async () => {
  openRace(ActivityIds.DUANZAOPHACT);
  await client.until(() => ranking().tp === RankIds.DzXianli);
  // A row for the first place without an act: the holder is defined, yet the cell must show the
  // place as vacant and hide the head.
  ranking().updateData({ as: [{ r: 1 }] });
  ranking().notify();
  client.draw();
  const { itemList } = panelOf(ViewConst.DuanzaoActMainView).rows;
  const { vacantLb, headIcon } = itemList.cellAt(0) as DuanzaoRankTabItemView;
  expect([vacantLb.visible, headIcon.visible]).toEqual([true, false]);
});

test('while a board is on its way, nothing says that its places are vacant or that it has none', async () => {
  // The delay of 500 milliseconds outlasts the wait of 100, so the cell is looked at while its
  // board is still awaited.
  await playground.trouble('delay?at=RANK_LOOK_REQ&milliseconds=500');
  openRace(ActivityIds.LINGCHONGPHACT);
  await client.pass(100);
  const { itemList } = panelOf(ViewConst.LingchongActMainView).rows;
  expect((itemList.cellAt(0) as DuanzaoRankTabItemView).vacantLb.visible).toBe(false);
  client.App.ViewManager.open(ViewConst.WonderfulAct, ActivityIds.BEASTMASTERACT);
  await client.pass(100);
  const { rows, firstBtn, ownLb } = panelOf(ViewConst.BeastMasterAct);
  // Taken before the tap, because only toasts added by it matter. The button looks for the
  // player's own place and must stay silent until the board has come, just as the line of his
  // score must not show a 0.
  const told = client.toasts.length;
  client.tap(firstBtn);
  expect([rows.emptyLb.visible, ownLb.text.includes('0'), client.toasts.length]).toEqual([
    false,
    false,
    told,
  ]);
});

test('the whole board is read page by page', async () => {
  // A page brings 20 rows. The second request has to add its rows behind the first, so that the
  // places run from 1 to 40 without a gap or a repeat.
  const board = client.App.ViewManager.open(ViewConst.XianliPhRankView, RankIds.FbXianli) as RankBoardView;
  await client.until(() => itemsOf(board.list).length === 20);
  board.rankLookReq();
  await client.until(() => itemsOf(board.list).length === 40);
  const places = itemsOf<{ rank: { r: number } }>(board.list).map(({ rank }) => rank.r);
  expect(places).toEqual(Array.from({ length: 40 }, (_, index) => index + 1));
});

// The screens are opened by functions because this table is built before beforeAll has set client.
test.each([
  ['a race', () => openRace(ActivityIds.FABAOPHACT)],
  [
    'the rewards of a race',
    () => client.App.ViewManager.open(ViewConst.ChongbangRewardView, ActivityIds.CBLingGen),
  ],
  ['the race for the card', () => client.App.ViewManager.open(ViewConst.JdCardView)],
  ['a whole board', () => client.App.ViewManager.open(ViewConst.XianliPhRankView, RankIds.FbXianli)],
])('%s: a board that was lost with the connection comes after the return', async (_screen, open) => {
  await playground.trouble('drop?at=RANK_LOOK_REQ');
  open();
  // Right after opening the ranking must be empty; otherwise rows left by an earlier test would
  // satisfy the wait below.
  expect(ranking().isEmpty).toBe(true);
  // The test doesn't ask again itself, so the rows can only come from what the client does after
  // the lost connection.
  await client.until(() => !ranking().isEmpty);
});

test('the power race pays the own tier only when it is over', async () => {
  openRace(ActivityIds.XIANLIRANKACT);
  const race = client.App.ControllerManager.getControllerModel(ControllerConst.XianliPhAct);
  const tiers = () => rowsOf<AwardData>(ViewConst.XianliPhActView);
  await client.until(() => ranking().tp === RankIds.Xianli);
  expect(race.getActEff()).toBe(false);
  // Ends the run by hand: first the data is marked as over, then the listeners are told and the
  // page is drawn anew. Before this no tier could be claimed.
  race.actData!.end();
  race.notify(ProtoType.ACTIVITY_END_PUSH);
  client.draw();
  // Only the fifth tier holds the player's place, so it alone turns to 1; being over is not enough
  // for the others.
  expect(tiers().map(({ awdState }) => awdState)).toEqual([2, 2, 2, 2, 1, 2]);
  tiers()[4]!.claim();
  await client.until(() => tiers()[4]!.awdState === 3);
  // The rule set.notZero keeps the mark when a false arrives. If the false were taken over, the
  // fifth tier could be claimed a second time.
  race.updateData({ claimed: false });
  expect(race.getActEff()).toBe(false);
  // Neither does the mark of one run stand in the next.
  client.tell(ProtoType.ACTIVITY_START_PUSH, { id: race.id, rs: 3600, claimed: false });
  expect(race.state.claimed).toBe(false);
});

// The flag tells whether BOARDS names a board for the race; CBYuJian stands for those without one.
test.each([
  [ActivityIds.CBLingGen, true],
  [ActivityIds.CBCrossConsume, true],
  [ActivityIds.CBYuJian, false],
])('the rewards of race %i offer a board only where it has one', async (id, hasBoard) => {
  client.App.ViewManager.open(ViewConst.ChongbangRewardView, id);
  const panel = panelOf<PlaceRewardsPanel>(ViewConst.ChongbangRewardView);
  // The fourth tier covers several places, so it is named by a range.
  expect(itemsOf(panel.list)[3]).toMatchObject({ txt: '4-10' });
  expect([panel.boardBtn.visible, panel.ownLb.visible]).toEqual([hasBoard, hasBoard]);
  // Once the board has come, the line holds either a number or the words for not being on the
  // board.
  if (hasBoard) await client.until(() => /\d|未上榜/.test(panel.ownLb.text));
});

test('a milestone of the guild stays reached until the milestones come anew', () => {
  const event = client.App.ControllerManager.getControllerModel(ControllerConst.QunxianAct);
  // Keys are milestones and values their states. Here 1 and 3 count as reached and 4 doesn't, so
  // the result is [1, 2].
  event.updateData({ mis: { 1: 1, 2: 3, 4: 4 } });
  expect(event.own.reached).toEqual([1, 2]);
  // This update comes together with cfs, and nothing is carried over: milestone 1 is gone, 2 now
  // has state 4, and only milestone 4 has the state 3 that counts.
  event.updateData({ cfs: event.state.cfs, mis: { 2: 4, 4: 3 } });
  expect(event.own.reached).toEqual([4]);
});

test('a chapter of the pets is fought and the next one is chosen', async () => {
  openRace(ActivityIds.PETCHAPTER);
  const page = viewOf<PetChapterActView>(ViewConst.PetChapterActView);
  client.tap(page.fightBtn);
  await client.until(() => client.App.ViewManager.isOpen(ViewConst.FightBattle));
  // The result view follows once the battle is closed, so the test has to close it before it can
  // wait for the result.
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.until(() => client.App.ViewManager.isOpen(ViewConst.CommResultView));
  // cpId is 3 while the label already names the fourth: the page has gone on to the next chapter
  // by itself.
  expect(page.event.state.cpId).toBe(3);
  expect(page.nameLb.text).toContain('第4关');
});

// The state is read only after the battle has been closed and its result shown.
test('the boss is fought for free before the server has counted any attack', async () => {
  const view = client.App.ViewManager.open(ViewConst.FestivalBossMainView) as FestivalBossActMainView;
  client.tap(view.attackBtn);
  await client.until(() => client.App.ViewManager.isOpen(ViewConst.FightBattle));
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.until(() => client.App.ViewManager.isOpen(ViewConst.CommResultView));
  expect(view.event.state).toMatchObject({ t: 1, pt: 0, tt: 4 });
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: view.event.id, tt: 4 });
  expect(view.event.own.diffD).toBe(28_800);
});

test('a skipped attack shows its damage and gains once, and paid ones follow the free ones', async () => {
  const { services } = await import('@/framework/services');
  // A spy still calls the real method, so the gains are shown as usual and the calls are merely
  // recorded.
  const flown = vi.spyOn(services, 'showItems');
  const view = client.App.ViewManager.open(ViewConst.FestivalBossMainView) as FestivalBossActMainView;
  const { state } = view.event;
  client.tap(view.skipBtn);
  // Attacks until pt leaves 0. Before each tap costIT must be visible exactly when t is 3, so the
  // loop covers both the rounds without a price and the first one with it.
  while (state.pt === 0) {
    expect(view.costIT.visible).toBe(state.t === 3);
    const total = state.tt;
    // The wait comes before mockClear, so that a late call from the previous attack isn't counted
    // for this one.
    await client.pass(1000);
    flown.mockClear();
    client.tap(view.attackBtn);
    await client.until(() => state.tt > total);
    expect(flown).toHaveBeenCalledOnce();
    // One call carries everything: the line about the damage first, then the gains, of which there
    // must be at least one.
    const [line, ...gains] = flown.mock.calls[0]![0] as unknown[];
    expect(String(line)).toContain('造成伤害');
    expect(gains).not.toEqual([]);
  }
  // The spy sits on the shared services object and would otherwise stay there for the tests below.
  flown.mockRestore();
  expect(state).toMatchObject({ t: 3, pt: 1 });
  expect(client.App.ViewManager.isOpen(ViewConst.FightBattle)).toBe(false);
});

test("the boss's bar reaches each stage with its threshold, also past the fifth", async () => {
  const { barValue } = await import('@/game/module/offer/festivalboss/bossRules');
  const { stageOffsets } = await import('@/common/boxes/stages');
  const five = [10, 20, 30, 40, 50];
  expect(stageOffsets(5, 500)).toEqual([60, 155, 260, 375, 500]);
  // 15 lies halfway between the thresholds 10 and 20, whose marks stand at 60 and 155, so the bar
  // must reach 107.5 of 500. On a scale that ends at 50 this is 10.75. A total of 50 fills the
  // bar, and 60 can't go beyond it.
  expect([15, 50, 60].map((total) => barValue(five, total, 500))).toEqual([10.75, 50, 50]);
  // With a sixth threshold the scale ends at 60, and 53.5 of it is 535 of the bar's 600.
  expect(barValue([...five, 60], 55, 600)).toBe(53.5);
});

test('the seven days begin on today, and a claimed task goes last', async () => {
  const view = client.App.ViewManager.open(ViewConst.OpenSevenMainView) as OpenSevenMainView;
  // Looks up the panel and its rows on each call, so it also holds when they are replaced after a
  // claim.
  const tasks = () => itemsOf<CommTaskItemData>((view.panelGp.children[0] as BoardPanel).rows.itemList);
  await client.until(() => ranking().tp === RankIds.GongFa);
  tasks()[0]!.callback?.();
  await client.until(() => Boolean(tasks().at(-1)!.isReceive));
  expect(view.event.own).toMatchObject({ isJoin: true, tasks: { 31: { g: 1 }, 21: { g: 0 } } });
});

test('after the last of the seven days the screen comes back to the day that was looked at', () => {
  const { state, own } = client.App.ControllerManager.getControllerModel(ControllerConst.OpenSevenAct);
  const today = state.d;
  // Puts the state past the seventh day, with the fifth as the one last looked at. Opening the
  // screen must not move that choice.
  state.d = 8;
  own.day = 5;
  client.App.ViewManager.open(ViewConst.OpenSevenMainView);
  expect(own.day).toBe(5);
  // The model is shared with the tests below, which need the real day back.
  state.d = today;
});

test('a page of the seven days that is refused gives way to the first one', async () => {
  client.App.ViewManager.open(ViewConst.OpenSevenMainView);
  await client.until(() => ranking().tp === RankIds.GongFa);
  const board = client.App.ViewManager.open(ViewConst.OpenSevenRankView, RankIds.GongFa) as OpenSevenRankView;
  await client.pass(700);
  await playground.trouble('refuse?at=RANK_LOOK_REQ');
  client.tap(board.rightBtn);
  // After the refusal there is time for the board to recover. Its list must then hold the five
  // rows of the first page rather than stay empty.
  await client.pass(31_000);
  expect(itemsOf(board.list)).toHaveLength(5);
});

test('a page of the seven days that gets lost does not take the player from the one he has turned to since', async () => {
  client.App.ViewManager.open(ViewConst.OpenSevenMainView);
  await client.until(() => ranking().tp === RankIds.GongFa);
  const board = client.App.ViewManager.open(ViewConst.OpenSevenRankView, RankIds.GongFa) as OpenSevenRankView;
  // Requests stay open until the test ends them through these functions, which lets it choose the
  // order of the answers.
  const ends: ((answer: { ok: boolean }) => void)[] = [];
  vi.spyOn(board, 'applyControllerFunc').mockImplementation(
    () => new Promise((end) => ends.push(end)) as never,
  );
  // Three pages are needed for the board to be turned twice.
  ranking().allPage = 3;
  board.refresh();
  for (const _page of [2, 3]) {
    await client.pass(700);
    client.tap(board.rightBtn);
  }
  // The functions stand in the order of asking: page 2, then page 3. The later page is answered
  // first, and only then does the earlier one fail.
  const [loseSecond, bringThird] = ends;
  bringThird!({ ok: true });
  loseSecond!({ ok: false });
  await client.pass(100);
  ranking().allPage = 3;
  board.refresh();
  // On the last of three pages one can only go back. Had the lost page 2 thrown the player back to
  // an earlier page, rightBtn would be enabled.
  expect([board.leftBtn.enabled, board.rightBtn.enabled]).toEqual([true, false]);
});

test('a pack of the seven days that is paid with money comes by a reply that nothing asked for', async () => {
  const view = client.App.ViewManager.open(ViewConst.OpenSevenMainView) as OpenSevenMainView;
  const { rows } = view.panelGp.children[0] as BoardPanel;
  rows.select(1);
  // The pack of type 2 is the one paid with money here.
  const paid = itemsOf<CommGiftItemData>(rows.itemList).find(({ type }) => type === 2)!;
  paid.callback?.();
  // The callback gives nothing to wait for, so the new entry in bought is the sign that the pack
  // has come.
  await client.until(() => Object.keys(view.event.own.bought).length > 0);
  expect(Object.values(view.event.own.bought)).toEqual([1]);
});

// Both carnivals open the same activity and claim their first goal, but they record it
// differently: one as 1 under key 1, the other as 60 under key 2.
test.each([
  [ViewConst.HefuMainView, ViewConst.HefuTaskView, ControllerConst.Hefu, { 1: [1] }],
  [ViewConst.Double11MainView, ViewConst.Double11TaskView, ControllerConst.Double11, { 2: [60] }],
])(
  'each carnival names a goal of recharging in its own way (%#)',
  async (main: number, page, module, claimed) => {
    client.App.ViewManager.open(main, ActivityIds.Hefu_recharge);
    rowsOf<CommTaskItemData>(page)[0]!.callback?.();
    // A claimed goal moves to the end, so the last row is the one to watch.
    await client.until(() => Boolean(rowsOf<CommTaskItemData>(page).at(-1)!.isReceive));
    expect(client.App.ControllerManager.getControllerModel(module).state.ar).toMatchObject(claimed);
  },
);

test('a board that is still to come is not said to be empty', () => {
  // Drops the ranking that earlier tests have loaded. As nothing is awaited below, the answer
  // can't have come when the rows are checked: the list is empty, but the label that says so must
  // stay hidden.
  ranking().clearRankInfo();
  client.App.ViewManager.open(ViewConst.HefuMainView, ActivityIds.Hefu_spend);
  const { rows } = panelOf(ViewConst.HefuTaskView);
  rows.select(1);
  expect([rows.itemList.items.length, rows.emptyLb.visible]).toEqual([0, false]);
});

test('a mission after the merge brings the currency that the shop of the eleventh month takes', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  client.App.ViewManager.open(ViewConst.HefuMainView, ActivityIds.Hefu_Task);
  const { rows } = panelOf(ViewConst.HefuTaskView);
  const currency = 79_039;
  const before = ItemUtils.getItemCount(currency);
  await client.pass(100);
  client.tap((rows.itemList.cellAt(0) as CommTaskItem).getBtn);
  await client.until(() => itemsOf<CommTaskItemData>(rows.itemList).at(-1)!.isReceive);
  expect(ItemUtils.getItemCount(currency)).toBe(before + 10);

  // The other carnival runs the same mission activity, and the first button of its page leads to
  // the shop.
  client.App.ViewManager.open(ViewConst.Double11MainView, ActivityIds.Hefu_Task);
  client.tap(panelOf(ViewConst.Double11TaskView).firstBtn);
  const shop = panelOf<RowsPanel>(ViewConst.HefuShopView);
  await client.pass(100);
  client.tap((shop.itemList.cellAt(0) as CommShopItem).exchangeBtn);
  await client.until(() => itemsOf<CommShopData>(shop.itemList)[0]!.isSellOut);
  // The mission brought 10 and the piece costs 60, so the count ends 50 below where it began. The
  // player must own at least 50 beforehand.
  expect(ItemUtils.getItemCount(currency)).toBe(before + 10 - 60);
  expect(client.App.ControllerManager.getControllerModel(ControllerConst.Double11).state.rt).toEqual({
    1: 1,
  });
});

test("the carnival's store sells a piece at a time", async () => {
  const store = client.App.ViewManager.open(ViewConst.KhactivityStoreView) as KhactivityStoreView;
  // Reads the first row afresh on each call, so the wait below sees the row as it is after the
  // purchase.
  const first = () => itemsOf<CommShopData>(store.rows.itemList)[0]!;
  first().callback?.();
  await client.until(() => Boolean(first().isSellOut));
  expect(store.event.state.store).toEqual({ 1: 1 });
});

const openTiers = () =>
  client.App.ViewManager.open(
    ViewConst.KhactivityLeiXiaoView,
    ActivityIds.Khactivity,
  ) as KhactivityLeiXiaoView;

test('the tiers of spending lead to the store; only the large button leaves the tab for it', async () => {
  client.App.ViewManager.open(ViewConst.WonderfulAct, ActivityIds.Khactivity);
  let page = openTiers();
  // A tier that can't be claimed yet; acting on it opens the shop instead of claiming, and the tab
  // must stay.
  const short = itemsOf<SpendCell>(page.tierList).find(({ awdState }) => awdState === AwardState.CANNOT_GET)!;
  short.act();
  expect([client.isOpen('Shop'), page.isShow()]).toEqual([true, true]);
  client.App.ViewManager.close(ViewConst.Shop);
  page = openTiers();
  // Chooses the same tier, and then a push for the activity arrives before the press. The large
  // button must still lead to the shop, but this time the tab is left.
  page.tierList.emit('itemtap', { item: short });
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: ActivityIds.Khactivity });
  await client.press(page.costBtn);
  expect([client.isOpen('Shop'), page.isShow()]).toEqual([true, false]);
});

test('a claimed tier of spending gives way to the next, but not the one that the player has turned to', async () => {
  client.App.ViewManager.open(ViewConst.WonderfulAct, ActivityIds.Khactivity);
  const page = openTiers();
  const chosen = () => itemsOf<SpendCell>(page.tierList).find(({ isSelect }) => isSelect)?.t;
  const [first, second] = itemsOf<SpendCell>(page.tierList);
  first!.act();
  // The player has touched nothing since the claim, so the choice moves on to the second tier by
  // itself.
  await client.until(() => chosen() === second!.t);
  second!.act();
  // He turns back to the first tier while the claim of the second is still on its way.
  page.tierList.emit('itemtap', { item: first });
  await client.until(() => page.event.state.costTake.length === 2);
  // Both claims have been recorded by now; the extra time would let an unwanted change of the
  // choice show.
  await client.pass(100);
  expect(chosen()).toBe(first!.t);
});

test('a special offer of the carnival is paid, and one fewer is left', async () => {
  client.App.ViewManager.open(ViewConst.WonderfulAct, ActivityIds.Khactivity);
  const page = client.App.ViewManager.open(
    ViewConst.KhactivityTeHuiView,
    ActivityIds.Khactivity,
  ) as KhactivityTeHuiView;
  const { stripList } = viewOf<KhactivityMainView>(ViewConst.KhactivityMainView);
  // Opening the offers directly must also mark their button, the fourth, in the strip of the main
  // view.
  expect(itemsOf<StripButton>(stripList).map(({ isSelect }) => isSelect)).toEqual([
    false,
    false,
    false,
    true,
  ]);
  const first = () => page.offerList.children[0] as KhactivityTeHuiItem;
  await client.until(first);
  expect(first().data.left).toBe(3);
  client.tap(first().getBtn);
  // One of the three is bought, so two are left, and teHui records a single purchase under 1.
  await client.until(() => first().data.left === 2);
  expect(page.event.state.teHui).toEqual({ 1: 1 });
});

test("on a day of the seven what the player pays for is that day's pack, and his growth counts for its tasks", async () => {
  const { OpenSevenActConfig } = await import('@/game/module/offer/openseven/OpenSevenActConfig');
  const { own } = client.App.ControllerManager.getControllerModel(ControllerConst.OpenSevenAct);
  // Takes a pack of the third day that has a recharge product. It is bought without opening the
  // screen of the seven days, so the payment alone must be credited to the pack.
  const pack = OpenSevenActConfig.gift.rows.find(({ days, recharge }) => Number(days) === 3 && recharge)!;
  await (await import('@/common/products')).buyProduct(pack.recharge!);
  await client.until(() => own.bought[pack.id] === 1);
  const before = own.tasks[32]!.p!;
  const { methodDic } = client.App.ControllerManager.getControllerModel(ControllerConst.Gong);
  // It doesn't matter which method is upgraded, so the first key is taken. The progress of task 32
  // must rise by exactly one.
  await client.applyFunc(ProtoType.METHOD_UPGRADE_REQ, Number(Object.keys(methodDic)[0]));
  await client.until(() => own.tasks[32]!.p === before + 1);
});

test('a day of the seven that begins opens its button with its tasks, and leaves the player on his day', async () => {
  const view = client.App.ViewManager.open(ViewConst.OpenSevenMainView) as OpenSevenMainView;
  const days = () => itemsOf<DayButton>(view.dayList).map(({ isOpen, isRed }) => [isOpen, isRed]);
  // Index 3 is the fourth day, which is still closed and unmarked while the player is on the
  // third.
  expect(days()[3]).toEqual([false, false]);
  // Moves the clock on by a day while the screen stays open, so the button must change without the
  // view being opened again.
  await playground.trouble('clock?hours=24');
  await client.until(() => days()[3]![0]!);
  // The new day is open and marked, but the player still looks at day 3.
  expect([days()[3], view.event.own.day]).toEqual([[true, true], 3]);
  // After the change of day the mail with this title must be in the list.
  const { listData } = client.App.ControllerManager.getControllerModel(ControllerConst.Mail);
  expect(listData.map(({ title }) => title)).toContain('功法比拼');
});
