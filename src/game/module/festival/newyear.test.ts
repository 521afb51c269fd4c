/*
 * Plays two new year events through a running client: pages are opened, buttons tapped and maps
 * walked, and then the models and views are compared. The client is entered once and shared, so
 * what one test claims, buys or fights is still there for the next, and the order of the tests
 * matters. Helpers open pages, walk, fight and push server records. Lost, refused and late replies
 * are brought about on purpose, to see that map and model agree again afterwards.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import type { CommShopItem } from '@/common/cell/CommShopItem';
import type { SectExchangeItem } from '@/common/cell/SectExchangeItem';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { DragonMonsterView } from '@/common/map/DragonMonsterView';
import type { GridPos } from '@/common/map/GridPos';
import type { MapLayer } from '@/common/map/MapLayer';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { NewyearExchangeBuyView } from '@/common/popup/count/NewyearExchangeBuyView';
import type { List } from '@/engine/ui/List';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { OfficialActView } from '../welfare/cards/OfficialActView';
import type { CollectVo } from './newyear/cards/cards';
import type { NewyearCollectItem } from './newyear/cards/NewyearCollectItem';
import type { NewyearCollectView } from './newyear/cards/NewyearCollectView';
import type { NewyearGetOneItem } from './newyear/cards/NewyearGetOneItem';
import type { NewyearGetTwoItem } from './newyear/cards/NewyearGetTwoItem';
import type { NewyearGetView } from './newyear/cards/NewyearGetView';
import type { NewyearCopyTips } from './newyear/hunt/NewyearCopyTips';
import type { NewyearCopyView } from './newyear/hunt/NewyearCopyView';
import type { NewyearMapView } from './newyear/hunt/NewyearMapView';
import type { NewyearResultView } from './newyear/hunt/NewyearResultView';
import type { NewyearBuyItem } from './newyear/pages/NewyearBuyItem';
import type { NewyearBuyView } from './newyear/pages/NewyearBuyView';
import type { NewyearSignInView } from './newyear/pages/NewyearSignInView';
import type { NewyearTaskItem } from './newyear/pages/NewyearTaskItem';
import type { NewyearTaskView } from './newyear/pages/NewyearTaskView';
import type { NewyearView } from './newyear/pages/NewyearView';
import type { NewyearComSendView } from './newyear/red/NewyearComSendView';
import type { NewyearRedBagOpenView } from './newyear/red/NewyearRedBagOpenView';
import type { NewyearRedBagRecordView } from './newyear/red/NewyearRedBagRecordView';
import type { NewyearRedBagView } from './newyear/red/NewyearRedBagView';
import type { NewyearRedDropView } from './newyear/red/NewyearRedDropView';
import type { NewyearRedSendItem } from './newyear/red/NewyearRedSendItem';
import type { NewyearRedSendView } from './newyear/red/NewyearRedSendView';
import type { NewYearActDragonView } from './newyearact/NewYearActDragonView';
import type { NewYearActItem } from './newyearact/NewYearActItem';
import type { NewYearActMapView } from './newyearact/NewYearActMapView';
import type { NewYearActRedBagView } from './newyearact/NewYearActRedBagView';
import type { NewYearExchangeView } from './newyearact/NewYearExchangeView';

type RowsPage = BaseView & { panel: RowsPanel };

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
// Only the views are closed between tests; the state of the models stays. A test that bends shared
// state therefore has to put it back itself.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * Functions and not constants, since `client` gets its value only in `beforeAll`.
 */
const newyear = () => client.App.ControllerManager.getControllerModel(ControllerConst.Newyear);
const celebration = () => client.App.ControllerManager.getControllerModel(ControllerConst.NewyearAct);
/**
 * The cast is not checked: an index without a cell gives undefined here, and the failure shows
 * only where the cell is used.
 */
const cellOf = <Cell>(list: List, index = 0) => list.cellAt(index) as Cell;

function page<View extends BaseView>(name: ViewName): Promise<View> {
  // The capital Y decides: 'NewYearActGiftView' opens under the main view of the celebration,
  // 'NewyearCopyView' under that of the other event.
  const main = name.startsWith('NewYear') ? ViewConst.NewYearActMainView : ViewConst.NewyearMainView;
  client.App.ViewManager.open<number>(main, ViewConst[name]);
  return client.sees<View>(name);
}

