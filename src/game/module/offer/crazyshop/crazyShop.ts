import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { CrazyShopCarItem } from './CrazyShopCarItem';
import { CrazyShopCarView } from './CrazyShopCarView';
import { CrazyShopItem } from './CrazyShopItem';
import { CrazyShopMainView } from './CrazyShopMainView';
import { CrazyShopYHItem } from './CrazyShopYHItem';
import { CrazyShopYHView } from './CrazyShopYHView';
import { crazyShopState, crazyShopTexts, emptyCart, pickedSince } from './cart';

registerComponents('crazyshop', { CrazyShopItem, CrazyShopCarItem, CrazyShopYHItem });

/** A shop with a cart and coupons. The cart is emptied only by a purchase that the server has agreed to. */
export const crazyShop = activity({
  name: 'CrazyShop',
  ids: [ActivityIds.CrazyShop],
  screens: { CrazyShopMainView },
  popups: { CrazyShopCarView, CrazyShopYHView },
  group: 'release_1134',
  state: crazyShopState,
  own: emptyCart(),
  texts: crazyShopTexts,
  isNewsworthy: true,
  requests: {
    CRAZY_SHOP_BUY_REQ: {
      body: (buy: string, id: number) => ({ buy, id }),
      // Only the reply empties the cart: paid again before that, its goods would be bought twice.
      oneAtATime: true,
      close: ViewConst.CrazyShopCarView,
      merge: (body, [order], { head }): void => {
        const event = App.ControllerManager.getControllerModel(ControllerConst.CrazyShop);
        const { lines } = event.own;
        event.updateData(body, undefined, head.protoType);
        if (order) event.own.lines = pickedSince(lines, String(order));
      },
    },
  },
  taken: ({ own, state }, _body, messageId, before) => {
    // A purchase whose reply was lost shows in the counts that the next login brings.
    const isBought = own.lines.some(({ shopid }) => (state.e[shopid] ?? 0) > (before.e[shopid] ?? 0));
    if (isBought || messageId === ProtoType.CRAZY_SHOP_BUY_RES) Object.assign(own, emptyCart());
  },
});
