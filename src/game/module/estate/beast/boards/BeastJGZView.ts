import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { BeastConfig } from '../BeastConfig';

/** All tactics boards. */
export class BeastJGZView extends skinned(BaseView, 'BeastJGZViewSkin') {
  override refresh(): void {
    // The table's keys are turned into numbers, since the cells look their board up by a numeric
    // id.
    this.list.items = BeastConfig.tactic.entries.map(([boardId]) => Number(boardId));
  }
}
