/*
 * Plays the module's screens through a client: the tests tap, drag and report changes, then
 * compare views and model. One client serves the whole file, and between tests just the views are
 * closed. The mirror therefore carries its progress along: it is built and activated, then cast,
 * refined and placed, so the order of the tests matters. The helpers hide the waiting that taps
 * and replies need.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { FaBaoCastTipView } from './FaBaoCastTipView';
import type { FaBaoCastView } from './FaBaoCastView';
import type { FaBaoEquipItem } from './FaBaoEquipItem';
import type { FaBaoEquipPos } from './FaBaoEquipPos';
import type { FaBaoEquipView } from './FaBaoEquipView';
import type { FaBaoGroupItem } from './FaBaoGroupItem';
import type { FaBaoGroupUpView } from './FaBaoGroupUpView';
import type { FaBaoGroupView } from './FaBaoGroupView';
import type { FaBaoMainView } from './FaBaoMainView';
import type { FaBaoPavilionItem } from './FaBaoPavilionItem';
import type { FaBaoPavilionView } from './FaBaoPavilionView';
import type { FaBaoRefineAttrItem } from './FaBaoRefineAttrItem';
import type { FaBaoRefineView } from './FaBaoRefineView';
import type { FaBaoSkillView } from './FaBaoSkillView';

/** The treasure whose parts lie in the bag. */
const MIRROR = 3;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeAll());
afterAll(() => playground.close());

/**
 * Functions and not constants, because `client` has no value until `beforeAll` has run.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.FaBao);
const mirror = () => model().getFaBaoVo(MIRROR);
const shown = <View extends BaseView>(viewId: number) => client.App.ViewManager.getOpenView<View>(viewId)!;

async function open<View extends BaseView>(viewId: number): Promise<View> {
  // The mirror has to be current before the view opens, as the views of a treasure show the
  // current one.
  model().setCurrFabaoTid(MIRROR);
  client.App.ViewManager.open(viewId);
  await client.pass(100);
  return shown<View>(viewId);
}

/** Taps, and waits until the mirror has changed and buttons take taps again. */
async function change(button: Container): Promise<void> {
  const before = JSON.stringify(mirror());
  client.tap(button);
  await client.until(() => JSON.stringify(mirror()) !== before);
  await client.pass(600);
}

async function agree(): Promise<string> {
  // Gives the question time to open and its button time to take taps.
  await client.pass(600);
  const { contLb, rightBtn } = shown<CommonTipView>(ViewConst.CommonTipView);
  // Read before the tap, since the answer may bring up the next question.
  const question = contLb.text;
  client.tap(rightBtn);
  return question;
}

/** Carries what a part holds to the middle of another. The function that it returns lets go. */
function carry(handle: Container, target: Container): () => void {
  const middle = (part: Container) => part.toGlobal({ x: part.width / 2, y: part.height / 2 });
  const [from, to] = [middle(handle), middle(target)];
  client.touches.down(from.x, from.y);
  // A short move comes first, so that the drag begins near the handle before the finger goes on to
  // the target.
  client.touches.move(from.x, from.y - 12);
  client.touches.move(to.x, to.y);
  return () => client.touches.up(to.x, to.y);
}

test('each five stars fill a tier', async () => {
  const { starPictures } = await import('./FaBaoCell');
  // Seven stars are two of the second tier followed by three of the first. Twelve look like ten,
  // as there is no third tier here.
  const rows = [0, 3, 5, 7, 10, 12].map((stars) => starPictures(stars, ['a', 'b']).join(''));
  expect(rows).toEqual(['', 'aaa', 'aaaaa', 'bbaaa', 'bbbbb', 'bbbbb']);
});

test('a record keeps its casting where an update has none, and its level raises its power', async () => {
  const { FaBaoConfig } = await import('./FaBaoConfig');
  // The parts go in as 12 and 11 and must come out by rising id.
  const fpvs = [12, 11].map((pos) => ({ pos, lv: 1, star: 0 }));
  const treasure = model().toFabaoVo({ tid: 1, lv: 1, act: 1, fpvs, clv: 2, cexp: 40 });
  const power = treasure.getPower();
  // No `clv` here, so 2 stays; the `cexp` of 0 is a real value and replaces 40.
  treasure.update({ tid: 1, lv: 3, act: 1, fpvs, cexp: 0 });
  expect(treasure).toMatchObject({ clv: 2, cexp: 0, fpvs: [{ pos: 11 }, { pos: 12 }] });
  expect(treasure.getPower()).toBeGreaterThan(power);
  expect(FaBaoConfig.getFabaoCellUpList(1, 3).map(({ v }) => v)).toEqual([12, 6, 104]);
  // Level 2 still has the skill of level 1; the next one begins at 3.
  expect([0, 2, 3].map((lv) => FaBaoConfig.getSkillBySymbol(1, lv)?.needupgrade)).toEqual([undefined, 1, 3]);
});

