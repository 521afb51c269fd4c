/*
 * Fills in the shared season ranking for the winter event with its activity, rank type, state key,
 * reward table and text ids, and leaves the rest to the base class.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { RankIds } from '@/common/rank/RankIds';
import {
  type SeasonRank,
  SeasonRankView,
  usualRankTabs,
} from '@/game/module/festival/shared/season/SeasonRankView';
import { WarmActConfig } from './WarmActConfig';

/** Who has built the most snowman. */
export class WarmActRankMainView extends SeasonRankView {
  protected override rank(): SeasonRank {
    return {
      activityId: ActivityIds.WarmAct,
      type: RankIds.WarmAct,
      key: 'dxrcs',
      rewards: WarmActConfig.rank,
      tabs: usualRankTabs(),
      valueHead: 13570,
      ownValue: 13581,
    };
  }
}
