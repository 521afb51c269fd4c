/*
 * Runs the Christmas event: a dice board, a tree that grows with ornaments, gifts, tasks and a
 * shop. The same constants and rows feed both the tables and the handlers, so what is listed and
 * what is charged stay in step. The request handlers pass the player to roll, dress or buyGift or
 * do their checks inline, change the state kept under ID, and reply through give. Dice and
 * ornaments come from tasks and gifts, and socks from the board and level rewards are spent in the
 * shop.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents } from '@sandbox/events';
import { initTable, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import type { Body, Opening, Player, Reply, Row } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { toPairList } from '@/framework/helpers/rewards';

const ID = ActivityIds.Christmas;
const { gold } = ItemIds;
const own = itemIds('festival', 'Christmas');
const [DIE, BELL, STAR, SOCK] = [own(1), own(2), own(3), own(4)];
const items = sampleItems(
  [
    [DIE, '圣诞骰子', 6, 'perspective-dice-six-faces-five red', '可在圣诞棋盘上掷一次。'],
    [BELL, '金铃铛', 6, 'ringing-bell gold', '装扮圣诞树，成长 10。'],
    [STAR, '许愿星', 9, 'polar-star cyan', '装扮圣诞树，成长 50。'],
    [SOCK, '圣诞袜', 6, 'socks red', '可在圣诞商店兑换好物。'],
  ],
  `圣诞:${ID}`,
);

const CELLS = 38;
/**
 * The number after each ornament is the growth it adds, not an amount. The order decides which one
 * dress uses first.
 */
const ORNAMENTS = `${BELL}:10;${STAR}:50`;
const DIE_PRICE = `${gold}:20`;
const TREASURE = `1010:1;${SOCK}:30`;
const TOP_LEVEL = 10;
/** The cells that send the token on or back. */
const MOVES: Readonly<Record<number, number>> = { 4: -2, 9: 3, 16: -3, 21: 2, 27: -1, 33: 2 };
/** The die comes up in this order, so that the first rolls cross the start and go back. */
const THROWS = [4, 2, 5, 1, 6, 3];

/**
 * Keys, id and index start at 1 in the order of the list. The row is spread last, so a row with
 * its own id or index would override these.
 */
const numbered = <Entry extends Row>(all: Entry[]) =>
  Object.fromEntries(all.map((row, place) => [place + 1, { id: place + 1, index: place + 1, ...row }]));
/**
 * Socks grow with the need: level 6 brings 60, together with one 1007.
 */
const levels = (needs: number[], rankregion: string) =>
  numbered(needs.map((needlevel) => ({ needlevel, rankregion, reward: `${SOCK}:${needlevel * 10};1007:1` })));
/**
 * The growth needed to leave a level, not a running total: 100 for level 1, 300 for level 3.
 */
const expOf = (level: number) => level * 100;

const board = numbered(
  Array.from({ length: CELLS }, (_, place) => {
    // A cell in MOVES becomes type 3 (forward) or 4 (back), with the distance as a positive param.
    // Of the others, every third place is empty and the rest hold a prize picked by place modulo
    // 4: cell 2 has place 1 and gives two bells.
    const [cell, move] = [{ chessid: 1, cellid: place + 1 }, MOVES[place + 1]];
    if (move) return { ...cell, type: move > 0 ? 3 : 4, param: String(Math.abs(move)) };
    return place % 3
      ? { ...cell, type: 2, param: [`${SOCK}:5`, `${BELL}:2`, `${STAR}:1`, '1002:3'][place % 4] }
      : { ...cell, type: 1, param: '' };
  }),
);
const rewards = [levels([1, 3, 6, 10], '圣诞树达到{0}级'), levels([1, 2, 5], '绕行棋盘 {0} 圈')] as const;
/**
 * Type 1 is bought with gold. Type 2 has no cost and is given only through paid, which finds it by
 * its key 2, so the order must hold.
 */
