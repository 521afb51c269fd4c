/*
 * Plays the palaces through in a sandboxed client: entering, fighting, leaving, sweeping, the
 * weekly reset and lost connections. All tests share one playground and one client, and they build
 * on each other: the sweep needs the palace that was cleared before it, and the last test walks on
 * in the run that the one before it left open. They must therefore run in the order written. The
 * helpers palaces, screen and map look up the current state at each call, so they stay right when
 * a view is closed and opened again.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { drawWay } from '@test/adventures';
import { ItemIds } from '@/common/config/ItemIds';
import type { DragonMonsterView } from '@/common/map/DragonMonsterView';
import type { GridPos } from '@/common/map/GridPos';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { searchRoute } from '@/common/map/searchRoute';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { NewShopItemView } from '@/game/module/player/shop/NewShopItemView';
import type { NewShopView } from '@/game/module/player/shop/NewShopView';
import type { DiGongBuffSelectView } from './DiGongBuffSelectView';
import type { DiGongBuffView } from './DiGongBuffView';
import { Counted } from './DiGongConst';
import type { DiGongMapView } from './DiGongMapView';
import type { DiGongTipView } from './DiGongTipView';
import type { DiGongView } from './DiGongView';

const SWEEP_TIME = 20_000;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  await client.closes('OfflineEarn');
});
afterAll(() => playground.close());

const palaces = () => client.App.ControllerManager.getControllerModel(ControllerConst.DiGong).digongVo;
/**
 * Gives undefined once the map is closed, in spite of the assertion; several tests check for just
 * that.
 */
const screen = () => client.viewOf<DiGongMapView>('DiGongMapView')!;
const map = () => screen().mapLayer.map;

/** Walks to a cell, one step at a time as the fog lifts, and stops before it on request. */
async function walkTo(target: GridPos, stepsShort = 0): Promise<void> {
  // The route is planned by the walls alone, through cells still in fog. The layer's own route()
  // refuses cells out of sight, which is why the steps are drawn singly below.
  const route = searchRoute(map().walk.cell, target, { canStep: screen().mapLayer.fog.isOpen });
  for (const cell of route.slice(0, route.length - stepsShort)) {
    // Waits before a step but not after the last one, as that may open a dialog which the caller
    // has to answer.
    await client.until(() => map().walk.state === 'idle');
    drawWay(map(), cell);
    await client.pass(450);
  }
}

/**
 * Counts on the skip setting being off: otherwise arrive() answers 'wait' and no monster dialog
 * opens. The buff must be confirmed, because #move waits for that choice before the walk goes on.
 */
async function beatGuard(cell: GridPos): Promise<void> {
  await walkTo(cell);
  client.tap((await client.sees<DragonMonsterView>('DragonMonster')).fightBtn);
  await client.closes('FightBattle');
  client.tap((await client.sees<DiGongBuffSelectView>('DiGongBuffSelectView')).sureBtn);
  await client.pass(300);
}

test('the first visit is greeted, and only the last open palace can be entered', async () => {
  const list = client.App.ViewManager.open(ViewConst.DiGongView) as DiGongView;
  await client.closes('DiGongGuideView');
  await client.pass(500);
  client.tap(list.item0);
  expect(client.toasts.join()).toContain('更深的地宫');
  client.tap(list.item1);
  client.tap((await client.sees<DiGongTipView>('DiGongTipView')).enterBtn);
  await client.sees('DiGongMapView');
  // The neighbour at 1,0 is in sight from the start, while the diagonal one at 1,1 is still in
  // fog.
  expect([map().fog?.isClear({ x: 1, y: 0 }), map().fog?.isClear({ x: 1, y: 1 })]).toEqual([true, false]);
});

test('a palace is played through: exits open once the guards have fallen, and each layer begins whole', async () => {
  // Layer 22 is the same maze turned about: at(2, 0) is 2,0 in the first layer and 4,7 in the
  // second, and the exit at(6, 6) becomes 0,1.
  for (const layer of [21, 22]) {
    // The second layer is built the other way round.
    const at = (x: number, y: number) => (layer === 21 ? { x, y } : { x: 6 - x, y: 7 - y });
    expect([palaces().index, palaces().getResNum(Counted.fights)]).toEqual([layer, 2]);
    await beatGuard(at(2, 0));
    await walkTo(at(6, 2));
    await walkTo(at(6, 6), 1);
    // One of the two guards still stands, so the layer offers no way onto the exit, though the
    // player is one step from it.
    expect(screen().mapLayer.route(map().walk.cell, at(6, 6))).toEqual([]);
    await beatGuard(at(4, 3));
    // The beaten guard's icon is gone. Each guard brings one buff and they carry over, hence 2
    // after the first layer and 4 after the second.
    expect([map().icons.at(at(2, 0)), palaces().dvo?.bs?.length]).toEqual([undefined, layer === 21 ? 2 : 4]);
    await walkTo(at(6, 6));
    if (layer === 21) await client.closes('DiGongGuideView');
  }
  await client.sees('DiGongView');
  // After the last layer the run is dropped, the palace counts as cleared and the map has closed.
  expect([palaces().dvo, palaces().getClearance(2), screen()]).toEqual([null, true, undefined]);
});

