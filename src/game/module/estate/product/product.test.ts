/*
 * Plays the estate's production features through their views against a playground server. One
 * client, entered in `beforeAll`, serves all tests, so bag, books and runs carry over from one to
 * the next: tests compare with counts taken at their start, and some build on what an earlier one
 * left, which makes their order matter. Between tests the views are closed. `tap` paces the input,
 * and `client.until` waits for what a reply or the passing of time brings about.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import { ItemIds } from '@/common/config/ItemIds';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ItemDetailView } from '@/game/module/player/pack/ItemDetailView';
import type { FormulaSelectView } from './craft/FormulaSelectView';
import type { FurnaceView } from './craft/FurnaceView';
import type { XiuLianDanShuView } from './craft/researchViews';
import type { RefinerView } from './hall/RunPage';
import type { BookDetailView } from './library/BookDetailView';
import type { BookShelfItem } from './library/BookShelfItem';
import type { BookShelfView } from './library/BookShelfView';
import type { WuDaoMainView } from './library/WuDaoMainView';
import type { WuDaoSelectView } from './library/WuDaoSelectView';
import { AlchemyVoOpt, BookState, Furnace, WineType } from './ProductConst';
import type { ConcentrateTipView } from './pills/ConcentrateTipView';
import type { ConcentrateView } from './pills/ConcentrateView';
import type { NingShenView } from './pills/NingShenView';
import type { WineFormulaSelectView } from './wine/WineFormulaSelectView';
import type { WineMainView } from './wine/WineMainView';
import type { WineProductView } from './wine/WineProductView';

const [PILL, SWORD, HERB, PEACH_WINE] = [1001, 3001, 1101, 1502];
const MAID_CARD = 112;

const playground = new Playground();
let client: Client;
let count: (itemId: number) => number;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Product);
/**
 * The cast checks nothing: the caller has to name the view class that belongs to the id.
 */
const open = <View>(viewId: number, ...args: unknown[]) =>
  client.App.ViewManager.open(viewId, ...args) as View;

/** Taps at a player's pace. */
async function tap(target: Container): Promise<void> {
  await client.pass(600);
  client.tap(target);
}

