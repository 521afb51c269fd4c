/*
 * Lists the goods and sums up the cart beneath them. Each refresh reads the lines and the coupon
 * from `event.own`, which the goods' cells and the cart view change too.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemIds } from '@/common/config/ItemIds';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { CrazyShopEvent } from './cart';
import { billOf, emptyCart, getShopList } from './cart';

/** The goods, and below them what the cart comes to. */
export class CrazyShopMainView extends skinned(ActivityPage<CrazyShopEvent>, 'CrazyShopMainSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    // Each opening starts with an empty cart and no coupon. The fields are overwritten in place,
    // so `own` remains the same object.
    Object.assign(this.event.own, emptyCart());
    this.tap(this.cartBtn, () => App.ViewManager.open(ViewConst.CrazyShopCarView, this.event.own.discountid));
  }

  override refresh(): void {
    const { event } = this;
    const { total, toPay } = billOf(event, event.own.discountid);
    const count = event.own.lines.reduce((sum, line) => sum + line.count, 0);
    this.banner.updateTime({ banner: 'fkgw_img_banner_png', model: event });
    this.goodsList.items = getShopList(event);
    // The saving is named only when there is one: a total of 500 with 50 off shows 50 saved.
    this.countLb.text = `已选 ${count} 件${toPay < total ? `，已省 ${total - toPay}` : ''}`;
    this.priceIT.initItem(ItemIds.gold, String(toPay));
  }
}
