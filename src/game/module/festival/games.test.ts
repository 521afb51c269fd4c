/*
 * Plays the festivals' small games through their screens on a playground client that all tests
 * share. `open` shows a game's page and wraps the event's `applyFunc`, so that requests with
 * arguments land in `scores` and are still sent; `play` goes on until the game runs. The tests
 * then touch parts of the view, let time pass and compare the requests with what the game showed.
 * Screens are closed before each test, so none starts on the page of another.
 */
import { type Container, FederatedPointerEvent } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import type { DrawPanel } from '@/common/lottery/DrawPanel';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { MidAutumnGameView } from '@/game/module/festival/midautumn/MidAutumnGameView';
import type { MidsummerGameView } from '@/game/module/festival/midsummer/MidsummerGameView';
import type { NQDuanWuGameView } from '@/game/module/festival/nqduanwu/NQDuanWuGameView';
import type { PrairieStyleGameView } from '@/game/module/festival/prairiestyle/PrairieStyleGameView';
import type { QMRecallGameView } from '@/game/module/festival/qmrecall/QMRecallGameView';
import type { WishSpringGameView } from '@/game/module/festival/wishspring/game/WishSpringGameView';

type GameView =
  MidAutumnGameView | MidsummerGameView | PrairieStyleGameView | QMRecallGameView | NQDuanWuGameView;

const playground = new Playground();
let client: Client;
/** The requests of the test, as the arguments that screens have given after the function's id. */
let scores: unknown[][] = [];

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => {
  client.App.ViewManager.closeScenceUi();
  // Every game is laid out the same way each time. With this number no fuse is complete by itself.
  vi.spyOn(Math, 'random').mockReturnValue(0.3);
});
afterAll(() => playground.close());

/**
 * Opens the game's page inside its main view. `scores` is emptied here, so a second call within
 * one test forgets the requests of the first.
 */
function open<View extends GameView>(event: string): View {
  const screens = client.App.ViewManager;
  const page = ViewConst[`${event}GameView` as ViewName];
  screens.open<number>(ViewConst[`${event}MainView` as ViewName], page);
  const view = screens.getOpenView(page) as View;
  const { event: model } = view;
  scores = [];
  const { applyFunc } = model;
  // The function's id is cut off, and a call with nothing after it isn't recorded. The wrapped
  // function still runs with the model as `this`, and its result is passed on, so the game gets
  // its reply as usual.
  model.applyFunc = (...call) => {
    const [, ...args] = call as unknown[];
    if (args.length) scores.push(args);
    return Reflect.apply(applyFunc, model, call);
  };
  return view;
}

/**
 * The start is a request that has to be answered, so the tap alone isn't enough. Tests that need
 * the time before the answer use `open` instead.
 */
async function play<View extends GameView>(event: string): Promise<View> {
  const view = open<View>(event);
  client.tap(view.lobby.startBtn);
  await client.until(() => view.game.isPlaying);
  return view;
}

/**
 * Takes x and y in the part's own coordinates and turns them into global ones. The event is
 * emitted on the part itself, so no hit test takes place. Another `pointerId` stands for a second
 * finger.
 */
function touch(part: Container, kind: string, x = 0, y = 0, pointerId = 1): void {
  const touched = Object.assign(new FederatedPointerEvent(undefined as never), { pointerId });
  touched.global.copyFrom(part.toGlobal({ x, y }));
  part.emit(kind as 'pointerdown', touched);
}

test.each(['MidAutumn', 'PrairieStyle'])(
  '%s: the start button works again after a refusal',
  async (event) => {
    const view = open(event);
    await playground.trouble(`refuse?at=${event === 'MidAutumn' ? 'ZHONGQIU' : 'SLOSTICE'}_START_REQ`);
    // Waiting for `idle` as well makes sure that the refusal has been dealt with before the second
    // tap.
    await Promise.all([view.game.start(), client.until(() => view.game.phase === 'idle')]);
    client.tap(view.lobby.startBtn);
    await client.until(() => view.game.isUnderWay);
    client.App.ViewManager.closeScenceUi();
    // Leaving while the game is under way settles it with 0 points. The list has a single entry,
    // so the refused start has added none.
    expect(scores.map(([score]) => score)).toEqual([0]);
  },
);

