/*
 * Plays whole runs of a chapter in a playground client, driving the real views by taps, drawn ways
 * and passing time, then checking the model and the board. The client is shared and the tests
 * depend on their order: a test often starts on the cell, and with the energy and used-up points,
 * that the one before it left behind. A run is begun through the views, walked cell by cell, and
 * its mechanisms are entered through their confirm popup. Server troubles are set just before the
 * request they are meant to hit.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { drawWay } from '@test/adventures';
import type { DragonMonsterView } from '@/common/map/DragonMonsterView';
import { searchRoute } from '@/common/map/searchRoute';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { BaGuaView } from './BaGuaView';
import type { FillVacancyView } from './FillVacancyView';
import { CellType, readCell } from './FourConst';
import type { FourMapView } from './FourMapView';
import type { FourTipsView } from './FourTipsView';
import type { LightLampView } from './LightLampView';
import { lampZone } from './lampZone';
import type { Piece } from './TreasureMapItem1';
import type { TreasureMapView } from './TreasureMapView';

const playground = new Playground();
let client: Client;
/**
 * The board at the start of the first run, which the second run has to reproduce.
 */
let firstLook: unknown;

beforeAll(async () => {
  client = await playground.enter();
  await client.closes('OfflineEarn');
});
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Four);
/**
 * Looked up anew on each call, since the map is closed and reopened between and within tests and a
 * kept layer would belong to a closed view.
 */
const layer = () => client.viewOf<FourMapView>('FourMapView')!.mapLayer;
const typeOf = (xy: string) => layer().board.typeOf(readCell(xy));
const rests = () => client.until(() => layer().map.walk.state === 'idle');

async function begin(): Promise<void> {
  client.App.ViewManager.open(ViewConst.FourView);
  client.tap((client.App.ViewManager.open(ViewConst.FourTipsView, 1) as FourTipsView).goBtn);
  await client.sees('FourMapView');
}

/** Walks over these cells, one step at a time as the fog lifts. */
async function walkOver(...targets: string[]): Promise<void> {
  for (const target of targets) {
    const { map, board } = layer();
    // The route is searched once per target on the board as it is then. A cell without a type
    // counts as an obstacle, so far targets need cells in between that are already known.
    const route = searchRoute(map.walk.cell, readCell(target), {
      canStep: (_from, to) => (board.typeOf(to) ?? CellType.obs) !== CellType.obs,
    });
    for (const cell of route) {
      // The event of the cell before has to be over, or the next way would be drawn while the walk
      // is still busy.
      await rests();
      drawWay(map, cell);
      await client.pass(400);
    }
  }
}

async function solve<View extends BaseView>(name: ViewName, ...way: string[]): Promise<View> {
  await walkOver(...way);
  // The right button accepts the mechanism and opens its view; the left one, used in the chest
  // test, gives it up.
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  return client.sees<View>(name);
}

async function fillIn(...options: number[]): Promise<void> {
  const words = await solve<FillVacancyView>('FillVacancyView', '1:7');
  for (const option of options) words.choose(option);
  const { services } = await import('@/framework/services');
  // Cleared so that the count starts at zero here, even if an earlier call has already spied on
  // the same method.
  const gains = vi.spyOn(services, 'showItems').mockClear();
  client.tap(words.sureBtn);
  await client.until(() => words.currentState);
  // Options that begin with 1 are the right answer in these runs: 1, 3 passes and 0, 2 fails.
  // Gains are shown once in both cases.
  expect(words.currentState).toBe(options[0] === 1 ? 'right' : 'wrong');
  expect(gains).toHaveBeenCalledOnce();
  await rests();
}

async function press(lamps: LightLampView, hits: boolean): Promise<void> {
  const { btn, fb_img_jt03: arrow, sxz_img_red: zone } = lamps;
  btn.emit('pointerdown', Object.create(null));
  // Holds until the arrow enters the zone, for at most 200 steps of 20 ms, so a bar that never
  // gets there can't hang the test. A miss skips the loop and lets go at once, with the arrow
  // still at the start.
  for (let step = 0; hits && arrow.x < zone.x && step < 200; step++) await client.pass(20);
  btn.emit('pointerupoutside', Object.create(null));
}

