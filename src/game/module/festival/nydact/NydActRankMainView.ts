/*
 * Supplies `SeasonRankView` with the ids, rewards and texts of the hot pot's ranking.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { RankIds } from '@/common/rank/RankIds';
import { tr } from '@/framework/tr';
import { type SeasonRank, SeasonRankView } from '@/game/module/festival/shared/season/SeasonRankView';
import { NydActConfig } from './NydActConfig';

/** Who has made the most points at the hot pot. */
export class NydActRankMainView extends SeasonRankView {
  /**
   * The tab names are put into words here at each call, while the two value texts are passed on as
   * ids.
   */
  protected override rank(): SeasonRank {
    return {
      activityId: ActivityIds.NydAct,
      type: RankIds.NydAct,
      key: 'hgjf',
      rewards: NydActConfig.rank,
      tabs: [tr(13661), tr(13662)],
      valueHead: 13660,
      ownValue: 13663,
    };
  }
}
