/*
 * Checks texts, items, attributes and tips against a few small tables. The configs hold their data
 * in static members, and some tests change it: one empties the item table, another replaces
 * `pathRatio`. The tables are therefore loaded anew before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { tr, trRich } from '@/framework/tr';
import { AttrId } from './AttrId';
import { AvatarConfig } from './AvatarConfig';
import { ItemConfig } from './ItemConfig';
import { TipsConfig } from './TipsConfig';

const { GONGJI, CHUANTOU, BAOJI, ZHENYUAN } = AttrId;

beforeEach(() => {
  const tables = {
    avatar_localstrings: { 7: { value: '<b>{0}</b>胜' }, 8: { value: '' } },
    avatar_quality: { 5: { colour1: '2a66a8', colour2: '93c5f8' } },
    avatar_attribute: {
      [GONGJI]: { name: '攻击', show: 1, power: 1.5, turn: ZHENYUAN, value: 3, path: 1 },
      [BAOJI]: { name: '暴击', show: 1, power: 1, value: 2 },
      [CHUANTOU]: { name: '穿透', show: 0, power: 100 },
    },
    avatar_init: { blockChannels: { value: '20,34' } },
    item_base: {
      1002: { id: 1002, name: '玉', quality: 5, type: 1, effecttype: '12' },
      1001: { id: 1001, name: '<丹>', type: 1, effecttype: 12, desc: '旧' },
    },
    equip_base: { 1001: { id: 1001, name: '剑', type: 3 } },
    weapon_item: { 900: { id: 900, name: '神兵', type: 8, effecttype: 12 } },
    item_warehouse: { 1: { id: 2 }, 2: { id: 1 } },
    tips_tips: { '-5': { value: '不可' } },
  };
  for (const config of [AvatarConfig, ItemConfig, TipsConfig]) config.initConfig(tables);
});

test('texts come from the text table, and what is filled into rich ones is escaped', () => {
  // An empty text counts as a missing one: both 8 and 9 come back as their id in braces.
  expect([tr(7, '甲'), tr(8), tr(9)]).toEqual(['<b>甲</b>胜', '{8}', '{9}']);
  expect(trRich(7, '<i>').markup).toBe('<b>&lt;i&gt;</b>胜');
});

test('one table holds the items of all modules; the later row stands alone', () => {
  // `equip_base` follows `item_base` in the sources and replaces row 1001 as a whole, so the old
  // `desc` and `effecttype` are gone instead of being merged in.
  expect(ItemConfig.getItemData('1001')).toEqual({ id: 1001, name: '剑', type: 3 });
  // 1001 lost its effect with the old row, and the text '12' of 1002 matches the number 12.
  expect(ItemConfig.getEffectTypeData(12).map(({ id }) => id)).toEqual([900, 1002]);
  expect(ItemConfig.getItemDatasByType(2)).toEqual([]);
  expect([900, 1002, 5].map((id) => ItemConfig.isWeapon(id))).toEqual([true, false, false]);
  ItemConfig.getWarehouseCategory().reverse();
  expect(ItemConfig.getWarehouseCategory().map(({ id }) => id)).toEqual([1, 2]);
  // `Object.assign` skips tables that are undefined, so the fill gets an empty object and nothing
  // of the earlier load stays.
  ItemConfig.initConfig({});
  expect(ItemConfig.getItemData(1001)).toBeUndefined();
});

test('a coloured name wears the colour of its quality', () => {
  expect(ItemConfig.getItemName(1002, true).markup).toBe('<font color="0x2a66a8">玉</font>');
  // The sword has no quality, which counts as 0; no colour row exists for that here, and the name
  // turns black.
  expect(ItemConfig.getItemName(1001, true).markup).toBe('<font color="0x000000">剑</font>');
  expect([ItemConfig.getItemName(404), ItemConfig.getItemIcon(404), ItemConfig.getItemQua(404)]).toEqual([
    '404',
    '',
    0,
  ]);
});

// 120.256 is cut to two decimals, not rounded up to 120.26. The negative id gives a percentage
// although GONGJI itself is shown as a plain number.
test.each([
  [GONGJI, 120.256, '120.25'],
  [CHUANTOU, '0.07', '7%'],
  [-GONGJI, 0.125, '12.5%'],
  [404, 5, '5'],
])('attribute %d shows %s as %s', (id, value, text) => {
  expect(AvatarConfig.getValueStr(id, value)).toBe(text);
});

test('the path changes the ratio of its own attributes only', () => {
  expect([AvatarConfig.getAttrRatio(GONGJI), AvatarConfig.getAttrRatio(GONGJI, true)]).toEqual([3, 3]);
  AvatarConfig.pathRatio = (id) => (id === GONGJI ? 4 : undefined);
  expect(AvatarConfig.getAttrRatio(GONGJI, true)).toBe(4);
  AvatarConfig.pathRatio = () => undefined;
  // Unlike GONGJI, BAOJI has no `path` in its row: asked for the path it has the ratio 0, while
  // its plain ratio stays 2.
  expect([AvatarConfig.getAttrRatio(BAOJI), AvatarConfig.getAttrRatio(BAOJI, true)]).toEqual([2, 0]);
  // The parts are 3 × 1.5 = 4.5 and 0.05 × 100 = 5; the fraction of their sum is dropped.
  expect(AvatarConfig.getPowerByAttrs('301:3;307:0.05')).toBe(9);
});

test('tips and settings answer for what is not there', () => {
  expect([TipsConfig.getTipContent(-5), TipsConfig.getTipContent(500)]).toEqual(['不可', undefined]);
  expect(TipsConfig.getHelpContent(1)).toBe('');
  // Channels are compared as whole entries of the list, so 2 isn't blocked by the 20.
  expect([20, '34', 2].map((channel) => AvatarConfig.getIsBlockId(channel))).toEqual([true, true, false]);
});