/**
 * Goes through the same two steps as a pointer, first the aim and then the release.
 */
function walk({ walk }: MapLayer, target: GridPos): void {
  walk.aim(target);
  walk.release();
}

async function enter(): Promise<NewyearMapView> {
  client.tap((await page<NewyearCopyView>('NewyearCopyView')).enterBtn);
  return client.sees<NewyearMapView>('NewyearMapView');
}

/** Walks onto a monster of the hunt, and returns what is told of the fight. */
async function fight({ board }: NewyearMapView, cell: GridPos): Promise<string> {
  // Stepping onto a monster asks for confirmation first. The text of the fight is read before its
  // popup is closed.
  walk(board.map, cell);
  (await client.sees('CommonTipView')).closeWith(true);
  const tips = await client.sees<NewyearCopyTips>('NewyearCopyTips');
  const told = tips.descLb.text;
  tips.closeSelf();
  return told;
}

/**
 * Plays a push from the server: the model takes the record, its listeners are told, and a draw
 * follows so that the views can be checked at once. The copy is shallow, so keys set or deleted on
 * it don't reach the caller's object.
 */
function push(record: object): void {
  newyear().updateActivityByServer({ ...record }, ProtoType.ACTIVITY_REFRESH_PUSH);
  newyear().notify(ProtoType.ACTIVITY_REFRESH_PUSH);
  client.draw();
}

test('the celebration sells its pack, opens the free bag and exchanges up to the limit', async () => {
  const { state } = celebration();
  const { itemList } = (await page<RowsPage>('NewYearActGiftView')).panel;
  const days = [0, 1, 2].map((place) => cellOf<NewYearActItem>(itemList, place));
  // Only the first day has a button, as the pack isn't bought yet; the other two show a picture
  // instead.
  expect(days.map(({ getBtn, dayImg }) => [getBtn.visible, dayImg.source])).toEqual([
    [true, ''],
    [false, 'xnhd_font_mtklq_png'],
    [false, 'xnhd_font_dstlq_png'],
  ]);
  expect(days[0]!.priceLb.text).toContain('68');

  const bags = await page<NewYearActRedBagView>('NewYearActRedBagView');
  expect([bags.closeBtn2.visible, bags.lbtn.visible]).toEqual([false, true]);
  client.tap(bags.closeBtn1);
  await client.until(() => state.isClaim1);
  expect([bags.closeBtn1.visible, bags.lbtn0.visible]).toEqual([false, true]);

  client.tap((await page<NewYearActDragonView>('NewYearActDragonView')).rightBtn);
  const { list } = await client.sees<NewYearExchangeView>('NewYearExchangeView');
  // The first row is refused because the player lacks the items. The second goes through and is
  // counted under key 2, not under its index 1.
  client.tap(cellOf<SectExchangeItem>(list, 0).exchangeBtn);
  expect(client.toasts.at(-1)).toBe('所需之物不足');
  client.tap(cellOf<SectExchangeItem>(list, 1).exchangeBtn);
  await client.until(() => state.ext[2] === 1);
});

test('a card that is bought on the way opens the second bag', async () => {
  await payAtOnce();
  const bags = await page<NewYearActRedBagView>('NewYearActRedBagView');
  // `bags` stays the same view throughout: it is left open under the page of cards and has to
  // change by itself once the card is paid.
  client.tap(bags.lbtn);
  const cards = await client.sees<OfficialActView>('OfficialAct');
  client.tap(cards.monthBtn);
  await client.until(() => bags.closeBtn2.visible);
  expect(bags.lbtn.visible).toBe(false);
  client.tap(bags.closeBtn2);
  await client.until(() => celebration().state.isClaim2);
  expect([bags.closeBtn2.visible, bags.lbtn.label, bags.lbtn.enabled]).toEqual([false, '已领取', false]);
});

test('the pack is paid once, and then gives the row of the day', async () => {
  await payAtOnce();
  const { state } = celebration();
  const { itemList } = (await page<RowsPage>('NewYearActGiftView')).panel;
  // Looked up at each use, so that it is the cell which stands at index 0 after the list has been
  // updated.
  const first = () => cellOf<NewYearActItem>(itemList);
  client.tap(first().getBtn);
  await client.until(() => state.has);
  // Sets the day straight in the model and tells its listeners, then lets 600 ms pass before the
  // next look or tap.
  const onDay = async (days: number) => {
    celebration().updateData({ days });
    celebration().notify();
    await client.pass(600);
  };
  // Paid, but with 0 days nothing can be claimed yet: both the button and the price are gone. With
  // 1 day the button is back, and the tap puts an entry into `ids`.
  await onDay(0);
  expect([first().getBtn.visible, first().priceLb.text]).toEqual([false, '']);
  await onDay(1);
  client.tap(first().getBtn);
  await client.until(() => state.ids.length);
});

