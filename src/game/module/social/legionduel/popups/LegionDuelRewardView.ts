import { setList } from '@/common/list/setList';
import { addArrows } from '@/common/popup/addArrows';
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
    addArrows(this, this.listScr, this.list);
    showTabs(this, TABS, tab, (type) => setList(this.list, LegionDuelConfig.totalrank.where('type', type)));
  }
}
