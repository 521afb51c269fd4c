/*
 * Shows one trade of an exchange shop with its price, its limit and whether it is locked, learned
 * or sold out. A tap checks price and room before it opens the dialog for a count, which gets the
 * entry's own `exchangeFunc` as its handler. Cell and dialog both take the limit from `limitOf`.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import type { ShopBuyData } from '@/common/popup/count/CommonShopBuyView';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toItemVo, toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { limitOf } from './exchangeLimits';
import type { ExchangeEntry } from './NewShopConfig';

const PRICE = 10707;
const LOCKED = 10824;
const EXCHANGE = 10887;
const NOT_AFFORDABLE = 132;
const NO_ROOM = 3141;

/** What an exchange shop gives for its currency. */
export class NewShopItemView extends skinned(BaseCell<ExchangeEntry>, 'NewShopItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.exchangeBtn, () => this.#exchange());
  }

  protected override dataChanged(): void {
    const { reward, dedicate, num, hasExchange, isLock } = this.data;
    const item = toItemVo(reward);
    this.itemIcon.update(item);
    this.nameLb.text = ItemConfig.getItemName(item.i);
    this.exchangeBtn.setCost(dedicate);
    this.exchangeBtn.label = tr(PRICE, toPair(dedicate).v);

    const { left, textId } = limitOf(this.data);
    this.limitLb.textFlow = isLock ? trRich(LOCKED) : trRich(textId, hasExchange, num);
    const isLearned =
      !isLock && App.ControllerManager.getControllerModel(ControllerConst.Shop).isLearnById(item.i);
    this.learnedImg.visible = isLearned;
    // The states exclude each other: a lock hides the learned mark, and that mark hides the
    // sold-out one. The button is usable in none of the three.
    this.soldOutImg.visible = !isLock && !isLearned && !left;
    const isOpen = !isLock && !isLearned && left > 0;
    this.exchangeBtn.setUsable(isOpen);
  }

  /** Asks how many, if one can be paid and has room. */
  #exchange(): void {
    // The entry is held for the dialog, as `this.data` may be another row by then. `hasExchange`
    // is a getter and is left out of the destructuring below, which would freeze its count.
    const entry = this.data;
    const { reward, dedicate, num, exchangeFunc } = entry;
    // Both checks cover a single exchange. The room for the chosen count is checked in `exchange`,
    // once that count is known.
    const cost = toPair(dedicate);
    if (!ItemUtils.isItemEnough(cost)) toast(NOT_AFFORDABLE);
    else if (!ItemUtils.getIsHasSpace([toPair(reward)])) toast(NO_ROOM);
    else {
      App.ViewManager.open(ViewConst.CommShopBuyView, (): ShopBuyData => {
        const { left, textId } = limitOf(entry);
        return {
          itemvo: toItemVo(reward),
          canUseNum: left,
          cost,
          tipStr: trRich(textId, entry.hasExchange, num),
          okHandler: exchangeFunc,
          btnStr: tr(EXCHANGE),
        };
      });
    }
  }
}
