import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { askAndClose } from '../clanScreens';

/** Asks before a task is given up. */
export class ClanDoorTaskWaiveView extends skinned(BaseView, 'ClanDoorTaskWaiveViewSkin') {
  override open(taskUid: string): void {
    super.open();
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.sureBtn, () => askAndClose(this, ProtoType.CLAN_REMOVETASK_REQ, taskUid));
  }
}
