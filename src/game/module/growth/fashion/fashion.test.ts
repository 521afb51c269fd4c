/*
 * Plays the wardrobe through a running game client: each test opens the wardrobe, taps its cells
 * and popups, waits until the fashion model shows the answer, and then checks the model or the
 * refreshed cells. One client serves all tests and is closed only after the last, so what a test
 * exchanges, wears or raises is still there for the next one. The order of the tests therefore
 * matters. The helpers look the view and its cells up again and pass a second of game time before
 * they tap.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { FashionType } from './FashionConst';
import type { FashionItem } from './FashionItem';
import type { FashionUpView } from './FashionUpView';
import type { FashionView } from './FashionView';

/**
 * The id of the clothes that are exchanged, worn and upgraded below.
 */
const ROBE = 5;

const playground = new Playground();
let client: Client;

/**
 * Asked for again at each use, so that a condition in `until` reads the model as it is at that
 * moment.
 */
const fashion = () => client.App.ControllerManager.getControllerModel(ControllerConst.Fashion);

/**
 * The tab is reached by sending the list's own event. The view takes the type from its list of
 * types by index, so type 1 is at index 0, and `type - 1` holds only while the types count up from
 * 1 in tab order.
 */
async function turnTo(type: FashionType): Promise<void> {
  await client.pass(1000);
  client.viewOf<FashionView>('FashionView').tabList.emit('itemtap', { index: type - 1 });
}

/** The cell of a piece in the open wardrobe, once quick taps are no longer refused. */
async function cellOf(id: number): Promise<FashionItem> {
  await client.pass(1000);
  const cells = client.viewOf<FashionView>('FashionView').list.children as FashionItem[];
  // An id that the open tab does not list gives undefined in spite of the assertion, and the test
  // then fails where it reads the cell. Call `turnTo` first for any type but the one the wardrobe
  // opens with.
  return cells.find((cell) => cell.data?.id === id)!;
}

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(async () => {
  // What the last test left open is closed first; the jump then brings up the wardrobe that the
  // helpers look for by name.
  client.App.ViewManager.closeScenceUi();
  (await import('@/common/ViewMapUtils')).ViewMapUtils.jumpToDlg(ViewMapingIndex.Fashion);
});
afterAll(() => playground.close());

test('another realm brings its clothes, which are put on at once', async () => {
  // The id from before is kept because the new clothes are recognised by a higher id, not by a
  // certain one.
  const before = fashion().clothesId;
  client.applyFunc(ProtoType.GM_REQ, 'l 95');
  await client.until(() => fashion().clothesId > before);
  expect(fashion().isHave(fashion().clothesId)).toBe(true);
});

