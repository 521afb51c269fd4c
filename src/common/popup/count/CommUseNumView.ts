/*
 * Asks for a count of one item, without a price, and passes count and item id to the opener after
 * closing.
 */
import { tr } from '@/framework/tr';
import { CountDialog, type Offer } from './CountDialog';

const USE = 13309;

interface UseData {
  itemid: number;
  maxNum?: number;
  useStr?: string;
  callFunc?: (count: number, itemId: number) => void;
}

/** Asks how many of an item to use. */
export class CommUseNumView extends CountDialog<UseData> {
  protected override updateView(): void {
    this.showItem({ i: this.data.itemid, c: 0 });
    this.buyBtn.label = this.data.useStr ?? tr(USE);
  }

  protected override offer(): Offer {
    // A maximum that is missing or 0 becomes 1, so one can still be chosen.
    return { most: this.data.maxNum || 1 };
  }

  protected override clickBuyBtn(): void {
    const { data, useNum } = this;
    this.closeSelf();
    data.callFunc?.(useNum, data.itemid);
  }
}
