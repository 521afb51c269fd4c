/*
 * Shows one pack and lets the player get it in one of two ways, by purchase or by swapping items
 * for it. The type of the row decides which button is seen, and a sold-out pack shows neither. The
 * taps read this.data when they happen, so they act on the row that the cell holds at that moment.
 */
import { type Limited, limitLine, type Stock } from '@/common/activity/offers';
import { buyProduct, showPrice } from '@/common/products';
import { canPay, SHORT_OF_ITEM, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseCell } from '@/framework/view/BaseCell';
import { OpenSevenGiftBuyType } from '@/game/module/offer/openseven/OpenSevenActConfig';
import { previewReward } from './previewReward';
import { wishEvent } from './WishEvent';
import type { GiftbagRow } from './WishSpringConfig';

const LIMITS = { unlimited: 13702, limited: 13703 };
const PRICE = 13704;
const PER_SHELF = 3;

/** A pack in a booth. The first of each line brings the shelf for all three. */
export class WishSpringShopItem extends skinned(
  BaseCell<GiftbagRow & Limited & Stock>,
  'WishSpringShopItemSkin',
) {
  constructor() {
    super();
    this.tap(this.iconImg, () => previewReward(this.data.item));
    // Once isEnd(true) holds, the || stops before buyProduct, so no purchase begins.
    this.tap(this.buyBtn, () => void (wishEvent().isEnd(true) || buyProduct(this.data.price)));
    this.tap(this.swapBtn, () => {
      const { id, price } = this.data;
      // The request goes out only if canPay agrees to the price.
      if (canPay(String(price), says(SHORT_OF_ITEM)))
        void wishEvent().applyFunc(ProtoType.CHUNJIE_BUYGIFTS_REQ, id);
    });
  }

  protected override dataChanged(): void {
    const { name, icon, type, price, isSoldOut } = this.data;
    // The type may come as text, so it is made a number before the strict comparison.
    const isSwap = Number(type) === OpenSevenGiftBuyType.freeOrSwap;
    // Items 0, 3 and 6 show the shelf, the others hide it.
    this.bgImg.visible = this.itemIndex % PER_SHELF === 0;
    this.titleLb.text = name;
    this.iconImg.source = icon;
    this.limitLb.textFlow = limitLine(this.data, LIMITS);
    this.soldOutGp.visible = isSoldOut;
    this.swapBtn.visible = isSwap && !isSoldOut;
    this.buyBtn.visible = !isSwap && !isSoldOut;
    if (isSwap) this.swapBtn.setCost(String(price));
    else showPrice(this.buyBtn, price, PRICE);
  }
}
