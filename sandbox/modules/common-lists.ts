import { defineSandbox } from '../module';

export default defineSandbox({
  texts: {
    10357: '特惠',
  },
  pictures: {
    // The page turner of some screens points right, as its arrows expect.
    fb_btn_fyan_png: { kind: 'arrow' },
    com_tab_small_png: { size: [129, 32] },
    com_tab_small_xz_png: { size: [129, 32] },
    com_img_zkbq_png: { kind: 'tag', text: ' ' },
  },
});
