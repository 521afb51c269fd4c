/*
 * Lists the lantern kinds of the current event, one `YuanxiaoCdmRewardItem` for each row that
 * `rowsOf` picks from the match table.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { tr } from '@/framework/tr';
import { YuanxiaoCdmRewardItem } from './YuanxiaoCdmRewardItem';
import { YuanxiaoConfig } from './YuanxiaoConfig';

// Registers the cell on loading, ahead of any page of this class.
registerComponents('lantern', { YuanxiaoCdmRewardItem });

const TITLE = 1227;

/** What the kinds of lanterns bring. */
export class YuanxiaoCdmRewardView extends skinned(ActivityPage, 'YuanxiaoCdmRewardSkin') {
  override refresh(): void {
    this.dlg.title = tr(TITLE);
    this.itemList.items = this.event.rowsOf(YuanxiaoConfig.match);
  }
}
