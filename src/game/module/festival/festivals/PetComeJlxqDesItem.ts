/*
 * Fills one row of the odds with an item, its name and its chance; the pair holds the item's id in
 * k and the amount in v, and the chance arrives as finished text.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

/** A prize with its chance. */
export class PetComeJlxqDesItem extends skinned(
  BaseCell<{ item: ItemPair; weight: string }>,
  'XhmbActDesItemSkin',
) {
  protected override dataChanged(): void {
    const { item, weight } = this.data;
    this.comItem.data = { item: { i: item.k, c: item.v } };
    this.nameLb.text = ItemConfig.getItemName(item.k);
    this.desLab.text = weight;
  }
}
