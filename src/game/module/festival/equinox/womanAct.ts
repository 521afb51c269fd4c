import { ActivityIds } from '@/common/activity/ActivityIds';
import { equinox } from './equinox';

/** The goddess's blessing. */
export const womanAct = equinox('WomanAct', ActivityIds.WomanAct, {
  prefix: 'GODDESSBLESS',
  views: {
    main: 'WomanActMainView',
    luckDraw: 'WomanActLuckDrawView',
    gift: 'WomanActGiftView',
    task: 'WomanActTabView',
    wish: 'WomanActWishView',
    reward: 'WomanActRewardView',
  },
  title: 'nszf_fonts_nszf_png',
  background: 'nszf_img_bg_jpg',
  banners: { gift: 'nszf_img_banner2_png', task: 'nszf_img_banner2_png' },
  help: 12020,
  rewardNote: 12027,
});
