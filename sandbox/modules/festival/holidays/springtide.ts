/*
 * Configures one seasonal event and exports the module that sampleHoliday builds from it. The
 * object names the event's screens, tables, texts and messages. Most messages go straight to
 * usualAnswers, and just the two of the stone game are written out here. Tickets pay for draws,
 * while the game pays out coins. Numbers that both the settings and the answers need come from
 * shared constants, so that what the client is told matches what the server does.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { WORDS } from './holidays';
import { DRAW_PRICE, holidayItems } from './holidayTables';
import { sampleHoliday, usualAnswers } from './sampleHoliday';
import { DAYS, helpText, PLAYS } from './usualHoliday';

/**
 * Both are item ids, to be put into strings of id and count: the ticket with ":10" after it is the
 * price of ten draws.
 */
const { ticket, coin } = holidayItems('Springtide');

/** The draws within which a best prize is certain. */
const CERTAIN_IN = 50;

/**
 * CERTAIN_IN reaches the settings as luckyTop, the draw answer and two of the texts, so the
 * promise of 50 draws is changed in one place. The keys pair a short field of the messages with
 * the field of the progress it carries, such as n with gameTimes.
 */
export default sampleHoliday({
  controller: 'Springtide',
  id: ActivityIds.Springtide,
  main: 'SpringtideMainView',
  tabs: [
    ['SpringtideLoginView', '签到', 'calendar'],
    ['SpringtideDrawView', '寻春', 'flowers'],
    ['SpringtideGiftView', '礼包', 'present'],
    ['SpringtideTaskView', '任务', 'scroll-unfurled'],
    ['SpringtideGameView', '叠石', 'stone-stack'],
  ],
  popups: ['SpringtideShopView', 'SpringtideDrawRewardView', 'SpringtideDrawTotalView'],
  buttons: { separator: ',' },
  init: [
    'springtide_init',
    {
      gameNum: PLAYS,
      gameTime: 45,
      botto: 300,
      offset: 210,
      safeRange: 10,
      luckyItem1: `${ticket}:1`,
      luckyItem2: `${ticket}:10`,
      luckyCost1: DRAW_PRICE,
      luckyCost2: `${ItemIds.gold}:200`,
      luckyTop: CERTAIN_IN,
    },
  ],
  usual: {
    signIn: 'springtide_sign',
    tasks: 'springtide_present',
    packs: ['springtide_luckygift', { type: 'pricetype' }],
    shop: 'springtide_shop',
    prizes: ['springtide_lucky', { reward: 'item' }],
    totals: ['springtide_luckynum', { times: 'num' }],
  },
  keys: {
    d: 'ad',
    m: 'recharge',
    co: 'consume',
    pids: 'takes',
    lg: 'gifts',
    sp: 'stores',
    n: 'gameTimes',
    ts: 'times',
    to: 'total',
    rids: 'gets',
  },
  answers: {
    SPRINGTIDE_LOGINTAKE_REQ: usualAnswers.signIn,
    SPRINGTIDE_RETROACTIVE_REQ: usualAnswers.catchUp,
    SPRINGTIDE_PRESENTREWARD_REQ: usualAnswers.task,
    SPRINGTIDE_BUYGIFTS_REQ: usualAnswers.pack,
    SPRINGTIDE_SHOP_REQ: usualAnswers.shop,
    SPRINGTIDE_DRAW_REQ: usualAnswers.draw(ticket, CERTAIN_IN),
    SPRINGTIDE_DRAWREWARD_REQ: usualAnswers.total,
    // The limit is the same PLAYS that the settings send as gameNum; a different number here would
    // make the client offer more or fewer games than the server starts.
    SPRINGTIDE_START_REQ: (server) => server.start(PLAYS),
    // The score is itself the number of coins: an n of 12 settles for 12. A missing or unreadable
    // n becomes 0 instead of putting NaN into the reward.
    SPRINGTIDE_END_REQ: (server, { n }) => server.settle(`${coin}:${Number(n) || 0}`),
  },
  name: '盛意华春',
  slogan: '春江潮水生',
  scene: { tone: 'rose', place: 'spring' },
  emblem: 'big-wave',
  art: {
    title: 'syhc_fonts_title_png',
    background: 'syhc_img_bg_jpg',
    banner: 'syhc_img_banner_jpg',
    hero: ['syhc_img_hero_png', 'butterfly-flower pink'],
  },
  ticket: ['寻春帖', 'spoted-flower rose'],
  coin: ['潮音贝', 'scallop cyan'],
  delicacy: ['清蒸春鲥', 'fish-cooked jade'],
  texts: {
    14720: '跳过动画',
    14721: '已累计寻春 <font color="0xfbe9b0">{0}</font> 次',
    14722: '<font color="0xee9a82">{0}</font>/{1}',
    14723: '<font color="0x4fdd67">{0}</font>/{1}',
    14724: '寻春一次',
    14725: '寻春十次',
    14726: '寻春帖不足时，以仙石代替',
    14727: '奖励预览',
    14729: '{0}%',
    14731: `以上为单次寻春的概率，${CERTAIN_IN}次之内必得极品`,
    14732: '累计奖励',
    14733: '累计寻春 <font color="0x833f03">{0}</font> 次',
    14734: WORDS.below,
    14735: WORDS.reached,
    14736: '领取',
    14737: '未达成',
    14738: '活动结束后仍可领取已达成的奖励',
    14743: helpText('盛意华春', '叠石', `寻春消耗寻春帖，${CERTAIN_IN}次之内必得极品。`),
  },
  pictures: {
    syhc_img_game_hero_png: { kind: 'hero', icon: 'stone-stack', tone: 'paper' },
    syhc_img_game_bg_jpg: { kind: 'scene', place: 'sea' },
    syhc_img_lang_png: { kind: 'item', icon: 'wave-crest', tone: 'cyan', size: [72, 72] },
    syhc_mc_wanmei: { motion: 'burst', tone: 'gold', size: [300, 300] },
    'img_ycsy_d*_png': { kind: 'caption', tone: 'ink', text: DAYS },
    'hlsd_fonts_d*t_png': { kind: 'tag', size: [112, 40], text: DAYS },
  },
});
