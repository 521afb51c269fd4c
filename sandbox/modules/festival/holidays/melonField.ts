/*
 * Plays a holiday whose own game is a hunt for a hidden mole, and hands it to sampleHoliday with
 * the usual sign-in, tasks, packs, shop and lottery. The hunt lives in the player's event state:
 * start opens chapter 1, and move spends a dig, which opens the next chapter, goes on or ends the
 * hunt. Catches add up across hunts, and claimCatches pays their tiers. A cur above 0 means that a
 * hunt is going on, which start and move both rely on.
 */
import { bagOf } from '@sandbox/Bag';
import { chance } from '@sandbox/chance';
import { eventState } from '@sandbox/events';
import { REFUSED } from '@sandbox/growth';
import type { Player } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { MelonFieldSummerConfig } from '@/game/module/festival/melonfield/MelonFieldSummerConfig';
import { holidayItems, ofTheRun } from './holidayTables';
import { type HolidayAnswer, sampleHoliday, usualAnswers } from './sampleHoliday';
import { DAYS, helpText, PLAYS, usualLottery, usualTables } from './usualHoliday';

const ID = ActivityIds.MelonFieldSummer;
const { ticket, coin } = holidayItems('MelonFieldSummer');
const { signIn, catchUp, task, pack, shop } = usualAnswers;
const lottery = usualLottery('summer', 'YUEXIA', ticket);

/** The coins that the mole of each chapter brings, the digs of a new hunt, and those that a catch gives back. */
const COINS = [5, 8, 12, 20];
const DIGS = 8;
const DIGS_BACK = 2;

/**
 * The id of a tier is its place from 1, so the order must stay. The same rows fill
 * summer_totalreward2, which keeps that table and the payout of claimCatches alike.
 */
const catchRewards = [
  { nums: 3, reward: `${coin}:20;${ticket}:1` },
  { nums: 15, reward: `${coin}:50;1007:2` },
  { nums: 40, reward: '1010:1;1206:1' },
];

/**
 * Part of what a player begins with. With catchs at 4, the first tier, which needs 3, can be
 * claimed at once.
 */
const noHunt = { cur: 0, step: 0, dishu: '', progress: '', curp: 0, catchs: 4, digletts: [] as number[] };
const huntOf = (player: Player) => eventState<typeof noHunt>(player, ID);

/**
 * The two coordinates are drawn apart from one another, both by the map number of this chapter.
 * progress is emptied because it told of the last field, while catchs and digletts stay as they
 * were.
 */
function beginChapter(player: Player, cur: number, step: number) {
  const anywhere = () => chance(MelonFieldSummerConfig.getMapNum(cur));
  const chapter = { cur, step, dishu: `${anywhere()},${anywhere()}`, progress: '' };
  Object.assign(huntOf(player), chapter);
  return chapter;
}

const start: HolidayAnswer = (server) => {
  // A second start in mid-hunt would throw away the chapter reached, so it is refused before
  // server.start is called.
  if (huntOf(server.player).cur > 0) return REFUSED;
  const { body } = server.start(PLAYS);
  return body ? { body: { ...body, ...beginChapter(server.player, 1, DIGS) } } : REFUSED;
};

const move: HolidayAnswer = (server, { point, progress }) => {
  const hunt = huntOf(server.player);
  const { cur } = hunt;
  if (!cur) return REFUSED;
  // The dig is spent before the guess is looked at, yet a catch on the last dig still goes on:
  // step 1 falls to 0, and the next chapter begins with 0 + 2 digs.
  hunt.step -= 1;
  // The comparison is strict and dishu is text such as 2,2, so a point in another form counts as a
  // miss.
  if (point === hunt.dishu) {
    hunt.catchs += 1;
    // Chapters past the fourth keep paying the last amount: in chapter 6, min(6, 4) - 1 is 3,
    // hence 20 coins.
    const pushes = bagOf(server.player)
      .give([{ k: coin, v: COINS[Math.min(cur, COINS.length) - 1]! }])
      .news();
    return {
      body: { catchs: hunt.catchs, ...beginChapter(server.player, cur + 1, hunt.step + DIGS_BACK) },
      pushes,
    };
  }
  if (progress) hunt.progress = String(progress);
  if (hunt.step > 0) return { body: { step: hunt.step } };
  // Out of digs, and cur 0 lets start open a new hunt. The local cur still holds the chapter for
  // the payout: losing in chapter 3 gives 15 coins and 6000 of the stone item.
  hunt.cur = 0;
  return server.give(toPairList(`${coin}:${5 * cur};${ItemIds.stone}:${2000 * cur}`), { cur: 0, step: 0 });
};

const claimCatches: HolidayAnswer = (server, { id }) => {
  const { catchs, digletts } = huntOf(server.player);
  const tier = catchRewards[Number(id) - 1];
  // An id that is no number or out of range finds no tier, and is refused like too few catches or
  // a tier already claimed.
  if (!tier || catchs < tier.nums || digletts.includes(Number(id))) return REFUSED;
  digletts.push(Number(id));
  return server.give(toPairList(tier.reward), { digletts });
};

/**
 * mouseItemNum is built from COINS, so the settings name the same amounts that move pays.
 */
