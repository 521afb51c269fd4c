import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

/** How much of an item the party gathers in how many minutes. */
export class DeityTravelYield extends skinned(
  BaseCell<ItemPair & { minutes: number }>,
  'DeityTravelYieldSkin',
) {
  protected override dataChanged(): void {
    const { k, v, minutes } = this.data;
    this.iconText.initItem(k, `${v}/${minutes}m`);
  }
}
