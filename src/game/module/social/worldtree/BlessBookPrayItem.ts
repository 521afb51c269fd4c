/*
 * Writes one record of the tree as a line of text: the wording configured as 'event' takes in p, w
 * and the rewards r, which are joined into a string first.
 */
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { pairListToStr } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { WorldTreeConfig } from './WorldTreeConfig';
import type { TreeRecord } from './WorldTreeModel';

export class BlessBookPrayItem extends skinned(BaseCell<TreeRecord>, 'BlessBookPrayItemSkin') {
  protected override dataChanged(): void {
    const { p, w, r } = this.data;
    this.textLb.textFlow = formatTextFlow(WorldTreeConfig.getInitValue('event'), p, w, pairListToStr(r));
  }
}
