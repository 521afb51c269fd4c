import { BaseButton } from '@/common/button/BaseButton';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';

/** An icon at a side of the home screen, with the line that parts it from the one above. */
export class SideIcon extends skinned(BaseButton, 'SideIconSkin', { lineStr: 'zjm_img_yqfgx_png' }) {
  /** Its id in `MainiconIds`. */
  iconId = 0;

  /** Lights it while something waits behind it. */
  glow(isOn: boolean): void {
    MCUtils.getInstance().setBtnEffect(this.effGp, jyan_mc_tx, isOn, 0.66);
  }
}
