/*
 * Drives the adventure's views through a sandbox playground with one client that enters once and
 * is shared by the tests. They therefore run in order, and each starts from what the ones before
 * it left behind. Input goes in as taps, list events and requests sent with `apply`; the results
 * are read from the controller's model and from fields of the open views. `sees`, `closes` and
 * `until` bridge the gaps between a request and its effect, while `pass` lets game time go by for
 * flights and countdowns.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { useItem } from '@test/adventures';
import type { List } from '@/engine/ui/List';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ShopBuyView } from '@/game/module/player/shop/ShopBuyView';
import { DragonadvState } from './DragonadvConst';
import type { DragonadvMapView } from './DragonadvMapView';
import type { DragonadvStoreItem } from './DragonadvStoreItem';
import type { DragonadvStoreView } from './DragonadvStoreView';
import type { DragonadvTaskView } from './DragonadvTaskView';
import type { DragonadvView } from './DragonadvView';
import type { FengYaoView } from './FengYaoView';
import type { FYxqlyView } from './FYxqlyView';
import type { FYyssjItem } from './FYyssjItem';
import type { FYyssjView } from './FYyssjView';
import type { SoulOutAdvView } from './SoulOutAdvView';

/** What a boss leaves behind. */
const PEARL = 1618;
/**
 * Milliseconds by which the absorbing test moves both the time of day and the game's clock.
 */
const ABSORBING = 20_000;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  await client.closes('OfflineEarn');
});
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Dragonadv);
/**
 * Looked up anew on each call, because the map view comes and goes with a run. It throws while no
 * map is open, so wait for `DragonadvMap` first.
 */
const map = () => client.viewOf<DragonadvMapView>('DragonadvMap')!.mapLayer!;
const apply = (request: number, ...args: unknown[]) => client.applyFunc(request, ...args);
/**
 * Emits the list's own tap event instead of touching a cell. The index counts from 0, so index 1
 * in the chapter list of `DragonadvView` is chapter 2.
 */
const choose = (list: List, index: number) => list.emit('itemtap', { index, item: list.items.items[index] });

/**
 * Takes a cell, not pixels, and waits long enough for the figure to arrive. The flight may end
 * earlier than asked, so a test that cares checks the position afterwards.
 */
async function fly(x: number, y: number): Promise<void> {
  map().flyTo(map().grid.centreOf({ x, y }));
  await client.pass(2000);
}

test('a building blocks until it has three stars, the boss gives way to the exit, and the next chapter opens', async () => {
  choose((client.App.ViewManager.open(ViewConst.Dragonadv) as DragonadvView).list, 1);
  await client.sees('DragonadvMap');
  await fly(6, 9);
  await fly(1, 9);
  const popup = await client.sees<DragonadvTaskView>('DragonadvTask');
  // The flight was aimed at x 1 but ended at x 5, in front of the building, whose popup opened.
  expect(model().dvo?.p).toEqual({ x: 5, y: 9 });
  // The popup stays open for the three stars. Each must have reached the model before the next is
  // tapped, and star 1 sits at index 0.
  for (const star of [1, 2, 3]) {
    choose(popup.list, star - 1);
    await client.until(() => model().dvo?.getStar(22) === star);
    await client.pass(100);
  }
  // The same flight as before, now with three stars on the building, gets all the way to x 1.
  await fly(1, 9);
  expect(model().dvo?.p).toEqual({ x: 1, y: 9 });

  await fly(6, 9);
  await fly(6, 1);
  await client.closes('FightBattle');
  // The boss fight cut the flight short at y 5. It changed the state to `exit`, so repeating the
  // flight now leaves the chapter.
  expect(model().dvo).toMatchObject({ st: DragonadvState.exit, p: { x: 6, y: 5 } });
  await fly(6, 1);
  expect([client.viewOf('DragonadvMap'), model().os, model().getChapterStar(2)]).toEqual([
    undefined,
    [1, 2, 3],
    3,
  ]);
});

