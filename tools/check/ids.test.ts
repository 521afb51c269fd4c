/*
 * Tries the helpers on small made-up tables, then expects the real tables of ids to hold no number
 * or name twice.
 */
import { expect, test } from 'vitest';
import { namesakes, sharedIds, twinsIn } from './ids';

test('who takes a number that is taken reads the next free one', () => {
  // Below the end of 100 the largest number without its sign is 3, from TOWER_PUSH, so 4 is free;
  // 9999 lies beyond the end and doesn't count.
  const ids = { BAG_REQ: 1, SHOP_REQ: 2, ARENA_REQ: 2, TOWER_PUSH: -3, ALWAYS: 9999 };
  expect(twinsIn('ProtoType', ids, 100)).toEqual([
    'ProtoType: ARENA_REQ has the number of SHOP_REQ; the next free one is 4',
  ]);
  expect(namesakes('ViewConst', ['ShopView', 'BagView', 'ShopView'])).toEqual([
    'ViewConst lists ShopView twice: give one of the two another name',
  ]);
  expect(sharedIds()).toEqual([]);
});