test('a cleared palace is swept, and the jade that this brings is spent in the shop', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const jade = ItemUtils.getItemCount(ItemIds.GY);
  const list = client.viewOf<DiGongView>('DiGongView')!;
  client.tap(list.item1);
  const tip = await client.sees<DiGongTipView>('DiGongTipView');
  client.tap(tip.unlockBtn);
  await client.until(() => tip.sweepBtn.visible);
  client.tap(tip.sweepBtn);
  await client.until(() => tip.timeGp.visible);
  expect([tip.enterBtn.visible, tip.claimBtn.visible]).toEqual([false, false]);
  // The sandbox's time of day keeps up with the game's.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + SWEEP_TIME);
  // One second more than the sweep takes, so that the tip's check, made every second, has come
  // round.
  await client.pass(SWEEP_TIME + 1000);
  client.tap(tip.claimBtn);
  await client.until(() => tip.sweepBtn.visible);
  expect([ItemUtils.getItemCount(ItemIds.GY) - jade, tip.claimBtn.visible]).toEqual([200, false]);
  // Restored before the tests go on, or Date.now would stand still for those that follow.
  vi.mocked(Date.now).mockRestore();

  tip.closeSelf();
  client.tap(list.exchangeBtn);
  const hub = await client.sees<NewShopView>('DragonStore');
  const ware = hub.goodsList.cellAt(0) as NewShopItemView;
  client.tap(ware.exchangeBtn);
  const purchase = await client.sees<CommonShopBuyView>('CommShopBuyView');
  purchase.stepper.value = 2;
  client.tap(purchase.buyBtn);
  await client.until(() => palaces().getExchangeNum(ware.data.id) === 2);
  // Two wares at 80 each leave 40 of the 200 that the sweep brought.
  expect(ItemUtils.getItemCount(ItemIds.GY) - jade).toBe(200 - 2 * 80);
  expect(ware.data.hasExchange).toBe(2);
  hub.closeSelf();
});

test('what the sweep of an outgrown palace has brought is claimed where the next one is entered', () => {
  const tip = client.App.ViewManager.open(ViewConst.DiGongTipView, 2) as DiGongTipView;
  const shown = () => [tip.commDlg.title, tip.claimBtn.visible, tip.enterBtn.visible];
  // The tip was opened for palace 2, but a finished sweep of palace 1 takes its place: swcd of 0
  // still counts as swept, with no time left, so it can be claimed.
  client.tell(ProtoType.PALACE_PUSH, { sdc: 1, swcd: 0 });
  expect(shown()).toEqual(['黄泉宫', true, false]);
  // With no sweep running, the tip falls back to the palace it was opened for.
  client.tell(ProtoType.PALACE_PUSH, { sdc: 0, swcd: -1 });
  expect(shown()).toEqual(['寒狱宫', false, true]);
  tip.closeSelf();
});

const apply = (request: number, ...args: unknown[]) => client.applyFunc(request, ...args);
const beginWeek = () => playground.trouble('stage?contest=幽冥地宫&stage=每周重置');

async function beginRun(): Promise<void> {
  client.App.ViewManager.open(ViewConst.DiGongView);
  client.tap((client.App.ViewManager.open(ViewConst.DiGongTipView, 2) as DiGongTipView).enterBtn);
  await client.sees('DiGongMapView');
}

test('a new week ends the run on screen when its notice has run out, also while buffs are offered', async () => {
  await beginRun();
  client.App.ViewManager.open(ViewConst.DiGongBuffView);
  client.App.ViewManager.open(ViewConst.DiGongBuffSelectView, [1, 2]);
  await beginWeek();
  await client.sees('CommonTipView');
  expect(screen()).toBeDefined();
  // Longer than the five seconds the notice stays up, so it ends the run without a tap.
  await client.pass(6000);
  await client.sees('DiGongView');
  const popups = [client.viewOf('DiGongBuffView'), client.viewOf('DiGongBuffSelectView')];
  expect([palaces().dvo, screen(), ...popups]).toEqual([null, undefined, undefined, undefined]);
});

