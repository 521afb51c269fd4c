/*
 * Plays the equipment screens end to end: it taps real buttons in one client entered through a
 * playground, then checks the models, the views and the texts that result. All tests share that
 * client and its models, and only the screens are closed between them, so an item sold, stored or
 * merged in one test stays so for the next, and their order matters. Some tests feed made-up data
 * straight into the equipment model, notify and draw, and several of them put the former state
 * back at the end.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { EquipBtnState } from '@/common/bag/EquipBtnState';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { PageTab } from '@/common/growth/PageTab';
import type { SlotIcon } from '@/common/growth/SlotIcon';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { PackView } from '@/game/module/player/pack/PackView';
import { POSITIONS } from './EquipmentConst';
import type { EquipmentDetailView } from './EquipmentDetailView';
import type { EquipmentHcView } from './EquipmentHcView';
import type { EquipmentIcon } from './EquipmentIcon';
import type { EquipmentRuneView } from './EquipmentRuneView';
import type { EquipmentStrView } from './EquipmentStrView';
import type { SealcutMainView } from './SealcutMainView';

const SWORD = 3001;
/**
 * Adding 10 to a rune's id gives the rune that levelling or merging makes of it, here 8211.
 */
const RUNE = 8201;

const playground = new Playground();
let client: Client;

const equipment = () => client.App.ControllerManager.getControllerModel(ControllerConst.Equipment);
const bag = () => client.App.ControllerManager.getControllerModel(ControllerConst.Pack);
const power = () => client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.s ?? 0;
const placeOf = (itemId: number) => bag().gridData.findIndex(({ tid }) => tid === itemId);

/**
 * The state follows from whether the piece is worn: a worn one opens with DOWN, any other with UP.
 * A caller can pass a place that differs from the real one to imitate a bag that has shifted
 * since.
 */
function detailOf(itemId: number, cid = placeOf(itemId)): EquipmentDetailView {
  const piece = Object.values(equipment().equipDic).find(({ tid }) => tid === itemId);
  const state = piece?.iw ? EquipBtnState.DOWN : EquipBtnState.UP;
  const where = { uid: piece?.uuid, cid };
  return client.App.ViewManager.open(ViewConst.EquipmentDetail, state, where) as EquipmentDetailView;
}

/**
 * Returns the signed change in power, so a rise is positive and a fall negative: from 500 to 470
 * gives -30. The power is read before the tap, and any difference ends the wait; a button that
 * changes nothing would never satisfy it.
 */
async function tapForPower(button: Parameters<Client['tap']>[0]): Promise<number> {
  const before = power();
  await client.pass(1000);
  client.tap(button);
  await client.until(() => power() !== before);
  return power() - before;
}

async function confirmSale(): Promise<void> {
  await client.pass(1000);
  client.tap((client.App.ViewManager.getOpenView(ViewConst.CommonTipView) as CommonTipView).rightBtn);
}

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

