import { ItemConfig } from '@/common/config/ItemConfig';
import { setRedPoint } from '@/common/display/marks';
import { ItemUtils } from '@/common/ItemUtils';
import { Component, skinned } from '@/engine/ui/Component';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';

/** A reward that waits at a threshold. */
export interface LuckyReward {
  t: Numeric;
  reward: ItemPair;
}

/** One reward above a `LuckyBar`. */
export class LuckyMark extends skinned(Component, 'LuckyMarkSkin') {
  /** With a line to the next one that far away, unless it is the last. */
  show({ t, reward }: LuckyReward, isClaimed: boolean, isOpen: boolean, wayToNext?: number): void {
    this.iconImg.source = ItemConfig.getItemIcon(reward.k);
    this.frameImg.source = ItemUtils.getQualityFrame(reward.k);
    this.numLb.text = reward.v;
    this.toLb.text = t;
    this.toGrp.visible = isClaimed;
    this.lineImg.visible = wayToNext !== undefined;
    this.lineImg.width = Math.max(0, (wayToNext ?? 0) - this.width);
    setRedPoint(this, isOpen, 1, -3, 5);
  }
}
