/*
 * Shows a reward with the places that earn it. A rank of 4,10 gives first 4 and last 10 and takes
 * the text for a range; a plain 3 has last equal to first and takes the single one.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RangeRow } from '../BattlefieldConfig';

const PLACE = 14109;
const PLACES = 14164;

/** A range of places with its reward. */
export class BattlefieldRewardItem extends skinned(BaseCell<RangeRow>, 'BattlefieldRewardItemSkin') {
  protected override dataChanged(): void {
    const [first, last = first] = String(this.data.rank).split(',');
    this.rankLb.textFlow = trRich(first === last ? PLACE : PLACES, first, last);
    this.rewardRow.show(strToCommIconRenderData(this.data.reward, false, true, true));
  }
}
