import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { accMul } from '@/framework/helpers/decimals';

/** Whether some goods of the stores cost less. They do until the server takes the event away, though it may have ended. */
export function isSale(): boolean {
  const event = ActivityUtil.getActivityModelById(ActivityIds.JUESHIGFACT);
  return Boolean(event?.actData && event.isExist);
}

/** What goods cost now. */
export function priceNow({ price, discount }: { price: number; discount?: number }): number {
  return discount && isSale() ? Math.floor(accMul(price, discount)) : price;
}

/** The part of the price that remains, in tenths: 0.85 is 8.5. */
export function tenths(discount: number): number {
  return Math.floor(accMul(discount, 100)) / 10;
}
