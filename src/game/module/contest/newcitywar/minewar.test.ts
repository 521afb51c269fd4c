/*
 * Plays the mine war through its views in a sandbox, from occupying a mine to the closing of the
 * screen. One client is entered once and shared, so `beforeEach` brings the war back to its start
 * and opens the map before each test. Tests then tap views, move time with `client.pass`, change
 * the stage with `goTo` and imitate the server with `push`, and check the views, the model or the
 * requests sent. Mine ids, names and amounts come from the sandbox's data, on which the expected
 * numbers depend.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { RankIds } from '@/common/rank/RankIds';
import type { TabList } from '@/common/tab/TabList';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { NewCityWarAddProView } from './NewCityWarAddProView';
import type { NewCityWarAddTimeView } from './NewCityWarAddTimeView';
import type { NewCityWarBuyView } from './NewCityWarBuyView';
import { NcwItemType } from './NewCityWarConst';
import type { NewCityWarEndView } from './NewCityWarEndView';
import type { NewCityWarOreView } from './NewCityWarOreView';
import type { NewCityWarRankView } from './NewCityWarRankView';
import type { NewCityWarView } from './NewCityWarView';

const playground = new Playground();
let client: Client;
let map: NewCityWarView;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
beforeEach(async () => {
  // Spies on the socket or the config would otherwise reach into the next test, as the client is
  // shared.
  vi.restoreAllMocks();
  client.App.ViewManager.closeScenceUi();
  // Going back to the unopened stage first makes the war start anew, even if the test before left
  // it running.
  await goTo('未开');
  await goTo('开战');
  client.App.ViewManager.open(ViewConst.NewCityWarMainView);
  map = await client.sees('NewCityWarView');
});
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.NewCityWar);
/**
 * Calls the handler directly, without a tap. Tabs count from 0, so 1 is the second one,
 * production.
 */
const chooseTab = (tabs: TabList, tab: number) => (tabs.onSelect as (tab: number) => void)(tab);

async function goTo(stage: string): Promise<void> {
  await playground.trouble(`stage?${new URLSearchParams({ contest: '矿脉之争', stage })}`);
  // The wait belongs to the change of stage, so that callers find it already in effect.
  await client.pass(1100);
}

async function tapMine(cell: NewCityWarView['item0']): Promise<NewCityWarOreView> {
  await client.pass(600);
  client.tap(cell);
  return client.sees('NewCityWarOreView');
}

/**
 * A body names just the fields that change, as `{ f: 23 }`; the tests count on the others keeping
 * their values.
 */
const push = (body: object) => client.tell(ProtoType.MINE_PUSH, body);

test('a mine is occupied, extended, protected and lost, also while another block is on show', async () => {
  client.tap(map.mzBtn);
  expect(client.toasts.at(-1)).toBe('你还没有占领矿脉');
  // Cells count from 0 and mines from 1, so `item2` of the first area is mine 3.
  client.tap((await tapMine(map.item2)).btn);
  await client.until(() => model().mid === 3);
  expect([map.foodItem.bar.labelDisplay.text, map.item2.addBtn.visible, map.item0.addBtn.visible]).toEqual([
    '7/20',
    true,
    false,
  ]);

  await client.pass(600);
  client.tap(map.item2.addBtn);
  const extension = await client.sees<NewCityWarAddTimeView>('NewCityWarAddTimeView');
  expect([client.isOpen('NewCityWarOreView'), extension.lb0.text]).toEqual([false, '0.5 小时']);
  client.tap(extension.btn);
  await client.until(() => extension.tipsLb.text === '还可延时 2 次');
  // The extension adds half an hour, 1800 seconds, to the 3600 there were.
  expect(map.item2.pb.maximum).toBe(5400);
  extension.closeSelf();

  await client.pass(600);
  client.tap(map.mzBtn);
  const protection = await client.sees<NewCityWarAddProView>('NewCityWarAddProView');
  // The warning has to follow the value both ways: 4 brings it up, and 2 takes it away again.
  protection.stepper.value = 4;
  expect(protection.warnLb.visible).toBe(true);
  protection.stepper.value = 2;
  expect(protection.warnLb.visible).toBe(false);
  client.tap(protection.btn);
  // Sent right after the tap and expected to be refused, so the protections left below show the
  // cost of the first request alone.
  const another = await client.applyFunc(ProtoType.MINE_ADD_FREE_TIME_REQ, 1);
  expect(another?.ok).toBe(false);
  await client.until(() => !protection.isShow());
  expect([map.item2.warLb.visible, model().protectionsLeft]).toEqual([true, 2]);

  await client.pass(600);
  client.tap(map.allereaBtn);
  expect([map.areaImg.height, map.addGrp.height]).toEqual([102, 90]);
  // Entries and lines alternate among the children, so index 2 is the second block, whose first
  // mine is 26.
  client.tap(map.addGrp.children[2]!);
  await client.until(() => map.item0.data === 26);
  // Mine 3 is no longer on the map here, yet its loss must still reach the player and the model.
  await goTo('矿脉被夺');
  await client.sees('CommonTipNewView');
  expect([model().mid, model().isOwn(model().m.get(3))]).toEqual([0, false]);
});

