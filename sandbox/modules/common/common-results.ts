/*
 * Supplies the texts, titles and pictures of result screens and reward lists, and the visits that
 * open these screens with sample data. The rewards in `loot` are built once and handed to several
 * visits, while others write theirs out in the shape their screen takes: a string of pairs, rows
 * with `k` and `v`, or a bare id. An entry of `titles` and one of `pictures` can share a key, as
 * those of victory and defeat do: the first holds the words, the second the kind and size.
 */
import { entries } from '@sandbox/art/look';
import { defineSandbox } from '@sandbox/module';

/**
 * Each text is an item id and a count: '1002:20' becomes an item with `i` 1002 and `c` 20. The
 * draw result and the reward popup get this very array, so a change made to it by one would show
 * in the other; the preview gets new rows that leave `showName` out.
 */
const loot = ['1002:20', '1205:5', '1303:50'].map((text) => {
  // Both halves must be numbers: a text without a colon would leave `c` undefined, and a word
  // would become NaN.
  const [i, c] = text.split(':').map(Number);
  return { item: { i, c }, showName: true };
});

/** What results and lists of rewards say, and the pictures of wins and defeats. */
export default defineSandbox({
  texts: {
    10517: '奖励',
    10518: '概率',
    11288: '习得神通：{0}',
    11516: '记录',
  },
  titles: {
    jsjm_img_zdsl_png: '战斗胜利',
    jsjm_img_zdsb_png: '战斗失败',
    jsjm_img_tzsb_png: '挑战失败',
  },
  pictures: {
    ...entries({
      jsjm_btn_zhuangbei_png: ['装备', 'lamellar-armour blue'],
      jsjm_btn_gongfa_png: ['功法', 'book-aura gold'],
      jsjm_btn_lingchong_png: ['灵宠', 'fox-head amber'],
      jsjm_btn_fabao_png: ['法宝', 'gourd purple'],
      jsjm_btn_shenbing_png: ['神兵', 'relic-blade gold'],
    }),

    com_fonts_sl_png: { size: [280, 150] },
    com_fonts_sb_png: { size: [280, 150] },
    com_fonts_pj_png: { size: [280, 150], tone: 'jade' },
    com_fonts_gdjl_png: { size: [420, 120] },
    com_fonts_sbd_png: { kind: 'band', tone: 'ink' },
    com_fonts_pjd_png: { kind: 'band' },
    com_panel_ink_png: { size: [120, 100] },
    jsjm_img_zdsl_png: { kind: 'word', size: [480, 140] },
    jsjm_img_zdsb_png: { kind: 'word', size: [480, 140], tone: 'gray' },
    jsjm_img_tzsb_png: { kind: 'word', size: [480, 140], tone: 'gray' },
    com_img_pjsw_png: { kind: 'ripple' },
    com_img_pjyw_png: { kind: 'haze' },
  },
  visits: [
    ['CommResultView', { isSucceed: true, succeedText: '势如破竹', rewardList: '1002:20;1205:5' }],
    ['CommDrawResultView', { rws: loot, btnData: { num: 1, label: ['再抽一次'] } }],
    ['CommGet', { itemId: 1011, descStr: '服之可增百年修为', isBgEff: true }],
    ['FightResWin', { obList: [{ k: 1002, v: 20 }], successStr: '声名远播' }],
    {
      open: ['FightResLose', { failStr: '对方战力远胜于你' }],
      cause: 'a demon of the exorcism that is stronger than the player',
    },
    {
      open: ['FightTipLose', { contStr: '先提升实力再来挑战。' }],
      cause: 'nothing: every mode tells of a defeat with one of the other results',
    },
    ['CommRewardShowView', { cont: '是否找回昨日错过的奖励？', iconList: loot }],
    ['CommRewardDetailView', '1011:1,10|1001:5,40;1002:5,50'],
    [
      'CommRewardPreview',
      { itemList: [{ rankStr: '第1名', rewardList: loot.map(({ item }) => ({ item })) }] },
    ],
    ['Probability', { title: '概率', dataList: [{ name: '九尾灵狐', radio: '1%' }] }],
    ['CommRecord', { voList: [{ name: '云中客', ob: { k: 1011, v: 1 } }] }],
  ],
});