test('a part that has all stars is marked only where its level can rise', () => {
  const treasure = model().toFabaoVo({ tid: MIRROR, fpvs: [{ pos: 31, lv: 1, star: 999 }] });
  // With 999 stars the star page, 2, has nothing left to offer, while the level page, 1, is still
  // marked.
  expect([1, 2].map((page) => model().getIsFaBaoCellRed(treasure, 31, page as 1 | 2))).toEqual([true, false]);
});

test('a treasure is built from its parts, activated and raised', async () => {
  const { cellUp, cellList } = await open<FaBaoMainView>(ViewConst.FaBaoMain);
  const { upBtn } = cellUp.panel;
  // Pages count from 1, the cells of the tab list from 0.
  const turn = (page: number) => client.tap(cellUp.tabList.cellAt(page - 1)!);
  const onEveryPart = async () => {
    for (const index of [0, 1, 2, 3]) {
      client.tap(cellList.cellAt(index)!);
      await change(upBtn);
    }
  };
  turn(3);
  expect([upBtn.enabled, mirror().todo]).toEqual([false, 1]);
  await onEveryPart();
  // Picking parts has left the page of the treasure, so it is chosen again before the tap that
  // activates.
  turn(3);
  await change(upBtn);
  expect([mirror().act, upBtn.enabled, mirror().todo]).toEqual([true, false, 3]);
  turn(2);
  await onEveryPart();
  // Part 34 was picked last and is still selected, so it alone gains the level that the last line
  // expects.
  turn(1);
  await change(upBtn);
  turn(3);
  await change(upBtn);
  expect([mirror().lv, mirror().fpvs.at(-1)]).toEqual([2, { pos: 34, lv: 2, star: 1 }]);
});

test('the list of skills hears that its treasure has a new level', async () => {
  const treasure = model().getFaBaoVo(2);
  client.App.ViewManager.open(ViewConst.FaBaoSkill, treasure);
  const { lvLb } = shown<FaBaoSkillView>(ViewConst.FaBaoSkill);
  const { tid, lv, fpvs } = treasure;
  // Goes from level 2 to 5 and back again, so the treasure ends at the level that it had.
  for (const [now, line] of [
    [lv + 3, '5'],
    [lv, '2'],
  ] as const) {
    client.tell(ProtoType.FABAO_UP_RES, { fv: { tid, lv: now, act: 1, fpvs } });
    expect(lvLb.text).toContain(line);
  }
});

test('a group names who is missing, and is activated and raised with both', async () => {
  const { list } = await open<FaBaoGroupView>(ViewConst.FaBaoGroup);
  const button = (index: number) => (list.cellAt(index) as FaBaoGroupItem).actionBtn;
  // Both treasures of this group are missing, and the toast has to name the two.
  client.tap(button(2));
  expect(client.toasts.at(-1)).toBe('需要先激活芭蕉扇与神农鼎');
  client.tap(button(1));
  await client.until(() => client.toasts.at(-1) === '共鸣已激活');
  await client.pass(600);
  // The button that activated the group now opens the view in which it is raised.
  client.tap(button(1));
  client.tap(shown<FaBaoGroupUpView>(ViewConst.FaBaoGroupUp).panel.upBtn);
  await client.until(() => model().getActFaBaoGroupLv(2) === 2);
  expect(model().groupStep(2).ready).toBe(false);
});

test('the question how many to cast begins anew at news of treasures only, and knows what is left', async () => {
  const [{ k: i, v: c }] = model().castMaterials as [ItemPair];
  client.App.ViewManager.open(ViewConst.FaBaoCastTipView, MIRROR, i, { i, c });
  const tip = shown<FaBaoCastTipView>(ViewConst.FaBaoCastTipView);
  tip.stepper.value = 3;
  // News of another model must leave the chosen 3 alone.
  client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).notify();
  expect(tip.stepper.value).toBe(3);
  // With 4 left, the stepper allows 4 at most and its choice falls back to 1.
  model().updateBag([{ i, c: 4 }]);
  client.draw();
  expect([tip.stepper.most, tip.stepper.value]).toEqual([4, 1]);
  // Gives back the old count, which the next test casts from.
  model().updateBag([{ i, c }]);
});

test('a casting tells the gain of its own treasure, and leaves what parts still need', async () => {
  const view = await open<FaBaoCastView>(ViewConst.FaBaoCastView);
  const [iron, ...others] = model().castMaterials;
  expect(others).toHaveLength(1);
  client.App.ViewManager.open(ViewConst.FaBaoCastTipView, MIRROR, iron!.k, { i: iron!.k, c: iron!.v });
  const tip = shown<FaBaoCastTipView>(ViewConst.FaBaoCastTipView);
  tip.stepper.value = 7;
  // Another treasure becomes current while the question is open; the mirror must get the casting
  // all the same.
  model().setCurrFabaoTid(1);
  await change(tip.useBtn);
  // Seven pieces bring 140, 20 each. The first level takes 100 of it, and 40 remain as `cexp`.
  expect([view.gainLb.text, mirror().clv, mirror().cexp]).toEqual(['经验 +140', 1, 40]);
  await change((await open<FaBaoCastView>(ViewConst.FaBaoCastView)).panel.upBtn);
  expect(model().castMaterials).toEqual([]);
});