test('a second run begins like the first, and ends at the entrance', async () => {
  // Another chapter that is tapped before the reply doesn't take its place.
  const { list } = client.App.ViewManager.open(ViewConst.Dragonadv) as DragonadvView;
  for (const index of [1, 0]) choose(list, index);
  await client.sees('DragonadvMap');
  // Chapter 2 was tapped first and is the one entered. Neither the stars nor the exit state of the
  // first run may show up again.
  expect([model().dvo?.id, model().dvo?.st, model().dvo?.getStarAll()]).toEqual([2, DragonadvState.boss, 0]);
  // Gives building 22 two stars. The open map has to add them to its label, which stood at 0 when
  // the run began.
  const body = { dvo: { devos: [{ eid: 22, s: 2, sh: 3 }] } };
  client.tellLate(() => apply(ProtoType.DADV_EVENT_REQ, 3, 6), ProtoType.DADV_EVENT_RES, body);
  expect(client.viewOf<DragonadvMapView>('DragonadvMap')?.starLb.text).toContain('2/');
  await fly(6, 8);
  // The next move is refused, so the figure has to be back on (6, 8) although it set out for (9,
  // 8).
  await playground.trouble('refuse?at=DADV_MOVE_REQ');
  await fly(9, 8);
  expect(map().grid.cellAt(map().mitsurugi)).toEqual({ x: 6, y: 8 });
  // Where the figure stands after a lost connection, the load says, not the run that was known before.
  model().dvo!.p = { x: 1, y: 1 };
  await apply(ProtoType.DADV_LOAD_REQ);
  expect(map().grid.cellAt(map().mitsurugi)).toEqual({ x: 6, y: 8 });
  // Who looks at a building on his way keeps it in view.
  const { grid, containGroup } = map();
  map().flyTo(grid.centreOf({ x: 9, y: 8 }));
  map().cameraToDotPos({ x: 3, y: 9 }, 100);
  await client.pass(1000);
  expect(containGroup.x).toBeCloseTo(grid.viewOn(grid.centreOf({ x: 3, y: 9 }), map()).x);
  await fly(6, 8);
  await fly(6, 12);
  expect(model().dvo).toBeUndefined();
});

test('a sweep needs a mode, collects each cycle by itself, and stops', async () => {
  const view = client.App.ViewManager.open(ViewConst.SoulOutAdv) as SoulOutAdvView;
  client.App.ControllerManager.getControllerModel(ControllerConst.SoulOut).isLearn = true;
  // Without a mode the button only brings up a toast. After `gouClickGrp2` has picked one, the
  // same tap starts the sweep of chapter 2.
  client.tap(view.panel.outBtn);
  expect(client.toasts.join()).toContain('神游方式');
  client.tap(view.gouClickGrp2);
  await client.pass(500);
  client.tap(view.panel.outBtn);
  await client.until(() => model().dtvo?.cid === 2);
  // Meanwhile the player may look at another chapter, and reads which.
  choose(view.panel.listView, 1);
  // Index 1 is chapter 1 in this list, unlike in the list of `DragonadvView`. The sweep itself
  // stays on chapter 2.
  const { chooseLb, chooseMap } = view.panel;
  expect([chooseMap?.id, chooseLb.visible, chooseLb.text]).toEqual([
    1,
    true,
    expect.stringContaining(chooseMap!.name),
  ]);
  await client.pass(17_000);
  // A collect fits into 17 seconds, as the count further down shows. That over ten seconds are
  // left means that the countdown was set anew and didn't just run out.
  expect(model().dtvo?.cd.left()).toBeGreaterThan(10_000);
  // While the connection is away nothing is collected; the load sets the clock again.
  const sent = vi.spyOn(client.App.Socket, 'send');
  // Counts just the collecting requests, since the spy sees whatever else the socket sends too.
  const collects = () => sent.mock.calls.filter(([{ type }]) => type === ProtoType.DADV_SWEEPPRU_REQ).length;
  // Plays the part of a lost connection for this controller alone; the socket itself keeps
  // working, so a collect that was still sent would be counted.
  client.App.ControllerManager.getController(ControllerConst.Dragonadv)!.onReset();
  await client.pass(17_000);
  expect(collects()).toBe(0);
  await apply(ProtoType.DADV_LOAD_REQ);
  await client.pass(17_000);
  expect(collects()).toBeGreaterThan(0);
  // The socket is shared with the later tests, one of which spies on it again.
  sent.mockRestore();
  await apply(ProtoType.DADV_SWEEPSTOP_REQ);
  expect([model().dtvo, model().ds]).toEqual([undefined, 2]);
});