beforeAll(async () => {
  client = await playground.enter();
  client.keepServerTime();
  // `count` is set here, once the client has entered, so it can't be called before this hook has
  // run.
  const { ItemUtils } = await import('@/common/ItemUtils');
  count = (itemId) => ItemUtils.getItemCount(itemId);
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

test('pills are brewed from the recipe to the bag, and wait if the server refuses them', async () => {
  const [pills, herbs] = [count(PILL), count(HERB)];
  const furnace = open<FurnaceView>(ViewConst.DanFangMainView);
  expect(furnace.rbtn.enabled).toBe(false);
  await tap(furnace.addimg);
  await tap(client.viewOf<FormulaSelectView>('FormulaSelectView').okBtn);
  await tap(furnace.show3.addBtn);
  await tap(furnace.rbtn);
  // The herbs are paid when the run begins: four of them, for the two pills collected below.
  await client.until(() => model().alchemy.hasRun && count(HERB) === herbs - 4);
  await tap(furnace.rightarrow);
  // A run is on, so the arrow leaves the furnace at its first stove; without one, the same tap
  // turns it to 2 in a later test.
  expect(furnace.targetLv).toBe(1);

  await client.until(() => model().alchemy.st === AlchemyVoOpt.GET);
  expect(client.App.ControllerManager.getControllerModel(ControllerConst.Cave).isOverRedPoint()).toBe(true);
  // The refusal meets the first attempt to collect. The two pills must still be in the model a
  // second later, and the second tap then brings them into the bag.
  await playground.trouble('refuse?at=PRODUCT_ALCPROOPT_REQ');
  await tap(furnace.rbtn);
  await client.pass(1000);
  expect(model().alchemy.ob).toEqual({ k: PILL, v: 2 });
  await tap(furnace.rbtn);
  await client.until(() => count(PILL) === pills + 2 && !model().alchemy.hasRun);
  // The next run begins with the same recipe.
  expect([furnace.addimg.visible, furnace.rbtn.enabled]).toEqual([false, true]);
});

test('a recipe yet to be learned leads to the scroll that teaches it', async () => {
  const picker = open<FormulaSelectView>(ViewConst.FormulaSelectView, 1, Furnace.MEDICINESTOVE);
  await client.pass(100);
  await tap(picker.list.cellAt(2) as Container);
  await tap(picker.okBtn);
  expect(client.viewOf<ItemDetailView>('ItemDetail').nameLb.text).toBe('丹方残卷');
  // The picker stays open under the item's details, so the player comes back to his choice.
  expect(picker.isShow()).toBe(true);
});

test('a piece is forged in the hall, which shows the run when it is opened again', async () => {
  const { DanFangConst } = await import('./ProductConst');
  // Counts entries of the bag instead of an amount, as a forged piece adds an entry of its own.
  const swords = () =>
    client.App.ControllerManager.getControllerModel(ControllerConst.Pack).gridData.filter(
      ({ tid }) => tid === SWORD,
    ).length;
  const before = swords();
  open(ViewConst.Equip, ViewConst.Refiner);
  client.applyFunc(DanFangConst.LQ_ITEM_ID, 1);
  await tap(client.viewOf<RefinerView>('Refiner').btn);
  await client.until(() => model().lq_st === AlchemyVoOpt.REFINING);
  const told = client.toasts.length;
  await tap(client.viewOf<RefinerView>('Refiner').shield);
  // A tap on the shield during the run is answered by exactly one toast.
  expect(client.toasts).toHaveLength(told + 1);
  // Closed while the piece is being made, so the reopened hall has to take the state of the run
  // from the model.
  client.App.ViewManager.close(ViewConst.Equip);
  await client.until(() => model().refinerOb !== undefined);
  open(ViewConst.Equip, ViewConst.Refiner);
  await tap(client.viewOf<RefinerView>('Refiner').btn);
  await client.until(() => swords() === before + 1);
});

test('a run that ends while the player is asked whether to stop it keeps its product', async () => {
  const furnace = open<FurnaceView>(ViewConst.DanFangMainView);
  await client.pass(100);
  // Starts the run by request, without recipe picker or button; the tap below then finds a run to
  // stop and brings up the question.
  client.applyFunc(ProtoType.PRODUCT_ALCPRO_REQ, 1, 1, 1);
  await client.until(() => model().alchemy.hasRun);
  await tap(furnace.rbtn);
  await client.until(() => model().alchemy.hasEnded);
  // This agrees to the stop, but the run has ended while the question stood open, so the product
  // must still be waiting a second later.
  await tap(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
  await client.pass(1000);
  // The product stays uncollected, and the next test starts from it.
  expect(model().alchemy.waits).toBe(true);
});

test('a product whose receipt got lost with the connection is not offered again', async () => {
  const pills = count(PILL);
  const furnace = open<FurnaceView>(ViewConst.DanFangMainView);
  expect(model().alchemy.st).toBe(AlchemyVoOpt.GET);
  // The answer is lost, yet the server has handed over the pill. The model has to find that out
  // and drop the run, with the bag one pill richer and not two.
  await playground.trouble('lose?at=PRODUCT_ALCPROOPT_REQ');
  await tap(furnace.rbtn);
  await client.until(() => !model().alchemy.hasRun && furnace.addimg.visible);
  expect(count(PILL)).toBe(pills + 1);
});

test('a run that the server tells of late turns furnace and hall to its stove', async () => {
  const furnace = open<FurnaceView>(ViewConst.DanFangMainView);
  await tap(furnace.rightarrow);
  expect(furnace.targetLv).toBe(2);
  // Kept to be put back at the end, since later tests use the same model.
  const { sts } = model();
  const [first, second] = model().alchemy.stoves.map(({ id }) => id);
  // Writes the run straight into the model, as if the server had told of it late; `notify` and
  // `draw` then bring it to the open view.
  model().alchemy.takeRun({ id: 1, sto: first, st: AlchemyVoOpt.REFINING, cd: 60_000 });
  model().notify();
  client.draw();
  expect(furnace.targetLv).toBe(1);

  // An emptied stove may still be named.
  model().alchemy.takeRun({ id: 1, sto: first });
  await tap(furnace.rightarrow);
  // Without `st` it doesn't count as a run, so the arrow turns the furnace again.
  expect(furnace.targetLv).toBe(2);
  model().sts = [first!, second!];
  open(ViewConst.DanFang, ViewConst.Alchemy);
  await client.pass(100);
  model().alchemy.takeRun({ id: 1, sto: second, st: AlchemyVoOpt.REFINING, cd: 60_000 });
  model().notify();
  client.draw();
  // `curIndex` counts from 1, so the second of the two stoves is 2.
  expect(model().alchemy.curIndex).toBe(2);
  model().alchemy.takeRun(undefined);
  model().sts = sts;
});

test('a stove that the player gets leaves alone which one he has chosen', () => {
  const { alchemy, sts } = model();
  const [first, second, third] = alchemy.stoves.map(({ id }) => id);
  model().sts = [first!, third!];
  // With the first and third stove held, place 2 is the third stove. Once the second joins, that
  // stove stands at place 3, and the index has to follow the stove, not keep its number.
  alchemy.curIndex = 2;
  model().sts = [first!, second!, third!];
  expect(alchemy.curIndex).toBe(3);
  model().sts = sts;
});

test('a year of research brings experience, and only one research begins', async () => {
  const { exp } = model().alchemy;
  const told = client.toasts.length;
  const { panel } = open<XiuLianDanShuView>(ViewConst.XiuLianDanShuView);
  await tap(panel.tenbtn);
  // Sent without the pause of `tap`, before the panel shows that a research is on. It must neither
  // begin a second one nor raise a toast.
  client.tap(panel.baibtn);
  await client.until(() => panel.bargp.visible);
  await client.pass(30_000);
  await client.until(() => model().alchemy.researchYear === 2);
  // Exactly 20 has come in by the time the counter shows 2; a second research would have brought
  // another sum.
  expect(model().alchemy.exp).toBe(exp + 20);
  expect(client.toasts).toHaveLength(told);
});

test('a book is read, and no second one meanwhile', async () => {
  const { panel } = open<WuDaoMainView>(ViewConst.WuDaoMainView);
  await tap(panel.rimg);
  const picker = client.viewOf<WuDaoSelectView>('WuDaoSelectView');
  await tap(picker.readBtn);
  // Turning to book 3 before the reply keeps the picker open, because `#read` closes it only while
  // the book it sent is still selected. The second tap needs that button.
  picker.updateSelectBook({ id: 3 });
  await client.until(() => panel.show4.visible);
  await tap(picker.readBtn);
  // Automatic reading isn't held yet and a book is being read, so `readBook` answers with a toast
  // and sends nothing.
  expect(String(client.toasts.at(-1))).toContain('正在读书');
  // Read while the book is still being read, to be compared below with the 6 that it brought.
  const { text: promised } = panel.wdlb;
  await client.until(() => !panel.show4.visible);
  expect([model().getBook(1)?.readNum, model().readExp]).toEqual([1, 6]);
  // With what soul treasures add.
  expect(promised).toContain('+6');
});

test('a book that is opened raises the comprehension that its reply tells', async () => {
  const { readExp, books } = model();
  // `books` is the live map and grows with the reply, so its size is kept as a number beforehand.
  const held = books.size;
  await client.applyFunc(ProtoType.PRODUCT_BOOKOPEN_REQ, HERB, 1, 1);
  expect([books.size - held, model().readExp - readExp]).toEqual([1, 2]);
});

test('with automatic reading, the next book follows by itself and a stage is collected', async () => {
  const gold = count(ItemIds.gold);
  const { panel } = open<WuDaoMainView>(ViewConst.WuDaoMainView);
  await tap(panel.rbtn);
  await tap(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
  await client.until(() => model().readAuto && count(ItemIds.gold) === gold - 100);

  open(ViewConst.Library, ViewConst.BookShelf);
  // Finds the cell by its book's id and emits the list's event itself, so the test doesn't depend
  // on where a book stands on the shelf.
  const detailOf = async (bookId: number) => {
    const { list } = client.viewOf<BookShelfView>('BookShelf').shelf;
    const cells = list.children as BookShelfItem[];
    list.emit('itemtap', { item: cells.find(({ data }) => data.book.id === bookId)!.data } as never);
    return client.viewOf<BookDetailView>('BookDetail');
  };
  await client.pass(600);
  const first = await detailOf(1);
  await tap(first.readBtn);
  await client.until(() => model().getReadingBook()?.id === 1);
  await client.pass(100);
  const second = await detailOf(3);
  // Book 1 is being read, so the button of book 3 offers to read it afterwards.
  expect(second.readBtn.label).toBe('读完再读');
  await tap(second.readBtn);
  await client.until(() => model().nextReadId === 3);
  expect(panel.shlb.text).toContain('列仙小传');
  // Nothing is tapped in between: book 3 moves up from the queue when book 1 is through.
  await client.until(() => model().getReadingBook()?.id === 3);

  const { readExp } = model();
  const done = await detailOf(1);
  // Book 1 has been read twice, once in an earlier test, and two readings fill its first stage, so
  // its button collects. The queue is back at 0 since book 3 has moved up.
  expect([done.readBtn.label, model().nextReadId]).toEqual(['领悟', 0]);
  await tap(done.readBtn);
  await client.until(() => model().getBook(1)?.state === BookState.IDLE);
  // The stage brings 20, and the same open view turns its button back to reading afterwards, as
  // book 3 is still being read.
  expect([model().readExp - readExp, done.readBtn.label]).toEqual([20, '读完再读']);
});

test('a wine is made within the allowance', async () => {
  const before = count(PEACH_WINE);
  const winery = open<WineMainView>(ViewConst.WineMainView);
  await tap(winery.addimg);
  const picker = client.viewOf<WineFormulaSelectView>('WineFormulaSelectView');
  picker.selectWineFomula(2);
  await tap(picker.cbtn);
  await tap(winery.makeBtn);
  await client.until(() => count(PEACH_WINE) === before + 1);
  expect(model().getWineCanMake(WineType.normal)).toBe(4);
  model().alchemy.recommendCli = true;
  // Tells the client that five wines are made. That uses up the allowance, of which four were left
  // after one, so the next tap ends in a toast; the recommendation flag has to outlast the
  // message.
  const body = { wn: [{ k: WineType.normal, v: 5 }] };
  client.tell(ProtoType.PRODUCT_WINE_RES, body);
  expect(model().alchemy.recommendCli).toBe(true);
  await tap(winery.makeBtn);
  expect(String(client.toasts.at(-1))).toContain('清酒已经酿完');
});

test('a maid who is hired lets the hall brew more at once', async () => {
  open(ViewConst.Wine, ViewConst.WineProduct);
  const { normalLb } = client.viewOf<WineProductView>('WineProduct').allowance;
  const before = normalLb.text;
  await payAtOnce();
  const { buyProduct } = await import('@/common/products');
  void buyProduct(MAID_CARD);
  // The view stays open, so the changed label shows that the allowance is redrawn as soon as the
  // maid is there.
  await client.until(() => normalLb.text !== before);
  const brew = () => client.applyFunc(ProtoType.PRODUCT_WINE_REQ, 1);
  await brew();
  // Each wine that the client still counts as allowed must be granted, and the one beyond refused:
  // client and server have to agree on the allowance.
  while (model().getWineCanMake(WineType.normal) > 0) expect((await brew())?.ok).toBe(true);
  expect((await brew())?.ok).toBe(false);
});

test('concentration raises the limit of a quality', async () => {
  const view = open<NingShenView>(ViewConst.NingShenView);
  await tap(view.nsbtn);
  await client.until(() => view.nextlb.text === '30');
  // One step has raised the limit to 25, and the next shows that plus the 5 of a further step.
  expect(view.limitlb.text).toContain('25');

  // An earlier step has raised the price that this question names.
  const send = vi.spyOn(client.App.Socket, 'send');
  // After one step `limitOf` asks twice the base cost, so the 1 named here no longer matches. The
  // tip closes without a request, although the 3 held would pay for that 1.
  await tap(open<ConcentrateTipView>(ViewConst.ConcentrateTip, { costNum: 1, hasNum: 3, lv: 1 }).okBtn);
  // Other messages may pass meanwhile, so those of this type are picked out.
  expect(send.mock.calls.filter(([{ type }]) => type === ProtoType.NING_SHEN_REQ)).toEqual([]);
  send.mockRestore();
});

test('a tier of pills that unfolds is seen, also at the end of the list and where one above it folds', async () => {
  const unfold = async (scroller: Scroller, list: List, index: number) => {
    await client.pass(600);
    // Starts from the far end, so the tapped tier may lie above the visible part and the view has
    // to scroll to it.
    scroller.scrollY = scroller.maxScrollY;
    client.tap(list.cellAt(index) as Container);
    await client.pass(600);
    // Measured after the tier has unfolded: title and body must both lie within the visible part.
    const { y, height } = list.placeOf(index);
    const { scrollY } = scroller;
    expect([y >= scrollY, y + height <= scrollY + scroller.height]).toEqual([true, true]);
  };
  const popup = open<NingShenView>(ViewConst.NingShenView);
  // The popup opens with its first tier unfolded, so unfolding 3 folds one above it, and unfolding
  // 9 then folds 3.
  await unfold(popup.listgp, popup.list, 3);
  await unfold(popup.listgp, popup.list, 9);
  open(ViewConst.DanFang, ViewConst.Concentrate);
  const page = client.App.ViewManager.getOpenView(ViewConst.Concentrate) as ConcentrateView;
  // The entry for all pills stands first on this page, so the tier at 9 in the popup is at 10
  // here.
  await unfold(page.itemScr, page.itemList, 10);
});

test('counts, progress and stages', async () => {
  const { timesAffordable } = await import('./production');
  const { ProductConfig } = await import('./ProductConfig');
  // With 9 of each item, a need of 2 can be met 4 times; needs of 2, 1 and 5 allow 4, 9 and 1
  // times, and the scarcest decides.
  expect(['1:2', '1:2;2:1;3:5'].map((req) => timesAffordable(req, () => 9))).toEqual([4, 1]);
  // The stages take 2, 3 and 5 readings. Nine readings fill the first two and 4 of the third's 5;
  // the tenth ends the book, and no counts are given any more.
  expect([0, 2, 9, 10].map((readings) => Object.values(ProductConfig.getReadProcess(readings)))).toEqual([
    [1, 0, 2, false],
    [2, 0, 3, false],
    [3, 4, 5, false],
    [4, true],
  ]);
  model().forging.takeRun({ id: 1, st: AlchemyVoOpt.REFINING, cd: 2_000_000 });
  await client.pass(20_000);
  // 20,000 of 2,000,000 ms is one hundredth, so `progress` runs in per cent; the precision of 1
  // allows it to be off by less than 0.05.
  expect(model().forging.progress).toBeCloseTo(1, 1);
});

test('the picker of books opens at the one that was read last', async () => {
  const { ProductConfig } = await import('./ProductConfig');
  const [row] = ProductConfig.read.rows;
  // Forty copies of the first row under ids 1 to 40 make the shelf longer than what is seen of it.
  const books = Array.from({ length: 40 }, (_, index) => [index + 1, { ...row, id: index + 1 }]);
  ProductConfig.read.fill({ production_read: Object.fromEntries(books) });
  const { shelf } = open<WuDaoSelectView>(ViewConst.WuDaoSelectView, { id: 30 });
  // Book 30 lies far down, so a position above 0 shows that `open` has selected and revealed it.
  expect(shelf.bookGp.scrollY).toBeGreaterThan(0);
});
