import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { skinned } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CartGoods } from './cart';
import { setCount, UNLIMITED } from './cart';

const TEXTS = { add: 13345, added: 13344, unlimited: 13350 };

/** The limit line while some are left and when none are: for limits of kind 2, and for the others. */
const SECOND_KIND = [13349, 13355] as const;
const OTHER_KINDS = [13343, 13354] as const;

/** Goods on the shelf. */
export class CrazyShopItem extends skinned(BaseCell<CartGoods>, 'CrazyShopItemSkin') {
  constructor() {
    super();
    this.tap(this.addBtn, () => setCount(this.data, this.data.count + 1));
  }

  protected override dataChanged(): void {
    const { item, costprice, type, limitct, left, count } = this.data;
    const [some, none] = type === 2 ? SECOND_KIND : OTHER_KINDS;
    this.itemIcon.update({ i: item.k, c: item.v });
    this.nameLb.text = ItemConfig.getItemName(item.k);
    // Never red: a coupon may pay for what the player can't, which the bill shows.
    this.priceIT.initItem(ItemIds.gold, String(costprice));
    this.limitLb.textFlow =
      type === UNLIMITED ? trRich(TEXTS.unlimited) : trRich(left ? some : none, left, limitct);
    this.addBtn.label = count ? tr(TEXTS.added, count) : tr(TEXTS.add);
    this.addBtn.visible = left > 0;
    this.sellOutImg.visible = left === 0;
  }
}
