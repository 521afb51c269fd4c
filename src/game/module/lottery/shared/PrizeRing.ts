import { pointOnRing } from '@/common/lottery/pointOnRing';
import { Group } from '@/engine/ui/Group';
import { RingCell, type RingPrize } from './RingCell';

/** Prizes at even steps around this group's origin: the first on top, then clockwise. */
export class PrizeRing extends Group {
  /** How many places there are, and how far they lie from the middle. */
  places = 10;
  radius = 200;
  readonly cells: RingCell[] = [];

  show(prizes: readonly RingPrize[]): void {
    while (this.cells.length < this.places) this.#addCell();
    for (const [place, cell] of this.cells.entries()) {
      const { x, y } = this.pointOf(place);
      cell.position.set(x - cell.width / 2, y - cell.height / 2);
      cell.visible = place < this.places;
      cell.show(prizes[place]);
    }
  }

  /** The middle of a place. */
  pointOf(place: number): { x: number; y: number } {
    return pointOnRing(place / this.places, this.radius);
  }

  #addCell(): void {
    const cell = this.addChild(new RingCell());
    cell.includeInLayout = false;
    this.cells.push(cell);
  }
}
