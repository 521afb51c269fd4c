/*
 * Feeds server bodies to fresh models and reads the results back through their getters, with no
 * game running. Before each test the clock is put under manual control and a bag at level 1 is
 * loaded with `replace`; later bodies without it are merged into what is held. The last test does
 * the same for the ring's model.
 */
import { beforeEach, expect, test } from 'vitest';
import { ItemConfig } from '@/common/config/ItemConfig';
import { clock } from '@/engine/clock';
import { PackModel } from './PackModel';
import { SpaceModel } from './SpaceModel';

let bag: PackModel;

beforeEach(() => {
  // This comes before the load, so that the 5 seconds of `cd` pass by `clock.advance` alone.
  clock.manual();
  ItemConfig.initConfig({ item_cap: { 1: { initnum: 40 }, 2: { initnum: 50 } } });
  bag = new PackModel();
  bag.updateData({ item: [{ i: 1, c: 5 }], clv: 1, cn: 5, cd: 5, uses: [{ k: 1, v: 2 }] }, { replace: true });
});

test('a bag shows its grids, those bought and those for sale; the largest has none for sale', () => {
  const counts = () => [bag.getPackCapacity(), bag.getPackShowCapacity(), bag.gridsForSale];
  // Level 1 has 40 grids and 5 were bought: 45. Level 2 has 50, which leaves 5 for sale.
  expect([...counts(), bag.getEmptyGrid()]).toEqual([45, 50, 5, 45]);
  bag.updateData({ clv: 2, cn: 0 });
  expect(counts()).toEqual([50, 50, 0]);
  // Level 0 has no row, so the capacity is unknown, not 0.
  expect(new PackModel().getPackCapacity()).toBeUndefined();
});

test('a skill that was pushed holds until the next load, which is newer', () => {
  bag.updateData({ alcs: { k: 2, v: 30 }, frgs: { k: 1, v: 5 } });
  bag.updateData({ alcs: { k: 3, v: 40 } });
  expect([bag.danfangLevel, bag.frgs]).toEqual([
    { k: 3, v: 40 },
    { k: 1, v: 5 },
  ]);
  bag.updateData({ clv: 1 }, { replace: true });
  expect([bag.danfangLevel, bag.frgs]).toEqual([undefined, undefined]);
});

test('an update changes what it names, and nothing becomes 0 by silence', () => {
  clock.advance(2000);
  bag.updateData({ clv: 0, cd: 0, uses: [{ k: 2, v: 1 }], ui: [{ i: 2, c: 0 }] });
  // Of 5 seconds 2 have passed, and neither `cd: 0` nor `clv: 0` overwrites what is held.
  expect([bag.packLv, bag.getSortCd(), bag.getUseNum(1), bag.getUseNum(2)]).toEqual([1, 3, 2, 1]);
  expect([bag.getItemNum(1), bag.getItemNum(2), bag.getItemNum(3)]).toEqual([5, 0, 0]);
});

test('of a treasure map that was reported twice, one stays when one is gone', () => {
  const map = { uuid: 'm', did: 3 };
  bag.updateData({ ut: [map, { uuid: 'n', did: 4 }, map] });
  bag.updateData({ rut: ['m', 'unknown'] });
  // From m, n, m the first m goes; the unknown `uuid` removes nothing.
  expect(bag.tvos.map(({ uuid }) => uuid)).toEqual(['n', 'm']);
});

test('the ring drops runes that are used up and keeps the others', () => {
  const ring = new SpaceModel();
  ring.updateData({ is: { 1: 4, 2: 6 }, cs: [{ num: 4, tid: 1 }] });
  ring.itemDataPush({
    ri: [
      { i: 1, c: 0 },
      { i: 3, c: 2 },
    ],
  });
  expect([1, 2, 3].map((id) => ring.getItemNum(id))).toEqual([0, 6, 2]);
  expect([ring.spaceData.length, ring.getPackGridsShow().length]).toEqual([1, 42]);
});
