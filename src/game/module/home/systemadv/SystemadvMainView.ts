import { AvatarUtil } from '@/common/AvatarUtil';
import { openAtLight } from '@/common/list/openAtLight';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { type OverviewRow, SystemadvConfig } from './SystemadvConfig';

const TITLE = 11560;

/** All systems with what they are and when they open. */
export class SystemadvMainView extends skinned(BaseView, 'SystemadvMainSkin') {
  /** The home screen leads here from the one that opens next. */
  override open(): void {
    super.open();
    const isAhead = ({ lv }: OverviewRow) => !AvatarUtil.getIsLvEnough(lv);
    openAtLight(this, this.listScr, this.list, isAhead);
  }

  override refresh(): void {
    this.list.items = [...SystemadvConfig.overview.rows];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
  }
}
