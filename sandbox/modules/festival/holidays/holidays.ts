import { defineSandbox } from '@sandbox/module';

/** The texts of tasks and shops, which several holidays have under ids of their own. */
export const WORDS = {
  recharge: '累计充值',
  consume: '累计消耗',
  below: '<font color="0xbf4949">{0}</font>/{1}',
  reached: '<font color="0x4c773a">{0}</font>/{1}',
  shop: '兑换商店',
  held: '拥有：',
  unlimited: '不限次数',
  limited: '还可兑换 <font color="{0}">{1}</font> 次',
  note: '活动结束后道具将会失效，请及时使用',
};

/** What the holidays share. */
export default defineSandbox({
  texts: {
    13476: '活动已关闭',
    14390: '剩余 {0}',
    14391: '活动说明',
    14397: WORDS.recharge,
    14398: WORDS.consume,
    14399: WORDS.below,
    14400: WORDS.reached,
    14401: WORDS.shop,
    14402: WORDS.held,
    14403: WORDS.unlimited,
    14404: WORDS.limited,
    14405: WORDS.note,
    14408: '剩余次数：<font color="0xee9a82">{0}</font>',
    14409: '剩余次数：<font color="0x4fdd67">{0}</font>',
    14421: '游戏次数已用完',
    14420: '{0}元',
  },
});
