import { defineSandbox } from '@sandbox/module';

/** What the shared frames and buttons are drawn with. */
export default defineSandbox({
  pictures: {
    // Behind most full screens, whose hero stands where the moon would.
    com_img_tyzhezhaodi_jpg: { kind: 'backdrop', place: 'gorge' },
    com_img_banner_png: { place: 'dusk' },
    'lztq_img_lz*_png': { icon: 'cut-diamond', tone: 'blue', size: [30, 30] },
    'lztq_img_nian*_png': { kind: 'seal', text: '年', tone: 'gold', size: [30, 30] },
    // What only the gallery shows.
    x_banner_png: { icon: 'kite', place: 'spring' },
    'item_*_png': {
      icon: ['gourd', 'tied-scroll', 'emerald', 'feather', 'ring'],
      tone: ['red', 'paper', 'jade', 'cyan'],
    },
    zjm_btn_fl_png: { icon: 'present' },
    zjm_btn_hd_png: { icon: 'asian-lantern' },
    zjm_btn_sc_png: { icon: 'shop' },
    com_img_dajz_png: { kind: 'veil' },
    com_img_zuoshu_png: { kind: 'drift' },
    com_img_youshu_png: { kind: 'drift' },
    com_img_shuzi_png: { kind: 'blossom', size: [116, 68] },
    com_img_hua_png: { kind: 'blossom', size: [150, 88] },
    com_img_huawen_png: { size: [46, 16] },
    bb_img_hsd_png: { kind: 'plate', tone: 'ink', size: [340, 46] },
    com_panel_row_png: { size: [300, 120] },
    v1_img_tishi_png: { kind: 'redDot', size: [34, 34] },
    df_btn_gh_png: { size: [88, 52] },
    znqd_btn_gh_png: { size: [88, 52], tone: 'red' },
  },
  titles: {
    yhzp_fonts_yhzp_png: '烟花转盘',
    com_fonts_gallery_png: '论剑台',
  },
});
