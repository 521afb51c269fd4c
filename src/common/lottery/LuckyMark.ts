import { Component, skinned } from '@/engine/ui/Component';
import type { ItemVo } from '@/framework/helpers/rewards';
import { ItemConfig } from '../config/ItemConfig';
import { setRedPoint } from '../display/marks';
import { ItemUtils } from '../ItemUtils';

/** A reward that waits at a lucky value. */
export interface LuckyReward {
  /** The lucky value that it takes. */
  id: number;
  reward: ItemVo;
}

/** One reward above the lucky bar. */
export class LuckyMark extends skinned(Component, 'LuckyMarkSkin') {
  lucky: LuckyReward | undefined;
  isClaimed = false;
  /** Reached and not claimed yet: it has its red dot. */
  isOpen = false;

  /** Shows the reward, with a line to the next one that far away, unless it is the last. */
  show(lucky: LuckyReward, wayToNext?: number): void {
    const { i, c } = lucky.reward;
    this.lucky = lucky;
    this.iconImg.source = ItemConfig.getItemIcon(i);
    this.frameImg.source = ItemUtils.getQualityFrame(i);
    this.numLb.text = c;
    this.toLb.text = lucky.id;
    this.lineImg.visible = wayToNext !== undefined;
    this.lineImg.width = Math.max(0, (wayToNext ?? 0) - this.width);
  }

  update(claimed: readonly number[], value: number): void {
    if (!this.lucky) return;
    this.isClaimed = claimed.includes(this.lucky.id);
    this.isOpen = !this.isClaimed && this.lucky.id <= value;
    this.toGrp.visible = this.isClaimed;
    setRedPoint(this, this.isOpen, 1, -3, 5);
  }
}
