/*
 * Puts the time and the formatted text of a log record into the cell's two labels when its data
 * changes.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** A line of the travel log. */
export class ChildLogItem extends skinned(BaseCell<{ time: string; main: Rich }>, 'ChildLogItemSkin') {
  protected override dataChanged(): void {
    this.timeLb.text = this.data.time;
    this.mainLb.textFlow = this.data.main;
  }
}
