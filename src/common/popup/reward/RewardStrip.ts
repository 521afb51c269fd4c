import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import type { CommIconData } from '../../item/CommIconRender';

/** The item cells of a reward in a scroller of a skin. */
export class RewardStrip {
  #shown = '';

  constructor(
    private readonly scroller: Scroller,
    private readonly list: List,
  ) {}

  /** Drawn again with the same items, it stays where the player has scrolled it. Others are seen from the first on. */
  show(cells: readonly CommIconData[]): void {
    this.list.items = cells;
    const shown = cells.map(({ item }) => `${item?.i}:${item?.c}`).join();
    if (shown !== this.#shown) this.scroller.scrollX = 0;
    this.#shown = shown;
  }
}
