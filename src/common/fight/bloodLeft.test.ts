/*
 * Makes up twelve battles and checks that the share `bloodLeft` reads from each report matches the
 * blood the generated soldiers hold at the end.
 */
import { expect, test } from 'vitest';
import { readContent } from '@sandbox/content';
import { makeUpFight } from '@sandbox/fights/fightReport';
import { person } from '@sandbox/people';
import { bloodLeft } from './bloodLeft';

test('what the foes have left at the end is read from the report', async () => {
  const { tables } = await readContent();
  for (let seed = 0; seed < 12; seed++) {
    // Seeds 0 to 3 already bring every mix of `won` and `defends`.
    const wish = { foe: [person(3), person(5)], won: seed % 3 === 0, defends: seed % 2 === 0, size: 4, seed };
    const { report, troops } = makeUpFight(tables, person(7), wish);
    // The player's own troop brings its wounds from the wave before, which the report doesn't repeat.
    const foes = troops[1];
    const soldiers = [...foes.soldiers.values()];
    // With 30 of 100 and 50 of 80 left, the sums are 80 and 180.
    const [left, most] = [soldiers.map(({ hp }) => hp), soldiers.map(({ unit }) => unit.thp ?? 0)].map(
      (all) => all.reduce((sum, amount) => sum + amount),
    );
    expect(bloodLeft(report, foes.side)).toBeCloseTo(left! / most!, 2);
  }
});
