import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { WarfareModel } from '../WarfareModel';
import type { Team } from '../warfareRecords';

const TITLE = 11039;

/** The teams that the player may join, and the way to found one. */
export class WarfareTeamView extends skinned(BaseView<WarfareModel>, 'WarfareTeamViewSkin') {
  override refresh(): void {
    const teams = this.model.getJoinTeamList();
    const shown = this.list.items.items as readonly Team[];
    // A finger on its way to join a team must not join the one that has come into its place.
    if (shown.some(({ uid }, row) => (teams[row]?.uid ?? uid) !== uid)) strayTaps.guard(this.scroller);
    this.list.items.replaceAll(teams);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
    this.tap(this.createBtn, () => this.applyFunc(ProtoType.WARFARE_CREATE_REQ));
  }
}
