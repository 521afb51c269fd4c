/*
 * Drives the views and the model of the treasures through a playground client, with taps, waits
 * and delayed answers. The helpers open a view, look up an open one and fill the slots of a cost;
 * the tests then compare view and model. One client serves all tests, and the reset between them
 * closes windows without restoring progress, so the order matters: the first test needs SEAL
 * unowned, and the draw in the third wins it.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { itemIds } from '@sandbox/itemIds';
import type { DrawCellData } from '@/common/cell/ShenbingIconBase';
import type { SlotData } from '@/common/growth/SlotIcon';
import type { CommDrawResultView } from '@/common/popup/result/CommDrawResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { LbstoreMainView } from '@/game/module/growth/lbstore/LbstoreMainView';
import type { LingBaoActiveView } from './LingBaoActiveView';
import type { LingBaoAttrItem } from './LingBaoAttrItem';
import type { LingBaoAttrUpView } from './LingBaoAttrUpView';
import type { LingBaoBookLvUpView } from './LingBaoBookLvUpView';
import type { LingBaoFlyUpView } from './LingBaoFlyUpView';
import type { LingBaoJiLianView } from './LingBaoJiLianView';
import type { LingBaoLvUpView } from './LingBaoLvUpView';
import type { LingBaoMainView } from './LingBaoMainView';
import type { LingBaoNotActiveView } from './LingBaoNotActiveView';
import type { LingBaoPieceSlots } from './LingBaoPieceSlots';
import type { LingBaoSelectSuiPianView } from './LingBaoSelectSuiPianView';
import type { LingBaoStarUpView } from './LingBaoStarUpView';
import type { LingBaoTuJianUpView } from './LingBaoTuJianUpView';
import type { LingBaoVoItem } from './LingBaoVoItem';

const id = itemIds('growth', 'LingBao');
const [FAN, MIRROR, LAMP, SEAL, LOTUS] = [id(3), id(4), id(5), id(6), id(7)];

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * Functions rather than constants, since `client` is assigned in `beforeAll` and a record must be
 * read anew after each answer.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.LingBao);
const vo = (tid: number) => model().getLingBaoVoById(tid);
/**
 * The `!` just spares the tests a check: a view that isn't open gives undefined, and several tests
 * wait for that.
 */
const shown = <View extends BaseView>(viewId: number) => client.App.ViewManager.getOpenView<View>(viewId)!;

async function open<View extends BaseView>(viewId: number, ...args: unknown[]): Promise<View> {
  client.App.ViewManager.open(viewId, ...args);
  await client.pass(600);
  return shown<View>(viewId);
}

async function fill(slots: LingBaoPieceSlots): Promise<void> {
  // Ends at the first index without a cell, so a cost without slots passes at once. The cell is
  // asked for again in each round, as the list may have been redrawn.
  for (let index = 0; slots.list.cellAt(index); index++) {
    await client.press(slots.list.cellAt(index)!);
    const picker = shown<LingBaoSelectSuiPianView>(ViewConst.LingBaoSelectSuiPianView);
    await client.press(picker.fillBtn);
    await client.press(picker.okBtn);
  }
}

test('attributes follow from sides, star, level and the skills of ascension', () => {
  const values = (tid: number) =>
    model()
      .changeRoleAttr(vo(tid))
      .map(({ value }) => value);
  // In the terms of `roleAttributes`: 90 × 20 = 1800 from the side, 180 as a star share of 0.1
  // would add, and 18 for each level after the first. Two such levels make it 2016.
  expect(values(LAMP)[0]).toBe(90 * 20 + 180 + 2 * 18);
  expect(values(LOTUS)[0]).toBe(4420 + 19 * 24);
  expect([values(SEAL)[0], vo(SEAL).sc]).toEqual([1800, 0]);
});

test('totals stay the same from merge to merge, and the book keeps its levels', () => {
  const totals = () => [model().alc, model().frg, model().stu, model().sexp, model().sa];
  expect(totals()).toEqual([0, 1 * 2, 1, 0.1, 0]);
  // Merges a record that is already there. Totals that were added up instead of worked out anew
  // would grow here.
  model().updateData({ lbs: [vo(LOTUS)] });
  expect(model().toShownVo(vo(LOTUS)).sc).toBe(vo(LOTUS).sc);
  expect([totals(), vo(LOTUS).bookLv, vo(LOTUS).bookValue]).toEqual([[0, 2, 1, 0.1, 0], 1, 40]);
});

