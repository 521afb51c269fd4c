import type { Container } from 'pixi.js';
import type { Label } from '@/engine/ui/Label';
import { CellPictures } from './CellPictures';
import type { Grid } from './Grid';
import { type GridPos, isSameCell } from './GridPos';
import { lRoute } from './lRoute';

const LIGHT = 'fb_line_xzlj_png';

interface PathParts {
  lightGroup: Container;
  /** Holds the number of steps, and stands with its middle on a cell. */
  stepGp: Container;
  stepLb: Label;
}

export interface PathOptions {
  /**
   * The way to a target, without its start; empty for a target that is refused. It is asked once for each new target,
   * so it may say why. Without it the way is L-shaped, and the number of its steps stands beside the target, not on it.
   */
  route?(from: GridPos, to: GridPos): GridPos[];
  /** Lights the target alone instead of the whole way. */
  lightsTargetOnly?: boolean;
}

/** The way that the marker will take: its cells are lit, and a number tells how many are left. */
export class DragonMapPath {
  readonly #lights: CellPictures;
  #route: GridPos[] = [];
  #target: GridPos | undefined;

  constructor(
    private readonly parts: PathParts,
    private readonly grid: Grid,
    private readonly options: PathOptions = {},
  ) {
    this.#lights = new CellPictures(parts.lightGroup, grid);
    this.#showCount();
  }

  /** The cells that are left, the next one first. */
  get route(): readonly GridPos[] {
    return this.#route;
  }

  /** Shows the way to a target. The one that it leads to already changes nothing. */
  createLights(target: GridPos, from: GridPos): void {
    if (isSameCell(target, this.#target)) return;
    const { options } = this;
    this.#target = target;
    this.#route = isSameCell(target, from) ? [] : (options.route?.(from, target) ?? lRoute(from, target));
    const lit = options.lightsTargetOnly ? this.#route.slice(-1) : this.#route;
    for (const cell of this.#lights.cells) {
      if (!lit.some((each) => isSameCell(each, cell))) this.#lights.remove(cell);
    }
    for (const cell of lit) this.#lights.show(cell, LIGHT);
    this.parts.stepGp.position.copyFrom(
      this.grid.centreOf(options.route ? target : this.#beside(target, from)),
    );
    this.#showCount();
  }

  /** The next cell. */
  getCurrPos(): GridPos | undefined {
    return this.#route[0];
  }

  /** The next cell has been reached. */
  recordCurrPos(): void {
    const reached = this.#route.shift();
    if (reached) this.#lights.remove(reached);
    this.#showCount();
  }

  /** Puts out the lights, and forgets way and target. */
  pushAllLights(): void {
    this.#lights.clear();
    this.#route = [];
    this.#target = undefined;
    this.#showCount();
  }

  #showCount(): void {
    this.parts.stepGp.visible = this.#route.length > 0;
    this.parts.stepLb.text = this.#route.length;
  }

  /** The neighbour of the target on which the number hides no light and stays on the map. */
  #beside({ x, y }: GridPos, from: GridPos): GridPos {
    const before = (line: number) => (line === this.grid.first ? line + 1 : line - 1);
    if (y === from.y) return { x, y: before(y) };
    if (x === from.x) return { x: before(x), y };
    return { x: x < from.x ? x + 1 : x - 1, y };
  }
}
