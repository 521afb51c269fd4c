/*
 * Shows packs at a reduced price on a page and tells the player what a purchase brought. The page
 * builds a row per pack from the configured texts and from the counts in `state.ext`, which decide
 * between a buy button and the sold-out stamp. Bodies from the server pass through `taken`, which
 * hands news of a purchase to `announce`; that picks a toast, a popup or flying items by the way
 * of delivery and by whether the page is open.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { number, pairs, rows, text } from '@/common/activity/readers';
import { ItemUtils } from '@/common/ItemUtils';
import { findProduct } from '@/common/products';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { buyAction } from '@/game/module/offer/shared/actions';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { offerPage, timeOf } from '@/game/module/offer/shared/offerScreens';
import { Delivered } from './delivery';

/** How many of each pack were bought, and how the last purchase was delivered. */
const state = { ext: {} as Record<string, number>, bom: 0 };
const texts = { reward: rows({ id: number, oldPrice: number, pid: text, limit: number, items: pairs }) };

const FRAMES: Readonly<Record<number, string>> = { 1: 'jhxl_img_lanct_png', 2: 'jhxl_img_zict_png' };

const JuHuiXianLiActView = offerPage(
  (event: ActivityBaseModel<typeof state, typeof texts>): OfferContent => ({
    banner: 'jhxl_img_banner_jpg',
    desc: 10698,
    time: { left: timeOf(event), textId: 10694, endText: 10231 },
    rows: event.texts.reward.map(({ id, oldPrice, pid, limit, items }): OfferRow => {
      // A pack without a count hasn't been bought: a limit of 5 leaves 5, and after 2 purchases 3.
      const left = limit - (event.state.ext[id] ?? 0);
      // The product may not be found; the row then goes without a name instead of failing.
      const product = findProduct(pid);
      const row = {
        name: product && trRich(10695, product.price),
        frame: FRAMES[id] ?? 'jhxl_img_hsct_png',
        reward: items,
      };
      // A sold-out row carries no limit, old price or action, only the stamp over its name, frame
      // and reward.
      if (left <= 0) return { ...row, stamp: Stamp.soldOut };
      return {
        ...row,
        limit: trRich(10696, left),
        oldPrice: { amount: trRich(10697, oldPrice), isOld: true },
        action: buyAction(pid, 3342, () => !event.isEnd(true)),
      };
    }),
  }),
);

/** Tells of the purchase that a body reports: in a popup over the page, and else in passing. */
function announce(bom: number, gains: ItemPair[]): void {
  const isLooking = App.ViewManager.isOpen(ViewConst.JuHuiXianLiAct);
  // Whatever isn't marked as delivered to the bag ends here, also the initial 0. The text is shown
  // only to a player who has the page open.
  if (bom !== Delivered.toBag) {
    if (isLooking) toast(10151);
    return;
  }
  if (!gains.length) return;
  // Kept as a function because it has two uses: the popup receives it as its handler, and without
  // the popup it runs at once.
  const okHandler = () => ItemUtils.showItems(gains);
  const rws = strToCommIconRenderData(gains, true, true, false, {
    nameColor: true,
    bgStr: 'com_img_wpkhong_png',
  });
  if (isLooking) App.ViewManager.open(ViewConst.CommDrawResultView, { rws, okHandler });
  else okHandler();
}

/** Packs at a lower price than they had. */
export const discountedPacks = activity({
  name: 'JuHuiXianLiAct',
  ids: [ActivityIds.JHUIXIANLI],
  page: { JuHuiXianLiAct: JuHuiXianLiActView },
  group: 'release_juHuiXianLiAct',
  state,
  texts,
  keepsTexts: true,
  isNewsworthy: true,
  gains: () => false,
  // The answer to loading is passed over, since it reports no new purchase. The way of delivery is
  // read from `state`, because a body may leave out a `bom` that hasn't changed.
  taken: ({ state }, { bom, ob }, messageId): void => {
    if (messageId !== ProtoType.ACTIVITY_LOADOPERATE_RES && (bom || ob))
      announce(state.bom, (ob ?? []) as ItemPair[]);
  },
});
