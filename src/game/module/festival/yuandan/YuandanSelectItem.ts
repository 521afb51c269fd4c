import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Slot } from './slots';

/** A prize to choose, or without a slot a place that is still to be filled. */
export interface YuandanSelectData {
  slot?: Slot | undefined;
  isSelect?: boolean;
  showName?: boolean;
}

export class YuandanSelectItem extends skinned(BaseCell<YuandanSelectData>, 'YuandanSelectItemSkin') {
  protected override dataChanged(): void {
    const { slot, isSelect, showName } = this.data;
    this.currentState = !slot ? 'add' : isSelect ? 'select' : '';
    if (slot) this.itemCell.data = { item: { i: slot.item.k, c: slot.item.v }, showName, enable: true };
  }
}
