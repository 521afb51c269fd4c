/*
 * Plays the dungeon in a whole client against the sandbox: the chapter list, walks, food, chests,
 * monsters, secrets, treasure, lost connections and the end of a run. All tests share one client,
 * and those on the first chapter share one run, so each starts on the cell where the one before
 * has left the marker and can't be moved or run alone. The later ones turn to the second chapter
 * and partly tell the client replies of their own making.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { drawWay, loseFight } from '@test/adventures';
import { ItemIds } from '@/common/config/ItemIds';
import type { DragonMonsterView } from '@/common/map/DragonMonsterView';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { MapPosType } from '@/common/map/MapPosType';
import { searchRoute } from '@/common/map/searchRoute';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { Answer } from '@/framework/module/rows';
import type { ChapterTipView } from './ChapterTipView';
import type { DragonMapView } from './DragonMapView';
import type { DragonView } from './DragonView';

const playground = new Playground();
let client: Client;
/**
 * The booked stock of food. The layer's getFood also counts steps and finds that aren't booked
 * yet, and several tests compare the two.
 */
let heldFood: () => number;

beforeAll(async () => {
  client = await playground.enter();
  await client.closes('OfflineEarn');
  const { ItemUtils } = await import('@/common/ItemUtils');
  heldFood = () => ItemUtils.getItemCount(ItemIds.food);
});
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Dragon);
/**
 * Looked up at each call because the view is replaced when the map is opened again. In spite of
 * the `!` it is empty once the map has closed, which some tests wait for.
 */
const screen = () => client.viewOf<DragonMapView>('DragonMap')!;
const map = () => screen().mapLayer.map;
const walk = (x: number, y: number) => drawWay(map(), { x, y });
/**
 * An idle marker alone doesn't prove that the server's reply has reached the model, so the run's
 * own position has to match as well.
 */
const rests = (x: number, y: number) =>
  client.until(() => map().walk.state === 'idle' && isSameCell(model().curDragon?.pos, { x, y }));
const lastToast = () => String(client.toasts.at(-1));

/** With a finger on the stage, past all that lies over the map. */
async function drag(from: GridPos, to: GridPos): Promise<void> {
  const { Touches } = await import('@test/Touches');
  const { stage } = await import('@/engine/Stage');
  const pointOf = (cell: GridPos): [number, number] => {
    const { x, y } = map().unitGroup.toGlobal(map().grid.centreOf(cell));
    return [x, y];
  };
  new Touches(stage.parent!).drag(pointOf(from), pointOf(to));
}

// One run through the first chapter, test after test.
test('the first tap on a cleared chapter takes its reward, the second leads onto its map', async () => {
  const list = client.App.ViewManager.open(ViewConst.DragonView) as DragonView;
  await client.pass(300);
  // The list opens on the row at hand, which needn't be the first, so it is scrolled up to bring
  // chapter 1 into view.
  list.scroller.scrollY = 0;
  await client.until(() => list.getItemByPos(0));
  client.tap(list.getItemByPos(0)!);
  await client.until(() => model().isGetFirstWard(1));
  expect(client.viewOf('DragonTip')).toBeUndefined();
  await client.pass(100);
  client.tap(list.getItemByPos(0)!);
  client.tap((await client.sees<ChapterTipView>('DragonTip')).goBtn);
  await client.sees('DragonMap');
  // Place 1 of row 0 is the second chapter. As the run is in the first, the tap gives only a toast
  // with that chapter's name.
  client.tap(list.getItemByPos(0, 1)!);
  expect(lastToast()).toContain('请先走完青竹林');
  expect([map().fog?.isClear({ x: 3, y: 3 }), map().icons.at({ x: 6, y: 2 })]).toEqual([true, undefined]);
});

test('food is eaten and picked up on the way, a chest stops the walk until its result has closed', async () => {
  const before = heldFood();
  walk(7, 3);
  await client.until(() => map().walk.cell.x === 4);
  // Ten eaten and thirty found show at once in the layer's count, while the booked stock stands
  // still.
  expect([screen().mapLayer.getFood(), heldFood()]).toEqual([before - 10 + 30, before]);
  const result = await client.sees('CommResultView');
  // The way leads to 7,3, but the marker waits on the chest's cell until the result is closed. The
  // chest's icon is gone by then.
  expect([map().walk.cell, map().icons.at({ x: 6, y: 2 })]).toEqual([{ x: 6, y: 2 }, undefined]);
  result.closeSelf();
  await rests(7, 3);
  await client.pass(100);
  // Once all is booked the two counts agree. What was found equals what was eaten, so both are
  // back at the first number.
  expect([screen().mapLayer.getFood(), heldFood()]).toEqual([before, before]);
});

