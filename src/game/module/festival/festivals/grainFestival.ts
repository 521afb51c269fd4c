/*
 * Builds the festival's record once, when the module loads, out of names, text numbers and a set
 * of requests. Its two functions run later: one gives BANNERS whatever it is passed, the other
 * builds the packs with the gray sold-out mark.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { festivalPacks } from '@/game/module/festival/shared/template/festivalOffers';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/**
 * The keys are tab keys that other festivals use as well, so `disciplin` has to keep its spelling.
 */
const BANNERS = {
  gift: 'mzqd_img_banner1_jpg',
  disciplin: 'mzqd_img_banner2_jpg',
  shop: 'mzqd_img_banner3_jpg',
};

/** The harvest festival. */
export const grainFestival = festival({
  name: 'GrainAct',
  id: ActivityIds.GrainAct,
  views: {
    main: 'GrainActMainView',
    draw: 'GrainActBurstView',
    tasks: 'GrainActDiscView',
    packs: 'GrainActGiftview',
    shop: 'GrainActShopView',
    totals: 'GrainActTotalView',
    odds: 'GrainActRewardView',
  },
  requests: usualRequests('MANGO'),
  title: 'mzqd_fonts_mzqd_png',
  art: 'mzqd',
  group: 'release_1096',
  help: 12387,
  targetText: 12389,
  texts: { banner: () => BANNERS },
  shows: { packs: (event) => festivalPacks(event, { soldOut: 'gray' }) },
});
