import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';
import { askAndClose } from '../clanScreens';

/** Asks before a task is given up that nobody has been sent on. */
export class ClanDoorTaskWaiveView extends skinned(BaseView<ClanModel>, 'ClanDoorTaskWaiveViewSkin') {
  #taskUid = '';

  override open(taskUid: string): void {
    super.open();
    this.#taskUid = taskUid;
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.sureBtn, () => askAndClose(this, ProtoType.CLAN_REMOVETASK_REQ, taskUid));
  }

  override refresh(): void {
    if (!this.model.clan.isOnOffer(this.#taskUid)) this.closeSelf();
  }
}
