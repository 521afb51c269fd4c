import type { Container } from 'pixi.js';
import { popImage, pushImage } from '@/common/display/pool';
import type { Grid } from '@/common/map/Grid';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import type { Image } from '@/engine/ui/Image';
import type { MazeCell } from './DiGongDataVo';

/** Each side of a cell with the step that leads through it. */
const SIDES = [
  ['r', 1, 0],
  ['d', 0, 1],
  ['l', -1, 0],
  ['u', 0, -1],
] as const;
const VERTICAL = { width: 18, height: 115 };
const HORIZONTAL = { width: 95, height: 36 };

/** Whether no wall stands between a cell and this neighbour. */
export function isSideOpen(from: MazeCell | undefined, to: GridPos): boolean {
  return SIDES.some(
    ([side, across, down]) => from?.[side] && isSameCell(to, { x: from.x + across, y: from.y + down }),
  );
}

/** The walls within a maze. Two neighbours share the one between them. */
export class MazeWalls {
  readonly #images = new Map<string, Image>();

  constructor(
    private readonly group: Container,
    private readonly grid: Grid,
  ) {}

  /** The pictures are those of the horizontal and the vertical wall. */
  show(cell: MazeCell, pictures: readonly string[]): void {
    for (const [side, across, down] of SIDES) {
      if (cell[side] || !this.grid.contains({ x: cell.x + across, y: cell.y + down })) continue;
      const centre = this.grid.centreOf({ x: cell.x + across / 2, y: cell.y + down / 2 });
      const key = `${centre.x}:${centre.y}`;
      if (this.#images.has(key)) continue;
      const look = { ...(across ? VERTICAL : HORIZONTAL), source: pictures[across ? 1 : 0] ?? '' };
      const wall = Object.assign(popImage(), look, { includeInLayout: false });
      wall.anchor.set(0.5);
      wall.position.copyFrom(centre);
      this.#images.set(key, this.group.addChild(wall));
    }
  }

  clear(): void {
    for (const wall of this.#images.values()) {
      wall.removeFromParent();
      pushImage(wall);
    }
    this.#images.clear();
  }
}
