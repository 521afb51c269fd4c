/*
 * Lists the perks that the model still offers and rebuilds the list on each refresh.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { QQProgramModel } from './QQProgramModel';

/** The perks that are on offer; it closes with the last. */
export class QQProgramMainView extends skinned(BaseView<QQProgramModel>, 'QQProgramMainViewSkin') {
  override refresh(): void {
    const perks = this.model.getList();
    // Claiming the last perk empties the list, so the popup closes rather than stand empty.
    if (perks.length) setList(this.mainList, perks);
    else this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_qqprogram');
  }
}
