/*
 * Plays three festival events through their real pages against a sandbox: `open` brings up a page,
 * taps and touches act on it, and `watch` tells which requests went out. One client serves the
 * whole run, so claims, points and turns carry over from test to test, and several tests compare
 * with a value read at their start. Views are closed before each test and spies undone after it.
 * Waiting is done by `client.until` for a condition and by `client.pass` for a span of time.
 */
import { type Container, FederatedPointerEvent } from 'pixi.js';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { CommShopData } from '@/common/cell/CommShopItem';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { SignInPanel } from '@/common/pages/SignInPanel';
import type { RankBoardView } from '@/common/rank/RankBoardView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { Yuanxiao2048View } from './lantern/Yuanxiao2048View';
import type { YuanxiaoCdmMidiView } from './lantern/YuanxiaoCdmMidiView';
import type { YuanxiaoCdmView } from './lantern/YuanxiaoCdmView';
import type { GiftCell } from './lantern/YuanxiaoGiftItem';
import type { YuanxiaoGiftView } from './lantern/YuanxiaoGiftView';
import type { YuanxiaoView } from './lantern/YuanxiaoView';
import type { NydActHotpotFoodItem } from './nydact/NydActHotpotFoodItem';
import type { NydActHotpotView } from './nydact/NydActHotpotView';
import type { NydActTurntableSelView } from './nydact/NydActTurntableSelView';
import type { NydActTurntableView } from './nydact/NydActTurntableView';
import type { WarmActGameView } from './winter/WarmActGameView';
import type { WarmActSnowmanView } from './winter/WarmActSnowmanView';

type Name = 'WarmAct' | 'Yuanxiao' | 'NydAct';
type Page<Panel> = BaseView & { panel: Panel };

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  const { switchEvent } = await import('@sandbox/events');
  // The lantern event has to be on before the client enters.
  switchEvent(ActivityIds.Yuanxiao, true);
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
// Brings back `Math.random`, `isEnd` and `applyFunc`, which would otherwise stay replaced for the
// tests that follow on the same client.
afterEach(() => void vi.restoreAllMocks());
afterAll(() => playground.close());

const eventOf = <Of extends Name>(name: Of) =>
  client.App.ControllerManager.getControllerModel(ControllerConst[name]);
const result = () => client.until(() => client.App.ViewManager.isOpen(ViewConst.CommResultView));

/** The lantern event's pages by the lanterns that lead to them. */
const LANTERNS = {
  '2048': 'bty0Img',
  Cdm: 'cdm0Img',
  Task: 'fld0Img',
  Gift: 'yxl0Img',
  Login: 'nyx0Img',
} as const;

/**
 * The lantern event is entered as a player would, by its hub and the lantern of the page, while
 * the other two get the page as an argument of their main view. The result is empty if the page
 * didn't open, which the test of the ended event relies on.
 */
function open<View extends BaseView>(name: Name, page: string): View {
  const view = `${name}${page}View` as ViewName;
  const screens = client.App.ViewManager;
  if (name === 'Yuanxiao') {
    screens.open(ViewConst.YuanxiaoView);
    client.tap(client.viewOf<YuanxiaoView>('YuanxiaoView')[LANTERNS[page as keyof typeof LANTERNS]]);
  } else screens.open<number>(ViewConst[`${name}MainView`], ViewConst[view]);
  return client.viewOf<View>(view);
}

/** Gives the arguments with which a request is made from now on. */
function watch(name: Name): (id: number) => unknown[][] {
  // The spy still lets requests through. The list is filtered on each call, so it holds what was
  // sent up to then: `[[true]]` is one request with one argument, `[[]]` one without any, and `[]`
  // none.
  const ask = vi.spyOn(eventOf(name), 'applyFunc');
  return (id) => ask.mock.calls.filter(([asked]) => asked === id).map(([, ...args]) => args);
}

function touch(part: Container, kind: string, x = 0, y = 0): void {
  const touched = new FederatedPointerEvent(undefined as never);
  // The place is given in the part's own coordinates and turned into global ones, which is what
  // the pages read from a touch.
  touched.global.copyFrom(part.toGlobal({ x, y }));
  part.emit(kind as 'pointerdown', touched);
}

const firstRow = <Row>({ panel }: Page<RowsPanel>) => panel.itemList.items.items[0] as Row;

test('the hubs of winter and the new year open on the tab in the place that is asked for', () => {
  for (const [name, place, page] of [
    ['WarmAct', 2, 'WarmActGameView'],
    ['WarmAct', 5, 'WarmActSnowmanView'],
    ['NydAct', 3, 'NydActTurntableView'],
  ] as const) {
    client.App.ViewManager.open<number>(ViewConst[`${name}MainView`], ActivityIds[name], place);
    expect(client.isOpen(page)).toBe(true);
  }
});

