/*
 * Answers what a player does with his equipment: wearing, selling, strengthening, advancing,
 * engraving, attaching souls and setting runes. The pieces belong to the bag, while improvements
 * belong to the position, so they stay when the piece there changes. The level rows serve twice,
 * as prices for the replies and as served tables. A reply typically looks up the row of the next
 * level, pays through paying or the bag, and then raises the level. Worn pieces and improvements
 * add up to the player's attributes; souls go through empower instead.
 */
import { bagOf } from '@sandbox/Bag';
import {
  byId,
  costTexts,
  initTable,
  levels,
  numbered,
  pairsText,
  paying,
  REFUSED,
  range,
  SHORT,
} from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import {
  defineSandbox,
  type GuardedVisit,
  type Opening,
  onlyKept,
  type Player,
  type Reply,
} from '@sandbox/module';
import { runeClasses, runeGain, runeId, sampleItems } from '@sandbox/modules/common/common-items';
import { pieceAttributes, pieceRecord, pieceRows } from '@sandbox/pieces';
import { empower } from '@sandbox/standings';
import { EquipBtnState } from '@/common/bag/EquipBtnState';
import type { GridCell } from '@/common/bag/GridCell';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { toPair, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';

const { GONGJI, FANGYU, QIXUE, BAOJI, SHANBI, SPEED, CHUANTOU } = AttrId;

const id = itemIds('growth', 'Equipment');
const [IRON, JADE, KNIFE, SOUL, STAR] = [id(1), id(2), id(3), id(4), id(5)];
const items = sampleItems([
  [IRON, '淬火精铁', 4, 'metal-bar red', '千锤百炼，用以强化装备。'],
  [JADE, '进阶灵玉', 8, 'crystal-growth jade', '玉中灵气可令装备脱胎换骨，进阶所用。'],
  [KNIFE, '篆刻刀', 6, 'chisel amber', '刀锋极细，用以在装备上篆刻灵纹。'],
  [SOUL, '凝魂珠', 9, 'soul purple', '珠内封着一缕精魂，可附于装备。'],
  [STAR, '星魂砂', 12, 'falling-star gold', '附魂升星所用。'],
]);

const POSITIONS = range(1, 8);
/**
 * Keyed by the level to be reached: the step from 6 to 7 costs 7 IRON and 700 stone. There is no
 * row 61, which ends the strengthening at 60.
 */
const strengthening = levels(1, 60, (lv) => ({ cost: `${IRON}:${lv};${ItemIds.stone}:${lv * 100}` }));
/**
 * Two levels share a name, so 5 and 6 both take the third. strlv is the strengthening that the
 * position needs first: 1 for level 1, 5 for level 2 and 37 for level 10. ratio enlarges what
 * strengthening gives, up to double at level 10.
 */
const advancing = levels(1, 10, (lv) => ({
  des2: ['初锻', '精锻', '百炼', '通灵', '入圣'][Math.floor((lv - 1) / 2)],
  cost: `${JADE}:${lv * 3}`,
  strlv: lv * 4 - 3,
  ratio: lv / 10,
}));
/**
 * Reaching level 3 takes 60 experience, and each try at it costs 2 KNIFE.
 */
const engraving = levels(1, 20, (lv) => ({ upgradeexp: lv * 20, cost: `${KNIFE}:${Math.ceil(lv / 2)}` }));
const soulLevels = levels(1, 18, (lv) => {
  // Three levels make one star. Level 7 gives starlv 2 and soullv 1, and as the first level of a
  // new star it also asks for 2 STAR. Levels 1 to 3 have starlv 0, so none of them asks for STAR.
  const starlv = Math.floor((lv - 1) / 3);
  return {
    starlv,
    soullv: lv - starlv * 3,
    cost: `${SOUL}:${lv}`,
    ...(lv % 3 === 1 && starlv > 0 && { upstarneed: `${STAR}:${starlv}` }),
    // The first level is that of a soul not yet attached.
    values: `${pairsText({ 1: 1, 4: 0.2, 9: 5 }, lv - 1)};${pairsText({ 2: 1, 3: 1.5 }, starlv)}`,
  };
});
/**
 * The order counts: the soul table numbers these three within each position, so position 1 has ids
 * 1 to 3 and position 2 has 4 to 6.
 */
const soulKinds = [
  { protype: 9, des1: '装备属性', starprotype: 2, des2: '防御', openneed: '0,0' },
  { protype: 1, des1: '攻击', starprotype: 3, des2: '气血', openneed: '5,1' },
  { protype: 4, des1: '穿透', starprotype: 2, des2: '防御', openneed: '10,3' },
];

const GRADES = 3;
/**
 * Within a type the grades run upwards, which setBestRunes relies on when it takes the last match.
 * The highest grade has no next, and that is what stops both merging and upgrading.
 */
const runes = runeClasses.flatMap(([name, attribute, value], index) =>
  range(1, GRADES).map((lv) => ({
    id: runeId(index + 1, lv),
    name: `${name}${['符文', '灵符', '仙符'][lv - 1]}`,
    type: index + 1,
    lv,
    attribute: `${attribute}:${runeGain(value, lv)}`,
    ...(lv < GRADES && { next: runeId(index + 1, lv + 1) }),
  })),
);
/**
 * Takes an id as number or text. An empty slot's undefined becomes NaN, which equals no id, so the
 * result is undefined.
 */
const runeOf = (itemId: unknown) => runes.find((rune) => rune.id === Number(itemId));
/**
 * The first five types open at level 1, the later ones at 60. Used for the check in changeRunes
 * and for the served openlv, which must agree.
 */
const slotLevel = (type: number) => (type < 6 ? 1 : 60);

interface State {
  /**
   * Strengthening by position, from 1 to 8; a position without an entry counts as 0, here and in
   * advs.
   */
  stres: Record<number, number>;
  advs: Record<number, number>;
  /**
   * By the id of an engraving, four to a position, as numbered in engravingKinds. exp is what has
   * been gathered towards the next level.
   */
  egvs: Record<number, { id: number; lv: number; exp: number }>;
  /**
   * By the id of a soul, three to a position. A soul without an entry counts as level 1, not 0.
   */
  slvs: Record<number, { id: number; lv: number }>;
  /**
   * By position and then by rune type; the value is the item id of the rune in that slot.
   */
  runes: Record<number, Record<number, number>>;
  /**
   * Counts paid engravings over all positions together and so picks the next multiplier.
   */
  engravings: number;
}

/** What each level of strengthening and of advancing gives a position, and each of engraving an attribute. */
const parts = numbered(
  ['武器', '头冠', '衣袍', '腰带', '鞋履', '护腕', '玉佩', '戒指'].map((name, index) => ({
    name,
    strattr: { [index % 2 ? FANGYU : GONGJI]: 40, [QIXUE]: 400 },
    advattr: { [index % 2 ? SHANBI : BAOJI]: 20, [SPEED]: 5 },
  })),
);
const engraved: Readonly<Record<number, number>> = { [GONGJI]: 60, [FANGYU]: 50, [QIXUE]: 600, [BAOJI]: 30 };
/**
 * Gives each position four ids in a row: 1 to 4 for position 1, 29 to 32 for position 8. The step
 * of 4 must equal the number of entries in engraved, or ids of neighbouring positions would
 * collide. Object.keys lists whole-number keys in ascending order, so the attribute numbers decide
 * the sequence, not the order written above.
 */
const engravingKinds = POSITIONS.flatMap((pos) =>
  Object.keys(engraved).map((protype, index) => ({ id: pos * 4 - 3 + index, pos, protype: Number(protype) })),
);

/** What the positions give by their improvements, but for the souls. */
function improvements({ stres, advs, egvs, runes: set }: State): AttributeMap {
  const sum: AttributeMap = {};
  for (const pos of POSITIONS) {
    const { strattr, advattr } = parts[pos]!;
    const [strength, advance] = [stres[pos] ?? 0, advs[pos] ?? 0];
    // Advancing enlarges the gain of strengthening: strength 31 with advance 8 counts as 31 × 1.8
    // = 55.8 times strattr. With no advance the factor is just the strength.
    addAttr(sum, strattr, accMul(strength, 1 + (advancing[advance]?.ratio ?? 0)));
    addAttr(sum, advattr, advance);
    for (const rune of Object.values(set[pos] ?? {})) addAttr(sum, runeOf(rune)?.attribute);
  }
  // Walks all kinds rather than the player's entries, so an engraving never begun comes in with
  // level 0.
  for (const { id: egv, protype } of engravingKinds)
    addAttr(sum, { [protype]: engraved[protype]! }, egvs[egv]?.lv ?? 0);
  return sum;
}

const roleOf = (player: Player) => player.stateOf<{ l: number }>('avatar');
/**
 * Also tells equipment from other things in the bag: an item without a row yields undefined, which
 * sell and yesterday use as a filter.
 */
const rowOf = (piece: GridCell | undefined) => pieceRows[Number(piece?.tid)];

/** What a piece gives its wearer; it names shares in hundredths. */
export const gainsOf = (tid: number) =>
  pieceAttributes(tid).map(({ k, v }) => ({ k, v: k === CHUANTOU ? v / 100 : v }));

function putOn(uid: unknown, player: Player): Reply {
  const bag = bagOf(player);
  // Looks among unworn pieces only, so asking again for a piece already worn is refused.
  const piece = bag.grids.find((grid) => grid.uid === uid);
  if (!piece) return REFUSED;
  // Sought before the new piece goes on, or the search could find that one. Taking off the former
  // keeps one worn piece of a kind.
  const former = bag.worn.find((worn) => rowOf(worn)?.kind === rowOf(piece)?.kind);
  if (former) bag.takeOff(former);
  bag.putOn(piece);
  // Reports both pieces when one replaces another, as the worn state of each has changed.
  const meqs = [pieceRecord(piece, true), ...(former ? [pieceRecord(former)] : [])];
  return { body: { meqs }, pushes: bag.news() };
}

function sell(player: Player, isSold: (piece: GridCell, place: number) => boolean): Reply {
  const bag = bagOf(player);
  // place counts from 0 in the whole bag, other items included, because the filter runs over all
  // grids. Items without an equipment row can't be chosen.
  const sold = bag.grids.filter((grid, place) => rowOf(grid) && isSold(grid, place));
  if (!sold.length) return REFUSED;
  // Looks up each place anew, as the places seen by the filter may no longer hold once an earlier
  // piece has left.
  for (const piece of sold) bag.takeFrom(bag.grids.indexOf(piece), Number(piece.tid), 1);
  const v = sold.reduce((sum, piece) => sum + toPair(String(rowOf(piece)?.sell)).v, 0);
  return paying(player, '', () => ({ ob: [{ k: ItemIds.stone, v }] }));
}

/** Asks for each slot of a position which rune takes the place of the one in it. */
function changeRunes(
  state: State,
  player: Player,
  pos: number,
  change: (type: number, now: number | undefined) => number | undefined,
): Reply {
  // Works on a copy, so the state keeps its old slots unless something changes. A position without
  // runes starts as an empty object.
  const slots = { ...state.runes[pos] };
  // The filter does the work as well as the choosing: change may take runes from the bag, and it
  // is called just for slots that the player's level has opened. A falsy answer leaves the slot as
  // it was.
  const changed = range(1, runeClasses.length).filter((type) => {
    const rune = roleOf(player).l >= slotLevel(type) && change(type, slots[type]);
    if (rune) slots[type] = rune;
    return rune;
  });
  if (!changed.length) return SHORT;
  state.runes[pos] = slots;
  return { body: { uprune: { [pos]: slots } }, pushes: bagOf(player).news() };
}

const setBestRunes = (state: State, player: Player, pos: number) =>
  changeRunes(state, player, pos, (type, now) => {
    const bag = bagOf(player);
    const best = runes.filter((rune) => rune.type === type && bag.count(rune.id) > 0).pop();
    // An empty slot counts as grade 0, so any rune beats it. An equal grade is no reason to swap.
    if (!best || best.lv <= (runeOf(now)?.lv ?? 0)) return undefined;
    // The rune in the slot goes back to the bag as the better one leaves it, so none is lost.
    bag.give(now ? [{ k: now, v: 1 }] : []).pay([{ k: best.id, v: 1 }]);
    return best.id;
  });

/** Wears a piece at each position, all of them improved. */
function armed(state: State, player: Player): void {
  const bag = bagOf(player);
  for (const tid of [3009, 3002, 3003, 3004, 3005, 3006, 3007, 3008]) {
    // Several pieces may share a tid; the last of them is taken, and its uid is what putOn needs.
    const piece = bag.give([{ k: tid, v: 1 }]).grids.findLast((grid) => grid.tid === tid);
    if (piece) putOn(piece.uid, player);
  }
  for (const position of POSITIONS) {
    // Gives 31 to 38, and the line below 8 to odd positions and 7 to even ones. Advance 8 needs
    // strength 29 and 7 needs 25, so this agrees with the rule of the advance reply.
    state.stres[position] = 30 + position;
    state.advs[position] = 7 + (position % 2);
  }
}

/** A screen of a player who wears what he began with, and has improved his sword. */
const dressed = (...open: Opening): GuardedVisit<State> => ({
  open,
  given: (state, player) => {
    // filter makes a list of its own, so putOn can change the bag while the loop runs.
    for (const { uid } of bagOf(player).grids.filter(({ tid }) => tid === 3001 || tid === 3003))
      putOn(uid, player);
    state.stres[1] = 7;
    state.advs[1] = 1;
    // Part of the way to level 4, which needs 80: a single gain of 20 would make 70, a double one
    // reaches 90 and leaves 10.
    state.egvs[1] = { id: 1, lv: 3, exp: 50 };
    state.slvs[1] = { id: 1, lv: 6 };
    state.runes[1] = { 1: runeId(1, 2), 2: runeId(2, 1), 3: runeId(3, 1) };
  },
});

/** Equipment, its positions and their runes. The pieces themselves lie in the bag. */
export default defineSandbox<State>({
  supplies: `${IRON}:400;${JADE}:60;${KNIFE}:120;${SOUL}:120;${STAR}:6`,
  firstSupplies: `${IRON}:8;${KNIFE}:1`,
  state: () => ({ stres: {}, advs: {}, egvs: {}, slvs: {}, runes: {}, engravings: 0 }),
  attributes: (state, player) => [
    ...bagOf(player).worn.map(({ tid }) => gainsOf(Number(tid))),
    improvements(state),
  ],
  veteran: armed,
  // He wears what he has found or forged, a piece at each position, his runes are set, and those left over are sold.
  yesterday: (state, player) => {
    const bag = bagOf(player);
    if (!bag.worn.length) {
      bag.give([3002, 3004, 3005, 3006, 3008].map((k) => ({ k, v: 1 })));
      for (const { uid } of bag.grids.filter(rowOf)) putOn(uid, player);
      for (const position of POSITIONS) state.stres[position] = 10 + (position % 3);
    }
    // Must come before the payment below, which empties the bag of runes and would leave none to
    // set.
    for (const position of POSITIONS) setBestRunes(state, player, position);
    bag.pay(runes.map(({ id }) => ({ k: id, v: bag.count(id) })));
  },
  unsent: onlyKept('EquipmentModel.hrune', 'EquipmentModel.rm', 'EquipmentModel.ad'),
  replies: {
    // Engravings and souls go out as lists, since each entry carries its own id; the rest stay
    // keyed by position.
    EQUIP_LOAD_REQ: (_request, { stres, advs, runes, egvs, slvs }, player) => ({
      body: {
        evos: bagOf(player).pieces,
        stres,
        advs,
        runes,
        egvs: Object.values(egvs),
        slvs: Object.values(slvs),
      },
    }),
    EQUIP_PUTON_REQ: ({ uid }, _state, player) => putOn(uid, player),
    EQUIP_TAKEOFF_REQ: ({ uid }, _state, player) => {
      const bag = bagOf(player);
      const piece = bag.worn.find((worn) => worn.uid === uid);
      if (!piece) return REFUSED;
      bag.takeOff(piece);
      return { body: { meqs: [pieceRecord(piece)] }, pushes: bag.news() };
    },
    // Both the uid and the place must fit. ci counts from 1 while places count from 0, hence the
    // added one.
    EQUIP_SELL_REQ: ({ uid, ci }, _state, player) =>
      sell(player, (piece, place) => piece.uid === uid && place + 1 === ci),
    EQUIP_SELLALL_REQ: ({ qs, st }, _state, player) => {
      // qs lists qualities separated by commas, so the qualities are compared as text. With st
      // set, pieces whose record has a sid are kept.
      const qualities = String(qs).split(',');
      const isChosen = (piece: GridCell) => qualities.includes(String(rowOf(piece)?.quality));
      return sell(player, (piece) => isChosen(piece) && !(st && pieceRecord(piece).sid));
    },
    EQUIP_STRENGTH_REQ: ({ cid }, { stres }, player) => {
      const bag = bagOf(player);
      // Without a cid all positions are tried in turn, each paying for itself, and one that can't
      // pay doesn't stop those after it. With 10 IRON and enough stone, position 1 going from 6 to
      // 7 takes 7, and position 2 going from 2 to 3 takes the last 3.
      const risen = (cid ? [Number(cid)] : POSITIONS).filter((pos) => {
        const next = strengthening[(stres[pos] ?? 0) + 1];
        return next && bag.pay(toPairList(next.cost));
      });
      for (const pos of risen) stres[pos] = (stres[pos] ?? 0) + 1;
      return risen.length ? { body: { stres }, pushes: bag.news() } : SHORT;
    },
    EQUIP_ADVANCE_REQ: ({ pos }, { stres, advs }, player) => {
      const lv = (advs[Number(pos)] ?? 0) + 1;
      const next = advancing[lv];
      // Needs both a next row and enough strengthening: advance 3 asks for strength 9 and costs 9
      // JADE. Otherwise the cost is false or undefined and the level stays.
      const cost = next && (stres[Number(pos)] ?? 0) >= next.strlv && next.cost;
      return paying(player, cost, () => ({ advs: Object.assign(advs, { [Number(pos)]: lv }) }));
    },
    EQUIP_ENGRAVE_REQ: ({ eid }, state, player) => {
      // Creates the entry at the first request, even if the payment then fails; at level 0 it adds
      // nothing to the attributes.
      const egv = (state.egvs[Number(eid)] ??= { id: Number(eid), lv: 0, exp: 0 });
      const next = engraving[egv.lv + 1];
      return paying(player, next?.cost, () => {
        // The multipliers follow a fixed round of five. The counter moves inside the callback, so
        // only paid engravings advance it.
        const egt = [1, 2, 1, 1, 3][state.engravings++ % 5] ?? 1;
        const [exp, need] = [egv.exp + 20 * egt, Number(next?.upgradeexp)];
        // At most one level is gained at a time and the rest is carried over: level 3 with 50 and
        // a double gain has 90 of the 80 needed, so it becomes level 4 with 10.
        Object.assign(egv, exp < need ? { exp } : { lv: egv.lv + 1, exp: exp - need });
        return { egv, egt };
      });
    },
    EQUIP_SOUL_REQ: ({ eid }, { slvs }, player) => {
      // A first attachment leads to level 2, as level 1 stands for no soul. This is a new object,
      // so nothing in the state changes before payment.
      const slv = { id: Number(eid), lv: (slvs[Number(eid)]?.lv ?? 1) + 1 };
      const next = soulLevels[slv.lv];
      // Level 4 costs 4 SOUL and 1 STAR. Level 5 has no upstarneed, and the filter drops the gap
      // so that no stray separator remains.
      const cost = next && [next.cost, next.upstarneed].filter(Boolean).join(';');
      const reply = paying(player, cost, () => {
        slvs[slv.id] = slv;
        return { slv };
      });
      // A soul gives shares of other things, so that its power is only about this.
      return reply.state ? reply : { ...reply, pushes: { ...reply.pushes, ...empower(player, 300) } };
    },
    EQUIP_ONEUPRUNE_REQ: ({ pos }, state, player) => setBestRunes(state, player, Number(pos)),
    EQUIP_ONELVRUNE_REQ: ({ pos }, state, player) =>
      changeRunes(state, player, Number(pos), (_type, now = 0) => {
        // An empty slot comes in as 0, which is no rune, and so stays empty; a rune of the highest
        // grade has no next either.
        const next = runeOf(now)?.next;
        // Two from the bag and the one in the slot make three, the same rate as merging.
        return next && bagOf(player).pay([{ k: now, v: 2 }]) ? next : undefined;
      }),
    EQUIP_MERGERUNE_REQ: ({ tid, num }, _state, player) => {
      // A rune that can't rise gives k 0, and a num that is missing or not positive fails the test
      // below, so either way the cost is false. Asking for 2 costs 6 of the lower grade.
      const [k = 0, v] = [runeOf(tid)?.next, Number(num)];
      return paying(player, k > 0 && v > 0 && `${tid}:${v * 3}`, () => ({ ob: [{ k, v }] }));
    },
  },
  tables: {
    item_base: items.rows,
    equip_init: initTable({
      forgeSeverDate: 1,
      strengthenOpenLv: 6,
      advanceOpenLv: 12,
      engraveOpenLv: 15,
      soulOpenLv: 18,
      runeOpenLv: 20,
      engraveAttr: pairsText(engraved),
    }),
    equip_part: numbered(
      Object.values(parts).map(({ name, strattr, advattr }) => ({
        name,
        strattr: pairsText(strattr),
        advattr: pairsText(advattr),
      })),
    ),
    equip_attr: Object.fromEntries(
      Object.keys(pieceRows).map((tid) => {
        // Rounds up after adding a fifth: 101 becomes 121.2 and then 122.
        const tops = pieceAttributes(Number(tid)).map(({ k, v }) => `${k}:${Math.ceil(v * 1.2)}`);
        return [tid, { top: tops.join(';') }];
      }),
    ),
    equip_skill: { 1: { name: '灵光护体', desc: '受到致命一击时，有一成机会留下一线生机。' } },
    equip_strpro: strengthening,
    equip_advpro: advancing,
    equip_engravepro: engraving,
    equip_engravekind: numbered(engravingKinds),
    equip_soulupgrade: soulLevels,
    equip_soulpro: numbered(
      POSITIONS.flatMap((pos) => soulKinds.map((kind, index) => ({ id: pos * 3 - 2 + index, pos, ...kind }))),
    ),
    equip_soultype: numbered([GONGJI, FANGYU, QIXUE, CHUANTOU].map((attr) => ({ attr }))),
    equip_rune: byId(runes),
    equip_runetype: numbered(
      runeClasses.map(([name], index) => ({ type: index + 1, name, openlv: slotLevel(index + 1) })),
    ),
  },
  texts: {
    1011: '已满级',
    1552: '品质：{0}',
    1558: '{0} +{1}',
    1567: '{0} +{1} <font color="0x4c773a">进阶加成 +{2}</font>',
    6089: '装备详情',
    6090: '上限 {0}',
    6092: '穿戴',
    6093: '卸下',
    6094: '行囊已满，无处可放',
    6095: '已卸下',
    6096: '已穿戴',
    6170: '{0} +{1}',
    10241: '{0}',
    10242: '{0}级',
    10243: '{0}',
    10254: '未解锁',
    10255: '下一级：+{0}',
    10256: '升至{0}星：{1}',
    10257: '已圆满：{0}',
    10258: '强化至{0}级、进阶至{1}阶后解锁',
    10263: '+{0}',
    10264: '{0}星{1}级',
    10284: '{0} +{1}',
    10293: '+{0}',
    10299: '+{0}',
    10300: '{0}',
    10302: '境界达到{0}后开启',
    10345: '<font color="0x833f03">【{0}】</font>{1}',
    10472: '{0} +{1} <font size="22" color="0x4c773a">+{2}</font>',
    12159: '战力：{0}',
    14362: '三枚相同的符文，合成一枚更高品的',
    14368: '{0} +{1}',
    14376: '符文已镶嵌',
    14378: '已到上限',
    14379: '至少合成一枚',
    14381: '符文不足',
    14382: '符文已升级',
    ...costTexts(14386, 14385),
    14543: '{0}　{1} +{2}',
  },
  titles: { eq_fonts_title_png: '强化', zd_fonts_wanm_png: '完美' },
  pictures: {
    eq_img_bg_jpg: { kind: 'backdrop', place: 'hall', tone: 'bronze' },
    ...items.pictures,
    'eq_img_part*_png': {
      kind: 'hero',
      icon: [
        'rune-sword',
        'jade-crown',
        'cape',
        'belt-armor',
        'cloud-boot',
        'gauntlet',
        'gem-pendant',
        'diamond-ring',
      ],
      // Those of what is worn there; swords differ, so theirs is of plain steel.
      tone: ['gray', 'jade', 'jade', 'paper', 'mint', 'purple', 'rose', 'gold'],
    },
    qhjjAct: { motion: 'burst', tone: 'gold', size: [130, 140] },
    equipJkAct: { motion: 'burst', tone: 'purple', size: [130, 140] },
    qhjjzb_mc_xlz: { motion: 'burst', tone: 'gold', size: [84, 100] },
    qhjjzb_mc_gy_0001_png: { kind: 'shine', tone: 'gold' },
    fmjjzb_mc_gy_0001_png: { kind: 'shine', tone: 'purple' },
  },
  visits: [
    dressed('SealCuttingMainView'),
    dressed('SealCuttingMainView', ViewConst.EquipmentAdvView),
    dressed('SealCuttingMainView', ViewConst.SealCutView),
    dressed('SealCuttingMainView', ViewConst.AttachSoulView),
    dressed('SealCuttingMainView', ViewConst.EquipmentRuneView),
    ['EquipmentHcView'],
    dressed('PackView'),
    dressed('EquipmentDetail', EquipBtnState.DOWN, { uid: 'e1' }),
    ['EquipmentDetail', EquipBtnState.UP, { uid: 'e3', cid: 33 }],
    ['EquipmentTip', { tid: 3007, uuid: 'e3', position: 7, avos: [] }],
  ],
});
