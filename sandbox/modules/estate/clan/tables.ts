/*
 * Builds the clan's static data when the module loads: item ids, sample items, the settings and
 * the rows in `tables`, keyed by table name. PUPILS is the root of much of it, since a template's
 * position there yields its number, its fragment, its skin and its skill rows. Ids are woven into
 * texts such as `id:count`, with `;` between entries. Templates name their talents by row number,
 * so the order of clan_effect matters as much as that of PUPILS.
 */
import { figureRow } from '@sandbox/art/figures/figureRow';
import { keepApart } from '@sandbox/Bag';
import { initTable, levels, numbered, pairsText, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { type Good, sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ItemIds } from '@/common/config/ItemIds';

/**
 * The offsets share one space: 1 to 9 for goods, 101 to 110 for fragments, 202 to 205 for
 * universal tokens and 300 to 309 for skins. A new offset must stay clear of these.
 */
export const own = itemIds('estate', 'Clan');

/** The clan's own items. */
export const Goods = {
  power: own(1),
  gift: own(2),
  ticket: own(3),
  token: own(4),
  pill: own(5),
  dew: own(6),
  crystal: own(7),
  herb: own(8),
  ginseng: own(9),
};
/**
 * `tid` counts from 1, so the first template has own(101). Past 100 templates the numbers would
 * run into those of universalOf.
 */
export const fragmentOf = (tid: number) => own(100 + tid);
/**
 * Takes a quality from 2 to 5; quality 3 gives own(203), which clan_quality repeats in
 * `universal`.
 */
export const universalOf = (quality: number) => own(200 + quality);

/**
 * These are keys inside the texts of settings and clan_effect and pair keys in clan_wakeup, so one
 * number has to serve all three.
 */
export const [FORCE, TRICK, CHARM] = [901, 902, 903];
/** The force of those whose first talent is 1. */
export const STRENGTH = 30;
/**
 * The names on the left must match the keys of ItemIds letter for letter, DiscpleStone included.
 */
const { stone, FAIRYJADE: JADE, ClanPrestige: FAME, DiscpleStone: RECRUIT, wood } = ItemIds;

/** Name, quality, type, talents, skill and look of each template. The number of a look chooses hair, face and robe. */
const PUPILS = [
  ['石敢当', 2, 1, '-1', '开山掌', 'nan23'],
  ['柳如烟', 2, 3, '3', '迷蝶舞', 'nv2'],
  ['陆知微', 3, 2, '4;5', '连环计', 'nan28'],
  ['苏小蛮', 3, 4, '2', '回春诀', 'nv4'],
  ['燕惊鸿', 3, 1, '1;6', '惊鸿剑', 'nan26'],
  ['花想容', 4, 3, '3;7', '倾城笑', 'nv6'],
  ['诸葛青', 4, 2, '5;8', '八门阵', 'nan13'],
  ['洛清霜', 4, 4, '2;4', '凝霜咒', 'nv8'],
  ['岳擎苍', 5, 1, '1;6;8', '擎天一击', 'nan9'],
  ['云梦瑶', 5, 3, '2;7;9', '云梦仙音', 'nv10'],
] as const;
/**
 * Both ends are included: ten templates give 1 to 10, the `pupilid` values of clan_skill_base.
 */
export const tids = range(1, PUPILS.length);
/**
 * Starts at 2, so numerals and colours are picked with `quality - 2`; a quality of 1 would read
 * index -1 and get undefined.
 */
const qualities = range(2, 5);
/**
 * Four grades of three layers make the twelve rows of clan_pupillv; a further grade needs three
 * more levels there.
 */
const GRADES = ['炼气', '筑基', '结丹', '元婴'];
const LAYERS = ['初期', '中期', '后期'];

/**
 * A fragment takes the quality of its template, so the first one is own(101) at quality 2. The
 * rows end up in `tables.item_base`.
 */
export const items = sampleItems(
  [
    [Goods.power, '灵果', 3, 'peach gold', '弟子下山办事所需，随时间恢复。', { type: DataIdKind.ClanWare }],
    [
      Goods.gift,
      '赏赐锦囊',
      3,
      'swap-bag gold',
      '赏赐弟子，可增其修为。',
      { type: DataIdKind.ClanWare, maxnumber: 99, link: '宗门供奉:0;宗门珍宝阁:0' },
    ],
    [Goods.ticket, '招贤帖', 5, 'scroll-unfurled gold', '可寻访一名资质出众的弟子。'],
    [Goods.token, '亲传令', 4, 'plaque+elder amber', '收弟子为亲传所需。'],
    [Goods.pill, '启慧丹', 4, 'pill+droplets orange', '激发弟子的潜能。'],
    [Goods.dew, '聚灵露', 3, 'water-drop cyan', '助弟子凝聚灵气。'],
    [Goods.crystal, '聚灵晶', 5, 'crystal-growth purple', '助弟子凝聚大量灵气。'],
    [Goods.herb, '止血草', 2, 'herbs-bundle rose', '缩短疗伤的时间。', { type: DataIdKind.ClanWare }],
    [Goods.ginseng, '百年参', 4, 'plant-roots amber', '大幅缩短疗伤的时间。', { type: DataIdKind.ClanWare }],
    ...PUPILS.map(
      ([name, quality], index): Good => [
        fragmentOf(index + 1),
        `${name}信物`,
        quality,
        'jade-pendant jade',
        '弟子突破与觉醒所需。',
        { link: '寻访弟子:0' },
      ],
    ),
    ...qualities.map(
      (quality): Good => [
        universalOf(quality),
        `${'二三四五'[quality - 2]}品通用信物`,
        quality,
        'jade-pendant gold',
        '可代替同品弟子的信物。',
      ],
    ),
  ],
  '宗门珍宝阁:0',
);
// These are the same four goods that carry DataIdKind.ClanWare above, so a change to one list
// calls for a look at the other.
keepApart('uc', [Goods.power, Goods.gift, Goods.herb, Goods.ginseng]);

/**
 * foundCost, foundDes and foundDes2 hold two entries in the same order, first the founding paid in
 * stone, then the one paid in jade, and must be changed together. The `;` inside them separates
 * entries, so a text that contains one would count as two.
 */
export const settings = {
  openLv: 1,
  forceId: FORCE,
  trickId: TRICK,
  charmId: CHARM,
  attributeChange: `${FORCE}-${AttrId.GONGJI}:0.5;${TRICK}-${AttrId.FANGYU}:0.3;${CHARM}-${AttrId.QIXUE}:4`,
  scoreParm: `${FORCE}:2;${TRICK}:2;${CHARM}:2`,
  rewardTime: 1,
  proficiency: 10,
  autoTask: 3,
  powerItem: Goods.power,
  clanName: '2,6',
  clanRename: `${JADE}:20`,
  foundCost: `1,${stone}:1000;2,${JADE}:50`,
  foundDes: '寻一处灵山，结庐授徒。起于微末，亦可光耀千秋。;广发仙帖，大兴土木。开山之日，四方来贺。',
  foundDes2: '开宗即有一名弟子来投。;开宗即有三名弟子来投。',
  giftCost: `${Goods.gift}:10`,
  hallShow: 'zm_dizi_nan9_stand|zm_dizi_nv10_stand',
  normalNum: 5,
  normalCost: `${stone}:200`,
  specialItem: `${Goods.ticket}:1`,
  specialCost: `${RECRUIT}:10`,
  potentialItem1: `${Goods.pill}:2`,
  auraItem1: `${stone}:100;5-10`,
  auraItem2: `${Goods.dew}:1;20-40`,
  auraItem3: `${Goods.crystal}:1;80-160`,
  gantherTime: 600,
  deadCost: `${JADE}:30`,
  cureItem: `${Goods.herb}:1;${Goods.ginseng}:5`,
  buyNum: 2,
  roomCost: `${stone}:500`,
  roomVip: `${JADE}:60`,
  wanderCost: `${stone}:800`,
  wanderVip: `${JADE}:80`,
};

/**
 * `value` is a plain number or an `id:amount` text, as in the first row of clan_effect. `desc2` is
 * kept alone and also repeated inside `desc`, after the coloured name.
 */
const effect = (effecttype: number, value: string | number, name: string, desc2: string) => ({
  effecttype,
  value,
  desc: `<font color="0x833f03">${name}</font>　${desc2}`,
  desc2,
});
/**
 * `loss` is a percentage: 40 becomes 0.4 in `effect`, 2 in `effect3` and 40% in both texts. The
 * rows of clan_healthy run from no loss to a loss of 100.
 */
const injury = (cost: number, loss: number) => ({
  cost,
  effect: loss / 100,
  effect3: loss / 20,
  desc2: `（练功收益-${loss}%）`,
  desc3: '（云游见闻变少）',
  desc4: `（任务收益-${loss}%）`,
});
/**
 * The position gives the building type, and {0} is filled per level in clan_build: level + 1 for
 * the first, level * 5 for the others. At level 2 that reads 3, 10 and 10.
 */
const BUILDINGS = ['可用练功房{0}间', '演武加成{0}%', '可售珍宝{0}种'];

/**
 * A skin is keyed by own(300 + index), counted from 0, while the fragment counts from 1; `model`
 * in clan_pupil repeats the skin's key and must follow it. Where a ladder ends, the last row has 0
 * for the next step: `exp` at clan level 5, `limit` at aura level 5, `num` at wakeup rank 9.
 * Wakeup rank 7 splits into lv 2, star 1; rank 9 reaches lv 3, the highest `wakeuplv` a skill
 * level asks for.
 */
export const tables = {
  item_base: items.rows,
  skin_skin: Object.fromEntries(
    PUPILS.map(([, , , , , look], index) => [own(300 + index), figureRow(`zm_dizi_${look}`)]),
  ),
  clan_init: initTable(settings),
  clan_clanlv: levels(1, 5, (id) => ({
    id,
    name: ['山野小派', '一方名门', '仙道大宗', '洞天圣地', '万世道统'][id - 1],
    exp: id < 5 ? id * 500 : 0,
    pupilnum: 4 + id * 2,
    powerlimit: 40 + id * 10,
    daily: `${stone}:${id * 500};${FAME}:${id * 20};${Goods.gift}:20`,
    clanexp: id * 10,
    pupilexp: id * 20,
  })),
  clan_quality: levels(2, 5, (quality) => ({
    exp: quality * 10,
    icon: `zm_img_pz${quality}_png`,
    headicon: `zm_img_dzd${quality}_png`,
    headicon2: `zm_img_txk${quality}_png`,
    attrparm: quality / 2,
    firereward: `${RECRUIT}:${quality}`,
    textcolor: ['4c773a', '2f62a8', '7d3fb0', 'b8620f'][quality - 2],
    universal: universalOf(quality),
    promotion: `${Goods.token}:${quality - 1}`,
  })),
  clan_type: levels(1, 4, (show) => {
    // A type's own attribute gets 10 and the other two get 4. Type 4 has no attribute of its own,
    // as `type` runs from 1 to 3, so it gets 6 for all three.
    const factor = (type: number) => (show === type ? 10 : show === 4 ? 6 : 4);
    return {
      show,
      icon: `zm_img_lx${show}_png`,
      forceparm: factor(1),
      trickparm: factor(2),
      charmparm: factor(3),
    };
  }),
  clan_pupil: numbered(
    PUPILS.map(([name, quality, type, talent, skillname, look], index) => ({
      name,
      quality,
      type,
      talent,
      skillname,
      icon: `zm_head_${look}_png`,
      desc: `${name}慕名上山，一心向道。`,
      initforce: quality * 20,
      inittrick: quality * 18,
      initcharm: quality * 16,
      fragment: fragmentOf(index + 1),
      model: own(300 + index),
      attackdesc: '对一名敌人造成100%攻击的伤害。',
    })),
  ),
  clan_build: numbered(
    BUILDINGS.flatMap((desc, index) =>
      range(1, 3).map((level) => ({
        type: index + 1,
        level,
        num: index === 0 ? (level === 1 ? 2 : 1) : 0,
        effect: index === 1 ? level / 20 : 0,
        cost: `${stone}:${level * 500};${wood}:${level * 20}`,
        time: level,
        desc: desc.replace('{0}', String(index ? level * 5 : level + 1)),
      })),
    ),
  ),
  clan_position: levels(1, 4, (id) => ({
    id,
    name: ['大长老', '传功长老', '执法长老', '外门执事'][id - 1],
    unlock: [4, 2, 1, 1][id - 1],
    addtion: ['4;8', '2', '5', '3'][id - 1],
  })),
  clan_pupillv: levels(1, 12, (id) => {
    // Three levels make a grade: level 7 gives grade 3, layer index 0 and a `num` of 15.
    // Subtracting 1 before the remainder keeps level 3 in grade 1 as its last layer.
    const grade = Math.ceil(id / 3);
    return { id, grade, name: `${GRADES[grade - 1]}${LAYERS[(id - 1) % 3]}`, exp: id * 100, num: grade * 5 };
  }),
  clan_basestore: numbered([
    ...range(1, 8).map((pupil) => ({ type: 1, pupil })),
    ...range(6, 10).map((pupil) => ({ type: 2, pupil })),
  ]),
  clan_effect: numbered([
    effect(6, `${FORCE}:${STRENGTH}`, '天生神力', `武力+${STRENGTH}`),
    effect(9, 0.1, '静心', '练功收益+10%'),
    effect(2, 0.1, '福缘', '云游收获+10%'),
    effect(5, 0.2, '勤勉', '练功时长+20%'),
    effect(10, 0.1, '干练', '任务奖励+10%'),
    effect(11, 0.2, '铜皮铁骨', '任务受伤-20%'),
    effect(3, 0.1, '御风', '云游耗时-10%'),
    effect(10, 0.2, '运筹', '任务奖励+20%'),
    effect(4, 2, '宿慧', '入门境界+2'),
  ]),
  clan_opening: numbered(
    [1, 2].flatMap((type) => [
      { type, desid: 0, desc: type === 1 ? '云深不知处，有山名无涯。' : '仙乐动九霄，万修来朝。' },
      { type, desid: 1, desc: '修道第{0}年，{1}于此开宗立派。' },
      { type, desid: 0, desc: '自此薪火相传，道统不绝。' },
    ]),
  ),
  clan_healthy: numbered([injury(0, 0), injury(2, 20), injury(10, 40), injury(30, 100), injury(0, 100)]),
  clan_aura: numbered(
    qualities.flatMap((quality) =>
      range(0, 5).map((lv) => ({
        quality,
        lv,
        attr: lv / 10,
        limit: lv < 5 ? (lv + 1) * 100 : 0,
        back: lv ? `${Goods.dew}:${lv * 2}` : '',
        aurasection: '0,49:0.01;50,199:0.07;200,999:0.29',
      })),
    ),
  ),
  clan_wakeup: numbered(
    qualities.flatMap((quality) =>
      range(0, 9).map((rank) => ({
        quality,
        lv: Math.floor(rank / 3),
        star: rank % 3,
        attr: rank ? pairsText({ [FORCE]: 4, [TRICK]: 4, [CHARM]: 4 }, quality) : '',
        num: rank < 9 ? rank + 2 : 0,
      })),
    ),
  ),
  clan_skill_base: numbered(
    tids.flatMap((pupilid) =>
      range(1, 4).map((level) => ({
        pupilid,
        level,
        wakeuplv: level - 1,
        triggerid: 1 + (pupilid % 2),
        desc: `对敌人造成${100 + level * 30}%攻击的伤害。`,
      })),
    ),
  ),
  clan_skill_trigger: numbered([{ desc: '每三回合' }, { desc: '师尊气血低于一半时' }]),
  clan_note: {
    101: { type: 0, desc: '{0}拜入山门。' },
    102: { type: 0, desc: '{0}被收为亲传弟子。' },
    103: { type: 0, desc: '{0}突破至{1}。' },
  },
};
