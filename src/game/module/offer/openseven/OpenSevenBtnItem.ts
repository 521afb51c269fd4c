/*
 * Draws one day in the day row of OpenSevenMainView. That view builds a new DayButton for each row
 * on every refresh and handles the tap itself, so the cell only turns the four fields into looks
 * and keeps nothing between two sets of data.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BaseCell } from '@/framework/view/BaseCell';
import type { DayRow } from './OpenSevenActConfig';

export interface DayButton {
  row: DayRow;
  isSelect: boolean;
  isOpen: boolean;
  isRed: boolean;
}

/** The button of a day of the competition. */
export class OpenSevenBtnItem extends skinned(BaseCell<DayButton>, 'OpenSevenBtnItemSkin') {
  protected override dataChanged(): void {
    const { row, isSelect, isOpen, isRed } = this.data;
    this.bgImg.source = isSelect ? 'com_btn_xz_png' : 'com_btn_ct_png';
    this.dayLb.text = row.daystr;
    this.nameLb.text = row.namestr;
    for (const label of [this.dayLb, this.nameLb]) label.color = isSelect ? Palette.brown : Palette.cream;
    this.lockGp.visible = !isOpen;
    MCUtils.getInstance().setLight(this.bgImg, isRed);
  }
}
