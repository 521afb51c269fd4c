/*
 * Plays the melon-field event through a client in a `Playground`, partly with its replies and
 * partly with news fed straight into the event. The tests share this one client, and closing the
 * screens between them doesn't reset the event state. Their order therefore matters: the test of
 * the last miss needs the hunt that the first screen test has begun. Tests that write to the state
 * for their own ends mostly put a copy back.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommShopData } from '@/common/cell/CommShopItem';
import type { CommTaskItem, CommTaskItemData } from '@/common/label/CommTaskItem';
import { isSameCell } from '@/common/map/GridPos';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { Point } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import { isInRange, narrow, rangeOf, readCell } from './digRules';
import type { MelonCutPanel } from './MelonCutPanel';
import type { MelonEvent } from './MelonEvent';
import type { MelonFieldSummerGameView } from './MelonFieldSummerGameView';
import type { MelonSignInPanel } from './MelonSignInPanel';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * The main view is opened with the page's id as its argument, and the page is then looked up by
 * that id. The cast to `Page` isn't checked, so the caller must name the matching type.
 */
function open<Page>(page: ViewName): Page {
  client.App.ViewManager.open<number>(ViewConst.MelonFieldSummerMainView, ViewConst[page]);
  return client.App.ViewManager.getOpenView(ViewConst[page]) as Page;
}

const openHunt = () => open<MelonFieldSummerGameView>('MelonFieldSummerGameView');

/**
 * This needs a hunt under way with its cells laid out; otherwise `mole` is undefined in spite of
 * its type.
 */
function plots({ cells, event }: MelonFieldSummerGameView) {
  const mole = readCell(event.state.dishu);
  return {
    mole: cells.find(({ cell }) => isSameCell(cell, mole))!,
    misses: cells.filter(({ cell }) => !isSameCell(cell, mole)),
  };
}

test.each([
  [{ x: 0, y: 0 }, { minY: 1 }, 'down'],
  [{ x: 4, y: 3 }, { maxY: 2 }, 'up'],
  [{ x: 1, y: 2 }, { minX: 2 }, 'right'],
  [{ x: 3, y: 2 }, { maxX: 2 }, 'left'],
])('a miss at %o narrows one axis, rows first', (dug, changed, direction) => {
  // The mole is at column 2, row 2. The dig at 0,0 is off on both axes, yet only `minY` changes,
  // to 0 + 1; columns are narrowed only when the row is right.
  const range = { minX: 0, minY: 0, maxX: 4, maxY: 4 };
  expect(narrow(range, dug, { x: 2, y: 2 })).toEqual([{ ...range, ...changed }, direction]);
});

test('a miss is recorded and comes back with the screen; a catch begins a clean chapter', async () => {
  let view = openHunt();
  const { state, own } = view.event;
  client.tap(view.startBtn);
  // Nine cells are the 3 by 3 field of chapter 1.
  await client.until(() => view.cells.length === 9);
  // The delay keeps the first reply away until the second dig is made, so that two misses are on
  // their way at once.
  await playground.trouble('delay?at=YUEXIA_MOVE_REQ&milliseconds=500');
  const digs = state.step;
  // The farthest corner first, so that the field between it and the mole can still be dug in.
  const { mole, misses } = plots(view);
  const far = ({ cell }: { cell: Point }) => Math.abs(cell.y - mole.cell.y) + Math.abs(cell.x - mole.cell.x);
  // `sort` reorders `misses` itself, so the search for the second dig also goes from far to near.
  const [first] = misses.sort((one, other) => far(other) - far(one));
  client.tap(first!);
  // The range can be read right after the tap because `dig` writes the record before it waits for
  // the reply. It no longer holds the first cell, whose row or column has been cut off.
  const range = rangeOf(state.progress, 3);
  const second = misses.find(({ cell }) => isInRange(cell, range));
  client.tap(second!);
  expect(state.progress.melon).toBe([first, second].map((plot) => `${plot!.cell.x}:${plot!.cell.y}`).join());
  await client.until(() => state.step === digs - 2);
  expect(own.isFind).toBe(false);

  client.App.ViewManager.closeScenceUi();
  view = openHunt();
  expect(view.hintLb.text).toMatch(/^地鼠在更靠/);
  expect(plots(view).mole.bgImg.source).toBe('gtyx_img_dred_png');

  // A refused catch must leave the chapter as it is and free the field again, so that the same
  // mole can be tapped once more.
  await playground.trouble('refuse?at=YUEXIA_MOVE_REQ');
  client.tap(plots(view).mole);
  await client.until(() => !own.isFind);
  expect(state.cur).toBe(1);

  client.tap(plots(view).mole);
  await client.until(() => state.cur === 2 && !own.isFind);
  expect(state.progress).toEqual({ pos: '', melon: '', text: '' });
  expect(view.cells.map(({ bgImg }) => bgImg.source)).not.toContain('gtyx_img_dred_png');
});

