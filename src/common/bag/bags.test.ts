/*
 * Checks how a bag's grids are filled up with empty and locked ones, how a thing is found again
 * from the place it was last seen at, and how one item update goes round the modules. The last
 * test enters its parts in the shared `itemUpdates` map and reads the order from a list they push
 * to.
 */
import { expect, test, vi } from 'vitest';
import { fillGrids, findGrid, type GridCell, LOCKED } from './GridCell';
import { itemUpdates, takeItemUpdate } from './itemUpdates';

test.each([
  [40, 45, 50, [40, 5, 5]],
  [50, 45, 50, [50, 0, 0]],
  [3, 48, undefined, [3, 45, 0]],
])('%d grids in use with room for %d of %s show %j in use, empty and locked', (used, open, all, counts) => {
  // Used grids hold 2, so counting by `num` tells them from empty ones with 0 and from locked
  // ones.
  const grids = fillGrids(Array<GridCell>(used).fill({ num: 2, tid: 1 }), open, all);
  const count = (num: number) => grids.filter((grid) => grid.num === num).length;
  expect([count(2), count(0), count(LOCKED)]).toEqual(counts);
});

const grids: GridCell[] = [
  { num: 0, tid: 7 },
  { num: 5, tid: 7 },
  { num: 1, tid: 8, uid: 'a' },
  { num: 9, tid: 7 },
  { num: 1, tid: 8, uid: 'b' },
];

test.each([
  ['in its place still', { tid: 7 }, 3, 3],
  ['moved', { tid: 7 }, 2, 1],
  ['one piece of several', { tid: 8, uid: 'b' }, 2, 4],
  ['gone', { tid: 9 }, 1, undefined],
])('a thing %s is found', (_case, thing, place, found) => {
  // For 'moved', place 2 holds `tid` 8, and the answer is 1, not 0, where the count is 0.
  expect(findGrid(grids, thing, place)).toBe(found);
});

test('modules take their part of an item update in a fixed order, and one that fails stops none', () => {
  const taken: string[] = [];
  const join = (name: 'Weapon' | 'Equipment' | 'FaBao', ...keys: string[]) =>
    itemUpdates.set(name, { keys, take: () => void taken.push(name) });
  join('Weapon', 'wi');
  join('Equipment', 'ue', 'rue');
  join('FaBao', 'fi');
  itemUpdates.set('Beast', {
    keys: ['um'],
    take: () => {
      throw new Error('broken');
    },
  });
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The null under `fi` counts as absent, so FaBao has no part; Beast throws before Weapon's turn,
  // and Weapon still gets its own.
  takeItemUpdate({ wi: [], um: [], rue: [], fi: null });
  expect(taken).toEqual(['Equipment', 'Weapon']);
  expect(log).toHaveBeenCalledOnce();
});
