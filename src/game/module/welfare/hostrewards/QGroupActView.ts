/*
 * Fills the page from the activity's data and leaves joining to the platform.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';

/** Invites the player to the game's group, and shows what he gets there. */
export class QGroupActView extends skinned(ActivityPage, 'QGroupActSkin') {
  override open(): void {
    super.open();
    this.tap(this.joinBtn, () => void platform.fireEvent(FireEventType.JOINQQGROUP));
  }

  override refresh(): void {
    const { actData } = this.event;
    this.rewardRow.show(actData?.getRewards() ?? []);
    this.contentLb.textFlow = new Rich(actData?.desc ?? '');
    // Through String both the number 1 and the text '1' show the button; without data it becomes
    // 'undefined' and the button stays hidden.
    this.joinBtn.visible = String(actData?.param) === '1';
  }
}
