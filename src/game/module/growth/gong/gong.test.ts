/*
 * Plays through the module's screens with a client that enters a playground once and serves all
 * the tests. Views are closed before each test, but the model's state carries over, so the order
 * counts: the choice of a unique skill, for one, starts from the arrangement that the drags leave
 * behind. Helpers open views, answer questions and move a finger. Replies come later than the
 * taps, so the tests wait for a state with `until` before they compare, and some replies are made
 * to fail with `trouble`.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { GongArtItem } from './GongArtItem';
import type { Choice } from './GongChoiceItem';
import type { GongItem } from './GongItem';
import type { GongJueXueConfComp } from './GongJueXueConfComp';
import type { GongJueXueConfView } from './GongJueXueConfView';
import type { GongListView } from './GongListView';
import type { GongMainView } from './GongMainView';
import type { GongMifaConfView } from './GongMifaConfView';
import type { GongSelectView } from './GongSelectView';
import type { GongSkillView } from './GongSkillView';
import type { GongTipView } from './GongTipView';

const { Gong, Pack } = ControllerConst;
/** The way of a finger before a drag begins. */
const SLOP = 12;
const FOREVER_CARD = { k: 22, v: 0 };

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(Gong);
const shown = <View>(viewId: number) => client.App.ViewManager.getOpenView(viewId) as View;

async function open<View>(viewId: number, ...args: unknown[]): Promise<View> {
  client.App.ViewManager.open(viewId, ...args);
  await client.pass(600);
  return shown(viewId);
}

async function agree(): Promise<void> {
  // Time for the question to open and settle before its button is tapped.
  await client.pass(600);
  client.tap(
    shown<import('@/common/popup/confirm/CommonTipView').CommonTipView>(ViewConst.CommonTipView).rightBtn,
  );
}

/** A finger takes a slot, moves it so far and lets go. */
function drag(slot: GongJueXueConfComp, dx: number, dy = 0): void {
  // The first move uses up the slop that starts the drag, so the slot itself travels by dx and dy:
  // a dx of 143 leaves it at x 143.
  const { x, y } = slot.toGlobal({ x: 40, y: 40 });
  client.touches.down(x, y);
  client.touches.move(x + SLOP, y);
  client.touches.move(x + SLOP + dx, y + dy);
  client.touches.up(x + SLOP + dx, y + dy);
}

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeAll());
afterAll(() => playground.close());

test('a method is learned from a book and raised, and its type shows both', async () => {
  const main = await open<GongMainView>(ViewConst.GongMainView);
  expect([main.gong1.countLb.text, main.gong1.attrLb.text]).toEqual(['1/9', '真元 +48']);
  // One of them lies in a slot.
  expect([main.gong3.countLb.text, main.gong3.attrLb.text]).toEqual(['2/9', '体魄 +104']);
  // The request takes the book's item id and its place in the bag, so the place is looked up
  // first.
  const grid = client.App.ControllerManager.getControllerModel(Pack).getIndex(1401);
  client.App.ControllerManager.applyFunc(Gong, ProtoType.METHOD_UNLOCK_REQ, 1401, grid!);
  await client.until(() => model().getHasGong(111));
  expect(model().getGongAuId()).toBe(111);
  // The store, which sells the same book, knows it too.
  const store = client.App.ControllerManager.getControllerModel(ControllerConst.Shop);
  await client.until(() => store.isLearnById(1401));

  const { sections } = await open<GongListView>(ViewConst.GongView, 1);
  // Each tap that the button takes raises it, also those that come before the reply to the first.
  const { upBtn } = (sections[0]!.list.cellAt(0) as GongItem).raise;
  // Nothing is awaited in this loop, so all three taps are made before the test waits for a reply.
  // Level 1 and three raises give the 4 awaited below.
  for (const _tap of [1, 2, 3]) {
    client.tap(upBtn);
    client.skip(251);
  }
  await client.until(() => model().getGongVo(111)?.lv === 4);
  // The sum went from 48 to 128, so the new method gives 80 at level 4.
  expect([main.gong1.countLb.text, main.gong1.attrLb.text]).toEqual(['2/9', '真元 +128']);
  client.tap(sections[1]!.headGp);
  // The first section was open from the start, as its cell could be tapped above. Opening the
  // second folds it.
  expect(sections.map(({ isOpen }) => isOpen)).toEqual([false, true, false]);
});

