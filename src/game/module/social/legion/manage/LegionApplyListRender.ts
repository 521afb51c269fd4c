/*
 * Shows one applicant and passes either answer to the callbacks in its data, so the row sends
 * nothing itself.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Applicant } from '../members';
import { offlineText } from '../members';

export interface ApplicationData {
  vo: Applicant;
  agreeCB(): void;
  refuseCB(): void;
}

/** An applicant, to be admitted or turned away. */
export class LegionApplyListRender extends skinned(BaseCell<ApplicationData>, 'LegionApplyListRenderSkin') {
  /**
   * The handlers read `this.data` at the time of the tap, so a cell that has been given another
   * applicant answers for the one it shows.
   */
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.agreeBtn, () => this.data.agreeCB());
    this.tap(this.refuseBtn, () => this.data.refuseCB());
  }

  protected override dataChanged(): void {
    const { avo, cd } = this.data.vo;
    this.headIcon.update({ avo });
    this.nameLb.text = avo.n;
    this.realmLb.text = CultivationConfig.getBoundaryName(avo.l);
    this.offlineLb.textFlow = offlineText(cd);
  }
}
