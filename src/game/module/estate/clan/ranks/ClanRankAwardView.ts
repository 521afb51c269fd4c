/*
 * Builds a reward preview for a board's id, turning each of its tiers into a line of places and
 * reward icons, and hands it to the common preview popup.
 */
import { CommRewardPreviewView, type RewardPreview } from '@/common/popup/reward/CommRewardPreviewView';
import { placesOf } from '@/common/rank/awards';
import { RankIds } from '@/common/rank/RankIds';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr, trRich } from '@/framework/tr';
import { tiersOf } from './clanBoard';

const TITLE = 1071;
const PLACE = 1072;
const PLACES = 1073;
const REWARD = 1049;
const TIP = 1405;
const DRILL_TIP = 1524;

/** What the places of one of the clan's boards bring. */
export class ClanRankAwardView extends CommRewardPreviewView {
  override open(board: number | RewardPreview = RankIds.clan): void {
    // Only a number is looked up as a board; a finished preview passes through unchanged.
    super.open(typeof board === 'number' ? previewOf(board) : board);
  }
}

/**
 * The drill board has a tip of its own; the other boards share one.
 */
function previewOf(board: number): RewardPreview {
  return {
    title: tr(TITLE),
    rankStr: trRich(PLACE),
    rewardStr: trRich(REWARD),
    tipsStr: trRich(board === RankIds.clanPVP ? DRILL_TIP : TIP),
    itemList: tiersOf(board).map((tier) => ({
      rankStr: trRich(PLACES, placesOf(tier)),
      rewardList: strToCommIconRenderData(tier.items),
    })),
  };
}
