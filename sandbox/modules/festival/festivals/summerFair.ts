/*
 * Sets up a fair on the common festival template and bends it through `dialect`. There `tables`
 * swaps in a free daily gift among the packs and the shop goods, and `template` builds the row of
 * settings from the tables. `FAIR_DRAWS` feeds the draws, that row and the text on odds, so the
 * promised number of draws stays the same in all three.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { CollectType } from '@/framework/helpers/CollectType';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { FAIR_DRAWS, fairTiers } from './dialects';
import { FREE } from './festivalTables';
import { sampleFestival } from './sampleFestival';

/**
 * Spread last over a row, so its price, kind and limit win over the row's own.
 */
const DAILY_GIFT = { price: FREE, kind: CollectType.Day, limit: 1 };

export default sampleFestival({
  controller: 'SummerFair',
  id: ActivityIds.SummerFair,
  requests: usualRequests('SUMMER_FAIR'),
  views: { main: 'SummerFairMainView', totals: 'SummerFairTotalView', odds: 'SummerFairRatioView' },
  title: 'xrjs_fonts_title_png',
  art: 'xrjs',
  targetText: 14893,
  name: '夏日集市',
  slogan: '灯火游园',
  draw: '游园',
  scene: { tone: 'cyan', place: 'town' },
  emblem: 'firework-rocket',
  hero: 'carousel rose',
  ticket: ['游园券', 'ticket cyan'],
  coin: ['彩贝', 'scallop cyan'],
  delicacy: ['龙须糖', 'noodle-ball paper'],
  dialect: {
    draws: FAIR_DRAWS,
    // Only pack 1 and goods 4 are replaced, by copies; other rows pass through as they are.
    // Matching goes by `id`, not by place in the list.
    tables: ({ packs, shop }) => ({
      packs: packs.map((pack) => (pack.id === 1 ? { ...pack, name: '每日赠礼', ...DAILY_GIFT } : pack)),
      shop: shop.map((goods) => (goods.id === 4 ? { ...goods, ...DAILY_GIFT } : goods)),
    }),
    // `String` joins the array with commas, so `param` is read by position: the prices, five
    // zeros, the currencies, then `certainIn`. `replace` changes only the first colon, turning
    // `a:b` into `a;b`.
    template: (tables) => ({
      note: '',
      desc: fairTiers(tables),
      param: String([
        ...tables.prices,
        ...[0, 0, 0, 0, 0],
        tables.currencies.replace(':', ';'),
        FAIR_DRAWS.certainIn,
      ]),
    }),
  },
  texts: {
    10025: '活动已结束',
    10026: '兑换',
    10027: '免费领取',
    14729: '{0}%',
    14889: '奖励概率',
    14890: '<font color="0xa53d2b">{0}%</font>',
    14891: `以上为单次游园的概率，${FAIR_DRAWS.certainIn}次之内必得珍稀奖励`,
    14892: '累计奖励',
    14894: '<font color="0x2f7a4d">{0}</font>/{1}',
    14895: '<font color="0xa53d2b">{0}</font>/{1}',
    14896: '领取',
    14898: '未达成',
    14899: '奖励请在活动结束前领取',
    14907: '{0}元',
    14908: '免费',
    14910: '<font color="0x2f7a4d">{0}</font>',
    14911: '<font color="0xa53d2b">{0}</font>',
    14912: '不限次数',
    14913: '还可兑换 <font color="{0}">{1}</font> 次',
    14914: '领取',
    14915: '兑换',
    14916: '不限次数',
    14917: '还可兑换{0}次',
    14918: '每日任务零点刷新，累计奖励每档只可领取一次',
    14919: '每日任务',
    14920: '累计充值',
    14921: '累计消费',
    14922: '<font color="0x2f7a4d">{0}</font>/{1}',
    14923: '<font color="0xa53d2b">{0}</font>/{1}',
    14924: '领取',
    14925: '前往',
    14926: '未达成',
    14927: '累计充值 <font color="0x833f03">{0}</font> 仙石',
    14928: '累计消费 <font color="0x833f03">{0}</font> 仙石',
  },
});
