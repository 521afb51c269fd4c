/*
 * Sells the goods of the run and leads to the places where their currencies are got. Opening the
 * page marks it as seen; each refresh then rebuilds the rows from the config and the purchase
 * counts in `event.state.sp`. A purchase goes out as one request with the row's id and the count.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { offersInOrder } from '@/common/activity/offers';
import { askInStore, shopRow } from '@/common/activity/shopRows';
import { CommShopItem } from '@/common/cell/CommShopItem';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { asGoods } from '@/game/module/festival/shared/holiday/soldRows';
import { leaveFor, markSeen } from '@/game/module/festival/shared/jubilee/jubilee';
import { TwoYearConfig } from './TwoYearConfig';
import type { TwoYearEvent } from './TwoYearEvent';

/**
 * Holds only texts and a flag, so one instance serves all the rows.
 */
const ask = askInStore({ unlimitedText: 14621, leftText: 14622, buyText: 14623, isShowBuy: true });
const SCREENS = ['TwoYearMainView', 'TwoYearShopView'] as const;

/** The shop, which still sells after the end, with the ways to its two currencies. */
export class TwoYearShopView extends skinned(ActivityPage<TwoYearEvent>, 'TwoYearShopViewSkin') {
  override open(): void {
    super.open();
    this.tap(this.coinBtn, () => leaveFor(TwoYearConfig.coinJump, SCREENS));
    this.tap(this.cakeBtn, () => leaveFor(TwoYearConfig.cakeJump, SCREENS));
    // The hub's `isShopRed` tests this same name, so opening the shop puts out its glow.
    markSeen(this.event, 'isShopJoin');
  }

  override refresh(): void {
    const { event } = this;
    const goods = ofRun(TwoYearConfig.shop)(event).map(asGoods);
    this.frame.show(event);
    this.panel.show({
      cell: CommShopItem,
      rows: offersInOrder(goods, event.state.sp).map((row) =>
        shopRow(row, (count) => void event.applyFunc(ProtoType.TWOYEAR_SHOP_REQ, row.id, count), {
          checksBag: false,
          ask,
        }),
      ),
    });
  }
}
