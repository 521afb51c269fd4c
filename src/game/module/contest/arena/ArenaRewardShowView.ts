/*
 * Turns the arena's ranking table into rows of places and rewards for the shared preview. A row
 * that starts at place 1 to 3 shows that number alone, and a later one its range, so 4 and 10 give
 * "4-10"; without a first place the label is empty.
 */
import { CommRewardPreviewView } from '@/common/popup/reward/CommRewardPreviewView';
import { pairListToStr } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { ArenaConfig } from './ArenaConfig';

const PLACES = 9193;
const REWARD = 9196;
const PLACE = 9209;

/** The places that have a row each. */
const PODIUM = 3;

/** What the places in the ranking bring. */
export class ArenaRewardShowView extends CommRewardPreviewView {
  override open(): void {
    super.open({
      rankStr: trRich(PLACES),
      rewardStr: trRich(REWARD),
      itemList: ArenaConfig.ranking.map(({ rank1, rank2, items }) => ({
        rankStr: rank1 ? trRich(PLACE, rank1 <= PODIUM ? rank1 : `${rank1}-${rank2}`) : '',
        rewardList: pairListToStr(items),
      })),
    });
  }
}
