import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CommIconData } from '../item/CommIconRender';

export interface SpecialReward {
  titleStr: Words;
  /** How it is earned. */
  tipsStr?: Words;
  reward: readonly CommIconData[];
}

/** A reward that goes by a deed instead of a place. */
export class GrandHuntRewardSpecialItem extends skinned(
  BaseCell<SpecialReward>,
  'GrandHuntRewardSpecialItemSkin',
) {
  protected override dataChanged(): void {
    const { titleStr, tipsStr, reward } = this.data;
    this.titleLb.textFlow = titleStr;
    this.tipsLb.textFlow = tipsStr;
    this.rewardRow.show(reward);
  }
}
