import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Reward } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

export interface TierData {
  /** Who gets it: a range of places, a number of people. */
  heading: Rich;
  reward: Reward;
}

/** A tier of rewards. */
export class LegionAwardItem extends skinned(BaseCell<TierData>, 'LegionAwardItemSkin') {
  protected override dataChanged(): void {
    this.headingLb.textFlow = this.data.heading;
    this.rewardRow.show(strToCommIconRenderData(this.data.reward));
  }
}
