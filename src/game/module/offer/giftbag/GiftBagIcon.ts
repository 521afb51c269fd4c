/*
 * Draws a bag's tab from its two pictures and shows the selection frame when the main view has
 * flagged the row as chosen.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { BagRow } from './GiftBagConfig';

/** The tab of a bag. */
export class GiftBagIcon extends skinned(BaseCell<BagRow & { isSelect: boolean }>, 'GiftBagIconSkin') {
  protected override dataChanged(): void {
    const { isSelect, icon, name } = this.data;
    this.selectImg.visible = isSelect;
    this.iconImg.source = icon;
    this.nameImg.source = name;
  }
}