test('clothes are exchanged, worn and upgraded, and show on the home screen and in the portrait', async () => {
  // The role's record has what it was created with.
  client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.cw = 1;
  // The button is held across the whole test, which works because the wardrobe is not closed in
  // between.
  const { hairBtn } = client.viewOf<FashionView>('FashionView');
  const plain = 1;
  // Plain clothes come first to show the hair button hidden; the robe later has to bring it back.
  client.tap((await cellOf(plain)).wearBtn);
  await client.until(() => fashion().clothesId === plain);
  // The model changes before the view is sure to have refreshed, so a little time passes before
  // the button is read.
  await client.pass(100);
  expect(hairBtn.visible).toBe(false);
  client.tap((await cellOf(ROBE)).exchangeBtn);
  await client.pass(1000);
  // The exchange is asked for only after the right button of the confirmation has been tapped.
  client.tap(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
  await client.until(() => fashion().isHave(ROBE));
  client.tap((await cellOf(ROBE)).wearBtn);
  await client.until(() => fashion().clothesId === ROBE);

  const cell = await cellOf(ROBE);
  // Worn clothes show their mark and lose the wear button, unlike a mask, whose button stays to
  // take it off.
  expect([cell.wornImg.visible, cell.wearBtn.visible, hairBtn.visible]).toEqual([true, false, true]);
  client.tap(hairBtn);
  await client.until(() => fashion().hideHairDec === 1);
  const { AvatarBody } = await import('@/common/figure/AvatarBody');
  // Walks down the display tree and gives one entry for each figure: the source of its clothes
  // picture or, where that is empty, of its animated clothes. It does not look inside a figure.
  const clothesIn = (part: { children: unknown[] }): unknown[] =>
    part instanceof AvatarBody
      ? [part.clothImg.source || part.clothSke.source]
      : part.children.flatMap((child) => clothesIn(child as typeof part));
  const shown = clothesIn(client.viewOf('HomeBase'));
  // More than one figure has to be found; the loop below would also pass on an empty list.
  expect(shown.length).toBeGreaterThan(1);
  for (const clothes of shown) expect(clothes).toContain('yf_m_3');

  client.tap(cell.upBtn);
  await client.pass(1000);
  client.tap(client.viewOf<FashionUpView>('FashionUpView').panel.upBtn);
  await client.until(() => fashion().hasClothes[ROBE]?.lv === 1);
  // The text is read from a cell that is looked up anew, after the level has reached 1.
  expect((await cellOf(ROBE)).attrLb.text).toContain('+125');
});

test('a mask is put on and taken off with the same button', async () => {
  await turnTo(FashionType.MASK);
  // The first tap puts 101 on, the second leaves no mask, which the model shows as 0. The next
  // test relies on starting without one.
  for (const worn of [101, 0]) {
    client.tap((await cellOf(101)).wearBtn);
    await client.until(() => fashion().maskId === worn);
  }
  expect((await cellOf(101)).wearBtn.label).toBe('穿戴');
});

test('what is tried on stays while another piece is put on, and ends when it is put on or taken off', async () => {
  await turnTo(FashionType.MASK);
  const isTried = async (id: number) => (await cellOf(id)).data.isSelect;
  // Calls the view directly with the piece as the cell holds it now, including whether it is worn
  // at this moment.
  const choose = (cell: FashionItem) => client.viewOf<FashionView>('FashionView').onSelect(cell.data);
  // Fetched before the tap, because `cellOf` lets a second pass. Fetched afterwards, the answer
  // could be there before 102 is chosen, and the test would no longer cover a choice made while a
  // request is under way.
  const other = await cellOf(102);
  client.tap((await cellOf(101)).wearBtn);
  choose(other);
  await client.until(() => fashion().maskId === 101);
  // 102 was not worn when chosen and still is not, so the view keeps it although 101 has changed.
  expect(await isTried(102)).toBe(true);

  // 101 is worn at the start, so the taps take it off, put it on and take it off again. Each time
  // its worn state differs from the one it was chosen with, and the view drops the choice.
  for (const worn of [0, 101, 0]) {
    const cell = await cellOf(101);
    choose(cell);
    client.tap(cell.wearBtn);
    await client.until(() => fashion().maskId === worn);
    expect(await isTried(101)).toBe(false);
  }
});

test.each([
  { type: FashionType.MASK, id: 102, price: 120 },
  { type: FashionType.VISION, id: 201, price: 200 },
])('piece $id is exchanged for $price immortal jade, once', async ({ type, id, price }) => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  // Counted before the exchange, so the last check holds for whatever amount earlier tests have
  // left: the count has to fall by exactly the price.
  const held = ItemUtils.getItemCount(ItemIds.gold);
  await turnTo(type);
  client.tap((await cellOf(id)).exchangeBtn);
  await client.pass(1000);
  client.tap(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
  await client.until(() => fashion().isHave(id));
  const { exchangeBtn, wearBtn } = await cellOf(id);
  // The exchange button gives way to the wear button, so the piece cannot be bought again from its
  // cell.
  expect([exchangeBtn.visible, wearBtn.visible]).toEqual([false, true]);
  expect(client.toasts.at(-1)).toContain('已解锁');
  expect(ItemUtils.getItemCount(ItemIds.gold)).toBe(held - price);
});

// The aura 201 is already held here, because the test before has exchanged it.
test('an aura is shown, raised and hidden again; a title is raised too', async () => {
  await turnTo(FashionType.VISION);
  for (const [worn, next] of [
    [201, '收起'],
    [0, '显化'],
  ]) {
    client.tap((await cellOf(201)).wearBtn);
    await client.until(() => fashion().visionId === worn);
    expect((await cellOf(201)).wearBtn.label).toBe(next);
  }
  for (const [type, id, owned] of [
    [FashionType.VISION, 201, 'hasVisions'],
    [FashionType.TITLE, 69101, 'hasTitles'],
  ] as const) {
    await turnTo(type);
    client.tap((await cellOf(id)).upBtn);
    await client.pass(1000);
    const popup = client.viewOf<FashionUpView>('FashionUpView');
    // The popup stays open for both levels. The second that passes after each answer keeps the
    // next tap from being refused as too quick.
    for (const level of [1, 2]) {
      client.tap(popup.panel.upBtn);
      await client.until(() => fashion()[owned][id]?.lv === level);
      await client.pass(1000);
    }
    popup.closeSelf();
    // The corner of the slot shows the level reached, 2 after two raises.
    expect((await cellOf(id)).slot.data?.corner).toBe('2');
  }
});

test('bare ids keep the levels of clothes, and a title that has run out is no longer held', async () => {
  const model = fashion();
  const tvs = [
    { id: 69101, lv: 0, ot: -1 },
    { id: 69102, lv: 0, ot: 2000 },
  ];
  // Clothes 3 come both with a level and as a bare id and keep level 4; 7 comes only as a bare id
  // and starts at level 0. The clothes from earlier tests are replaced by this, so it belongs at
  // the end.
  model.updateData({ cvs: [{ id: 3, lv: 4 }], cs: [3, 7], tvs });
  expect(model.hasClothes).toEqual({ 3: { id: 3, lv: 4 }, 7: { id: 7, lv: 0 } });
  expect(model.isHave(69102)).toBe(true);
  await client.pass(2500);
  // The title without an end stays at -1. The one with 2000 left is at 0 after 2500 have passed,
  // the same as 69103, which was never given.
  expect([69101, 69102, 69103].map((id) => model.getTitleCd(id))).toEqual([-1, 0, 0]);
  expect(model.isHave(69102)).toBe(false);
  // The wardrobe's list goes by another rule than `isHave`: the title that has run out still
  // counts as had there.
  expect(model.getFashionListByType(FashionType.TITLE).find(({ id }) => id === 69102)?.has).toBe(true);
});
