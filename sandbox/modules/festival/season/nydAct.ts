/*
 * Sets up the new year's day event with its prize wheel and the hot pot game. The wheel's state
 * holds the draws left in `ts`, the recharge not yet turned into a draw in `tr`, the last prize in
 * `did` and the pool in `pm`, which maps each prize id to whether it was drawn. Payments add draws
 * through `paid`, `choose` puts a prize in the centre, and `draw` empties the pool until it is
 * laid out anew. The hot pot runs apart from this, and its points are summed for the ranking in
 * `settle`.
 */
import { anyOf } from '@sandbox/chance';
import { eventState } from '@sandbox/events';
import { changed, REFUSED } from '@sandbox/growth';
import type { Player, SandboxModule } from '@sandbox/module';
import { standings } from '@sandbox/standings';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import type { HolidayServer, Progress } from '../holidays/HolidayServer';
import { holidayItems, ofTheRun } from '../holidays/holidayTables';
import { type HolidayAnswer, sampleHoliday, usualAnswers } from '../holidays/sampleHoliday';
import { DAYS, placeRewards, rankingOn } from './season';

const ID = ActivityIds.NydAct;
const PLAYS = 3;
const { ticket, coin, best } = holidayItems('NydAct');
const { signIn, catchUp, task, pack } = usualAnswers;

/**
 * The position counted from 1 is the prize id, here 1 to 8. `newPool` and the limit in `choose`
 * both follow the length of this list.
 */
const ring = [
  '1002:5',
  `${ItemIds.stone}:20000`,
  '1302:3',
  '1007:2',
  `${ItemIds.gold}:100`,
  '1004:2',
  `${coin}:30`,
  '1601:2',
];
const centre = [`${best}:1`, '1207:1', '1010:2', '1206:2'];
/**
 * The centre prizes follow the ring, which gives them the ids 9 to 12. The `type` of 2 is how
 * `choose` tells them apart.
 */
const prizes = [...ring.map((item) => ({ type: 1, item })), ...centre.map((item) => ({ type: 2, item }))];

/**
 * Has to stay in rising order, because `settle` takes the first band whose upper end is not
 * exceeded and does not look at the lower one. A score of 50 gets the first reward, 51 the second
 * and 250 the third; above 9999 no band matches.
 */
const bands = [
  { integral: '0,50', reward: `${coin}:5` },
  { integral: '51,150', reward: `${coin}:10;1002:2` },
  { integral: '151,250', reward: `${coin}:20;1002:5;1007:1` },
  { integral: '250,9999', reward: `${coin}:40;1007:2;1206:1` },
];

/**
 * Spreads the weights into numbered fields, so `[5, 10]` becomes `weight1: 5, weight2: 10`. The
 * seven weights of each course used below add up to 100.
 */
const course = (time: string, num: number, refresh: number, weights: readonly number[]) => ({
  time,
  num,
  refresh,
  ...Object.fromEntries(weights.map((weight, place) => [`weight${place + 1}`, weight])),
});

/** What is recharged for a draw. */
const NEED = 300;

/** The ring as it is laid out, without a prize in the centre. */
const newPool = () => Object.fromEntries(ring.map((_, place) => [place + 1, false]));
/**
 * With 60 already counted towards the next draw, a first recharge of 240 is enough for one.
 */
const begun = { ts: 3, tr: 60, did: 0, pm: newPool() };
const wheelOf = ({ player }: HolidayServer) => eventState<typeof begun>(player, ID);

/** The points of all games at the hot pot. */
const scores = new WeakMap<Player, number>();
// Kept in memory beside the event's state, not in it. A player without a finished game stands at
// 0.
standings.set(RankIds.NydAct, (player) => scores.get(player) ?? 0);

const choose: HolidayAnswer = (server, { id }) => {
  const { pm } = wheelOf(server);
  // More entries than the ring has means that a centre prize is already in, so the choice stands
  // until the pool is laid out again. Ring prizes and unknown ids are refused as well.
  if (Object.keys(pm).length > ring.length || prizes[Number(id) - 1]?.type !== 2) return REFUSED;
  pm[Number(id)] = false;
  return { body: { pm } };
};

