/*
 * Draws one selectable item of a choice list. The cell keeps no selection itself: the owner of the
 * list passes the flag and the callback, and a new choice arrives as new data.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import type { ItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

export interface ItemChoice {
  itemVo: ItemVo;
  isSelect: boolean;
  callBack: () => void;
}

/** One of the things that a box can hold. */
export class ChooseItemRenderer extends skinned(BaseCell<ItemChoice>, 'ChooseItemRendererSkin') {
  protected override dataChanged(): void {
    const { itemVo, isSelect, callBack } = this.data;
    // One flag drives both the selected look and the tick, so they cannot differ.
    this.itemIcon.data = { item: itemVo, isSel: isSelect, isShowTick: isSelect, callBack };
    this.nameLb.text = ItemConfig.getItemName(itemVo.i);
  }
}
