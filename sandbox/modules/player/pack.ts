/*
 * Keeps a player's bag and answers the requests to load it, to use, open or sell what lies in it,
 * to enlarge it and to sort it. Requests that spend something share one path: look up the row,
 * refuse what can't be done, take the price with `takeFrom` or `pay`, and send what `news` reports
 * as pushes. Uses are counted by item, and from these counts come both the limits of pills and the
 * attributes that last. `veteran` and `yesterday` reshape the same state for a player who has come
 * further.
 */
import { entries } from '@sandbox/art/look';
import { Bag, putInOrder } from '@sandbox/Bag';
import { isOfArea, itemIds } from '@sandbox/itemIds';
import { isNewcomer, levelOf, stonesAt } from '@sandbox/levelOf';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import items from '@sandbox/modules/common/common-items';
import { satFor } from '@sandbox/modules/player/avatar';
import { lookOfQuality } from '@sandbox/qualities';
import { DataIdKind } from '@/common/config/DataIdKind';
import { EffectType } from '@/common/config/EffectType';
import type { CapRow, ItemRow } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { addAttr } from '@/framework/helpers/attributes';
import { type ItemPair, toPair, toPairList } from '@/framework/helpers/rewards';

/** What brings more to who has come further: cultivation, and stones. */
const INSIGHT = 1620;
/**
 * What it holds isn't read from its row: using it adds stones by the player's level. `veteran`
 * leaves it out of the stacks it fills.
 */
export const PURSE = 1621;

/**
 * Rows by level of the bag, from 1. `initnum` is the number of grids at that level, and `cost` the
 * price of one grid on the way to the next. Beyond the last level there is no row, hence the
 * `undefined` in the type. `veteran` takes the number of rows as the last level, so the levels
 * mustn't have gaps.
 */
const sizes = items.tables!.item_cap as unknown as Record<number, CapRow | undefined>;

const UNKNOWN = 400;
const NOT_ENOUGH = 401;
const TOO_SOON = 409;
/**
 * Also the key of the tip in `tips_tips` below, so that the refusal has a text to show.
 */
const NO_EFFECT = 416;

/** How many of each thing the veteran has: a grid holds more, so what he gains goes to the rest. */
const STACK = 999;
/**
 * In seconds: `sort` multiplies it for the comparison with the clock, but sends it as it is.
 */
const REST = 5;
/**
 * A `selltype` of this value pays in gold; any other that isn't empty or zero pays in stones.
 */
const FOR_GOLD = 2;

/** What makes him grow he has used the day before, but for a few steps today in a third of the ways. */
const LEFT_OVER = [
  ['Sword', 24],
  ['Circle', 80],
  ['Child', 90],
  ['Spirit', 60],
  ['Acupoint', 60],
] as const;

interface State {
  bag: Bag;
  level: number;
  /** The grids bought at this level. */
  bought: number;
  /** How often each item was used, and how often the limit of a quality of pills was raised. */
  uses: Record<number, number>;
  /**
   * Here `k` is a quality, not an item, and `v` says how often its limit was raised.
   */
  eps: ItemPair[];
  /** When the bag and the ring were sorted last. */
  sorted: Record<'grids' | 'ring', number>;
}

/** What a new disciple is given. The sword and the dress keep their places while he takes his first pills. */
const gifts = toPairList('3001:1;3003:1;1001:3;1101:5;1401:1;1009:2');

/** A bit of everything, for who has played for a while. */
const gathered = [
  ...[1001, 1002, 1003, 1005, 1007, 1101, 1102, 1104, 1107, 1201, 1203, 1205, 1301, 1303],
  ...[1006, 1010, 1011, 1205, 1306, 1401, 1403, 1411, 1502, 1504, 1602, 1605, 1607, 1610],
  ...[1612, 1613, 1615, 1616, 3001, 3003, 3007, 3009, ItemIds.RENAME],
  ...[8201, 8202, 8203, 8204, 8205, 8206, 8207],
].map((k, index): ItemPair => ({ k, v: k > 3000 && k < 4000 ? 1 : ((index * 37) % 90) + 3 }));
/** Enough to pass the next tribulations for certain. */
const pills = toPairList('1009:20');

/** The effects of what adds to an attribute for good. */
export const GROWING: readonly number[] = [EffectType.MEDICINE, EffectType.SPECIALDAN, EffectType.WINE];

/** What any module says of its thing. */
const rowOf = ({ tables }: Pick<Player, 'tables'>, itemId: number) =>
  tables.item_base?.[itemId] as Partial<ItemRow> | undefined;
/**
 * Fits only rows whose `param` is a list of pairs. Elsewhere `param` means something else: an
 * attribute for what is in `GROWING`, a number for `INSIGHT`.
 */
