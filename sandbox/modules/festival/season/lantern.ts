/*
 * Sets up the lantern event, in which players merge tiles for points, spend them in a shop and
 * guess riddles on lanterns. The answers share one state per player, reached through `stateOf`:
 * points, free guesses and the nine riddles dealt. A game goes through `start`, then `score`,
 * which books the points, and then the end request; `guess` and `refresh` work on the riddles
 * apart from it. The constants and lists at the top feed both the answers and the tables handed to
 * `sampleHoliday`, so that shown and charged prices agree.
 */
import { eventState } from '@sandbox/events';
import { REFUSED, SHORT } from '@sandbox/growth';
import { standings } from '@sandbox/standings';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';
import type { HolidayServer } from '../holidays/HolidayServer';
import { holidayItems, holidayTables, ofTheRun } from '../holidays/holidayTables';
import { type HolidayAnswer, sampleHoliday, usualAnswers } from '../holidays/sampleHoliday';
import { DAYS, placeRewards, rankingOn } from './season';

const ID = ActivityIds.Yuanxiao;
const FREE_GAMES = 2;
const FREE_GUESSES = 2;
const own = holidayItems('Yuanxiao');
const { ticket, coin } = own;
const { signIn, catchUp, task, pack } = usualAnswers;
/**
 * Used for the charge in `start` and for `itemCost` in the init table, so the two cannot drift
 * apart. `REFRESH_COST` is shared in the same way.
 */
const GAME_COST = `${ticket}:1`;
const REFRESH_COST = `${ItemIds.gold}:20`;

const { packs, shop } = holidayTables(own, 5);
/**
 * The shop takes points instead of coins: the amount of the first price pair, times ten, becomes a
 * plain number. A price of 5 coins turns into 50 points. Each row needs at least one pair, or
 * reading `v` would throw.
 */
const goods = shop.map((row) => ({ ...row, price: toPairList(row.price)[0]!.v * 10 }));

/**
 * The question and its answer. Only the questions go into `yuanxiao_puzzle`; the answers are
 * compared here in `guess`. A slot's `pid` is the position counted from 1, so the order has to
 * match that table.
 */
const riddles = [
  ['一口咬掉牛尾巴（打一字）', '告'],
  ['日月同辉（打一字）', '明'],
  ['两棵树并排站（打一字）', '林'],
  ['门里站着一个人（打一字）', '闪'],
  ['山上还有山（打一字）', '出'],
  ['人靠着树歇脚（打一字）', '休'],
  ['田里出力气（打一字）', '男'],
  ['三人同行（打一字）', '众'],
  ['上头小，下头大（打一字）', '尖'],
  ['十张口，一颗心（打一字）', '思'],
] as const;

/**
 * Everything but the prize for a right guess grows with the place: the first lantern costs 5 coins
 * and consoles with 500 stones, the third costs 15 and consoles with 1500. A slot's `id` is the
 * place counted from 1.
 */
const kinds = [`${coin}:5;1002:2`, `${ticket}:1;1007:1`, `${ticket}:2;1010:1;1206:1`].map(
  (winreward, place) => ({
    icon: `hxyx_img_deng${place + 1}_png`,
    efficon: `hxyx_mc_deng${place + 1}`,
    cost: `${coin}:${5 * (place + 1)}`,
    winreward,
    losereward: `${ItemIds.stone}:${500 * (place + 1)}`,
  }),
);
/**
 * In the order of `kinds`, because the pictures look these up by the number in their name, less
 * one.
 */
const LANTERNS = [
  { icon: 'old-lantern', tone: 'mint' },
  { icon: 'asian-lantern', tone: 'rose' },
  { icon: 'lantern-flame', tone: 'gold' },
] as const;

/** Nine riddles, from this slot id on. */
const deal = (first: number) =>
  Array.from({ length: 9 }, (_, place) => {
    // The kind moves on by one more after every three places, so that the rows do not repeat the
    // same columns: from 10, the first row has kinds 2, 3, 1 and the second 3, 1, 2. The riddle
    // follows the id alone, and nine ids in a row never meet the same one of ten riddles twice.
    const uid = first + place;
    return {
      uid,
      id: ((uid + Math.floor(place / 3)) % kinds.length) + 1,
      pid: (uid % riddles.length) + 1,
      guess: false,
    };
  });

/**
 * Both counts of points start equal and part with the first purchase. The riddles of the first
 * deal have the ids 10 to 18.
 */
const begun = { totalPoints: 240, currPoints: 240, cdmNum: FREE_GUESSES, puzzles: deal(10) };
const stateOf = ({ player }: Pick<HolidayServer, 'player'>) => eventState<typeof begun>(player, ID);

// Ranked by all points ever gained, so spending in the shop costs nobody their place.
standings.set(RankIds.Yuanxiao, (player) => stateOf({ player }).totalPoints);

