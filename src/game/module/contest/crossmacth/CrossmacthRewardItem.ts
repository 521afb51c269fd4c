/*
 * Fills one row of the weekly rewards with the icon and name of a type of grades and the items
 * that it brings, read straight from its config row.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RankTypeRow } from './CrossmacthConfig';

/** What a type of grades brings every week. */
export class CrossmacthRewardItem extends skinned(BaseCell<RankTypeRow>, 'CrossmacthRewardItemSkin') {
  protected override dataChanged(): void {
    const { icon, name, weekreward } = this.data;
    this.iconImg.source = icon;
    this.nameLb.text = name;
    this.rewardRow.show(strToCommIconRenderData(weekreward));
  }
}
