/*
 * Draws a resident's portrait and a mark around the selected one.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { LoverVo } from './LoverVo';

export interface Resident {
  lover: LoverVo;
  /**
   * The selection travels in the cell's data because `LoverVo` has no such field.
   */
  isSelected: boolean;
}

/** The portrait of somebody who lives in the residence. */
export class LoversIconRander extends skinned(BaseCell<Resident>, 'LoversIconSkin') {
  protected override dataChanged(): void {
    this.roleImg.source = this.data.lover.getImage();
    this.markRect.visible = this.data.isSelected;
  }
}
