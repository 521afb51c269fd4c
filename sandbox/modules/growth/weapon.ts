/*
 * Answers the requests for activating weapons and raising them by level, stage, attributes, grade
 * and awakening, and builds the tables from the same constants and functions. The state keeps the
 * active weapons by id and the fetter levels; spare copies are items in the player's bag and serve
 * as payment for activating, refining and awakening, or are turned into stones. A weapon has to be
 * activated before any other step finds it. Steps with a price go through `paying`, `feeding` or
 * `raising`, which get a falsy price where the step is not open, and the replies carry the changed
 * weapon. Fetters cost nothing but depend on the grades of their members.
 */
import { bagOf, keepApart } from '@sandbox/Bag';
import { chance } from '@sandbox/chance';
import {
  costTexts,
  feeding,
  initTable,
  levels,
  numbered,
  pairsText,
  paying,
  REFUSED,
  raisingOf,
  range,
} from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { changesOf, whole } from '@sandbox/Told';
import { AttrId } from '@/common/config/AttrId';
import { DataIdKind } from '@/common/config/DataIdKind';
import { addAttr, mulAttrObj } from '@/framework/helpers/attributes';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { WeaponVo } from '@/game/module/growth/weapon/WeaponModel';

const id = itemIds('growth', 'Weapon');
const [DUST, CRYSTAL, STONE, WATER, DEW] = [id(1), id(2), id(3), id(4), id(5)];
const materials = sampleItems([
  [DUST, '兵魄', 4, 'crystal-shine cyan', '残兵之中凝出的一点灵光，可增长神兵的经验。'],
  [CRYSTAL, '兵魂', 6, 'crystal-growth purple', '百战之兵所化，可大幅增长神兵的经验。'],
  [STONE, '淬锋石', 5, 'stone-block orange', '神兵升阶所用，分解闲置的神兵可得。'],
  [WATER, '洗锋泉', 6, 'water-splash blue', '为神兵洗出一条新的极品属性。'],
  [DEW, '砺锋露', 6, 'dew mint', '提升神兵极品属性的数值。'],
]);

/** By weapon id from 1: its item, name, quality, pictogram and tone. The first two items are among the common samples. */
const weapons = [
  [6001, '轩辕剑', 17, 'relic-blade', 'gold'],
  [6002, '盘古斧', 12, 'battle-axe', 'orange'],
  [id(13), '定海戟', 12, 'moon-halberd', 'cyan'],
  [id(14), '落日弓', 9, 'bow-arrow', 'red'],
  [id(15), '震天锤', 9, 'warhammer', 'purple'],
  [id(16), '青龙刀', 7, 'glaive', 'jade'],
  [id(17), '破军枪', 7, 'spear-feather', 'blue'],
] as const;
const spares = sampleItems(
  weapons.slice(2).map(([item, name, quality, icon, tone]) => {
    return [
      item,
      `神兵·${name}`,
      quality,
      `${icon} ${tone}`,
      '可激活神兵，多余的可用于精炼与觉醒。',
      { type: DataIdKind.Weapon },
    ];
  }),
);
keepApart(
  'wi',
  weapons.map(([item]) => item),
);

const { ZHENYUAN, GENGU, TIPO, MINJIE, GONGJI, FANGYU, QIXUE, SHANBI } = AttrId;
/**
 * The order matters: opening a new attribute takes the first of these that the weapon lacks.
 */
const BEST = [ZHENYUAN, GENGU, TIPO, MINJIE];
/**
 * Experience per item, used both for feeding and for the table of initial values.
 */
const expItems = { [DUST]: 50, [CRYSTAL]: 300 };
/**
 * Indexed by grade, with 0 for a weapon that is not active, so the names of real grades start at
 * 1.
 */
const GRADES = ['未激活', '凡品', '灵品', '玄品', '仙品'];
/**
 * A stage adds the growth of the ceiling divided by this to each open attribute.
 */
