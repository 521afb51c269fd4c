/*
 * Draws one sum of the model as a book. The type picks the picture, so type 2 shows
 * gfph_img_gfj2_png, and the caption tells the total.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { MethodSum } from './RankSummaryModel';

const GIVES = 11242;

/** The methods of one type as a book. */
export class RankGongFaBookView extends skinned(BaseCell<MethodSum>, 'RankGongFaBookSkin') {
  protected override dataChanged(): void {
    const { type, baseName, totalValue } = this.data;
    this.bookImg.source = `gfph_img_gfj${type}_png`;
    this.captionLb.textFlow = trRich(GIVES, baseName, `+${totalValue}`);
  }
}
