/*
 * Draws one multiplier with the item it costs. The selection is only displayed here; the view that
 * owns the list sets isSelect and handles the tap.
 */
import { skinned } from '@/engine/ui/Component';
import type { ItemVo } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

export interface MultiplierOption {
  cost: ItemVo;
  isSelect: boolean;
  multiple: number;
}

const MULTIPLE = 12684;

/** A multiplier and its price. */
export class ClanProtectAddItem extends skinned(BaseCell<MultiplierOption>, 'ClanProtectAddItemSkin') {
  protected override dataChanged(): void {
    const { cost, isSelect, multiple } = this.data;
    this.icon.data = { item: cost, showName: true, isSel: isSelect, enable: true, nameColor: true };
    this.multipleLb.textFlow = trRich(MULTIPLE, multiple);
  }
}
