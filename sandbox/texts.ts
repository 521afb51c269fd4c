import { defineSandbox } from './module';

/** Texts that several modules use, and what the shared pictures read. */
export const common = defineSandbox({
  texts: {},
  titles: {
    com_fonts_sl_png: '胜利',
    com_fonts_sb_png: '失败',
    com_fonts_pj_png: '平局',
    com_fonts_gdjl_png: '获得奖励',
    com_fonts_sjcg_png: '升级成功',
    com_fonts_jhcg_png: '激活成功',
    com_fonts_jhcj_png: '激活成就',
    com_fonts_jian_png: '荐',
    com_fonts_djgb_png: '点击任意处关闭',
    com_fonts_djgb1_png: '点击任意处关闭',
    com_fonts_djgb3_png: '点击任意处关闭',
    df_btn_gh_png: '返回',
    znqd_btn_gh_png: '返回',
    dw_fonts_sheng_png: '胜',
    dw_fonts_bai_png: '败',
    zm_font_sheng_png: '胜',
    zm_font_bai_png: '败',
    sx_img_jin_png: '金',
    sx_img_mu_png: '木',
    sx_img_shui_png: '水',
    sx_img_huo_png: '火',
    sx_img_tu_png: '土',
    jqyd_img_ylq_png: '已领取',
    xfzp_img_jip_png: '极品',
    wnyd_fonts_ksyx_png: '开始',
  },
  pictures: {
    // The words that ask for a tap are plain, not a title.
    com_fonts_djgb_png: { kind: 'caption' },
    com_fonts_djgb1_png: { kind: 'caption' },
    com_fonts_djgb3_png: { kind: 'caption' },
    com_fonts_jian_png: { kind: 'tag' },
  },
});
