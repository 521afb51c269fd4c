import { Component, skinned } from '@/engine/ui/Component';
import { setShown } from '../display/setShown';
import type { CostItemData } from './CostItem';
import { type CostText, costText, namedPrice } from './costText';
import type { Price } from './step';

/** What something costs, each item with its name, held and needed. Many scroll; none take no room. */
export class CostRow extends skinned(Component, 'CostRowSkin') {
  show(cost: readonly Price[], text?: CostText): void {
    this.showItems(
      cost.map((price) => ({
        item: { i: price.k, c: price.held },
        showNum: false,
        caption: typeof text === 'function' ? text(price) : namedPrice(price, costText(price, text)),
      })),
    );
  }

  /** Shows items that are no price, such as the pills that give experience. */
  showItems(items: readonly CostItemData[]): void {
    this.list.items = items;
    setShown(this, items.length > 0);
  }
}
