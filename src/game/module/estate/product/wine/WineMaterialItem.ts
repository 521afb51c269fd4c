/*
 * Shows a row of the wine shop, the goods on one side and the price on the other, and sends the
 * exchange request when its button is tapped. Both handlers read the row from data, so a cell that
 * is given another row trades that one.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, says } from '@/common/shortage';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { toItemVo, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { BaseCell } from '@/framework/view/BaseCell';
import type { WineShopRow } from '../ProductConfig';

const BAG_FULL = 3141;
const SHORT_OF = 32;

/** A material of wine, and what it is traded for. */
export class WineMaterialItem extends skinned(BaseCell<WineShopRow>, 'WineMaterialItemSkin') {
  protected override dataChanged(): void {
    const item = toItemVo(this.data.item);
    const price = toPair(this.data.price);
    this.itemIcon.update(item);
    this.nameLb.text = ItemConfig.getItemName(item.i);
    this.descLb.textFlow = formatTextFlow(ItemConfig.getItemData(item.i)?.desc);
    this.exchangLb.text = String(price.v);
    // The colour tells at once whether the price can be met, but it is as old as the last data
    // change. The tap therefore checks again.
    this.exchangLb.color = ItemUtils.isItemEnough(price) ? Palette.text : Palette.red;
    this.iconImg.source = ItemConfig.getItemIcon(price.k);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.exchangeBtn, () => {
      // Room in the bag is checked before the price, so a player who lacks both hears only of the
      // bag. The request carries the row's id and not the item's.
      if (!ItemUtils.getIsHasSpace([toPair(this.data.item)])) toast(BAG_FULL);
      else if (canPay(toPair(this.data.price), says(SHORT_OF)))
        applyFunc(ProtoType.PRODUCT_WINESHOP_REQ, this.data.id);
    });
  }
}