test.each<Name>(['WarmAct', 'Yuanxiao', 'NydAct'])(
  '%s: days are claimed and made up for, a task is claimed',
  async (name) => {
    const { state } = eventOf(name);
    const { panel } = open<Page<SignInPanel>>(name, 'Login');
    expect(panel.day).toBe(3);
    client.tap(panel.getBtn);
    await client.until(() => panel.day === 1);
    panel.select(4);
    expect([panel.getBtn.label, panel.getBtn.enabled]).toEqual(['未到时间', false]);
    panel.select(2);
    // The push arrives while a missed day is chosen, and the button must still offer to make up
    // for it, at a price.
    client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: eventOf(name).id, consume: 300, c: 300 });
    expect([panel.getBtn.label, panel.costIT.visible]).toEqual(['补签', true]);
    client.tap(panel.getBtn);
    await client.until(() => state.loginTake.length === 3);

    const tasks = open<Page<RowsPanel>>(name, 'Task');
    firstRow<CommTaskItemData>(tasks).callback?.();
    await client.until(() => state.takes.length === 1);
    // Read anew, since the claim changes what stands in the first row.
    expect(firstRow<CommTaskItemData>(tasks).needMax).toBe(680);
  },
);

test('snowflakes are caught by the arrows, and the game is settled with its hearts', async () => {
  const view = open<WarmActGameView>('WarmAct', 'Game');
  const sent = watch('WarmAct');
  // A fixed 0 makes each game run the same way, so the exact position and counts below can be
  // expected.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  client.tap(view.lobby.startBtn);
  await client.until(() => view.game.isPlaying);
  // Right is pressed and let go while left is still held, so the head has to go on to the left: it
  // is at 280 after 300 ms and reaches 0 in the end.
  touch(view.leftBtn, 'pointerdown');
  touch(view.rightBtn, 'pointerdown');
  touch(view.rightBtn, 'pointerup');
  await client.pass(300);
  expect(view.headGp.x).toBe(280);
  touch(view.leftBtn, 'pointerup');
  touch(view.leftBtn, 'pointerdown');
  await result();
  expect([view.headGp.x, view.hp, view.getXuehua, view.snow.size]).toEqual([0, 0, 6, 0]);
  expect(sent(ProtoType.WINTER_SAVETEMPDATA_REQ)[0]).toEqual([0]);
  // No heart is left to count, so six snowflakes at 3 points bring 18, and 30 less `gameTime` is
  // added.
  expect(sent(ProtoType.WINTER_SETTLE_REQ)).toEqual([[30 - view.gameTime + 6 * 3]]);
});

test('after a refused settlement the tab is ready when it is opened again; leaving it counts no hearts', async () => {
  let view = open<WarmActGameView>('WarmAct', 'Game');
  const sent = watch('WarmAct');
  vi.spyOn(Math, 'random').mockReturnValue(0);
  // Makes the sandbox refuse the settlement, so the page has to return to idle without a result.
  await playground.trouble('refuse?at=WINTER_SETTLE_REQ');
  client.tap(view.lobby.startBtn);
  await client.until(() => view.game.isPlaying);
  await client.until(() => view.game.phase === 'idle');
  await client.pass(500);
  client.App.ViewManager.closeScenceUi();
  view = open<WarmActGameView>('WarmAct', 'Game');
  client.tap(view.lobby.startBtn);
  await client.until(() => view.game.isUnderWay);
  client.App.ViewManager.closeScenceUi();
  // The game that ran to its end reports 60, which is 30 and three hearts at 10 each. The one that
  // was left at once reports 0, although its hearts were whole.
  expect(sent(ProtoType.WINTER_SETTLE_REQ)).toEqual([[30 + 3 * 10], [0]]);
});

test('the snowman grows, its stages are claimed, and after the end the event opens on its shop', async () => {
  const view = open<WarmActSnowmanView>('WarmAct', 'Snowman');
  const sent = watch('WarmAct');
  const { state } = view.event;
  // The place of the chosen material, or -1 if none is. It is looked up on each call because
  // claiming a box refreshes the page, and the choice has to outlast that.
  const chosen = () =>
    (view.materialList.items.items as { isSel: boolean }[]).findIndex(({ isSel }) => isSel);
  client.tap(view.allBtn);
  view.materialList.emit('itemtap', { index: 2 });
  await client.until(() => view.takeBtn.enabled);
  const [firstBox] = view.boxBar.boxesGp.children;
  client.tap(firstBox!);
  await client.until(() => state.alls.length > 0);
  expect([state.alls, chosen()]).toEqual([[1], 2]);
  // The stage is claimed by now, so this tap only shows its rewards; the single `WINTER_ALLS_REQ`
  // expected further down confirms it.
  client.tap(firstBox!);
  expect(client.App.ViewManager.isOpen(ViewConst.RewardShow)).toBe(true);
  for (let place = 1; !view.takeBtn.enabled; place++) {
    // Kept before the tap, so that the wait ends only when this material has made the snowman
    // grow. The loop goes through the materials until the last reward can be taken.
    const built = state.snowman;
    view.materialList.emit('itemtap', { index: place });
    await client.pass(700);
    client.tap(view.allBtn);
    await client.until(() => state.snowman > built);
  }
  client.tap(view.takeBtn);
  await client.until(() => state.alls.length > 1);
  expect([sent(ProtoType.WINTER_ALLS_REQ), view.takeBtn.enabled]).toEqual([[[1]], false]);
  // Once the event is over its game can't be opened, and the shop comes up in its place.
  vi.spyOn(view.event, 'isEnd').mockReturnValue(true);
  expect(open('WarmAct', 'Game')).toBeFalsy();
  expect(firstRow<CommShopData>(client.viewOf('WarmActShopView')).title).toBeTruthy();
});

