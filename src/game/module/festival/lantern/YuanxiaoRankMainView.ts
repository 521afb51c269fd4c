/*
 * Supplies the shared season ranking with what is particular to this event: its ids, reward table,
 * texts and the note on the points needed. Layout and loading are left to `SeasonRankView`.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { RankIds } from '@/common/rank/RankIds';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { trRich } from '@/framework/tr';
import {
  type SeasonRank,
  SeasonRankView,
  usualRankTabs,
} from '@/game/module/festival/shared/season/SeasonRankView';
import { YuanxiaoConfig } from './YuanxiaoConfig';

/**
 * The id of a text, not a number of points; the number comes from `rankScore`.
 */
const LEAST_POINTS = 13845;

/** Who has made the most points with the tiles. */
export class YuanxiaoRankMainView extends SeasonRankView {
  protected override rank(): SeasonRank {
    return {
      activityId: ActivityIds.Yuanxiao,
      type: RankIds.Yuanxiao,
      key: 'yxjf',
      rewards: YuanxiaoConfig.rank,
      tabs: usualRankTabs(),
      valueHead: 13660,
      ownValue: 10723,
      note: trRich(LEAST_POINTS, YuanxiaoConfig.getInitNumber('rankScore')),
    };
  }

  protected override mayChangeTab(): boolean {
    return DateUtils.isGreaterThan();
  }
}
