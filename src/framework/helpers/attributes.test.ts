/*
 * Checks that attributes given as text, map or rows end in the same map, and which helpers change
 * their argument. Fractions are compared exactly, which relies on the decimal-safe sums and
 * products.
 */
import { expect, test } from 'vitest';
import {
  addAttr,
  addAttrObj,
  attributeRows,
  attrRemoveZero,
  attrStrToMap,
  attrToZero,
  mapToPower,
  mulAttrObj,
} from './attributes';

test('a text, a map and rows read alike', () => {
  const map = attrStrToMap('3:0.1;-1:0.2;1:20;3:0.2');
  // Id 3 appears twice in the text, so its values add up to 0.3.
  expect(map).toEqual({ 1: 20, 3: 0.3, [-1]: 0.2 });
  expect(addAttr({}, map)).toEqual(map);
  expect(addAttr({}, attributeRows(map))).toEqual(map);
  // Integer keys of an object come in rising order, but "-1" is no such key and follows them.
  expect(attributeRows(map).map(({ k }) => k)).toEqual([1, 3, -1]);
  expect(attrStrToMap('')).toEqual({});
});

test('adding changes the first map, sums and products are new', () => {
  const map = { 1: 0.1 };
  expect(addAttr(map, '1:0.2;2:5', 3)).toBe(map);
  // Id 1 becomes 0.1 + 0.2 * 3 = 0.7. The next sum builds on this changed map: 0.7 + 0.3 = 1.
  expect(map).toEqual({ 1: 0.7, 2: 15 });
  expect(addAttr({ 1: 1 }, '1:2')).toEqual({ 1: 3 });

  const other = { 1: 0.3, 4: 0 };
  expect(addAttrObj(map, other)).toEqual({ 1: 1, 2: 15, 4: 0 });
  expect(mulAttrObj(other, 10)).toEqual({ 1: 3, 4: 0 });
  expect(other).toEqual({ 1: 0.3, 4: 0 });
});

test('zeros are dropped or made, and power weighs each attribute', () => {
  expect(attrRemoveZero({ 1: 0, 2: 5 })).toEqual({ 2: 5 });
  expect(attrToZero('1:20;2:5')).toEqual({ 1: 0, 2: 0 });
  // 20 * 3 + 0.1 * 6 = 60.6.
  expect(mapToPower({ 1: 20, 2: 0.1 }, (id) => id * 3)).toBe(60.6);
});
