/*
 * Lists the fights that the model holds and opens the details of the one that is tapped.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanarenaModel } from './ClanarenaModel';
import type { BattleRecord } from './drillRecords';

/** The clan's fights as attacker and as defender, newest first. */
export class ClanDrillRecordView extends skinned(BaseView<ClanarenaModel>, 'ClanDrillRecordViewSkin') {
  override open(): void {
    super.open();
    // The model hands out a reversed copy, so its own list stays oldest first and new records can
    // still be appended at its end.
    setList(this.list, this.model.getRecords());
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<BattleRecord>) =>
      App.ViewManager.open(ViewConst.ClanDrillRecordDetailView, item),
    );
  }
}