test('a monster that is declined sends the marker back; digging tells the way, then finds', async () => {
  walk(9, 3);
  // To close the monster's view without a fight is to decline it, so the marker returns to 7,3.
  await client.closes('DragonMonster');
  await rests(7, 3);
  await screen().applyFunc(ProtoType.DRAGON_TREUSE_REQ, 'map1');
  await client.pass(600);
  await drag({ x: 7, y: 4 }, { x: 6, y: 4 });
  await rests(6, 4);
  client.tap(screen().itemMap.btn);
  await client.until(() => lastToast().includes('东北方向，近在咫尺'));
  await client.pass(300);
  // On the way a dig would cost its stones where he comes from.
  walk(7, 3);
  client.tap(screen().itemMap.btn);
  await client.until(() => map().walk.state === 'idle');
  walk(7, 3);
  await rests(7, 3);
  // Still a single hint: the tap in mid-walk only stopped the marker and sent no dig.
  expect(client.toasts.filter((text) => String(text).includes('近在咫尺'))).toHaveLength(1);
  client.tap(screen().itemMap.btn);
  await client.sees('DragonGetItem');
  // With the treasure gone from the run, show gets no item id and hides the slot.
  expect(screen().itemMap.visible).toBe(false);
  await client.until(() => !client.viewOf('DragonGetItem'));
});

test('a monster that was met as the connection dropped is met anew, not answered in vain', async () => {
  walk(9, 3);
  await client.sees('DragonMonster');
  await playground.trouble('drop');
  await client.until(() => !client.viewOf('DragonMonster'));
  await rests(7, 3);
});

test.each([
  ['refuse', { x: 7, y: 3 }],
  ['drop', { x: 7, y: 3 }],
  ['lose', { x: 5, y: 4 }],
])(
  'after "%s" in mid-walk the marker stands where the server knows it',
  async (trouble, known) => {
    // The trouble strikes the next request to move. A refused or dropped one leaves the player on
    // 7,3. In the case 'lose' the server has already moved him to 5,4, and the client has to find
    // that out.
    await playground.trouble(`${trouble}?at=DRAGON_MOVE_REQ`);
    walk(5, 4);
    await client.until(() => map().walk.state === 'idle');
    // A refusal is settled at once, while the other two troubles need time until the client is
    // connected and up to date again.
    await client.pass(trouble === 'refuse' ? 500 : 8000);
    await rests(known.x, known.y);
    // The empty route and the equal counts show that nothing of the failed walk lingers, neither
    // cells still to go nor food that isn't booked.
    expect([map().walk.cell, map().path.route, screen().mapLayer.getFood()]).toEqual([known, [], heldFood()]);
  },
  60_000,
);

test('who leaves the map on his way finds himself on the cell that he had reached', async () => {
  const reached = { x: 7, y: 4 };
  walk(7, 5);
  await client.until(() => isSameCell(map().walk.cell, reached));
  screen().closeSelf();
  client.App.ViewManager.open(ViewConst.DragonMap, 1);
  // Straight after opening, the model still holds the cell from before the walk. The marker moves
  // to the reached cell only when the cut-short walk has been answered.
  expect(map().walk.cell).toEqual({ x: 5, y: 4 });
  await client.until(() => isSameCell(map().walk.cell, reached));
});

test('a secret is answered, and an empty chest lets the walk go on, once', async () => {
  walk(6, 6);
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  await client.closes('CommResultView');
  await rests(6, 6);
  // The sandbox says that somebody else was there; other servers send a reward with nothing in it.
  const request = screen().requestMove.bind(screen());
  // Changes one reply only: without su and with an empty ob it takes the branch where the walk
  // goes on behind the result.
  vi.spyOn(screen(), 'requestMove').mockImplementationOnce(async (moves) => {
    const answer = await request(moves);
    return { ...answer, body: { ...answer?.body, su: undefined, ob: [] } } as Answer;
  });
  walk(2, 7);
  const result = await client.sees('CommResultView');
  await rests(2, 7);
  expect(client.toasts.join()).toContain('空空如也');
  // The new aim is a trap: if closing the result let the walk go a second time, the marker would
  // leave 2,7.
  map().walk.aim({ x: 3, y: 7 });
  result.closeSelf();
  await client.pass(400);
  expect(map().walk.cell).toEqual({ x: 2, y: 7 });
});

