/*
 * Lists the rewards of the immortal match in three tabs: by points, by placing in the bracket, and
 * for a single fight won or lost. The tabs are described once as data from the contest's tables,
 * and the shared reward view draws them.
 */
import { GrandHuntRewardSpecialItem, type SpecialReward } from '@/common/cell/GrandHuntRewardSpecialItem';
import { placesTab, RewardTabsView } from '@/common/popup/reward/RewardTabsView';
import type { ListTab } from '@/common/popup/TabbedListView';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { ImmmatchConfig } from './ImmmatchConfig';
import { ImmmatchRewardType } from './ImmmatchConst';

/**
 * The rows for placings carry their heading as name, so it is copied to rankStr, the field that
 * the table of points isn't given here.
 */
const TABS: readonly ListTab[] = [
  placesTab(13805, () => ImmmatchConfig.rankreward.rows),
  placesTab(13806, () => ImmmatchConfig.finalreward.map((row) => ({ ...row, rankStr: row.name }))),
  {
    name: 13807,
    cell: GrandHuntRewardSpecialItem,
    // A function, so the two values are read from the configuration when the rows are wanted, not
    // while the module loads.
    rows: () => [single(13808, 'winReward'), single(13809, 'loseReward')],
  },
];

/** What points, placings and single fights bring. */
export class ImmmatchRankRewView extends RewardTabsView {
  /**
   * Opens on the rewards for points unless the caller asks for another tab.
   */
  override open(tab: number = ImmmatchRewardType.jf): void {
    super.open(tab);
    this.showRewards(TABS, tab);
  }
}

/**
 * One row made of a title and the reward stored under a key of the configuration.
 */
function single(titleId: number, key: string): SpecialReward {
  return { titleStr: trRich(titleId), reward: strToCommIconRenderData(ImmmatchConfig.getInitValue(key)) };
}
