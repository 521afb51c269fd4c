/*
 * Follows one item through stock, payment and gain to show when it takes a grid.
 */
import { expect, test } from 'vitest';
import { Bag } from './Bag';

const PILL = 1009;

test('supplies are spent first, and join what is gained: a grid shows all of it', () => {
  const bag = new Bag(() => ({}));
  bag.stock([{ k: PILL, v: 20 }]);
  bag.pay([{ k: PILL, v: 5 }]);
  expect([bag.count(PILL), bag.grids]).toEqual([15, []]);
  // The 15 left in supplies join these 3 in one grid of 18.
  bag.give([{ k: PILL, v: 3 }]);
  expect(bag.grids).toMatchObject([{ tid: PILL, num: 18 }]);
  bag.pay([{ k: PILL, v: 4 }]);
  expect(bag.grids).toMatchObject([{ tid: PILL, num: 14 }]);
  expect([bag.payPart({ k: PILL, v: 20 }), bag.count(PILL), bag.grids]).toEqual([14, 0, []]);
});
