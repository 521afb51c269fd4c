import { Component, skinned } from '@/engine/ui/Component';
import { LineLayout } from '@/engine/ui/layouts';
import { setShown } from '../../display/setShown';
import { type CommIconData, CommIconRender } from '../../item/CommIconRender';
import { RewardStrip } from './RewardStrip';

const CELL = 100;
/** A cell with its name below. */
const NAMED = 128;
/** The lights of rare items reach so far beyond their cells; the scroller must not cut them off. */
const LIGHT = 15;

/** Item cells in a row, no wider than `most` of them: more scroll. Without any the row takes no room. */
export class RewardRow extends skinned(Component, 'RewardRowSkin', { most: 5, gap: 10 }) {
  readonly #strip = new RewardStrip(this.scroller, this.list);

  show(cells: readonly CommIconData[]): void {
    const seen = Math.min(this.most, cells.length);
    this.width = seen * CELL + Math.max(0, seen - 1) * this.gap;
    this.height = cells.some(({ showName }) => showName) ? NAMED : CELL;
    // Where more cells follow, neither the next one nor its light may peep in.
    const aside = cells.length > seen ? Math.min(LIGHT, this.gap / 2) : LIGHT;
    this.scroller.left = this.scroller.right = -aside;
    this.list.layout = new LineLayout(false, {
      gap: this.gap,
      padding: LIGHT,
      paddingLeft: aside,
      paddingRight: aside,
    });
    this.list.setCell(CommIconRender);
    // Where nothing scrolls, a tap between the cells is for what lies below.
    this.scroller.eventMode = cells.length > seen ? 'static' : 'passive';
    this.#strip.show(cells);
    setShown(this, cells.length > 0);
  }
}