const RISE = 2;
const RESOLVED = 10;

/**
 * Row n holds the experience for reaching level n and the attributes this one level adds. A
 * weapon's total is therefore the sum of the rows from 1 to its level, and FANGYU joins in from
 * level 4.
 */
const lv = levels(1, 20, (level) => ({
  exp: level * 50,
  attr: pairsText(level > 3 ? { [GONGJI]: 50, [FANGYU]: 25, [QIXUE]: 600 } : { [GONGJI]: 50, [QIXUE]: 600 }),
}));
/**
 * The factor is quality times stage plus one: weapon 1 with quality 17 has 17 at stage 0 and 34 at
 * stage 1. An unknown id gets 0.
 */
const stageAttr = (tid: number, stage: number) =>
  pairsText({ [GONGJI]: 10, [FANGYU]: 4, [QIXUE]: 90 }, (weapons[tid - 1]?.[2] ?? 0) * (stage + 1));
/**
 * The price of reaching this stage, not of leaving it: 10 for the first, 50 for the fifth, 150 for
 * all five.
 */
const stageCost = (stage: number) => stage * 10;
const TOP_STAGE = 5;
/**
 * The highest value of an attribute at a stage, from 40 at stage 0 to 190 at stage 5.
 */
const ceiling = (stage: number) => 40 + stage * 30;
/**
 * Row n describes the attempt to leave grade n: grade 1 takes one copy and is sure to succeed, 2
 * and 3 take two copies at 0.75, and 4 is the end. `addition` is the share the grade adds to a
 * weapon's own attributes, from 0 to 0.45.
 */
const grades = levels(1, 4, (grade) => ({
  degree: GRADES[grade],
  word: `sb_grade${grade}_png`,
  addition: ((grade - 1) * 15) / 100,
  costnum: Math.min(grade, 2),
  baserate: [1, 0.75, 0.75, 0][grade - 1] ?? 0,
  riserate: 0.25,
  restore: grade * 5,
  attrnum: grade,
}));
/**
 * Level n takes n copies. There is no row 0, so readers must cope with a weapon that was never
 * awakened.
 */
const awake = levels(1, 3, (level) => ({
  num: level,
  attr: pairsText({ [GONGJI]: 200, [SHANBI]: 30 }, level),
}));
const fetterAttr = (level: number) =>
  pairsText({ [GONGJI]: 120, [QIXUE]: 1500, [AttrId.CHUANTOU]: 0.01 }, level);
/**
 * A fetter's id is its place here counted from 1, and its members are weapon ids, so reordering
 * either list changes what stored states mean.
 */
const fetters = [
  ['开天辟地', [1, 2]],
  ['翻江倒海', [1, 3, 4]],
  ['沙场点兵', [5, 6, 7]],
] as const;

interface State {
  /**
   * By weapon id. Having an entry is what makes a weapon active.
   */
  wvs: Record<number, WeaponVo>;
  /**
   * Level from 1 to 3 by fetter id; no entry means not activated.
   */
  fet: Record<number, number>;
}

const fresh = (tid: number): WeaponVo => {
  // The grade starts at 1 because 0 stands for not active. One attribute is open from the start,
  // and each call builds its own `allAttr`, since later steps write into it.
  return { tid, lv: 1, exp: 0, sLv: 0, rLv: 1, rn: 0, alv: 0, allAttr: { [ZHENYUAN]: 10 } };
};

/** A step of an active weapon: what it costs, nothing where there is none, and what it changes. */
const raising = raisingOf(
  ({ tid }, { wvs }: State) => wvs[Number(tid)],
  (weapon: WeaponVo) => ({ wvs: [changesOf(weapon, 'tid')] }),
);

/**
 * Adds up the quantities whatever the items are.
 */
const total = (pairs: readonly ItemPair[]) => pairs.reduce((sum, { v }) => sum + v, 0);