test('tiles are swiped to a score, each swipe is reported, and the points buy something', async () => {
  const view = open<Yuanxiao2048View>('Yuanxiao', '2048');
  const sent = watch('Yuanxiao');
  const { state } = view.event;
  const before = state.currPoints;
  view.tiles[5] = { id: 1, was: 1, aniList: [] };
  client.tap(view.startBtn);
  await client.until(() => view.game.isPlaying);
  expect(view.timeBl.text).toBe('60');
  for (let turn = 0; view.game.isPlaying; turn++) {
    touch(view.touchGp, 'pointerdown', 300, 300);
    // The swipes go right, down, left and up in turn, each 99 long from the same point, until the
    // time is up.
    touch(view.touchGp, 'pointerup', 300 + [99, 0, -99, 0][turn % 4]!, 300 + [0, 99, 0, -99][turn % 4]!);
    await client.pass(1500);
  }
  await result();
  // Each settle request carries only the points of its own swipe, so their sum must be what the
  // balance has grown by.
  const score = sent(ProtoType.YUANXIAO_SETTLE_REQ).reduce((sum, [point]) => sum + Number(point), 0);
  expect(score).toBeGreaterThan(0);
  expect(state.currPoints).toBe(before + score);
  client.App.ViewManager.closeScenceUi();
  // Read after the page has closed, so it also shows that closing sends no second end.
  expect([sent(ProtoType.YUANXIAO_START_REQ), sent(ProtoType.YUANXIAO_END_REQ)]).toEqual([[[true]], [[]]]);

  client.App.ViewManager.open(ViewConst.YuanxiaoShopView);
  (
    client.viewOf<Page<RowsPanel>>('YuanxiaoShopView').panel.itemList.items.items[2] as CommShopData
  ).callback?.();
  client.tap(client.viewOf<BaseView & { buyBtn: Container }>('NewyearExchangeBuyView').buyBtn);
  // The purchase takes 200 points off what the game has left.
  await client.until(() => state.currPoints === before + score - 200);
});

test('an answer is sent as typed, its lantern goes out, and new riddles light it again', async () => {
  const view = open<YuanxiaoCdmView>('Yuanxiao', 'Cdm');
  const sent = watch('Yuanxiao');
  client.tap(view.gp0);
  const popup = client.viewOf<YuanxiaoCdmMidiView>('YuanxiaoCdmMidiView');
  // Tapped before anything is typed. The one request expected below shows that this sent nothing.
  client.tap(popup.btmBtn.btn);
  // The leading space and the tag must reach the request unchanged, neither trimmed nor escaped.
  popup.input.text = ' <b>告';
  client.tap(popup.btmBtn.btn);
  await result();
  expect(sent(ProtoType.YUANXIAO_GUESS_REQ)).toEqual([[true, 10, ' <b>告']]);
  expect([view.gp0.visible, view.gp1.visible]).toEqual([false, true]);
  client.tap(view.btmBtn.btn);
  await client.until(() => view.gp0.visible);
  // Tapping on doesn't pay for yet other riddles.
  expect(client.touch(view.btmBtn.btn)).toBe(false);
  // Nine slots with one child each: a lantern that is lit again must not be laid over an old one.
  expect(view.lanternGp.children.map((slot) => slot.children.length)).toEqual(Array(9).fill(1));
});

test('a lantern pack that is sold out goes to the end', async () => {
  const { itemList } = open<YuanxiaoGiftView>('Yuanxiao', 'Gift');
  // Looks the cell up on each call, because the pack moves from the first place to the last once
  // it is sold out.
  const cell = (place: number) => itemList.items.items.at(place) as GiftCell;
  cell(0).callback?.();
  await client.until(() => cell(-1).isSellOut);
  expect(cell(-1).conf.name).toBe('每日特惠');
});

