import { StoreType } from '@/common/config/StoreType';
import type { IconTextOptions } from '@/common/display/costs';
import { GameUtils } from '@/common/GameUtils';
import { CountDialog, type Offer } from '@/common/popup/count/CountDialog';
import { canPay, SHORT_OF_ITEM, says } from '@/common/shortage';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { leftOf, ShopVo, type StoreGoods } from './ShopVo';
import { priceNow } from './sale';

const BUY = 3182;
const LEFT = 12188;
const UNLIMITED = 10714;
const SOLD_OUT = 6119;
/** What the player holds of the currency, and the price. */
const ENOUGH = 174;
const SHORT = 175;

/** The most that can be had at once where there is no limit. */
const MOST = 999;

/** Goods of the floor store, or of another store of `StoreType`, which knows them by their row. */
type SoldGoods = StoreGoods & { numm?: number } & ({ type: number; g: number } | { id: number });

/** Buys a count of what a store sells, and offers no more than the player can pay. */
export class ShopBuyView extends CountDialog<SoldGoods> {
  #store: number | undefined;
  /** What the player has chosen. */
  #itemId = 0;

  override open(goods: SoldGoods | (() => SoldGoods), store?: number): void {
    const current = () => asSoldNow(typeof goods === 'function' ? goods() : goods);
    super.open(current);
    this.#store = store;
    this.#itemId = current().itemId;
    // Who has tapped a ware in a store means to buy it; elsewhere it may open under a finger that taps on.
    this.buyBtn.costs = store === undefined && !App.ViewManager.isOpen(ViewConst.Shop);
  }

  override refresh(): void {
    super.refresh();
    // A new day may sell something else in the same place.
    if (this.data.itemId !== this.#itemId) this.closeSelf();
  }

  protected override updateView(): void {
    const { itemId, numm = 1 } = this.data;
    this.showItem({ i: itemId, c: numm });
    const left = leftOf(this.data);
    this.showLine(this.tipsLb, Number.isFinite(left) ? trRich(LEFT, left) : trRich(UNLIMITED));
    this.buyBtn.label = tr(BUY);
  }

  protected override offer(): Offer {
    const left = leftOf(this.data);
    const price = [{ k: this.data.iconId, v: priceNow(this.data) }];
    return { most: Math.min(Number.isFinite(left) ? left : MOST, this.affordable(price)), price };
  }

  protected override priceLook(isEnough: readonly boolean[]): IconTextOptions {
    return { i18nList: isEnough.map((enough) => (enough ? ENOUGH : SHORT)), isShowHave: true };
  }

  protected override clickBuyBtn(): void {
    const { data: goods, useNum } = this;
    if (!leftOf(goods)) {
      toast(SOLD_OUT);
      return;
    }
    const items = [{ k: goods.itemId, v: useNum * (goods.numm || 1) }];
    if (!canPay(this.total(), says(SHORT_OF_ITEM)) || GameUtils.isFullBag(items)) return;
    this.closeSelf();
    if ('g' in goods) this.applyFunc(ProtoType.STORE_BUY_REQ, goods.type, goods.g, useNum);
    else if (this.#store === StoreType.DRAGON_STORE) {
      this.applyControllerFunc(ControllerConst.Dragonadv, ProtoType.DADV_STORE_REQ, goods.id, useNum);
    }
  }
}

/** After a lost connection the store has loaded all its goods anew. */
function asSoldNow(goods: SoldGoods): SoldGoods {
  const { shopDic } = App.ControllerManager.getControllerModel(ControllerConst.Shop);
  return (goods instanceof ShopVo && shopDic[goods.g]) || goods;
}
