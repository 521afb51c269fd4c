/*
 * Feeds a fresh model the kinds of update it takes and checks the lists and lookups that come out.
 * The item table is set before each test, because sections and kinds of equipment are looked up
 * there.
 */
import { beforeEach, expect, test } from 'vitest';
import { ItemConfig } from '@/common/config/ItemConfig';
import { EVERYTHING, WarehouseModel } from './WarehouseModel';

const PILLS = 2;
let store: WarehouseModel;

beforeEach(() => {
  ItemConfig.initConfig({
    item_base: { 1: { maintype: PILLS }, 2: { kind: 4 }, 3: { kind: 4 }, 4: { kind: 5 } },
  });
  store = new WarehouseModel();
});

test('grids stand in the order of their keys; what no table knows is in no section', () => {
  // Item 77 has no row in the table, so it shows up under everything but in no section.
  // Whole-number keys are walked in rising order, which puts 2 before 9.
  store.updateData({ cs: { 9: { tid: 1, num: 4 }, 2: { tid: 77, num: 1 } } });
  store.updateData({ ucs: { 5: { tid: 1, num: 3 } } });
  const keys = (section: number) => store.getGridDataByType(section).map(({ widx }) => widx);
  expect([keys(EVERYTHING), keys(PILLS)]).toEqual([
    [2, 5, 9],
    [5, 9],
  ]);
  expect(store.getWarehouseGrids(PILLS)).toHaveLength(48);
  // Grid 2 holds item 77, so the search for item 1 falls back to the first grid that has it, 5.
  expect([store.findGrid({ tid: 1 }, 9)?.widx, store.findGrid({ tid: 1 }, 2)?.widx]).toEqual([9, 5]);
});

test('pieces and treasures come, change and go by their ids', () => {
  const ids = () => store.ts.map(({ uuid }) => uuid);
  store.updateData({ ts: [{ uuid: 'a' }, { uuid: 'b' }] });
  // The changed record is taken out and added at the end, hence b before a.
  store.updateData({ uts: [{ uuid: 'a', did: 3 }] });
  expect([ids(), store.getTreasureVo('a')?.did]).toEqual([['b', 'a'], 3]);
  store.updateData({ rts: ['b'] });
  expect(ids()).toEqual(['a']);

  const worn = { uuid: 'w', tid: 3, iw: 1, avos: { ats: [{ k: 101, v: 7 }] } };
  store.updateData({ es: [{ uuid: 'p', tid: 2 }, worn, { uuid: 'q', tid: 4 }] });
  store.updateData({ ues: [{ uuid: 'p', sid: 5 }], res: ['unknown'] });
  expect(store.equipDic.p).toMatchObject({ tid: 2, sid: 5 });
  // Pieces p and w are both of kind 4, so p is compared with the worn w: 7 for attribute 101, 0
  // for 102, which w lacks. No piece of kind 5 is worn, so q gets undefined.
  const compared = [
    store.getWearEquipAttr('p', 101),
    store.getWearEquipAttr('p', 102),
    store.getWearEquipAttr('q', 101),
  ];
  expect(compared).toEqual([7, 0, undefined]);
});