test('a lamp zone that would overrun the bar ends with it', () => {
  // The width is a quarter of 536, which is 134. A start near 0.9 of the bar would be about 482
  // and end at 616, so it is pulled back to 536 - 134 = 402.
  expect(lampZone([0.3, 0.9], [0.1, 0.25], () => 0.9999)).toEqual({ start: 402, width: 134 });
});

test('each mechanism is solved', async () => {
  await begin();
  // A deep copy, because the entries may change as the run uses up its cells.
  firstLook = structuredClone(layer().board.cells.entries);
  await fillIn(1, 3);
  const compass = await solve<BaGuaView>('BaGuaView', '3:7');
  for (const button of [compass.btn0, compass.btn0]) {
    client.tap(button);
    await client.pass(600);
  }
  client.tap(compass.btn1);
  client.tap(compass.yzbtn);
  await rests();
  const lamps = await solve<LightLampView>('LightLampView', '5:7');
  // Three hits light the three lamps and leave the view in its final state, so the fourth press is
  // ignored: the count stays 3 and the miss is not reported.
  for (const hits of [true, true, true, false]) await press(lamps, hits);
  await rests();
  expect([lamps.count, model().e, ...['1:7', '3:7', '5:7'].map(typeOf)]).toEqual([3, 54, 0, 0, 0]);
});

test('a way begins neither on the marker nor on an obstacle or in the fog', () => {
  // The marker still rests on 5:7, where the lamps were solved. The next two stand for the
  // obstacle and the fog, and 4:7 is a free cell.
  const begins = ['5:7', '4:8', '9:1', '4:7'].map((xy) => layer().canAim(readCell(xy)));
  expect(begins).toEqual([false, false, false, true]);
});

test('a trap rises under who stands on it', async () => {
  await walkOver('5:5');
  // The loss comes with the rising of the trap, not with the step, so it has to be awaited. Health
  // is read right after it, as the trap rises again in a loop.
  await client.until(() => model().hp < model().thp);
  expect([model().hp, typeOf('5:5')]).toEqual([8500, CellType.road]);
});

test('the treasure map is given up, then solved, and shows the treasure', async () => {
  await walkOver('6:4', '5:5', '5:7');
  client.tap((await solve<TreasureMapView>('TreasureMapView', '8:7')).giveUpBtn);
  await rests();
  // Giving up leaves no outcome, so the point stays on the board and can be entered again, and no
  // treasure is known yet.
  expect([typeOf('8:7'), model().getBzPos()]).toEqual([CellType.cbt, undefined]);
  // The event is met by stepping onto the cell, so the way leaves it for 7:7 and comes back.
  const picture = await solve<TreasureMapView>('TreasureMapView', '7:7', '8:7');
  void picture.slide(4);
  // The reply comes too late, and the piece has moved all the same.
  client.skip(10_000);
  // The following slides count from a gap at place 4, so the late move has to be on display first.
  await client.until(() => (picture.mainList.items.items[4] as Piece).source === '');
  // With the gap at 4, place 8 lies diagonal to it and its slide is ignored. Place 5 then slides
  // left into 4, and place 8 slides up into 5, which leaves the gap at 8 and every piece in its
  // place.
  for (const place of [8, 5, 8]) {
    void picture.slide(place);
    // Outlasts the request and the 200 ms slide; a slide asked for while another is under way is
    // dropped.
    await client.pass(600);
  }
  await client.until(() => typeOf('9:7') === CellType.bz);
  await walkOver('9:7');
  await client.closes('CommResultView');
  expect([typeOf('8:7'), typeOf('9:7')]).toEqual([0, 0]);
});

test('the exit opens with the last real position', async () => {
  await walkOver('5:7', '5:5', '3:5', '2:5');
  client.tap((await client.sees<DragonMonsterView>('DragonMonster')).fightBtn);
  await client.closes('FightBattle');
  await client.closes('CommResultView');
  // Taken before 2:2 is walked, so that the exit at 9:1 is seen to be shut first and to end the
  // run afterwards.
  expect(layer().meetConditions()).toBe(false);
  await walkOver('2:2', '2:5', '7:5', '7:3', '7:2');
  client.tap((await client.sees<DragonMonsterView>('DragonMonster')).fightBtn);
  await client.closes('FightBattle');
  await client.closes('CommResultView');
  await walkOver('9:1');
  await client.closes('CommResultView');
  await client.sees('FourView');
  expect([model().id, model().cg]).toEqual([0, 1]);
});