test('a run of the celebration: step back, fight, look elsewhere, leave by the exit', async () => {
  const { state } = celebration();
  client.tap((await page<NewYearActDragonView>('NewYearActDragonView')).leftBtn);
  let { mapLayer } = await client.sees<NewYearActMapView>('NewYearActMapView');
  const monster = { x: 8, y: 6 };
  walk(mapLayer, monster);
  client.tap((await client.sees<DragonMonsterView>('DragonMonster')).leaveBtn);
  // Leaving the fight puts the player back to x 7, so the monster at x 8 is still there to be
  // walked onto a second time.
  await client.until(() => state.map?.now.x === 7);

  walk(mapLayer, monster);
  client.tap((await client.sees<DragonMonsterView>('DragonMonster')).fightBtn);
  (await client.sees('FightBattle')).closeSelf();
  (await client.sees('DragonGetItem')).closeSelf();
  expect(mapLayer.icons.at(monster)).toBeUndefined();

  walk(mapLayer, { x: 8, y: 5 });
  await client.until(() => state.map?.now.y === 5);
  // Closing the view doesn't end the run. The reopened map has to put its marker where the model
  // left it, at 8, 5.
  client.App.ViewManager.close(ViewConst.NewYearActMapView);
  client.tap((await page<NewYearActDragonView>('NewYearActDragonView')).leftBtn);
  ({ mapLayer } = await client.sees<NewYearActMapView>('NewYearActMapView'));
  expect(mapLayer.walk.cell).toEqual({ x: 8, y: 5 });
  walk(mapLayer, { x: 10, y: 2 });
  await client.until(() => state.map?.now.y === 2);
  // The cell 9, 2 is the exit: the model drops its map and the view closes. `times` is 1 although
  // the map was opened twice, so coming back did not count as another run.
  walk(mapLayer, { x: 9, y: 2 });
  await client.until(() => !state.map);
  expect([client.isOpen('NewYearActMapView'), state.times]).toEqual([false, 1]);
});

test('after a lost connection the marker of a run stands where the server knows it', async () => {
  const { state } = celebration();
  client.tap((await page<NewYearActDragonView>('NewYearActDragonView')).leftBtn);
  const { mapLayer } = await client.sees<NewYearActMapView>('NewYearActMapView');
  const target = { x: 6, y: 7 };
  // The connection is lost at the move request. The model must still arrive at the target, and the
  // marker must follow it and come to rest, with the map left open.
  await playground.trouble('lose?at=ACT_CELEBRATE_MOVE_REQ');
  walk(mapLayer, target);
  await client.until(() => state.map?.now.y === target.y);
  await client.until(() => mapLayer.walk.cell.y === target.y && mapLayer.walk.state === 'idle');
  expect(client.isOpen('NewYearActMapView')).toBe(true);
  // The list of events says nothing of the run.
  celebration().updateActivityByServer({ id: celebration().id }, ProtoType.ACTIVITY_LOADOPERATE_RES);
  // A record that doesn't mention the map leaves it as it is. Only a reply to a move ends the run
  // by lacking one, as the last step of this test shows.
  expect(state.map).toBeDefined();

  const move = () => celebration().applyFunc(ProtoType.ACT_CELEBRATE_MOVE_REQ, '6:8');
  // Keeps the rest of the map and changes only the place, so the marker has to jump from 6, 7 to
  // 6, 8 on a late reply.
  const late = { map: { ...state.map, now: { x: 6, y: 8 } } };
  client.tellLate(move, ProtoType.ACT_CELEBRATE_MOVE_RES, late);
  expect(mapLayer.walk.cell).toEqual(late.map.now);
  client.tellLate(move, ProtoType.ACT_CELEBRATE_MOVE_RES);
  expect(client.isOpen('NewYearActMapView')).toBe(false);
});

