/*
 * Runs a winter holiday on the shared holiday server and adds what is its own: rewards for days of
 * enough recharge or spending, and a ranking by draws. Requests reach the handlers in `answers`;
 * most go to the usual ones, while `claimDays` and `ranking` work on the player's event state
 * directly. `standing` computes the ranking afresh from the total of draws, and both the rank
 * pages and the parting reward come from it, so they follow the same rules. Constants such as
 * `CERTAIN_IN` and `CAP` feed the client's tables as well as the answers, which keeps the two in
 * step.
 */
import { eventState } from '@sandbox/events';
import { REFUSED } from '@sandbox/growth';
import type { Player } from '@sandbox/module';
import { ownLook, person } from '@sandbox/people';
import { gatheredBy } from '@sandbox/standings';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import { WORDS } from './holidays';
import { DRAW_PRICE, holidayItems, ofTheRun } from './holidayTables';
import { type HolidayAnswer, sampleHoliday, usualAnswers } from './sampleHoliday';
import { helpText, PLAYS } from './usualHoliday';

/**
 * Also the key of the event state that the functions below read.
 */
const ID = ActivityIds.Celebrate;
const { ticket, coin, best } = holidayItems('Celebrate');

/** The draws within which a best prize is certain, the points of a draw, and the most coins of a game. */
const CERTAIN_IN = 60;
/**
 * Points aren't stored but worked out from the total of draws: 25 draws make 250.
 */
const POINTS = 10;
const CAP = 200;

/** So many others are placed. */
const OTHERS = 14;
const LIMIT = '可购 <font color="{0}">{1}</font>/{2}';

/**
 * Sums by day number. One day has reached 60 in recharge and two have reached 100 in spending, so
 * rows 1 and 4 of `dayRewards` can be claimed from these values, but row 5, which asks for three
 * days, can't.
 */
const progress = { taskRechargeDay: { 1: 60 }, taskConsumeDay: { 1: 100, 3: 100 }, mids: [] as number[] };

/**
 * Ids follow the order: 1 to 3 are for recharge, 4 to 6 for spending, each asking for 1, 3 and 5
 * days. Reordering would change what an id in `mids` stands for.
 */
const dayRewards = [1, 2].flatMap((type) =>
  [`${ticket}:3`, '1007:3', '1010:1'].map((reward, place) => ({
    type,
    day: 1 + 2 * place,
    count: type === 1 ? 60 : 100,
    reward,
  })),
);

/**
 * Claims one row of `dayRewards`. An unknown id, a row already taken or too few days is refused
 * before anything changes.
 */
const claimDays: HolidayAnswer = (server, request) => {
  const { taskRechargeDay, taskConsumeDay, mids } = eventState<typeof progress>(server.player, ID);
  const id = Number(request.id);
  const row = dayRewards[id - 1];
  if (!row || mids.includes(id)) return REFUSED;
  const sums = Object.values(row.type === 1 ? taskRechargeDay : taskConsumeDay);
  // Counts the days that reached the sum, which needn't follow one another. Spending of 100 on
  // days 1 and 3 makes two days; 200 on a single day makes only one.
  if (sums.filter((sum) => sum >= row.count).length < row.day) return REFUSED;
  // Noted before the reward is given, so a second claim for the same row is refused.
  mids.push(id);
  return server.give(toPairList(row.reward), { mids });
};

/**
 * Must stay in order of rank, since `standing` takes the first row whose upper end covers the
 * place.
 */
const PLACES = [
  { rank: '1,1', threshold: 3000, reward: `${best}:1;1207:1;${coin}:300` },
  { rank: '2,2', threshold: 2500, reward: `1207:1;1010:1;${coin}:250` },
  { rank: '3,3', threshold: 2000, reward: `1207:1;${coin}:200` },
  { rank: '4,5', threshold: 1500, reward: `1010:1;1007:3;${coin}:150` },
  { rank: '6,10', threshold: 1000, reward: `1010:1;${coin}:100` },
  { rank: '11,20', threshold: 500, reward: `1007:1;${coin}:50` },
];

/** All who are placed, and the player, who is among them once he has the points that his place asks for. */
function standing(player: Player, opens = false) {
  const gathered = gatheredBy(player, 'Celebrate', opens);
  const own = { act: ownLook(player), sdjf: eventState<{ total: number }>(player, ID).total * POINTS };
  // The base falls by 210 with each place, from 3600 to 870 for the last, and each unit from
  // `gathered` adds 210.
  const others = Array.from({ length: OTHERS }, (_, place) => ({
    act: person(place),
    sdjf: 3600 + (gathered(place) - place) * 210,
  }));
  // On equal points the others come first. If `gathered` gave 0 for all, 2550 points would tie
  // with the sixth and take place 7.
  const place = others.filter(({ sdjf }) => sdjf >= own.sdjf).length + 1;
  const prize = PLACES.find(({ rank }) => place <= Number(rank.split(',')[1]));
  // A place alone isn't enough: someone ahead of all others with 2900 points misses the 3000 of
  // the first row and is left out, not moved down to a lower row.
  const isPlaced = prize !== undefined && own.sdjf >= prize.threshold;
  // The player is appended last and the sort is stable, so ties leave the player behind the others
  // and `r` agrees with `place`.
  const all = [...others, ...(isPlaced ? [own] : [])]
    .sort((one, other) => other.sdjf - one.sdjf)
    .map((row, index) => ({ ...row, r: index + 1 }));
  // Rank 0 and an empty reward stand for a player who isn't placed.
  return { all, me: { r: isPlaced ? place : 0, sdjf: own.sdjf }, reward: isPlaced ? prize.reward : '' };
}

