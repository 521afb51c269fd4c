/*
 * Draws one line of the cart and turns its buttons into calls of `setCount`, which changes the
 * shared cart and notifies. `count` is a getter on the data, so quick taps add up even before the
 * line is redrawn.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CartGoods } from './cart';
import { setCount } from './cart';

/** A line of the cart. */
export class CrazyShopCarItem extends skinned(BaseCell<CartGoods>, 'CrazyShopCarItemSkin') {
  constructor() {
    super();
    this.tap(this.plusBtn, () => setCount(this.data, this.data.count + 1));
    // Stops at 1, so only the remove button, which sets 0, takes the line out.
    this.tap(this.minusBtn, () => setCount(this.data, Math.max(1, this.data.count - 1)));
    this.tap(this.removeBtn, () => setCount(this.data, 0));
  }

  protected override dataChanged(): void {
    const { item, costprice, count } = this.data;
    this.itemIcon.update({ i: item.k, c: item.v });
    this.nameLb.textFlow = ItemConfig.getItemName(item.k, true);
    this.priceIT.initItem(ItemIds.gold, String(costprice * count));
    this.countLb.text = String(count);
  }
}
