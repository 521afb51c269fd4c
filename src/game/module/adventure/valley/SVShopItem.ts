import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const DISCOUNT = 12513;
const LEFT = 12515;

export interface ValleyOffer {
  id: number;
  /** The purchases allowed, and those made. */
  limit: number;
  exnum: number;
  discount: Numeric | undefined;
  shownew: boolean;
  itemVo: ItemVo;
  priceVo: ItemVo;
}

export function isSoldOut({ limit, exnum }: ValleyOffer): boolean {
  return limit <= exnum;
}

/** An offer of the valley's shop. */
export class SVShopItem extends skinned(BaseCell<ValleyOffer>, 'SVShopItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.buyBtn, () => this.#buy());
  }

  protected override dataChanged(): void {
    const { limit, exnum, discount, shownew, itemVo, priceVo } = this.data;
    this.icon.update(itemVo);
    this.nameLb.text = ItemConfig.getItemName(itemVo.i);
    this.priceText.initItem(priceVo.i, String(priceVo.c));
    this.leftLb.textFlow = trRich(LEFT, limit - exnum);
    this.discountGp.visible = Boolean(discount) && Number(discount) !== 0;
    this.discountLb.textFlow = trRich(DISCOUNT, discount);
    this.newGp.visible = shownew;
    this.soldOutImg.visible = isSoldOut(this.data);
    this.buyBtn.visible = this.leftLb.visible = !isSoldOut(this.data);
  }

  #buy(): void {
    const { id, limit, exnum, itemVo, priceVo } = this.data;
    App.ViewManager.open(ViewConst.NewyearExchangeBuyView, {
      tid: id,
      getItem: itemVo,
      costItems: [priceVo],
      maxNum: limit - exnum,
      buyCallBack: (_offer, count) =>
        void App.ControllerManager.applyFunc(
          ControllerConst.SwordValley,
          ProtoType.SWORDVALLEY_EXCHANGE_REQ,
          id,
          count,
        ),
    });
  }
}
