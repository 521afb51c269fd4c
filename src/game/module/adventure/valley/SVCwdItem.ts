import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface CwdData {
  /** Nothing for an empty cell. */
  itemdata: CommIconData | undefined;
  select: boolean;
  toggle(): void;
}

/** A cell of the storage bag, or a prize to guess for. */
export class SVCwdItem extends skinned(BaseCell<CwdData>, 'SVCwdItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.touchRect, () => this.data.toggle());
  }

  protected override dataChanged(): void {
    const { itemdata, select } = this.data;
    this.icon.visible = itemdata !== undefined;
    this.emptyRect.visible = !itemdata;
    this.selectRect.visible = select;
    if (itemdata) this.icon.data = itemdata;
  }
}