const start: HolidayAnswer = (server, { free }) => {
  // Only free games are held to the two; a paid game passes this check however many were played.
  // It stands before the payment, so that a refused start takes no ticket.
  if (server.isOver || (free && server.progress.gameTimes >= FREE_GAMES)) return REFUSED;
  if (!free && !server.pay(GAME_COST)) return SHORT;
  // The limit of free games is already checked above, hence no finite number here. Nothing is
  // given, but the reply carries what `start` returned.
  return server.give([], { ...server.start(Number.POSITIVE_INFINITY).body });
};

const score: HolidayAnswer = (server, { point }) => {
  const state = stateOf(server);
  // Points are booked only if the save went through; a refused save leaves both counts as they
  // were.
  if (!server.save().body) return REFUSED;
  state.totalPoints += Number(point);
  state.currPoints += Number(point);
  return { body: { totalPoints: state.totalPoints, currPoints: state.currPoints } };
};

const buy: HolidayAnswer = (server, { id, count }) => {
  const [state, { stores }, row, amount] = [
    stateOf(server),
    server.progress,
    goods[Number(id) - 1],
    Number(count),
  ];
  // What was bought before counts towards the limit: with a `limitnum` of 5 and 3 bought, 2 more
  // pass and 3 do not.
  const had = (stores[Number(id)] ?? 0) + amount;
  // An unknown id has no row, and a row without `limitnum` has no limit. All is checked before the
  // first change, so a refusal leaves points and `stores` alone.
  if (!row || row.price * amount > state.currPoints || (row.limitnum && had > row.limitnum)) return REFUSED;
  state.currPoints -= row.price * amount;
  stores[Number(id)] = had;
  return server.give(getXPairs(toPairList(row.item), amount), { stores, currPoints: state.currPoints });
};

const guess: HolidayAnswer = (server, { free, uid, answer }) => {
  const state = stateOf(server);
  // A lantern already guessed is not found again, so each slot pays out once. After a refresh the
  // old ids lead nowhere either.
  const slot = state.puzzles.find((riddle) => riddle.uid === uid && !riddle.guess);
  const kind = slot && kinds[slot.id - 1];
  if (server.isOver || !slot || !kind || (free && state.cdmNum <= 0)) return REFUSED;
  // A paid guess costs by the kind of lantern, and is charged only once the slot is known to be
  // open.
  if (!free && !server.pay(kind.cost)) return SHORT;
  // Spaces around the answer are forgiven, but the rest has to match exactly.
  const result = String(answer).trim() === riddles[slot.pid - 1]?.[1];
  if (free) state.cdmNum -= 1;
  // Closed after a wrong guess too, since that also brings a reward.
  slot.guess = true;
  const { cdmNum, puzzles } = state;
  return server.give(toPairList(result ? kind.winreward : kind.losereward), { result, cdmNum, puzzles });
};

const refresh: HolidayAnswer = (server) => {
  const state = stateOf(server);
  if (server.isOver) return REFUSED;
  if (!server.pay(REFRESH_COST)) return SHORT;
  // Thirteen on from the last first id, so 10 is followed by 23 to 31 and no id of the old nine
  // returns. As 13 is a multiple of neither 3 nor 10, the first place changes both its kind, from
  // 2 to 3, and its riddle, from 1 to 4.
  state.puzzles = deal(state.puzzles[0]!.uid + 13);
  return server.give([], { puzzles: state.puzzles });
};

/**
 * Eleven pictures for the powers of two: `figureIcons` pairs the first with 2 and the last with
 * 2048, the tile that ends the game. Their order is the order of merging.
 */
const TILES = [
  'sesame',
  'peanut',
  'wheat',
  'flour',
  'dumpling',
  'dumpling-bao',
  'bowl-of-rice',
  'lotus-flower',
  'asian-lantern',
  'firework-rocket',
  'moon',
];
const entry = (text: string, icon: string) =>
  ({ kind: 'badge', icon, text, tone: 'amber', size: [180, 225] }) as const;

/**
 * The limits and prices in `init` are the constants that the answers enforce. `daily` names the
 * same number of free guesses as the starting state.
 */
