import { entries } from '@sandbox/art/look';
import { defineSandbox } from '@sandbox/module';

export default defineSandbox({
  texts: {
    10357: '特惠',
  },
  pictures: {
    ...entries({
      com_btn_jilu_png: ['记录', 'brush-scroll paper'],
      com_btn_paihang_png: ['排行', 'podium gold'],
    }),

    // The page turner of some screens points right, as its arrows expect.
    fb_btn_fyan_png: { kind: 'arrow' },
    com_tab_small_png: { size: [129, 32] },
    com_tab_small_xz_png: { size: [129, 32] },
    com_img_zkbq_png: { kind: 'tag', text: ' ' },
  },
});
