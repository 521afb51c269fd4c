/*
 * Checks in which order the rows of a sweep use up what the player holds.
 */
import { expect, test, vi } from 'vitest';
import { ItemUtils } from '@/common/ItemUtils';
import { sweepModes } from '@/game/module/adventure/shared/sweepModes';
import { SweepConfig } from './SweepConfig';
import { SweepModel } from './SweepModel';

test('a row that is too dear keeps out the later ones that pay with its item', () => {
  const costs = ['7:8', '7:5', '7:2', undefined, '9:10'];
  vi.spyOn(ItemUtils, 'getItemCount').mockReturnValue(10);
  // Spreading the array makes its places the keys, so the modes get the ids 0 to 4.
  SweepConfig.initConfig({ helper_base: { ...costs.map(() => ({ name: '', type: 1 })) } });
  for (const [id, cost] of costs.entries()) {
    sweepModes.set(id, { offer: () => ({ num: 1, rewardStr: '', cost }), take: () => {} });
  }
  // Of the 10 held of item 7, row 0 leaves 2. Row 1 brings that to -3, so row 2 fails as well
  // although its price is only 2. Row 3 is free, and row 4 spends its own item down to exactly 0.
  expect(new SweepModel().getPayable().map(({ id }) => id)).toEqual([0, 3, 4]);
});