/**
 * Serves both activating and raising, as a fetter without an entry counts as level 0 and goes to
 * 1.
 */
function raiseFetter({ gid }: Record<string, unknown>, { wvs, fet }: State): Reply {
  const level = (fet[Number(gid)] ?? 0) + 1;
  const members: readonly number[] | undefined = fetters[Number(gid) - 1]?.[1];
  // Each member must have at least the grade of the new level, and an inactive one counts as 0.
  // With weapons 1 and 2 at grades 2 and 4, level 2 is open and level 3 is refused. An unknown id
  // has no members and is refused as well.
  if (level > 3 || !members?.every((tid) => (wvs[tid]?.rLv ?? 0) >= level)) return REFUSED;
  fet[Number(gid)] = level;
  return { body: { fet: { [Number(gid)]: level } } };
}

const page = (name: 'WeaponStageView' | 'WeaponGradeView' | 'WeaponClearView' | 'WeaponAwakeView', tid = 1) =>
  ['WeaponRaiseView', ViewConst[name], tid] as ['WeaponRaiseView', number, number];

/**
 * A function, so that each call gives fresh objects which the handlers may change. Weapon 1 is
 * halfway, below its ceiling of 70 at stage 1; weapon 2 has reached the last row of everything.
 */
const start = (): State => ({
  wvs: {
    1: {
      ...fresh(1),
      lv: 3,
      exp: 60,
      sLv: 1,
      rLv: 2,
      allAttr: { [ZHENYUAN]: 42, [GENGU]: 25, [TIPO]: 58 },
    },
    2: {
      ...fresh(2),
      lv: 20,
      sLv: TOP_STAGE,
      rLv: 4,
      alv: 3,
      allAttr: Object.fromEntries(BEST.map((attr) => [attr, 190])),
    },
    3: fresh(3),
  },
  fet: { 1: 1 },
});

