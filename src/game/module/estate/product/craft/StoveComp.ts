import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { StoveRow } from '../ProductConfig';

export interface StoveData {
  stove: StoveRow;
  isOwned: boolean;
  isFocused: boolean;
}

/** A stove in the strip of a furnace or in the carousel of a hall. */
export class StoveComp extends skinned(BaseCell<StoveData>, 'StoveCompSkin') {
  protected override dataChanged(): void {
    const { stove, isOwned, isFocused } = this.data;
    this.iconimg.source = stove.icon;
    this.alchemyName.text = stove.ne;
    this.lockimg.visible = !isOwned;
    this.maskimg.visible = !isFocused;
    this.negp.visible = isFocused;
  }
}
