/*
 * Checks the map plans and the boons. Forty chapters are drawn from each of two plans, and they
 * must all differ, keep the plan's letters and leave each goal within reach of the entry. The
 * boons are checked by the text of the rows that their ids lead to.
 */
import { expect, test } from 'vitest';
import { range } from '@sandbox/growth';
import type { Player } from '@sandbox/module';
import { isSameCell } from '@/common/map/GridPos';
import { searchRoute } from '@/common/map/searchRoute';
import { boonsFor, cellsWith, letterOn, planOf, runBuffs } from './maps';

const field = ['.........', '.E.c.m...', '...m..h..', '.s...M...', '..m...c..', '.D.....X.', '.........'];
const maze = ['..#c..#.X', '.R#.#.M..', '..f.#..#.', '#.##.R.#C', '.m..t..#.', '.#.#.#...', 'E...c....'];

test.each([
  ['around all foes in the open', field, 'mMD', '#mMD'],
  ['past the foes between walls', maze, 'mM', '#'],
])('each chapter has a map of its own, on which all is reached %s', (_way, plan, foes, barred) => {
  const plans = range(1, 40).map((chapter) => planOf(chapter, plan, foes));
  expect(new Set(plans.map((lines) => lines.join())).size).toBe(plans.length);
  for (const lines of plans) {
    expect([...lines.join('')].sort()).toEqual([...plan.join('')].sort());
    const [entry] = cellsWith(lines, 'E');
    for (const goal of cellsWith(lines, 'EXRfcCtsh')) {
      // A cell off the map counts as a wall, so no route can leave the grid. In the open, foes bar
      // the way too.
      const canStep = (_from: unknown, to: typeof goal) => !barred.includes(letterOn(lines, to) ?? '#');
      // The entry is among the goals, and there the cells are the same, so no route is needed.
      expect(isSameCell(entry!, goal) || searchRoute(entry!, goal, { canStep }).length).toBeTruthy();
    }
  }
});

test('the boons that are offered are there for every level, and grow with it', () => {
  const buffs = runBuffs(['破军', '回春', '金身']);
  const offer = (l: number, areGreater: boolean) =>
    boonsFor({ stateOf: () => ({ l }) } as unknown as Player, areGreater).map((id) => buffs[id]?.test);
  expect(offer(1, false)).toEqual(['攻击 +500', '回复气血 20%', '气血上限 +10%']);
  expect(offer(140, true)).toEqual(['攻击 +20400', '回复气血 40%', '气血上限 +20%']);
});
