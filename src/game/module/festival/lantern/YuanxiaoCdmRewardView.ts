import { ActivityPage } from '@/common/activity/ActivityPage';
import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { tr } from '@/framework/tr';
import { YuanxiaoCdmRewardItem } from './YuanxiaoCdmRewardItem';
import { YuanxiaoConfig } from './YuanxiaoConfig';

registerComponents('lantern', { YuanxiaoCdmRewardItem });

const TITLE = 1227;

/** What the kinds of lanterns bring. */
export class YuanxiaoCdmRewardView extends skinned(ActivityPage, 'YuanxiaoCdmRewardSkin') {
  override open(...args: unknown[]): void {
    super.open(...args);
    addArrows(this, this.itemScr, this.itemList);
  }

  override refresh(): void {
    this.dlg.title = tr(TITLE);
    this.itemList.items = this.event.rowsOf(YuanxiaoConfig.match);
  }
}
