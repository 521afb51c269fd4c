import { ActivityIds } from '@/common/activity/ActivityIds';
import { equinox } from './equinox';

/** The spring equinox. */
export const vernalEquinox = equinox('VernalEquinox', ActivityIds.VernalEquinox, {
  prefix: 'SPRINGEQUINOX',
  views: {
    main: 'VernalEquinoxMainView',
    luckDraw: 'VernalEquinoxLuckDrawView',
    gift: 'VernalEquinoxGiftView',
    task: 'VernalEqunoxTupView',
    wish: 'VernalEquinoxWishView',
    reward: 'VernalEquinoxRewardView',
  },
  title: 'wccf_fonts_cf_png',
  background: 'wccf_img_bg_jpg',
  banners: { gift: 'wccf_img_banner1_jpg', task: 'wccf_img_banner2_jpg' },
  help: 12049,
  rewardNote: 12051,
});
