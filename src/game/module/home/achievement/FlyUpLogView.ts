/*
 * Fills its list on opening with the achievements reached so far, the oldest first; nothing here
 * refills it later.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { AchievementModel } from './AchievementModel';

/** What the player has reached so far. */
export class FlyUpLogView extends skinned(BaseView<AchievementModel>, 'FlyUpLogViewSkin') {
  override open(): void {
    super.open();
    this.itemList.items = this.model.getFlyUpLogList();
  }
}
