/*
 * Presents one person with his card, description and buttons, beside the sect's log. `open` hands
 * the same npcId to the card and the buttons; a later refresh touches only the log.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { LogType } from '@/common/log/LogType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import type { SectModel } from './SectModel';

/** A meeting with one of the sect's people. */
export class SectNpcView extends skinned(BaseView<SectModel>, 'SectNpcViewSkin') {
  override open(npcId: number): void {
    super.open(npcId);
    // The name is null while `lid` is 0; the title is then left empty.
    this.commDlg.title = this.model.getSectName() ?? '';
    this.logScroller.logType = LogType.SCHOOL;
    this.sectRole.setNpcId(npcId);
    this.introduceLb.text = NpcConfig.getNpcDesc(npcId);
    this.btnGroup.setNpcId(npcId);
  }

  override refresh(): void {
    this.logScroller.updateLogs(App.ControllerManager.getControllerModel(ControllerConst.Log));
  }
}
