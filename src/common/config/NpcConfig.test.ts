/*
 * Looks up realm names, people, monsters and groups in three configs that are filled once from one
 * small set of tables, which the tests only read. NpcConfig leans on the other two: a description
 * takes its realm from CultivationConfig, and blood takes its ratio from AvatarConfig.
 */
import { beforeAll, expect, test } from 'vitest';
import { AttrId } from './AttrId';
import { AvatarConfig } from './AvatarConfig';
import { CultivationConfig } from './CultivationConfig';
import { NpcConfig } from './NpcConfig';

beforeAll(() => {
  const tables = {
    avatar_attribute: { [AttrId.QIXUE]: { show: 1, value: 2 } },
    cultivation_boundary: {
      a1: { level: 1, boundaryrank: '炼气', boundarylv: '一重' },
      a2: { level: 2, boundaryrank: '炼气', boundarylv: '二重' },
      a3: { level: 3, boundaryrank: '筑基', boundarylv: '一重' },
    },
    cultivation_body: { 1: { id: 1, bodyrank: '铜皮', bodylv: '一层' } },
    npc_base: { 7: { name: '长老', level: 2, desc: '{0} {1}', time: 3 } },
    npc_monster: {
      7: { name: '假长老' },
      8: { name: '灵狐', hptransform: '100' },
      9: { name: '妖王', hptransform: 500 },
      10: { name: '小妖', hptransform: 50 },
    },
    npc_group: { 1: { pos1: 8, pos3: 9, pos8: 10, pos2: 0, pos4: 404 }, 2: { pos1: 8 } },
  };
  for (const config of [AvatarConfig, CultivationConfig, NpcConfig]) config.initConfig(tables);
});

// Level 99 lies above the last row, 3, and gets that row's name, while 0 and a missing level give
// empty texts.
test.each([
  [1, '炼气一重', '炼气'],
  ['2', '炼气二重', '炼气'],
  [3, '筑基一重', '筑基'],
  [99, '筑基一重', '筑基'],
  [0, '', ''],
  [undefined, '', ''],
])('realm level %s is called %s', (level, name, rank) => {
  expect([CultivationConfig.getBoundaryName(level), CultivationConfig.getBoundaryName2(level)]).toEqual([
    name,
    rank,
  ]);
});

test('a body level above the ladder is the highest', () => {
  expect([1, 5, 0].map((level) => CultivationConfig.getBodyName(level))).toEqual([
    '铜皮一层',
    '铜皮一层',
    '',
  ]);
});

test('people come before monsters of the same id, and know their realm', () => {
  // Both NPC tables have a row 7, and `npc_base` is asked first.
  expect(NpcConfig.getBaseData(7)?.name).toBe('长老');
  expect([NpcConfig.getNpcDesc(7), NpcConfig.getNpcDesc(404)]).toEqual(['炼气二重 3', '']);
});

test('a group begins with its boss, and its blood is that of all who are there', () => {
  expect(NpcConfig.getGroupIds(1)).toEqual([9, 0, 404, 8, undefined, undefined, undefined, 10]);
  // Group 2 has a member at pos1 but none at pos3, so it has no boss.
  expect([NpcConfig.getBoss(1)?.name, NpcConfig.getBoss(2), NpcConfig.getBoss(404)]).toEqual([
    '妖王',
    undefined,
    undefined,
  ]);
  // With the ratio 2, the members 9, 8 and 10 have 1000, 200 and 100, together 1300; the 0, the
  // unknown 404 and the empty places add nothing.
  expect([NpcConfig.getBloodByGroupId(1), NpcConfig.getBloodById(404)]).toEqual([1300, 0]);
  expect([NpcConfig.getNPCRaceImg(6), NpcConfig.getNPCRaceImg(7)]).toEqual(['fb_fonts_xian_png', '']);
});
