/*
 * Fills the cell of one special reward whenever its data changes. Title and hint are set as plain
 * text, while the reward string is first turned into the icon data that the row shows.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { BaseCell } from '@/framework/view/BaseCell';
import type { SpecialReward } from './bossModes';

/** What a special deed against the world boss brings. */
export class WorldBossRewardSpeicaItem extends skinned(
  BaseCell<SpecialReward>,
  'WorldBossRewardSpeicaItemSkin',
) {
  protected override dataChanged(): void {
    const { titleStr, tipsStr, rewardStr } = this.data;
    this.titleLb.text = titleStr;
    this.tipsLb.text = tipsStr;
    this.rewardRow.show(strToCommIconRenderData(rewardStr));
  }
}
