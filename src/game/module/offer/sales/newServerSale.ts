/*
 * Sells a new server's goods below their list price, each up to its own limit. The page joins the
 * configured offers with the bought counts in the state and turns each into a row with prices, a
 * discount tag and perhaps a stamp. A tap hands the offer to XinfuZkActBuyView, which asks for the
 * number and sends the request through this activity's model.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { offersInOrder } from '@/common/activity/offers';
import { number, pair, rows } from '@/common/activity/readers';
import { ItemConfig } from '@/common/config/ItemConfig';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { storeAction } from '@/game/module/offer/shared/actions';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { offerPage, timeOf } from '@/game/module/offer/shared/offerScreens';
import { balanceLine, discountOf, knownStamp } from './discounts';
import { XinfuZkActBuyView } from './XinfuZkActBuyView';

/** How often each offer was bought. */
const state = { buy: {} as Record<string, number> };
const texts = { reward: rows({ id: number, item: pair, pre: pair, cur: pair, limit: number }, ';') };

export type NewServerSale = ActivityBaseModel<typeof state, typeof texts>;

const XinfuZkActView = offerPage((event: NewServerSale, screen): OfferContent => {
  const { buy } = event.state;
  // Sorting works in place, so a copy keeps the parsed texts, which the dialog also searches, in
  // their order.
  const byId = [...event.texts.reward].sort((one, other) => one.id - other.id);
  return {
    banner: 'xfzk_img_banner_jpg',
    time: { left: timeOf(event), textId: 1045 },
    rows: offersInOrder(byId, buy).map((offer): OfferRow => {
      const { id, item, pre, cur, limit, isSoldOut } = offer;
      // A price of 333 against 1000 gives 3.3; a list price of 0 gives no tag.
      const discount = discountOf(cur, pre);
      // Learned or owned wins over sold out, and any stamp hides the limit line.
      const stamp = knownStamp(item.k) ?? (isSoldOut ? Stamp.soldOut : undefined);
      return {
        name: ItemConfig.getItemName(item.k),
        tag: discount === undefined ? undefined : trRich(10347, discount),
        limit: stamp ? undefined : trRich(10351, buy[id] ?? 0, limit),
        reward: [item],
        oldPrice: { caption: 10348, itemId: pre.k, amount: trRich(3387, pre.v), isOld: true },
        price: { caption: 10349, itemId: cur.k, amount: trRich(10350, cur.v) },
        action: {
          label: tr(10346),
          // The dialog needs left, which the bare rows of the texts don't have.
          tap: () => App.ViewManager.open(ViewConst.XinfuZkActBuyView, offer),
        },
        stamp,
      };
    }),
    tip: balanceLine(),
    action: storeAction(3366, screen),
  };
});

/** The discounts of a server's first days. */
export const newServerSale = activity({
  name: 'XinfuZkAct',
  ids: [ActivityIds.XINFUZKACT],
  page: { XinfuZkActView },
  popups: { XinfuZkActBuyView },
  group: 'release_xinfuZk',
  state,
  texts,
  closesAtEnd: ['XinfuZkActView'],
  isNewsworthy: true,
  requests: {
    ACT_ESTABLISH_DISCOUNT_REQ: {
      // The item id isn't sent; callers pass it third so that the toast can name the goods.
      body: (id: number, num: number, _itemId: number) => ({ id, num }),
      toast: (_body, [, , itemId]) => trRich(10387, ItemConfig.getItemName(Number(itemId))),
    },
  },
});
