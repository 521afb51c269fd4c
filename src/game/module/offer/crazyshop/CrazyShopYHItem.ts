/*
 * Draws one entry of the coupon list and passes a tap on to the `choose` callback it was given.
 * The cell keeps no choice itself: the tick follows `select`, which the list's owner sets.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Coupon } from './cart';

const TEXTS = { none: 13332, coupon: 13333, usesLeft: 13334, usedUp: 13335 };

export interface CouponChoice extends Coupon {
  /** The total has reached its threshold. */
  canuse: boolean;
  select: boolean;
  choose(): void;
}

/** A coupon with its tick box. */
export class CrazyShopYHItem extends skinned(BaseCell<CouponChoice>, 'CrazyShopYHItemSkin') {
  constructor() {
    super();
    this.tap(this, () => {
      // The entry for no coupon passes both tests, with its threshold of 0 and its fixed `remain`
      // of 1.
      if (this.data.canuse && this.data.remain > 0) this.data.choose();
    });
  }

  protected override dataChanged(): void {
    const { price1, price2, remain, canuse, select } = this.data;
    this.tickBtn.data = { isShow: select, bgImg: 'bb_img_yq_png', tickImg: 'bb_img_dg_png' };
    this.nameLb.textFlow = price1 ? trRich(TEXTS.coupon, price1, price2) : trRich(TEXTS.none);
    this.usesLb.textFlow = trRich(remain > 0 ? TEXTS.usesLeft : TEXTS.usedUp, remain);
    // Hidden for the choice of none, which has no uses to count.
    setShown(this.usesLb, price1 > 0);
    this.maskGp.visible = !canuse;
    this.tickBtn.visible = canuse;
  }
}
