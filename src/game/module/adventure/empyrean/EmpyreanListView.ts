import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import { EmpyreanConfig } from './EmpyreanConfig';

/** The chapters of a difficulty. */
export class EmpyreanListView extends skinned(BaseView, 'EmpyreanListViewSkin') {
  static override readonly hears = [ControllerConst.Empyrean];

  #difficulty = 1;

  override open(difficulty: number): void {
    super.open(difficulty);
    this.#difficulty = difficulty;
  }

  override refresh(): void {
    this.itemList.items = EmpyreanConfig.getChatperByDiff(this.#difficulty);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    addArrows(this, this.listScr, this.itemList);
  }
}
