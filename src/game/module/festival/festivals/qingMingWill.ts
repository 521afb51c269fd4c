/*
 * Builds the Qingming festival on the shared lottery record, which is spread first so that the
 * fields here win. `rules` would replace the shared ones whole, so they are spread in again beside
 * `allBuy`. That rule fills `gifts`, where the packs find their counts by their own ids, while the
 * shop is the shared one unchanged.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { set } from '@/framework/module/rules';
import { festival } from '@/game/module/festival/shared/template/festival';
import { lotteryRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { lotteryFestival, lotteryPacks, lotteryShop } from './lotteryFestival';

const BANNERS = {
  gift: 'qmzy_img_banner1_jpg',
  disciplin: 'qmzy_img_banner2_jpg',
  shop: 'qmzy_img_banner3_jpg',
};

/** The Qingming festival. */
export const qingMingWill = festival({
  ...lotteryFestival,
  name: 'QingMing',
  id: ActivityIds.QingMingAct,
  views: {
    main: 'QingMingWillMainView',
    draw: 'QingMingWillView',
    tasks: 'QingMingWillTaskView',
    packs: 'QingMingWillGiftView',
    shop: 'QingMingWillShopView',
    totals: 'QingMingWillTotalView',
    odds: 'QingMingWillDetailView',
  },
  requests: lotteryRequests('ACT_QINGMING', 'tid'),
  rules: { ...lotteryFestival.rules, allBuy: set.notZero.into('gifts') },
  title: 'qmzy_fonts_qm_png',
  art: 'qmzy',
  group: 'release_qingmingwill',
  help: 12063,
  targetText: 12066,
  time: { textId: 10502 },
  // BANNERS has no entry for `burst`, so a lookup works for the three other tabs.
  listBanner: (tab) => ({ banner: BANNERS[tab] }),
  drawPlaces: {},
  shows: { packs: (event) => lotteryPacks(event, ({ id }) => event.state.gifts[id]), shop: lotteryShop },
});
