/*
 * Chooses what the gate shows from the model: going on with what is under way, the finished
 * ascension, or the ways to begin. A run or waiting questions take precedence over both others. An
 * invitation is shown independently of these, and its countdown refreshes the view when it ends.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { ImmortalConfig } from './ImmortalConfig';
import { ImmortalType, selRewardType } from './ImmortalConst';
import type { ImmortalModel } from './ImmortalModel';

/** The gate of the immortals: the ways to ascend, the one that is under way, and invitations to guide somebody. */
export class ImmortalDoorView extends skinned(BaseView<ImmortalModel>, 'ImmortalDoorViewSkin') {
  override refresh(): void {
    const { dvo, qs, fl, iCd } = this.model;
    // Questions without a run count too: the run is over then, but its answers are still owed.
    const isUnderWay = Boolean(dvo || qs);
    setShown(this.goOnGp, isUnderWay);
    setShown(this.doneGp, !isUnderWay && fl > 0);
    setShown(this.waysGp, !isUnderWay && !fl);
    this.chapterLb.text = ImmortalConfig.getChapterDataById(dvo?.id)?.name;
    // `getLeadTime` rounds down to whole seconds, so 1500 ms left reads 1 and shows the
    // invitation, while 900 ms reads 0 and hides it.
    this.inviteGp.visible = this.model.getLeadTime() > 0;
    const onEnd = () => this.refresh();
    if (this.inviteGp.visible) this.countdown(this.inviteLb, iCd, { format: 3, onEnd });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const { ViewManager } = App;
    this.tap(this.runBtn, () => ViewManager.open(ViewConst.ImmortalBuyTicket, ImmortalType.dragon));
    this.tap(this.bodyBtn, () => ViewManager.open(ViewConst.ImmortalBuyTicket, ImmortalType.body));
    this.tap(this.applyBtn, () => void this.applyFunc(ProtoType.IMMORTAL_APPLY_REQ));
    this.tap(this.goOnBtn, () => {
      // Read at the tap, not when the handler is made, so the button follows the state of the
      // moment.
      const { dvo, st } = this.model;
      if (dvo) ViewManager.open(ViewConst.ImmortalMap);
      else
        ViewManager.open(
          ViewConst.ImmortalSelReward,
          st === ImmortalType.marriage ? selRewardType.lead : undefined,
        );
    });
  }
}