test('a second run looks like the first, and each mechanism can be failed or left after a refusal', async () => {
  await begin();
  expect(layer().board.cells.entries).toEqual(firstLook);
  await fillIn(0, 2);
  const compass = await solve<BaGuaView>('BaGuaView', '3:7');
  // Two answers are tapped in each round. If both cost a try, two rounds would use up four, and
  // the popup would be gone before the third.
  for (const _try of [1, 2, 3]) {
    expect(compass.isShow()).toBe(true);
    // A second answer that is given before the verdict costs no try.
    client.tap(compass.yzbtn);
    client.tap(compass.btn0);
    client.skip(600);
    client.tap(compass.yzbtn);
    await client.pass(600);
  }
  await rests();
  await playground.trouble('refuse?at=FOUR_LAMP_REQ');
  await press(await solve<LightLampView>('LightLampView', '5:7'), false);
  await rests();
  // The lamps close after any answer, but a refused report leaves their point in place, unlike the
  // two mechanisms before it.
  expect(['1:7', '3:7', '5:7'].map(typeOf)).toEqual([0, 0, CellType.ddJg]);
  // The refusal has been spent, so the same miss is now accepted and the mechanism is used up.
  await press(await solve<LightLampView>('LightLampView', '4:7', '5:7'), false);
  await rests();
  expect(typeOf('5:7')).toBe(CellType.road);
});

test('the run is lost with the last energy', async () => {
  await playground.trouble('refuse?at=FOUR_END_REQ');
  // A step costs one energy. The marker starts on 5:7, so the count has to be even here: even
  // counts go to 4:7, odd ones back, and the last step ends on 5:7. An odd start would aim at the
  // marker's own cell.
  for (let left = model().e; left > 0; left--) await walkOver(left % 2 ? '5:7' : '4:7');
  await rests();
  // The first request to end the run was refused, so the run is still open without energy, and
  // walking on has to end it.
  await walkOver('4:7', '5:7');
  await client.closes('CommResultView');
  await client.sees('FourView');
  expect([model().id, model().e]).toEqual([0, 0]);
});

test('a chest, a rest and a spring on the way help, and a mechanism that is left is gone', async () => {
  await begin();
  // The move to it counts also where the chest itself is refused.
  await playground.trouble('refuse?at=FOUR_BOX_REQ');
  await walkOver('5:9');
  await rests();
  expect([model().p, typeOf('5:9')]).toEqual(['5:9', CellType.chest]);
  await walkOver('4:9', '5:9');
  await client.closes('CommResultView');
  await rests();
  const energy = model().e;
  await walkOver('7:8');
  // From 5:9 to 7:8 are three steps, two across and one up, and the rest gives 10 back.
  await client.until(() => model().e === energy - 3 + 10);
  await rests();
  // The whole way is drawn at once here, so that the push arrives while the walk is still under
  // way.
  drawWay(layer().map, readCell('5:9'));
  await client.pass(400);
  // News on the way don't give back what its first step has cost.
  client.tell(ProtoType.FOUR_PUSH);
  // The step has not been told to the server, so the model still holds the old energy and the
  // panel subtracts it by itself.
  expect(client.viewOf<FourMapView>('FourMapView').desc.curE).toBe(model().e - 1);
  await rests();
  await walkOver('5:7');
  const question = await client.sees<CommonTipView>('CommonTipView');
  await client.pass(1000);
  client.tap(question.commDlg.rectBg);
  // A tap beside the question must not count as an answer.
  expect(client.viewOf('CommonTipView')).toBe(question);
  client.tap(question.leftBtn);
  await client.until(() => !model().getMapPoint('5:7'));
  await walkOver('5:5');
  await client.until(() => model().hp < model().thp);
  await walkOver('5:9', '3:9', '3:8');
  await client.until(() => model().hp === model().thp);
  await rests();
  expect(['5:9', '7:8', '5:7', '3:8'].map(typeOf)).toEqual([0, 0, 0, 0]);
  expect(client.viewOf('LightLampView')).toBeUndefined();
});