const draw: HolidayAnswer = (server) => {
  const wheel = wheelOf(server);
  // Object keys are strings, hence the conversion of the id after picking. The list cannot run
  // empty, since `draw` replaces the pool together with its last prize.
  const left = Object.keys(wheel.pm).filter((id) => !wheel.pm[id]);
  const did = Number(anyOf(left));
  // What was paid for can also be drawn after the end.
  if (!did || wheel.ts <= 0) return REFUSED;
  wheel.pm[did] = true;
  // `left` was counted before this draw, so a length of 1 means that the last prize has just gone.
  // That happens after eight draws, or nine with a prize in the centre. The new pool has no
  // centre, which lets `choose` work again.
  if (left.length === 1) wheel.pm = newPool();
  wheel.ts -= 1;
  return server.give(toPairList(prizes[did - 1]!.item), { did, pm: wheel.pm, ts: wheel.ts });
};

const settle: HolidayAnswer = (server, { s }) => {
  const band = bands.find(({ integral }) => Number(s) <= Number(integral.split(',')[1]));
  const reply = server.settle(band?.reward ?? '');
  // Only a settled game counts for the ranking; a refused one adds nothing. The points add up over
  // the games, so 120 and then 80 make 200.
  if (reply.body) scores.set(server.player, (scores.get(server.player) ?? 0) + Number(s));
  return reply;
};

/**
 * Kept in a constant because the export below wraps its `paid`. `LotteryNeed` and `hotpotLimit`
 * are the same values that the recharge and the start of a game work with.
 */