test('a closed map tells nobody of the next layer or of a defeat, and a new week ends its run too', async () => {
  await beginRun();
  const { mapLayer } = screen();
  // The reply is mocked, so the model's index still names a layer. Only the closed map keeps the
  // guide view from opening.
  const body = { st: MapMoveSt.win, ob: [{ k: ItemIds.stone, v: 1 }] };
  vi.spyOn(screen(), 'applyFunc')
    .mockResolvedValueOnce({ ok: true, body })
    .mockResolvedValue({ ok: true, body: { st: MapMoveSt.lose } });
  // Both moves are sent before the map closes and answered after it, one with a win and one with a
  // defeat.
  const replies = [mapLayer.send('1:0'), mapLayer.send('1:0')];
  screen().closeSelf();
  await client.pass(100);
  expect([client.viewOf('DiGongGuideView'), client.viewOf('CommResultView')]).toEqual([undefined, undefined]);
  await Promise.all(replies);
  await beginWeek();
  await client.until(() => !palaces().index);
  expect(palaces().dvo).toBeNull();
});

test('the map of a run that the server no longer knows gives way to the palaces', async () => {
  await beginRun();
  const run = palaces().dvo;
  await client.closes('DiGongMapView');
  await beginWeek();
  await client.until(() => !palaces().index);
  // Puts the ended run back, so the client believes in a run that the server has dropped. The load
  // that follows has to clear it.
  palaces().dvo = run;
  client.App.ViewManager.open(ViewConst.DiGongMapView);
  await apply(ProtoType.PALACE_LOADDATA_REQ);
  const list = await client.sees<DiGongView>('DiGongView');
  expect([palaces().dvo, screen()]).toEqual([null, undefined]);

  palaces().dvo = run;
  // Even with the stale run in place, the tap ends at the palace's tip and not in the maze.
  client.tap(list.item1);
  await client.closes('DiGongTipView');
  expect(screen()).toBeUndefined();
});

test('after a lost connection the walk goes on where the server knows the player, and buffs that were left are offered again', async () => {
  await beginRun();
  // The move's reply is lost, yet the walk must end on 1,0 and be idle again.
  await playground.trouble('lose?at=PALACE_MOVE_REQ');
  await walkTo({ x: 1, y: 0 });
  await client.until(() => map().walk.cell.x === 1 && map().walk.state === 'idle');

  await walkTo({ x: 2, y: 0 });
  client.tap((await client.sees<DragonMonsterView>('DragonMonster')).fightBtn);
  await client.closes('FightBattle');
  await client.sees('DiGongBuffSelectView');
  // Closes the views with the buff still not chosen, which leaves the offer in the run's sels.
  client.App.ViewManager.closeScenceUi();
  await apply(ProtoType.PALACE_LOADDATA_REQ);
  // The map doesn't open by itself.
  expect(screen()).toBeUndefined();
  client.tap((client.App.ViewManager.open(ViewConst.DiGongView) as DiGongView).item1);
  const choice = await client.sees<DiGongBuffSelectView>('DiGongBuffSelectView');
  choice.buffGp.emit('itemtap', { index: 1 });
  await apply(ProtoType.PALACE_LOADDATA_REQ);
  await client.pass(600);
  // Loading offers the buffs anew, but the selection already made in the open view must survive
  // that.
  expect(choice.buffGp.items.at(1)).toMatchObject({ showSelect: true });
  // The first confirmation is refused, so the choice has to come up once more; the second one
  // brings the single buff.
  await playground.trouble('refuse?at=PALACE_SELBUFF_REQ');
  client.tap(choice.sureBtn);
  client.tap((await client.sees<DiGongBuffSelectView>('DiGongBuffSelectView')).sureBtn);
  await client.until(() => palaces().dvo?.bs?.length === 1 && map().walk.state === 'idle');
});

test('a buff that the server grants joins those on screen, and a question goes with its map', async () => {
  const held = client.App.ViewManager.open(ViewConst.DiGongBuffView) as DiGongBuffView;
  // Buff 2 is held twice and takes one place, so the three entries show as two items.
  const dvo = { ...palaces().dvo, bs: [1, 2, 2] };
  client.tell(ProtoType.PALACE_DATA_PUSH, { dvo, sf: 2 });
  expect(held.buffGp.items).toHaveLength(2);
  held.closeSelf();

  await walkTo({ x: 4, y: 3 });
  await client.sees('DragonMonster');
  // Closing the map under an open question must take the question along.
  screen().closeSelf();
  expect(client.viewOf('DragonMonster')).toBeUndefined();
});