const gifts = numbered([
  { name: '铃铛礼包', type: 1, cost: `${gold}:60`, recharge: 0, limit: 2, reward: `${BELL}:10;${DIE}:2` },
  { name: '圣诞豪礼', type: 2, cost: '', recharge: own(9), limit: 1, reward: `${STAR}:10;${DIE}:20;1010:1` },
]);
const tasks = numbered([
  { mode: 1, count: 1, txt2: '登录 {0} 天', point: `${DIE}:2`, connect: 0 },
  { mode: 3, count: 3, txt2: '论剑 {0} 场', point: `${BELL}:5`, connect: ViewMapingIndex.ArenaView },
  { mode: 570, count: 3600, txt2: '在线 {0} 分钟', point: `${STAR}:1`, connect: 0 },
]);
const shop = numbered([
  { reward: '1007:1', dedicate: `${SOCK}:20`, num: 3 },
  { reward: '1206:1', dedicate: `${SOCK}:120`, num: 2 },
  { reward: '1011:1', dedicate: `${SOCK}:600`, num: 1 },
]);

/**
 * exp is the whole growth of the tree and te the part within level tl. pos is the cell, cc the
 * laps, and md the cells whose prize was taken in this lap. ab, ae and ar hold bought gifts, shop
 * purchases and claimed rewards. Starting at cell 36 lets the first throw of 4 cross the end.
 */
const first = {
  ...{ exp: 40, te: 40, tl: 1, ot: 600, cid: 1, pos: 36, cc: 0, pt: 1, rolls: 0, md: [] as number[] },
  ae: {} as Record<number, number>,
  ab: {} as Record<number, number>,
  ar: {} as Record<number, number[]>,
  miss: [1, 1, 150].map((p, place) => ({ id: place + 1, t: place + 1, p, f: Number(place === 0), g: 0 })),
};

const stateOf = (player: Player) => eventState<typeof first>(player, ID);
const pay = (player: Player, price: string) => bagOf(player).pay(toPairList(price));

/**
 * Adds the reward to the bag and sends its news as pushes. ob is put in the body only when there
 * is something to show.
 */
function give(player: Player, reward: string, body: Body): Reply {
  const ob = toPairList(reward);
  return { body: { ...body, ...(ob.length && { ob }) }, pushes: bagOf(player).give(ob).news() };
}

function roll(player: Player): Reply {
  const state = stateOf(player);
  // The die is paid before rolls advances, so a refused roll does not use up a throw.
  if (!pay(player, `${DIE}:1`)) return REFUSED;
  const [won, rts]: [string[], number[]] = [[], []];
  state.pt = THROWS[state.rolls++ % THROWS.length]!;
  // The first pass moves by the throw, and later ones by the jump of the cell reached. No jump
  // lands on another jump cell, so the loop ends after two passes at most; a new entry in MOVES
  // must not form a cycle or lead below cell 1.
  for (let move: number | undefined = state.pt; move; move = MOVES[state.pos]) {
    state.pos += move;
    // Cell 38 itself is still on the board. From 36 a throw of 4 gives 40, which becomes cell 2
    // with one more lap, the treasure, and an empty md so that prizes can be won again.
    if (state.pos > CELLS) {
      Object.assign(state, { pos: state.pos - CELLS, cc: state.cc + 1, md: [] });
      won.push(TREASURE);
    }
    // Each stop is recorded, after wrapping. A throw of 2 from cell 2 reaches 4 and is sent back,
    // so rts is [4, 2].
    rts.push(state.pos);
  }
  const { pos, pt, cc, md } = state;
  // Only the cell where the token comes to rest gives a prize, once a lap.
  if (board[pos]?.type === 2 && !md.includes(pos)) {
    md.push(pos);
    won.push(String(board[pos].param));
  }
  return give(player, won.join(';'), { pos, pt, cc, md, rts });
}