test('a slot is bought, and the method in one forgotten', async () => {
  const view = await open<GongSkillView>(ViewConst.GongSkillView);
  client.tap(view.addBtn);
  await agree();
  // Two slots come without a purchase, and this is the third.
  await client.until(() => model().capacity === 3);
  client.tap((view.list.cellAt(0) as GongItem).forgetBtn);
  await agree();
  await client.until(() => view.emptyGp.visible);
  // Forgetting empties the slot but leaves the capacity as it is.
  expect(view.countLb.text).toContain('0/3');
});

test('a unique skill is raised to its top', async () => {
  const { sections } = await open<GongListView>(ViewConst.GongZsView);
  const { scroller } = sections[0]!;
  scroller.scrollTo(0, 20);
  // This makes the sections refresh. An open one must keep its scroll position, as only a folded
  // one goes back to 0.
  model().notify(ProtoType.METHOD_PUSH);
  await client.until(() => scroller.scrollY === 20);
  // Looked up at each use, since every refresh sets the list again.
  const cell = () => sections[0]!.list.cellAt(1) as GongArtItem;
  for (const lv of [3, 4, 5]) {
    await client.pass(600);
    client.tap(cell().raise.upBtn);
    await client.until(() => model().mls[2] === lv);
  }
  await client.pass(50);
  expect([cell().raise.cappedLb.visible, cell().raise.raiseGp.visible]).toEqual([true, false]);
});

test('rounds are filled in order, and a drag swaps with the place that it covers most', async () => {
  const view = await open<GongJueXueConfView>(ViewConst.GongJueXueConfView);
  // Round 3 is still empty, so round 4 refuses with a toast that names the round before it.
  client.tap(view.comp4);
  expect(client.toasts.at(-1)).toContain('前一回合');
  client.tap(view.comp3);
  await client.pass(600);
  client.tap(shown<GongSelectView>(ViewConst.GongJueXueSelectView).selectBtn);
  await client.until(() => !shown(ViewConst.GongJueXueSelectView));
  expect(model().mArr).toEqual({ 1: 2, 2: 3, 3: 4 });

  // The popup grows with its list.
  await client.pass(100);
  // The spy starts after the taps above, so its calls hold only what the drag sends.
  const send = vi.spyOn(client.App.ControllerManager, 'applyFunc');
  drag(view.comp1, 220);
  expect(send.mock.calls).toEqual([[Gong, ProtoType.METHOD_ARR_CHANGE_REQ, 1, 3]]);
  await client.until(() => view.comp1.x === 0);
  // Rounds 1 and 3 have changed places: skill 2 went to round 3 and skill 4 to round 1.
  expect(model().mArr).toEqual({ 1: 4, 2: 3, 3: 2 });

  await playground.trouble('refuse?at=METHOD_ARR_CHANGE_REQ');
  drag(view.comp1, 143);
  // The slot stays where it was dropped until the reply, and the refusal then takes it back to 0.
  expect(view.comp1.x).toBe(143);
  await client.until(() => view.comp1.x === 0);
  // A drag straight down covers no other round, so the slot returns at once, with a toast and
  // without a wait.
  drag(view.comp1, 0, 150);
  expect([view.comp1.y, client.toasts.at(-1)]).toEqual([0, expect.stringContaining('无法调换')]);
  expect(model().mArr).toEqual({ 1: 4, 2: 3, 3: 2 });
});

test('a refusal closes the popup that has asked, not that of another round', async () => {
  const ask = async () => {
    await playground.trouble('refuse?at=METHOD_ARR_REQ');
    const { list, selectBtn } = await open<GongSelectView>(ViewConst.GongJueXueSelectView, 3);
    client.tap(list.cellAt(2)!);
    client.tap(selectBtn);
  };
  await ask();
  await client.until(() => !shown(ViewConst.GongJueXueSelectView));
  await ask();
  // The popup for round 3 is closed by hand while its request is under way. Opening the one for
  // round 2 lets 600 ms pass, in which the refusal can arrive, and that popup must stay.
  client.App.ViewManager.close(ViewConst.GongJueXueSelectView);
  expect((await open<GongSelectView>(ViewConst.GongJueXueSelectView, 2)).isShow()).toBe(true);
});

