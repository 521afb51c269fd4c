/*
 * Checks how server rows of attributes become the numbers on screen. A small attribute table is
 * loaded once, and every case of the first table runs with level 7.
 */
import { beforeAll, expect, test } from 'vitest';
import { AttrId } from '@/common/config/AttrId';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import type { AttributeRow } from '@/framework/helpers/attributes';
import { basicAttributes, roleAttributes } from './attributes';

const { ZHENYUAN, GONGJI, CHUANTOU, SPEED, BAOJI, DONGCHA } = AttrId;

beforeAll(() => {
  // `show: 1` marks a whole attribute, which is rounded down; CHUANTOU stands for those kept as
  // fractions. `turn` names the primary attribute and `value` the ratio.
  AvatarConfig.initConfig({
    avatar_attribute: {
      [ZHENYUAN]: { show: 1 },
      [DONGCHA]: { show: 1 },
      [GONGJI]: { show: 1, turn: ZHENYUAN, value: 2.5, path: 1 },
      [BAOJI]: { show: 1, turn: DONGCHA, value: 0.5 },
      [SPEED]: { show: 1, value: 2 },
      [CHUANTOU]: { show: 0 },
    },
  });
});

const pairs = (...entries: [k: number, v: number][]): AttributeRow[] => entries.map(([k, v]) => ({ k, v }));

test.each<[name: string, list: AttributeRow[], id: number, value: number]>([
  ['whole attributes are cut', pairs([ZHENYUAN, 100.7]), ZHENYUAN, 100],
  ['shares add to what was cut', pairs([ZHENYUAN, 100.7], [-ZHENYUAN, 0.25]), ZHENYUAN, 125],
  ['shares follow one another', pairs([-ZHENYUAN, 0.15], [ZHENYUAN, 101], [-ZHENYUAN, 0.5]), ZHENYUAN, 174],
  ['fractions keep four places', pairs([CHUANTOU, 0.2468135]), CHUANTOU, 0.2468],
  ['fractions stay such when they grow', pairs([CHUANTOU, 0.05], [-CHUANTOU, 0.5]), CHUANTOU, 0.075],
  ['attack follows from its primary one', pairs([ZHENYUAN, 11]), GONGJI, 27],
  ['attack has a part of its own', pairs([GONGJI, 50.6], [ZHENYUAN, 11]), GONGJI, 78],
  ['its own shares count for nothing', pairs([GONGJI, 50], [-GONGJI, 1], [ZHENYUAN, 10]), GONGJI, 75],
  ['speed follows from the level', [], SPEED, 14],
  ['without its primary one it is 0', [], BAOJI, 0],
])('%s', (_name, list, id, value) => {
  expect(roleAttributes(list, 7)[id]).toBe(value);
});

test('basic attributes are not cut, and shares are none', () => {
  expect(basicAttributes(pairs([ZHENYUAN, 1.23456], [CHUANTOU, 0.23456], [-ZHENYUAN, 1]))).toEqual({
    [ZHENYUAN]: 1.23456,
    [CHUANTOU]: 0.2345,
  });
});
