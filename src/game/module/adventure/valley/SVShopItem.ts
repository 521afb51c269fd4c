/*
 * Shows one offer of the shop in a list cell and starts its purchase. SVShopView builds the
 * offers, and dataChanged spreads one of them over the labels. A tap on the buy button opens a
 * purchase popup, whose callback sends the exchange request with the chosen count.
 */
import type { Stock } from '@/common/activity/offers';
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const DISCOUNT = 12513;
const LEFT = 12515;

export interface ValleyOffer extends Stock {
  id: number;
  discount: Numeric | undefined;
  shownew: boolean;
  itemVo: ItemVo;
  priceVo: ItemVo;
}

/** An offer of the valley's shop. */
export class SVShopItem extends skinned(BaseCell<ValleyOffer>, 'SVShopItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.buyBtn, () => this.#buy());
  }

  protected override dataChanged(): void {
    const { left, isSoldOut, discount, shownew, itemVo, priceVo } = this.data;
    this.icon.update(itemVo);
    this.nameLb.text = ItemConfig.getItemName(itemVo.i);
    this.priceText.setPrice({ k: priceVo.i, v: priceVo.c });
    this.leftLb.textFlow = trRich(LEFT, left);
    // A '0' is a truthy string, so the number is tested as well; undefined, 0 and '0' all hide the
    // badge.
    this.discountGp.visible = Boolean(discount) && Number(discount) !== 0;
    this.discountLb.textFlow = trRich(DISCOUNT, discount);
    this.newGp.visible = shownew;
    this.soldOutImg.visible = isSoldOut;
    this.buyBtn.visible = this.leftLb.visible = !isSoldOut;
  }

  /**
   * Reads the data at the tap, so it buys the offer that the cell holds at that moment.
   */
  #buy(): void {
    const { id, itemVo, priceVo } = this.data;
    // The stock is read from the model when this function runs, not from the copy in the cell's
    // data.
    App.ViewManager.open(ViewConst.NewyearExchangeBuyView, () => ({
      tid: id,
      getItem: itemVo,
      costItems: [priceVo],
      maxNum: App.ControllerManager.getControllerModel(ControllerConst.SwordValley).getShopStock(id).left,
      buyCallBack: (_offer, count) => void applyFunc(ProtoType.SWORDVALLEY_EXCHANGE_REQ, id, count),
    }));
  }
}
