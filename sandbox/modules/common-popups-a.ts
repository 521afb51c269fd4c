import { defineSandbox } from '../module';

/** What the popups say that ask the player, let him choose a count, and explain. */
export default defineSandbox({
  texts: {
    851: '购买',
    852: '请选择购买数量',
    853: '取消',
    854: '购买',
    856: '货币不足，一件也买不起',
    867: '最多可购买 <font color="0x4c773a">{0}</font> 件',
    868: '点击数字可直接输入',
    10618: '奖励一览',
    10888: '<font color="0x4c773a">{0}</font>',
    10889: '<font color="0xbf4949">{0}</font>',
    11166: '{0}',
    12188: '还可兑换 <font color="0x4c773a">{0}</font> 次',
    12746: '功效',
    12747: '圆满后',
    13309: '使用',
  },
  pictures: {
    lb_img_tab_png: { kind: 'plate' },
  },
});
