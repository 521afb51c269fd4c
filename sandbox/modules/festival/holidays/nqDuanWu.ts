/*
 * Describes a dragon boat holiday for sampleHoliday: the settings and bands of the race, its
 * rewards, pictures and texts, and the answers to its messages. It names its tables and messages
 * one by one instead of taking them from usualTables and usualMessages, and maps the short keys of
 * its record to the server's field names. A race has three requests, start, save and reward, and
 * the last turns the coins and mileage that the client reports into a payout.
 */
import { entries } from '@sandbox/art/look';
import { lit } from '@sandbox/markup';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { DRAW_PRICE, holidayItems, ofTheRun, STORE } from './holidayTables';
import { sampleHoliday, usualAnswers } from './sampleHoliday';
import { DAYS, PLAYS } from './usualHoliday';

const { ticket, coin } = holidayItems('NQDuanWu');
/**
 * draw differs from the others here: it is a factory that is called with the ticket and returns
 * the answer, while the rest are answers as they stand.
 */
const { signIn, catchUp, task, pack, shop, draw, total } = usualAnswers;

/**
 * Rows must rise by mileage, since the payout takes the last row reached. They also fill
 * dragonboat_gamereward, so that table and the reward paid come from one list. The end at 300 fits
 * the last band of dragonboat_control, 220-300.
 */
const mileageRewards = [
  { mileage: 50, reward: `${ItemIds.stone}:5000` },
  { mileage: 120, reward: `${ticket}:1;${ItemIds.stone}:10000` },
  { mileage: 200, reward: `${ticket}:2;${ItemIds.stone}:20000;1002:2` },
  { mileage: 300, reward: `${ticket}:3;${ItemIds.stone}:40000;1007:1` },
];

/**
 * One side serves for width and height: 84 gives [84, 84].
 */
const afloat = (icon: string, tone: 'bronze' | 'gray', side: number) =>
  ({ motion: 'bob', icon, tone, size: [side, side] }) as const;

/**
 * sampleHoliday turns keys around and renames the fields of reply bodies with it: gameTimes goes
 * out as n, and stores as sp. totalTimes caps the draws at 999. lotteryCost1 and lotteryCost2 have
 * to agree with what draw charges: one ticket for type 1, DRAW_PRICE otherwise.
 */