test('refining asks before it drops a result, and the bars end at the true values', async () => {
  const view = await open<FaBaoRefineView>(ViewConst.FaBaoRefine);
  expect(view.saveBtn.enabled).toBe(false);
  const costs = [view.oneCost, view.highCost].map((cost) => cost.getLab().text.split(' ')[0]);
  expect(costs).toEqual(['地心火', '三昧真火']);
  client.tap(view.oneBtn);
  await change(view.highBtn);
  const { temps } = mirror();
  // Until it is saved, the result stands in `temps` and `jings` stays empty.
  expect([mirror().jings, mirror().getHasTemps()]).toEqual([{}, true]);
  await change(view.saveBtn);
  expect([mirror().jings, view.saveBtn.enabled]).toEqual([temps, false]);
  await change(view.oneBtn);
  client.tap(view.tenBtn);
  // The two questions come one after the other, first about refining ten times, then about the
  // unsaved result.
  expect([await agree(), await agree()]).toMatchObject(
    [/十次/, /尚未保存/].map((words) => expect.stringMatching(words)),
  );
  await client.until(() => !mirror().getHasTemps());
  const bar = view.list.cellAt(0) as FaBaoRefineAttrItem;
  // Longer than the longest play of a bar: 250 and 200 for the flash, 560 for the flight and 200
  // for the last pop make 1210.
  await client.pass(2000);
  expect([bar.attrLb.text, bar.changeLb.visible]).toEqual([`攻击+${mirror().jings[bar.data.attrId]}`, false]);
  expect(view.highBtn.label).toBe('高级十次');
  await change(view.highBtn);
  // The ten have used up the material, so the same button now offers a single refining.
  expect(view.highBtn.label).toBe('高级精炼');
});

test('treasures are dragged between list and positions; a refusal or closing leaves nothing behind', async () => {
  await open(ViewConst.FaBaoEquipMain);
  const view = shown<FaBaoEquipView>(ViewConst.FaBaoEquip);
  const place = (position: number) => view.posList.cellAt(position - 1) as FaBaoEquipPos;
  // Looked up at each call, because the place in `idle` changes as treasures come and go.
  const waiting = () => view.list.cellAt(model().idle.indexOf(mirror())) as FaBaoEquipItem;
  const stands = (position: number) => model().getFaBaoVoByEquipPos(position)?.tid === MIRROR;

  // Position 3 is still locked, so the drop is refused. The slot stays hidden until the answer is
  // there, and then shows again.
  carry(waiting().touchGp, place(3))();
  expect(waiting().slot.alpha).toBe(0);
  await client.until(() => waiting().slot.alpha === 1);
  expect(stands(3)).toBe(false);

  carry(waiting().touchGp, place(2))();
  await client.until(() => stands(2));
  // A tap on the locked position asks whether to open it; after that the same drop succeeds.
  client.tap(place(3));
  expect(await agree()).toContain('开启这个出战位');
  await client.until(() => model().getEquipPosUnlock(3));
  await client.pass(100);
  carry(place(2).touchGp, place(3))();
  await client.until(() => stands(3));
  await client.pass(100);
  // Dropping it on the list takes the treasure out of its position.
  carry(place(3).touchGp, view.scroller)();
  await client.until(() => !stands(3));
  await client.pass(100);

  const letGo = carry(waiting().touchGp, place(2));
  expect(view.dragItem.visible).toBe(true);
  // Closing takes the handle off the stage, which ends the drag; letting go afterwards must ask
  // the server nothing.
  client.App.ViewManager.close(ViewConst.FaBaoEquipMain);
  letGo();
  await client.pass(300);
  expect([view.dragItem.visible, stands(2)]).toEqual([false, false]);
});

test('the pavilion follows the materials that come and go', async () => {
  const view = await open<FaBaoPavilionView>(ViewConst.FaBaoPavilion);
  const labels = () => view.list.cells.filter((cell) => (cell as FaBaoPavilionItem).todoGp.visible).length;
  const before = labels();
  const held = model()
    .getFaBaoMetailList()
    .map(({ tid, num }) => ({ i: Number(tid), c: num }));
  const report = (fi: typeof held) => {
    model().updateBag(fi);
    client.draw();
  };
  // Without materials some labels must vanish, though not necessarily all of them.
  report(held.map(({ i }) => ({ i, c: 0 })));
  expect(labels()).toBeLessThan(before);
  // The old counts bring back exactly as many labels as before.
  report(held);
  expect(labels()).toBe(before);
});
