import { setList } from '@/common/list/setList';
import type { List } from '@/engine/ui/List';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { CwdData } from './SVCwdItem';

/** Items in a list of `SVCwdItem`, of which one may be chosen. A second tap takes the choice back. */
export class ItemChoice {
  /** The place of the chosen item. */
  chosen: number | undefined;
  #items: readonly ItemPair[] = [];

  /** Empty cells fill the list up to `least`. */
  constructor(
    private readonly list: List,
    private readonly least = 0,
  ) {}

  show(items: readonly ItemPair[], chosen?: number): void {
    this.#items = items;
    this.chosen = chosen;
    const cells = Array.from({ length: Math.max(items.length, this.least) }, (_, place): CwdData => {
      const item = items[place];
      return {
        itemdata: item && { item: { i: item.k, c: item.v } },
        select: place === chosen,
        toggle: () => this.toggle(place),
      };
    });
    setList(this.list, cells);
  }

  toggle(place: number): void {
    if (this.#items[place]) this.show(this.#items, place === this.chosen ? undefined : place);
  }
}
