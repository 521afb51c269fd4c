/*
 * Plays both equinox events through one client that is entered once and shared by the tests, so
 * progress on the server side carries over from one test to the next. Most tests open a tab of the
 * main view, press its buttons, and wait until the answer has reached the event's state or the
 * screen. The order therefore matters: the last test ends VernalEquinox, and those that need it
 * running stand before it. The first test alone needs no client and checks taskChain by itself.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { AwardState } from '@/common/activity/AwardState';
import type { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import type { CommTaskItem, CommTaskItemData } from '@/common/label/CommTaskItem';
import type { PrizePanel } from '@/common/pages/PrizePanel';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { LuckDrawView } from './LuckDrawView';
import { taskChain } from './taskChain';
import type { TaskNode } from './WomanActTaskItem';

const { HAVE_GOT, CAN_GET, CANNOT_GET } = AwardState;

const playground = new Playground();
let client: Client;
beforeAll(async () => {
  client = await playground.enter();
});
// Open windows go before each test, but the client and the state of its events stay.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const eventOf = (name: 'VernalEquinox' | 'WomanAct') =>
  client.App.ControllerManager.getControllerModel(ControllerConst[name]);

test('only the first unclaimed task of the chain can be claimed', () => {
  // Sorted by number the ids run 2, 9, 10, 11. Task 2 has its g and counts as claimed, 9 is the
  // first without it and is finished, and 10 is finished but has to wait. Task 11 shows that even
  // a set g does not count behind the first open task.
  const records = [
    { id: 10, f: 1 },
    { id: 9, f: 1 },
    { id: 2, f: 1, g: 1 },
    { id: 11, f: 1, g: 1 },
  ];
  expect(taskChain(records).map(({ receive }) => receive)).toEqual([
    HAVE_GOT,
    CAN_GET,
    CANNOT_GET,
    CANNOT_GET,
  ]);
});

test('a fight elsewhere counts for the tasks', async () => {
  // Progress of task 4 in either event; undefined if the event has no such record yet.
  const fightsIn = (name: 'VernalEquinox' | 'Yuandan') =>
    client.App.ControllerManager.getControllerModel(ControllerConst[name]).own.tasks.find(
      ({ id }) => id === 4,
    )?.p;
  const before = fightsIn('VernalEquinox')!;
  void client.App.ControllerManager.applyFunc(ControllerConst.Arena, ProtoType.COMPETITIVE_MATCH_REQ);
  // One fight has to raise both events. The count of VernalEquinox is the base for Yuandan too, so
  // both must start from the same number.
  await client.until(() => fightsIn('VernalEquinox') === before + 1 && fightsIn('Yuandan') === before + 1);
});

test('the holder of the blessing earns by the time, and goes when it is over', async () => {
  const { own } = eventOf('VernalEquinox');
  client.App.ViewManager.open<number>(ViewConst.VernalEquinoxMainView);
  const view = client.viewOf<LuckDrawView>('VernalEquinoxLuckDrawView');
  expect([view.holderGp.visible, view.rewardIC.textLb.text]).toEqual([true, '2']);
  // Opened anew while it is open, the page counts on.
  client.App.ViewManager.open<number>(ViewConst.VernalEquinoxLuckDrawView);
  // Whoever receives it next has earned nothing yet.
  own.holder!.since += 1_300_000;
  // The start now lies 1,300,000 ms, or 21 minutes 40 seconds, later, so the time held shrinks and
  // the earnings drop from 2 to 0. Since own is changed by hand and no message arrives, the page
  // is refreshed by hand as well.
  view.refresh();
  expect(view.rewardIC.textLb.text).toBe('0');
  // Together with the shift above, the start is now 2,300,000 ms earlier than at first, which is
  // past the end of the blessing. No refresh follows: the open page has to notice this by itself.
  own.holder!.since -= 3_600_000;
  await client.until(() => !view.holderGp.visible);
  expect([own.holder, view.nameLb.text]).toEqual([undefined, '虚位以待']);
});

describe.each(['VernalEquinox', 'WomanAct'] as const)('%s', (name) => {
  // Tab 1 is the draw, 2 the packs, and 3 the tasks with the tiers.
  const openTab = (tab: number) =>
    client.App.ViewManager.open<number>(ViewConst[eventOf(name).look.views.main], tab);

  test('a wish is made and drawn for; a refused draw gives the buttons back', async () => {
    const { look, state } = eventOf(name);
    openTab(1);
    const view = client.viewOf<LuckDrawView>(look.views.luckDraw);
    client.tap(view.selectGp.visible ? view.selectGp : view.wishLb);
    client.tap(client.viewOf<{ panel: PrizePanel }>(look.views.wish).panel.chooseBtn);
    // Index 0 is a real wish, the first entry, on which the list opens; it must not be taken for
    // no wish.
    await client.until(() => state.hidx === 0);
    expect([client.isOpen(look.views.wish), view.chanceLb.text]).toEqual([true, '概率 5%']);
    // Choosing leaves the wish list open, so the test has to close it.
    client.App.ViewManager.close(ViewConst[look.views.wish]);

    await playground.trouble(`refuse?at=${look.prefix}_LOTTERY_REQ`);
    view.ic1Btn.data.backcall?.();
    // Pressing the first button locks the second as well, so that no other draw can start before
    // the answer.
    expect(view.ic2Btn.btn.enabled).toBe(false);
    await client.until(() => view.ic2Btn.btn.enabled);
    // The refused draw has not been counted.
    expect(state.total).toBe(12);

    view.ic1Btn.data.backcall?.();
    await client.until(() => view.effectGrp.visible);
    client.draw();
    // The answer is already there, but the result is held back until the effect has played.
    expect(client.isOpen('CommDrawResultView')).toBe(false);
    await client.until(() => client.isOpen('CommDrawResultView'));
    expect([state.total, view.effectGrp.visible]).toEqual([13, false]);
    client.App.ViewManager.close(ViewConst.CommDrawResultView);
  });

  test('a pack is bought, and the chain moves on with each claim', async () => {
    const { look, state } = eventOf(name);
    openTab(2);
    const rowsOf = (page: ViewName) =>
      client.viewOf<{ panel: RowsPanel }>(page).panel.itemList.items.items as TaskNode[];
    // A missing row would make this call do nothing, and the wait below would then fail.
    rowsOf(look.views.gift)[0]?.callback();
    await client.until(() => state.gifts[1] === 1);

    openTab(3);
    // Leaves the task page on its second inner tab. After the way over the packs and back, the
    // rows read below have to be those of the chain again.
    client.viewOf<{ panel: RowsPanel }>(look.views.task).panel.select(1);
    openTab(2);
    openTab(3);
    // The second task cannot be claimed yet, so a tap opens the reward window instead of sending a
    // request.
    rowsOf(look.views.task)[1]?.callback();
    expect(client.isOpen('ArenaRewardTips')).toBe(true);
    rowsOf(look.views.task)[0]?.callback();
    await client.until(() => rowsOf(look.views.task)[0]?.receive === HAVE_GOT);
    // Claiming the first task is all it takes to free the second, which was finished before.
    expect(rowsOf(look.views.task)[1]?.receive).toBe(CAN_GET);
    expect(rowsOf(look.views.task).at(-1)?.progress.toString()).toContain('20/60');
  });

  test('each tier of what was recharged and spent is claimed once', async () => {
    const { look, state } = eventOf(name);
    openTab(3);
    const { panel } = client.viewOf<{ panel: RowsPanel }>(look.views.task);
    for (const [place, taken] of [
      [1, 'rechargeTake'],
      [2, 'consumeTake'],
    ] as const) {
      panel.select(place);
      // The rows are kept from before the claim, to compare the new order with them.
      const [first, ...others] = panel.itemList.items.items as CommTaskItemData[];
      await client.pass(300);
      client.tap((panel.itemList.cellAt(0) as CommTaskItem).getBtn);
      await client.until(() => state[taken].length);
      const rows = panel.itemList.items.items as CommTaskItemData[];
      // The claimed tier moves to the end and is the only one marked: rows A, B, C become B, C, A.
      expect(rows.map(({ event, isReceive }) => [String(event), isReceive ?? false])).toEqual(
        [...others, first!].map((row) => [String(row.event), row === first]),
      );
    }
  });
});

test('who turns away from a draw that is under way, and comes back, pays for no other', async () => {
  const { state } = eventOf('VernalEquinox');
  const open = (tab: number) => {
    client.App.ViewManager.open<number>(ViewConst.VernalEquinoxMainView, tab);
    return client.viewOf<LuckDrawView>('VernalEquinoxLuckDrawView');
  };
  const before = state.total;
  open(1).ic1Btn.data.backcall?.();
  open(2);
  // The first draw is still running when the page comes back, so this press must not send another.
  open(1).ic2Btn.data.backcall?.();
  await client.until(() => state.total > before);
  // The wait above ends with the first draw; this further second gives a wrongly sent one time to
  // be counted.
  await client.pass(1000);
  expect(state.total).toBe(before + 1);
});

test('the tab of the draw, which closes with the event, says that it is over', () => {
  client.App.ViewManager.open<number>(ViewConst.VernalEquinoxMainView);
  const { overLb } = client.viewOf<TabbedActivityView>('VernalEquinoxMainView');
  expect(overLb.visible).toBe(false);
  const { id } = eventOf('VernalEquinox');
  client.App.ControllerManager.getControllerModel(ControllerConst.Activity).endAct({ id });
  // The main view stays open and shows its notice, while the page of the draw, listed in
  // closesAtEnd, is gone.
  client.draw();
  expect([client.isOpen('VernalEquinoxLuckDrawView'), overLb.visible]).toEqual([false, true]);
});
