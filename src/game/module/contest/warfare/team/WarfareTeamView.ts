import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { WarfareModel } from '../WarfareModel';

const TITLE = 11039;

/** The teams that the player may join, and the way to found one. */
export class WarfareTeamView extends skinned(BaseView<WarfareModel>, 'WarfareTeamViewSkin') {
  override refresh(): void {
    this.list.items.replaceAll(this.model.getJoinTeamList());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
    this.tap(this.createBtn, () => this.applyFunc(ProtoType.WARFARE_CREATE_REQ));
  }
}