test('no second mine is paid for while the first is on its way', async () => {
  client.tap((await tapMine(map.item2)).btn);
  // The spy is set after the first tap, so that request isn't recorded, and the list below has to
  // be empty.
  const send = vi.spyOn(client.App.Socket, 'send');
  // Opened by its id, since mine 8 has no cell in the area on show. Nothing is awaited between the
  // two taps, so no answer can be handled in between.
  const second = client.App.ViewManager.open(ViewConst.NewCityWarOreView, 8) as NewCityWarOreView;
  client.skip(1000);
  client.tap(second.btn);
  expect(send.mock.calls.filter(([{ type }]) => type === ProtoType.MINE_OCCUPY_REQ)).toEqual([]);
  await client.until(() => model().mid === 3);
});

test('a holder is detected and beaten; allies and protected mines are spared', async () => {
  // The first bonus is active and the second isn't: the allies hold enough mines here for one
  // tier.
  expect([map.lb0.color, map.lb1.color]).toEqual([0x9fea56, 0xa0a09e]);
  for (const [cell, refusal] of [
    [map.item3, '不能挑战同盟的道友'],
    [map.item4, '这座矿脉正在免战'],
  ] as const) {
    const popup = await tapMine(cell);
    expect(popup.btn.currentState).toBe('grey');
    // A grey button still takes the tap: it answers with the reason, and the popup stays open.
    client.tap(popup.btn);
    expect([client.toasts.at(-1), popup.isShow()]).toEqual([refusal, true]);
    popup.closeSelf();
  }
  const popup = await tapMine(map.item1);
  expect(popup.btn.currentState).not.toBe('grey');
  const { NewcitywarConfig } = await import('./NewcitywarConfig');
  // One read of the setting gets a price that can't be paid; the second tap on the same button
  // meets the real one again.
  vi.spyOn(NewcitywarConfig, 'getInitValue').mockReturnValueOnce('1003:1000000000000');
  client.tap(popup.lookBtn);
  expect(client.toasts.at(-1)).toMatch('没有足够的');
  await client.pass(600);
  client.tap(popup.lookBtn);
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  // The label has no digit until the holder is detected, so the wait ends with the answer.
  await client.until(() => /\d/.test(popup.scLb.text));
  await client.pass(600);
  client.tap(popup.btn);
  await client.until(() => client.isOpen('FightBattle'));
  client.App.ViewManager.close(ViewConst.FightBattle);
  const result = await client.sees<CommResultView>('CommResultView');
  expect(result.descLb.text).toMatch(/击败 S3\..+，夺得赤金矿/);
  result.closeSelf();
  await client.applyFunc(ProtoType.MINE_MISSION_REWARD_REQ, 1);
  // Both tasks measure the same count, which has reached the first target but not the second.
  expect([model().mid, model().tasks[0]?.isClaimed, model().tasks[1]?.isClaimable]).toEqual([2, true, false]);
});

test('times run out under frequent pushes: one question for the yield, and the mine is free', async () => {
  const send = vi.spyOn(client.App.Socket, 'send');
  // Makes mine 1 the player's with 2500 left on one timer and 3000 on the other. The wait of 600
  // and ten steps of 400 make 4600, so both run out during the loop.
  push({ ocd: 2500, mid: 1, um: [{ ...model().m.get(1), tcd: 3000, fcd: 0 }] });
  const popup = await tapMine(map.item0);
  for (let step = 0; step < 10; step++) {
    // A push every 400 would hold off a timer that each push starts again, and would multiply
    // requests that each push sends.
    push({ f: step });
    await client.pass(400);
  }
  expect(send.mock.calls.filter(([{ type }]) => type === ProtoType.MINE_OUTPUT_REQ)).toHaveLength(1);
  expect([map.item0.nameLb.text, model().mid, popup.isShow()]).toEqual(['无主', 0, false]);
});

test('food is bought up to the capacity, and none above it', async () => {
  const open = async () => {
    client.App.ViewManager.open(ViewConst.NewCityWarBuyView, NcwItemType.grass);
    return client.sees<NewCityWarBuyView>('NewCityWarBuyView');
  };
  const first = await open();
  // Far more than fits: the purchase has to stop at the capacity of 20.
  first.stepper.value = 99;
  client.tap(first.buyBtn);
  await client.until(() => model().f === 20);
  // Food may stand above the capacity, and then a purchase must be refused instead of counting a
  // negative amount.
  push({ f: 23 });
  const second = await open();
  client.tap(second.buyBtn);
  expect([client.toasts.at(-1), second.isShow()]).toEqual(['粮草已满', true]);
});

