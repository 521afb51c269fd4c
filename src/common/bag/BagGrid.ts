import { Component, skinned } from '@/engine/ui/Component';
import type { GridCell } from './GridCell';

/** The panel of a bag: its grids, with the button that sorts them and room for others beside it. */
export class BagGrid extends skinned(Component, 'BagGridSkin') {
  /** Shows these grids, at request from the first one on. */
  show(cells: readonly GridCell[], fromTop = false): void {
    this.list.items.replaceAll(cells);
    if (!fromTop) return;
    this.scroller.stop();
    this.scroller.scrollY = 0;
  }
}
