/*
 * Draws one band of the rank rewards: the rank text arrives ready-made, and the reward pairs
 * become items, each wrapped as the row takes them.
 */
import { skinned } from '@/engine/ui/Component';
import { pairToItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RankBand } from './NewcitywarConfig';

/** A band of places and what it brings. */
export class NewCityWarRewardItem extends skinned(BaseCell<RankBand>, 'WjbzAwardItemSkin') {
  protected override dataChanged(): void {
    this.rankLb.textFlow = this.data.rank;
    this.rewardRow.show(pairToItemVo(this.data.reward).map((item) => ({ item })));
  }
}
