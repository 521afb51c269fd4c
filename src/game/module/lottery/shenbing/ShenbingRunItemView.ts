/*
 * Fills one card of the marquee with the weapon's name, its item cell and two clips, one below and
 * one above.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const NAME = 10526;

/** A weapon on its card in the marquee. */
export class ShenbingRunItemView extends skinned(BaseCell<ItemPair>, 'ShengbingRunItemSkin') {
  protected override dataChanged(): void {
    const { k } = this.data;
    this.nameLb.textFlow = trRich(NAME, ItemConfig.getItemName(k));
    // Only the key of the pair is used. The count is fixed at 1 and hidden.
    this.itemCell.data = { item: { i: k, c: 1 }, showNum: false, showBg: false };
    this.clip(this.lowerGp, 'sbCardAct');
    // The clip is named after the item, so item 123 needs a clip called sb123.
    this.clip(this.upperGp, `sb${k}`, { centred: true });
  }
}