const content = (row?: Partial<ItemRow>) => toPairList(row?.param);
const usesOf = (uses: State['uses']) => Object.entries(uses).map(([k, v]) => ({ k: Number(k), v }));
/**
 * Makes new pairs and leaves the given ones alone: 1002:5 taken 3 times gives 1002:15.
 */
const times = (pairs: readonly ItemPair[], count: number) => pairs.map(({ k, v }) => ({ k, v: v * count }));

/**
 * The grids and the ring each have their own time of rest, so sorting one doesn't hold up the
 * other.
 */
function sort(state: State, part: 'grids' | 'ring', player: Player): Reply {
  // The times begin at 0, so the first sort passes. A refused one returns before the time is set
  // and doesn't prolong the wait.
  if (Date.now() < state.sorted[part] + REST * 1000) return { state: TOO_SOON };
  state.sorted[part] = Date.now();
  return { body: { cs: putInOrder(state.bag[part], player), cd: REST } };
}

/** How many more of a pill or wine have an effect; of other things any number has. */
export function usesLeft(
  itemId: number,
  { uses, eps }: Pick<State, 'uses' | 'eps'>,
  player: Pick<Player, 'tables'>,
): number {
  // An item without a row has no `effecttype`, finds no entry in `limits`, and so counts as
  // unlimited.
  const { effecttype, quality = 0 } = rowOf(player, itemId) ?? {};
  const { avatar_danexpand: qualities, avatar_special: special, avatar_init: settings } = player.tables;
  const { limit, addnum } = qualities?.[Number(quality)] ?? {};
  const raised = eps.find(({ k }) => k === Number(quality))?.v ?? 0;
  // All three limits are worked out, but only the one of the item's own effect is read. The others
  // may well be NaN by then, which does no harm.
  const limits: Readonly<Record<number, unknown>> = {
    [EffectType.MEDICINE]: Number(limit) + raised * Number(addnum),
    [EffectType.SPECIALDAN]: special?.[itemId]?.limit,
    [EffectType.WINE]: settings?.jiulimit?.value,
  };
  // With a limit of 10, raised 3 times by 2, and 4 used, 10 + 6 - 4 = 12 are left. `||` turns NaN
  // and 0 alike into no limit, and infinity less any count stays infinity.
  return (Number(limits[Number(effecttype)]) || Number.POSITIVE_INFINITY) - (uses[itemId] ?? 0);
}

/** Leaves a small bag with room in it, behind which there are grids for sale. */
function unpack(state: State): void {
  // Keeps the first 45 grids and drops those behind them, with whatever they hold.
  state.bag.grids.splice(45);
  // Level and count have to go back together, since the grids for sale are reckoned from both.
  Object.assign(state, { level: 1, bought: 0 });
}