/** Hangs one ornament, the plainest first. */
function dress(player: Player): Reply {
  const [state, bag] = [stateOf(player), bagOf(player)];
  // At the top level te stops at its full 1000, and further ornaments are refused rather than used
  // up.
  const isFull = state.tl === TOP_LEVEL && state.te >= expOf(state.tl);
  const ornament = toPairList(ORNAMENTS).find(({ k }) => bag.count(k) > 0);
  if (isFull || !ornament) return REFUSED;
  bag.pay([{ k: ornament.k, v: 1 }]);
  state.exp += ornament.v;
  state.te += ornament.v;
  // The level is read for its cost before it is raised. At level 1, te 60 plus a star's 50 makes
  // 110, which leaves level 2 with te 10.
  while (state.tl < TOP_LEVEL && state.te >= expOf(state.tl)) state.te -= expOf(state.tl++);
  // Matters only at the top level, where the loop no longer takes the excess away. exp is not
  // capped.
  state.te = Math.min(state.te, expOf(state.tl));
  return give(player, '', { exp: state.exp, te: state.te, tl: state.tl });
}

function buyGift(player: Player, index: number, isPaid = false): Reply {
  const [{ ab }, gift] = [stateOf(player), gifts[index]];
  // The limit is checked before payment. A paid gift skips the cost, while an unpaid request for a
  // type other than 1 is refused without touching the bag.
  if (!gift || (ab[index] ?? 0) >= gift.limit || !(isPaid || (gift.type === 1 && pay(player, gift.cost))))
    return REFUSED;
  ab[index] = (ab[index] ?? 0) + 1;
  return give(player, gift.reward, { ab });
}

const settings = {
  dressUp: ORNAMENTS,
  diceItem: `${DIE}`,
  cost: DIE_PRICE,
  endTreasure: TREASURE,
  exchangeId: `${SOCK}`,
};
const banner = { kind: 'banner', place: 'winter', size: [720, 272] } as const;