/** Divine weapons: three are active, one waits to be, and there is enough to bring one to the top of every page. */
export default defineSandbox<State>({
  supplies: pairsText({
    [DUST]: 80,
    [CRYSTAL]: 40,
    [STONE]: 160,
    [WATER]: 12,
    [DEW]: 60,
    6001: 9,
    6002: 6,
    [id(13)]: 5,
    [id(14)]: 2,
  }),
  firstSupplies: pairsText({ [id(17)]: 1, [DUST]: 10 }),
  state: (player) => (isNewcomer(player) ? { wvs: {}, fet: {} } : start()),
  yesterday: ({ fet }, player) => {
    // Set directly, without the check in `raiseFetter`; the grades in `start` would allow this
    // level.
    fet[1] = 2;
    bagOf(player).useUp((itemId) => weapons.some(([item]) => item === itemId));
  },
  attributes: ({ wvs, fet }) => [
    ...Object.values(wvs).flatMap(({ tid, lv: level, sLv, rLv, alv, allAttr }) => {
      // The stage and all level rows are gathered first, because the grade's share applies to
      // their sum. `addAttr` is used for what it writes into `own`.
      const own = addAttr({}, stageAttr(tid, sLv));
      for (const each of range(1, level)) addAttr(own, lv[each]?.attr);
      // Only the weapon's own attributes are multiplied, by 1.15 at grade 2; polished values and
      // awakening are added as they are. Awakening 0 has no row and gives an empty text.
      return [mulAttrObj(own, 1 + (grades[rLv]?.addition ?? 0)), allAttr, awake[alv]?.attr ?? ''];
    }),
    ...Object.values(fet).map(fetterAttr),
  ],
  replies: {
    WEAPON_LOAD_REQ: (_request, state, player) => {
      const counts = weapons.map(([item]) => [item, bagOf(player).count(item)] as const);
      // Replaces the record spread from the state with a list.
      const wvs = Object.values(state.wvs).map(whole);
      // Weapons of which the bag holds none are left out of the counts.
      return { body: { ...state, wvs, is: Object.fromEntries(counts.filter(([, count]) => count)) } };
    },
    WEAPON_ACT_REQ: (request, { wvs }, player) => {
      const tid = Number(request.tid);
      const item = weapons[tid - 1]?.[0];
      // An unknown id has no item and an active weapon has an entry; both lead to `false` instead
      // of a price of one copy.
      return paying(player, item && !wvs[tid] ? `${item}:1` : false, () => {
        wvs[tid] = fresh(tid);
        return { wvs: [whole(wvs[tid])] };
      });
    },
    WEAPON_LV_REQ: ({ tid, type }, { wvs }, player) => {
      const weapon = wvs[Number(tid)];
      const how = {
        items: expItems,
        // At level 3 this reads row 4, which is 200. At level 20 there is no row and the result is
        // undefined.
        need: (level: number) => lv[level + 1]?.exp,
        levels: type === 1 ? 1 : Number.POSITIVE_INFINITY,
      };
      return weapon ? feeding(player, weapon, how, () => ({ wvs: [changesOf(weapon, 'tid')] })) : REFUSED;
    },
    WEAPON_STR_REQ: raising(
      ({ sLv }) => sLv < TOP_STAGE && `${STONE}:${stageCost(sLv + 1)}`,
      (weapon) => {
        // Each stage lifts the ceiling by 30 and an open attribute by 15, so a value within the
        // old ceiling stays within the new one: 42 of 70 becomes 57 of 100. Attributes not yet
        // open have no number to add to and are skipped.
        for (const attr of BEST)
          if (weapon.allAttr[attr]) weapon.allAttr[attr] += (ceiling(1) - ceiling(0)) / RISE;
        weapon.sLv++;
      },
    ),
    WEAPON_POLISHTYPE_REQ: raising(
      ({ allAttr }) => BEST.some((attr) => !allAttr[attr]) && `${WATER}:${Object.keys(allAttr).length}`,
      ({ allAttr }) => Object.assign(allAttr, { [BEST.find((attr) => !allAttr[attr]) ?? ZHENYUAN]: 10 }),
    ),
    WEAPON_POLISHVAL_REQ: raising(
      ({ allAttr, sLv }) => Object.values(allAttr).some((value) => value < ceiling(sLv)) && `${DEW}:2`,
      ({ allAttr, sLv }) => {
        for (const attr of BEST) {
          // The cap keeps the value at the stage's ceiling: 65 at stage 1 gains at least 10 but
          // ends at 70. An attribute that is not open stays closed.
          if (allAttr[attr]) allAttr[attr] = Math.min(ceiling(sLv), allAttr[attr] + 10 + chance(20));
        }
      },
    ),
    WEAPON_REFINE_REQ: ({ tid, rms }, { wvs }, player) => {
      const weapon = wvs[Number(tid)];
      // An inactive weapon leads to grade 0, which has no row; the empty object keeps the
      // destructuring from throwing, and `costnum` stays undefined so that no payment matches it.
      const { costnum, baserate = 0, riserate = 0, restore = 0 } = grades[weapon?.rLv ?? 0] ?? {};
      // The chosen quantities must add up to exactly the number asked for, two at grade 2.
      const isPaid = total(toPairList(String(rms))) === costnum;
      return paying(player, weapon && weapon.rLv < 4 && isPaid && String(rms), () => {
        // Each failure adds 0.25 to the chance. At grades 2 and 3 the first try has 0.75 and the
        // second 1, which `Math.random()` is always below.
        const succeeds = Math.random() < baserate + riserate * weapon!.rn;
        // Success raises the grade and clears the failures, so the next grade starts from its base
        // chance.
        Object.assign(weapon!, succeeds ? { rLv: weapon!.rLv + 1, rn: 0 } : { rn: weapon!.rn + 1 });
        // The stones come back on success and failure alike. Their number was read before the
        // grade changed, so leaving grade 2 returns 10.
        return { wvs: [changesOf(weapon!, 'tid')], ob: [{ k: STONE, v: restore }] };
      });
    },
    WEAPON_AWAKEUP_REQ: ({ id: tid, c }, state, player) => {
      // One entry per copy in the bag, in the order of the weapons and only for active ones: two
      // copies of the first and one of the second give three entries.
      const units = weapons.flatMap(([item], index) =>
        state.wvs[index + 1] ? Array<number>(bagOf(player).count(item)).fill(item) : [],
      );
      const cost = units.slice(0, Number(c)).map((item) => `${item}:1`);
      // Built anew for each request because the price depends on the copies picked here. If the
      // bag holds fewer than `c`, the list is shorter and no longer equals the number for the next
      // level; past level 3 there is no row to equal.
      return raising(
        ({ alv }) => awake[alv + 1]?.num === cost.length && cost.join(';'),
        (weapon) => weapon.alv++,
      )({ tid }, state, player);
    },
    WEAPON_RESOLVE_REQ: ({ items }, _state, player) => {
      const pairs = toPairList(String(items));
      // An empty choice is refused. Two copies of one weapon and one of another give 30 stones.
      return paying(player, pairs.length > 0 && pairs, () => ({
        bom: 1,
        ob: [{ k: STONE, v: RESOLVED * total(pairs) }],
      }));
    },
    WEAPON_FET_ACT_REQ: raiseFetter,
    WEAPON_FET_LV_REQ: raiseFetter,
  },
  tables: {
    item_base: materials.rows,
    weapon_item: spares.rows,
    weapon_init: initTable({
      openLv: 14,
      expItem: pairsText(expItems).replaceAll(';', ','),
      strengItem: STONE,
      polishTypeItem: `${WATER}:1`,
      polishAttrItem: `${DEW}:2`,
      resolveItem: `${STONE}:${RESOLVED}`,
      legendParam: RISE,
    }),
    weapon_base: numbered(
      weapons.map(([item, name], index) => ({
        id: index + 1,
        item,
        name,
        resource: `sb_weapon${index + 1}_png`,
      })),
    ),
    weapon_lv: lv,
    weapon_streng: numbered(
      weapons.flatMap((_weapon, index) =>
        range(0, TOP_STAGE).map((stage) => ({
          weaponid: index + 1,
          lv: stage,
          num: stageCost(stage),
          baseattr: stageAttr(index + 1, stage),
        })),
      ),
    ),
    weapon_attrlimit: levels(0, TOP_STAGE, (stage) =>
      Object.fromEntries(range(1, 10).map((n) => [`limit${n}`, ceiling(stage)])),
    ),
    weapon_refinecost: grades,
    weapon_awake: awake,
    weapon_fetter: numbered(
      fetters.flatMap(([name, members], index) =>
        range(1, 3).map((suitlv) => ({
          gid: index + 1,
          suitlv,
          suitid: members.join(','),
          suitstar: suitlv,
          name,
          attribute: fetterAttr(suitlv),
        })),
      ),
    ),
  },
  texts: {
    ...costTexts(10453, 10452),
    754: '升级',
    9130: '行囊已满，所得已寄往信箱',
    10438: '神兵',
    10439:
      '集得神兵即可激活，仙缘坊中便有；激活后可升级、升阶、精炼、洗炼与觉醒。<br/>多余的神兵可用于精炼，也可分解为淬锋石。<br/>同一羁绊的神兵全部激活，另有属性加成。',
    10440: '激活神兵',
    10443: '基础属性',
    10444: '{0} <font color="0x4c773a">{2}</font>/{1}',
    10445: '激活',
    10446: '{0} {1}级',
    10447: '{0}/{1}',
    10448: '属性加成 {0}%',
    10449: '经验+{0}',
    10450: '升级',
    10454: '升阶',
    10455: '<font color="0x2f7766" u="1">分解闲置神兵可得淬锋石</font>',
    10456: '洗炼种类',
    10457: '洗炼数值',
    10458: '每次洗炼可得一条新的极品属性',
    10459: '每次洗炼提升极品属性的数值，升阶可提高上限',
    10460: '洗炼',
    10461: '+{0}',
    10463: '加成再增 {0}%',
    10464: '已选神兵 {0}',
    10465: '{0}',
    10466: '返还淬锋石 {0}',
    10467: '每次失败提高 {0}%',
    10468: '调整选择',
    10470: '一键选择',
    10832: '一键升级',
    14010: '点选要分解的神兵',
    14011: '分解',
    14012: '{0} <font color="0x4c773a">+{1}</font>',
    14013: '{0} <font color="0x8a7a63">{1}级 · 未激活</font>',
    14014: '羁绊升级',
    14016: '{0} {1}级',
    14017: '已满级',
    14018: '已满阶',
    14019: '种类已齐',
    14020: '数值已满',
    14021: '已至最高品',
    14022: '没有可用的经验道具，坊市有售',
    14023: '神兵数量不足',
    14024: '已经选够了',
    14025: '还需激活：{0}',
    14026: '{0}、',
    14027: '神兵的品级还不够',
    14028: '<font color="0x8a7a63">{0} +{1}</font>',
    14029: '精炼',
    14030: '确定',
    14032: '尚未激活的神兵不能分解',
    14033: '尚未激活的神兵不能用于精炼',
  },
  titles: { sb_fonts_title_png: '神兵', sb_fonts_beibao_png: '神兵行囊', sb_fonts_jiban_png: '神兵羁绊' },
  pictures: {
    sb_img_bg_jpg: { kind: 'backdrop', place: 'smithy' },
    ...materials.pictures,
    ...spares.pictures,
    'v1_img_shenb*_png': {
      kind: 'item',
      icon: weapons.map((row) => row[3]),
      tone: weapons.map((row) => row[4]),
      size: [140, 140],
    },
    'sb_weapon*_png': {
      kind: 'hero',
      icon: weapons.map((row) => row[3]),
      tone: weapons.map((row) => row[4]),
    },
    'sb_grade*_png': {
      kind: 'plate',
      text: GRADES.slice(1),
      tone: ['jade', 'blue', 'purple', 'orange'],
      size: [64, 38],
    },
    sb_fonts_wjh_png: { kind: 'plate', text: GRADES[0], tone: 'gray', size: [84, 38] },
    'sb_plate_red*_png': { kind: 'plate', tone: 'gold', size: [96, 46] },
    'sb_caption_red*_png': {
      kind: 'plate',
      tone: 'red',
      text: ['可激活', '可升级', '可升阶', '可精炼', '可觉醒'],
      size: [90, 40],
    },
    sb_plate_shelf_png: { kind: 'plate', tone: 'bronze' },
    sb_img_banner_jpg: { icon: 'sword-brandish', tone: 'amber', place: 'volcano', text: '神兵出世' },
    sb_btn_beibao_png: { icon: 'swap-bag', text: '行囊' },
    sb_btn_jiban_png: { icon: 'linked-rings', text: '羁绊' },
    com_fonts_jhcg_png: { text: '激活成功' },
    com_fonts_sjcg_png: { text: '升级成功', size: [420, 128] },
  },
  visits: [
    ['WeaponMainView'],
    ['WeaponActiveView', 4],
    ['WeaponDetailView', 6001],
    ['WeaponRaiseView'],
    page('WeaponStageView'),
    page('WeaponGradeView'),
    page('WeaponClearView'),
    page('WeaponAwakeView'),
    page('WeaponStageView', 2),
    ['WeaponGradeSelectView'],
    ['WeaponBagView'],
    ['WeaponFetterView'],
    ['WeaponFetterRaiseView', 1],
  ],
});
