/*
 * Fills a tabbed list with the rewards for ranks and for worship, both drawn by one cell that
 * tells them apart by the `type` of a row.
 */
import { type ListTab, TabbedListView } from '@/common/popup/TabbedListView';
import { WjbzAwardItem } from './WjbzAwardItem';
import { WjbzConfig } from './WjbzConfig';

const REWARDS = 1049;

const TABS: readonly ListTab[] = [
  {
    name: 12006,
    heads: [1072, REWARDS],
    note: 11630,
    cell: WjbzAwardItem,
    // A function, so the table isn't read while this module loads.
    rows: () => WjbzConfig.getRankAward(),
  },
  {
    name: 12007,
    heads: [11627, REWARDS],
    note: 11631,
    cell: WjbzAwardItem,
    rows: () => WjbzConfig.getWorshipAward(),
  },
];

/** What ranks and worships bring. */
export class WjbzAwardView extends TabbedListView {
  override open(): void {
    super.open();
    this.showTabs(REWARDS, TABS);
  }
}
