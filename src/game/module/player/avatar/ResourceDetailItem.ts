/*
 * Fills one cell of a resource list from its item row: icon, name and description come from the
 * row itself, while the count is looked up by id whenever the cell's data changes.
 */
import type { ItemRow } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const COUNT = 9093;
const COUNT_COLOUR = '0x833f08';

/** A resource, how much of it the role has, and where it comes from. */
export class ResourceDetailItem extends skinned(BaseCell<ItemRow>, 'ResourceDetailItemSkin') {
  protected override dataChanged(): void {
    const { id, icon, name, desc } = this.data;
    this.iconImg.source = icon;
    this.nameLb.text = name;
    this.descLb.textFlow = new Rich(desc);
    // The colour goes in as the text's first argument, the count as its second.
    this.countLb.textFlow = trRich(COUNT, COUNT_COLOUR, ItemUtils.getItemCount(id));
  }
}
