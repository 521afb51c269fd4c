/*
 * Turns each configured pack into a shop entry and hands the list over with the number of
 * purchases.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ShenhunConfig } from './ShenhunConfig';
import type { ShenhunModel } from './ShenhunModel';

const WORTH = 10147;
const PRICE = 3342;

/** Sells the packs of the divine soul one after another. */
export class ShenhunGiftView extends skinned(BaseView<ShenhunModel>, 'ShenhunGiftSkin') {
  override refresh(): void {
    const packs = ShenhunConfig.datas.map(({ rank1, rank2, items }) => ({
      product: rank1,
      priceText: PRICE,
      worth: trRich(WORTH, rank2),
      items,
    }));
    // Only the count is passed, not the bought ids, so packs must be bought in their configured
    // order.
    this.shop.show(packs, this.model.buys.length);
  }
}
