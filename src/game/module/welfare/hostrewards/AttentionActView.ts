/*
 * Ties the reward for following to a status that the platform reports. Opening the view asks for
 * that status and hands over a small object to receive it; the answer is stored in the event's own
 * state and announced, so that the button can be redrawn from it. A tap then sends the claim.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import type { AttentionEvent } from './hostRewards';

const TAKEN = 9155;
const CLAIM = 9163;
const NOT_FOLLOWED = 10986;

/** How to follow the game's account, and the reward for it. */
export class AttentionActView extends skinned(ActivityPage<AttentionEvent>, 'AttentionActSkin') {
  override open(): void {
    this.setResGp('release_gzyl');
    super.open();
    const { event } = this;
    this.maskGp.visible = false;
    this.tap(this.contactLb, () => (this.maskGp.visible = true));
    this.tap(this.cancelLb, () => (this.maskGp.visible = false));
    this.tap(this.confirmLb, () => {
      void platform.fireEvent(FireEventType.CUSTOMERSERVICE);
      this.maskGp.visible = false;
    });
    this.tap(this.getBtn, () => {
      // Both conditions are read at the moment of the tap, since the status may arrive after the
      // view has opened.
      if (event.own.isAttention === 1 && !event.state.get) void this.applyFunc(ProtoType.ACT_ATTENTION_REQ);
    });
    // The setter holds the event and not the view, so a late answer still reaches the model.
    const model = {
      setAttention(value: number) {
        event.own.isAttention = value;
        event.notify();
      },
    };
    void platform.fireEvent(FireEventType.GETATTENTIONSTATUS, model);
  }

  override refresh(): void {
    const { actData, own, state } = this.event;
    this.bannerImg.source = actData?.atmp.banner ?? '';
    setShown(this.extraGp, toNumber(actData?.desc) === 1);
    this.rewardRow.show(actData?.getRewards() ?? []);
    // A taken reward outranks the status: without get, isAttention 0 gives NOT_FOLLOWED and 1
    // gives CLAIM, but with get the label is TAKEN either way.
    const untaken = own.isAttention ? CLAIM : NOT_FOLLOWED;
    this.getBtn.label = tr(state.get ? TAKEN : untaken);
    this.getBtn.setUsable(!state.get && Boolean(own.isAttention));
    this.getBtn.visible = toNumber(actData?.cost) === 1;
  }
}
