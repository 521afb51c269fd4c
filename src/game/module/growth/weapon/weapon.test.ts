/*
 * Plays through the weapon screens as a player would, against a playground that answers requests,
 * and checks the model, the screens and the toasts. One client serves the whole run: views are
 * closed before each test, but what a test does to the weapons stays. The tests therefore lean on
 * their order; the one that activates the bow comes before those that raise it. Helpers read
 * model, views and panel anew at each call, since these change between steps.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { AttrId } from '@/common/config/AttrId';
import type { FetterItem } from '@/common/growth/FetterItem';
import type { PageTabData } from '@/common/growth/PageTab';
import type { StepButton } from '@/common/growth/StepButton';
import type { UpgradePanel } from '@/common/growth/UpgradePanel';
import type { UnitPicker } from '@/common/picker/UnitPicker';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { WeaponActiveView } from './WeaponActiveView';
import type { WeaponAttrData } from './WeaponAttrItem';
import type { WeaponBagView } from './WeaponBagView';
import type { WeaponClearView } from './WeaponClearView';
import type { WeaponFetterRaiseView } from './WeaponFetterRaiseView';
import type { WeaponFetterView } from './WeaponFetterView';
import type { WeaponGradeSelectView } from './WeaponGradeSelectView';
import type { WeaponMainData } from './WeaponMainItem';
import type { WeaponMainView } from './WeaponMainView';
import type { WeaponRaiseView } from './WeaponRaiseView';

/** The weapon whose item the player holds, and which isn't active yet. */
const BOW = 4;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Weapon);
const shown = <View extends BaseView>(viewId: number) => client.App.ViewManager.getOpenView<View>(viewId)!;
const glows = (button: StepButton) =>
  button.children.some((child) => 'name' in child && child.name === 'fatxan_mc_txtx');
/**
 * The page changes with the tab, so a panel must not be kept across a change of tab.
 */
const panel = () => shown<WeaponRaiseView>(ViewConst.WeaponRaiseView).page!.part<UpgradePanel>('panel')!;
const unit = (picker: UnitPicker, index: number) => picker.grid.list.cellAt(index)!;

async function open<View extends BaseView>(viewId: number, ...args: unknown[]): Promise<View> {
  client.App.ViewManager.open(viewId, ...args);
  await client.pass(100);
  return shown<View>(viewId);
}

/** Taps, and waits until the state is another and buttons take taps again. */
async function change(button: Parameters<Client['tap']>[0]): Promise<void> {
  // The bag isn't part of this state, so a tap that changes only spare weapons would not be
  // noticed here.
  const state = () => JSON.stringify([model().wvs, model().fet]);
  const before = state();
  client.tap(button);
  await client.until(() => state() !== before);
  await client.pass(600);
}

test('a level gives what all levels up to it have added, whichever is asked for first', () => {
  // Level 5 is asked for before level 1, and a second time as the level after 4.
  const attributes = [model().getLvAttr(5), model().getLvAttr(1), model().getLvAttr(4, true)];
  const [five, one] = [
    { [AttrId.GONGJI]: 250, [AttrId.FANGYU]: 50, [AttrId.QIXUE]: 3000 },
    { [AttrId.GONGJI]: 50, [AttrId.QIXUE]: 600 },
  ];
  // Level 21 lies past the top and gives no attributes.
  expect([...attributes, model().getLvAttr(20, true)]).toEqual([five, one, five, {}]);
});

test('spares that were used up while the connection was lost are gone with the next load', () => {
  // These objects stay whole through the replacing load, which puts new ones in their place, so
  // they can be loaded again at the end.
  const { is, fet } = model();
  model().updateData({ is: { 6001: 2 }, fet: {} }, { replace: true });
  expect([model().is, model().fet]).toEqual([{ 6001: 2 }, {}]);
  model().updateData({ is, fet });
});

test('the spares of a weapon that is not active can not be resolved; others give material', async () => {
  const view = await open<WeaponBagView>(ViewConst.WeaponBagView);
  const spares = model().spares.reduce((sum, { v }) => sum + v, 0);
  const held = Number(view.heldText.textLb.text);
  // The last unit held belongs to a weapon that isn't active and is refused; the index after it is
  // a blank cell, which does nothing.
  client.tap(unit(view.picker, spares - 1));
  client.tap(unit(view.picker, spares));
  expect([view.resolveBtn.enabled, client.toasts.at(-1)]).toEqual([false, '尚未激活的神兵不能分解']);
  expect(view.picker.grid.list.items.length % 5).toBe(0);
  client.tap(unit(view.picker, 0));
  client.tap(unit(view.picker, 1));
  expect(view.gainText.textLb.text).toBe('20');
  client.tap(view.resolveBtn);
  // The third unit is ticked before the first answer has been awaited, and the button is tapped
  // again. Only the 20 of the first two may arrive; the extra 600 at the end gives a second gain
  // time to show up.
  client.tap(unit(view.picker, 2));
  client.skip(600);
  client.tap(view.resolveBtn);
  await client.until(() => Number(view.heldText.textLb.text) === held + 20 && !view.resolveBtn.enabled);
  await client.pass(600);
  expect(Number(view.heldText.textLb.text)).toBe(held + 20);
});