test('where no setting counts the runs none is refused; a move reply without a map ends one', async () => {
  const { FestivalConfig } = await import('./newyearact/FestivalConfig');
  // NaN takes the place of a limit that isn't set. No count is below, equal to or above it, so the
  // way into the map must not hang on such a comparison.
  const setting = vi.spyOn(FestivalConfig, 'everyNum', 'get').mockReturnValue(Number.NaN);
  client.tap((await page<NewYearActDragonView>('NewYearActDragonView')).leftBtn);
  const { mapLayer } = await client.sees<NewYearActMapView>('NewYearActMapView');
  setting.mockRestore();
  // Replaces a single request: the move doesn't go out, and the model is given a reply without a
  // map, while the caller is told that all went well.
  vi.spyOn(celebration(), 'applyFunc').mockImplementationOnce(async () => {
    celebration().updateData({ times: 2 }, {}, ProtoType.ACT_CELEBRATE_MOVE_RES);
    return { ok: true, lost: false, state: 200, body: {} };
  });
  walk(mapLayer, { x: 6, y: 8 });
  await client.until(() => !client.isOpen('NewYearActMapView'));
});

test('a tile leads to the sign-in, where today is signed and a missed day made up for', async () => {
  const { state } = newyear();
  client.tap((await page<NewyearView>('NewyearView')).tileList.cellAt(0)!);
  const { cards, carousel, leftBtn } = await client.sees<NewyearSignInView>('NewyearSignInView');
  // Index 2 is today, index 1 was missed, and the cards on either side have nothing to tap.
  expect(cards.map(({ getBtn }) => getBtn.visible && getBtn.label).slice(0, 4)).toEqual([
    false,
    '补签',
    '签到',
    false,
  ]);
  client.tap(cards[2]!.getBtn);
  client.tap(leftBtn);
  await client.until(() => carousel.currIndex === 2);
  client.tap(cards[1]!.getBtn);
  // Two taps bring the list to three days, so one had been signed before: signing today makes two,
  // and the missed day makes three.
  await client.until(() => state.days.length === 3);
});

test('who signs in just as the day ends pays for no missed day', async () => {
  push({ now: 4 });
  const { cards } = await page<NewyearSignInView>('NewyearSignInView');
  // While `now` is 4, the card at index 3 is today's. The day changes just before the touch, which
  // must come to nothing, or a tap meant as a free sign-in would pay for a missed day.
  push({ now: 5 });
  expect(client.touch(cards[3]!.getBtn)).toBe(false);
  // Back to day 3, which the shared model held before.
  push({ now: 3 });
});

test('a task brings the points for a firework; later tiers show once the first are claimed', async () => {
  const { state } = newyear();
  const { panel, fireBtn } = await page<NewyearTaskView>('NewyearTaskView');
  expect(fireBtn.enabled).toBe(false);
  // The firework can't be lit until a task has been claimed, as the points come from there.
  client.tap(cellOf<NewyearTaskItem>(panel.itemList).getBtn);
  await client.until(() => fireBtn.enabled);
  client.tap(fireBtn);
  await client.until(() => state.take === 1);

  panel.select(1);
  await client.pass(600);
  client.tap(cellOf<NewyearTaskItem>(panel.itemList).getBtn);
  await client.until(() => state.recGot.length);
  // One claimed tier is not enough to show more. With tiers 1, 2 and 3 all claimed the list grows
  // from 3 rows to 5.
  expect(panel.itemList.items.items).toHaveLength(3);
  push({ recGot: [1, 2, 3] });
  expect(panel.itemList.items.items).toHaveLength(5);
});

test('a free pack sells out, and the shop sells the chosen count', async () => {
  const { state, own } = newyear();
  const { list } = await page<NewyearBuyView>('NewyearBuyView');
  client.tap(cellOf<NewyearBuyItem>(list).buyBtn);
  await client.until(() => cellOf<NewyearBuyItem>(list).sellOutImg.visible);

  const { panel } = await page<RowsPage>('NewyearExchangeView');
  // Opening the exchange page is by itself enough to mark the shop as seen.
  expect(own.hasSeenShop).toBe(true);
  client.tap(cellOf<CommShopItem>(panel.itemList, 1).exchangeBtn);
  const { buyBtn } = await client.sees<NewyearExchangeBuyView>('NewyearExchangeBuyView');
  // The count in the popup is left as it opens, so one piece is bought; `ae` counts it under key 2
  // for the row at index 1.
  client.tap(buyBtn);
  await client.until(() => state.ae[2] === 1);
});