/** The bag: what a player can use, open, sell and sort. */
export default defineSandbox<State>({
  // The bag is handed a function for the state of `avatar`, so that state is looked up when the
  // bag needs it, not while this one is still being made.
  state: (player) => {
    const bag = new Bag(() => player.stateOf('avatar')).give(
      isNewcomer(player) ? gifts : [...gathered, ...pills],
    );
    // The result is dropped: what a player starts with is no change to tell him of.
    bag.news();
    return { bag, level: 1, bought: 0, uses: {}, eps: [], sorted: { grids: 0, ring: 0 } };
  },
  veteran: (state, { tables }) => {
    // Fills each kind up to 999, or to its `maxnumber` if that is lower: with a maximum of 50 and
    // 3 in the bag, 47 are added.
    const stacks = Object.entries(tables.item_base ?? {})
      // A treasure map is of one place, which only the dungeon that it lies in knows; what grows with him he has to earn.
      .filter(([, { effecttype }]) => Number(effecttype) !== EffectType.MAP)
      .filter(([id]) => ![INSIGHT, PURSE].includes(Number(id)))
      .filter(([, { type = DataIdKind.ITEM }]) => Number(type) === DataIdKind.ITEM)
      .map(([id, { maxnumber = STACK }]) => ({
        k: Number(id),
        v: Math.min(STACK, Number(maxnumber)) - state.bag.count(Number(id)),
      }));
    // Of what already reaches its limit the difference is zero or negative, and must not be given.
    state.bag.give(stacks.filter(({ v }) => v > 0)).news();
    // At the last level there is no next row, so no more grids can be bought.
    state.level = Object.keys(sizes).length;
    state.bought = state.bag.grids.length;
  },
  yesterday: ({ bag }) => {
    // Has to come before the stocking, or the leftovers would be used up as well.
    bag.useUp((itemId) => isOfArea('growth', itemId));
    bag.stock(LEFT_OVER.map(([way, v]) => ({ k: itemIds('growth', way)(1), v })));
  },
  // Nothing is stored for these attributes: they follow from `uses` each time. An item in
  // `GROWING` adds its `param` with its count, and others add an empty list, which `flatMap`
  // drops.
  attributes: ({ uses }, player) =>
    Object.entries(uses).flatMap(([id, count]) => {
      const { effecttype, param } = rowOf(player, Number(id)) ?? {};
      return GROWING.includes(Number(effecttype)) ? [addAttr({}, String(param), count)] : [];
    }),
  unsent: Object.fromEntries(
    ['clickDetail', 'isWarehouse', 'widx', 'mfaBaoStarInfo'].map((key) => [
      `GridCell.${key}`,
      'lists add it for their cells',
    ]),
  ),
  replies: {
    ITEM_LOAD_DATA_REQ: (_request, { bag, level, bought, uses, eps }) => {
      const { held: item, grids: cs, maps: tvos } = bag;
      return { body: { item, cs, tvos, clv: level, cn: bought, uses: usesOf(uses), eps } };
    },
    // The checks that change nothing come first. `takeFrom` is the last of them because it removes
    // the items when it succeeds.
    ITEM_BACKPACK_USE_REQ: ({ useId, useNum, ci }, state, player) => {
      const { bag, uses } = state;
      const [itemId, count] = [Number(useId), Number(useNum)];
      const row = rowOf(player, itemId);
      if (!row?.canuse) return { state: UNKNOWN };
      // Asking for more than is left is refused as a whole: with 2 left, a request for 3 uses
      // none.
      if (count > usesLeft(itemId, state, player)) return { state: NO_EFFECT };
      // `ci` counts grids from 1, the bag from 0.
      if (!bag.takeFrom(Number(ci) - 1, itemId, count)) return { state: NOT_ENOUGH };
      const { effecttype, param } = row;
      // What one piece holds; `times` multiplies it below. Other usable things bring no items, but
      // are still counted.
      const contents = effecttype === EffectType.PACKAGE ? content(row) : [];
      if (itemId === INSIGHT) contents.push({ k: ItemIds.exp, v: satFor(Number(param), player) });
      if (itemId === PURSE) contents.push({ k: ItemIds.stone, v: stonesAt(levelOf(player)) });
      const gains = times(contents, count);
      // Counts only after the items are gone. This number lowers `usesLeft` and raises
      // `attributes`.
      uses[itemId] = (uses[itemId] ?? 0) + count;
      // `uses` carries the new total of this one item, not the number just used, which is `un`.
      const body = { un: count, o: gains, uses: [{ k: itemId, v: uses[itemId] }] };
      return { body, pushes: bag.give(gains).news() };
    },
    ITEM_BACKPACK_SELBAG_REQ: ({ itemId, num, ci, sel }, { bag }, player) => {
      // `sel` counts from 1, so 2 picks the second pair. A choice outside the list gives undefined
      // and is refused before anything is taken.
      const chosen = content(rowOf(player, Number(itemId)))[Number(sel) - 1];
      if (!chosen) return { state: UNKNOWN };
      if (!bag.takeFrom(Number(ci) - 1, Number(itemId), Number(num))) return { state: NOT_ENOUGH };
      const gains = times([chosen], Number(num));
      return { body: { o: gains }, pushes: bag.give(gains).news() };
    },
    ITEM_BACKPACKSELL_REQ: ({ itemId, num, ci }, { bag }, player) => {
      const { sell, selltype } = rowOf(player, Number(itemId)) ?? {};
      // A missing price becomes NaN and a price of 0 is falsy, so neither can be sold.
      if (!Number(sell) || !selltype) return { state: UNKNOWN };
      if (!bag.takeFrom(Number(ci) - 1, Number(itemId), Number(num))) return { state: NOT_ENOUGH };
      const currency = selltype === FOR_GOLD ? ItemIds.gold : ItemIds.stone;
      const gains = [{ k: currency, v: Number(sell) * Number(num) }];
      return { body: { o: gains }, pushes: bag.give(gains).news() };
    },
    ITEM_BACKPACK_CAPUP_REQ: ({ capNum }, state) => {
      const [size, next] = [sizes[state.level], sizes[state.level + 1]];
      if (!size || !next) return { state: UNKNOWN };
      // Grids left on the way to the next level: with 50 now, 60 at the next and 4 bought, 6 are
      // for sale.
      const forSale = next.initnum - size.initnum - state.bought;
      const grids = Number(capNum);
      // Written as a negation so that NaN is refused too, as every comparison with it is false.
      if (!(grids > 0 && grids <= forSale)) return { state: UNKNOWN };
      if (!state.bag.pay(times([toPair(size.cost)], grids))) return { state: NOT_ENOUGH };
      // Buying the last grid for sale moves to the next level and starts the count at 0; `bought`
      // thus stays below the step between two levels. In the example, 6 more reach the next level,
      // while 5 leave `bought` at 9.
      const isFull = grids === forSale;
      state.level += isFull ? 1 : 0;
      state.bought = isFull ? 0 : state.bought + grids;
      return { body: { clv: state.level, cn: state.bought }, pushes: state.bag.news() };
    },
    ITEM_BACKPACKZL_REQ: (_request, state, player) => sort(state, 'grids', player),
    RING_LOAD_REQ: (_request, { bag }) => {
      // Keyed by `tid`, so places with the same one share an entry.
      const is = Object.fromEntries(bag.ring.map(({ tid }) => [tid, bag.count(Number(tid))]));
      return { body: { cs: bag.ring, is } };
    },
    RING_ZL_REQ: (_request, state, player) => sort(state, 'ring', player),
  },
  tables: { tips_tips: { [NO_EFFECT]: { value: '药力已到极限，再服无益' } } },
  texts: {
    100: '你已有门派，不可另投他处',
    259: '藏宝之处：{0}',
    455: '你已拜入 <font color="0x8fd0b6">{0}</font>',
    713: '已满星',
    1652: '合成',
    1653: '碎片不足，尚不能合成',
    3102: '出售装备',
    3104: '出售',
    ...Object.fromEntries(
      [...'凡灵玄地天仙'].flatMap((rank, step) =>
        [...'下中上'].map((part, index) => {
          // Six ranks of three parts give qualities 1 to 18 and texts 3105 to 3122. For 玄 (step 2)
          // and 中 (index 1) that is quality 8 and text 3112.
          const { onPaper } = lookOfQuality(step * 3 + index + 1);
          return [3105 + step * 3 + index, `<font color="0x${onPaper}">${rank}阶${part}品</font>`];
        }),
      ),
    ),
    3123: '点选品质，该品质的装备将一并出售',
    3124: '全选',
    3125: '共 <font color="0x4c773a">{0}</font> 件',
    3126: '可得{0} <font color="0x4c773a">{1}</font>',
    3128: '使用',
    3130: '每扩一格需 {0} ×{1}',
    3131: '此行囊还可扩充 <font color="0x4c773a">{0}</font> 格',
    3132: '拥有{0} {1} 个',
    3133: '输入数量',
    3134: '清除',
    3140: '保留带技能的装备',
    3142: '行囊扩充了 {0} 格',
    3147: '境界不足，尚不能使用',
    3148: '行囊已是最大',
    3305: '已使用{0}',
    3307: '此法已经学会，无需再用',
    6097: '确定出售 <font color="0x833f03">{0}</font>？<br/>可得 <font color="0x4c773a">{1}</font>',
    6104: '没有可出售的装备',
    6122: '这件行囊要用别的东西来扩充',
    6123: '确定出售 {0} 件装备？<br/>可得 <font color="0x4c773a">{1}</font>',
    9087: '{0} +{1}',
    9114: '手中的钓竿更好',
    9261: '这张图上画的是{0}',
    9263: '眼下还有一处宝藏没有挖完，确定换成这一处？',
    10548: '符文戒',
    10549:
      '行囊装得下百物，符文则收在符文戒中。<br/>点一下物品，可使用、出售或存入私库。<br/>格子不够时，点带加号的格子扩充。',
    11642: '暂无',
    12157: '获取途径',
    12158: '境界达到{0}后可用',
    12677: '存入私库',
    12972: '查看',
  },
  titles: {
    bb_fonts_title_png: '行囊',
  },
  pictures: {
    bb_img_bg_jpg: { kind: 'backdrop', place: 'hall' },
    ...entries({
      bb_btn_sx_png: ['属性', 'skills gold'],
      bb_btn_yg_png: ['衣阁', 'hanfu pink'],
      bb_btn_kw_png: ['强化', 'anvil-impact cyan'],
      bb_btn_jm_png: ['经脉', 'psychic-waves mint'],
      bb_btn_xm_png: ['心魔', 'oni red'],
      bb_btn_lt_png: ['灵体', 'aura purple'],
    }),
    'bb_img_dj*_png': {
      icon: ['jian', 'jade-crown', 'robe', 'belt', 'cloud-boot', 'bracer', 'gem-necklace', 'ring'],
      tone: 'paper',
    },

    // Without line work in its corners, since grids lie there.
    com_panel_bag_png: { kind: 'panel', size: [140, 140] },
    com_row_grid_png: { kind: 'row', size: [100, 100] },
  },
  visits: [
    ['PackView'],
    { open: ['PackView'], given: unpack, opensMore: true },
    { open: ['ItemConsume', { i: 1011, c: 55 }, 16, null, false, true], given: unpack },
    ['ItemDetail', 1011],
    ['PackStorage'],
    ['PackSale'],
    ['ChooseItemView', { i: 1615, c: 12 }, 30],
    {
      open: ['Caculator', { selecteNum: 3 }],
      idle: { BaseButton10: 'another zero behind a zero changes no number' },
    },
  ],
});
