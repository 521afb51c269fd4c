import { defineSandbox } from '@sandbox/module';
import { ItemIds } from '@/common/config/ItemIds';

/** What the popups say that ask the player, let him choose a count, and explain. */
export default defineSandbox({
  texts: {
    851: '购买',
    852: '请选择购买数量',
    853: '取消',
    854: '购买',
    856: '货币不足，一件也买不起',
    867: '最多可购买 <font color="0x4c773a">{0}</font>',
    868: '点击数字可直接输入',
    10618: '奖励一览',
    10888: '<font color="0x4c773a">{0}</font>',
    10889: '<font color="0xbf4949">{0}</font>',
    11166: '{0}',
    12188: '还可购买 <font color="0x4c773a">{0}</font> 次',
    12746: '功效',
    12747: '圆满后',
    13309: '使用',
  },
  pictures: {
    lb_img_tab_png: { kind: 'plate' },
  },
  visits: [
    ['CommonTipView', { contStr: '确定要放弃当前的历练吗？', tipStr: '不再提示', isLeftBtnShow: true }],
    ['CommonTipNewView', { contStr: '是否立即完成炼制？', botTipStr: '今日还可加速 3 次' }],
    {
      open: ['GuideAskView', { contStr: '是否跳过新手引导？', leftBtnStr: '继续', rightBtnStr: '跳过' }],
      cause: 'a newcomer skips the tutorial, whose button lies over all screens',
    },
    ['HelpDetailView', '每日可挑战数次，胜者名次上升。'],
    ['CommTipsView', { itemNameLb: '九转金丹', itemPerLb: '0.50%' }],
    [
      'CommSkillTipView',
      { icon: 'item_1001_png', name: '太虚剑意', desc1: '追加一道剑气。', desc2: '剑气增至三道。' },
    ],
    ['CommBuy', { buyId: 1302, costId: ItemIds.gold, costPriceOne: 100 }],
    {
      open: ['CommUseNumView', { itemid: 1001, maxNum: 36 }],
      cause: 'nothing: the bag asks for a count with a popup of its own',
    },
    ['CommShopBuyView', { itemvo: { i: 1205, c: 2 }, canUseNum: 20, cost: { k: ItemIds.gold, v: 120 } }],
    ['NewyearExchangeBuyView', { getItem: { i: 1011, c: 1 }, costItems: [{ i: 1103, c: 9 }], maxNum: 5 }],
    ['RewardShow', { renderData: [{ item: { i: 1002, c: 20 } }] }],
    ['RewardShowNew', { renderData: [{ item: { i: 1205, c: 5 } }], topLab: '守擂成功' }],
  ],
});