test('a fetter names who is missing, and is activated once the weapon is', async () => {
  const fetters = await open<WeaponFetterView>(ViewConst.WeaponFetterView);
  const button = (index: number) => (fetters.list.cellAt(index) as FetterItem).actionBtn;
  client.tap(button(2));
  expect(client.toasts.at(-1)).toBe('还需激活：震天锤、青龙刀、破军枪');

  const main = await open<WeaponMainView>(ViewConst.WeaponMainView);
  expect(main.list.items.at(3)).toMatchObject({ cfg: { id: BOW }, redType: 1 });
  // 5 stands before 7 though a higher id wins a tie, so an earlier rule has decided.
  expect((main.list.items.items as WeaponMainData[]).slice(4).map(({ cfg }) => cfg.id)).toEqual([5, 7, 6]);
  client.tap(main.list.cellAt(3)!);
  // The fetter list is still open, and its button must light up without the view being opened
  // again.
  expect(glows(button(1))).toBe(false);
  await change(shown<WeaponActiveView>(ViewConst.WeaponActiveView).activeBtn);
  expect(glows(button(1))).toBe(true);
  await change(button(1));

  // Now that the fetter is active, the same button opens the page that raises it. The tap there is
  // refused, and the level stays 1.
  client.tap(button(1));
  const { upBtn } = shown<WeaponFetterRaiseView>(ViewConst.WeaponFetterRaiseView).panel;
  client.tap(upBtn);
  expect([model().fet[2], glows(upBtn), client.toasts.at(-1)]).toEqual([1, false, '神兵的品级还不够']);
});

// Each row names the page, the index of its tab, what the weapon's record holds at the top, and
// whether the main button glows on the way.
test.each([
  ['WeaponUpgradeView', 0, { lv: 20 }, true],
  ['WeaponStageView', 1, { sLv: 5 }, true],
  ['WeaponAwakeView', 4, { alv: 3 }, false],
] as const)(
  '%s leads to the top while its tab is red',
  async (page, tab, top, isLit) => {
    const host = await open<WeaponRaiseView>(ViewConst.WeaponRaiseView, ViewConst[page], BOW);
    while ((host.tabList.items.at(tab) as PageTabData).isRed) {
      expect(glows(panel().upBtn)).toBe(isLit);
      await change(panel().twinBtn.visible ? panel().twinBtn : panel().upBtn);
    }
    // The tab also goes dark when the material runs out, so the record has to prove that the top
    // was reached.
    expect(model().weapon(BOW)).toMatchObject(top);
    expect([panel().buttonGp.visible, panel().columns.rightAttr.visible, panel().fullLb.visible]).toEqual([
      false,
      false,
      true,
    ]);
  },
  30_000,
);

test('refining takes what was chosen, and the choice is gone with each reply and each other weapon', async () => {
  const host = await open<WeaponRaiseView>(ViewConst.WeaponRaiseView, ViewConst.WeaponGradeView, 3);
  const choose = async () => {
    // The twin button glows only while too little is chosen, so each call also proves that the
    // ticks from before are gone.
    expect([glows(panel().twinBtn), glows(panel().upBtn)]).toEqual([true, false]);
    client.tap(panel().twinBtn);
    const popup = shown<WeaponGradeSelectView>(ViewConst.WeaponGradeSelectView);
    client.tap(popup.selectBtn);
    await client.pass(600);
    client.tap(unit(popup.picker, 3));
    expect(client.toasts.at(-1)).toBe('已经选够了');
    client.tap(popup.selectBtn);
    await client.until(() => glows(panel().upBtn) && !glows(panel().twinBtn));
  };
  await choose();
  host.choose(BOW);
  while (model().gradeStep(BOW).ready) {
    await choose();
    // A failed attempt ends the wait too, as it is counted in the weapon's record.
    await change(panel().upBtn);
  }
  expect([model().weapon(BOW).rLv, model().weapon(3).rLv, panel().buttonGp.visible]).toEqual([4, 1, false]);
  // Who chooses for the next attempt before the last is answered is told what that takes.
  host.choose(3);
  await choose();
  // The popup opens while the answer is on its way. Once weapon 3 reaches grade 2, the ticks are
  // cleared and the need is asked for again, so the text goes to 0 of 2.
  client.tap(panel().upBtn);
  client.tap(panel().twinBtn);
  await client.until(() => model().weapon(3).rLv === 2);
  expect(shown<WeaponGradeSelectView>(ViewConst.WeaponGradeSelectView).countLb.text).toBe('已选神兵 0/2');
});

