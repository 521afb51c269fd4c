import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { WarfareModel } from '../WarfareModel';

const TITLE = 11036;

/** The player's tasks in the war, as they stand when it opens. */
export class WarfareTaskView extends skinned(BaseView<WarfareModel>, 'WarfareTaskViewSkin') {
  override open(): void {
    super.open();
    this.commDlg.title = tr(TITLE);
    setList(this.list, this.model.sortTaskList());
  }
}