test('news leave the choice of a unique skill alone, until that skill is put to use', async () => {
  // Kept so that the last line can restore the arrangement for later tests.
  const { mArr } = model();
  const { list, selectBtn } = await open<GongSelectView>(ViewConst.GongJueXueSelectView, 3);
  const chosen = () => {
    const { id } = [0, 1, 2, 3]
      .map((row) => list.items.at(row) as Choice)
      .find(({ isSelected }) => isSelected)!;
    return [id, selectBtn.label];
  };
  // Round 3 holds skill 2 since the drags, so it is selected first and the button takes it out.
  expect(chosen()).toEqual([2, '卸下']);
  client.tap(list.cellAt(2)!);
  // News of another skill don't change whether 5 is in use, so the choice stays.
  client.tell(ProtoType.METHOD_PUSH, { mls: { ...model().mls, 6: 1 } });
  expect(chosen()).toEqual([5, '上阵']);
  // Now 5 is in use in round 4. The choice no longer matches what the button offered, so the
  // selection falls back to the first one, skill 2.
  client.tell(ProtoType.METHOD_PUSH, { mArr: { ...mArr, 4: 5 } });
  expect(chosen()).toEqual([2, '卸下']);
  client.tell(ProtoType.METHOD_PUSH, { mArr });
});

test('a secret art is taken out by its type, and another put to use', async () => {
  const view = await open<GongMifaConfView>(ViewConst.GongMifaConfView);
  client.tap(view.comp3);
  expect(client.toasts.at(-1)).toContain('开启');
  client.tap(view.comp1);
  await client.pass(600);
  const choice = shown<GongSelectView>(ViewConst.GongMifaSelectView);
  client.tap(choice.selectBtn);
  // The arts in use are kept by type, so the entry of type 1 goes.
  await client.until(() => !model().smfs[1]);
  await client.pass(600);
  client.tap(choice.list.cellAt(1)!);
  client.tap(choice.selectBtn);
  await client.until(() => model().getCurMf(2));
  expect(view.comp1.nameLb.text).toContain('嗜血');
});

test('the switch offers the cards, with one of them turns raising on, and off also once that has run out', async () => {
  const { autoBtn } = await open<GongMainView>(ViewConst.GongMainView);
  client.tap(autoBtn);
  await agree();
  // Without a card, agreeing leads to the activity where they are offered, and raising stays off.
  await client.until(() => shown(ViewConst.OfficialAct));
  expect(model().au).toBe(false);

  const activities = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  // The flag says both whether there is a card and what the tap should lead to. The second round
  // has no card, yet the tap must still turn raising off.
  for (const isOn of [true, false]) {
    activities.refreshAct({ id: ActivityIds.OFFICIAL, cs: isOn ? [FOREVER_CARD] : [] });
    await client.pass(600);
    client.tap(autoBtn);
    await client.until(() => autoBtn.data.isShow === isOn);
    expect(model().au).toBe(isOn);
  }
});

test.each([
  [[902], false],
  [[902, 903], true],
])('with %j in the two slots, a refused book offers a third: %s', async (ids, isOffered) => {
  // With cellNum 0 the capacity is two again, whatever was bought before. One method leaves a slot
  // free, so the refusal can't be for want of room; two fill both.
  model().updateData({ cellNum: 0, methods: ids.map((id) => ({ id, lv: 1 })) });
  await playground.trouble('refuse?at=METHOD_UNLOCK_REQ');
  await client.App.ControllerManager.applyFunc(Gong, ProtoType.METHOD_UNLOCK_REQ, 1403, 1);
  const offer = shown<GongTipView | undefined>(ViewConst.GongTipView);
  expect(Boolean(offer)).toBe(isOffered);
  // A tap that was meant for the bag buys nothing.
  await client.pass(100);
  if (offer) expect(client.touch(offer.rightBtn)).toBe(false);
});

test('a section that opens below a long one comes into view, and one that is in view moves nothing', async () => {
  const { MethodConfig } = await import('./MethodConfig');
  // These are the table's own rows, as getAllSkill copies only the array, so the change outlasts
  // this test. Skills with different ids now differ in grade, which gives more sections.
  for (const skill of MethodConfig.getAllSkill()) Object.assign(skill, { quality: skill.jxid });
  const { sections, listView } = await open<GongListView>(ViewConst.GongZsView);
  listView.scrollY = listView.maxScrollY;
  client.tap(sections[1]!.headGp);
  await client.pass(600);
  // The scroll position is not past the heading, so its top isn't cut off although the long
  // section above has folded.
  expect(listView.scrollY).toBeLessThanOrEqual(sections[1]!.y);
  listView.scrollY = 30;
  client.tap(sections[2]!.headGp);
  await client.pass(600);
  expect(listView.scrollY).toBe(30);
});
