/*
 * Draws one battle from a record: when it was, and both players with their marks for win or loss.
 * The flag c decides which of them stands on the left.
 */
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { BattleRecord } from './NewCityWarConst';

const SIDE = 13953;
const NONE = 13929;

/** A battle: both sides, and which of them won. */
export class NewCityWarRecordItem extends skinned(BaseCell<BattleRecord>, 'NewCityWarRecordItemSkin') {
  protected override dataChanged(): void {
    const { ct, c, win, vo, fvo } = this.data;
    // win tells whether vo has won, and c whether vo stands on the left. With c 0 and win 0, fvo
    // is on the left and has won, so equal flags mean a win for the left.
    const hasLeftWon = Boolean(win) === Boolean(c);
    const sides = [
      [c ? vo : fvo, hasLeftWon, this.ava0, this.img0, this.lb0],
      [c ? fvo : vo, !hasLeftWon, this.ava1, this.img1, this.lb1],
    ] as const;
    this.timeLb.text = DateUtils.getFormatBySecond2(ct);
    for (const [{ vo: player, lvo }, hasWon, portrait, mark, label] of sides) {
      portrait.update({ fvo: player });
      mark.source = hasWon ? 'zm_font_sheng_png' : 'zm_font_bai_png';
      label.textFlow = trRich(SIDE, player.sid, player.n, player.sc, lvo?.n ?? trRich(NONE));
    }
  }
}
