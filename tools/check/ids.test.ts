import { expect, test } from 'vitest';
import { sharedIds, twinsIn } from './ids';

test('who takes a number that is taken reads the next free one', () => {
  const ids = { Bag: 1, Shop: 2, Arena: 2, Always: 9999 };
  expect(twinsIn('ControllerConst', ids, 100)).toEqual([
    'ControllerConst: Arena has the number of Shop; the next free one is 3',
  ]);
  expect(sharedIds()).toEqual([]);
});
