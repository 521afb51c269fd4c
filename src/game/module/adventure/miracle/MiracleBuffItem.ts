/*
 * Draws one buff cell, with its icon, name, optional count and two marks, from the data it is
 * given.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const COUNT = 14843;

export interface BuffCell {
  icon: string;
  name: string;
  num?: number;
  isSelect?: boolean;
  /** It is the one that was chosen. */
  isTag?: boolean;
}

/** A buff of the trial. */
export class MiracleBuffItem extends skinned(BaseCell<BuffCell>, 'MiracleBuffItemSkin') {
  protected override dataChanged(): void {
    // Absent marks count as false, so a cell that gets new data loses its old marks.
    const { icon, name, num, isSelect = false, isTag = false } = this.data;
    this.iconImg.source = icon;
    this.nameLb.textFlow = new Rich(name);
    // Only a missing num leaves the count empty; 0 is still shown.
    this.numLb.textFlow = num === undefined ? '' : trRich(COUNT, num);
    this.selectImg.visible = isSelect;
    this.tagImg.visible = isTag;
  }
}
