import { Graphics } from 'pixi.js';
import { Palette } from '@/engine/Palette';
import type { Grid } from './Grid';
import type { GridPos } from './GridPos';
import { STRAIGHT_STEPS } from './searchRoute';

/** How far the arrows stand from the marker, in cells, and how large they are, in points. */
const WAY = 0.66;
const LENGTH = 9;
const SPREAD = 14;

/** Arrows around the marker, to the neighbours that it can step on. */
export class StepArrows extends Graphics {
  constructor(
    private readonly grid: Grid,
    private readonly canStep: (from: GridPos, to: GridPos) => boolean = () => true,
  ) {
    super();
  }

  show(from: GridPos): void {
    this.clear();
    this.visible = true;
    for (const [across, down] of STRAIGHT_STEPS) {
      const next = { x: from.x + across, y: from.y + down };
      if (!this.grid.contains(next) || !this.canStep(from, next)) continue;
      const { x, y } = this.grid.centreOf({ x: from.x + WAY * across, y: from.y + WAY * down });
      const back = [x - LENGTH * across, y - LENGTH * down] as const;
      const [aside, below] = [SPREAD * down, SPREAD * across];
      this.poly([
        ...[x + LENGTH * across, y + LENGTH * down],
        ...[back[0] + aside, back[1] + below],
        ...[back[0] - aside, back[1] - below],
      ]);
    }
    this.fill(Palette.title).stroke({ color: Palette.ink, width: 3, join: 'round', alignment: 0 });
  }
}
