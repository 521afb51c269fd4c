import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { WorldTreeModel } from './WorldTreeModel';

/** The tree's records, newest first, as they were at the opening. */
export class BlessBookPray extends skinned(BaseView<WorldTreeModel>, 'BlessBookPraySkin') {
  override open(): void {
    super.open();
    setList(this.list, this.model.records);
  }
}