test('a finished task stays until it is left, and supplies are given all at once', async () => {
  client.App.ViewManager.open(ViewConst.FYyssjView);
  const view = await client.sees<FYyssjView>('FYyssjView');
  const option = (place: number) => view.list.cellAt(place) as FYyssjItem;
  // Of two answers only the first counts, and is paid.
  for (const place of [1, 2]) client.tap(option(place).btn);
  await client.pass(500);
  // The answered task is still the one entry of `tvs`; it is gone after the taps on `btn` below.
  expect([option(0).selImg.visible, option(1).selImg.visible, model().tvs.length]).toEqual([false, true, 1]);
  for (const _task of [1, 2]) {
    client.tap(view.btn);
    await client.pass(500);
  }
  expect([view.noTaskLb.visible, model().tvs]).toEqual([true, []]);
  await apply(ProtoType.DADV_SUPPLYALL_REQ);
  expect(model().bvos).toEqual([{ id: 11 }, { id: 21 }]);
});

test('each star of a camp is a fight of its own', async () => {
  choose((client.App.ViewManager.open(ViewConst.Dragonadv) as DragonadvView).list, 1);
  await client.sees('DragonadvMap');
  await fly(6, 6);
  const sent = vi.spyOn(client.App.Socket, 'send');
  // The popup closes with each fight, so every star needs a new flight into the camp.
  for (const star of [1, 2]) {
    await fly(1, 6);
    choose((await client.sees<DragonadvTaskView>('DragonadvTask')).list, star - 1);
    // The camp at (3, 6) lies on the way to (1, 6), and the request names its cell rather than the
    // target of the flight. `opt` is the star, one more than the list index.
    expect(sent.mock.lastCall?.[0]).toMatchObject({ body: { x: 3, y: 6, opt: star } });
    await client.closes('FightBattle');
    await client.until(() => model().dvo?.getStar(23) === star);
    expect(client.viewOf('DragonadvTask')).toBeUndefined();
  }
  await client.closes('DragonadvMap');
});

test('the spirit of sealed bosses is absorbed, and a pearl holds some more', async () => {
  const view = client.App.ViewManager.open(ViewConst.Dragonadv) as DragonadvView;
  client.tap(view.fengYaoBtn);
  client.tap((await client.sees<FengYaoView>('FengYaoView')).XQBtn);
  const popup = await client.sees<FYxqlyView>('FYxqlyView');
  // Just one of the three is visible at a time: the first when idle, the second while absorbing,
  // the third when there is something to claim.
  const shown = () => [popup.suckBtn, popup.timeGp, popup.claimBtn].map(({ visible }) => visible);
  const spirit = model().sn;
  await useItem(client, PEARL);
  await client.until(() => model().sn === spirit + 1);
  client.tap(popup.suckBtn);
  await client.until(() => model().stVo);
  // The pearl added one and absorbing took one, so the label is back at the number from before the
  // pearl.
  expect([popup.numLb.text, ...shown()]).toEqual([String(spirit), false, true, false]);
  // The sandbox's time of day keeps up with the game's.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + ABSORBING);
  // A second more than the absorbing time, so that the countdown has surely run out.
  await client.pass(ABSORBING + 1000);
  expect(shown()).toEqual([false, false, true]);
  client.tap(popup.claimBtn);
  await client.until(() => !model().stVo);
  // A countdown of -1 has to count as no absorbing at all, which brings back the first button and
  // not the claim.
  client.tell(ProtoType.DADV_PUSH, { stVo: { cd: -1 } });
  expect([popup.numLb.text, ...shown()]).toEqual([String(spirit), true, false, false]);
});

test('the store follows what the player holds, and its buy popup what he has bought', async () => {
  const store = client.App.ViewManager.open(ViewConst.DragonadvStore, 1) as DragonadvStoreView;
  client.tell(ProtoType.AVATAR_UPDATE_PUSH, { sto: 4321 });
  expect(store.icontext0.getLab().text).toBe('4321');
  client.tap((store.list.cellAt(5) as DragonadvStoreItem).buyBtn);
  const popup = await client.sees<ShopBuyView>('ShopBuy');
  const most = popup.canUseNum;
  // The reply is keyed by the goods' id: cell 5 holds number 6. Two of its five are now bought, so
  // the popup that is already open must drop to 3.
  client.tell(ProtoType.DADV_STORE_RES, { ss: { 6: 2 } });
  expect([most, popup.canUseNum]).toEqual([5, 3]);
  popup.closeSelf();
  await client.pass(1000);
  client.tap((store.list.cellAt(0) as DragonadvStoreItem).buyBtn);
  // Without a limit the player's holdings decide: 4321 pays for ten at this price, with 321 left
  // over.
  const unlimited = await client.sees<ShopBuyView>('ShopBuy');
  // One costs 400.
  expect([unlimited.tipsLb.text, unlimited.canUseNum]).toEqual(['不限次数', 10]);
});
