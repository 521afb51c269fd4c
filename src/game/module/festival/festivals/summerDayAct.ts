/*
 * Builds the summer festival's record once, when the module loads. Names and numbers are fixed,
 * while two functions are called later with a tab or an event: one looks up the tab's picture in
 * BANNERS, the other builds the packs with a gray sold-out mark.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { festivalPacks } from '@/game/module/festival/shared/template/festivalOffers';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

const BANNERS = {
  gift: 'xrsd_img_banner1_jpg',
  disciplin: 'xrsd_img_banner2_jpg',
  shop: 'xrsd_img_banner3_jpg',
};

/** The summer festival. */
export const summerDayAct = festival({
  name: 'SummerDayAct',
  id: ActivityIds.SummerDayAct,
  views: {
    main: 'SummerDayActMainView',
    draw: 'SummerDayActBurstView',
    tasks: 'SummerDayActDiscView',
    packs: 'SummerDayActGiftView',
    shop: 'SummerDayActShopView',
    totals: 'SummerDayActTotalView',
    odds: 'SummerDayRewardView',
  },
  requests: usualRequests('SUMMER'),
  title: 'xrsd_fonts_xrsd_png',
  art: 'xrsd',
  group: 'release_summerDayAct',
  help: 12186,
  targetText: 12066,
  // A further tab with a banner needs its key in BANNERS, or its picture is undefined.
  listBanner: (tab) => ({ banner: BANNERS[tab], model: undefined }),
  pushes: { SUMMER_PUSH: {} },
  gainsAtOnce: true,
  shows: { packs: (event) => festivalPacks(event, { soldOut: 'gray' }) },
});