test('a second tap draws nothing more, and a whole treasure is greeted before the result', async () => {
  const store = () => client.App.ControllerManager.getControllerModel(ControllerConst.Lbstore);
  // Stays open while the store is used: the last line expects it gone once SEAL is won.
  await open(ViewConst.LingBaoNotActiveView, SEAL);
  const view = await open<LbstoreMainView>(ViewConst.LbstoreMainView);
  vi.spyOn(client.App.DBUtils, 'addUIEffect').mockReturnValueOnce(undefined);
  client.tap(view.tenBtn);
  // No await stands between the two taps, so the answer to the first can't have come yet. The
  // event goes straight to the listeners of the button.
  view.oneBtn.emit('pointertap', { stopImmediatePropagation() {} } as never);
  await client.until(() => Boolean(shown(ViewConst.LingBaoGetAndStarView)));
  await client.until(() => Boolean(shown(ViewConst.CommDrawResultView)));
  const { rewardList } = shown(ViewConst.CommDrawResultView) as CommDrawResultView;
  await client.until(() => rewardList.items.length === 10);
  const prizes = rewardList.items.items.map((prize) => (prize as DrawCellData).data);
  expect(prizes.map(({ item }) => item?.i)).toContain(SEAL);
  // `at` stands at 10 for the one draw of ten; a single draw let through would move it on. SEAL
  // has gone from -1 to level 1.
  expect([store().at, store().dailyFree, store().getLeftCount(), vo(SEAL).lv]).toEqual([10, 1, 10, 1]);
  expect([view.tenBtn.enabled, shown(ViewConst.LingBaoNotActiveView)]).toEqual([true, undefined]);
});

test('a treasure goes through activation, level, star and ascension into the book', async () => {
  const { ViewManager } = client.App;
  await client.press(
    (await open<LingBaoNotActiveView>(ViewConst.LingBaoNotActiveView, MIRROR)).activeBtn,
    () => shown(ViewConst.LingBaoGetAndStarView),
  );
  ViewManager.closeScenceUi();

  const level = await open<LingBaoLvUpView>(ViewConst.LingBaoLvUpView, MIRROR);
  await client.press(level.costRow.list.cellAt(1)!);
  // Uses items until the level is full and `tuPoBtn` appears. The condition is met at once, so it
  // is the 800 that gives each orb time to land.
  while (!level.tuPoBtn.visible) await client.press(level.useBtn, () => true).then(() => client.pass(800));
  await client.press(level.tuPoBtn, () => vo(MIRROR).lv > 5);
  ViewManager.closeScenceUi();

  const stars = await open<LingBaoStarUpView>(ViewConst.LingBaoStarUpView, MIRROR);
  for (let star = 1; star <= 5; star++) {
    // The raise to star 1 has cleared the picks, so a tap before `fill` must name the missing
    // pieces and leave the star alone.
    if (star === 2) await client.press(stars.starUpBtn, () => client.toasts.at(-1)?.includes('凡品'));
    await fill(stars.slots);
    await client.press(stars.starUpBtn, () => vo(MIRROR).star === star);
    await client.until(() => !shown(ViewConst.LingBaoGetAndStarView));
  }
  expect(stars.starUpBtn.visible).toBe(false);

  const ascension = await open<LingBaoFlyUpView>(ViewConst.LingBaoFlyUpView, MIRROR);
  await fill(ascension.slots);
  await client.press(ascension.flyUpBtn, () => shown(ViewConst.LingBaoFlyUpSucView));
  expect(vo(MIRROR)).toMatchObject({ im: true, sw: 10 });
  ViewManager.closeScenceUi();

  await client.press(
    (await open<LingBaoBookLvUpView>(ViewConst.LingBaoBookLvUpView, MIRROR)).lvBtn,
    () => vo(MIRROR).bookLv === 0,
  );
  const news = () => shown<LingBaoTuJianUpView>(ViewConst.LingBaoTuJianUpView);
  // The model is at 0 by now, but the news keeps the record from before the entry.
  expect(news().LingBaoVo1.data.vo.bookLv).toBe(-1);
  // Ending the first news brings the second. In between no view may be open, hence the `?.`.
  await client.press(news().triumph, () => news()?.jiHuoGrp.visible);
  expect(news().nameLab.text).toBe('小有所藏');
});

