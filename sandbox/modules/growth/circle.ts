/*
 * Plays the server side of a growth system in which one formation is raised by grade, stage,
 * injected spirit and purgatory, while five elemental types are activated, awakened and soared on
 * their own. The rows built at the top serve twice: the replies look up costs in them, and the
 * tables publish them. Every reply works on one mutable state object made by `fresh`, and
 * `attributes` turns that object into the bonuses it gives. A stage can rise only after its eyes
 * are condensed, and a type must be activated before it can go out or awaken.
 */
import { bagOf } from '@sandbox/Bag';
import {
  changed,
  costTexts,
  feeding,
  initTable,
  levels,
  numbered,
  pairsText,
  paying,
  REFUSED,
  range,
  tabPictures,
} from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { keptUp } from '@sandbox/levelOf';
import { defineSandbox, type Player, type Row } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { addAttr, attributeRows, mulAttrObj } from '@/framework/helpers/attributes';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';

const { GONGJI, FANGYU, QIXUE, ZHENYUAN, GENGU, TIPO, MINJIE, DONGCHA } = AttrId;
const id = itemIds('growth', 'Circle');
/**
 * The six materials hold ids 1 to 6 in this order. The items that feed the types start at 11.
 */
const [FLAG, EYE, SPIRIT, FIRE, CRYSTAL, FEATHER] = [id(1), id(2), id(3), id(4), id(5), id(6)];
/**
 * The order sets the type numbers 1 to 5, and with them the item ids, the text ids and the picture
 * lists that name one icon per type. Moving a row changes all of these together.
 */
const elements = [
  ['金', 'metal', 'gold-stack gold', ZHENYUAN],
  ['木', 'wood', 'oak-leaf green', GENGU],
  ['水', 'water', 'water-drop blue', TIPO],
  ['火', 'fire', 'flame red', MINJIE],
  ['土', 'earth', 'stone-block amber', DONGCHA],
] as const;
/**
 * Each type has two keys: its number `type`, and its main attribute `attr`. Requests and state use
 * one or the other, so check which is meant before indexing. `each` is what one item adds: 10 of
 * the main attribute and 150 QIXUE.
 */
const types = elements.map(([name, clip, look, attr], index) => {
  return {
    type: index + 1,
    name,
    clip,
    look,
    attr,
    prop: id(11 + index),
    each: { [attr]: 10, [QIXUE]: 150 },
  };
});
const items = sampleItems([
  [FLAG, '阵旗', 5, 'flying-flag purple', '提升法阵等级。'],
  [EYE, '阵眼石', 6, 'eye-shield cyan', '凝聚阵眼，提升法阵品阶。'],
  [SPIRIT, '注灵液', 5, 'porcelain-vase mint', '为法阵注灵。'],
  [FIRE, '炼神火', 6, 'burning-embers orange', '淬炼法阵，永久增加属性。'],
  [CRYSTAL, '觉醒晶', 7, 'crystal-growth pink', '觉醒五行法阵。'],
  [FEATHER, '飞升羽', 6, 'feather gold', '助法阵飞升。'],
]);
/**
 * Kept apart from `items` because `item_base` adds a `param` to these rows, made from what each
 * item gives.
 */
const props = sampleItems(
  types.map(({ prop, name, look }) => [prop, `${name}灵珠`, 6, look, `激活并培养${name}阵。`]),
);

/** What the server says to who would awaken a type that isn't activated. */
const ASLEEP = 2603;
/** The share by which a stage raises what the grades give. */
const gradeShare = (stage: number) => stage / 20;
const [MAX_ATTR, ACTIVE_COST, EXP, PURGATORY_CAP, PURGATORY, EYES] = [300, 5, 10, 50, 0.2, 3];
/**
 * The unit in which the formation's growth is counted. One purgatory adds 0.2 of it, so the cap of
 * 50 is worth 10 units, or 600 GONGJI.
 */
const base = { [GONGJI]: 60, [FANGYU]: 30, [QIXUE]: 600 };
const two = { [GONGJI]: 80, [QIXUE]: 900 };
/**
 * A row's cost is the price of leaving that grade: from 3 to 4 it takes 6 flags and 150 stones.
 * Row 30 has a cost too, but with no row 31 it isn't charged.
 */