test.each([
  ['basket', () => open('MidAutumn')],
  ['run', () => open('PrairieStyle')],
  ['catch', () => client.App.ViewManager.open(ViewConst.WishSpringGameView) as WishSpringGameView],
] as const)('%s: who leaves a slow start, and starts anew, plays a game that counts', async (_, enter) => {
  // The promise isn't awaited, so the screen closes while the first start is still pending. Its
  // late reply mustn't spoil the second game.
  void enter().game.start();
  client.App.ViewManager.closeScenceUi();
  const { game, event } = enter();
  void game.start();
  await client.until(() => game.isPlaying);
  // The spy is set once the game runs, so the first call it sees is the one that `end` makes at
  // once. The result of that call is the promise of the reply.
  const asked = vi.spyOn(event, 'applyFunc');
  game.end();
  expect(await asked.mock.results[0]!.value).toMatchObject({ ok: true });
});

test('the basket brings moons up, and the game is settled with their points', async () => {
  const view = await play<MidAutumnGameView>('MidAutumn');
  const moons = view.moons.size;
  // The first drop is sure to catch something: a moon lies right beneath the basket.
  view.moons.things[0]!.position = view.moonGp.toLocal({ x: 0, y: 300 }, view.rope);
  // Presses once every 770 ms until the game is over; nothing here ends it.
  while (view.game.isPlaying) {
    touch(view.putBtn, 'pointerdown');
    await client.pass(770);
  }
  const [points, caught] = scores.at(-1) as [number, Record<string, number>];
  expect(points).toBeGreaterThan(0);
  // An empty record would make `reduce` throw, as it has no starting value, so something must have
  // been caught. The moons counted before the first drop are the upper limit.
  expect(Object.values(caught).reduce((sum, count) => sum + count)).toBeLessThanOrEqual(moons);
  await client.until(() => client.isOpen('CommResultView'));
});

test('another tab settles a game at once', async () => {
  const view = await play('Midsummer');
  const main = client.viewOf<TabbedActivityView>('MidsummerMainView');
  main.stripList.emit('itemtap', { item: main.stripList.items.items[0] });
  // Read without waiting: the tap itself hides the game and sends its 0 points, while the result
  // window comes later.
  expect([view.isShow(), main.isShow(), scores.at(-1)]).toEqual([false, true, [0]]);
  await client.until(() => client.isOpen('CommResultView'));
});

test('fuses are turned to a chain, which scores, burns and is replaced', async () => {
  const view = await play<MidsummerGameView>('Midsummer');
  await client.pass(5000);
  const { MidsummerConfig } = await import('@/game/module/festival/midsummer/MidsummerConfig');
  const [straight] = MidsummerConfig.games.rows;
  const before = view.score;
  // Index 20 is row 3, column 2, both counted from 0. All pieces become straight, and column 2
  // gets turn 0 except in row 3, so the chain lacks a single turn.
  for (let index = 0; index < 36; index++) {
    const piece = view.board.at(Math.floor(index / 6), index % 6)!;
    Object.assign(piece, { kind: straight, turn: piece.column === 2 && piece.row !== 3 ? 0 : 1 });
  }
  const turned = view.board.at(3, 2);
  // With cells of 87 the point (214, 301) lies within column 2 and row 3, on the piece that is
  // turned wrongly.
  touch(view.imgGp, 'pointertap', 2 * 87 + 40, 3 * 87 + 40);
  // The gain is 20 and another 2 for each of the six fuses in the column, 32 in all.
  expect(scores.at(-1)).toEqual([before + 20 + 6 * 2]);
  await client.pass(500);
  // Compares the objects themselves: a new piece has to stand there, not the old one turned.
  expect(view.board.at(3, 2)).not.toBe(turned);
  await client.pass(20_000);
  await client.until(() => client.isOpen('CommResultView'));
  expect([scores.at(-1), view.lobby.visible]).toEqual([[view.score], true]);
});

