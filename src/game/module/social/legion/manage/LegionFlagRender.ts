/*
 * Shows one flag with its two marks and passes a tap anywhere on it to the callback in its data.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { FlagRow } from '../LegionConfig';

export interface FlagData {
  conf: FlagRow;
  /**
   * Independent of `isUsed`: both hold for the guild's present flag until another is chosen.
   */
  isSelected: boolean;
  isUsed: boolean;
  clickedCB(): void;
}

/** A flag to choose. */
export class LegionFlagRender extends skinned(BaseCell<FlagData>, 'LegionFlagRenderSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => this.data.clickedCB());
  }

  protected override dataChanged(): void {
    const { conf, isSelected, isUsed } = this.data;
    this.flagImg.source = conf.icon;
    this.selectImg.visible = isSelected;
    this.usedLb.visible = isUsed;
  }
}
