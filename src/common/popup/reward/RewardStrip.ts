import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import type { CommIconData } from '../../item/CommIconRender';
import { CommScroller } from '../../list/CommScroller';

/** The item cells of a reward in a scroller of a skin, with arrows beside them. */
export class RewardStrip {
  readonly #arrows: CommScroller;
  #shown = '';

  /** The distance of the arrows is that of `setArrowDes`. */
  constructor(
    scroller: Scroller,
    private readonly list: List,
    distance = -10,
  ) {
    this.#arrows = new CommScroller(scroller, list);
    this.#arrows.setArrowDes(distance);
  }

  /** Drawn again with the same items, it stays where the player has scrolled it. Others are seen from the first on. */
  show(cells: readonly CommIconData[]): void {
    this.list.items = cells;
    const shown = cells.map(({ item }) => `${item?.i}:${item?.c}`).join();
    if (shown !== this.#shown) this.#arrows.toLeft();
    this.#shown = shown;
  }
}
