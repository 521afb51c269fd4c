import { Component, skinned } from '@/engine/ui/Component';
import type { AnyCell, ItemTap } from '@/engine/ui/List';
import { LineLayout, TileLayout } from '@/engine/ui/layouts';
import { CommArrow } from '../list/CommArrow';
import type { SlotData } from './SlotIcon';

/** Dots, glows and the frame of the chosen one reach beyond their slots; the scroller must not cut them off. */
const PADDING = 16;
const ASIDE = -12;

/** Slots in a row, a column or a grid, which scroll when they are many. */
export class SlotList extends skinned(Component, 'SlotListSkin', {
  direction: 'row' as 'row' | 'column' | 'grid',
  gap: 10,
  /** Where a row stands that is shorter than its room. */
  pack: 'center' as 'start' | 'center',
}) {
  #onTap: ((index: number, cell: AnyCell) => void) | undefined;
  #arrows: CommArrow | undefined;
  /** What is to be seen once the list is on the stage. */
  #sought = 0;

  show<Slot extends SlotData>(
    slots: readonly Slot[],
    onTap?: (slot: Slot, index: number, cell: AnyCell) => void,
  ): void {
    this.list.items = slots;
    this.#onTap = (index, cell) => slots[index] && onTap?.(slots[index], index, cell);
  }

  /** Scrolls a slot into view. */
  reveal(index: number): void {
    if (index < 0) return;
    if (this.#arrows) this.#arrows.toIndex(index);
    else this.#sought = index;
  }

  /** Scrolls back to the first slot. */
  rewind(): void {
    if (this.direction === 'row') this.#arrows?.toLeft();
    else this.#arrows?.toTop();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.list.on('itemtap', ({ index, cell }: ItemTap) => this.#onTap?.(index, cell));
  }

  protected override enterStage(): void {
    super.enterStage();
    const { direction, gap, pack, list, scroller } = this;
    const isRow = direction === 'row';
    list.recycle = direction === 'grid';
    list.layout = list.recycle
      ? new TileLayout({ gap, padding: PADDING, align: 'center' })
      : new LineLayout(!isRow, { gap, padding: PADDING, pack: isRow ? pack : 'start' });
    scroller.horizontalPolicy = isRow ? 'auto' : 'off';
    scroller.verticalPolicy = isRow ? 'off' : 'auto';
    this.#arrows = new CommArrow(scroller, list, ASIDE);
    if (this.#sought) this.reveal(this.#sought);
    this.#sought = 0;
  }
}
