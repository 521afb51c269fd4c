import { defineSandbox } from '../module';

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
    jsjm_btn_zhuangbei_png: '装备',
    jsjm_btn_gongfa_png: '功法',
    jsjm_btn_lingchong_png: '灵宠',
    jsjm_btn_fabao_png: '法宝',
  },
  pictures: {
    com_fonts_sl_png: { size: [280, 150] },
    com_fonts_sb_png: { size: [280, 150] },
    com_fonts_pj_png: { size: [280, 150], tone: 'jade' },
    com_fonts_gdjl_png: { size: [420, 120] },
    com_img_sld_png: { size: [720, 300] },
    com_img_sbd_png: { size: [720, 300], tone: 'ink' },
    com_img_pjd_png: { size: [720, 300] },
    com_img_hdjld_png: { size: [720, 300] },
    com_img_pjsw_png: { kind: 'ripple' },
    com_img_pjyw_png: { kind: 'haze' },
  },
});
