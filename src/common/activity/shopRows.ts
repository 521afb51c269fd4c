import { App } from '@/framework/App';
import { strArraytoItemVo, toItemVo, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { CommShopData } from '../cell/CommShopItem';
import type { ShopBuyData } from '../popup/count/CommonShopBuyView';
import { checked, isFree, type Limited, limitLine, type OfferStyle, type Stock } from './offers';

/** The most that a buy dialog offers where there is no limit. */
const MOST = 999;

/** A row of an event's shop. */
export interface Goods extends Limited, Stock {
  /** The item and its price: "1001:1" and "1002:50;1003:1". Without a price, or with "-1", it is free. */
  item: string;
  price: string;
}

/** Asks the player how many he wants, and calls `buy` with that. */
type CountDialog = (goods: Goods, buy: (count: number) => void) => void;

/** How the rows of one shop are worded and checked. */
export interface ShopStyle extends OfferStyle<Goods> {
  buyText?: number;
  /** In place of `askCount`: `askInStore`. */
  ask?: CountDialog;
  /** False where a tap doesn't ask for room in the bag. */
  checksBag?: boolean;
}

/** A row of an event's shop for `CommShopItem`: who can pay is asked how many, and `buy` asks the server for them. */
export function shopRow(goods: Goods, buy: (count: number) => void, style: ShopStyle = {}): CommShopData {
  const { limit = limitLine, check = checked, ask = askCount, buyText, freeText = buyText } = style;
  const price = isFree(goods.price) ? '' : goods.price;
  const label = price ? buyText : freeText;
  return {
    exchange: toItemVo(goods.item),
    needItem: strArraytoItemVo(price),
    txt: limit(goods),
    isSellOut: goods.isSoldOut,
    btnLb: label ? tr(label) : undefined,
    glows: style.glows?.(goods),
    checksBag: style.checksBag,
    callback: () => {
      if (!price || check(price)) ask({ ...goods, price }, buy);
    },
  };
}

/** The items that the rows of a shop cost, each once. */
export function currenciesOf(goods: readonly Pick<Goods, 'price'>[]): number[] {
  const pairs = goods.flatMap(({ price }) => (isFree(price) ? [] : toPairList(price)));
  return [...new Set(pairs.map(({ k }) => k))];
}

/** The dialog of events, which offers no more than the player can pay. */
export const askCount: CountDialog = ({ id, item, price, left }, buy) => {
  App.ViewManager.open(ViewConst.NewyearExchangeBuyView, {
    tid: id,
    getItem: toItemVo(item),
    costItems: strArraytoItemVo(price),
    maxNum: Number.isFinite(left) ? left : MOST,
    buyCallBack: (_offer: unknown, count: number) => buy(count),
  });
};

/** What the dialog of stores reads; the second line gets how many are left. */
interface StoreTexts extends Pick<ShopBuyData, 'isShowBuy' | 'isColor'> {
  unlimitedText: number;
  leftText: number;
  buyText?: number;
  freeText?: number;
  /** Stands in place of the price of what is free. */
  freeLine?: number;
}

/** The dialog of stores in these words. */
export function askInStore(texts: StoreTexts): CountDialog {
  const { unlimitedText, leftText, buyText, freeText = buyText, freeLine, ...shortage } = texts;
  return ({ item, price, left }, buy) => {
    const label = price ? buyText : freeText;
    App.ViewManager.open(ViewConst.CommShopBuyView, {
      itemvo: toItemVo(item),
      canUseNum: Number.isFinite(left) ? left : MOST,
      cost: price ? toPairList(price) : undefined,
      checkCost: price !== '',
      ...shortage,
      tipStr: Number.isFinite(left) ? trRich(leftText, left) : trRich(unlimitedText),
      btnStr: label ? tr(label) : undefined,
      freeStr: !price && freeLine ? trRich(freeLine) : undefined,
      okHandler: buy,
    });
  };
}
