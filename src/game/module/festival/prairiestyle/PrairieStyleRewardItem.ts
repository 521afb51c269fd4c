/*
 * Fills one row of the mileage rewards: whenever the cell's data changes, the miles become rich
 * text and the reward string becomes icon data for the row of icons.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { MileageRow } from './PrairieStyleConfig';

const MILES = 14422;

/** So many miles and their reward. */
export class PrairieStyleRewardItem extends skinned(BaseCell<MileageRow>, 'PrairieStyleRewardItemSkin') {
  protected override dataChanged(): void {
    this.mileageLb.textFlow = trRich(MILES, this.data.mileage);
    this.rewardRow.show(strToCommIconRenderData(this.data.reward));
  }
}
