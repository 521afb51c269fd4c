/*
 * Draws one fight record: the opponent's look goes to his icon, the score change into a text, and
 * the outcome picks the picture.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { ArenaRecord } from './ArenaModel';

/** A fight: the player, how it ended, and the opponent. */
export class ArenaRecordItem extends skinned(BaseCell<ArenaRecord>, 'ArenaRecordItemSkin') {
  protected override dataChanged(): void {
    const { cp, s, suc } = this.data;
    // The record holds no look of the player, so no data is passed for this icon.
    this.myIcon.update(undefined, Palette.text);
    this.opponentIcon.update({ avo: cp }, Palette.text);
    this.scoreLb.textFlow = trRich(9192, s);
    this.resultImg.source = suc ? 'dw_fonts_sheng_png' : 'dw_fonts_bai_png';
  }
}
