/*
 * Lists the rewards for final places under a member tab and a leader tab.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { LegionDuelConfig } from '../LegionDuelConfig';
import { LegionDuelRewardType } from '../LegionDuelConst';
import { showTabs } from './showTabs';

const { member, leader } = LegionDuelRewardType;
const TABS = { [member]: 14303, [leader]: 14304 };

/** What the final places bring to members and to leaders. */
export class LegionDuelRewardView extends skinned(BaseView, 'LegionDuelRewardViewSkin') {
  override open(tab: number = member): void {
    super.open(tab);
    // The rows come straight from the config table, filtered by the tab's type, so changing tabs
    // needs no request and no paging.
    showTabs(this, TABS, tab, (type) => setList(this.list, LegionDuelConfig.totalrank.where('type', type)));
  }
}
