/*
 * Checks how rewards become item cells and how the counts of those cells are changed afterwards.
 * Cells refer to the records they were given, so changing a count through a cell also changes the
 * caller's record.
 */
import { expect, test } from 'vitest';
import {
  addCommIconRenderDataList,
  strToCommIconRenderData,
  strToItemData,
  subCommIconRenderDataList,
  toCommIconRDataList,
} from './itemCells';

test('cells hold the given records themselves, and extra fields win over the flags', () => {
  const items = [{ i: 1001, c: 10 }];
  // The flag asks for a count, but the extra fields are spread last, so showNum ends up false.
  const cells = strToCommIconRenderData(items, true, true, false, { showNum: false, isRed: true });
  expect(cells).toEqual([{ item: items[0], showName: true, showNum: false, enable: false, isRed: true }]);
  expect(cells[0].item).toBe(items[0]);
});

test('one item in any form gives one cell, anything else a cell without item', () => {
  const forms = ['1001:10', ['1001', '10'], { i: 1001, c: 10 }, { k: 1001, v: 10 }];
  // A single record or split pair is wrapped in a list first, while a text goes in as it is.
  expect(forms.map((form) => strToItemData(form).item)).toEqual(forms.map(() => ({ i: 1001, c: 10 })));
  expect(strToItemData(undefined)).toEqual({
    item: undefined,
    showName: false,
    showNum: true,
    enable: false,
  });
});

test('the counts of cells are multiplied and lowered in place', () => {
  const cells = addCommIconRenderDataList(strToCommIconRenderData('1:10;2:1;3:4'), 2);
  subCommIconRenderDataList(cells, '1:3;2:5', 2);
  // Both calls work on the same cells: 10 * 2 - 3 * 2 = 14, then 1 * 2 - 5 * 2 stops at 0, and
  // item 3 has no loss and stays at 8.
  expect(cells.map(({ item }) => item.c)).toEqual([14, 0, 8]);
});

test('what only may drop shows no count', () => {
  expect(toCommIconRDataList('1001:1')[0].showNum).toBe(true);
  expect(toCommIconRDataList('1001:1', true)[0].showNum).toBe(false);
});
