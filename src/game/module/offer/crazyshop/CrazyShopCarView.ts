/*
 * Shows the cart, lets the player change the coupon, and sends the order after a confirmation.
 * Lines live in `event.own`, shared with the shop, while the coupon in use is kept here and
 * checked against the total at each refresh. Both the coupon prompt and the confirmation are
 * awaited, so what was true before them is tested again afterwards.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { cutOffNum } from '@/framework/helpers/numberText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { CrazyShopEvent } from './cart';
import { billOf, cartLines } from './cart';

const TEXTS = {
  coupon: 13333,
  noCoupon: 13341,
  empty: 13351,
  short: 11530,
  question: 13342,
  tenThousand: 6126,
};
/**
 * From here on the gold held is shown in this unit with two decimals: 9999 stays "9999", 25000
 * becomes "2.50" and the unit's text.
 */
const TEN_THOUSAND = 10_000;

/** The cart with its coupon and its bill. */
export class CrazyShopCarView extends skinned(ActivityPage<CrazyShopEvent>, 'CrazyShopCarSkin') {
  /** Dropped here once the total falls below its threshold; the shop keeps the player's choice. */
  #discountid = 0;

  /**
   * The argument is a coupon id, not an activity id, so it isn't passed on to `super.open`.
   */
  override open(discountid = 0): void {
    super.open();
    this.#discountid = discountid;
    this.tap(this.couponBtn, () => void this.#chooseCoupon());
    this.tap(this.settleBtn, () => this.#settle());
  }

  override refresh(): void {
    const { total, coupon, toPay } = billOf(this.event, this.#discountid);
    const held = ItemUtils.getItemCount(ItemIds.gold);
    // `billOf` answers with coupon 0 when the threshold isn't reached. With a threshold of 500, a
    // total cut to 480 drops the coupon, and raising it again doesn't bring it back.
    this.#discountid = coupon.discountid;
    this.lineList.items = cartLines(this.event);
    this.heldIT.initItem(
      ItemIds.gold,
      held < TEN_THOUSAND
        ? String(held)
        : new Rich(`${cutOffNum(held / TEN_THOUSAND, 0.01).toFixed(2)}${trRich(TEXTS.tenThousand)}`),
    );
    this.couponBtn.label = coupon.discountid
      ? tr(TEXTS.coupon, coupon.price1, coupon.price2)
      : tr(TEXTS.noCoupon);
    this.totalIT.initItem(ItemIds.gold, String(total));
    this.payIT.setPrice({ k: ItemIds.gold, v: toPay });
    this.settleBtn.setRefusal(() => this.#refusal);
  }

  async #chooseCoupon(): Promise<void> {
    const { total } = billOf(this.event, 0);
    const chosen = await App.ViewManager.prompt(ViewConst.CrazyShopYHView, this.#discountid, total);
    // 0 is a real answer, the choice of no coupon, so the type is tested and not the truth of the
    // value.
    if (typeof chosen !== 'number' || !this.isShow()) return;
    this.#discountid = chosen;
    // The main view reads this copy for its own bill and when it opens the cart again.
    this.event.own.discountid = chosen;
    this.event.notify();
  }

  async #settle(): Promise<void> {
    const { toPay } = billOf(this.event, this.#discountid);
    if (await confirm({ contStr: trRich(TEXTS.question, toPay), isLeftBtnShow: false })) this.#buy();
  }

  #buy(): void {
    // The cart may have been emptied meanwhile.
    const refusal = this.#refusal;
    if (refusal) {
      toast(refusal);
      return;
    }
    // Gives "1:3;2:2" for three of goods 1 and two of goods 2, the form that `pickedSince` reads
    // back when the reply comes.
    const buy = cartLines(this.event).map(({ shopid, count }) => `${shopid}:${count}`);
    void this.applyFunc(ProtoType.CRAZY_SHOP_BUY_REQ, buy.join(';'), this.#discountid);
    this.closeSelf();
  }

  /** Why there is nothing to settle. */
  get #refusal(): number | undefined {
    // Tested first, since an empty cart costs 0 and would pass the test of gold below.
    if (!cartLines(this.event).length) return TEXTS.empty;
    const { toPay } = billOf(this.event, this.#discountid);
    return toPay > ItemUtils.getItemCount(ItemIds.gold) ? TEXTS.short : undefined;
  }
}
