/*
 * Shows what a single place in a game earns. The rank is turned into a number before it is put
 * into words, so a row must hold one place here, not a range such as 4,10.
 */
import { skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { PlaceRow } from '../BattlefieldConfig';

const PLACE = 14109;
const POINTS = 14110;

/** A place in one game with its points and its reward. */
export class BattlefieldSingleItem extends skinned(BaseCell<PlaceRow>, 'BattlefieldSingleItemSkin') {
  protected override dataChanged(): void {
    const { rank, integral, reward } = this.data;
    this.rankLb.textFlow = trRich(PLACE, NumberToChinese(Number(rank)));
    this.scoreLb.textFlow = trRich(POINTS, integral);
    this.rewardRow.show(strToCommIconRenderData(reward, false, true, true));
  }
}
