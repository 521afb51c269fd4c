/*
 * Fills one row of the game history, with a missing p shown as 0 points. The background
 * alternates: index 0 goes without it and reads 1, index 1 has it and reads 2.
 */
import { skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { GameRecord } from '../battlefieldRecords';

const PLACE = 14109;
const POINTS = 14110;

/** How one game ended. */
export class BattlefieldRecordItem extends skinned(BaseCell<GameRecord>, 'BattlefieldRecordItemSkin') {
  protected override dataChanged(): void {
    this.bgImg.visible = this.itemIndex % 2 === 1;
    this.indexLb.text = this.itemIndex + 1;
    this.rankLb.textFlow = trRich(PLACE, NumberToChinese(this.data.r));
    this.scoreLb.textFlow = trRich(POINTS, this.data.p ?? 0);
  }
}