test.each(['MidAutumn', 'Midsummer'])(
  '%s: a game that ends without a connection shows its result after the return',
  async (event) => {
    const view = await play(event);
    // Set after `play`, so the start goes through and it is the settlement that loses its
    // connection.
    await playground.trouble(`drop?at=${event === 'MidAutumn' ? 'ZHONGQIU' : 'MIDSUMMER'}_SETTLE_REQ`);
    view.game.end();
    await client.until(() => client.isOpen('CommResultView'));
    await client.until(() => view.lobby.visible && view.game.phase === 'idle');
  },
);

test('a runner who never jumps falls at the fourth group, one who jumps gets further', async () => {
  const mileageOf = async (jumps: boolean) => {
    const view = await play<PrairieStyleGameView>('PrairieStyle');
    // At most 600 steps of 32 ms, about 19 seconds, so the loop also ends for a runner who doesn't
    // fall. The call of `end` below then stops that game.
    for (let frame = 0; view.game.isPlaying && frame < 600; frame++) {
      // A hurdle is near while its x lies between 240 and 290. The button may be pressed in
      // several steps during that time.
      const isNear = view.hurdles.things.some(({ x }) => x > 240 && x < 290);
      if (jumps && isNear) touch(view.jumpBtn, 'pointerdown');
      await client.pass(32);
    }
    view.game.end();
    await client.until(() => client.isOpen('CommResultView'));
    client.App.ViewManager.closeScenceUi();
    // The last request is the settlement, and its first argument is the distance.
    return scores.at(-1)![0] as number;
  };
  expect(await mileageOf(false)).toBeLessThan(90);
  expect(await mileageOf(true)).toBeGreaterThan(150);
});

test('a knife in the middle scores; one that is held flies by itself, at a target that is gone', async () => {
  const view = await play<QMRecallGameView>('QMRecall');
  // The point is given within `touchGp`: the places of the two nested groups are added up, and the
  // aim is 90 below the target's own.
  const aim = (kind: string) => {
    const { placeGp, targetGp, touchGp } = view;
    touch(touchGp, kind, placeGp.x + targetGp.x, placeGp.y + targetGp.y + 90);
  };
  aim('pointerdown');
  aim('pointerup');
  await client.until(() => view.game.ticks === 4);
  expect(view.haveLb.text).toBe('5');
  // No `pointerup` follows, so the knife has to leave by itself.
  aim('pointerdown');
  await client.until(() => client.toasts.includes('脱靶了'));
  await client.until(() => client.isOpen('CommResultView'));
  // What the result doesn't tell of flies up beside it.
  const flown = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  const { QMRecallConfig } = await import('@/game/module/festival/qmrecall/QMRecallConfig');
  // The reply names two items. The first is the one that the result tells of, so just the 2 of
  // item 1301 may fly.
  client.tell(ProtoType.QINGM_SETTLE_RES, { ob: `${QMRecallConfig.getInitValue('getItem')}:5;1301:2` });
  expect(flown.mock.calls).toEqual([[[{ k: 1301, v: 2 }]]]);
  flown.mockRestore();
  client.App.ViewManager.closeScenceUi();
  expect(scores).toEqual([[5], [5]]);
});

