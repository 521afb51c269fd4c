import { NpcConfig } from '@/common/config/NpcConfig';
import { LogType } from '@/common/log/LogType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import { SectNpcType } from './SectConst';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';

/** A meeting with one of the sect's people. */
export class SectNpcView extends skinned(BaseView<SectModel>, 'SectNpcViewSkin') {
  override open(npcId?: number): void {
    super.open(npcId);
    const shown = npcId ?? SectsConfig.getSectNpc(this.model.lid, SectNpcType.leader) ?? 0;
    this.commDlg.title = this.model.getSectName() ?? '';
    this.logScroller.logType = LogType.SCHOOL;
    this.sectRole.setNpcId(shown);
    this.introduceLb.text = NpcConfig.getNpcDesc(shown);
    this.btnGroup.setNpcId(shown);
  }

  override refresh(): void {
    this.logScroller.updateLogs(App.ControllerManager.getControllerModel(ControllerConst.Log));
  }
}
