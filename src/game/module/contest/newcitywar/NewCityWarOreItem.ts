/*
 * Shows an icon with a text beside it, either from an item in a list or, through setValue, from a
 * caller such as the mine popup that words the text itself.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

/** The icon of an item with an amount. */
export class NewCityWarOreItem extends skinned(BaseCell<ItemVo>, 'NewCityWarOreItemSkin') {
  setValue(image: string, text: Words): void {
    this.icon.source = image;
    this.lb.textFlow = text;
  }

  protected override dataChanged(): void {
    this.setValue(ItemConfig.getItemIcon(this.data.i), String(this.data.c));
  }
}