test('a piece goes from the bag to the body, through every tab and into a sale', async () => {
  const offered = detailOf(SWORD);
  expect(offered.icon.jianTouImg.visible).toBe(true);
  expect(await tapForPower(offered.rightBtn)).toBeGreaterThan(0);
  expect([equipment().isUpEquipmentByPos(1)?.tid, placeOf(SWORD)]).toEqual([SWORD, -1]);

  const { ViewMapUtils } = await import('@/common/ViewMapUtils');
  ViewMapUtils.jumpToDlg(ViewMapingIndex.SealCuttingMainView);
  const host = client.viewOf<SealcutMainView>('SealCuttingMainView');
  const { EquipmentStrView, EquipmentAdvView, SealCutView, AttachSoulView } = ViewConst;
  for (const page of [EquipmentStrView, EquipmentAdvView, SealCutView, AttachSoulView]) {
    host.select(page);
    // The cast serves all four pages, since only the panel with its upBtn is used. Each tap must
    // raise the power by itself, so a page whose gain isn't counted fails here.
    expect(await tapForPower((host.page as EquipmentStrView).panel.upBtn)).toBeGreaterThan(0);
  }
  expect(equipment()).toMatchObject({ stres: { 1: 1 }, advs: { 1: 1 }, engraveDic: { 1: { lv: 1 } } });
  // After one tap the soul gives 5% of the position's base power, so a base of 200 would make 10.
  expect(equipment().getOneSoulPower(1)).toBeCloseTo(equipment().getBasePowerByPos(1) * 0.05);
  expect(host.toastTip.addLb.text).toBe('进阶 +1');
  host.select(SealCutView);
  await client.pass(100);
  expect((host.page as EquipmentStrView).panel.noteLb.text).toBe('下一级：攻击 +120');
  expect(equipment().getOneSoulPower(2)).toBe(0);

  host.select(ViewConst.EquipmentRuneView);
  const runes = host.page as EquipmentRuneView;
  await client.pass(100);
  expect((host.tabList.cellAt(4) as PageTab).glowGp.children.at(-1)).toMatchObject({ name: 'jyan_mc_tx' });
  await tapForPower(runes.setBtn);
  expect(equipment().runes[1]?.[1]).toBe(RUNE);
  await tapForPower(runes.levelBtn);
  expect(equipment().runes[1]?.[1]).toBe(RUNE + 10);
  expect(equipment().upgradePos).toContain(1);

  const worn = detailOf(SWORD);
  expect([worn.leftBtn.visible, worn.depositBtn.visible]).toEqual([false, false]);
  expect(await tapForPower(worn.rightBtn)).toBeLessThan(0);

  // It lay elsewhere when it was tapped.
  const sold = detailOf(SWORD, placeOf(SWORD) + 1);
  await client.pass(1000);
  client.tap(sold.leftBtn);
  expect(sold.isShow()).toBe(false);
  await confirmSale();
  // The place handed over was one too high, so the sale has to go by the uid.
  await client.until(() => placeOf(SWORD) < 0);
  expect(equipment().getMyHasEquip(SWORD)).toBe(0);
});

test('the bag marks what is better than the pieces worn, also when these are told last', async () => {
  const { grid } = client.App.ViewManager.open(ViewConst.PackView) as PackView;
  const place = placeOf(3003);
  // Scrolls the piece into view first, so that the list has a cell for isMarked to look at.
  grid.scroller.scrollY = grid.list.placeOf(place).y;
  await client.pass(100);
  const isMarked = () => {
    const icon = grid.list.cellAt(place)?.children.find((part) => 'jianTouImg' in part);
    return (icon as EquipmentIcon).jianTouImg.visible;
  };
  const piece = Object.values(equipment().equipDic).find(({ tid }) => tid === 3003)!;
  // Adds a second piece of the same item with every attribute doubled, worn when iw is 1: a value
  // of 20 arrives as 40. The notice comes after the data and the draw last, so that the cell shows
  // the new comparison.
  const tell = (iw: number) => {
    const ats = piece.avos.map(({ id, value }) => ({ k: id, v: value * 2 }));
    equipment().updateData({ meqs: [{ uuid: 'better', tid: 3003, iw, avos: { ats } }] });
    equipment().notify(ProtoType.EQUIP_PUTON_RES);
    client.draw();
  };
  expect(isMarked()).toBe(true);
  tell(1);
  expect(isMarked()).toBe(false);
  // Taken off and then removed, so that the made-up piece doesn't count as held in the later test
  // that stores and sells item 3003.
  tell(0);
  equipment().updateData({ rue: ['better'] });
});