test('a hunt: a shield spares the health, who leaves goes on later, the end closes the map', async () => {
  const { state } = newyear();
  let view = await enter();
  // The shield has to be in the model before the fight, or the first monster would cost health.
  // Afterwards the health is still 1000, and 4 of 5 monsters are left both in the model and on the
  // map.
  client.tap(view.useBtn);
  await client.until(() => state.mapVo?.have);
  expect(await fight(view, { x: 8, y: 6 })).toContain('桃符');
  expect([state.mapVo?.hp, state.mapVo?.mons.size, view.board.map.icons.cells.length]).toEqual([1000, 4, 4]);

  // The server refuses the next move, so the marker has to go back from 8, 5 to 8, 6, the cell of
  // the last fight that counted.
  await playground.trouble('refuse?at=ACT_HAPPY_MOVE_REQ');
  walk(view.board.map, { x: 8, y: 5 });
  (await client.sees('CommonTipView')).closeWith(true);
  await client.until(() => view.board.map.walk.cell.y === 6);
  expect(view.board.map.walk.state).toBe('idle');
  view.closeSelf();

  view = await enter();
  // The refused fight took no monster away, and leaving the map kept the hunt: 4 are still there.
  expect(state.mapVo?.mons.size).toBe(4);
  for (const cell of [
    { x: 8, y: 5 },
    { x: 4, y: 5 },
    { x: 3, y: 7 },
  ]) {
    expect(await fight(view, cell)).toContain('轻伤');
  }
  // The fourth fight without a shield ends the hunt. The icons go at once, and the map closes a
  // little later; entering again starts afresh with 5 monsters.
  await fight(view, { x: 7, y: 8 });
  expect([client.isOpen('NewyearResultView'), view.board.map.icons.cells]).toEqual([true, []]);
  await client.until(() => !client.isOpen('NewyearMapView'));
  await enter();
  expect(state.mapVo?.mons.size).toBe(5);
});

test('a monster whose fight was lost with the connection is gone from the map', async () => {
  const view = await enter();
  const { map } = view.board;
  await playground.trouble('lose?at=ACT_HAPPY_MOVE_REQ');
  walk(map, { x: 8, y: 6 });
  (await client.sees('CommonTipView')).closeWith(true);
  // The fight counts although the connection was lost: the model reports one monster driven off,
  // and the map must drop its icon, from 5 to 4, with the marker on that cell.
  await client.until(() => newyear().state.mapVo?.kn === 1);
  await client.until(() => map.icons.cells.length === 4);
  expect([map.walk.cell, map.walk.state]).toEqual([{ x: 8, y: 6 }, 'idle']);

  // Nobody waits for a reply that comes too late.
  const [rmm] = newyear().state.mapVo!.mons.keys();
  // Told to the client alone, with no request open. The monster named by `rmm` must still leave
  // the map, and `end` must clear the rest and open the result.
  client.tell(ProtoType.ACT_HAPPY_MOVE_RES, { rmm });
  expect(map.icons.cells).toHaveLength(3);
  client.tell(ProtoType.ACT_HAPPY_MOVE_RES, { end: true });
  expect([map.icons.cells.length, client.isOpen('NewyearResultView')]).toEqual([0, true]);
});

test('the exit shows after the last monster, and who steps on it has his reward once', async () => {
  const { services } = await import('@/framework/services');
  const { state } = newyear();
  const view = await enter();
  const { exportGp, map } = view.board;
  // Waits until the model holds the shield, since a fight begun earlier would go without it.
  const shield = async () => {
    client.tap(view.useBtn);
    await client.until(() => state.mapVo?.have);
  };
  client.tap(view.buyBtn);
  (await client.sees('CommonTipView')).closeWith(true);
  // The first may have been driven off before the map was left.
  if (state.mapVo?.getNpcData({ x: 8, y: 6 })) await fight(view, { x: 8, y: 6 });
  await shield();
  await fight(view, { x: 8, y: 5 });
  await fight(view, { x: 4, y: 5 });
  await fight(view, { x: 3, y: 7 });
  // Four of the five are gone by now, and the exit must stay hidden until the last one is.
  expect(exportGp.visible).toBe(false);
  await fight(view, { x: 7, y: 8 });
  expect([exportGp.visible, client.isOpen('NewyearResultView')]).toEqual([true, false]);

  await client.pass(500);
  // Cleared just before the step onto the exit, so that only calls from here on are counted.
  // Neither the button nor the closing of the map may show the reward a second time.
  const showItems = vi.spyOn(services, 'showItems').mockClear();
  walk(map, state.mapVo!.exit!);
  const { descLb, okBtn } = await client.sees<NewyearResultView>('NewyearResultView');
  expect(descLb.text).toBe('年兽尽退！此行共驱赶 5 只年兽');
  client.tap(okBtn);
  await client.until(() => !client.isOpen('NewyearMapView'));
  expect(showItems).toHaveBeenCalledOnce();
});

