/*
 * Opens the common reward preview with the duel's texts and one row for each award read from the
 * configured `rankReward` value. Each row pairs the places that an award covers with its items as
 * icon data. The base class does the showing from this one object.
 */
import { CommRewardPreviewView } from '@/common/popup/reward/CommRewardPreviewView';
import { placesOf } from '@/common/rank/awards';
import { initAwards } from '@/framework/helpers/awards';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr, trRich } from '@/framework/tr';
import { BeastActConfig } from '../BeastActConfig';

const TITLE = 1071;
const PLACES = 1072;
const REWARD = 1049;
const PLACE = 1073;
const TIP = 7135;

/** What the places in the duel's ranking bring. */
export class BeastJDCAwardView extends CommRewardPreviewView {
  override open(): void {
    super.open({
      title: tr(TITLE),
      rankStr: trRich(PLACES),
      rewardStr: trRich(REWARD),
      tipsStr: trRich(TIP),
      itemList: initAwards(BeastActConfig.getInitValue('rankReward')).map((award) => ({
        rankStr: trRich(PLACE, placesOf(award)),
        rewardList: strToCommIconRenderData(award.items),
      })),
    });
  }
}