test('a real position is asked to open until the server has opened it, and no longer', async () => {
  const opened: number[] = [];
  let returns = 0;
  client.App.MessageCenter.addListener('GAME_RETURN', () => returns++);
  // The first one is refused, and the game loaded anew after the second has opened.
  await playground.trouble('refuse?at=FOUR_EYE_OPEN_REQ');
  await walkOver('3:9', '5:9', '5:5', '6:4', '4:1');
  await client.closes('CommResultView');
  await walkOver('2:2');
  await client.until(() => model().en === 1);
  client.App.ViewManager.closeScenceUi();
  // The reset drops the notes of which positions have answered. What the load brings back is the
  // number of open ones, so a walked position may have to be asked for again.
  client.App.ControllerManager.resetModel();
  await client.applyFunc(ProtoType.FOUR_LOAD_REQ);
  client.App.ViewManager.open(ViewConst.FourMapView);
  await walkOver('4:1', '6:3');
  for (const trouble of ['ignore', 'drop', 'lose', '']) {
    if (trouble) await playground.trouble(`${trouble}?at=FOUR_EYE_OPEN_REQ`);
    await walkOver('6:3', '6:4');
    if (trouble === 'ignore') await client.pass(11_000);
    if (trouble === 'drop' || trouble === 'lose') {
      // One return is due for each of these troubles: on drop one result has been noted and one
      // return is awaited, on lose two of each.
      await client.until(() => returns === opened.length);
      client.App.ViewManager.open(ViewConst.FourMapView);
    }
    await rests();
    opened.push(model().en);
  }
  // An ignored or dropped request opens nothing. A lost one has opened the position although its
  // reply never came, so the count is 2 after the return and the last visit leaves it there.
  expect(opened).toEqual([1, 1, 2, 2]);
});

test('an entry comes back when its time has run out', async () => {
  await client.closes('FourMapView');
  client.App.ViewManager.open(ViewConst.FourView);
  const load = () => client.applyFunc(ProtoType.FOUR_LOAD_REQ);
  const used = model().ts;
  await load();
  const wait = model().rcd.left();
  // Sets the clock two seconds before the entry is due, and the load that follows takes the
  // countdown from there.
  const today = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + wait - 2000);
  await load();
  // The inner call already reads the mocked clock, so this is one second past the end: wait - 2000
  // + 3000.
  today.mockReturnValue(Date.now() + 3000);
  await client.until(() => model().ts === used - 1);
  // The next used entry starts a new wait of more than 28 minutes.
  expect(model().rcd.left()).toBeGreaterThan(1_700_000);
});

test('who has left the chapters is not fetched back into a run, and its map and puzzles go when it ends', async () => {
  const { ViewManager } = client.App;
  await client.applyFunc(ProtoType.FOUR_END_REQ, 0, true);
  ViewManager.open(ViewConst.FourView);
  client.tap((ViewManager.open(ViewConst.FourTipsView, 1) as FourTipsView).goBtn);
  // Closes the screens while the request to open the chapter is still on its way. The run does
  // begin, but no map may open.
  ViewManager.closeScenceUi();
  await client.until(() => model().id);
  expect(client.viewOf('FourMapView')).toBeUndefined();

  const left = ViewManager.open(ViewConst.FourMapView) as FourMapView;
  // The report belongs to a view that is closed before the answer is shown. When the run is over
  // it looks up whichever map is open by then and leaves that one, and the lamps go along with
  // their screen.
  const end = left.report(client.applyFunc(ProtoType.FOUR_END_REQ, 0, true));
  left.closeSelf();
  ViewManager.open(ViewConst.FourMapView);
  ViewManager.open(ViewConst.LightLampView, '5:7');
  await client.closes('CommResultView');
  await end;
  expect([client.viewOf('FourMapView'), client.viewOf('LightLampView')]).toEqual([undefined, undefined]);
});