test('the details of a piece go when an earlier tap has put it on', () => {
  const tell = (iw: number) => {
    equipment().updateData({ meqs: [{ uuid: 'late', tid: SWORD, iw }] });
    equipment().notify(ProtoType.EQUIP_PUTON_RES);
    client.draw();
  };
  tell(0);
  const where = { uid: 'late', cid: 0 };
  const view = client.App.ViewManager.open(ViewConst.EquipmentDetail, EquipBtnState.UP, where)!;
  // Tells and then reads, so the order of the array below matters: the view must survive news of
  // an unworn piece before the worn one closes it.
  const isShownAfter = (iw: number) => {
    tell(iw);
    return view.isShow();
  };
  expect([isShownAfter(0), isShownAfter(1)]).toEqual([true, false]);
  equipment().updateData({ rue: ['late'] });
});

test('two pieces stored in quick succession both arrive, though the first moves the second', async () => {
  const warehouse = client.App.ControllerManager.getControllerModel(ControllerConst.Warehouse);
  const pieces = () => warehouse.getGridDataByType(0).filter(({ uid }) => uid);
  const [first, second] = bag().gridData.filter(({ uid }) => equipment().equipDic[String(uid)]);
  // Holds each deposit back for 500 ms, while the second tap comes about 100 ms after the first,
  // so it is sent before the first piece has left the bag.
  await playground.trouble('delay?at=STORAGE_DEPOSIT_REQ&milliseconds=500');
  for (const { tid } of [first!, second!]) {
    const { depositBtn } = detailOf(Number(tid));
    await client.pass(100);
    client.tap(depositBtn);
  }
  await client.until(() => pieces().length === 2);
  expect(pieces().map(({ uid }) => uid)).toEqual([first!.uid, second!.uid]);
  await client.applyFunc(ProtoType.STORAGE_WITHDRAW_ALL_REQ, 0);
});

test('a piece is stored, and sold from the warehouse', async () => {
  const warehouse = client.App.ControllerManager.getControllerModel(ControllerConst.Warehouse);
  const stored = () => warehouse.getGridDataByType(0).find(({ tid }) => tid === 3003);
  await client.pass(1000);
  client.tap(detailOf(3003).depositBtn);
  await client.until(() => stored() !== undefined && equipment().getMyHasEquip(3003) === 0);
  const where = { uid: stored()?.uid, cid: stored()?.widx };
  // The last argument marks a piece from the warehouse, whose place is its widx rather than a bag
  // index.
  const view = client.App.ViewManager.open(ViewConst.EquipmentDetail, EquipBtnState.UP, where, true);
  const { attrList, rightBtn, leftBtn } = view as EquipmentDetailView;
  expect([attrList.items.length, rightBtn.visible]).toEqual([3, false]);
  await client.pass(1000);
  client.tap(leftBtn);
  await confirmSale();
  await client.until(() => !stored());
});

test('the bulk sale closes its screen and spares pieces with a skill', async () => {
  client.App.ViewManager.open(ViewConst.PackSale);
  void client.applyFunc(ProtoType.EQUIP_SELLALL_REQ, '10,12', 1);
  await client.until(() => equipment().getEquipByQua(10).length === 0);
  // Quality 12 was asked for as well, so the piece left over is the one that was spared.
  expect(equipment().getEquipByQua(12)).toHaveLength(1);
  expect(client.App.ViewManager.getOpenView(ViewConst.PackSale)).toBeFalsy();
});

test('merging begins at the most that can be made, and goes on with what can still be merged', async () => {
  client.App.ViewManager.close(ViewConst.OfflineEarn);
  const held = equipment().runeCount(RUNE);
  const view = client.App.ViewManager.open(ViewConst.EquipmentHcView) as EquipmentHcView;
  // Three runes make one of the next, so 7 held would offer 2 and leave 1 over.
  expect(view.numLb.text).toBe(String(Math.floor(held / 3)));
  await client.pass(1000);
  client.tap(view.addBtn);
  expect(client.toasts.at(-1)).toBe('已到上限');
  client.tap(view.comBtn);
  await client.until(() => equipment().runeCount(RUNE) === held % 3);
  expect(view.eq1.data.item).toBe(RUNE + 10);
  expect(client.touch(view.comBtn)).toBe(false);
});

