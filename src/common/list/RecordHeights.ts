import type { Size } from '@/engine/ui/Box';
import { LineLayout } from '@/engine/ui/layouts';

interface View {
  y: number;
  height: number;
}

/** A column of rows whose records tell their heights, so that of a long list only the rows that are seen exist. */
export class RecordHeights extends LineLayout {
  /** Where each row begins, and last where the next one would. */
  #starts: number[] = [0];

  constructor(gap: number) {
    super(true, { gap });
  }

  /** Takes the heights of all rows. */
  setHeights(heights: readonly number[]): void {
    let start = 0;
    this.#starts = [0, ...heights.map((height) => (start += height + this.gap))];
  }

  override cellAt(index: number, cell: Size, room: Size) {
    const y = this.#starts[index] ?? 0;
    const height = (this.#starts[index + 1] ?? y + this.gap) - y - this.gap;
    return { x: 0, y, width: cell.width || room.width, height };
  }

  override cellsSize(count: number, cell: Size): Size {
    return { width: cell.width, height: Math.max(0, (this.#starts[count] ?? 0) - this.gap) };
  }

  override cellsIn({ y, height }: View, count: number): [number, number] {
    return count ? [this.rowAt(y, count), this.rowAt(y + height, count)] : [0, -1];
  }

  /** The row at this height. */
  rowAt(y: number, count: number): number {
    let low = 0;
    let high = Math.max(0, count - 1);
    while (low < high) {
      const middle = Math.ceil((low + high) / 2);
      if (this.#starts[middle]! <= y) low = middle;
      else high = middle - 1;
    }
    return low;
  }
}