test('what is picked for a star stays when news come, and goes with the star', async () => {
  const { slots, starUpBtn } = await open<LingBaoStarUpView>(ViewConst.LingBaoStarUpView, LAMP);
  const { star } = vo(LAMP);
  await fill(slots);
  const { picked } = slots;
  // An empty push leaves the star as it is, so `refresh` has no reason to clear the slots.
  client.tell(ProtoType.SOULTREASURE_PUSH, {});
  expect([picked.length > 0, slots.picked]).toEqual([true, picked]);
  await playground.trouble('delay?at=SOULTREASURE_STAR_REQ&milliseconds=60');
  client.tap(starUpBtn);
  // The delay leaves time to open the picker while the request is under way. Its picks would
  // belong to the old star, so it has to go along with them.
  client.tap(slots.list.cellAt(0)!);
  expect(shown(ViewConst.LingBaoSelectSuiPianView)).toBeDefined();
  await client.until(() => vo(LAMP).star > star);
  expect([slots.picked, shown(ViewConst.LingBaoSelectSuiPianView)]).toEqual([[], undefined]);
});

test('a possession is celebrated only on the treasure for which it was asked', async () => {
  const view = await open<LingBaoActiveView>(ViewConst.LingBaoActiveView, LAMP);
  await playground.trouble('delay?at=SOULTREASURE_FUSHEN_REQ&milliseconds=60');
  client.tap(view.fuShenBtn);
  // The view moves on to LOTUS while the answer for LAMP is still delayed, so an effect played now
  // would land on the wrong treasure.
  view.setData(LOTUS);
  await client.until(() => model().fs === LAMP);
  expect(view.fushenEffectGrp.children).toHaveLength(0);
});

test('an orb ends with its screen', async () => {
  const view = await open<LingBaoLvUpView>(ViewConst.LingBaoLvUpView, LAMP);
  client.tap(view.useBtn);
  await client.until(() => vo(LAMP).exp === 90);
  // The model already has 90, but the bar waits for the orb and still shows 50.
  expect(view.expBar.labelDisplay.text).toBe('50/120');
  const refresh = vi.spyOn(view, 'refresh');
  view.closeSelf();
  await client.pass(1000);
  expect(refresh).not.toHaveBeenCalled();
});

test('a new level is celebrated although the next item is used before its orb arrives', async () => {
  const view = await open<LingBaoLvUpView>(ViewConst.LingBaoLvUpView, LAMP);
  const { lv } = vo(LAMP);
  while (vo(LAMP).lv === lv) {
    await client.pass(1000);
    const { exp } = vo(LAMP);
    client.tap(view.useBtn);
    await client.until(() => vo(LAMP).exp !== exp);
    // Shorter than the flight of the orb: when the loop ends with the new level, the orb that
    // brought it is still on its way.
    await client.pass(320);
  }
  client.tap(view.useBtn);
  await client.until(() => view.lvUpEffectGrp.children.length > 0);
  expect(view.homeExp.text).toBe(`Lv.${lv + 1}`);
});

test('a full level is fed no more, though the orb that has filled it is still on its way', async () => {
  const view = await open<LingBaoLvUpView>(ViewConst.LingBaoLvUpView, FAN);
  const ask = vi.spyOn(view, 'applyFunc');
  client.tap(view.useBtn);
  expect([view.tuPoBtn.visible, ask.mock.calls]).toEqual([true, []]);
});

test('a side is trained through its row until it is full, and then nothing more is spent', async () => {
  const [side, spring] = [2, id(52)];
  const { ItemUtils } = await import('@/common/ItemUtils');
  const held = ItemUtils.getItemCount(spring);
  const { facts } = await open<LingBaoActiveView>(ViewConst.LingBaoActiveView, LAMP);
  const row = () => facts.sideList.cellAt(side - 1) as LingBaoAttrItem;
  const before = row().expBar.value;
  await client.press(row().addBtn);
  const { picker, okBtn } = shown<LingBaoAttrUpView>(ViewConst.LingBaoAttrUpView);
  picker.stepper.value = 2;
  await client.press(okBtn, () => ItemUtils.getItemCount(spring) === held - 2);
  // The gain is read from the bar and not fixed in the test, so the toast is held to what was
  // really added.
  const gain = row().expBar.value - before;
  expect([gain > 0, client.toasts.at(-1)]).toEqual([true, `御神+${gain}`]);

  // With this many in stock, the room left in the bar is what limits the stepper.
  await playground.trouble(`give?item=${spring}&count=999`);
  // No more is offered than it can take.
  const lack = row().expBar.maximum - row().expBar.value;
  await client.until(() => picker.stepper.most === lack);
  const [offer] = picker.itemList.list.items.items as SlotData[];
  expect(offer!.corner).toBe(String(ItemUtils.getItemCount(spring)));
  picker.stepper.value = lack;
  await client.press(okBtn, () => row().expBar.value === row().expBar.maximum);
  const left = ItemUtils.getItemCount(spring);
  await client.press(okBtn);
  expect([client.toasts.at(-1), ItemUtils.getItemCount(spring)]).toEqual(['御神已达上限', left]);
});

