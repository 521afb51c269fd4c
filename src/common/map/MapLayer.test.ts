/*
 * Drives a whole map layer with simulated touches and checks what is walked, sent and drawn.
 * `open` builds the layer from a small table of cells; its `send` parks each promise in `sent`, so
 * a test decides when, and whether, the server answers. `steps` lets waiting promises and the
 * clock move by turns. `layer` and `sent` are shared, so each test starts with an emptied stage
 * and has to call `open` before it touches anything.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { liveTweens } from '@/engine/motion/TweenChain';
import { layOutNow } from '@/engine/ui/Box';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { FullDlg } from '../frame/FullDlg';
import type { GridPos } from './GridPos';
import { MapLayer } from './MapLayer';
import type { MapMode } from './MapMode';
import type { Arrival, WalkOn } from './WalkRules';

const STEP = 300;
const stage = commonStage();
const touches = new Touches(stage.parent!);

let layer: MapLayer;
/** The moves that were sent, each with what answers it. */
let sent: { moves: string; answer(next: WalkOn): void }[];

/** A map on which the server knows the player on 2:2. */
function open(cells: Record<string, Arrival> = {}, options: Partial<MapMode> = {}): void {
  layer = new MapLayer({
    param: { unitPix: 80, colMax: 9, rowMax: 9, bgWidth: 900, bgHeight: 900, darkColMin: 0, darkRowMin: 0 },
    stepTime: STEP,
    start: () => ({ cell: { x: 2, y: 2 } }),
    reveal: ({ x, y }) => (cells[`${x}:${y}`] ? { icon: 'thing_png' } : undefined),
    arrive: ({ x, y }) => cells[`${x}:${y}`] ?? 'go',
    send: (moves) => new Promise((answer) => sent.push({ moves, answer })),
    ...options,
  });
  layer.open(stage.addChild(new FullDlg()));
}

/**
 * The result depends on where the camera stands now, so a point taken before a step may miss its
 * cell afterwards.
 */
function pointOf(cell: GridPos): [number, number] {
  layOutNow();
  const { x, y } = layer.unitGroup.toGlobal(layer.grid.centreOf(cell));
  return [x, y];
}

const tap = (x: number, y: number) => touches.tap(...pointOf({ x, y }));
const moves = () => sent.map((each) => each.moves);
const place = () => Object.values(layer.grid.cellAt(layer.myDot)).join(':');

async function steps(count: number): Promise<void> {
  for (let step = 0; step < count; step++) {
    // Promise callbacks run here before the clock moves, so that a step set off by an answer has
    // begun and gets its full time.
    await new Promise(setImmediate);
    clock.advance(STEP);
  }
  await new Promise(setImmediate);
}

beforeEach(() => {
  stage.removeChildren();
  sent = [];
});

test('the way follows the finger, and is walked and sent when that lifts; the camera stays on the marker', async () => {
  open();
  tap(2, 2);
  touches.drag(pointOf({ x: 2, y: 4 }), pointOf({ x: 4, y: 3 }));
  await steps(2);
  expect([moves(), layer.stepLb.text]).toEqual([[], '1']);
  await steps(1);
  expect([moves(), layer.walk.state, layer.stepGp.visible]).toEqual([['3:2;4:2;4:3'], 'idle', false]);
  expect(pointOf({ x: 4, y: 3 })).toEqual([360, 640]);
});

test.each([
  ['where a tap stops it', false, '4:2,5:2'],
  ['to its end, whatever is tapped', true, '4:2,5:2,6:2'],
])('a stop that waits keeps touches out, and then goes on, %s', async (_how, resumesToEnd, rest) => {
  open({ '3:2': 'wait' }, { separator: ',', resumesToEnd });
  tap(6, 2);
  await steps(2);
  tap(2, 5);
  await steps(2);
  expect([place(), layer.walk.state]).toEqual(['3:2', 'waiting']);
  sent[0]!.answer('go');
  await steps(1);
  // The marker is between 4:2 and 5:2 now. A tap that counts ends the walk on 5:2; with
  // `resumesToEnd` it goes on to 6:2.
  tap(4, 4);
  await steps(2);
  expect(moves()).toEqual(['3:2', rest]);
});

test('things in which nothing is left are gray', () => {
  open({}, { reveal: ({ x }) => ({ icon: 'thing_png', isEmpty: x === 3 }) });
  const isGray = (x: number) => Boolean(layer.icons.at({ x, y: 2 })?.filters?.length);
  expect([1, 3].map(isGray)).toEqual([false, true]);
});

test('a drag that begins on a cell from which the mode lets none begin draws no way', async () => {
  open({}, { canAim: ({ x }) => x > 2 });
  touches.drag(pointOf({ x: 2, y: 2 }), pointOf({ x: 4, y: 2 }));
  expect([layer.walk.state, layer.path.route]).toEqual(['idle', []]);
  // Only the cell under the finger as it comes down is asked about. The way still runs from the
  // marker, through cells that `canAim` refuses.
  touches.drag(pointOf({ x: 3, y: 2 }), pointOf({ x: 2, y: 4 }));
  await steps(2);
  expect(moves()).toEqual(['2:3;2:4']);
});

