/*
 * Draws one pack of the carnival and starts its purchase. `dataChanged` fills the cell from a
 * `SpecialOffer`, while the tap reads `this.data` afresh, so a cell that is given another offer
 * sells that one.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { buyProduct, showPrice } from '@/common/products';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, pairToItemVo } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

export interface SpecialOffer {
  /** What it would cost otherwise. */
  yprice: string;
  /** Its product. */
  recharge: string;
  /** The first is what it is known by. */
  reward: readonly ItemPair[];
  /**
   * How many may still be bought; 0 means sold out.
   */
  left: number;
}

/** A pack of the carnival that is paid with money. */
export class KhactivityTeHuiItem extends skinned(BaseCell<SpecialOffer>, 'KhactivityTeHuiItemSkin') {
  constructor() {
    super();
    // A full bag ends the `||` early, before any payment is started.
    this.tap(this.getBtn, () => GameUtils.isFullBag(this.data.reward) || buyProduct(this.data.recharge));
  }

  protected override dataChanged(): void {
    const { yprice, recharge, reward, left } = this.data;
    // Undefined for an empty reward, which is why the name falls back to an empty text.
    const [featured] = pairToItemVo(reward);
    this.item.update(featured);
    this.nameLab.text = featured ? ItemConfig.getItemName(featured.i) : '';
    // The rest of the reward, as the first item is already shown large.
    this.itemList.items = strToCommIconRenderData(reward.slice(1));
    this.oldPriceLab.textFlow = trRich(11155, yprice);
    this.limitBuyLab.textFlow = trRich(left ? 11156 : 11164, left);
    showPrice(this.getBtn, recharge);
    // Since `left` isn't negative, exactly one of button and picture is visible.
    this.getBtn.visible = left > 0;
    this.getImg.visible = left === 0;
  }
}
