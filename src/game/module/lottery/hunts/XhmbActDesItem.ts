/*
 * Fills one row of the odds popup with an item, its count, name and chance. `weight` comes from
 * `getGaiLvVo` as finished text with its percent sign, so nothing is calculated here.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const CHANCE = 11314;

/** A prize of the hunt with its chance. */
export class XhmbActDesItem extends skinned(
  BaseCell<{ item: ItemPair; weight: string }>,
  'XhmbActDesItemSkin',
) {
  protected override dataChanged(): void {
    const { k, v } = this.data.item;
    this.comItem.update({ i: k, c: v });
    this.nameLb.text = ItemConfig.getItemName(k);
    this.desLab.textFlow = trRich(CHANCE, this.data.weight);
  }
}
