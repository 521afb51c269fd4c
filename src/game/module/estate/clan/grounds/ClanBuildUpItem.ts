/*
 * Shows one cost pair, item k in amount v, and sets a mark image by whether ItemUtils finds enough
 * of it. Both parts follow the cell's data each time it changes.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

const ENOUGH = 12422;
const SHORT = 12421;

/** One thing that an upgrade costs. */
export class ClanBuildUpItem extends skinned(BaseCell<ItemPair>, 'ClanBuildUpItemSkin') {
  protected override dataChanged(): void {
    this.cost.setCommCost(this.data.k, this.data.v, ENOUGH, SHORT);
    this.markImg.source = ItemUtils.isItemEnough(this.data) ? 'bb_img_dg_png' : 'zm_img_gb_png';
  }
}
