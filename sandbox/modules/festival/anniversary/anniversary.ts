/*
 * Describes the anniversary event as data for `sampleHoliday`: its views, tables, items, pictures
 * and answers. The constants above the export turn short lists into the rows that the tables take,
 * so that one list can feed several places. The usual requests get the shared answers of holidays,
 * and those particular to this event come from `anniversaryAnswers`. Items are tied together by
 * id: the materials, the ticket and the coin appear in prices, rewards and the player's supplies
 * alike.
 */
import { numbered } from '@sandbox/growth';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { RankIds } from '@/common/rank/RankIds';
import { holidayItems, holidayTables, ofTheRun } from '../holidays/holidayTables';
import { sampleHoliday, usualAnswers } from '../holidays/sampleHoliday';
import { anniversaryAnswers, anniversaryProgress } from './anniversaryAnswers';
import {
  exchanges,
  HUNT_PRICE,
  HUNTS_ON_SALE,
  huntRewards,
  MATERIALS,
  missions,
  stages,
  targets,
} from './anniversaryTables';
import { anniversaryTexts } from './anniversaryTexts';

const ID = ActivityIds.Anniversary;
/**
 * Names the main view both for the event itself and for the visits that open a view within it.
 */
const MAIN = 'AnniversaryMainView';
const own = holidayItems('Anniversary');
/**
 * The ids of the event's own two items, which are written into price and reward strings below.
 */
const { ticket, coin } = own;

/**
 * Each name takes its id from `MATERIALS` by position, so the two lists must keep the same order
 * and length. The result is used twice: its rows go into `item_base`, its pictures into the
 * pictures of the event.
 */
const materials = sampleItems(
  (
    [
      ['寿桃', 'peach red'],
      ['红烛', 'candle-flame red'],
      ['彩绸', 'ribbon purple'],
      ['福饼', 'blessed-cakes amber'],
    ] as const
  ).map(([name, look], place) => [MATERIALS[place]!, name, 6, look, '周年庆典的贺礼，可用来兑换奖励。']),
);

/**
 * Turns the packs shared by holidays into the columns of this event's table. A pack of type 1 has
 * its price in `cost` and leaves `buy` empty; for other types it is the reverse. Whatever else a
 * pack holds passes through unchanged in `limit`. The icon goes by position, so the first pack
 * shows `znqd_img_lb1_png`, which the pattern `znqd_img_lb*_png` below draws.
 */
const gifts = holidayTables(own, 0).packs.map(({ name, type, item, price, ...limit }, place) => ({
  ...limit,
  icon: `znqd_img_lb${place + 1}_png`,
  giftname: name,
  giftreward: item,
  cost: type === 1 ? price : '',
  buy: type === 1 ? '' : price,
}));

/** What the places of the hunt bring. */
const huntPlaces = {
  '1,1': `1011:1;${coin}:300;${ItemIds.gold}:500`,
  '2,2': `1207:1;${coin}:250;${ItemIds.gold}:300`,
  '3,3': `1207:1;${coin}:200;${ItemIds.gold}:200`,
  '4,10': `1010:1;${coin}:100`,
  '11,20': `1007:2;${coin}:80`,
  '21,50': `1007:1;${coin}:50`,
};

/**
 * Flattens the stages into one row per line of a board, with stage and line counted from 1. Each
 * letter becomes a column: a line `x.x` gives `x1` 1, `x2` 0 and `x3` 1. Only a small `x` counts
 * as 1.
 */
const hunting = stages.flatMap((rows, stage) =>
  rows.map((row, y) => ({
    pass: stage + 1,
    y: y + 1,
    ...Object.fromEntries([...row].map((cell, x) => [`x${x + 1}`, Number(cell === 'x')])),
  })),
);

/**
 * Some entries depend on each other. `huntPlaces` feeds both the ranking and
 * `anniversary_hunt_rank`, so the prizes shown and those given come from one list; its keys are
 * the first and last rank of a group, so `4,10` covers ranks 4 to 10. `anniversaryAnswers` is
 * spread last and would replace a usual answer of the same name. In `cumulativeReward` each target
 * becomes `key,value`, and bars divide the targets. The supplies hold three of the four materials,
 * 12, 8 and 3 of them, and 11 tickets, enough for one draw of ten and a single one.
 */
