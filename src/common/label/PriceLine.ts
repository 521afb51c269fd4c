import { Component, skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { ItemConfig } from '../config/ItemConfig';
import { setShown } from '../display/setShown';
import type { Wording } from '../growth/wording';
import { say } from '../growth/wording';

export interface Price {
  caption?: Wording;
  /** The currency; none for money. */
  itemId?: Numeric;
  amount: Wording;
  /** It no longer holds, and is struck through. */
  isOld?: boolean;
}

/** A price with its caption and its currency. */
export class PriceLine extends skinned(Component, 'PriceLineSkin') {
  /** Without a price it takes no room. */
  show(price: Price | undefined): void {
    setShown(this, price !== undefined);
    if (!price) return;
    const { caption, itemId, amount, isOld = false } = price;
    say(this.captionLb, caption);
    say(this.amountLb, amount);
    setShown(this.iconImg, itemId !== undefined);
    if (itemId !== undefined) this.iconImg.source = ItemConfig.getItemIcon(itemId);
    this.strikeImg.visible = isOld;
  }
}
