import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import { skinned } from '@/engine/ui/Component';
import { valuables_mc_bx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BaseCell } from '@/framework/view/BaseCell';

/** The box of a stage on the boss's bar. It shines while it can be opened. */
export class StageBox extends skinned(
  BaseCell<{ threshold: number; awdState: AwardStateValue }>,
  'FestivalBossStageBoxSkin',
) {
  protected override dataChanged(): void {
    const { threshold, awdState } = this.data;
    this.numLb.text = threshold;
    this.boxImg.source = awdState === AwardState.HAVE_GOT ? 'dw_img_baoxk_png' : 'dw_img_baox_png';
    MCUtils.getInstance().setBtnEffect(this.boxImg, valuables_mc_bx, awdState === AwardState.CAN_GET);
  }
}