const grades = levels(1, 30, (lv) => ({
  attr: pairsText(base, lv),
  cost: `${FLAG}:${lv * 2};${ItemIds.stone}:${lv * 50}`,
}));
/**
 * `eyecost` is paid for each eye and `cost` for the stage after them. Leaving stage 3 takes 3 × 3
 * eye stones and then 15, so 24 in all.
 */
const stages = levels(1, 5, (lv) => ({
  gradeadd: gradeShare(lv),
  attr: pairsText(base, lv * 5),
  cost: `${EYE}:${lv * 5}`,
  eyes: EYES,
  eyecost: `${EYE}:${lv}`,
  eyeattr: pairsText(base),
}));
/**
 * The cost here is experience, not items: level 6 needs 90, which is 9 items at 10 each.
 */
const spirits = levels(0, 20, (lv) => ({
  attr: pairsText(base, lv),
  cost: lv < 20 ? String(30 + lv * 10) : '-1',
}));
/**
 * Starts at 0 because a type without an entry counts as level 0 and pays from that row. Going from
 * 0 to 10 takes 1 + 2 + … + 10 = 55 crystals.
 */
const awakenings = levels(0, 10, (lv) => ({
  lv,
  attr: pairsText(base, lv * 2),
  cost: `${CRYSTAL}:${lv + 1}`,
}));
/**
 * From 0 to 4 a type pays 2 + 4 + 6 + 8 = 20 feathers.
 */
const soars = levels(0, 4, (lv) => ({
  lv,
  name: ['凡阵', '灵阵', '玄阵', '仙阵', '神阵'][lv],
  grade: lv * 2,
  attr: pairsText(two, lv),
  cost: `${FEATHER}:${lv * 2 + 2}`,
}));
/**
 * Repeats the rows for each type and writes `type` last, so it wins over a field of that name in
 * the row. The 11 awakening rows become 55.
 */
const forTypes = (rows: (type: (typeof types)[number]) => Row[]) =>
  numbered(types.flatMap((each) => rows(each).map((row) => ({ ...row, type: each.type }))));

const fresh = () => {
  // `am` is keyed by the main attribute's id, `awm` and `imms` by the type number.
  const [am, awm, imms]: [
    Record<number, { ats: ItemPair[] }>,
    Record<number, number>,
    Record<number, number>,
  ] = [{}, {}, {}];
  return { t: 0, g: 1, clv: 1, ce: 0, spLv: 0, spExp: 0, gn: 0, am, awm, imms };
};
type Circle = ReturnType<typeof fresh>;

/** Raises a type by a level of these rows, where it may. */
function raise(
  player: Player,
  held: Record<number, number>,
  type: number,
  rows: Record<number, { cost: string }>,
  body: Row,
) {
  const lv = held[type] ?? 0;
  // On the last level there is no next row, so no cost is handed on, even though the last row
  // names one.
  return paying(player, rows[lv + 1] && rows[lv]?.cost, () => {
    // Changes the record in place. `body` was built before the payment but refers to the same
    // record, so it shows the new level.
    held[type] = lv + 1;
    return body;
  });
}

/** The first type is activated. */
const activated = ({ am }: Circle) =>
  Object.assign(am, { [ZHENYUAN]: { ats: attributeRows({ [ZHENYUAN]: 50, [QIXUE]: 750 }) } });

/** All eyes of the stage are there, so the formation itself comes next. */
const condensed = (circle: Circle) => {
  circle.ce = EYES;
};