test('of several stacks of one thing each can be chosen', async () => {
  // Both stacks have the same id, so the choice has to go by place. The 5 set below is more than
  // the first stack holds.
  const stacks = [3, 5].map((c) => ({ i: id(44), c }));
  const { picker } = await open<LingBaoAttrUpView>(ViewConst.LingBaoAttrUpView, undefined, stacks);
  await client.press(picker.itemList.list.cellAt(1)!);
  picker.stepper.value = 5;
  expect(picker.chosen).toEqual(stacks[1]);
});

test('news leave what is chosen alone; what takes its place begins at one', async () => {
  const [first, second] = [
    { i: id(44), c: 9 },
    { i: id(43), c: 9 },
  ];
  const { picker } = await open<LingBaoAttrUpView>(ViewConst.LingBaoAttrUpView, undefined, [first]);
  picker.stepper.value = 5;
  // The order is turned round, so a choice kept by index would move to the second item.
  picker.show([second, first]);
  expect(picker.chosen).toEqual({ i: first.i, c: 5 });
  picker.show([second]);
  expect(picker.chosen).toEqual({ i: second.i, c: 1 });
});

test('a limit to what can be chosen leaves the count of what is held', async () => {
  const stack = { i: id(44), c: 9 };
  const { picker } = await open<LingBaoAttrUpView>(ViewConst.LingBaoAttrUpView, undefined, [stack]);
  // The second argument caps the choice at 2: the 5 set below shrinks to it, while the corner
  // still tells all 9.
  picker.show([stack], () => 2);
  picker.stepper.value = 5;
  const slot = picker.itemList.list.items.items[0] as SlotData;
  expect([slot.corner, picker.chosen?.c]).toEqual(['9', 2]);
});

test('who taps on after a sacrifice gives up no more, unless he does so one by one', async () => {
  client.App.ViewManager.close(ViewConst.OfflineEarn);
  const { okBtn, picker } = await open<LingBaoJiLianView>(ViewConst.LingBaoJiLianView, LAMP);
  const held = () => Number((picker.itemList.list.items.items[0] as SlotData).corner);
  const before = held();
  for (const given of [1, 2]) {
    await client.pass(300);
    expect(client.touch(okBtn)).toBe(true);
    await client.until(() => held() === before - given);
  }
  await client.pass(300);
  picker.stepper.value = 2;
  client.tap(okBtn);
  await client.until(() => held() === before - 4);
  // Two went at once, so four are gone in all, and a touch right after that is refused.
  expect(client.touch(okBtn)).toBe(false);
  await client.pass(1000);
  // Nor does he mean what takes the place of the last.
  const offer = vi.spyOn(model(), 'getJianLianItem').mockReturnValue([{ i: id(45), c: 9 }]);
  // `notify` and `draw` run while the mock is in place, so the view takes up the other item;
  // afterwards the model answers for itself again.
  model().notify();
  client.draw();
  offer.mockRestore();
  expect(client.touch(okBtn)).toBe(false);
});

test('the bar of a card keeps the colour that tells whether the pieces are enough', async () => {
  const view = client.App.ViewManager.open(ViewConst.LingBaoMainView) as LingBaoMainView;
  view.lingBaoType = 2;
  view.refresh();
  // Gives the bar time to draw, so the label is checked after anything the bar writes there
  // itself.
  await client.pass(100);
  const card = view.getLingBaoVoItem() as LingBaoVoItem;
  expect(String(card.expBar.labelDisplay.textFlow)).toContain('color');
});