export default defineSandbox({
  tables: {
    ...runEvents({ [ID]: { icon: 'santa-hat red', atmp: { name: '仙缘圣诞' }, state: first } }),
    item_base: items.rows,
    sandbox_product: { [own(9)]: { id: own(9), name: '圣诞豪礼', price: 30, money: 30 } },
    christmas_init: initTable(settings),
    christmas_button: numbered(
      ['圣树', '棋盘', '礼包', '任务', '商店'].map((name, place) => ({
        name,
        img: `xysd_tab${place + 1}_png`,
      })),
    ),
    christmas_tree: numbered(
      Array.from({ length: TOP_LEVEL }, (_, place) => ({ level: place + 1, exp: expOf(place + 1) })),
    ),
    christmas_treereward: rewards[0],
    christmas_chessreward: rewards[1],
    christmas_chessboard: board,
    christmas_gift: gifts,
    christmas_task: tasks,
    christmas_shop: shop,
  },
  supplies: `${DIE}:5;${BELL}:12;${STAR}:2;${SOCK}:40`,
  replies: {
    ACT_CHRISTMAS_FLIGHT_REQ: (_request, _state, player) => roll(player),
    ACT_CHRISTMAS_TREE_REQ: (_request, _state, player) => dress(player),
    ACT_CHRISTMAS_DICE_REQ: (_request, _state, player) =>
      pay(player, DIE_PRICE) ? give(player, `${DIE}:1`, {}) : REFUSED,
    ACT_CHRISTMAS_GIFT_REQ: ({ tid }, _state, player) => buyGift(player, Number(tid)),
    ACT_CHRISTMAS_REWARD_REQ: ({ type, tid }, _state, player) => {
      const [{ ar, tl, cc }, kind] = [stateOf(player), Number(type)];
      const [row, claimed = []] = [rewards[kind - 1]?.[Number(tid)], ar[kind]];
      // Kind 1 measures the tree level and kind 2 the laps; the same number also picks the table
      // in rewards.
      if (!row || claimed.includes(row.index) || (kind === 1 ? tl : cc) < row.needlevel) return REFUSED;
      // A new array is stored because the default for a first claim is not part of the state, so
      // pushing to it would be lost.
      ar[kind] = [...claimed, row.index];
      return give(player, row.reward, { ar });
    },
    ACT_CHRISTMAS_MISSION_REQ: ({ tid }, _state, player) => {
      const record = stateOf(player).miss.find(({ id }) => id === tid);
      if (!record?.f || record.g) return REFUSED;
      record.g = 1;
      // Tasks and records are both numbered from 1 in the same order, so a record's id finds its
      // task.
      return give(player, tasks[record.id]!.point, { mdys: [record] });
    },
    ACT_CHRISTMAS_SHOP_REQ: ({ tid }, _state, player) => {
      const [{ ae }, row] = [stateOf(player), shop[Number(tid)]];
      // Paying comes last, so a sold-out row takes no socks.
      if (!row || (ae[row.id] ?? 0) >= row.num || !pay(player, row.dedicate)) return REFUSED;
      ae[row.id] = (ae[row.id] ?? 0) + 1;
      return give(player, row.reward, { ae });
    },
  },
  paid: (productId, _state, player) => {
    // Any other product is left alone by returning undefined. own(9) is also the recharge of gift
    // 2 and the key in sandbox_product, and the three must agree.
    if (Number(productId) !== own(9)) return undefined;
    const { body, pushes } = buyGift(player, 2, true);
    // The purchase answers no request of the event, so its body travels as a refresh push beside
    // the bag news.
    return { ...pushes, ACTIVITY_REFRESH_PUSH: { id: ID, ...body } };
  },
  texts: {
    10352: '已购 <font color="0xbf4949">{0}</font>/{1}',
    11664: '达成目标即可领取奖励',
    11665: '已绕行 {0} 圈',
    11666: '点击骰子前进',
    11668: '礼包数量有限，售完即止',
    11670: '是否花费{0}购买一枚骰子？',
    11672: '进度奖励',
    11673:
      '1. 每次装扮挂上一件装饰，先挂金铃铛，再挂许愿星；圣诞树升级可领奖励。\n2. 完成任务或购买礼包，可得骰子与装饰。\n3. 圣诞袜可在商店兑换好物。',
    11674:
      '1. 每掷一次消耗一枚骰子。\n2. 停在道具格可得其中之物。\n3. 每绕行一圈可得终点宝藏，棋盘随之重置。',
    11675: '进{0}',
    11676: '退{0}',
    11677: '完成任务，可得骰子与装饰',
  },
  titles: { xysd_fonts_xysd_png: '仙缘圣诞' },
  groups: { release_christmas: ['xysd_img_bg_jpg'] },
  pictures: {
    ...items.pictures,
    ...entries({
      xysd_btn_jiangli_png: ['奖励', 'present red'],
      xysd_btn_baozang_png: ['宝藏', 'open-treasure-chest gold'],
    }),
    xysd_img_bg_jpg: { kind: 'backdrop', place: 'winter' },
    xysd_img_banner1_png: { ...banner, icon: 'santa-hat', text: '雪夜赠礼' },
    xysd_img_banner3_png: { ...banner, icon: 'snowman', text: '圣诞集市' },
    xysd_img_tree_png: { kind: 'hero', icon: 'pine-tree', tone: 'green' },
    xysd_img_qizi_png: { kind: 'skill', icon: 'santa-hat', tone: 'red' },
    'xysd_tab*_png': {
      kind: 'item',
      icon: ['pine-tree', 'rolling-dices', 'present', 'scroll-unfurled', 'shop'],
      tone: 'paper',
      size: [40, 40],
    },
    xysd_img_gzr_png: { kind: 'tile', place: 'winter' },
    xysd_img_gzy_png: { kind: 'tile', place: 'desert' },
    xysd_img_gzg_png: { kind: 'tile', place: 'forest' },
    xysd_img_gzb_png: { kind: 'tile', place: 'volcano' },
  },
  visits: [
    ...[1, 2, 3, 4, 5].map((tab): Opening => ['ChristmasMainView', tab]),
    { open: ['ChristmasTreeRewardView', 1], within: ['ChristmasMainView'] },
  ],
});