/**
 * Pages count from 1. With all 15 placed and a size of 10, page 2 holds the last 5 and `allPage`
 * is 2; a page past the end is empty. Only the first page passes `opens` as true.
 */
const ranking: HolidayAnswer = ({ player }, request) => {
  const [currPage, size] = [Number(request.currPage), Number(request.size)];
  const { all, me } = standing(player, currPage === 1);
  const as = all.slice((currPage - 1) * size, currPage * size);
  return { body: { tp: 1, as, currPage, size, allPage: Math.ceil(all.length / size), me } };
};

export default sampleHoliday({
  controller: 'Celebrate',
  id: ID,
  main: 'CelebrateMainView',
  tabs: [
    ['CelebrateLoginView', '签到', 'calendar'],
    ['CelebrateDrawView', '许愿', 'pine-tree'],
    ['CelebrateTaskView', '任务', 'scroll-unfurled'],
    ['CelebrateShopView', '商店', 'shop'],
    ['CelebrateGameView', '送礼', 'present'],
  ],
  popups: ['CelebrateDrawGiftView', 'CelebrateDrawShowView'],
  buttons: { separator: ',' },
  init: [
    'christmastwo_init',
    {
      luckyItem1: `${ticket}:1`,
      luckyItem2: `${ticket}:10`,
      luckyCost1: DRAW_PRICE,
      luckyCost2: `${ItemIds.gold}:200`,
      luckyTop: CERTAIN_IN,
      show: `${best}:1;1207:1;1010:1;1206:1;1613:1;${coin}:10`,
      desire: POINTS,
      gameNum: PLAYS,
      gameTime: 40,
      gameSpeed: '0,0.2;40,0.28;100,0.36',
      clickTime: 0.6,
      house: `1,${coin}:2;2,${coin}:4;3,${coin}:3;4,${coin}:6`,
      houseNum: '0,4;60,3;140,2',
      houseRange: '640:750',
      houseCount: 5,
      obstacle: '0,4,0.5;60,2.5,0.8',
      obstacleSpeed: 0.18,
      obstacleRange: '260:520',
      fallSpeed: 0.7,
      skyReward: 6,
      rewardNum: `${coin}:5;${coin}:8`,
      rewardMax: `${coin}:${CAP}`,
      rewardRange: '280:500',
    },
  ],
  usual: {
    signIn: 'christmastwo_sign',
    tasks: 'christmastwo_present',
    packs: ['christmastwo_luckygift', { type: 'pricetype' }],
    shop: 'christmastwo_shop',
    prizes: ['christmastwo_lucky', { reward: 'item' }],
  },
  tables: {
    christmastwo_presentev: ofTheRun(dayRewards),
    christmastwo_luckyrank: ofTheRun(PLACES),
  },
  keys: {
    m: 'recharge',
    co: 'consume',
    pids: 'takes',
    lg: 'gifts',
    sp: 'stores',
    n: 'gameTimes',
    ts: 'times',
  },
  progress,
  daySums: { recharge: 'taskRechargeDay', consume: 'taskConsumeDay' },
  // Uses the same standing as the rank list; a player who isn't placed gets an empty string.
  parting: (_state, player) => standing(player).reward,
  answers: {
    CHRISTMASTWO_LOGINTAKE_REQ: usualAnswers.signIn,
    CHRISTMASTWO_RETROACTIVE_REQ: usualAnswers.catchUp,
    CHRISTMASTWO_PRESENTREWARD_REQ: usualAnswers.task,
    CHRISTMASTWO_MISSIONREWARD_REQ: claimDays,
    CHRISTMASTWO_BUYGIFTS_REQ: usualAnswers.pack,
    CHRISTMASTWO_SHOP_REQ: usualAnswers.shop,
    CHRISTMASTWO_DRAW_REQ: usualAnswers.draw(ticket, CERTAIN_IN),
    CHRISTMASTWO_LOADRANK_REQ: ranking,
    // Refused once `PLAYS` games were started or the holiday is over; otherwise it marks a game as
    // running, which the next two answers require.
    CHRISTMASTWO_START_REQ: (server) => server.start(PLAYS),
    CHRISTMASTWO_SAVE_REQ: (server) => server.save(),
    // The client reports the coins, so they are capped: 350 becomes 200, and something that isn't
    // a number becomes 0, which gives nothing but still ends the game. A second report without a
    // new start is refused.
    CHRISTMASTWO_END_REQ: (server, { n }) => server.settle(`${coin}:${Math.min(CAP, Number(n) || 0)}`),
  },
  name: '欢乐盛典',
  slogan: '瑞雪送礼来',
  scene: { tone: 'blue', place: 'winter' },
  emblem: 'snowman',
  art: {
    title: 'hlsd_fonts_title_png',
    background: 'hlsd_img_bg_jpg',
    banner: 'hlsd_img_banner_jpg',
    hero: ['hlsd_img_hero_png', 'pine-tree jade'],
  },
  ticket: ['心愿星', 'round-star gold'],
  coin: ['雪铃', 'snowflake-2 cyan'],
  delicacy: ['雪顶蜜糕', 'cupcake paper'],
  texts: {
    14640: '欢乐盛典',
    14641: helpText('欢乐盛典', '雪夜送礼', `许愿可获得积分，${CERTAIN_IN}次之内必得极品。`),
    14642: '剩余 {0}',
    14643: '第{0}天',
    14644: '未开启',
    14645: '领取',
    14646: '补签',
    14647: '<font color="0xee9a82">{0}</font>/{1}',
    14648: '<font color="0x4fdd67">{0}</font>/{1}',
    14649: '跳过动画',
    14650: '许愿{0}次',
    14651: '每次许愿可得 {0} 积分，积分计入排行',
    14652: '许愿排行',
    14653: '排行',
    14654: '奖励',
    14655: '名次',
    14656: '道友',
    14657: '积分',
    14658: '我的名次：{0}',
    14659: '我的积分：{0}',
    14660: '未上榜',
    14661: '活动结束后，奖励发到信箱',
    14662: '名次',
    14663: '奖励',
    14664: '第{0}名',
    14665: '第{0}-{1}名',
    14666: '许愿礼包',
    14667: '不限购',
    14668: LIMIT,
    14669: '礼包仅在活动期间出售',
    14672: `以上为单次许愿的概率，${CERTAIN_IN}次之内必得极品`,
    14673: '不限购',
    14674: LIMIT,
    14675: '累计充值',
    14676: '累计消耗',
    14677: '{0}天',
    14678: WORDS.below,
    14679: WORDS.reached,
    14681: '未完成',
    14682: '领取',
    14683: '雪夜送礼',
    14684:
      '灵鹿在空中往返，点击画面投下礼物。送中屋舍或雪人即可得到雪铃，途经的袜子另有奖励；小心飞鸟叼走礼物。得分越高，灵鹿越快。',
    14685: '开始送礼',
    14686: '剩余次数：<font color="0xee9a82">{0}</font>',
    14687: '剩余次数：<font color="0x4fdd67">{0}</font>',
    14688: '送礼次数已用完',
    14689: '本局获得雪铃 {0} 个',
    14690: '屋舍 {0}　雪人 {1}　袜子 {2}',
    14691: '+{0}',
    14692: '点击画面投下礼物',
    14693: '{0}%',
    14694: '奖励概率',
    14695: '{0}元',
    14696: '虚位以待',
    14697: '{0}分上榜',
    14699: '免费',
    14700: '免费',
    14701: '不限购',
    14702: '还可兑换 {0} 次',
    14703: '兑换',
    14704: '免费',
    14705: '×{0}',
  },
  pictures: {
    hlsd_btn_lb_png: { kind: 'badge', icon: 'present', tone: 'red', text: '礼包' },
    hlsd_fonts_mrcz_png: { kind: 'tag', size: [132, 40], tone: 'red', text: '每日充值' },
    hlsd_fonts_mrxf_png: { kind: 'tag', size: [132, 40], tone: 'jade', text: '每日消耗' },
    img_hlsd_klq_png: { kind: 'tag', size: [44, 20], tone: 'red', text: '可领' },
    hlsd_mc_xybg: { motion: 'halo', tone: 'cyan', size: [480, 480] },
    hlsd_mc_shanguan: { motion: 'burst', tone: 'gold', size: [170, 170] },
    hlsd_img_game_png: { kind: 'hero', icon: 'deer', tone: 'amber' },
    hlsd_img_gamebg_jpg: { kind: 'backdrop', place: 'winter', tone: 'blue', size: [672, 850] },
    hlsd_img_che_png: { kind: 'item', icon: 'deer', tone: 'amber' },
    hlsd_img_fz1_png: { kind: 'item', icon: 'family-house', tone: 'orange', size: [104, 104] },
    hlsd_img_fz2_png: { kind: 'item', icon: 'house', tone: 'amber', size: [76, 76] },
    hlsd_img_xg1_png: { kind: 'item', icon: 'snowman', tone: 'paper', size: [92, 92] },
    hlsd_img_xg2_png: { kind: 'item', icon: 'snowman', tone: 'cyan', size: [64, 64] },
    hlsd_img_wz_png: { kind: 'item', icon: 'socks', tone: 'red', size: [60, 60] },
    hlsd_img_niao_png: { kind: 'item', icon: 'raven', tone: 'purple', size: [68, 68] },
    hlsd_img_lw_png: { kind: 'item', icon: 'present', tone: 'rose', size: [40, 40] },
  },
  visits: [
    { open: ['CelebrateDrawRankView'], within: ['CelebrateMainView'] },
    { open: ['CelebrateDrawRankView', 1], within: ['CelebrateMainView'] },
  ],
});
