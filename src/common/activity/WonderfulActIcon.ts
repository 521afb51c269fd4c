import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BaseCell } from '@/framework/view/BaseCell';
import type { StripButton } from './PageStrip';

/** The button of a page in a hub, and in events that have several. */
export class WonderfulActIcon extends skinned(BaseCell<StripButton>, 'WdfulIconSkin') {
  protected override dataChanged(): void {
    const { isSelect, icon = '', name, effect } = this.data;
    this.selectImg.visible = isSelect;
    this.iconImg.source = icon;
    this.nameLb.text = name;
    MCUtils.getInstance().setBtnEffect(this.redGp, jyan_mc_tx, effect, 0.64);
  }
}
