import { growthGifts } from './blueGifts';
import { QQBlueDailyView } from './QQBlueDailyView';
import type { QQGift } from './QQGiftItem';

/** The gifts that members get for realm levels. */
export class QQBlueGrowView extends QQBlueDailyView {
  protected override gifts(): QQGift[] {
    return growthGifts(this.event);
  }
}
