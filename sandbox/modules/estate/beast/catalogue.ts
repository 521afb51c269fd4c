/*
 * Derives everything fixed about the mechanical beasts from two short lists: ids, level costs,
 * boards, item rows, client tables and pictures. A beast's template id is its place in the joined
 * list, counted from 1, and its blueprint, talent, icons and table row all follow from that
 * number. Reordering or inserting a beast therefore changes what the ids in the boards and in the
 * players' stored beasts refer to. Constants such as LEVEL_EXP and RECYCLE are exported and also
 * written into the tables, so that both agree.
 */
import { wishOf } from '@sandbox/art/look';
import { initTable, levels, numbered, pairsText, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { DataIdKind } from '@/common/config/DataIdKind';

const id = itemIds('estate', 'Beast');

export const [WOOD, BRONZE, SPRING, CORE] = [id(1), id(2), id(3), id(4)];

/** The beasts that can be made: name, quality, talent kind, look. Their template ids count from 1. */
const MADE = [
  ['磐石龟', 4, 1, 'clockwork+turtle amber'],
  ['分水蟹', 4, 2, 'clockwork+crab cyan'],
  ['赤尾蝎', 5, 3, 'clockwork+scorpion orange'],
  ['木鸢', 5, 4, 'clockwork+eagle-emblem mint'],
  ['撼山犀', 6, 1, 'clockwork+rhinoceros-horn bronze'],
  ['翻江蛟', 6, 2, 'clockwork+sea-serpent blue'],
  ['熔心虎', 7, 3, 'clockwork+tiger red'],
  ['追风螳', 7, 4, 'clockwork+praying-mantis green'],
] as const;

/** The trial's bosses follow them. */
export const BOSSES = [
  ['镇岳巨像', 8, 1, 'rock-golem amber'],
  ['玄冰傀儡', 8, 2, 'ice-golem cyan'],
  ['焚天战偶', 8, 3, 'ifrit red'],
  ['御风铁卫', 8, 4, 'iron-guard mint'],
] as const;

/**
 * The made beasts come first, so tids 1 to 8 are made and 9 to 12 are bosses. One more entry in
 * MADE would move each boss up by an id.
 */
const TEMPLATES = [...MADE, ...BOSSES];

export const madeIds = range(1, MADE.length);
export const bossIds = range(MADE.length + 1, TEMPLATES.length);
/**
 * The shift by ten keeps blueprints clear of the four materials: tid 1 gives id(11) and tid 8
 * gives id(18).
 */
export const blueprintOf = (tid: number) => id(10 + tid);
/**
 * A tid outside the list counts as talent kind 1 instead of failing.
 */
export const talentOf = (tid: number) => TEMPLATES[tid - 1]?.[2] ?? 1;

export const LEVEL_EXP = 100;
export const RECYCLE = 0.8;
export const TOP_TALENT = 10;
export const TOP_TACTIC = 5;

/**
 * The row of level 3 asks for 200 exp, 7 wood, 5 bronze, 2 springs and a core. For levels 1 and 2
 * the condition is false, and spreading false adds no core. The growth of lv / 10 is the same as
 * in mightOf, so change the two together.
 */
export const levelRows = levels(1, 20, (lv) => ({
  exp: LEVEL_EXP * Math.ceil(lv / 2),
  reqnum: pairsText({ [WOOD]: 4 + lv, [BRONZE]: 2 + lv, [SPRING]: 2, ...(lv > 2 && { [CORE]: 1 }) }),
  addattr: lv / 10,
}));

/** The templates on the positions of each board. */
export const boards: Record<number, { name: string; places: Record<number, number> }> = {
  1: { name: '三才阵', places: { 2: 1, 7: 2, 9: 3 } },
  2: { name: '四象阵', places: { 2: 3, 4: 4, 6: 1, 8: 2 } },
  3: { name: '五行阵', places: { 1: 5, 3: 6, 5: 7, 7: 4, 9: 8 } },
  4: { name: '八门阵', places: { 1: 1, 2: 2, 3: 3, 4: 4, 6: 5, 7: 6, 8: 7, 9: 8 } },
};

/**
 * Levels go in pairs: 1 and 2 take one copy, 3 and 4 take two, 5 takes three.
 */
export const copiesFor = (lv: number) => Math.ceil(lv / 2);

/** What a beast fights with. */
export function mightOf(tid: number, lv: number): { attack: number; blood: number } {
  // Quality grows by a tenth per level: tid 1, of quality 4, has 240 attack and 800 blood at level
  // 0, and 360 and 1200 at level 5. A tid outside the list is treated as quality 4.
  const size = (TEMPLATES[tid - 1]?.[1] ?? 4) * (1 + lv / 10);
  return { attack: Math.round(size * 60), blood: Math.round(size * 200) };
}

/**
 * Blueprints are made from MADE alone, so bosses have none.
 */
const items = sampleItems(
  [
    [WOOD, '铁桦木', 4, 'wood-beam amber', '坚逾精铁，是机关兽的骨架。'],
    [BRONZE, '青铜齿轮', 5, 'gears bronze', '咬合严密，用以制造与升级机关兽。'],
    [SPRING, '寒铁机簧', 6, 'spring cyan', '一触即发，用以制造与升级机关兽。'],
    [CORE, '灵枢', 7, 'unstable-orb purple', '注入灵气，木石也能行走，机关兽升级所需。'],
    ...MADE.map(
      ([name, quality, , look], index) =>
        [blueprintOf(index + 1), `${name}图`, quality, look, `照此图可制造机关兽${name}。`] as const,
    ),
  ],
  '试炼谷:0;山境游:0',
);

export const beastItems = Object.keys(items.rows).map(Number);

export const tables = {
  item_base: Object.fromEntries(
    Object.entries(items.rows).map(([itemId, row]) => [itemId, { ...row, type: DataIdKind.Beast }]),
  ),
  machine_init: initTable({
    ...{ makeItem1: WOOD, makeItem2: BRONZE, makeItem3: SPRING, makeItem4: CORE },
    ...Object.fromEntries(range(1, 4).map((kind) => [`tfIcon${kind}`, `jgs_talent${kind}_png`])),
    lvExp: LEVEL_EXP,
    recycle: RECYCLE,
  }),
  machine_attribute: Object.fromEntries(
    ['攻击', '防御', '耐久', '先手', '暴击', '闪避', '克制'].map((name, index) => [
      1101 + index,
      { name, show: name === '暴击' || name === '闪避' ? 0 : 1 },
    ]),
  ),
  machine_base: numbered(
    TEMPLATES.map(([name, quality, talent], index) => {
      const tid = index + 1;
      // Level 0 leaves the bare quality in the base row; what levels add stands in machine_level.
      const { attack, blood } = mightOf(tid, 0);
      // For a boss the spread condition is false, so its row goes without itemnum1.
      return {
        ...{ name, quality, talent, sort: tid, icon: `jgs_head${tid}_png`, iconbig: `jgs_body${tid}_png` },
        ...(madeIds.includes(tid) && { itemnum1: `${blueprintOf(tid)}:1` }),
        attr: pairsText({
          1101: attack,
          1102: quality * 20,
          1103: blood,
          1104: quality * 10,
          1105: 0.15,
          1106: 0.08,
          1107: 10,
        }),
      };
    }),
  ),
  machine_level: levelRows,
  machine_talent: numbered(
    range(1, 4).flatMap((talent) =>
      range(1, TOP_TALENT).map((lv) => ({ talent, lv, attr: lv / 200, breakattr: `1107:${lv * 5}` })),
    ),
  ),
  machine_tactic: numbered(
    Object.values(boards).map(({ name, places }) => ({
      name,
      ...Object.fromEntries(Object.entries(places).map(([pos, tid]) => [`num${pos}`, tid])),
    })),
  ),
  machine_tacticlv: numbered(
    Object.keys(boards).flatMap((board) =>
      range(1, TOP_TACTIC).map((lv) => ({
        tacticid: Number(board),
        lv,
        attr: pairsText(
          { [AttrId.GONGJI]: 20, [AttrId.FANGYU]: 10, [AttrId.QIXUE]: 200 },
          lv * Number(board),
        ),
        item: copiesFor(lv),
      })),
    ),
  ),
};

/**
 * The names must match icon and iconbig in machine_base, which number the beasts in the same way.
 */
export const pictures = {
  ...items.pictures,
  ...Object.fromEntries(
    TEMPLATES.flatMap(([, , , look], index) => [
      [`jgs_head${index + 1}_png`, { kind: 'beast', size: [100, 100], ...wishOf(look) }],
      // Fights turn those on the left to the right.
      [`jgs_body${index + 1}_png`, { kind: 'hero', mirrored: true, ...wishOf(look) }],
    ]),
  ),
};
