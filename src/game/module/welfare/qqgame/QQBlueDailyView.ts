import { ActivityPage } from '@/common/activity/ActivityPage';
import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import { type BlueEvent, dailyGifts } from './blueGifts';
import type { QQGift } from './QQGiftItem';

/** The gifts that members get every day. */
export class QQBlueDailyView extends skinned(ActivityPage<BlueEvent>, 'QQBlueDailyGrowViewSkin') {
  override open(): void {
    super.open();
    addArrows(this, this.scroller, this.giftList);
  }

  override refresh(): void {
    this.giftList.items = this.gifts();
  }

  protected gifts(): QQGift[] {
    return dailyGifts(this.event);
  }
}