test('a link in the chat leads to the event only while it has time', async () => {
  const { ShareType } = await import('@/common/chat/chatChannels');
  const { ChatConfig } = await import('../social/chat/ChatConfig');
  const { followLink } = await import('../social/chat/followLink');
  // Gives the chat a single kind of link under id 50, the `tid` that the link below carries.
  ChatConfig.share.fill({
    talk_share: { 50: { type: ShareType.newYear, jump: ViewMapingIndex.Newyear2021 } },
  });
  const follow = () => followLink({ t: 1, st: 0, svo: { tid: 50 } });
  const timeLeft = vi.spyOn(newyear().actData!, 'getActivityLeftCD').mockReturnValue(0);
  // The toasts of earlier tests are still in the list, so only the difference tells whether this
  // link brought one.
  const told = client.toasts.length;
  follow();
  expect([client.isOpen('NewyearMainView'), client.toasts.length - told]).toEqual([false, 1]);
  timeLeft.mockRestore();
  follow();
  await client.sees('NewyearView');
});

test('nothing is lit for the red bags of a guild that the player has left', async () => {
  const event = newyear();
  const { redBagRedPoint } = await import('./newyear/red/redBags');
  const guild = client.App.ControllerManager.getControllerModel(ControllerConst.Legion);
  const held = event.state.moneyVos;
  // One bag of type 2 that nobody has taken from. The same bag is then judged twice, and only the
  // membership differs.
  event.state.moneyVos = [{ ...held[0]!, type: 2, took: [] }];
  const isMember = vi.spyOn(guild, 'getHasLegion').mockReturnValue(true);
  expect(redBagRedPoint(event)).toBe(true);
  isMember.mockReturnValue(false);
  expect(redBagRedPoint(event)).toBe(false);
  isMember.mockRestore();
  // The test of the red bags further down reads this list, so the real one is put back.
  event.state.moneyVos = held;
});

test('cards: what is used up goes last, and comes back when its count falls to 0', async () => {
  client.tap((await page<NewyearCopyView>('NewyearCopyView')).exchangeBtn);
  const { list } = await client.sees<NewyearCollectView>('NewyearCollectView');
  const order = () => (list.items.items as CollectVo[]).map(({ tid }) => tid);
  client.tap(cellOf<NewyearCollectItem>(list).exchangeBtn);
  client.tap((await client.sees<NewyearExchangeBuyView>('NewyearExchangeBuyView')).buyBtn);
  await client.until(() => order()[0] === 3);
  // Cards 2 and 3 now have counts and go behind 4, which has none.
  push({ cs: { 2: 1, 3: 3 } });
  expect(order()).toEqual([4, 3, 2]);
  push({ cs: { 2: 0 } });
  expect(order()).toEqual([2, 3, 4]);
});