const holiday = sampleHoliday({
  controller: 'MelonFieldSummer',
  id: ID,
  main: 'MelonFieldSummerMainView',
  tabs: [
    ['MelonFieldSummerLoginView', '签到', 'calendar'],
    ['MelonFieldSummerGiveView', '任务', 'scroll-unfurled'],
    ['MelonFieldSummerGiftView', '礼包', 'present'],
    ['MelonFieldSummerGameView', '捉鼠', 'spade'],
    ['MelonFieldSummerBurstView', '切瓜', 'cleaver'],
  ],
  popups: ['MelonFieldSummerShopView', 'DuanWuTotalView'],
  init: [
    'summer_init',
    { ...lottery.init, totalTimes: 999, gameTimes: PLAYS, mouseItem: coin, mouseItemNum: COINS.join(',') },
  ],
  usual: { ...usualTables('summer'), ...lottery.usual },
  tables: { summer_totalreward2: ofTheRun(catchRewards) },
  progress: noHunt,
  answers: {
    ...lottery.answers,
    YUEXIA_LOGINTAKE_REQ: signIn,
    YUEXIA_RETROACTIVE_REQ: catchUp,
    YUEXIA_TAKES_REQ: task,
    YUEXIA_GETGIFTS_REQ: pack,
    YUEXIA_STORE_REQ: shop,
    YUEXIA_START_REQ: start,
    YUEXIA_MOVE_REQ: move,
    YUEXIA_DIGLETTS_REQ: claimCatches,
  },
  supplies: `${ticket}:3;${coin}:30`,
  name: '瓜田月下',
  slogan: '瓜熟蒂落',
  scene: { place: 'summer', tone: 'green' },
  emblem: 'watermelon',
  art: {
    title: 'gtyx_fonts_title_png',
    background: 'gtyx_img_bg_jpg',
    banner: 'gtyx_img_banner_jpg',
    hero: ['gtyx_img_gua1_png', 'hypersonic-melon green'],
  },
  ticket: ['切瓜刀', 'bowie-knife cyan'],
  coin: ['西瓜籽', 'sesame amber'],
  delicacy: ['翡翠瓜盅', 'fruit-bowl jade'],
  texts: {
    13579: '开始',
    13862: '兑换商店',
    14196: '切瓜{0}次',
    14197: '累计切瓜 {0} 次',
    14198: '累计捉到 {0} 只地鼠',
    14199: '地鼠藏在瓜田里。挖空会得到方位提示，红土就是它可能藏身之处；捉到便进入下一关。',
    14200: helpText('瓜田月下', '捉地鼠', '使用切瓜刀或仙石切瓜，累计次数另有奖励。'),
    14201: '还可挖 <font color="0x4fdd67">{0}</font> 次',
    14202: '剩余次数：<font color="0x4fdd67">{0}</font>',
    14203: '被捉住啦',
    14204: '我在这儿',
    14205: '挑一块地挖挖看',
    14206: '地鼠在更{0}的地方',
    14207: '靠上',
    14208: '靠下',
    14209: '靠左',
    14210: '靠右',
    14211: '捉到地鼠，获得西瓜籽 ×{0}',
  },
  groups: { release_1150: ['gtyx_img_bg_jpg'] },
  pictures: {
    'gtyx_fonts_d*t_png': { kind: 'caption', tone: 'ink', text: DAYS },
    gtyx_img_fl_png: { kind: 'panel', size: [162, 220] },
    gtyx_img_gua2_png: { kind: 'hero', icon: 'watermelon', tone: 'red' },
    gtyx_img_dao_png: { icon: 'meat-cleaver', tone: 'paper', size: [220, 220] },
    gtyx_img_game_png: { kind: 'hero', icon: 'mole', tone: 'bronze' },
    gtyx_img_tian_jpg: { kind: 'ground', place: 'summer', size: [672, 740] },
    gtyx_img_d_png: { kind: 'soil', tone: 'bronze' },
    gtyx_img_dred_png: { kind: 'soil', tone: 'red' },
    gtyx_mc_xgcd: { motion: 'bob', icon: 'watermelon', tone: 'green', size: [110, 110] },
    gtyx_mc_dscd: { motion: 'bob', icon: 'mole', tone: 'bronze', size: [190, 190] },
    gtyx_mc_dg: { motion: 'burst', tone: 'jade', size: [380, 380] },
    gtyx_mc_bw: { motion: 'ripples', tone: 'jade', size: [672, 190] },
  },
  visits: [
    {
      open: ['MelonFieldSummerMainView', ViewConst.MelonFieldSummerGameView],
      // Puts the visited view in mid-hunt, with 4 digs left in chapter 3.
      given: (_state, player) => {
        Object.assign(huntOf(player), {
          cur: 3,
          step: 4,
          dishu: '2,2',
          progress: '1,2,3,3|1:1,0:2|地鼠在更靠右的地方',
        });
      },
    },
  ],
});

export default {
  ...holiday,
  unsent: Object.fromEntries(
    ['pos', 'melon', 'text'].map((key) => [
      `DigRecord.${key}`,
      'the client reads it from the text in `progress`',
    ]),
  ),
};
