/*
 * Checks `oddsIn` on two parsed pools that weigh 100 and 20 in all, so that a weight of 7 is 7% of
 * one and 35% of the other.
 */
import { expect, test } from 'vitest';
import { boxTexts, oddsIn } from './BlindBoxEvent';

test('odds are shares of their own pool, without binary noise', () => {
  const pools = boxTexts.reward('1,丹霞,0,1:1&7|2:1&58;3:1&35#2,碧落,0,1:1&7|2:1&13');
  expect(pools.map((pool) => oddsIn(pool, 7))).toEqual(['7%', '35%']);
});
