/*
 * Checks the parts of a grid map without a layer around them: ways and their lights, both kinds of
 * fog, the route search, reward tiers and the placing of the view. Cells are written as two
 * digits, column before row, which `at` reads and `named` writes, so a whole way fits into one
 * string.
 */
import { expect, test } from 'vitest';
import { commonStage } from '@test/common';
import { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';
import { DragonMapDark } from './DragonMapDark';
import { DragonMapPath } from './DragonMapPath';
import { Grid } from './Grid';
import type { GridPos } from './GridPos';
import { lastTierOf, rewardStateOf } from './rewardTiers';
import { SideFog } from './SideFog';
import { ALL_STEPS, searchRoute } from './searchRoute';

commonStage();
const param = { unitPix: 80, colMax: 9, rowMax: 9, bgWidth: 720, bgHeight: 720 };
const grid = new Grid(param);
const at = (text: string): GridPos => ({ x: Number(text[0]), y: Number(text[1]) });
const named = (cells: readonly GridPos[]) => cells.map(({ x, y }) => `${x}${y}`).join(' ');

test.each([
  ['35', '62', '45 55 65 64 63 62', '52'],
  ['62', '35', '52 42 32 33 34 35', '45'],
  ['21', '51', '31 41 51', '52'],
  ['24', '54', '34 44 54', '53'],
  ['12', '16', '13 14 15 16', '26'],
  ['42', '46', '43 44 45 46', '36'],
])('the way from %s to %s is %s, counted on %s', (from, to, cells, label) => {
  const parts = { lightGroup: new Group(), stepGp: new Group(), stepLb: new Label() };
  const path = new DragonMapPath(parts, grid);
  // A first way to 99 is lit so that the counts below also prove that its lights are gone once the
  // second is drawn.
  path.createLights(at('99'), at(from));
  path.createLights(at(to), at(from));
  const steps = path.route.length;
  expect([named(path.route), named([grid.cellAt(parts.stepGp)])]).toEqual([cells, label]);
  expect([parts.lightGroup.children.length, parts.stepLb.text]).toEqual([steps, String(steps)]);
});

test('soft fog clears nine cells, fades the ring around them, and stays on its own border', () => {
  const group = new Group();
  const fog = new DragonMapDark(group, grid);
  const row = (y: number) => [1, 2, 3, 4, 5, 6, 7].map((x) => fog.getDarkData({ x, y }));
  fog.initDarks(at('44'));
  // The corners of the ring hold 1, 2, 4 and 8, and its sides the sums of the corners they join: 3
  // above, 5 on the left, 10 on the right, 12 below. A clear cell has all four, 15, and 0 is full
  // fog.
  expect([row(2), row(4), row(6)]).toEqual([
    [0, 1, 3, 3, 3, 2, 0],
    [0, 5, 15, 15, 15, 10, 0],
    [0, 4, 12, 12, 12, 8, 0],
  ]);
  expect(group.children).toHaveLength(81 - 9);
  expect(named(fog.setDarkLight(at('54')))).toBe('62 72 63 73 64 74 65 75 66 76');
  expect(fog.setDarkLight(at('54'))).toEqual([]);
  // On the outermost row and column a cell does not clear fully, even under the player: 11 holds
  // 1, and only 22 reaches 15.
  fog.setDarkLight(at('11'));
  expect(['11', '21', '12', '22'].map((cell) => fog.getDarkData(at(cell)))).toEqual([1, 3, 5, 15]);
});

test('in a maze that counts from 0, a wall hides the neighbour', () => {
  const maze = new Grid({ ...param, firstCell: 0 });
  const fog = new SideFog(new Group(), maze, (_from, to) => to.x === 0);
  fog.initDarks(at('00'));
  expect(named(maze.cells.filter((cell) => fog.isClear(cell)))).toBe('00 01');
  // A point outside the board gives the nearest cell on its edge.
  expect([maze.centreOf(at('00')), maze.cellAt({ x: -5, y: 9000 })]).toEqual([{ x: 40, y: 40 }, at('08')]);
});

const diagonal = {
  steps: ALL_STEPS,
  cost: (from: GridPos, to: GridPos) => (from.x === to.x || from.y === to.y ? 10 : 14),
  // A diagonal step costs 14 and shortens this by 10 at most, so the estimate never exceeds the
  // true cost and the cheapest way is not missed.
  estimate: (from: GridPos, to: GridPos) => 10 * Math.max(Math.abs(to.x - from.x), Math.abs(to.y - from.y)),
  leadsAnyway: true,
};

test.each([
  ['of equal ways the one that begins sideways', '.../.../...', '22', {}, '10 20 21 22'],
  ['around a wall', '.#./.#./...', '20', {}, '01 02 12 22 21 20'],
  ['none into a closed room', '.#./.#./.#.', '20', {}, ''],
  ['none to the start', '.../.../...', '00', {}, ''],
  ['across corners', '.#./#../...', '22', diagonal, '11 22'],
  ['straight where that is cheaper', '.../.../...', '20', diagonal, '10 20'],
  ['as far as it gets', '.#./.#./.#.', '20', diagonal, '01 02'],
])('the search finds %s', (_what, map, target, options, way) => {
  const canStep = (_from: GridPos, { x, y }: GridPos) => map.split('/')[y]?.[x] === '.';
  expect(named(searchRoute(at('00'), at(target), { canStep, ...options }))).toBe(way);
});

// A tier begins at its own number, so run 10 is already paid 0.5. `leftTimes` is missing where no
// tier follows; for run 12 it is 20 - 12 = 8.
test.each([
  ['0:1|10:0.5|20:0', 12, { profit: 0.5, state: 2, leftTimes: 8 }],
  ['0:1|10:0.5', 10, { profit: 0.5, state: 2 }],
  ['3:0.9|6:0.5', 2, { profit: 1, state: 1, leftTimes: 4 }],
  ['未配置', 2, { profit: 1, state: 1 }],
])('with the tiers %s, run %d is paid by its tier', (tiers, count, state) => {
  expect(rewardStateOf(tiers, count)).toEqual(state);
  expect(lastTierOf(tiers)).toBe(Number(/(\d+):[^|]*$/.exec(tiers)?.[1] ?? 0));
});

// The bars leave 780 of 900, so a board of 720 gets 30 to spare above it and starts at 130. In the
// last case the middle would ask for 290 - 700 = -410, but the lower edge stops the view at 480 -
// 720 = -240.
test.each([
  ['a board with room for it is shown whole', 720, 900, { x: 40, y: 40 }, [0, 130]],
  ['one that is too wide and high ends at the edges of its background', 400, 500, { x: 40, y: 40 }, [0, 100]],
  ['and follows the marker between them', 400, 500, { x: 360, y: 700 }, [-160, -240]],
])('%s', (_, width, height, point, expected) => {
  const { x, y } = grid.viewAround(point, { width, height }, { top: 100, bottom: 20 });
  expect([x, y]).toEqual(expected);
});
