import type { Container } from 'pixi.js';
import { CLEAR, Fog } from './Fog';
import type { Grid } from './Grid';
import type { GridPos } from './GridPos';
import { STRAIGHT_STEPS } from './searchRoute';

/** The fog of a maze: the player sees his own cell, and the neighbours that no wall hides. */
export class SideFog extends Fog {
  constructor(
    darkGroup: Container,
    grid: Grid,
    private readonly isOpen: (from: GridPos, to: GridPos) => boolean,
  ) {
    super(darkGroup, grid);
  }

  protected override seenFrom(cell: GridPos): [GridPos, number][] {
    const neighbours = STRAIGHT_STEPS.map(([across, down]) => ({ x: cell.x + across, y: cell.y + down }));
    const seen = neighbours.filter((next) => this.grid.contains(next) && this.isOpen(cell, next));
    return [cell, ...seen].map((each) => [each, CLEAR]);
  }
}
