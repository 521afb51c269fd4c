/*
 * Remembers the difficulty that it is opened with and fills its list with that difficulty's
 * chapters on each refresh.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { EmpyreanConfig } from './EmpyreanConfig';

/** The chapters of a difficulty. */
export class EmpyreanListView extends skinned(BaseView, 'EmpyreanListViewSkin') {
  #difficulty = 1;

  override open(difficulty: number): void {
    super.open(difficulty);
    this.#difficulty = difficulty;
  }

  override refresh(): void {
    this.itemList.items = EmpyreanConfig.getChatperByDiff(this.#difficulty);
  }
}
