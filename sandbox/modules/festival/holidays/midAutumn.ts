/*
 * Describes the Mid-Autumn holiday and leaves its play to sampleHoliday. No request is answered
 * here directly: usualMessages brings the common answers and usualLottery those of the draws. The
 * one rule given here is that a score is paid as that many coins. Tables and messages are tied
 * together by the names zhongqiu and ZHONGQIU.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { WORDS } from './holidays';
import { holidayItems } from './holidayTables';
import { sampleHoliday } from './sampleHoliday';
import { DAYS, PLAYS, usualLottery, usualMessages, usualTables } from './usualHoliday';

const { ticket, coin } = holidayItems('MidAutumn');
const lottery = usualLottery('zhongqiu', 'ZHONGQIU', ticket);

/**
 * sampleHoliday reads totalTimes from the init settings as the most draws, here 500. It stands
 * after the spread of lottery.init and so wins over a value from there. The seven icons and tones
 * in the pictures match the default of seven days.
 */
export default sampleHoliday({
  controller: 'MidAutumn',
  id: ActivityIds.MidAutumn,
  main: 'MidAutumnMainView',
  tabs: [
    ['MidAutumnLoginView', '签到', 'calendar'],
    ['MidAutumnTaskView', '任务', 'scroll-unfurled'],
    ['MidAutumnGiftView', '礼包', 'present'],
    ['MidAutumnGameView', '捞月', 'basket'],
    ['MidAutumnDrawView', '拜月', 'sparkles'],
  ],
  popups: ['MidAutumnShopView', 'DuanWuTotalView'],
  init: ['zhongqiu_init', { ...lottery.init, totalTimes: 500, frequency: PLAYS }],
  usual: { ...usualTables('zhongqiu'), ...lottery.usual },
  answers: { ...usualMessages('ZHONGQIU', (score) => `${coin}:${score}`), ...lottery.answers },
  name: '月满中秋',
  slogan: '千里共婵娟',
  scene: { tone: 'purple', place: 'night' },
  emblem: 'full-moon',
  art: {
    title: 'ymzq_fonts_title_png',
    background: 'ymzq_img_bg_jpg',
    banner: 'ymzq_img_banner_jpg',
    hero: ['ymzq_img_hero_png', 'rabbit snow'],
  },
  ticket: ['桂花笺', 'vanilla-flower gold'],
  coin: ['月华', 'moon amber'],
  delicacy: ['蟾宫月饼', 'mooncake gold'],
  texts: {
    14478: '第{0}天',
    14479: '未开启',
    14480: '领取',
    14481: '补签',
    14482: WORDS.recharge,
    14483: WORDS.consume,
    14484: WORDS.below,
    14485: WORDS.reached,
    14486: '领取',
    14487: WORDS.shop,
    14488: WORDS.held,
    14489: WORDS.unlimited,
    14490: WORDS.limited,
    14492: WORDS.note,
    14503: '累计拜月 <font color="0x833f03">{0}</font> 次',
  },
  pictures: {
    'ymzq_fonts_ts*_png': { kind: 'caption', tone: 'ink', text: DAYS },
    'ymzq_img_qd*_png': {
      kind: 'skill',
      icon: ['flower-emblem', 'flower-star', 'lotus', 'twirly-flower', 'rabbit-head', 'flower-twirl', 'moon'],
      tone: ['amber', 'orange', 'rose', 'jade', 'bronze', 'red', 'purple'],
    },
  },
});