test('the digs of a field are forgotten with it, also when the catch is heard of too late', () => {
  const { event } = openHunt();
  // A shallow copy will do, since a dig puts a new record in `progress` instead of changing the
  // old one.
  const before = { ...event.state };
  event.updateData({ cur: 1, catchs: 1, progress: '0,1,2,2|0:0|下' });
  // An empty record within the same chapter must not wipe the digs; only the change to chapter 2
  // below does.
  event.updateData({ step: 4, progress: '' });
  expect(event.state.progress.melon).toBe('0:0');
  event.updateData({ cur: 2, catchs: 2, progress: '' });
  expect(event.state.progress).toEqual({ pos: '', melon: '', text: '' });
  Object.assign(event.state, before);
});

test('the record that comes back with a miss takes no later dig away', () => {
  const { event } = openHunt();
  const { state, own } = event;
  const before = { ...state };
  event.updateData({ cur: 1, progress: '0,1,2,2|0:0,1:0|下' });
  // Two misses are still unanswered, so the record in the first reply, which has one cell, is
  // older than the local one with two.
  own.waiting = 2;
  event.updateData({ progress: '0,1,2,2|0:0|下' }, {}, ProtoType.YUEXIA_MOVE_RES);
  expect(state.progress.melon).toBe('0:0,1:0');
  own.waiting = 0;
  Object.assign(state, before);
});

test('no dig follows the last miss, though another is on its way; it is sent without a record even after closing', async () => {
  const view = openHunt();
  const { event } = view;
  const ask = vi.spyOn(event, 'applyFunc').mockImplementation(async () => {
    // The taps that follow come before the reply.
    await Promise.resolve();
    const step = event.state.step - 1;
    event.updateData(step ? { step } : { cur: 0, step });
    return { ok: true, lost: false, state: 200, body: { ob: [{ k: 1002, v: 1 }] } };
  });
  // With 2 digs left, the first miss is sent at once and makes `waiting` 1. For the next one 2 - 1
  // leaves 1, so it counts as the last miss and brings the mole out, which blocks the remaining
  // taps.
  event.state.step = 2;
  const { mole, misses } = plots(view);
  for (const plot of [...misses, mole]) client.tap(plot);
  client.App.ViewManager.closeScenceUi();
  // This stops just short of the 3000 milliseconds for which the mole is shown, so only the first
  // miss has been sent.
  await client.pass(2900);
  expect(ask).toHaveBeenCalledTimes(1);
  await client.until(() => client.isOpen('CommResultView'));
  const { x, y } = misses[0]!.cell;
  // The first request carries the written record as its last argument. The one for the last miss
  // has only the cell, and `toEqual` would fail on a third argument.
  expect(ask.mock.calls).toEqual([
    [ProtoType.YUEXIA_MOVE_REQ, `${x},${y}`, expect.any(String)],
    [ProtoType.YUEXIA_MOVE_REQ, expect.any(String)],
  ]);
  ask.mockRestore();
});

test('a miss that is answered late takes neither the mole away that is out by then, nor the digs', () => {
  const { event } = openHunt();
  const { state, own } = event;
  const before = { ...state };
  const mole = { isCaught: true, isSent: true };
  event.updateData({ cur: 1, progress: '0,1,2,2|0:0|下' });
  // One miss is unanswered while a caught mole is already out and sent. The reply that follows
  // must be counted as the miss's, not as the catch's.
  Object.assign(own, { waiting: 1, mole });
  event.updateData({ step: 4 }, {}, ProtoType.YUEXIA_MOVE_RES);
  expect([own.mole, state.progress.melon]).toEqual([mole, '0:0']);
  Object.assign(own, { waiting: 0, mole: undefined });
  Object.assign(state, before);
});

