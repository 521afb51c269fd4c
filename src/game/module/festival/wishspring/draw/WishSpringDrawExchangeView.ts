/*
 * Builds a two-tab exchange shop out of the offers in the config table. The popup base takes its
 * content from contentOf, which makes one tab for each entry of TABS and lets rowsOf turn the
 * offers of that type into shop rows. A tap on a row goes back through its callback to the event,
 * which sends the purchase.
 */
import { limitLine } from '@/common/activity/offers';
import type { CommShopData } from '@/common/cell/CommShopItem';
import { type ShopContent, shopPopup } from '@/common/pages/pages';
import type { PanelScreen } from '@/common/pages/panelScreens';
import { canPay, SHORT_OF_ITEM, says } from '@/common/shortage';
import { strArraytoItemVo, toItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import type { WishEvent } from '../WishEvent';
import { WishSpringConfig } from '../WishSpringConfig';
import { WishSpringDrawExchangeType } from '../WishSpringConst';
import { canExchange, offersOf } from '../wishRules';
import { WishSpringDrawExchangeItem } from './WishSpringDrawExchangeItem';

const TEXTS = {
  title: 13733,
  ordinary: 13734,
  best: 13735,
  exchange: 13736,
  unlimited: 13737,
  limited: 13738,
};
/**
 * The order matters: contentOf takes index 1 to be `best` when it picks the first tab.
 */
const TABS = ['ordinary', 'best'] as const;

/** The exchange shop, which sells one at a tap. */
export class WishSpringDrawExchangeView extends shopPopup(contentOf) {
  /**
   * `tab` is an exchange type and not a tab index; contentOf finds it as the first of the screen's
   * args and translates it.
   */
  override open(tab: number = WishSpringDrawExchangeType.ordinary): void {
    super.open(undefined, tab);
  }
}

function contentOf(event: WishEvent, { args: [first] }: PanelScreen): ShopContent {
  return {
    title: tr(TEXTS.title),
    cell: WishSpringDrawExchangeItem,
    firstTab: first === WishSpringDrawExchangeType.best ? 1 : 0,
    tabs: TABS.map((tab) => ({ name: tr(TEXTS[tab]), rows: rowsOf(event, WishSpringDrawExchangeType[tab]) })),
  };
}

function rowsOf(event: WishEvent, type: number): CommShopData[] {
  return offersOf(WishSpringConfig.shop.where('type', type), event.state.sp).map((goods) => ({
    exchange: toItemVo(goods.item),
    needItem: strArraytoItemVo(goods.price),
    txt: limitLine(goods, TEXTS),
    isSellOut: goods.isSoldOut,
    btnLb: tr(TEXTS.exchange),
    glows: canExchange(goods),
    checksBag: false,
    // The price is tested at the moment of the tap, and the request goes out only if canPay
    // agrees.
    callback: () => {
      if (canPay(goods.price, says(SHORT_OF_ITEM)))
        void event.applyFunc(ProtoType.CHUNJIE_SHOP_REQ, goods.id);
    },
  }));
}
