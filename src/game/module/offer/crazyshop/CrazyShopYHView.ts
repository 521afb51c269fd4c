/*
 * Lets the player pick one coupon for a given total. A tap moves only the local choice and redraws
 * the list; the OK button closes the view with that choice as its answer.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import type { CouponChoice } from './CrazyShopYHItem';
import type { CrazyShopEvent } from './cart';
import { getDiscountList } from './cart';

/** The choice of a coupon for a total; it answers with the coupon's id. */
export class CrazyShopYHView extends skinned(ActivityPage<CrazyShopEvent>, 'CrazyShopYHSkin') {
  declare outcome?: number;
  #chosen = 0;
  #total = 0;

  override open(discountid = 0, total = 0): void {
    super.open();
    this.#chosen = discountid;
    this.#total = total;
    this.tap(this.okBtn, () => this.closeWith(this.#chosen));
  }

  override refresh(): void {
    const choices = getDiscountList(this.event).map(
      (coupon): CouponChoice => ({
        ...coupon,
        canuse: coupon.price1 <= this.#total,
        select: coupon.discountid === this.#chosen,
        choose: () => {
          this.#chosen = coupon.discountid;
          this.refresh();
        },
      }),
    );
    // Usable coupons come first, then lower ids. For a total of 300 and thresholds of 100, 500 and
    // 200 for ids 1, 2 and 3, the order is 0, 1, 3, 2.
    this.couponList.items = choices.sort(
      (one, other) => Number(other.canuse) - Number(one.canuse) || one.discountid - other.discountid,
    );
  }
}