test('what the knives have won flies up for who has left their page and is back on it before the reply', async () => {
  const { services } = await import('@/framework/services');
  const flown = vi.spyOn(services, 'showItems');
  const view = await play<QMRecallGameView>('QMRecall');
  const { placeGp, targetGp, touchGp } = view;
  for (const kind of ['pointerdown', 'pointerup'])
    touch(touchGp, kind, placeGp.x + targetGp.x, placeGp.y + targetGp.y + 90);
  const { stripList } = client.viewOf<TabbedActivityView>('QMRecallMainView');
  // Both taps come without a pause, so the player is back on the page before the settlement is
  // answered.
  for (const tab of [0, 3]) stripList.emit('itemtap', { item: stripList.items.items[tab] });
  // The view of the first visit stays hidden although a page of that name is open again: it is
  // another object. Its 5 points were sent on leaving.
  expect([view.isShow(), client.isOpen('QMRecallGameView'), scores.at(-1)]).toEqual([false, true, [5]]);
  await client.until(() => flown.mock.calls.length);
  expect(client.isOpen('CommResultView')).toBe(false);
});

test('the boat is steered after zongzi within the banks, uses a prop and is settled once', async () => {
  const view = await play<NQDuanWuGameView>('NQDuanWu');
  // The drag starts at the ship's present x and ends at `x`. A bank stops the ship earlier: a drag
  // to 0 leaves it at 110.
  const steer = (x: number) => {
    touch(view.touchGp, 'pointerdown', view.shipGp.x);
    touch(view.touchGp, 'globalpointermove', x);
    touch(view.touchGp, 'pointerup', x);
  };
  steer(0);
  expect(view.shipGp.x).toBe(110);
  touch(view.touchGp, 'pointerdown', view.shipGp.x);
  // The finger on a prop doesn't steer.
  touch(view.touchGp, 'globalpointermove', 400, 0, 2);
  expect(view.shipGp.x).toBe(110);
  touch(view.touchGp, 'pointerup', view.shipGp.x);
  await client.pass(200);
  client.tap(view.invincibleGp);
  expect([view.numLb0.text, view.cdGp.visible]).toEqual(['1', true]);
  expect(client.toasts.at(-1)).toContain('<font');
  while (view.game.isPlaying && view.game.ticks < 120) {
    // A thing of kind 0 is followed until its y reaches 930, then the search goes on to the next.
    // The finger goes to 86 beyond the thing's x.
    const next = view.river.obstacles.things.find(({ data, y }) => data.kind === 0 && y < 930);
    if (next) steer(next.x + 86);
    await client.pass(100);
  }
  // Read before the screen closes, since closing settles the game with these numbers.
  const { collected, mileage } = view.race;
  client.App.ViewManager.closeScenceUi();
  expect(collected).toBeGreaterThan(0);
  // The settlement is picked out by its three arguments, and there must be exactly one. The
  // distance is sent rounded down.
  expect(scores.filter((sent) => sent.length === 3)).toEqual([[collected, Math.floor(mileage), 0]]);
  await client.until(() => client.isOpen('CommResultView'));
});

test('the result of a dragon-boat draw comes at the end of its effect, also when the screen has closed', async () => {
  const screens = client.App.ViewManager;
  const { state } = client.App.ControllerManager.getControllerModel(ControllerConst.NQDuanWu);
  const before = state.total;
  screens.open(ViewConst.NQDuanWuMainView, ViewConst.NQDuanWuLotteryView);
  const page = screens.getOpenView<BaseView & { panel: DrawPanel }>(ViewConst.NQDuanWuLotteryView)!;
  page.panel.draw.start(10);
  // The draws are counted before the effect is over, so the screen can be closed in the middle of
  // it.
  await client.until(() => state.total === before + 10);
  screens.close(ViewConst.NQDuanWuMainView);
  // The result has to open between 2300 and 2700 ms after the close: not earlier, and in spite of
  // its screen being gone.
  await client.pass(2300);
  expect(client.isOpen('CommDrawResultView')).toBe(false);
  await client.pass(400);
  expect(client.isOpen('CommDrawResultView')).toBe(true);
});
