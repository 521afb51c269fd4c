import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CommIconData } from '../item/CommIconRender';
import { say, type Wording } from './wording';

export interface CostItemData extends CommIconData {
  /** The line below the icon. */
  caption?: Wording;
}

/** An item with its count, also where that is 0, over a line of text and as wide as that needs. */
export class CostItem extends skinned(BaseCell<CostItemData>, 'CostItemSkin') {
  protected override dataChanged(): void {
    this.icon.data = { showNum: true, ...this.data };
    say(this.captionLb, this.data.caption);
  }
}
