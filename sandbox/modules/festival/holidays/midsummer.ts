/*
 * Describes the midsummer holiday as data for sampleHoliday, with sign-in, tasks, packs, shop and
 * draws taken from the usual helpers. The score of its game is turned into coins one for one. The
 * pieces and further settings of that game stand in lineGame.ts, which fills the same table name,
 * midsummer_init.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { holidayItems } from './holidayTables';
import { sampleHoliday } from './sampleHoliday';
import { DAYS, helpText, PLAYS, usualLottery, usualMessages, usualTables } from './usualHoliday';

const { ticket, coin } = holidayItems('Midsummer');
const lottery = usualLottery('midsummer', 'MIDSUMMER', ticket);

/**
 * transformation states one coin per point, and the score answer pays at the same rate: 40 points
 * give 40 coins. Change both together.
 */
export default sampleHoliday({
  controller: 'Midsummer',
  id: ActivityIds.Midsummer,
  main: 'MidsummerMainView',
  tabs: [
    ['MidsummerLoginView', '签到', 'calendar'],
    ['MidsummerTaskView', '任务', 'scroll-unfurled'],
    ['MidsummerGiftView', '礼包', 'present'],
    ['MidsummerGameView', '烟花', 'firework-rocket'],
    ['MidsummerDrawView', '采莲', 'lotus'],
  ],
  popups: ['MidsummerShopView', 'DuanWuTotalView'],
  init: ['midsummer_init', { ...lottery.init, gameTimes: PLAYS, transformation: `${coin}:1` }],
  usual: { ...usualTables('midsummer'), ...lottery.usual },
  answers: { ...usualMessages('MIDSUMMER', (score) => `${coin}:${score}`), ...lottery.answers },
  name: '盛夏消暑',
  slogan: '荷风送清凉',
  scene: { tone: 'cyan', place: 'summer' },
  emblem: 'lotus',
  art: {
    title: 'sxxs_fonts_title_png',
    background: 'sxxs_img_bg_jpg',
    banner: 'sxxs_img_banner_jpg',
    hero: ['sxxs_img_hero_png', 'lotus pink'],
  },
  ticket: ['采莲令', 'lotus pink'],
  coin: ['星火', 'sparkles orange'],
  delicacy: ['荷叶仙鸡', 'roast-chicken amber'],
  texts: {
    14464: helpText('盛夏消暑', '点烟花', '采莲消耗采莲令，不足时以仙石代替。'),
    14472: '累计采莲 <font color="0x833f03">{0}</font> 次',
  },
  pictures: { 'zqdw_fonts_d*_png': { kind: 'caption', tone: 'ink', text: DAYS } },
});