test('a request for a card waits before it is withdrawn, and only the own answer ends it', async () => {
  const { state } = newyear();
  client.App.ViewManager.open(ViewConst.NewyearGetView);
  const { panel } = await client.sees<NewyearGetView>('NewyearGetView');
  // Lets 600 ms pass before each tap and takes the cell that is first at that moment.
  const tapFirst = async () => {
    await client.pass(600);
    client.tap(cellOf<NewyearGetOneItem>(panel.itemList).askBtn);
  };
  await tapFirst();
  await client.until(() => state.begTid);
  // Comes too soon after the request: the tap only brings the message. The second row offers no
  // button, since one request at a time may be open.
  await tapFirst();
  expect([client.toasts.at(-1), cellOf<NewyearGetOneItem>(panel.itemList, 1).askBtn.visible]).toEqual([
    '刚刚求赠，稍后才能撤回',
    false,
  ]);
  // This answer carries the id of another player, so the own request stays open and no number is
  // taken over.
  push({ gaid: 1, fills: ['甲', '福'], begNum: 2 });
  expect([state.begTid > 0, state.begNum]).toEqual([true, 0]);
  // After 30 seconds the same button withdraws the request.
  await client.pass(30_000);
  await tapFirst();
  await client.until(() => !state.begTid);

  const { AvatarUtil } = await import('@/common/AvatarUtil');
  // With the player's own id the same kind of record ends the request, and the message is filled
  // from `fills`.
  push({ begTid: 5, gaid: AvatarUtil.getAid(), fills: ['甲', '福'], begNum: 2 });
  expect([state.begTid, state.begNum, client.toasts.at(-1)]).toEqual([0, 2, '甲送给你一张福']);

  panel.select(1);
  const { cvo } = state;
  // Twenty offers with ids from 100 to 119 make the list long enough to scroll. One more, under
  // the unused id 200, must not move it from 300.
  push({ cvo: Array.from({ length: 20 }, (_, place) => ({ ...cvo[0], uid: 100 + place })) });
  await client.pass(600);
  panel.itemScr.scrollY = 300;
  push({ addCvo: [{ ...cvo[0], uid: 200 }] });
  await client.pass(500);
  expect(panel.itemScr.scrollY).toBe(300);
  // Puts the real offers back before one is given away, as the server doesn't know the made-up
  // ones.
  push({ cvo });
  await client.pass(600);
  client.tap(cellOf<NewyearGetTwoItem>(panel.itemList).giveBtn);
  await client.until(() => state.cvo.length === 2);
});

test('a red bag is sent, falls and is taken; the overlay closes after it, and known bags open none', async () => {
  const view = await page<NewyearRedBagView>('NewyearRedBagView');
  view.select(2);
  expect([client.toasts.at(-1), view.grabList.items.items.length]).toEqual(['请先加入仙盟', 3]);
  // This bag is already in the model, so being told of it again must not start the overlay.
  push({ updateMoney: [newyear().state.moneyVos[0]] });
  expect(client.isOpen('NewyearRedDropView')).toBe(false);

  client.tap(view.sendList.cellAt(0)!);
  client.tap(
    cellOf<NewyearRedSendItem>((await client.sees<NewyearRedSendView>('NewyearRedSendView')).list).chooseBtn,
  );
  client.tap((await client.sees<NewyearComSendView>('NewyearComSendView')).sendBtn);
  const [figure] = (await client.sees<NewyearRedDropView>('NewyearRedDropView')).figures.values();
  // Gives the bag time to fall into view before it is tapped.
  await client.pass(5000);
  expect(figure!.y).toBeGreaterThan(0);
  client.tap(figure!.rootGp);
  client.tap((await client.sees<NewyearRedBagOpenView>('NewyearRedBagOpenView')).openBtn);
  const record = await client.sees<NewyearRedBagRecordView>('NewyearRedBagRecordView');
  expect([record.shareLb.visible, record.countLb.text, figure!.visible]).toEqual([
    true,
    '已领取 1/5 份',
    false,
  ]);
  const bag = newyear().state.moneyVos.at(-1)!;
  // Doubling the list of takers turns one into two, so the open record must go from 1/5 to 2/5 by
  // itself.
  push({ updateMoney: [{ ...bag, took: [...bag.took!, ...bag.took!] }] });
  expect(record.countLb.text).toBe('已领取 2/5 份');
  await client.until(() => !client.isOpen('NewyearRedDropView'));

  // A copy under the new id 300 counts as a new bag and brings the overlay back.
  push({ updateMoney: [{ ...newyear().state.moneyVos[2], uid: 300 }] });
  const [gone] = (await client.sees<NewyearRedDropView>('NewyearRedDropView')).figures.values();
  // The bag is withdrawn while its figure is still falling. The figure can still be tapped, but
  // that must bring only the message and not the view that opens a bag.
  push({ rmMoney: [300] });
  client.tap(gone!.rootGp);
  expect(client.toasts.at(-1)).toBe('来晚了，红包已被抢完');
  expect(client.isOpen('NewyearRedBagOpenView')).toBe(false);
});
