import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { valuables_mc_bx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';

export interface Stage {
  t: number;
  isReached: boolean;
  isClaimed: boolean;
  /** Stands in place of the box. */
  prize?: ItemPair | undefined;
  /** The picture of a line down to the bar. */
  line?: string;
}

/** A stage above its bar: a prize that gets a tick, or a box that shines while it can be opened. */
export class StageMark extends skinned(BasePart, 'StageMarkSkin') {
  show({ t, isReached, isClaimed, prize, line = '' }: Stage): void {
    this.numLb.text = t;
    this.lineImg.source = line;
    this.boxImg.source = isClaimed ? 'dw_img_baoxk_png' : 'dw_img_baox_png';
    setShown(this.boxImg, !prize);
    setShown(this.prizeCell, prize !== undefined);
    if (prize) this.prizeCell.data = { item: { i: prize.k, c: prize.v }, isShowTick: isClaimed };
    MCUtils.getInstance().setBtnEffect(this.boxImg, valuables_mc_bx, !prize && isReached && !isClaimed);
  }
}
