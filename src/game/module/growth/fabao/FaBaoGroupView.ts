/*
 * Lists every resonance group of the configuration, active or not; the cells look up their state
 * themselves.
 */
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { FaBaoConfig } from './FaBaoConfig';
import { JADES } from './FaBaoConst';

/** The pairs of treasures that resonate. */
export class FaBaoGroupView extends skinned(BaseView, 'FaBaoGroupViewSkin') {
  override refresh(): void {
    this.list.items = FaBaoConfig.getResonanceGroup();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds(JADES);
    // Names the pavilion, not this view, as the entry for the bottom bar.
    this.fullDlg.addHomeBottomIds(ViewConst.FaBaoPavilion);
  }
}