test('the reward for all moles caught is claimed from its own list', async () => {
  const view = openHunt();
  client.tap(view.rewardBtn);
  const { itemList } = client.App.ViewManager.getOpenView<BaseView & { panel: RowsPanel }>(
    ViewConst.DuanWuTotalView,
  )!.panel;
  await client.pass(100);
  client.tap((itemList.cellAt(0) as CommTaskItem).getBtn);
  await client.until(() => view.event.state.digletts.length > 0);
  // `gets` belongs to the draw totals and must stay empty, which shows that the claim went to the
  // list of moles.
  expect(view.event.state).toMatchObject({ digletts: [1], gets: [] });
  expect((itemList.items.items.at(-1) as CommTaskItemData).isReceive).toBe(true);
});

test('the calendar goes back to the latest day that is not taken', async () => {
  const { panel, event } = open<{ panel: MelonSignInPanel; event: MelonEvent }>('MelonFieldSummerLoginView');
  expect(panel.day).toBe(3);
  client.App.ViewManager.close(ViewConst.OfflineEarn);
  await client.pass(1000);
  client.touch(panel.getBtn);
  // What else is new of the event may come before the reply.
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: event.id, consume: 300 });
  await client.until(() => event.state.loginTake.includes(3));
  // Day 2 was missed, so its cost is now shown.
  expect([panel.day, panel.costIT.visible]).toEqual([2, true]);
  // Tapping on doesn't pay for the missed day.
  for (let tap = 0; tap < 3; tap++) {
    expect(client.touch(panel.getBtn)).toBe(false);
    await client.pass(500);
  }
});

test('a draw cuts the melon, which stays cut', async () => {
  const { panel, event } = open<{ panel: MelonCutPanel; event: MelonEvent }>('MelonFieldSummerBurstView');
  client.tap(panel.oneBtn.btn);
  await client.until(() => client.isOpen('CommDrawResultView'));
  // The notice makes the panel draw itself again, which must not bring the whole melon back.
  event.notify();
  expect([panel.heroImg.source, panel.oneBtn.btn.enabled]).toEqual(['gtyx_img_gua2_png', true]);
});

test('a mole that is out when the next run begins is no dig in that one', async () => {
  const view = openHunt();
  const { event } = view;
  // The mole is put in the first cell, so the tap on `cells[0]` is a catch and starts the wait in
  // `showMole`.
  event.updateData({ cur: 1, step: 5, dishu: '0,0' });
  event.notify();
  await client.pass(100);
  const ask = vi.spyOn(event, 'applyFunc');
  client.tap(view.cells[0]!);
  expect(event.own.isFind).toBe(true);
  client.tell(ProtoType.ACTIVITY_END_PUSH, { id: event.id });
  client.tell(ProtoType.ACTIVITY_START_PUSH, { id: event.id, rs: 5000, parVer: 2 });
  // This outlasts the 3000 milliseconds of the wait. `showMole` then finds that its mole is no
  // longer the event's and returns before sending, so the new run gets no request and `isFind` has
  // to be false without its help.
  await client.pass(3500);
  expect([ask.mock.calls, event.own.isFind, event.state.cur]).toEqual([[], false, 0]);
  ask.mockRestore();
});

test('a row of the shop sells out by its number, whatever the kind of its limit', async () => {
  const { MelonFieldSummerConfig } = await import('./MelonFieldSummerConfig');
  const { event } = openHunt();
  const row = { reward: '1001:1', dedicate: '1002:1', paramver: event.actData!.parVer };
  const kinds = [
    { type: 1, num: 1 },
    { type: 2, num: 0 },
    { type: 2, num: 1 },
    { type: 4, num: -1 },
    { type: 2, num: 2 },
  ];
  const rows = kinds.map((kind, place) => [place + 1, { ...row, ...kind, id: place + 1 }]);
  MelonFieldSummerConfig.store.fill({ summer_store: Object.fromEntries(rows) });
  // One of each row is bought. The two rows with number 1 are used up, the one with 2 has one
  // left, and 0 and -1 set no limit.
  event.state.stores = { 1: 1, 2: 1, 3: 1, 4: 1, 5: 1 };
  client.App.ViewManager.open(ViewConst.MelonFieldSummerShopView);
  const { panel } = client.viewOf<{ panel: RowsPanel }>('MelonFieldSummerShopView');
  const shown = panel.itemList.items.items as CommShopData[];
  // Sold-out rows go to the end, so the order here isn't that of `kinds`.
  expect(shown.map(({ isSellOut }) => isSellOut)).toEqual([false, false, false, true, true]);
});