test('runes found meanwhile change neither the rune to merge nor how many', () => {
  const counts = equipment().runeCounts;
  equipment().updataRuneData({ [RUNE]: 9, [RUNE + 10]: 9 });
  const view = client.App.ViewManager.open(ViewConst.EquipmentHcView) as EquipmentHcView;
  client.draw();
  client.tap(view.tagList.cellAt(2)!);
  client.tap(view.minBtn);
  // More of the lower rune arrives, which must not draw the view back from the one chosen.
  equipment().updataRuneData({ [RUNE]: 12, [RUNE + 10]: 9 });
  client.draw();
  expect([view.eq1.data.item, view.numLb.text]).toEqual([RUNE + 10, '1']);
  equipment().updataRuneData(counts);
});

test('a position that has risen pulses about its middle', async () => {
  const host = client.App.ViewManager.open(ViewConst.SealCuttingMainView) as SealcutMainView;
  await client.pass(1000);
  const { iconImg } = host.thingList.list.cellAt(0) as SlotIcon;
  const middle = () => {
    const { x, y, width, height } = iconImg.getBounds();
    return [x + width / 2, y + height / 2].map(Math.round);
  };
  const before = middle();
  client.tap((host.page as EquipmentStrView).panel.upBtn);
  // Measured while the icon is enlarged: scaled about its corner, one 72 wide would have its
  // middle moved by more than 3 pixels.
  await client.until(() => iconImg.scale.x > 1.1);
  expect(middle()).toEqual(before);
});

test('all positions strengthened at once tell of the levels that one has gained', async () => {
  const host = client.App.ViewManager.open(ViewConst.SealCuttingMainView) as SealcutMainView;
  await client.press((host.page as EquipmentStrView).panel.twinBtn);
  await client.until(() => equipment().strengthenLevel(8) > 0);
  expect(host.toastTip.addLb.text).toBe('强化 +1');
});

test('one position at the top leaves the key that strengthens the others', async () => {
  const model = equipment();
  const { stres } = model;
  const { panel } = (client.App.ViewManager.open(ViewConst.SealCuttingMainView) as SealcutMainView)
    .page as EquipmentStrView;
  const buttonsAt = (levels: Record<number, number>) => {
    model.stres = levels;
    model.notify();
    client.draw();
    return [panel.twinBtn, panel.upBtn].map(({ visible }) => panel.buttonGp.visible && visible);
  };
  const top = 999;
  // Only position 1 is at the top, so its own button goes while the one for all positions stays
  // until each has got there.
  expect(buttonsAt({ 1: top })).toEqual([true, false]);
  expect(buttonsAt(Object.fromEntries(POSITIONS.map((position) => [position, top])))).toEqual([false, false]);
  model.stres = stres;
});

test('levelling names the slots that changed and leaves other positions alone', () => {
  const model = equipment();
  model.runes = { 2: { 1: 5 }, 3: { 1: 5, 2: 6 } };
  // Slot 1 keeps its rune, slot 2 goes from 6 to 7 and slot 4 is new, which leaves 2 and 4 as
  // changed. Position 2 isn't mentioned and keeps its runes.
  model.levelRunes({ 3: { 1: 5, 2: 7, 4: 9 } });
  expect([model.upgradePos, model.runes[2]]).toEqual([[2, 4], { 1: 5 }]);
});

test('a load keeps the rune data that it does not bring', () => {
  const model = equipment();
  model.updateData({ runes: { 1: { 1: 5 } }, hrune: [1], uprune: {}, rm: 2, ad: 3 }, { replace: true });
  // Fields left out and those that are null keep their value even with replace, while 0 is a value
  // like any other and turns rm from 2 into 0.
  model.updateData({ hrune: null, rm: 0 }, { replace: true });
  expect(model).toMatchObject({ runes: { 1: { 1: 5 } }, hrune: [1], uprune: {}, rm: 0, ad: 3 });
});
