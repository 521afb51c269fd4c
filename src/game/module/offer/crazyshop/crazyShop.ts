import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { CrazyShopCarItem } from './CrazyShopCarItem';
import { CrazyShopCarView } from './CrazyShopCarView';
import { CrazyShopItem } from './CrazyShopItem';
import { CrazyShopMainView } from './CrazyShopMainView';
import { CrazyShopYHItem } from './CrazyShopYHItem';
import { CrazyShopYHView } from './CrazyShopYHView';
import { crazyShopState, crazyShopTexts, emptyCart } from './cart';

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
      oneAtATime: 'purchase',
      close: ViewConst.CrazyShopCarView,
    },
  },
  taken: ({ own, state }, _body, messageId, before) => {
    // A purchase whose reply was lost shows in the counts that the next login brings.
    const isBought = own.lines.some(({ shopid }) => (state.e[shopid] ?? 0) > (before.e[shopid] ?? 0));
    if (isBought || messageId === ProtoType.CRAZY_SHOP_BUY_RES) Object.assign(own, emptyCart());
  },
});
