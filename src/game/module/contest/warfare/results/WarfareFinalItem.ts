/*
 * Shows a camp's final place, picture and points from one result record.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CampResult } from '../warfareRecords';

const POINTS = 11050;
const CAMPS = ['sjfz_img_ltian_png', 'sjfz_img_ldi_png', 'sjfz_img_lren_png'];

/** The place of a camp at the end. */
export class WarfareFinalItem extends skinned(BaseCell<CampResult>, 'WarfareFinalItemSkin') {
  protected override dataChanged(): void {
    const { r, c, s = 0 } = this.data;
    this.rankImg.source = `sjfz_fonts_d${r}_png`;
    // Camp 1 takes the first picture; a number outside 1 to 3 gives an empty source.
    this.iconImg.source = CAMPS[c - 1] ?? '';
    this.qyLb.textFlow = trRich(POINTS, s);
  }
}