test('the turntable waits for its centre prize, stops on what is won, and shows a won centre too', async () => {
  // Until a centre prize is chosen the wheel can't be turned and `item8` stays hidden.
  const view = open<NydActTurntableView>('NydAct', 'Turntable');
  expect([view.turnBtn.enabled, view.item8.visible]).toEqual([false, false]);
  client.App.ViewManager.open(ViewConst.NydActTurntableSelView);
  const choice = client.viewOf<NydActTurntableSelView>('NydActTurntableSelView');
  choice.itemList.emit('itemtap', { index: 1 });
  client.tap(choice.okBtn);
  await client.until(() => view.item8.visible && !choice.isShow());
  expect(view.turnBtn.children.at(-1)?.name).toBe('fatxan_mc_txtx');
  const random = vi.spyOn(Math, 'random');
  // The chance decides the prize: 0.7 wins 7 and 0.999 wins 10. Prize 7 must light place 6, while
  // for 10 only the prize itself is checked.
  for (const [chance, did] of [
    [0.7, 7],
    [0.999, 10],
  ] as const) {
    random.mockReturnValue(chance);
    client.tap(view.turnBtn);
    await result();
    expect(view.event.state.did).toBe(did);
    if (did === 7) expect(view.lit).toBe(6);
    // The result has to be closed before the next turn, as `result` would otherwise find the old
    // one still open and return at once.
    client.App.ViewManager.close(ViewConst.CommResultView);
    await client.pass(300);
  }
  expect(view.tipLb.text).toContain('7');
});

test('what is recharged brings turns, and the ring is laid out anew when all of it is won', async () => {
  const { state } = eventOf('NydAct');
  const turns = state.ts;
  // The recharge comes first because each draw below uses up a turn.
  await payAtOnce();
  await (await import('@/common/products')).buyProduct(5);
  await client.until(() => state.ts >= turns + 10);
  const undrawn = () => Object.values(state.pm).filter((isDrawn) => !isDrawn).length;
  // The count is taken once, at the start. The last draw lays out a new ring, so asking again
  // would give 8 instead of 0 and the loop would go on.
  for (let left = undrawn(); left; left--) await client.applyFunc(ProtoType.YUANDAN_DRAW_REQ);
  expect([Object.keys(state.pm).length, undrawn()]).toEqual([8, 8]);
});

test('foods are tapped for their points, once each, and their spots come free', async () => {
  const view = open<NydActHotpotView>('NydAct', 'Hotpot');
  // The server may leave out how long the event still runs, and refuses by itself what is late.
  const isEnd = vi.spyOn(view.event, 'isEnd').mockReturnValue(true);
  const sent = watch('NydAct');
  let points = 0;
  client.tap(view.lobby.startBtn);
  await client.until(() => view.game.isPlaying);
  isEnd.mockRestore();
  while (view.game.isPlaying) {
    // Goes through a copy, since a tapped food moves to the end of the children and would upset a
    // loop over the list itself.
    for (const food of [...view.foodGp.children] as NydActHotpotFoodItem[]) {
      // A hidden icon marks a food that was tapped before. It is tapped again without adding to
      // `points`, so a food that counted twice would break the total below.
      if (!food.iconImg.visible) client.tap(food.tapGp);
      else if (food.integral > 0) {
        points += food.integral;
        client.tap(food.tapGp);
        // Its points rise in front of the others.
        expect(view.foodGp.children.at(-1)).toBe(food);
      }
    }
    await client.pass(500);
  }
  await result();
  expect(points).toBeGreaterThan(50);
  // The whole game is reported in one request, and all nine spots must be free again.
  expect([sent(ProtoType.YUANDAN_HOTPOTREWARD_REQ), view.pos.length]).toEqual([[[points]], 9]);

  client.App.ViewManager.open(ViewConst.NydActRankMainView);
  const { myValueLb } = client.viewOf<RankBoardView>('NydActRankMainView');
  // The ranking has to show the same points that were sent.
  await client.until(() => myValueLb.text === `火锅积分：${points}`);
});

test('the ranking shows its rewards by places', async () => {
  client.App.ViewManager.open(ViewConst.NydActRankMainView);
  const view = client.viewOf<RankBoardView>('NydActRankMainView');
  await client.until(() => view.list.items.items.length > 0);
  // Chooses the second tab, the one with the rewards; the event carries both the row and its
  // index, as a real tap on the list would.
  view.tabList.list.emit('itemtap', { item: view.tabList.list.items.items[1], index: 1 });
  const rows = view.list.items.items as { txt: object }[];
  // The texts are objects, so they are turned into strings before they are compared. A single
  // place reads as one number, a group as a span.
  expect(rows.map(({ txt }) => String(txt))).toEqual(['第1名', '第2-3名', '第4-10名', '第11-50名']);
});
