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
    for (const [place, cell] of this.cells.entries()) cell.show(prizes[place]);
  }

  /** The middle of a place. */
  pointOf(place: number): { x: number; y: number } {
    const angle = (place / this.places) * 2 * Math.PI;
    return { x: Math.round(this.radius * Math.sin(angle)), y: Math.round(-this.radius * Math.cos(angle)) };
  }

  #addCell(): void {
    const { x, y } = this.pointOf(this.cells.length);
    const cell = this.addChild(new RingCell());
    cell.includeInLayout = false;
    cell.position.set(x - cell.width / 2, y - cell.height / 2);
    this.cells.push(cell);
  }
}
