/*
 * Turns each row of `ArenaConfig.ranking` into a line with its places and its items, and hands
 * them to the common reward preview. The two headings are the first and last column titles of the
 * ranking board.
 */
import { CommRewardPreviewView } from '../../../common/popup/reward/CommRewardPreviewView';
import { placesOf } from '../../../common/rank/awards';
import { pairListToStr } from '../../../framework/helpers/rewards';
import { tr } from '../../../framework/tr';
import { ArenaConfig } from './ArenaConfig';

/** What the places in the ranking bring. */
export class ArenaRewardShowView extends CommRewardPreviewView {
  override open(): void {
    super.open({
      rankStr: tr(9193),
      rewardStr: tr(9196),
      itemList: ArenaConfig.ranking.map((award) => ({
        rankStr: tr(9209, placesOf(award)),
        rewardList: pairListToStr(award.items),
      })),
    });
  }
}
