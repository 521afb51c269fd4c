/*
 * A reward cell that shows icon, number and a taken mark, and opens the item's details on a tap.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { openItemDetail } from '@/common/item/openItemDetail';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

/** What a firework brings. */
export class NewyearYhjlItem extends skinned(
  BaseCell<{ reward: string; isTaken: boolean }>,
  'NewyearYhjlItemSkin',
) {
  constructor() {
    super();
    // The reward is read at the tap, not here, because the constructor runs before the cell has
    // data.
    this.tap(this, () => openItemDetail(toPair(this.data.reward).k));
  }

  protected override dataChanged(): void {
    const { k, v } = toPair(this.data.reward);
    this.iconImg.source = ItemConfig.getItemIcon(k);
    this.numLb.text = v;
    this.gotImg.visible = this.data.isTaken;
  }
}