export default sampleHoliday({
  controller: 'NQDuanWu',
  id: ActivityIds.NQDuanWu,
  main: 'NQDuanWuMainView',
  tabs: [
    ['NQDuanWuLoginView', '签到', 'calendar'],
    ['NQDuanWuGiveView', '任务', 'scroll-unfurled'],
    ['NQDuanWuGiftView', '礼包', 'present'],
    ['NQDuanWuGameView', '龙舟', 'canoe'],
    ['NQDuanWuLotteryView', '祈福', 'amphora'],
  ],
  popups: ['NQDuanWuShopView', 'NQDuanWuRankView', 'DuanWuTotalView'],
  init: [
    'dragonboat_init',
    {
      cutBlood: '0,15,25,35',
      baseUnit: 20,
      skillData: '5,0,8,40',
      skillTimes: '2,2,2,1',
      mileageRatio: '64:1',
      cheerMultiple: 3,
      gameItem: coin,
      maxItem: 120,
      coolTime: 3,
      boatLife: 100,
      gameTimes: PLAYS,
      skillTalk: `${lit('金光护体')}，百无禁忌！;一声雷响，河道已清！;两岸助威，粽子三倍！;龙舟修补完毕！`,
      talkText: '嘿哟！嘿哟！;加把劲，往前划！;当心前面礁石！;粽子一个别漏！',
      talkTime: 1.5,
      talkInterval: 7,
      totalTimes: 999,
      lotteryCost1: `${ticket}:1`,
      lotteryCost2: DRAW_PRICE,
    },
  ],
  usual: {
    signIn: 'dragonboat_login',
    tasks: 'dragonboat_present',
    packs: 'dragonboat_gift',
    shop: ['dragonboat_store', STORE],
    prizes: 'dragonboat_lottery',
    totals: 'dragonboat_totalreward',
  },
  tables: {
    dragonboat_control: {
      '0-60': { refresh: 5, num1: 9, num2: 3, num3: 1, num4: 0 },
      '60-140': { refresh: 6, num1: 10, num2: 3, num3: 2, num4: 1 },
      '140-220': { refresh: 7, num1: 11, num2: 4, num3: 3, num4: 1 },
      '220-300': { refresh: 8.5, num1: 12, num2: 4, num3: 4, num4: 2 },
    },
    dragonboat_gamereward: ofTheRun(mileageRewards),
  },
  keys: { sp: 'stores', pids: 'takes', r: 'recharge', c: 'consume', n: 'gameTimes', t: 'total', ts: 'times' },
  answers: {
    DRAGONBOAT_LOGINTAKE_REQ: signIn,
    DRAGONBOAT_RETROACTIVE_REQ: catchUp,
    DRAGONBOAT_PRESENTREWARD_REQ: task,
    DRAGONBOAT_BUYGIFTS_REQ: pack,
    DRAGONBOAT_SHOP_REQ: shop,
    DRAGONBOAT_DRAW_REQ: draw(ticket),
    DRAGONBOAT_DRAWREWARD_REQ: total,
    // PLAYS also stands in the settings as gameTimes, so both sides work with the same number.
    DRAGONBOAT_DRAGONBOATSTART_REQ: (server) => server.start(PLAYS),
    DRAGONBOAT_DRAGONBOATSAVE_REQ: (server) => server.save(),
    // Here n is the number of coins and m the mileage. Requests aren't renamed, so this n has
    // nothing to do with the n in keys.
    DRAGONBOAT_DRAGONBOATREWARD_REQ: (server, { n, m }) => {
      // Gives one row or none, the highest reached, without adding the lower ones: mileage 130
      // finds the row of 120, 200 finds its own row, and 40 finds nothing.
      const reached = mileageRewards.filter(({ mileage }) => mileage <= Number(m)).slice(-1);
      // When no row was reached, the spread adds nothing and the coins stand alone. With n 30 and
      // m 130, the player gets 30 coins, one ticket and 10000 of the stone item.
      return server.settle([`${coin}:${Number(n)}`, ...reached.map(({ reward }) => reward)].join(';'));
    },
  },
  supplies: `${ticket}:3;${coin}:30`,
  name: '龙舟争霸',
  slogan: '百舸争流',
  scene: { place: 'summer', tone: 'cyan' },
  emblem: 'dragon-boat',
  art: {
    title: 'lzzb_fonts_title_png',
    background: 'lzzb_img_bg_jpg',
    banner: 'lzzb_img_banner_jpg',
    hero: ['zqdw_img_hero_png', 'tripod jade'],
  },
  ticket: ['雄黄酒', 'jug gold'],
  coin: ['蜜枣粽', 'zongzi green'],
  delicacy: ['五毒酥饼', 'cookie red'],
  texts: {
    10727: '奖励预览',
    13225: '奖励于结束后发放',
    14114: '奖励',
    14240: '祈福一次',
    14241: '祈福十次',
    14242:
      '左右拖动龙舟，捞取粽子，避开木桶、礁石与漩涡，越往后水流越急。无敌可挡住碰撞，炸弹可清除障碍，助威使粽子三倍，修补可恢复耐久。结束时按粽子与里程发放奖励。',
    14244: '{0} 米',
    14245: '里程',
    14246: '在河面上左右拖动，操控龙舟',
    14247: '龙舟竞渡',
    14248: '剩余次数：<font color="0x4fdd67">{0}</font>',
    14249: '剩余次数：<font color="0xee9a82">{0}</font>',
    14250: '开始竞渡',
  },
  groups: { release_1151: ['lzzb_img_bg_jpg'] },
  pictures: {
    ...entries({
      lzzb_btn_wudi_png: ['无敌', 'beast-shield gold'],
      lzzb_btn_zhadan_png: ['炸弹', 'unlit-bomb red'],
      lzzb_btn_zhuwei_png: ['助威', 'drum orange'],
      lzzb_btn_huifu_png: ['修补', 'hammer-nails green'],
    }),
    'zqdw_fonts_d*_png': { kind: 'caption', tone: 'ink', text: DAYS },
    zqdw_img_qdd_png: { kind: 'panel', size: [162, 220] },
    zqdw_img_hwk_png: { icon: 'lotus', tone: 'pink' },
    zqdw_img_hwkxz_png: { icon: 'lotus', tone: 'red' },
    zqdw_img_hw_png: { icon: 'lotus-flower', tone: 'mint' },
    zqdw_img_hwxz_png: { icon: 'lotus-flower', tone: 'jade' },
    zqdw_img_jiutan_png: { icon: 'jug', tone: 'amber', size: [150, 150] },
    zqdw_img_jg_png: { icon: 'steam', tone: 'paper' },
    zqdw_mc_sdm: { motion: 'splash', size: [280, 220] },
    zqdw_mc_ds: { motion: 'burst', size: [360, 360] },
    lzzb_img_game_png: { kind: 'hero', icon: 'dragon-boat', tone: 'red' },
    lzzb_img_hean_png: { kind: 'ground', place: 'summer', size: [672, 900] },
    lzzb_img_heshui_png: { kind: 'waterway' },
    lzzb_img_lz_png: { kind: 'dragonBoat' },
    lzzb_img_zz_png: { kind: 'zongzi', size: [68, 68] },
    lzzb_mc_zcmt: afloat('barrel', 'bronze', 84),
    lzzb_mc_psmt: afloat('planks', 'bronze', 48),
    lzzb_mc_zcjs: afloat('stone-pile', 'gray', 100),
    lzzb_mc_psjs: afloat('rock', 'gray', 40),
    lzzb_mc_xw: { motion: 'spin', icon: 'vortex', tone: 'purple', size: [100, 100] },
    lzzb_mc_zhd: { motion: 'rising', size: [72, 600] },
    lzzb_mc_yhd: { motion: 'rising', size: [72, 600] },
    lzzb_mc_sl: { motion: 'ripples', size: [110, 60] },
    lzzb_mc_bz1: { motion: 'burst', tone: 'red', size: [180, 180] },
    lzzb_mc_bz2: { motion: 'burst', size: [150, 150] },
    lzzb_mc_wd_buff: { motion: 'halo', size: [300, 300] },
    lzzb_mc_zf_buff: { motion: 'rising', tone: 'red', size: [180, 240] },
    lzzb_mc_jx_buff: { motion: 'burst', tone: 'jade', size: [260, 260] },
  },
});
