/*
 * Sets up three lists over the one ladder model and leaves the drawing and switching to
 * TabbedListView. Only the ranking has a request of its own; the tasks and the log show what the
 * model already holds.
 */
import { TabbedListView } from '@/common/popup/TabbedListView';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ArenaPlusAchievementItem } from './ArenaPlusAchievementItem';
import { ArenaPlusTab } from './ArenaPlusConst';
import { ArenaPlusLogItem } from './ArenaPlusLogItem';
import { ArenaPlusRankItem } from './ArenaPlusRankItem';
import { ladder } from './ladderEntries';

const TITLE = 10219;
const RANK = 1071;
const ACHIEVEMENTS = 10235;
const LOG = 10236;
const NO_FIGHTS = 11738;

/** The best of the ladder, the places worth reaching, and the player's fights. */
export class ArenaPlusOtherView extends TabbedListView {
  override open(tab: number = ArenaPlusTab.rank): void {
    super.open(tab);
    const model = ladder();
    const enter = () => void this.applyFunc(ProtoType.ARENA_LOADRANKVIEW_REQ);
    const tabs = [
      { name: RANK, cell: ArenaPlusRankItem, rows: () => model.pres, enter },
      {
        name: ACHIEVEMENTS,
        cell: ArenaPlusAchievementItem,
        // Rows are given as functions because the model replaces its arrays on updates, so a list
        // taken once at opening would go stale.
        rows: () => model.getTaskList(),
        // The same condition lights the rank button of the ladder view.
        glows: () => model.getRedPoint(),
      },
      { name: LOG, cell: ArenaPlusLogItem, rows: () => model.ns, empty: NO_FIGHTS },
    ];
    this.showTabs(TITLE, tabs, tab);
  }
}
