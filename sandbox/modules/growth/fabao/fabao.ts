/*
 * Runs a player's magic treasures: gathering their parts, waking, raising, refining and casting
 * them, pairing them for resonance and placing them for fights. Most requests pass through
 * onTreasure, which finds the treasure, lets a step state its cost and change, and makes the
 * change within paying. Active treasures and resonance levels add up to the player's attributes,
 * and a ranking sums the power of the active ones. The treasures must stay in the order of their
 * tid, since resonance finds number tid at index tid - 1. Prices and limits come from the
 * treasures module, whose tables are also served.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { paying, REFUSED, range } from '@sandbox/growth';
import { isNewcomer, keptUp } from '@sandbox/levelOf';
import { type Body, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { powerOf } from '@sandbox/roleAttributes';
import { standings } from '@sandbox/standings';
import { AttrId } from '@/common/config/AttrId';
import { RankIds } from '@/common/rank/RankIds';
import { type AttributeMap, addAttr, attributeRows } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';
import {
  castExp,
  cellsOf,
  expOf,
  FIRE,
  GOLD,
  groups,
  IRON,
  itemOf,
  materials,
  positionCost,
  resonanceAttr,
  SAND,
  SPIRIT,
  settings,
  TOP_CAST,
  TOP_GROUP,
  TRUE_FIRE,
  tables,
  treasurePictures,
} from './treasures';
import { texts, titles } from './words';

type Values = Record<number, number>;

/** The treasures of a group are below the level that its next one asks for. */
const TOO_LOW = { state: 426 };

/**
 * Level 0 is a sleeping treasure without parts. Level 2 has all its parts, each at level 4 with 2
 * stars. jings holds refined values and temps a roll that waits to be saved; both start empty, as
 * does the casting.
 */
function treasureAt(tid: number, lv: number) {
  const fpvs = lv ? cellsOf(tid).map((pos) => ({ pos, lv: lv * 2, star: lv })) : [];
  return { tid, lv, act: lv ? 1 : 0, fpvs, jings: {} as Values, temps: {} as Values, clv: 0, cexp: 0 };
}

type Treasure = ReturnType<typeof treasureAt>;

interface State {
  fvs: Treasure[];
  /**
   * Fight position to tid. 0 is a position that is open but empty, while an absent key is one not
   * yet opened.
   */
  fps: Values;
  /**
   * Resonance level by group number; an absent group counts as 0.
   */
  rs: Values;
}

/** What a treasure and its parts give; at each level the parts give a larger share. */
function attributesOf({ tid, lv, fpvs }: Treasure): AttributeMap {
  const { fabao_base: bases, fabao_cell: cells, fabao_star: stars, fabao_level: levels } = tables;
  // The base counts once and the growth once for each level after the first, so level 1 has none
  // of it.
  const sum = addAttr(addAttr({}, bases[tid]?.attr), bases[tid]?.attrgrow, lv - 1);
  const share = 1 + (tables.fabao_upgrade[lv]?.ratio ?? 0);
  for (const part of fpvs) {
    const { attr1 = 0, attr2 = 0, attr3 = 0 } = levels[part.lv] ?? {};
    addAttr(sum, cells[part.pos]?.baseattr, share);
    addAttr(sum, stars[part.star]?.attr, share);
    const raised = { [AttrId.GONGJI]: attr1, [AttrId.FANGYU]: attr2, [AttrId.QIXUE]: attr3 };
    // Each value is enlarged and rounded up by itself before it is added.
    for (const { k, v } of attributeRows(raised)) addAttr(sum, { [k]: Math.ceil(accMul(v, share)) });
  }
  return sum;
}

standings.set(RankIds.FaBao, (player) =>
  player
    .stateOf<State>('fabao')
    .fvs.filter(({ act }) => act)
    .reduce((power, treasure) => power + powerOf(player, attributesOf(treasure)), 0),
);

/** A step of the treasure that a request names: its cost, or false where it can't be taken, and what it changes. */
type Change = [cost: Parameters<typeof paying>[1], change: () => unknown];

