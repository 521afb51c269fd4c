/*
 * Draws one tier of spending as a cell: its target, its first reward and either a button or the
 * mark that it is claimed. The cell decides nothing about a tap. It calls act from its data, and
 * the view that built the data chooses between claiming and the shop by the tier's state.
 */
import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import { skinned } from '@/engine/ui/Component';
import { buttonEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { type ItemPair, pairToItemVo } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

export interface SpendTier {
  t: number;
  rw: readonly ItemPair[];
  awdState: AwardStateValue;
}

export interface SpendCell extends SpendTier {
  isSelect: boolean;
  /** Claims it, or leads to the shop. */
  act(): void;
}

/** A tier of spending with its first reward. */
export class KhactivityLeiXiaoItem extends skinned(BaseCell<SpendCell>, 'KhactivityLeiXiaoItemSkin') {
  constructor() {
    super();
    this.tap(this.getBtn, () => this.data.act());
  }

  protected override dataChanged(): void {
    const { t, rw, awdState, isSelect } = this.data;
    const isClaimable = awdState === AwardState.CAN_GET;
    this.selectedImg.visible = isSelect;
    // A tier may hold several rewards, but the cell has room for the first; the view lists them
    // all for the chosen tier.
    this.item.update(pairToItemVo(rw)[0], false);
    this.desLab.textFlow = trRich(11154, t);
    this.getImg.visible = awdState === AwardState.HAVE_GOT;
    this.getBtn.visible = awdState !== AwardState.HAVE_GOT;
    // Two cases are enough for the text and the look, since the button is hidden once the tier is
    // claimed.
    this.getBtn.label = tr(isClaimable ? 11145 : 11146);
    this.getBtn.look = isClaimable ? 'gold' : 'jade';
    MCUtils.getInstance().setBtnEffect(this.getBtn, buttonEff, isClaimable);
  }
}
