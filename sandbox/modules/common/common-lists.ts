import { defineSandbox } from '@sandbox/module';

export default defineSandbox({
  texts: {
    10357: '特惠',
  },
  titles: {
    com_btn_jilu_png: '记录',
    com_btn_paihang_png: '排行',
  },
  pictures: {
    // The page turner of some screens points right, as its arrows expect.
    fb_btn_fyan_png: { kind: 'arrow' },
    com_tab_small_png: { size: [129, 32] },
    com_tab_small_xz_png: { size: [129, 32] },
    com_img_zkbq_png: { kind: 'tag', text: ' ' },
  },
});
