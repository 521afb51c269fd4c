/*
 * Rebuilds the bag's list from the model's `gridData` at each refresh, passing the configured
 * `bagNum` to `fillGrids`; the view keeps no copy of the fish.
 */
import { fillGrids } from '@/common/bag/GridCell';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { FishingConfig } from './FishingConfig';
import type { FishingModel } from './FishingModel';

/** The fish that the player has caught. */
export class FishingBagView extends skinned(BaseView<FishingModel>, 'FishingBagSkin') {
  override refresh(): void {
    const { gridData } = this.model.fishingData;
    this.list.items = fillGrids(gridData, FishingConfig.getInitNumber('bagNum'));
  }
}