test('a fight is replayed on the way to the exit, which ends the run', async () => {
  walk(6, 10);
  client.tap((await client.sees<DragonMonsterView>('DragonMonster')).fightBtn);
  // The replay comes first and the result after it; the marker reaches its goal when both have
  // closed.
  await client.closes('FightBattle');
  await client.closes('CommResultView');
  await rests(6, 10);
  walk(6, 11);
  await rests(6, 11);
  // A treasure that he looks for would be lost.
  model().curDragon!.tre = { tid: 1414, pv: { x: 7, y: 3 } };
  walk(10, 10);
  // The left button turns down the exit while a treasure is set, so the marker stays on 10,11.
  client.tap((await client.sees<CommonTipView>('CommonTipView')).leftBtn);
  await rests(10, 11);
  model().curDragon!.tre = undefined;
  walk(10, 10);
  // With no treasure set there is no question, and the exit ends the run and closes the map
  // without a result.
  await client.until(() => !screen());
  expect([model().curDragon, client.isOpen('CommResultView')]).toEqual([undefined, false]);
});

test('what was taken on an earlier run of the day is shown as empty', async () => {
  await client.applyFunc(ProtoType.DRAGON_FIGHT_REQ, 2);
  const { entries } = (await import('./DragonConfig')).DragonConfig.getMapDict(2);
  const [taken, left] = entries.flatMap(([cell, { posType }]) => (posType === MapPosType.res ? [cell] : []));
  // For a cell in rrs only 1 means that it can still be taken, so 0 marks the first of the two as
  // emptied. The second is left as it was, for comparison.
  Object.assign(model().curDragon!.rrs ?? {}, { [`${taken!.x}_${taken!.y}`]: 0 });
  client.App.ViewManager.open(ViewConst.DragonMap, 2);
  const { mapLayer } = screen();
  expect([taken, left].map((cell) => mapLayer.reveal(cell!)?.isEmpty)).toEqual([true, false]);
  screen().closeSelf();
});

test('a secret that somebody else has taken is only told of; a lost fight closes the map', async () => {
  // Loads the run again, as the test before has changed the model by hand.
  await client.applyFunc(ProtoType.DRAGON_LOAD_REQ);
  client.App.ViewManager.open(ViewConst.DragonMap, 2);
  const things = (await import('./DragonConfig')).DragonConfig.getMapDict(2);
  const [secret] = things.entries.find(([, { posType }]) => posType === MapPosType.secret)!;
  // The route avoids every cell with something on it, so that nothing stops the walk early. The
  // secret's own cell is let through because it is the goal.
  const way = searchRoute(map().walk.cell, secret, {
    canStep: (_from, to) => isSameCell(to, secret) || (map().grid.contains(to) && !things.has(to)),
  });
  // Goes cell by cell to the last one before the secret, so that the notice can only come from the
  // final step.
  for (const { x, y } of way.slice(0, -1)) {
    walk(x, y);
    await rests(x, y);
  }
  walk(secret.x, secret.y);
  const notice = await client.sees<CommonTipView>('CommonTipView');
  expect(notice.contLb.text).toBe('此处的机缘早已被人取走。');
  client.tap(notice.rightBtn);
  await rests(secret.x, secret.y);
  // Hands the client a lost fight as the reply to a move that holds the walk, which leads through
  // showAnswer as on a usual walk.
  await loseFight(client, 'DRAGON_MOVE_RES', { st: MapMoveSt.lose, rst: { v: 0 } }, () =>
    map().walk.hold(screen().showAnswer(screen().requestMove('1:1')!)),
  );
  await client.closes('CommResultView');
  await client.until(() => !screen());
});

test('what a dig has found is shown, also when the map has closed before the reply', () => {
  // The request counts as sent but goes nowhere, so the only reply is the one told below. No map
  // is open, since the lost fight has closed it.
  vi.spyOn(client.App.Socket, 'send').mockReturnValueOnce(true);
  void client.applyFunc(ProtoType.DRAGON_TRE_REQ);
  client.tell(ProtoType.DRAGON_TRE_RES, { bsuc: true, bom: 1, ob: [{ k: 1011, v: 1 }] });
  expect(client.isOpen('DragonGetItem')).toBe(true);
});