export default sampleHoliday({
  controller: 'Yuanxiao',
  id: ID,
  main: 'YuanxiaoView',
  tabs: [],
  popups: ['YuanxiaoShopView', 'YuanxiaoRankMainView', 'YuanxiaoCdmRewardView'],
  days: 5,
  ranking: rankingOn(RankIds.Yuanxiao),
  waitsForSwitch: true,
  init: [
    'yuanxiao_init',
    {
      figureIcons: TILES.map((_, place) => `${2 ** (place + 1)},hxyx_img_tile${place + 1}_png`).join(';'),
      freeTimes: FREE_GAMES,
      itemCost: GAME_COST,
      scoreLimit: 500,
      matchTime: 63,
      puzzleFree: FREE_GUESSES,
      refreshCost: REFRESH_COST,
      rankScore: 100,
    },
  ],
  usual: { signIn: 'yuanxiao_login', tasks: 'yuanxiao_present' },
  tables: {
    yuanxiao_gift: ofTheRun(packs.map((row, place) => ({ ...row, icon: `hxyx_img_gift${place + 1}_png` }))),
    yuanxiao_store: ofTheRun(goods),
    yuanxiao_match: ofTheRun(kinds),
    yuanxiao_puzzle: ofTheRun(riddles.map(([puzzle]) => ({ puzzle }))),
    yuanxiao_rank: placeRewards,
  },
  keys: { tiems: 'gameTimes' },
  progress: begun,
  answers: {
    YUANXIAO_LOGINTAKE_REQ: signIn,
    YUANXIAO_RETROACTIVE_REQ: catchUp,
    YUANXIAO_STAGETAKE_REQ: task,
    YUANXIAO_BUYGIFTS_REQ: pack,
    YUANXIAO_START_REQ: start,
    YUANXIAO_SETTLE_REQ: score,
    // The points were booked by `score` already, so ending the game adds none here.
    YUANXIAO_END_REQ: (server) => server.settle(''),
    YUANXIAO_SHOP_REQ: buy,
    YUANXIAO_GUESS_REQ: guess,
    YUANXIAO_REFRESH_REQ: refresh,
  },
  daily: { cdmNum: FREE_GUESSES },
  supplies: `${ticket}:3;${coin}:30`,
  name: '欢喜元宵',
  slogan: '花灯如昼',
  scene: { tone: 'red' },
  emblem: 'asian-lantern',
  art: {
    title: 'hxyx_fonts_title_png',
    background: 'hxyx_img_bg_jpg',
    banner: 'hxyx_img_banner_jpg',
    hero: ['hxyx_img_bowl_png', 'berries-bowl paper'],
  },
  ticket: ['糯米粉', 'powder-bag paper'],
  coin: ['灯芯', 'candle-light amber'],
  delicacy: ['桂花元宵', 'green-balls paper'],
  texts: {
    11130: '请输入内容',
    12110: '剩余 {0}',
    13674: '可用积分：{0}',
    13842: '累计积分：{0}',
    13843:
      '上下左右滑动，两个相同的食材相遇便合成更好的一个，合成即得积分。时间用完、无法移动或合出 2048 时游戏结束。',
    13844: '本局获得 {0} 积分',
    13845: '积分达到 {0} 方可上榜',
    13846: '可用积分：<font color="{0}">{1}</font>',
    13847: '每日可免费猜 {0} 次，点一盏花灯试试',
    13848: '换一批',
    13849: '花灯',
    13850: '猜中奖励',
    13851: '猜错奖励',
    13852: '猜中了！',
    13853: '没猜中，送上一份小礼',
    13854: '猜灯谜',
    13855: '{0}',
    13856: '谜底',
    13857: '每盏花灯只能猜一次',
    13858: '就猜这个',
    13860:
      '包汤圆赢积分，积分可在商店兑换好物。<br/>猜灯谜不论对错都有奖励。<br/>每日签到可领奖励，漏签可以补签。',
  },
  titles: {
    jxyx_fonts_bty_png: '包汤圆',
    jxyx_fonts_cdm_png: '猜灯谜',
    jxyx_fonts_fld_png: '放莲灯',
    jxyx_fonts_yxl_png: '元宵礼',
    jxyx_fonts_nyx_png: '闹元宵',
  },
  groups: { release_yuanxiao: ['hxyx_img_bg_jpg'], release_1145: ['hxyx_img_banner_jpg'] },
  pictures: {
    'hxyx_fonts_d*_png': { kind: 'caption', tone: 'ink', text: DAYS },
    hxyx_img_bty_png: entry('包汤圆', 'green-balls'),
    hxyx_img_cdm_png: entry('猜灯谜', 'asian-lantern'),
    hxyx_img_fld_png: entry('放莲灯', 'lotus'),
    hxyx_img_nyx_png: entry('闹元宵', 'firework-rocket'),
    hxyx_img_yxl_png: entry('元宵礼', 'present'),
    hxyx_btn_start_png: { kind: 'goldCoin' },
    hxyx_img_game_png: { kind: 'hero', icon: 'green-balls', tone: 'paper' },
    'hxyx_img_tile*_png': {
      kind: 'item',
      icon: TILES,
      tone: ['bronze', 'orange', 'green', 'blue', 'purple', 'red'],
    },
    'hxyx_img_gift*_png': {
      kind: 'item',
      icon: ['swap-bag', 'present', 'open-treasure-chest', 'knapsack'],
      tone: ['green', 'red', 'gold', 'blue'],
    },
    'hxyx_img_deng*_png': (kind) => ({ kind: 'item', ...LANTERNS[Number(kind) - 1], size: [180, 180] }),
    'hxyx_mc_deng*': (kind) => ({ motion: 'bob', ...LANTERNS[Number(kind) - 1], size: [200, 220] }),
    hxyx_mc_tft: { motion: 'ripples', tone: 'amber', size: [360, 160] },
    hxyx_mc_rq: { motion: 'rising', tone: 'paper', size: [240, 200] },
  },
  visits: [
    ['YuanxiaoView'],
    ...[1, 2, 3, 4, 5].map((type): ['YuanxiaoMainView', number] => ['YuanxiaoMainView', type]),
    { open: ['YuanxiaoCdmMidiView', begun.puzzles[0]], within: ['YuanxiaoMainView', 2] },
  ],
});