export default sampleHoliday({
  controller: 'Anniversary',
  id: ID,
  main: MAIN,
  waitsForSwitch: true,
  days: 8,
  tabs: [
    ['AnniversaryLoginView', '签到', 'calendar'],
    ['AnniversaryExchangeView', '兑换', 'trade'],
    ['AnniversaryGiftView', '礼包', 'present'],
    ['AnniversaryBlessView', '祈福', 'prayer'],
    ['AnniversaryTaskView', '任务', 'scroll-unfurled'],
    ['AnniversaryHuntView', '猎兽', 'targeting'],
    ['AnniversaryLuckView', '鸿运', 'ruyi'],
    ['AnniversaryOutwardView', '商店', 'shop'],
  ],
  popups: ['AnniversaryHuntPassView', 'DuanWuTotalView'],
  ranking: { board: RankIds.AnniversaryHunt, prizes: huntPlaces },
  buttons: { key: 'Icon' },
  init: [
    'anniversary_init',
    {
      monsterIcon: 'znqd_img_ns_png',
      exchangeItem: MATERIALS.join(','),
      blessCost: `${ticket}:1`,
      tenCost: `${ticket}:10`,
      cumulativeReward: Object.entries(targets).join('|'),
      alcJump: ViewMapingIndex.DanFangMainView,
      forJump: ViewMapingIndex.LianQiMainView,
      robJump: ViewMapingIndex.ArenaView,
      huntingItem: 'znqd_img_bz_png:庆典爆竹:每支爆竹可驱散一只年兽。:6',
      huntingCost: HUNT_PRICE,
      huntingBuyNum: HUNTS_ON_SALE,
      alcSuccess: 0.1,
      forSuccess: 0.1,
    },
  ],
  usual: { signIn: 'anniversary_sign', shop: 'anniversary_shop', prizes: 'anniversary_bless' },
  tables: {
    item_base: materials.rows,
    anniversary_exchange: ofTheRun(exchanges),
    anniversary_gift: ofTheRun(gifts),
    anniversary_mission: ofTheRun(missions),
    anniversary_hunting: numbered(hunting),
    anniversary_hunt_reward: ofTheRun(huntRewards),
    anniversary_hunt_rank: ofTheRun(
      Object.entries(huntPlaces).map(([rank, rankreward]) => ({ rank, rankreward })),
    ),
  },
  supplies: `${MATERIALS[0]}:12;${MATERIALS[1]}:8;${MATERIALS[2]}:3;${ticket}:11;${coin}:30`,
  keys: { shops: 'stores', targets: 'gets' },
  progress: anniversaryProgress,
  missions: ['missions', missions],
  answers: {
    ANNIVERSARY_LOGINTAKE_REQ: usualAnswers.signIn,
    ANNIVERSARY_RETROACTIVE_REQ: usualAnswers.catchUp,
    ANNIVERSARY_BUYGIFTS_REQ: usualAnswers.pack,
    ANNIVERSARY_SHOP_REQ: usualAnswers.shop,
    ANNIVERSARY_DRAW_REQ: usualAnswers.draw(ticket),
    ...anniversaryAnswers,
  },
  name: '周年庆典',
  slogan: '岁岁长相伴',
  scene: { tone: 'red', place: 'town' },
  emblem: 'peach-tower',
  art: {
    title: 'znqd_fonts_title_png',
    background: 'znqd_img_bg_jpg',
    banner: 'znqd_img_banner_jpg',
    hero: ['znqd_img_qifu_png', 'ringing-bell gold'],
  },
  ticket: ['祈福签', 'fortune-sticks amber'],
  coin: ['庆典币', 'copper-coins amber'],
  delicacy: ['长生寿桃', 'peach-tower rose'],
  texts: anniversaryTexts,
  titles: { znqd_fonts_tc_png: '周年庆典 盛大开启' },
  pictures: {
    ...materials.pictures,
    znqd_img_tcbg_png: { kind: 'backdrop', tone: 'red', place: 'town', size: [560, 790] },
    znqd_img_tcdg_png: { kind: 'hero', icon: 'stairs-cake', tone: 'gold' },
    znqd_mc_yh1: { motion: 'burst', tone: 'gold', size: [240, 240] },
    znqd_mc_yh2: { motion: 'burst', tone: 'pink', size: [200, 200] },
    znqd_mc_bztx: { motion: 'burst', tone: 'orange', size: [180, 180] },
    znqd_img_jia_png: { kind: 'item', icon: 'health-normal', tone: 'gray' },
    znqd_img_ns_png: { kind: 'item', icon: 'ogre', tone: 'orange' },
    znqd_img_bz_png: { kind: 'item', icon: 'firework-rocket', tone: 'red' },
    znqd_img_lsbg_jpg: { kind: 'backdrop', place: 'winter', size: [672, 900] },
    znqd_btn_tgjl_png: { kind: 'badge', icon: 'open-treasure-chest', tone: 'gold', text: '奖励' },
    'znqd_img_lb*_png': {
      kind: 'item',
      icon: ['swap-bag', 'present', 'locked-chest', 'shopping-bag', 'knapsack', 'jewel-crown'],
      tone: ['jade', 'red', 'gold', 'blue', 'green', 'purple'],
    },
    'znqd_img_dt*_png': {
      kind: 'banner',
      size: [672, 200],
      icon: ['tripod', 'anvil-impact', 'sword-clash'],
      tone: ['jade', 'orange', 'purple'],
    },
  },
  visits: [
    { open: ['AnniversaryTipsView'], cause: 'the first opening of the home screen while the event runs' },
    { open: ['AnniversaryExchangeSelectView', 2, 1, MATERIALS[0]], within: [MAIN] },
    { open: ['AnniversaryGiftShowView', gifts[1]?.giftreward], within: [MAIN] },
    {
      open: [
        'AnniversaryHuntBuyView',
        { itemvo: { i: 0, c: 0 }, canUseNum: 10, cost: { k: ItemIds.gold, v: 10 }, checkCost: true },
      ],
      within: [MAIN],
    },
    { open: ['AnniversaryHuntRankRewardView'], within: [MAIN] },
    { open: ['AnniversaryHuntRankRewardView', 1], within: [MAIN] },
  ],
});
