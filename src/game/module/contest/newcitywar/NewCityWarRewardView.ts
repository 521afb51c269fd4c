/*
 * Shows the rank rewards in two tabs that share headings, note and cell and differ in their rows.
 */
import { type ListTab, TabbedListView } from '@/common/popup/TabbedListView';
import { NewCityWarRewardItem } from './NewCityWarRewardItem';
import { NewcitywarConfig } from './NewcitywarConfig';

const REWARDS = 1049;

const TABS = [12006, 12007].map(
  (name, index): ListTab => ({
    name,
    heads: [1072, REWARDS],
    note: 11630,
    cell: NewCityWarRewardItem,
    // Tabs count from 0 but reward types from 1.
    rows: () => NewcitywarConfig.getRankReward(index + 1),
  }),
);

/** What the places of both rankings bring. */
export class NewCityWarRewardView extends TabbedListView {
  override open(): void {
    super.open();
    this.showTabs(REWARDS, TABS);
  }
}