function onTreasure(stepOf: (fv: Treasure, request: Body) => Change | undefined) {
  return (request: Body, state: State, player: Player): Reply => {
    // Castings name the treasure by id, other steps by fid; the reply below uses the same
    // difference.
    const fv = state.fvs.find(({ tid }) => tid === (request.fid ?? request.id));
    // An unknown treasure, or a step that returns nothing, leaves cost undefined, so one refusal
    // covers both.
    const [cost, change] = (fv && stepOf(fv, request)) ?? [];
    return paying(player, cost, () => {
      change?.();
      // Taken apart after the change, so the reply shows the new values.
      const { clv, cexp, ...others } = fv!;
      // Only a casting tells of its level.
      return { fv: request.fid ? others : { ...others, clv, cexp } };
    });
  };
}

const partOf = (fv: Treasure, { pos }: Body) => fv.fpvs.find((part) => part.pos === pos);

/** New values for the refined attributes, each moved by a share of its cap between two bounds. */
function rolled(fv: Treasure, least: number, most: number): Values {
  return Object.fromEntries(
    attributeRows(tables.fabao_upgrade[fv.lv]?.attrpurple).map(({ k, v }) => {
      // v is the cap. With a cap of 1000 and bounds of -0.02 and 0.05 the move lies between -20
      // and 50.
      const moved = (fv.jings[k] ?? 0) + Math.round(v * (least + Math.random() * (most - least)));
      // Keeps the value between 0 and the cap: 990 with a move of 50 ends at 1000.
      return [k, Math.max(0, Math.min(v, moved))];
    }),
  );
}

const casting = onTreasure((fv, { cost }) => [
  fv.act === 1 && fv.clv < TOP_CAST && String(cost),
  () => {
    // The items offered are the cost itself, and each adds its experience times its number.
    for (const { k, v } of toPairList(String(cost))) fv.cexp += expOf(k) * v;
    // One casting can gain several levels. clv++ yields the old level, so the amount taken off is
    // the one just compared. If two levels asked for 100 and 200, 350 would pass both and leave
    // 50. At TOP_CAST the loop ends and the remainder stays.
    while (fv.clv < TOP_CAST && fv.cexp >= castExp(fv.clv)) fv.cexp -= castExp(fv.clv++);
  },
]);

/**
 * Waking needs all the parts but no payment: the empty list is truthy, so it stands for a free
 * step and not for a refusal.
 */
const activating = onTreasure((fv) => [
  !fv.act && fv.fpvs.length === cellsOf(fv.tid).length && [],
  () => Object.assign(fv, { act: 1, lv: 1 }),
]);

function resonating({ g }: Body, { fvs, rs }: State): Reply {
  // Skips the first entry of the group's row and keeps the tids. An unknown group gives an empty
  // pair, which is refused below.
  const [, ...pair] = groups[Number(g) - 1] ?? [];
  const lv = (rs[Number(g)] ?? 0) + 1;
  if (lv > TOP_GROUP || !pair.length) return REFUSED;
  // Each treasure of the pair must have reached the level sought: for resonance 2, both need level
  // 2.
  if (pair.some((tid) => (fvs[tid - 1]?.lv ?? 0) < lv)) return TOO_LOW;
  rs[Number(g)] = lv;
  return { body: { rs: { [Number(g)]: lv } } };
}

const pieces = (tid: number, count: number) => cellsOf(tid).map((cellId) => `${itemOf(cellId)}:${count}`);

