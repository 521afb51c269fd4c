import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { WarfareModel } from '../WarfareModel';

const TITLE = 11039;

/** The teams that the player may join, and the way to found one. */
export class WarfareTeamView extends skinned(BaseView<WarfareModel>, 'WarfareTeamViewSkin') {
  override refresh(): void {
    const teams = this.model.getJoinTeamList();
    this.list.items.replaceAll(teams);
    this.emptyLb.visible = !teams.length;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
    addArrows(this, this.scroller, this.list);
    this.tap(this.createBtn, () => this.applyFunc(ProtoType.WARFARE_CREATE_REQ));
  }
}
