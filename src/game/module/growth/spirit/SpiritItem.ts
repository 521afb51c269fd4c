/*
 * Draws one cell of the tool list from a tool and its selection mark. SpiritView builds new data
 * for the cells at each refresh, and dataChanged sets every part anew, including the grey of a
 * locked tool, so nothing lingers from the tool shown before.
 */
import { ListDirection } from '@/common/list/ListDirection';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BaseCell } from '@/framework/view/BaseCell';
import type { SpiritVo } from './SpiritVo';

export interface SpiritItemData {
  tool: SpiritVo;
  isSelected: boolean;
}

/** A tool in the list, with its small stars. */
export class SpiritItem extends skinned(BaseCell<SpiritItemData>, 'SpiritItemSkin') {
  protected override dataChanged(): void {
    const { tool, isSelected } = this.data;
    this.slot.data = { icon: tool.row.icon, isSelected, isGray: !tool.isOpen };
    this.starView.setStarGrpLay(ListDirection.horizontal, -5);
    this.starView.updateViewBySpiritVo(tool, true);
    setGray(this.starView, !tool.isOpen);
  }
}
