/*
 * Compares the one-key choice with a plain search over 4000 generated cases, by the positions of
 * the chosen members, so their order counts too.
 */
import { expect, test } from 'vitest';
import { dice, plainSearch, someMembers } from '@test/plainSearch';
import { getOneKeyList } from './oneKey';

test('the one-key choice finds what trying every group in order finds', () => {
  const roll = dice(7);
  let found = 0;
  for (let round = 0; round < 4000; round++) {
    const usable = someMembers(roll(11), roll);
    const conditions = Array.from({ length: roll(5) }, () => {
      // A roll of 0 gives type 0 or 5, neither of which ClanTaskConType knows.
      const type = roll(12) ? 1 + roll(4) : roll(2) * 5;
      return type === 4 ? { type, a: roll(2), b: roll(330) } : { type, a: roll(4), b: 1 + roll(3) };
    });
    const cap = 1 + roll(5);
    const [ours, plain] = [getOneKeyList, plainSearch].map((search) =>
      search(usable, conditions, cap)?.map((member) => usable.indexOf(member)),
    );
    expect(ours, JSON.stringify({ round, conditions, cap })).toEqual(plain);
    if (plain?.length) found++;
  }
  // Agreement would mean little if hardly any case had a group to find.
  expect(found).toBeGreaterThan(500);
});
