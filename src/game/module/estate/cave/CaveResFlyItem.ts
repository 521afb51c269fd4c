/*
 * Shows one change as an icon and a line of text.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const GAIN = 551;
const LOSS = 552;

/** What a cycle has changed of one resource. */
export class CaveResFlyItem extends skinned(BaseCell<ItemPair>, 'CaveResFlyItemSkin') {
  protected override dataChanged(): void {
    const { k, v } = this.data;
    this.iconImg.source = ItemConfig.getItemIcon(k);
    // Zero takes the gain text; a loss of -5 passes 5, since the sign has already chosen the text.
    this.resLb.textFlow = trRich(v >= 0 ? GAIN : LOSS, Math.abs(v));
  }
}