test('food that was bought and is spent again is gone', async () => {
  await client.applyFunc(ProtoType.MINE_OCCUPY_REQ, 8);
  // Read after the first mine was paid for. The 5 bought next are what mine 13 costs, so the food
  // must end at this number again.
  const { f } = model();
  await client.applyFunc(ProtoType.MINE_BUY_FOOD_REQ, 5);
  await client.applyFunc(ProtoType.MINE_OCCUPY_REQ, 13);
  expect([model().mid, model().f]).toEqual([13, f]);
});

test('battle keys are bought with a count, until no more are sold', async () => {
  push({ k: 3 });
  client.tap(map.battleItem.addBtn);
  const dialog = await client.sees<NewCityWarBuyView>('NewCityWarBuyView');
  dialog.stepper.value = 2;
  client.tap(dialog.buyBtn);
  await client.until(() => model().bk === 2);
  expect(map.battleItem.bar.labelDisplay.text).toBe(`${model().k}/10`);
  // The count of purchases, not the keys in hand, is what closes the shop here.
  push({ bk: 10 });
  await client.pass(600);
  client.tap(map.battleItem.addBtn);
  expect([client.toasts.at(-1), client.isOpen('NewCityWarBuyView')]).toEqual(['购买次数已用完', false]);
});

test('who is not let in does not stay on an empty screen', async () => {
  client.App.ViewManager.closeScenceUi();
  await playground.trouble('refuse?at=MINE_ENTER_REQ');
  client.App.ViewManager.open(ViewConst.NewCityWarMainView);
  await client.until(() => !client.isOpen('NewCityWarMainView'));
});

test('who leaves and comes back at once is let in anew', async () => {
  const send = vi.spyOn(client.App.Socket, 'send');
  // Nothing is awaited in the loop, so the answers to one visit can arrive during the next. Each
  // visit must still send its own pair, the quit before the entry.
  for (let visit = 0; visit < 2; visit++) {
    client.App.ViewManager.close(ViewConst.NewCityWarMainView);
    client.App.ViewManager.open(ViewConst.NewCityWarMainView);
  }
  const { MINE_QUIT_REQ, MINE_ENTER_REQ } = ProtoType;
  expect(send.mock.calls.map(([{ type }]) => type)).toEqual([
    MINE_QUIT_REQ,
    MINE_ENTER_REQ,
    MINE_QUIT_REQ,
    MINE_ENTER_REQ,
  ]);
  await client.sees('NewCityWarView');
});

test('the tabs of the ranking work after a refusal', async () => {
  await playground.trouble('refuse?at=MINE_LOAD_RANK_REQ');
  client.tap(map.rankBtn);
  const ranking = await client.sees<NewCityWarRankView>('NewCityWarRankView');
  await client.pass(600);
  // That nobody is on it, the player neither, is the server's to say.
  expect([ranking.emptyLb, ranking.myPlaceLb].map(({ text }) => text)).toEqual(['', '']);
  chooseTab(ranking.tabList, 1);
  await client.until(() => ranking.list.items.length === 20);
  expect(ranking.valueLb.text).toBe('产量');

  const board = client.App.ControllerManager.getControllerModel(ControllerConst.Rank);
  // The model of the rankings is shared: when it turns to the arena, the open mine ranking must
  // keep its 20 rows.
  board.updateData({ tp: RankIds.ARENA });
  board.notify();
  expect(ranking.list.items.length).toBe(20);
  const look = () => client.applyFunc(ProtoType.MINE_LOAD_RANK_REQ, 1, 0, 9);
  // A mine ranking that arrives late must not fill the board, which belongs to the arena by now.
  client.tellLate(look, ProtoType.MINE_LOAD_RANK_RES, { as: [{ r: 1, js: 5 }] });
  expect([board.tp, board.getRankListDatas()]).toEqual([RankIds.ARENA, []]);
});

test('the screen follows the war to its end, into the next one, and closes with it', async () => {
  const popup = await tapMine(map.item2);
  await goTo('结束');
  const end = await client.sees<NewCityWarEndView>('NewCityWarEndView');
  expect([map.isShow(), popup.isShow()]).toEqual([false, false]);
  expect([end.list.items.length, end.timeLb.text]).toEqual([3, '周日22点 至 周一0点']);
  chooseTab(end.tabList, 1);
  expect([end.intLb.text, end.meRankLb.text]).toEqual(['产量', '']);
  // The place is empty right after the change of tab and is filled by the answer, hence the wait.
  await client.until(() => end.meRankLb.text === '我的名次：未上榜');
  const send = vi.spyOn(client.App.Socket, 'send');
  await goTo('开战');
  await client.sees('NewCityWarView');
  // The spy was set after the end of the first war, so this one request is the entry into the
  // next.
  expect(send.mock.calls.filter(([{ type }]) => type === ProtoType.MINE_ENTER_REQ)).toHaveLength(1);
  await goTo('未开');
  expect(client.isOpen('NewCityWarMainView')).toBe(false);
});