/** The magic treasures. Two are active, and the parts of a third lie in the bag. */
export default defineSandbox<State>({
  supplies: [
    `${SAND}:400;${SPIRIT}:60;${FIRE}:120;${TRUE_FIRE}:14;${IRON}:30;${GOLD}:6`,
    ...pieces(1, 8),
    ...pieces(3, 12),
    ...pieces(4, 2),
  ].join(';'),
  firstSupplies: `${pieces(1, 5).join(';')};${SAND}:12`,
  // A newcomer has all six asleep and two open, empty positions. Others have the first two at
  // level 2, the first of them in position 1 and group 1 at level 1.
  state: (player): State => ({
    fvs: range(1, 6).map((tid) => treasureAt(tid, tid < 3 && !isNewcomer(player) ? 2 : 0)),
    ...(isNewcomer(player) ? { fps: { 1: 0, 2: 0 }, rs: {} } : { fps: { 1: 1, 2: 0 }, rs: { 1: 1 } }),
  }),
  yesterday: ({ fvs, rs }, player) => {
    // Rebuilds active treasures in their own places, which keeps the order by tid; their refined
    // values and casting start afresh.
    for (const [index, { tid, act }] of fvs.entries())
      if (act) fvs[index] = treasureAt(tid, keptUp(player, 6));
    rs[1] = 2;
  },
  attributes: ({ fvs, rs }) => [
    ...fvs.filter(({ act }) => act).map(attributesOf),
    ...Object.values(rs).map(resonanceAttr),
  ],
  replies: {
    FABAO_LOAD_REQ: (_request, state, player) => ({
      body: { ...state, fi: materials.map((i) => ({ i, c: bagOf(player).count(i) })) },
    }),
    FABAO_PARTACTIVE_REQ: onTreasure((fv, request) => {
      const pos = Number(request.pos);
      // The cell must belong to this treasure and not be there yet, or the cost is false. A new
      // part costs five of its item and starts at level 1 without stars.
      const isMissing = cellsOf(fv.tid).includes(pos) && !partOf(fv, request);
      return [isMissing && `${itemOf(pos)}:5`, () => fv.fpvs.push({ pos, lv: 1, star: 0 })];
    }),
    FABAO_PART_REQ: onTreasure((fv, request) => {
      const part = partOf(fv, request);
      // The price stands in the row of the present level. A missing row or num gives -1, which
      // ends the raising.
      const count = tables.fabao_level[part?.lv ?? 0]?.num ?? -1;
      return part && [count > 0 && `${SAND}:${count}`, () => part.lv++];
    }),
    FABAO_PARTUP_REQ: onTreasure((fv, request) => {
      const part = partOf(fv, request);
      // Unlike levels, stars are priced by the row of the star to be reached.
      const next = part && tables.fabao_star[part.star + 1];
      return next && [`${itemOf(part.pos)}:${next.num}`, () => part.star++];
    }),
    FABAO_ACT_REQ: (request, state, player) => {
      // Must be asked before activating, which sets act and would make the answer false each time.
      const isFirst = state.fvs.every(({ act }) => !act);
      const reply = activating(request, state, player);
      if (!isFirst || !reply.body) return reply;
      // Who had none takes it into his fights at once.
      state.fps[1] = Number(request.fid);
      return { ...reply, body: { ...reply.body, fps: state.fps } };
    },
    FABAO_UP_REQ: onTreasure((fv) => {
      // A sleeping treasure has no next level here; an active one also needs enough stars on each
      // of its parts.
      const next = fv.act ? tables.fabao_upgrade[fv.lv + 1] : undefined;
      return (
        next && [fv.fpvs.every(({ star }) => star >= next.needstar) && `${SPIRIT}:${next.num}`, () => fv.lv++]
      );
    }),
    FABAO_JING_REQ: onTreasure((fv, { type, num }) => [
      fv.act === 1 && getXPairs(toPairList(type === 1 ? settings.jlCost1 : settings.jlCost2), Number(num)),
      () => {
        // A single roll of type 1 may lower values, so it waits in temps until saved. Other rolls
        // move up by at least 0.01 of the cap, are written at once and drop a waiting one. For
        // type 2 and num 10 the upper bound is 0.015 × 2 × 10 = 0.3.
        if (type === 1 && num === 1) fv.temps = rolled(fv, -0.02, 0.05);
        else Object.assign(fv, { jings: rolled(fv, 0.01, 0.015 * Number(type) * Number(num)), temps: {} });
      },
    ]),
    FABAO_SAVE_REQ: onTreasure((fv) => [
      Object.keys(fv.temps).length > 0 && [],
      () => Object.assign(fv, { jings: fv.temps, temps: {} }),
    ]),
    FABAO_CAST_REQ: casting,
    FABAO_CASTALL_REQ: casting,
    FABAO_RESONANCE_ACT_REQ: resonating,
    FABAO_RESONANCE_UP_REQ: resonating,
    // Asks whether the key exists and not for its value, because an open, empty position holds 0.
    FABAO_OPENFIGHTPOS_REQ: ({ fp }, { fps }, player) =>
      paying(player, !(Number(fp) in fps) && positionCost(Number(fp)), () => ({
        fps: Object.assign(fps, { [Number(fp)]: 0 }),
      })),
    // Overwrites whatever lies in the position, which must have been opened.
    FABAO_PUTON_REQ: ({ fid, fp }, { fps }) =>
      Number(fp) in fps ? { body: { fps: Object.assign(fps, { [Number(fp)]: fid }) } } : REFUSED,
    FABAO_TAKEOFF_REQ: ({ fp }, { fps }) =>
      fps[Number(fp)] ? { body: { fps: Object.assign(fps, { [Number(fp)]: 0 }) } } : REFUSED,
    FABAO_MOVE_REQ: ({ pos1, pos2 }, { fps }) => {
      const [from, to] = [Number(pos1), Number(pos2)];
      // The first position must hold a treasure; the second need only be open, so a move to an
      // empty one works.
      if (!fps[from] || !(to in fps)) return REFUSED;
      // The new pair is read in full before Object.assign writes it, so the swap needs no spare
      // variable: { 1: 1, 2: 0 } becomes { 1: 0, 2: 1 }.
      return { body: { fps: Object.assign(fps, { [from]: fps[to], [to]: fps[from] }) } };
    },
  },
  tables: { ...tables, tips_tips: { [TOO_LOW.state]: { value: '两件法宝的等级还不够' } } },
  texts,
  titles,
  groups: { release_fabao: ['fb_img_banner_jpg'], release_fbskill: ['fb_skill_1_png'] },
  pictures: {
    ...treasurePictures,
    fb_img_bg_jpg: { kind: 'backdrop', place: 'hall', tone: 'purple' },
    fb_img_forge_bg_jpg: { kind: 'backdrop', place: 'smithy' },
    fb_img_refine_bg_jpg: { kind: 'backdrop', tone: 'amber', place: 'cave' },
    fb_img_field_bg_jpg: { kind: 'backdrop', place: 'battlefield' },
    fb_img_banner_jpg: { icon: 'gourd', tone: 'purple', text: '万宝归阁' },
    fb_img_spark_png: { kind: 'item', icon: 'sparkles', tone: 'gold' },
    fb_img_link_png: { kind: 'item', icon: 'linked-rings', tone: 'gold' },
    fb_img_tier2_png: { kind: 'coin', icon: 'round-star', tone: 'red' },
    'fb_caption_todo*_png': {
      kind: 'caption',
      text: ['可激活', '可启灵', '可升星', '可升级'],
      size: [84, 28],
    },
    'fb_img_attr*_png': {
      kind: 'skill',
      icon: ['jian', 'shield', 'hearts', 'pierced-body', 'shield-reflect'],
      tone: ['orange', 'blue', 'red', 'purple', 'jade'],
    },
    ...entries({
      fb_btn_group_png: ['共鸣', 'linked-rings gold'],
      fb_btn_arrange_png: ['上阵', 'crossed-swords cyan'],
      fb_btn_refine_png: ['精炼', 'fire-bowl orange'],
      fb_btn_cast_png: ['铸造', 'anvil-impact amber'],
      fb_btn_shentong_png: ['神通', 'power-lightning purple'],
      fb_btn_bag_png: ['行囊', 'chest bronze'],
      fb_btn_explain_png: ['说明', 'scroll-unfurled paper'],
    }),
  },
  visits: [
    ['FaBaoPavilion'],
    ['FaBaoMain'],
    { open: ['FaBaoRefine'], within: ['FaBaoMain'] },
    { open: ['FaBaoCastView'], within: ['FaBaoMain'] },
    ['FaBaoCastTipView', 1, IRON, { i: IRON, c: 30 }],
    ['FaBaoSkill', { tid: 1 }],
    ['FaBaoBag', true],
    ['FaBaoGroup'],
    ['FaBaoGroupUp', 1],
    ['FaBaoEquipMain'],
  ],
});
