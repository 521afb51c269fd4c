/*
 * Plays through the festival's screens with one playground client that all the tests share. Their
 * order matters, because the event's state carries over: the prizes chosen in one test are changed
 * in the next and drawn from in the one after. Requests are answered asynchronously, so a test
 * acts first and then waits with until for the state or the screen to follow. The last test takes
 * the event away, so nothing that needs it can come after.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { SignInPanel } from '@/common/pages/SignInPanel';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { slotsOf } from './slots';
import type { YuandanSelectView } from './YuandanSelectView';
import type { YuandanTurntableView } from './YuandanTurntableView';

const playground = new Playground();
let client: Client;
beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

const event = () => client.App.ControllerManager.getControllerModel(ControllerConst.Yuandan);
/**
 * Without a tab no argument is passed at all, which leaves the choice of page to the view.
 */
const openTab = (tab?: number) =>
  client.App.ViewManager.open(ViewConst.YuandanMainView, ...(tab ? [tab] : []));

test('a day that has passed is claimed and stays chosen; one to come waits', async () => {
  openTab();
  const { panel } = client.viewOf<{ panel: SignInPanel }>('YuandanLoginView');
  // Today is day 3, so day 4 can't be claimed yet, while day 2 still can. Day 1 is not claimed
  // here but is in the expected list, so it must have been taken beforehand.
  expect(panel.day).toBe(3);
  panel.select(4);
  expect(panel.getBtn.enabled).toBe(false);
  panel.select(2);
  client.tap(panel.getBtn);
  await client.until(() => panel.gotImg.visible);
  expect([panel.day, event().state.loginTake]).toEqual([2, [1, 2]]);
});

test('prizes are chosen within the limits of their groups, without the turntable ever having been shown', async () => {
  const dialog = client.App.ViewManager.open(ViewConst.YuandanSelectView) as YuandanSelectView;
  const all = slotsOf(event().texts.reward);
  const choose = (...ids: number[]) => {
    // Ids count from 1, the array from 0. The dialog is first switched to the prize's group, as a
    // player would have to do.
    for (const slot of ids.map((id) => all[id - 1]!)) {
      dialog.tabChange(slot.type);
      dialog.selectItem(slot);
    }
  };
  const top = () =>
    dialog.topList.items.items.map((place) => (place as { slot?: { id: number } }).slot?.id ?? 0);
  // Prize 1 goes in, 2 is refused because 1 fills their group, 14 goes in, the second 1 takes 1
  // out again, and 3 gets its room. That leaves 14 and 3.
  choose(1, 2, 14, 1, 3);
  expect(top()).toEqual([14, 3, 0, 0, 0, 0, 0, 0]);
  client.tap(dialog.okBtn);
  // Two prizes of eight are not enough, so the dialog stays open. The six chosen next complete
  // them.
  expect(dialog.isShow()).toBe(true);
  choose(8, 6, 7, 13, 11, 9);
  client.tap(dialog.okBtn);
  expect(dialog.isShow()).toBe(false);
  await client.until(() => event().state.slots[0] === 3);
  // They were picked in the order 14, 3, 8, 6, 7, 13, 11, 9, but the state holds them in ascending
  // order.
  expect(event().state.slots).toEqual([3, 6, 7, 8, 9, 11, 13, 14]);
});

test('no turn is paid for while other prizes are still on their way to the turntable', async () => {
  openTab(2);
  const view = client.viewOf<YuandanTurntableView>('YuandanTurntableView');
  const { state } = event();
  void client.applyFunc(ProtoType.ACT_NYSEL_REQ, '3,6,7,8,9,10,13,14');
  // The callback is called directly while the new choice is still unanswered. The empty drawn list
  // below shows that no turn went through.
  view.drawBtn.data.backcall?.();
  await client.until(() => state.slots.includes(10) && view.drawBtn.btn.enabled);
  // Place 5 held prize 11 before; the new choice puts 10 there.
  expect([state.drawn, view.cells[5]?.slot?.id]).toEqual([[], 10]);
});

test('the light stops on the prize, which is told only then', async () => {
  openTab(2);
  const view = client.viewOf<YuandanTurntableView>('YuandanTurntableView');
  const lit: (number | undefined)[] = [];
  // The mock records the prize under the light in place of playing the effect, so the last entry
  // is where the light stopped.
  for (const cell of view.cells)
    vi.spyOn(cell, 'updateEff').mockImplementation(() => void lit.push(cell.slot?.id));
  client.tap(view.drawBtn.btn);
  await client.until(() => lit.length > 0);
  // The label must still say 8 while the light runs, and 7 only after it has stopped.
  expect(view.leftLb.text).toContain('8');
  await client.until(() => view.leftLb.text.includes('7'));
  expect([lit.at(-1)]).toEqual(event().state.drawn);
  expect(view.selectBtn.visible).toBe(false);
  client.App.ViewManager.close(ViewConst.CommDrawResultView);
});

test('the light of the next lap outlasts what is left of the last one', async () => {
  openTab(2);
  const [cell] = client.viewOf<YuandanTurntableView>('YuandanTurntableView').cells;
  cell!.updateEff();
  await client.pass(400);
  // The cell is lit again after 400 and checked 100 later. The end of the first effect must not
  // hide the second.
  cell!.updateEff();
  await client.pass(100);
  expect(cell!.effectGp.visible).toBe(true);
  await client.until(() => !cell!.effectGp.visible);
});

test('a task and both tiers are claimed', async () => {
  openTab(3);
  const { panel } = client.viewOf<{ panel: RowsPanel }>('YuandanTaskView');
  const { state, own } = event();
  for (const tab of [0, 1, 2]) {
    panel.select(tab);
    (panel.itemList.items.items[0] as { callback(): void }).callback();
  }
  // The three claims are sent without waiting in between, so the test waits for the last one.
  await client.until(() => state.consumeTake.length > 0);
  expect([own.tasks[0]?.g, state.rechargeTake, state.consumeTake]).toEqual([1, [60], [200]]);
});

test('what was chosen is chosen no more when the next run offers other prizes', () => {
  const list = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  const dialog = client.App.ViewManager.open(ViewConst.YuandanSelectView) as YuandanSelectView;
  const { id, actData, texts } = event();
  dialog.selectItem(slotsOf(texts.reward)[0]!);
  // Any list of rewards has a prize with id 1, the new run's too. A choice kept by its id alone
  // would therefore turn into a different item.
  expect(dialog.topList.items.items[0]).toMatchObject({ slot: { id: 1 } });
  list.endAct({ id });
  list.addAct({ id, rs: 3600, atmp: { ...actData!.atmp, reward: '1002:1|1004:1|1007:1' } });
  client.draw();
  expect(dialog.topList.items.items[0]).toEqual({ slot: undefined });
});

test('the main screen stays open when the event is taken away', () => {
  openTab();
  client.App.ControllerManager.getControllerModel(ControllerConst.Activity).removeAct({ id: event().id });
  // The event no longer exists, yet its page is still there, which is what staysWhenGone asks for.
  expect([event().isExist, client.viewOf('YuandanLoginView') !== undefined]).toEqual([false, true]);
  expect(client.App.ViewManager.isOpen(ViewConst.YuandanMainView)).toBe(true);
});
