/*
 * Lists the reward for each range of places, one line per row of the config table, filled once on
 * opening.
 */
import { CommRewardItem2, type RewardLine } from '@/common/rank/CommRewardItem2';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { WishSpringConfig } from '../WishSpringConfig';

const ONE_PLACE = 13759;
const PLACES = 13760;

/** What the places on the board of the catch game bring. */
export class WishSpringGameRewardView extends skinned(BaseView, 'WishSpringGameRewardViewSkin') {
  override open(): void {
    super.open();
    this.mainList.setCell(CommRewardItem2);
    this.mainList.items = WishSpringConfig.godRank.map(({ rank, reward }): RewardLine => {
      // `rank` is a pair of places: "1,1" is worded as a single place, "4,10" as a range from 4 to
      // 10. Both texts are given both numbers.
      const [top, end] = rank.split(',').map(Number);
      return {
        txt: trRich(top === end ? ONE_PLACE : PLACES, top, end),
        reward: strToCommIconRenderData(reward),
        ScrW: 400,
        rankLbHor: -210,
      };
    });
  }
}
