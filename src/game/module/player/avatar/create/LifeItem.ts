/*
 * Shows the icon of a birth in one of two versions, by whether the cell is selected.
 */
import type { BirthRow } from '@/common/config/AvatarConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** A birth to choose. */
export class LifeItem extends skinned(BaseCell<BirthRow>, 'LifeItemSkin') {
  protected override dataChanged(): void {
    this.updateState();
  }

  protected override updateState(): void {
    super.updateState();
    // The selected version comes first: "a,b" shows a when selected, otherwise b.
    const [selected, normal] = this.data?.icon.split(',') ?? [];
    this.iconImg.source = (this.selected ? selected : normal) ?? '';
  }
}
