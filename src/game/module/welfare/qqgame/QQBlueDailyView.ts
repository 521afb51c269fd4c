/*
 * Fills the list with gifts from a method that subclasses can override, so QQBlueGrowView changes
 * only the source and keeps skin and refresh.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { type BlueEvent, dailyGifts } from './blueGifts';
import type { QQGift } from './QQGiftItem';

/** The gifts that members get every day. */
export class QQBlueDailyView extends skinned(ActivityPage<BlueEvent>, 'QQBlueDailyGrowViewSkin') {
  override refresh(): void {
    this.giftList.items = this.gifts();
  }

  protected gifts(): QQGift[] {
    return dailyGifts(this.event);
  }
}
