/*
 * Builds the item samples, configuration tables and picture rules for six treasures of four parts
 * each out of two short lists. A treasure's number is its place in the list plus one, and cell
 * ids, item ids, skins, skills and picture names are all computed from it, so reordering the list
 * renumbers everything. The items are made first because the materials, tables and pictures read
 * them. The pictures at the end have to use the same names that the tables write.
 */
import { figureRow } from '@sandbox/art/figures/figureRow';
import type { PictureRule } from '@sandbox/art/Wishes';
import { keepApart } from '@sandbox/Bag';
import { initTable, levels, mounting, numbered, pairsText, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { marketWay } from '@sandbox/stores';
import { AttrId } from '@/common/config/AttrId';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';

const { GONGJI, FANGYU, QIXUE, SHANBI, BAOJI, CHUANTOU, GEDAN } = AttrId;
const id = itemIds('growth', 'FaBao');
/**
 * Numbers 1 to 6 go to the upgrade materials. Items of parts start at 11, so the two ranges don't
 * meet.
 */
export const [SAND, SPIRIT, FIRE, TRUE_FIRE, IRON, GOLD] = [id(1), id(2), id(3), id(4), id(5), id(6)];
/**
 * Treasure 1 has skin 8120 and treasure 6 has 8125; fabao_base and skin_skin both count from here
 * and must stay in step.
 */
const FIRST_SKIN = 8120;

/** By treasure id from 1: name, pictogram, tone, quality and skill. */
const treasures = [
  ['玲珑塔', 'pagoda', 'gold', 13, '宝塔镇妖'],
  ['镇魂钟', 'ringing-bell', 'cyan', 10, '钟鸣九霄'],
  ['昆仑镜', 'bronze-mirror', 'purple', 10, '镜照山河'],
  ['芭蕉扇', 'handheld-fan', 'jade', 7, '罡风卷地'],
  ['神农鼎', 'tripod', 'orange', 7, '百草回春'],
  ['混元伞', 'umbrella', 'rose', 13, '遮天蔽日'],
] as const;
/**
 * The place in this list becomes the last digit of a cell id. An eleventh part of treasure 1 would
 * get 21, which is the first cell of treasure 2.
 */
const parts = [
  ['器胚', 'stone-block'],
  ['灵纹', 'rune-stone'],
  ['宝珠', 'flaming-pearl'],
  ['器魂', 'magic-swirl'],
] as const;

/**
 * Treasure 2 gives 21, 22, 23 and 24.
 */
export const cellsOf = (tid: number) => parts.map((_part, index) => tid * 10 + index + 1);
export const itemOf = (cellId: number) => id(cellId);
export const [TOP_STAR, TOP_CAST, TOP_GROUP] = [10, 20, 5];
/**
 * Rises from 100 at level 0 to 1100 at level 20.
 */
export const castExp = (lv: number) => 100 + 50 * lv;
/**
 * Whatever isn't GOLD counts as 20, even an unrelated item, so the caller has to check the item
 * first. Both amounts are also written out in the item descriptions below.
 */
export const expOf = (itemId: number) => (itemId === GOLD ? 100 : 20);
/**
 * After the name come treasure ids, counted from 1. The resonance table joins whatever follows the
 * name, so a group could hold more than two, and a treasure may belong to several groups, as 1 and
 * 2 do.
 */
export const groups = [
  ['钟塔和鸣', 1, 2],
  ['镜里乾坤', 1, 3],
  ['风助鼎火', 4, 5],
  ['混元无极', 2, 6],
] as const;

/** What a group of treasures gives when they resonate. */
export const resonanceAttr = (lv: number) =>
  pairsText({ [GONGJI]: 80, [FANGYU]: 40, [QIXUE]: 900, [SHANBI]: 20, [BAOJI]: 20 }, lv);

const kind = { type: DataIdKind.FABAOMETAIL };
/** The furnace is open to immortals only. */
const forged = (item: number) => ({
  ...kind,
  link: `${marketWay(item)};炼宝炉:${ViewMapingIndex.SmeltTreasure}`,
});
/**
 * The type given to the inner map keeps each row a tuple; without it TypeScript would infer a
 * loose array of mixed values.
 */
const items = sampleItems([
  [SAND, '炼宝砂', 5, 'sparkles blue', '提升法宝部件的等级。', forged(SAND)],
  [SPIRIT, '启灵玉', 9, 'crystal-growth mint', '唤醒器灵，提升法宝的等级。', forged(SPIRIT)],
  [FIRE, '地心火', 6, 'fire-bowl orange', '用于法宝的普通精炼。', forged(FIRE)],
  [TRUE_FIRE, '三昧真火', 12, 'fire-gem red', '用于法宝的高级精炼，属性只升不降。', forged(TRUE_FIRE)],
  [IRON, '玄铁锭', 4, 'metal-bar gray', '铸入法宝，可得20点铸造经验。', forged(IRON)],
  [GOLD, '太乙精金', 10, 'gold-nuggets amber', '铸入法宝，可得100点铸造经验。', forged(GOLD)],
  ...treasures.flatMap(([name, , tone, quality], index) =>
    parts.map(([part, icon], place): Parameters<typeof sampleItems>[0][number] => [
      itemOf((index + 1) * 10 + place + 1),
      `${name}${part}`,
      quality,
      `${icon} ${tone}`,
      `激活${name}的${part}，或提升它的星级。`,
      { ...kind, link: marketWay(itemOf((index + 1) * 10 + place + 1)) },
    ]),
  ),
]);
/** The first two are among the common samples. */
export const materials = [4001, 4002, ...Object.keys(items.rows).map(Number)];
keepApart('fi', materials);

/**
 * The first two costs are bare item ids, while the jlCost ones carry an amount after the colon.
 */
export const settings = {
  openLv: 10,
  lvCost: SAND,
  fabaoUpId: SPIRIT,
  starImg: 'fb_img_staryellow_png;fb_img_tier2_png',
  jlCost1: `${FIRE}:2`,
  jlCost2: `${TRUE_FIRE}:1`,
};
/**
 * Position 3 costs 300 stones, which makes its entry in fabao_init "15," followed by that price.
 */
export const positionCost = (position: number) => `${ItemIds.stone}:${position * 100}`;

/**
 * Rows refer to each other by computed numbers. The third rank of treasure 2's skill, for
 * instance, has id 1 * 10 + 3 = 13, symbolid 2, needupgrade 5 and 200% damage. The last row of
 * fabao_level has -1 in place of an amount, as no level follows it.
 */
export const tables = {
  fabao_item: items.rows,
  fabao_init: initTable({
    ...settings,
    ...Object.fromEntries(
      range(1, 4).map((place) => [`unlocked${place}`, `${place * 5},${positionCost(place)}`]),
    ),
  }),
  fabao_base: numbered(
    treasures.map(([name], index) => ({
      name,
      icon: `fb_icon${index + 1}_png`,
      iconbg: `fb_img_hero${index + 1}_png`,
      skin: FIRST_SKIN + index,
      symbolid: index + 1,
      cellid: cellsOf(index + 1).join(','),
      attr: pairsText({ [GONGJI]: 200 + 20 * index, [FANGYU]: 100, [QIXUE]: 2000 }),
      attrgrow: pairsText({ [GONGJI]: 40, [QIXUE]: 400 }),
      casttype: 1,
    })),
  ),
  skin_skin: levels(FIRST_SKIN, FIRST_SKIN + treasures.length - 1, (skin) =>
    figureRow(`fb_figure${skin - FIRST_SKIN + 1}`, 150),
  ),
  fabao_cell: Object.fromEntries(
    range(1, treasures.length)
      .flatMap(cellsOf)
      .map((cellId) => {
        // Every level of a treasure adds a twentieth.
        const baseattr = pairsText({ [GONGJI]: 40, [FANGYU]: 20, [QIXUE]: 400 });
        // The icon is named after this item id and not after the cell id.
        const item = itemOf(cellId);
        return [cellId, { icon: `${item}_png`, item, reqnum: 5, baseattr, startype: 1 }];
      }),
  ),
  fabao_star: levels(1, TOP_STAR, (starlv) => ({
    startype: 1,
    starlv,
    attr: pairsText({ [GONGJI]: 20, [FANGYU]: 20, [QIXUE]: 200 }, mounting(starlv)),
    num: starlv + 1,
  })),
  fabao_level: levels(1, 20, (lv) => ({
    attr1: mounting(lv) * 10,
    attr2: mounting(lv) * 5,
    attr3: mounting(lv) * 90,
    num: lv < 20 ? lv * 2 : -1,
  })),
  fabao_upgrade: levels(1, 6, (lv) => ({
    ratio: (lv * 5) / 100,
    num: lv * 5,
    needstar: lv - 1,
    attrpurple: pairsText({ [GONGJI]: 200, [FANGYU]: 100, [QIXUE]: 2000, [CHUANTOU]: 80, [GEDAN]: 80 }, lv),
  })),
  fabao_skill: numbered(
    treasures.flatMap(([, , , , name], index) =>
      ['一重', '二重', '三重'].map((rank, place) => ({
        id: index * 10 + place + 1,
        symbolid: index + 1,
        needupgrade: place * 2 + 1,
        name: `${name}${rank}`,
        desc: `出手时对敌方造成<font color="0x4c773a">${120 + place * 40}%</font>攻击的伤害。`,
        icon: `fb_skill_${index + 1}_png`,
      })),
    ),
  ),
  fabao_resonance: numbered(
    groups.flatMap(([name, ...pair], index) =>
      range(1, TOP_GROUP).map((lv) => ({
        group: index + 1,
        lv,
        name,
        target: pair.join(','),
        addition: resonanceAttr(lv),
        suitstar: lv,
      })),
    ),
  ),
  fabao_cast: levels(0, TOP_CAST, (lv) => ({
    casttype: 1,
    lv,
    exp: castExp(lv),
    attr: pairsText({ [GONGJI]: 25, [FANGYU]: 12, [QIXUE]: 260 }, lv),
  })),
};

/**
 * One skill picture serves all three ranks of a treasure. The figure's key has no "_png", since
 * figureRow is given the name without it.
 */
export const treasurePictures: Record<string, PictureRule> = {
  ...items.pictures,
  ...Object.fromEntries(
    treasures.flatMap(([, icon, tone], index): [string, PictureRule][] => [
      [`fb_icon${index + 1}_png`, { kind: 'item', icon, tone }],
      [`fb_img_hero${index + 1}_png`, { kind: 'hero', icon, tone }],
      [`fb_skill_${index + 1}_png`, { kind: 'skill', icon, tone }],
      [`fb_figure${index + 1}`, { icon, tone, size: [150, 150] }],
    ]),
  ),
};