test('the late answer to an earlier walk does not end the wait of the next', async () => {
  open({ '4:2': 'wait' });
  tap(3, 2);
  await steps(1);
  tap(6, 2);
  await steps(1);
  // The first walk ended on 3:2 without waiting, so the second could begin while this answer was
  // due. Only `sent[1]` may release the marker on 4:2.
  sent[0]!.answer('go');
  await steps(2);
  expect([place(), layer.walk.state]).toEqual(['4:2', 'waiting']);
});

test('a tap during a step ends the walk on the next cell, whatever lies there', async () => {
  const own = vi.fn(() => undefined);
  open({ '3:2': { waits: true, sent: own } });
  tap(5, 2);
  // No time has passed since the first tap, so this one falls into the step to 3:2. The walk ends
  // there although the stop says that it waits.
  tap(2, 5);
  await steps(3);
  expect([moves(), layer.walk.state, layer.path.route, own.mock.calls.length]).toEqual([
    ['3:2'],
    'idle',
    [],
    1,
  ]);
});

// The last column is what was paid less what was refunded: a no on 5:2 leaves 2, for the steps to
// 3:2 and 4:2.
test.each([
  ['3:2', false, [], '2:2', 0],
  ['5:2', false, ['3:2;4:2'], '4:2', 2],
  ['5:2', true, ['3:2;4:2;5:2'], '5:2', 3],
])('a question on %s, answered %s, sends %j', async (cell, agrees, expected, end, paid) => {
  let spent = 0;
  const cost = { canPay: () => true, pay: () => spent++, refund: () => spent-- };
  open({ [cell]: { waits: true, ask: async () => agrees } }, { cost });
  tap(6, 2);
  await steps(5);
  expect([moves(), place(), spent]).toEqual([expected, end, paid]);
});

test.each(['wait', 'stop'] as const)(
  'a refused move (%s) puts all back to what the server knows',
  async (halt) => {
    open({ '4:2': halt, '6:2': 'stop' }, { fog: 'corners' });
    // From 2:2 the fog shows 4:2 but not 6:2. The count returns to 1 at the end because the map is
    // drawn anew from the start cell.
    expect(layer.icons.cells).toHaveLength(1);
    tap(5, 2);
    await steps(2);
    expect(layer.icons.cells).toHaveLength(2);
    sent[0]!.answer('back');
    await steps(2);
    expect([place(), layer.walk.state, layer.path.route, layer.icons.cells.length]).toEqual([
      '2:2',
      'idle',
      [],
      1,
    ]);
  },
);

test('a touch that comes too soon after the last begins nothing', async () => {
  open({}, { touchGap: 250 });
  tap(2, 2);
  clock.advance(200);
  tap(3, 2);
  expect(layer.walk.state).toBe('idle');
  // A touch that is turned down does not start the gap again: 200 and 50 make 250 since the first,
  // which is just enough.
  clock.advance(50);
  tap(3, 2);
  expect(layer.walk.state).toBe('walking');
});

test('a finger that is taken away, or whose tap is a stray one, leaves no way behind', async () => {
  open();
  const shown = () => [layer.walk.state, layer.stepGp.visible];
  touches.down(...pointOf({ x: 4, y: 2 }));
  expect(shown()).toEqual(['aiming', true]);
  touches.cancel();
  expect(shown()).toEqual(['idle', false]);
  vi.spyOn(strayTaps, 'filter').mockReturnValueOnce();
  tap(4, 2);
  // The layer queued `abandon` as a microtask when the finger lifted; this wait lets it run before
  // the check.
  await Promise.resolve();
  expect(shown()).toEqual(['idle', false]);
  tap(4, 2);
  expect(layer.walk.state).toBe('walking');
});

test('a map that has left the stage walks no further and leaves nothing running', async () => {
  open({ '3:2': 'wait' }, { fog: 'corners' });
  tap(5, 2);
  await steps(1);
  stage.removeChildren();
  sent[0]!.answer('go');
  await steps(3);
  expect([moves(), liveTweens().size, layer.darkGroup.children]).toEqual([['3:2'], 0, []]);
});

// Nine cells of 80 take 720, so 900 leaves 180 around them and 736 only 16. Land goes on if the
// board begins at least one cell from the picture's edge.
test.each([
  ['land goes on beyond its picture', 900, true],
  ['a palace ends with its walls', 736, false],
])('%s', (_what, size, goesOn) => {
  open({}, { param: { unitPix: 80, colMax: 9, rowMax: 9, bgWidth: size, bgHeight: size } });
  layOutNow();
  expect(layer.farGp.visible).toBe(goesOn);
  if (!goesOn) return;
  // The marker stands near a corner of the map, and the window is larger than what is left of it.
  const seen = layer.farGp.getBounds();
  expect([seen.minX, seen.minY].every((edge) => edge <= 0)).toBe(true);
  expect([seen.maxX >= layer.width, seen.maxY >= layer.height]).toEqual([true, true]);
});

test('the marker tells the health, cut to two decimals', () => {
  open();
  layer.myDot.showHp(3, 1);
  expect(layer.myDot.hpLb.text).toBe('33.33%');
});
