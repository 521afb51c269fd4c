/*
 * Shows the reward for a rating, sends the player to the store and claims once the host calls
 * back. The view closes before the claim goes out, so the claim does not depend on the popup.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { deliverEarned } from '@/common/deliver';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';

/** Leads to the store; the reward is claimed when the player comes back. */
export class EvaluateHasGiftView extends skinned(ActivityPage, 'EvaluateHasGiftSkin') {
  override refresh(): void {
    this.mainList.show(strToCommIconRenderData(this.event.actData?.reward));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.closeBtn, () => this.closeSelf());
    this.tap(
      this.evaluateBtn,
      () => void platform.fireEvent(FireEventType.TRANSFERTOAPPSTORE, () => this.#rated(), this),
    );
  }

  #rated(): void {
    // The host may call back after the player has closed the popup, hence the check.
    if (this.isShow()) this.closeSelf();
    deliverEarned(
      () => this.event.state.rr,
      () => this.applyFunc(ProtoType.REVIEWS_REVIEWSREWARD_REQ),
    );
  }
}