/** A formation of the first grade and stage, with no type activated. */
export default defineSandbox<Circle>({
  supplies: [
    `${FLAG}:200;${EYE}:80;${SPIRIT}:40;${FIRE}:12;${CRYSTAL}:30;${FEATHER}:8`,
    ...types.slice(0, 3).map(({ prop }) => `${prop}:18`),
  ].join(';'),
  firstSupplies: `${FLAG}:12;${EYE}:1;${SPIRIT}:3;${types[0]!.prop}:${ACTIVE_COST}`,
  state: fresh,
  // With all eyes there, the next step is the stage itself, for 15 eye stones.
  veteran: (circle) => condensed(Object.assign(circle, { g: 12, clv: 3, spLv: 6 })),
  // Type 1 is out, so its attributes must be there as well. They equal five items: 5 × 10 and 5 ×
  // 150.
  yesterday: (circle, player) => {
    Object.assign(circle, { t: 1, g: keptUp(player, 16) });
    activated(circle);
  },
  // The stage's share multiplies the grade only; the rest is added as whole units. Grade 12, stage
  // 3, three eyes and spirit 6 give 12 × 1.15 + 15 + 3 + 6 = 37.8 units, about 2268 GONGJI.
  attributes: ({ g, clv, ce, spLv, gn, am, awm, imms }) => [
    pairsText(base, g * (1 + gradeShare(clv)) + clv * 5 + ce + spLv + gn * PURGATORY),
    ...Object.values(am).map(({ ats }) => ats),
    ...Object.values(awm).map((lv) => pairsText(base, lv * 2)),
    ...Object.values(imms).map((lv) => pairsText(two, lv)),
  ],
  replies: {
    // The state itself is the body, so renaming a field in `fresh` changes this reply too.
    CIRCLE_LOAD_REQ: (_request, circle) => ({ body: circle }),
    CIRCLE_GRADE_UP_REQ: (_request, circle, player) =>
      paying(player, grades[circle.g + 1] && grades[circle.g]?.cost, () => ({ g: ++circle.g })),
    // Looks for no next stage, so eyes can still be condensed at stage 5.
    CIRCLE_EYE_CONDENSED_REQ: (_request, circle, player) =>
      paying(player, circle.ce < EYES && stages[circle.clv]?.eyecost, () => ({ ce: ++circle.ce })),
    CIRCLE_CONDENSED_REQ: (_request, circle, player) =>
      paying(player, circle.ce >= EYES && stages[circle.clv + 1] && stages[circle.clv]?.cost, () => {
        // The eyes belong to the stage and start again. Their 3 units are lost, but the stage
        // brings 5 and a larger share: at grade 12, from stage 3 to 4, the gain is 5 + 0.6 − 3 =
        // 2.6 units.
        circle.ce = 0;
        return { clv: ++circle.clv, ce: 0 };
      }),
    // The request names the type by its attribute id. Activating and later feeding share this
    // path, which writes the whole entry anew.
    CIRCLE_CULTIVATION_REQ: ({ id: main, num }, { am }, player) => {
      const type = types.find(({ attr }) => attr === main);
      if (!type) return REFUSED;
      return paying(player, `${type.prop}:${num}`, () => {
        const all = addAttr(addAttr({}, am[type.attr]?.ats), type.each, Number(num));
        // Only the main attribute is capped, at 300 or 30 items; QIXUE goes on growing with items
        // beyond that.
        all[type.attr] = Math.min(MAX_ATTR, all[type.attr] ?? 0);
        am[type.attr] = { ats: attributeRows(all) };
        return { am };
      });
    },
    CIRCLE_GOOUT_REQ: ({ id: main }, circle) => {
      if (!circle.am[Number(main)]) return REFUSED;
      // Turns the attribute id into the type number: TIPO, third in the list, gives 3.
      circle.t = types.findIndex(({ attr }) => attr === main) + 1;
      return { body: { t: circle.t } };
    },
    // Here `t` is a type number, so it is translated to the attribute id under which `am` keeps
    // activated types.
    CIRCLE_AWAKE_REQ: ({ t }, { am, awm }, player) =>
      am[types[Number(t) - 1]?.attr ?? 0]
        ? raise(player, awm, Number(t), awakenings, { awm })
        : { state: ASLEEP },
    CIRCLE_IMMORTAL_REQ: ({ type }, { imms }, player) => raise(player, imms, Number(type), soars, { imms }),
    CIRCLE_SPIRIT_REQ: (_request, circle, player) => {
      // A working copy under the names `feeding` uses. The circle takes the result over only in
      // the callback.
      const spirit = { lv: circle.spLv, exp: circle.spExp };
      // Gives undefined at level 20, as no row 21 exists, so the '-1' of the last row isn't read
      // as a need.
      const need = (lv: number) => spirits[lv + 1] && Number(spirits[lv]?.cost);
      return feeding(player, spirit, { items: { [SPIRIT]: EXP }, need, levels: 1 }, () =>
        changed(circle, { spLv: spirit.lv, spExp: spirit.exp }),
      );
    },
    CIRCLE_GOD_REQ: (_request, circle, player) => {
      // Uses all it can at once: with 45 done and 12 held, 5 are spent and 7 stay. At the cap, or
      // with none held, no cost is handed on.
      const used = Math.min(PURGATORY_CAP - circle.gn, bagOf(player).count(FIRE));
      return paying(player, used > 0 && `${FIRE}:${used}`, () => {
        circle.gn += used;
        return { gn: circle.gn };
      });
    },
  },
  tables: {
    item_base: {
      ...items.rows,
      ...Object.fromEntries(
        types.map(({ prop, each }) => [prop, { ...props.rows[prop], param: pairsText(each) }]),
      ),
    },
    tips_tips: { [ASLEEP]: { value: '须先激活此阵，方可觉醒' } },
    circle_init: initTable({
      ...{ openLv: 26, openDay: 3, imm: 0, initialCondensed: 1, maxAttr: MAX_ATTR, activeCost: ACTIVE_COST },
      ...{
        expItem: `${SPIRIT}:${EXP}`,
        execriseItem: `${FIRE}:${PURGATORY_CAP}`,
        exeAttr: pairsText(base, PURGATORY),
      },
    }),
    circle_base: {
      0: { type: 0, lv: 1, name: '混元阵', show: 'fz_mc_0j' },
      ...forTypes(({ name, clip }) =>
        range(1, 5).map((lv) => ({
          lv,
          name: `${['聚', '凝', '玄', '天', '太'][lv - 1]}${name}阵`,
          show: `fz_mc_${clip}${lv}`,
        })),
      ),
    },
    circle_type: forTypes(({ attr, prop }) => [{ attr, prop, item: prop }]),
    circle_lv: grades,
    circle_stage: stages,
    circle_inject: spirits,
    circle_awake: forTypes(() => Object.values(awakenings)),
    circle_soar: forTypes(() => Object.values(soars)),
    circle_awakeskill: forTypes(({ type, name }) =>
      range(1, 6).map((skilllv) => ({
        ...{ grade: skilllv * 2 - 2, skilllv, icon: `fz_skill_${type}_png`, skillname: `${name}灵护体` },
        desc: `出战时，全队受到的伤害降低${skilllv * 2}%。`,
      })),
    ),
    circle_soarskill: forTypes(({ type, name }) =>
      range(0, 4).map((immlv) => ({
        ...{ immlv, skilllv: immlv, icon: `fz_soar_${type}_png`, skillname: `${name}灵破阵` },
        desc: immlv ? `出战时，全队伤害提高${immlv * 3}%。` : '飞升后领悟。',
      })),
    ),
  },
  texts: {
    ...costTexts(13293, 13292),
    ...costTexts(13303, 13302),
    ...costTexts(14453, 14454),
    ...Object.fromEntries(
      types.flatMap(({ type, name }) => [
        [13293 + type, `${name}阵`],
        [13314 + type, `以${name}灵珠为引布下的法阵，品阶越高，气象越盛。`],
        [13319 + type, `${name}阵觉醒 {0}重`],
      ]),
    ),
    700: '已满级',
    711: '{0}',
    749: '{0}级',
    13280: '法阵预览',
    13282: '法阵达到{0}阶后解锁',
    13283: '{0} +{1}',
    13284: '{0} {1}级',
    13285: '品阶加成 {0}%',
    13286: '{0}/{1}',
    13287: '初始',
    13288: '法阵说明',
    13289: '升级、升阶可提升法阵属性。<br/>以灵珠激活五行法阵后，可令其出战、觉醒、飞升。',
    13290: '升级',
    13304: '激活',
    13305: '出战',
    13306: '{0} <font color="0x4c773a">{2}</font>/{1}',
    13307: '培养',
    13314: '五行未分之时的法阵。',
    13325: '{0}（觉醒{1}重解锁）',
    13326: '觉醒',
    14430: '{0}级',
    14431: '注灵',
    14434: '经验 +{0}',
    14435: '注灵',
    14436: '炼神',
    14439: '已炼神 {0}/{1} 次',
    14440: '炼神',
    14443: '<font color="0x4c773a">觉醒已达到{0}重</font>',
    14444: '<font color="0xbf4949">需觉醒达到{0}重</font>',
    14447: '飞升详情',
    14450: '未领悟',
    14452: '飞升技能在该法阵出战时生效',
    14459: '（{0}解锁）',
    14460: '已圆满',
    14461: '{0}/{1}',
  },
  titles: {
    jgs_fonts_sj_png: '升级',
    com_fonts_sj_png: '升阶',
    com_fonts_fl_png: '附灵',
  },
  pictures: {
    ...items.pictures,
    ...props.pictures,
    fz_fonts_sjcg_png: { kind: 'word', text: '升阶成功', size: [420, 128] },
    ...tabPictures('升级', 'zjm_btn_sj_png', 'zjm_btn_sj1_png'),
    ...tabPictures('升阶', 'fz_btn_sj_png', 'fz_btn_sj1_png'),
    ...tabPictures('附灵', 'fz_fonts_fl_png', 'fz_fonts_fl1_png'),
    ...tabPictures('觉醒', 'yj_btn_jx_png', 'yj_btn_jx2_png'),
    ...tabPictures('飞升', 'fz_btn_fs_png', 'fz_fonts_fs1_png'),
    fz_img_bg_jpg: { kind: 'backdrop', place: 'stars', tone: 'purple' },
    fz_img_preview_png: { kind: 'item', icon: 'magic-swirl', tone: 'cyan' },
    lc_fonts_jx_png: { kind: 'title', text: '觉醒' },
    fz_fonts_fs_png: { kind: 'title', text: '飞升' },
    fz_img_out_png: { kind: 'tag', text: '出战' },
    fz_fonts_dq_png: { kind: 'tag', text: '当前' },
    fz_fonts_jue_png: { kind: 'tag', text: '觉' },
    fz_fonts_cz_png: { kind: 'word', text: '出战成功' },
    lc_fonts_jxcg_png: { kind: 'word', text: '觉醒成功' },
    'fz_img_fs*_png': {
      kind: 'item',
      icon: ['fluffy-wing', 'feathered-wing', 'angel-wings', 'sun'],
      tone: 'gold',
    },
    'fz_skill_*_png': {
      kind: 'skill',
      icon: ['bell-shield', 'vine-leaf', 'water-splash', 'fire-shield', 'stone-wall'],
      tone: ['gold', 'green', 'blue', 'red', 'amber'],
    },
    'fz_soar_*_png': {
      kind: 'skill',
      icon: ['sword-array', 'thorny-vine', 'big-wave', 'fireball', 'falling-rocks'],
      tone: ['gold', 'green', 'blue', 'red', 'amber'],
    },
  },
  visits: [
    ['CircleMainView'],
    { open: ['CircleMainView', ViewConst.CircleStageView], given: condensed },
    ['CircleMainView', ViewConst.CircleAuraView],
    {
      open: ['CircleMainView', ViewConst.CircleAuraView],
      given: activated,
    },
    ['CircleMainView', ViewConst.CircleAwakeView],
    ['CircleMainView', ViewConst.CircleSoarView],
    ['CircleInjectView'],
    ['CirclePurgatoryView'],
    ['CircleStageLookView', 2],
    ['CircleStageShowView', 1, 1, base, 1, 2, mulAttrObj(base, 2)],
    ['CircleAwakeSkillView', { lv: 2, type: 1 }],
    ['CircleSoarSkillView', { lv: 1, type: 1 }],
    ['CircleSoarDetailView', 1, 0],
  ],
});
