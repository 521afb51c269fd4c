import { CommArrow } from '@/common/list/CommArrow';
import { openAtLight } from '@/common/list/openAtLight';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { FaBaoConfig, type ResonanceRow } from './FaBaoConfig';
import { JADES } from './FaBaoConst';
import type { FaBaoModel } from './FaBaoModel';

const ACTIVATED = 773;

/** The pairs of treasures that resonate. */
export class FaBaoGroupView extends skinned(BaseView<FaBaoModel>, 'FaBaoGroupViewSkin') {
  override open(): void {
    super.open();
    const isLit = ({ group }: ResonanceRow) => this.model.groupStep(group).ready;
    openAtLight(this, this.scroller, this.list, isLit);
  }

  override updateByModel(model: BaseModel, change?: unknown): void {
    if (change === ProtoType.FABAO_RESONANCE_ACT_RES) toast(ACTIVATED);
    super.updateByModel(model);
  }

  override refresh(): void {
    this.list.items = FaBaoConfig.getResonanceGroup();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds(JADES);
    this.fullDlg.addHomeBottomIds(ViewConst.FaBaoPavilion);
    new CommArrow(this.scroller, this.list, -20);
  }
}
