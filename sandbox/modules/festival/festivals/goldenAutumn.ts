/*
 * Declares an autumn fair that differs from the usual festival through its dialect: a best prize
 * is certain within 50 draws, in place of the cap. It turns the odds popup off and, giving no help
 * number, gets no generated rules.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { FAIR_DRAWS, fairTiers } from './dialects';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'GoldenAutumn',
  id: ActivityIds.GoldenAutumn,
  requests: usualRequests('JINQIU'),
  views: { main: 'GoldenAutumnMainView', odds: false },
  title: 'jqhd_fonts_title_png',
  art: 'jqhd',
  targetText: 14518,
  name: '金秋盛会',
  slogan: '硕果满枝',
  draw: '摘果',
  scene: { tone: 'orange', place: 'autumn' },
  emblem: 'maple-leaf',
  hero: 'fruit-tree orange',
  ticket: ['竹篮', 'basket amber'],
  coin: ['金橡果', 'acorn gold'],
  delicacy: ['醉膏秋蟹', 'crab orange'],
  dialect: {
    draws: FAIR_DRAWS,
    // Only these three fields replace the usual template; the others stay. The param shrinks to
    // the two prices and 50, joined by commas, and the banners are listed in the order 1, 3, 2.
    template: (tables) => ({
      desc: fairTiers(tables),
      param: String([...tables.prices, FAIR_DRAWS.certainIn]),
      banner: String([1, 3, 2].map((number) => `jqhd_img_banner${number}_jpg`)),
    }),
  },
  texts: {
    6115: '还可购买{0}次',
    13402: '活动已结束',
    14491: '{0}元',
    14527: '每日任务零点刷新，累计奖励每档只可领取一次',
    14528: '每日任务',
    14529: '累计充值',
    14530: '累计消费',
    14531: '<font color="0xa53d2b">{0}</font>/{1}',
    14532: '<font color="0x2f7a4d">{0}</font>/{1}',
    14533: '领取',
    14534: '前往',
    14536: '拥有',
    14537: '兑换',
    14538: '不限次数',
    14539: '还可兑换 <font color="{0}">{1}</font> 次',
    14541: '累计充值 <font color="0x833f03">{0}</font> 仙石',
    14542: '累计消费 <font color="0x833f03">{0}</font> 仙石',
  },
});
