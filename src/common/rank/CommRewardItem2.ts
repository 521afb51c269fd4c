import { skinned } from '@/engine/ui/Component';
import { type CommRewardData, CommRewardItem } from '../cell/CommRewardItem';
import { scrollerFinish } from '../list/scrollerFinish';

export interface RewardLine extends CommRewardData {
  /** The width of the row of rewards. */
  ScrW?: number;
  /** Where the label of the places stands, from the middle of the row. */
  rankLbHor?: number;
}

/** What a range of places brings, on a line. */
export class CommRewardItem2 extends skinned(CommRewardItem, 'WorldBossRewardItemSkin') {
  /** Ends a running throw of the rewards, for lists that use their rows again. */
  scrollerFinish(): void {
    scrollerFinish(this.rewardScr);
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { ScrW, rankLbHor } = this.data as RewardLine;
    if (ScrW !== undefined) this.rewardGp.width = ScrW / this.rewardGp.scale.x;
    if (rankLbHor !== undefined) this.rankLb.horizontalCenter = rankLbHor;
  }
}