test('polishing points out what it changed, whenever the bag tells of the cost', async () => {
  client.App.ViewManager.close(ViewConst.OfflineEarn);
  const host = await open<WeaponRaiseView>(ViewConst.WeaponRaiseView, ViewConst.WeaponClearView, BOW);
  const page = host.page as WeaponClearView;
  const lines = () => page.bestList.items.items as WeaponAttrData[];
  await change(panel().upBtn);
  expect(lines().map(({ isEffect }) => isEffect)).toEqual([false, true]);
  expect(panel().costRow.list.items.at(0)).toMatchObject({ item: { c: 11 } });
  // Who turns to the values before a new kind has come isn't shown it as a rise.
  await playground.trouble('delay?at=WEAPON_POLISHTYPE_REQ&milliseconds=60');
  // The answer is held back, so the second touch finds a button that takes no taps yet.
  expect([client.touch(panel().upBtn), client.touch(panel().upBtn)]).toEqual([true, false]);
  client.tap(page.tabList.getTabBtn(2)!);
  await client.until(() => lines().length === 3);
  expect(lines().some(({ addStr }) => addStr)).toBe(false);
  client.tap(page.tabList.getTabBtn(1)!);
  await client.pass(600);
  while (panel().buttonGp.visible) await change(panel().upBtn);
  client.tap(page.tabList.getTabBtn(2)!);
  await change(panel().upBtn);
  expect(lines().map(({ addStr }) => String(addStr)[0])).toEqual(['+', '+', '+', '+']);
  while (panel().buttonGp.visible) await change(panel().upBtn);
  expect(lines().every(({ value, max }) => value === max)).toBe(true);
});

test('a fetter whose members have the grade is raised, and only its own popup says so', async () => {
  const { panel } = await open<WeaponFetterRaiseView>(ViewConst.WeaponFetterRaiseView, 1);
  const celebrated = vi.spyOn(panel, 'celebrate');
  // News of another fetter reaches the open popup and must not be celebrated; the count of 1 below
  // comes from its own raise.
  client.tell(ProtoType.WEAPON_FET_LV_RES, { fet: { 2: 1 } });
  expect(glows(panel.upBtn)).toBe(true);
  await change(panel.upBtn);
  expect([model().fet[1], glows(panel.upBtn), celebrated.mock.calls.length]).toEqual([2, false, 1]);
  expect(panel.columns.rightAttr.titleLb.text).toBe('开天辟地 3级');
});

test.each([
  [1, 1, undefined],
  [2, 0, '行囊已满，所得已寄往信箱'],
])('gains whose bom is %i fly up %i times, and the player is told %s', async (bom, times, told) => {
  const { services } = await import('@/framework/services');
  // Replaced by an empty function, so that only the calls are counted; it is restored below
  // because the next row spies on it anew.
  const showItems = vi.spyOn(services, 'showItems').mockImplementation(() => {});
  const before = client.toasts.length;
  const answer = client.applyFunc(ProtoType.WEAPON_RESOLVE_REQ, `${bom}`);
  const body = { bom, ob: [{ k: 1002, v: 1 }] };
  client.tell(ProtoType.WEAPON_RESOLVE_RES, body);
  await answer;
  // Without a new toast the index lies past the end and gives undefined.
  expect([showItems.mock.calls.length, client.toasts[before]]).toEqual([times, told]);
  showItems.mockRestore();
});

test('an active weapon of which the server names no grade is not missing in its fetter', () => {
  // The records carry only an id, so `weapon` fills in a grade of 0, which has to count as a rank
  // and not as missing. Weapons 5 to 7 stay active after this, which the order checked in the main
  // view would not bear.
  model().updateData({ wvs: [{ tid: 5 }, { tid: 6 }, { tid: 7 }] });
  expect(model().fetters.find(({ gid }) => gid === 3)?.canActivate).toBe(true);
});
