import { openAtLight } from '@/common/list/openAtLight';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { FaBaoConfig, type ResonanceRow } from './FaBaoConfig';
import { JADES } from './FaBaoConst';
import type { FaBaoModel } from './FaBaoModel';

/** The pairs of treasures that resonate. */
export class FaBaoGroupView extends skinned(BaseView<FaBaoModel>, 'FaBaoGroupViewSkin') {
  override open(): void {
    super.open();
    const isLit = ({ group }: ResonanceRow) => this.model.groupStep(group).ready;
    openAtLight(this, this.scroller, this.list, isLit);
  }

  override refresh(): void {
    this.list.items = FaBaoConfig.getResonanceGroup();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds(JADES);
    this.fullDlg.addHomeBottomIds(ViewConst.FaBaoPavilion);
  }
}
