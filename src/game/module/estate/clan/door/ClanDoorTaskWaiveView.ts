import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';
import { askAndClose } from '../clanScreens';

/** Asks before a task is given up that nobody has been sent on. */
export class ClanDoorTaskWaiveView extends skinned(BaseView<ClanModel>, 'ClanDoorTaskWaiveViewSkin') {
  override open(taskUid: string): void {
    super.open();
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.sureBtn, () => askAndClose(this, ProtoType.CLAN_REMOVETASK_REQ, taskUid));
  }
}
