import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

/** A reward that waits at a threshold. */
export interface RewardBox {
  num: number;
  reward: readonly ItemPair[];
  /** Whether it is claimed. */
  isReceive: boolean;
}

/** A box as its bar shows it. */
export interface PlacedBox extends RewardBox {
  label: Rich;
  /** Whether it can be claimed. */
  isOpen: boolean;
}

/** A box with a reward. It shines while it can be claimed. */
export class ArenaBoxView extends skinned(BaseCell<PlacedBox>, 'ArenaBoxViewSkin') {
  protected override dataChanged(): void {
    const { label, isReceive, isOpen } = this.data;
    this.numLb.textFlow = label;
    this.gotImg.visible = isReceive;
    if (isOpen) this.clip(this.effectGp, 'arenaBox');
  }
}
