/*
 * Shows one item of the idle reward with its picture, its name and both counts.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RewardChange } from './DeityTravelModel';

/** An item of the idle reward, before and now. */
export class DeityTravelDesc extends skinned(BaseCell<RewardChange>, 'DeityTravelDescSkin') {
  protected override dataChanged(): void {
    const { id, num, nextNum } = this.data;
    this.nameLb.text = ItemConfig.getItemData(id)?.name;
    this.itemImg.source = ItemConfig.getItemIcon(id);
    this.lastLb.text = num;
    this.numLb.text = nextNum;
    // Only a rise stands out: 10 to 12 does, 10 to 10 or to 8 stays cream. Both cases set the
    // colour, so new data leaves no old one behind.
    this.numLb.color = nextNum > num ? Palette.enoughOnInk : Palette.cream;
  }
}
