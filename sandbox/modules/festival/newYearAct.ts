/*
 * Answers an event's requests from the progress that eventState() keeps for each player under ID,
 * and supplies the tables, texts, pictures and visits that go with it. A run starts with the open
 * request, which lays out the map; each move then goes through arrive(), which makes of the last
 * cell a plain step, a fight or the end of the run. Fights, gifts and bags bring in CRACKER, which
 * the exchange takes as its price. A payment for PACK sets the flag that the daily gifts ask for,
 * and newDay opens the next gift and gives the runs back.
 */
import { eventState, runEvents } from '@sandbox/events';
import { fightReport } from '@sandbox/fights/fightReport';
import { changed, initTable, paying, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import { cellsWith, letterOn, readMoves } from '@sandbox/modules/adventure/maps';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { alone } from '@sandbox/modules/common/common-npcs';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';

const ID = ActivityIds.NEWYEARACT;
/**
 * Both the limit checked on opening a map and the number shown through festival_init, so the two
 * stay in step.
 */
const RUNS = 3;
const own = itemIds('festival', 'NewyearAct');
const [CRACKER, PACK] = [own(1), own(2)];
const { gold, stone } = ItemIds;

/** The start, the exit, and groups of monsters by their numbers. */
const PLAN = [
  '...........',
  '........E..',
  '...2....1..',
  '......2....',
  '..1........',
  '.....S.1...',
  '...........',
  '....1...2..',
];

const items = sampleItems(
  [[CRACKER, '迎春爆竹', 6, 'firecrackers red', '驱赶年兽所得，可在新年庆典中兑换好礼。']],
  `新年庆典:${ID}`,
);
/**
 * The place in the list is the key: gifts[0] belongs to day 1, while bags[0] goes with a claim
 * that has isFree set and bags[1] with one that has not.
 */
const gifts = [`${gold}:680;1007:2;${CRACKER}:20`, `${gold}:300;1007:2`, `${gold}:300;1009:1;1107:2`];
const bags = [`${stone}:8888;1004:2;${CRACKER}:8;1105:2`, `${gold}:188;1008:2;${CRACKER}:18;1108:1`];
/**
 * Order matters: byId() numbers these from 1, and ext counts purchases under the same numbers, so
 * moving a row would hand its count to another offer. A limit of 0 means unlimited.
 */
const offers = [
  { goods: '1011:1', price: `${CRACKER}:80`, limit: 1 },
  { goods: '1009:1', price: `${CRACKER}:20`, limit: 2 },
  { goods: '1107:1', price: `${CRACKER}:10`, limit: 5 },
  { goods: `${stone}:2000`, price: `${CRACKER}:2`, limit: 0 },
];

/**
 * A function rather than a constant, because arrive() writes into the map it gets: the next run
 * must not start with the last one's position and missing monsters. The `!` marks hold only while
 * PLAN has an S and an E.
 */
const freshRun = () => ({
  now: cellsWith(PLAN, 'S')[0]!,
  exit: cellsWith(PLAN, 'E')[0]!,
  ms: cellsWith(PLAN, '12').map((k) => ({
    k,
    v: letterOn(PLAN, k) === '2' ? alone('nian') : alone('nianCub'),
  })),
});

/**
 * The map is undefined between runs, and ext has no entry for an offer until its first purchase,
 * so readers must allow for both.
 */
const first = {
  has: false,
  days: 1,
  ids: [] as number[],
  times: 0,
  isClaim1: false,
  isClaim2: false,
  ext: {} as Record<number, number>,
  preview: toPairList(`${CRACKER}:6;1004:1;1105:1;${stone}:5000`),
  map: undefined as ReturnType<typeof freshRun> | undefined,
};

const progress = (player: Player) => eventState<typeof first>(player, ID);
const give = (player: Player, reward: string, body: object) =>
  paying(player, [], () => ({ ...body, ob: toPairList(reward) }));
/**
 * Rows are keyed from 1, as in { 1: { id: 1, day: 1, … } } for the first gift. The row is spread
 * after the id, so an id of its own would win over the counted one.
 */
const byId = (rows: readonly object[]) =>
  Object.fromEntries(rows.map((row, place) => [place + 1, { id: place + 1, ...row }]));

/**
 * Needs a map in the player's state, which the move request has checked. The exit is tested first
 * and asks nothing about the monsters, so a run can end with some of them left.
 */
function arrive(player: Player, cell: GridPos): Reply {
  const state = progress(player);
  // Assigns into the stored map instead of a copy, so the new position is kept for the next move.
  const map = Object.assign(state.map!, { now: cell });
  if (isSameCell(cell, map.exit)) {
    state.map = undefined;
    state.times += 1;
    return give(player, `${stone}:5000`, { times: state.times });
  }
  const monster = map.ms.find(({ k }) => isSameCell(k, cell));
  if (!monster) return { body: { map } };
  // Taking the monster off the stored map keeps its cell from paying a second time when the player
  // comes back to it.
  map.ms = map.ms.filter((other) => other !== monster);
  const rst = fightReport(player, {
    foe: { group: monster.v },
    ground: 'wilds_winter',
  });
  return give(player, `${CRACKER}:6;1004:1`, { map, rst });
}

export default defineSandbox({
  tables: {
    ...runEvents({ [ID]: { atmp: { name: '新年庆典' }, icon: 'firecrackers orange', state: first } }),
    festival_init: initTable({
      everyNum: RUNS,
      rechargeId: PACK,
      hongbao: bags.join('|'),
      mapName: 'xnhd_font_map_png',
    }),
    festival_gift: byId(gifts.map((reward, place) => ({ day: place + 1, reward }))),
    festival_exchange: byId(offers),
    item_base: items.rows,
    sandbox_product: { [PACK]: { id: PACK, name: '贺岁礼包', price: 68, money: 68 } },
  },
  supplies: `${CRACKER}:30`,
  replies: {
    ACT_CELEBRATE_CLAIM_REQ: ({ id }, _state, player) => {
      const { has, days, ids } = progress(player);
      const day = Number(id);
      // Missed days stay open: with days at 3, gifts 1, 2 and 3 can all be claimed, each once. An
      // id that is no number becomes NaN, finds no gift and is refused, as is 0.
      if (!has || day > days || !gifts[day - 1] || ids.includes(day)) return REFUSED;
      ids.push(day);
      return give(player, gifts[day - 1]!, { ids });
    },
    ACT_CELEBRATE_OPEN_REQ: (_request, _state, player) => {
      const state = progress(player);
      // Only finished runs are in times, so the third exit of a day closes the map until newDay
      // sets the count back to 0.
      if (state.times >= RUNS) return REFUSED;
      // Only the exit uses a run up: whoever has left the map on the way goes on where he was.
      state.map ??= freshRun();
      return { body: { times: state.times, map: state.map } };
    },
    ACT_CELEBRATE_MOVE_REQ: ({ move }, _state, player) => {
      const { map } = progress(player);
      // Only the last cell of a path is looked at, so monsters are met where a move ends. Without
      // a map, or without a last cell, the result is undefined and the move is refused.
      const cell = map && readMoves(move, map.now)?.at(-1);
      return cell ? arrive(player, cell) : REFUSED;
    },
    ACT_CELEBRATE_EXCHANGE_REQ: (request, _state, player) => {
      const [id, { ext }] = [Number(request.id), progress(player)];
      const offer = offers[id - 1];
      // Offer 1 has a limit of 1: the first time its count is missing and read as 0, so it passes;
      // the second time 1 >= 1 refuses it.
      if (!offer || (offer.limit > 0 && (ext[id] ?? 0) >= offer.limit)) return REFUSED;
      // The count goes up inside the callback, which leaves it to paying() whether the purchase
      // takes place.
      return paying(player, offer.price, () => {
        ext[id] = (ext[id] ?? 0) + 1;
        return { ext, ob: toPairList(offer.goods) };
      });
    },
    ACT_CELEBRATE_CLAIM3_REQ: ({ isFree }, _state, player) => {
      const [state, key] = [progress(player), isFree ? 'isClaim1' : 'isClaim2'] as const;
      if (state[key]) return REFUSED;
      state[key] = true;
      return give(player, bags[isFree ? 0 : 1]!, { [key]: true });
    },
  },
  // Compares as text because PACK is turned into a string here; other products yield undefined and
  // change nothing.
  paid: (productId, _state, player) => {
    if (productId !== String(PACK)) return undefined;
    progress(player).has = true;
    return { ACTIVITY_REFRESH_PUSH: { id: ID, has: true } };
  },
  // Leaves the map alone, so a run begun yesterday can be finished today. The claimed ids and both
  // bag flags stay as well, which makes those claims once per event, not per day.
  newDay: (_state, player) => {
    const state = progress(player);
    return { ACTIVITY_REFRESH_PUSH: { id: ID, ...changed(state, { days: state.days + 1, times: 0 }) } };
  },
  texts: {
    3367: '贺岁礼包',
    3368: '年兽来袭',
    3369: '新年红包',
    3370: '购买',
    3371: '前往挑战',
    3372: '新年兑换',
    3373: '开通特权',
    3374: '购买一次，连续三天每天领取一份贺礼',
    3375: '可能获得',
    3378: '年兽来袭',
    3379: '岁末年兽率众下山。击退沿途妖兽可得迎春爆竹，走到出口即可凯旋。每日可挑战三次。',
    3380: '迎新红包\n人人皆可开启',
    3381: '至尊红包\n月卡或终身卡专享',
    3382: '剩余 {0}',
    3383: '仅需{0}元',
    3399: '活动已重置或结束，本次挑战中止',
    9060: '已领取',
  },
  titles: { xnhd_font_title_png: '新年庆典', xnhd_font_map_png: '年兽来袭' },
  pictures: {
    ...items.pictures,
    xnhd_img_bg_jpg: { kind: 'backdrop', tone: 'orange', place: 'winter' },
    xnhd_img_banner_jpg: {
      kind: 'banner',
      size: [720, 272],
      tone: 'orange',
      icon: 'firecrackers',
      text: '辞旧迎新',
    },
    xnhd_img_nianshou_png: { kind: 'hero', icon: 'horned-reptile', tone: 'amber' },
    xnhd_img_hb1_png: { kind: 'hero', icon: 'red-packet', tone: 'amber' },
    xnhd_img_hb2_png: { kind: 'hero', icon: 'gold-stack', tone: 'gold' },
    xnhd_img_wpk_png: { kind: 'frame', tone: 'paper' },
    xnhd_btn_kai_png: { kind: 'goldCoin' },
    xnhd_font_gmjd_png: { kind: 'tag', size: [160, 52], text: '购买即得' },
    xnhd_font_mtklq_png: { kind: 'tag', size: [160, 52], text: '明天可领' },
    xnhd_font_dstlq_png: { kind: 'tag', size: [160, 52], text: '第三天领' },
    fb_map_fs1_jpg: { kind: 'ground', place: 'winter', size: [1200, 1200] },
  },
  visits: [
    ['NewYearActMainView'],
    ['NewYearActMainView', ViewConst.NewYearActDragonView],
    ['NewYearActMainView', ViewConst.NewYearActRedBagView],
    { open: ['NewYearExchangeView'], within: ['NewYearActMainView'] },
    {
      open: ['NewYearActMapView'],
      given: (_state, player) => {
        progress(player).map = freshRun();
      },
    },
  ],
});