const holiday = sampleHoliday({
  controller: 'NydAct',
  id: ID,
  main: 'NydActMainView',
  tabs: [
    ['NydActLoginView', '签到', 'calendar'],
    ['NydActTaskView', '任务', 'scroll-unfurled'],
    ['NydActTurntableView', '转盘', 'cartwheel'],
    ['NydActGiftView', '礼包', 'present'],
    ['NydActHotpotView', '火锅', 'cooking-pot'],
  ],
  popups: ['NydActTurntableSelView', 'NydActIntegRewardView', 'NydActRankMainView'],
  buttons: { key: 'Icon' },
  days: 5,
  ranking: rankingOn(RankIds.NydAct),
  init: ['yuandan_init', { hotpotLimit: PLAYS, LotteryNeed: NEED }],
  usual: { signIn: 'yuandan_sign', tasks: 'yuandan_present', packs: 'yuandan_giftbag' },
  tables: {
    yuandan_lottery: ofTheRun(prizes),
    yuandan_integral: ofTheRun(bands),
    yuandan_rank: placeRewards,
    yuandan_hotpot: ofTheRun([
      course('30,21', 2, 1.5, [5, 10, 15, 20, 20, 20, 10]),
      course('20,11', 3, 1.5, [10, 15, 15, 15, 15, 15, 15]),
      course('10,1', 3, 1, [20, 15, 15, 10, 10, 10, 20]),
    ]),
  },
  keys: { r: 'recharge', c: 'consume', pids: 'takes', n: 'gameTimes' },
  progress: begun,
  answers: {
    YUANDAN_LOGINTAKE_REQ: signIn,
    YUANDAN_RETROACTIVE_REQ: catchUp,
    YUANDAN_PRESENTREWARD_REQ: task,
    YUANDAN_BUYGIFTS_REQ: pack,
    YUANDAN_CHOOSEPOOL_REQ: choose,
    YUANDAN_DRAW_REQ: draw,
    YUANDAN_HOTPOTSTART_REQ: (server) => server.start(PLAYS),
    YUANDAN_HOTPOTSAVE_REQ: (server) => server.save(),
    YUANDAN_HOTPOTREWARD_REQ: settle,
  },
  supplies: `${ticket}:1`,
  name: '欢度元旦',
  slogan: '围炉迎新',
  scene: { place: 'dusk', tone: 'orange' },
  emblem: 'cooking-pot',
  art: {
    title: 'com_fonts_hdyd_png',
    background: 'hdyd_img_bg_jpg',
    banner: 'hdyd_img_banner_jpg',
    hero: ['hdyd_img_hg_png', 'cooking-pot orange'],
  },
  ticket: ['新年贺帖', 'envelope red'],
  coin: ['朝天椒', 'chili-pepper red'],
  delicacy: ['年年有余', 'fish-cooked orange'],
  texts: {
    13652: '抽奖',
    13653: '请先选择转盘中央的大奖',
    13654: '还有 <font color="0x4c773a">{0}</font> 件奖品未被抽中',
    13655: '每充值 {0} 仙石可抽一次',
    13656: '可抽 <font color="0x4c773a">{0}</font> 次',
    13657: '选择大奖',
    13658: '选一件放在转盘中央，选定后不可更改',
    13659: '确定',
    13661: '积分排行',
    13662: '排名奖励',
    13663: '火锅积分：{0}',
    13664:
      '每日签到可领奖励，漏签可以补签。<br/>充值可得转盘次数，抽中的奖品不会重复，全部抽完后重新摆满。<br/>涮火锅按积分发放奖励。',
    13665: '{0}不足，无法补签',
    13666: '积分奖励',
    13667: '积分',
    13668: '奖励',
    13669: '每局结束时按本局积分发放',
    13676: '{0}',
  },
  groups: { release_1140: ['hdyd_img_bg_jpg'] },
  pictures: {
    'hdyd_fonts_d*_png': { kind: 'caption', tone: 'ink', text: DAYS },
    'hdyd_fonts_w*_png': { kind: 'caption', tone: 'ink', text: DAYS },
    hdyd_img_dl_png: { kind: 'panel', size: [162, 220] },
    hdyd_img_dlxz_png: { kind: 'panel', size: [162, 220] },
    hdyd_img_hgbg_jpg: { kind: 'backdrop', place: 'town', tone: 'orange', size: [672, 880] },
    hdyd_img_light_png: { kind: 'item', icon: 'sun', tone: 'gold', size: [64, 64] },
    'hdyd_img_food*_png': {
      kind: 'item',
      icon: ['steak', 'bacon', 'shrimp', 'sliced-sausage', 'sliced-mushroom', 'cabbage', 'log'],
      tone: ['pink', 'paper', 'amber', 'purple', 'gold', 'green', 'gray'],
    },
    'hdyd_mc_*xc': { motion: 'ripples', tone: 'amber', size: [220, 190] },
    'hdyd_mc_*jq': { motion: 'burst', tone: 'amber', size: [480, 554] },
    hdyd_mc_yw: { motion: 'rising', tone: 'paper', size: [520, 400] },
    hdyd_mc_gx: { motion: 'halo', tone: 'gold', size: [254, 250] },
    yhzp_mc_gxiao: { motion: 'burst', tone: 'gold', size: [300, 296] },
  },
});

export default {
  ...holiday,
  // Runs the holiday's own payment first and then turns what was recharged into draws. Its refresh
  // push may be missing, single or a list; flattening puts it in one list with the news of the
  // wheel.
  paid: (productId, state, player) => {
    const progress = eventState<typeof begun & Progress>(player, ID);
    // Has to be read before the holiday's `paid` runs, which may raise `recharge`. The difference
    // afterwards is what this payment added.
    const before = progress.recharge;
    const pushes = holiday.paid?.(productId, state, player);
    const tr = progress.tr + progress.recharge - before;
    // Whole multiples of `NEED` become draws and the rest is kept for the next payment. With 60
    // waiting, a rise of 680 makes 740: two draws, and 140 left over.
    const wheel = changed(progress, { ts: progress.ts + Math.floor(tr / NEED), tr: tr % NEED });
    return {
      ...pushes,
      ACTIVITY_REFRESH_PUSH: [pushes?.ACTIVITY_REFRESH_PUSH ?? [], { id: ID, ...wheel }].flat(),
    };
  },
} satisfies SandboxModule;
