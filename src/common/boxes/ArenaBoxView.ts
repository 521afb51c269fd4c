import { Palette } from '@/engine/Palette';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { type ItemPair, pairToItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { setRedPoint } from '../display/marks';

/** A reward that waits at a threshold. */
export interface RewardBox {
  num: number;
  reward: readonly ItemPair[];
  /** Whether it is claimed. */
  isReceive: boolean;
  /** Its time is over: it no longer opens. */
  isExpired?: boolean;
  /** With it the bar handles taps itself: it claims an open box, and shows what any other holds. */
  claim?: () => void;
}

/** A box as its bar shows it. */
export interface PlacedBox extends RewardBox {
  label: Rich;
  /** Whether it can be claimed. */
  isOpen: boolean;
  /** Shows its first item in place of a box. */
  showsPrize?: boolean;
  labelColor?: number;
}

/** A box with a reward. It shines while it can be claimed. */
export class ArenaBoxView extends skinned(BaseCell<PlacedBox>, 'ArenaBoxViewSkin') {
  protected override dataChanged(): void {
    const { label, labelColor, reward, isReceive, isOpen, showsPrize = false } = this.data;
    const [prize] = pairToItemVo(reward);
    this.boxImg.visible = !showsPrize;
    this.prizeCell.visible = showsPrize;
    if (showsPrize) this.prizeCell.update(prize);
    setRedPoint(this, showsPrize && isOpen);
    if (labelColor !== undefined) this.numLb.color = labelColor;
    // Without an outline a light number can't be read before the light of an open box.
    this.numLb.stroke = labelColor === Palette.cream ? 3 : 0;
    this.numLb.textFlow = label;
    this.gotImg.visible = isReceive;
    if (isOpen) this.clip(this.effectGp, 'arenaBox');
  }
}
