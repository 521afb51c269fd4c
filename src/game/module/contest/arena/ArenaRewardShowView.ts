import { CommRewardPreviewView } from '@/common/popup/reward/CommRewardPreviewView';
import { placesOf } from '@/common/rank/awards';
import { pairListToStr } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { ArenaConfig } from './ArenaConfig';

const PLACES = 9193;
const REWARD = 9196;
const PLACE = 9209;

/** What the places in the ranking bring. */
export class ArenaRewardShowView extends CommRewardPreviewView {
  override open(): void {
    super.open({
      rankStr: tr(PLACES),
      rewardStr: tr(REWARD),
      itemList: ArenaConfig.ranking.map((award) => ({
        rankStr: tr(PLACE, placesOf(award)),
        rewardList: pairListToStr(award.items),
      })),
    });
  }
}
