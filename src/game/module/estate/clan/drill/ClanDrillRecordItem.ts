/*
 * Shows one record as a row, with the attacker on the left and the defender on the right, and
 * words the change of rank for the detail view too.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { BattleRecord } from './drillRecords';

const RISES = 859;
const FALLS = 860;

/** How far the winner rose or the loser fell. */
export function rankChange(isWon: boolean, change = 0): Rich {
  // The sign of the change is dropped because the wording gives the direction: 3 and -3 both read
  // as 3.
  return trRich(isWon ? RISES : FALLS, Math.abs(change));
}

/** One fight of the records. */
export class ClanDrillRecordItem extends skinned(BaseCell<BattleRecord>, 'ClanDrillRecordItemSkin') {
  protected override dataChanged(): void {
    const { isWin, p } = this.data;
    const tagOf = (isWon: boolean) => (isWon ? 'zm_font_sheng_png' : 'zm_font_bai_png');
    this.clans.show(this.data);
    this.leftImg.source = tagOf(isWin);
    this.rightImg.source = tagOf(!isWin);
    // One number serves both sides. With `p` at 3 and a win for the attacker, the left rises by 3
    // and the right falls by 3.
    this.leftLb.textFlow = rankChange(isWin, p);
    this.rightLb.textFlow = rankChange(!isWin, p);
  }
}
