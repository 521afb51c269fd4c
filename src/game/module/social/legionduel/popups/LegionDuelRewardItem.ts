/*
 * Turns one reward row into a heading for its places and a row of item icons.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { DuelRewardRow } from '../LegionDuelConfig';

const PLACE = 14306;
const PLACES = 14307;

/** What a range of places brings. */
export class LegionDuelRewardItem extends skinned(BaseCell<DuelRewardRow>, 'LegionAwardItemSkin') {
  protected override dataChanged(): void {
    // A rank of "5" gives 5 for both ends and the wording for a single place; "4,8" gives the
    // wording for a range.
    const [first, last = first] = splitMuilt(this.data.rank, ',');
    this.headingLb.textFlow = trRich(first === last ? PLACE : PLACES, first, last);
    this.rewardRow.show(strToCommIconRenderData(this.data.reward));
  }
}
