import type { PathOptions } from './DragonMapPath';
import type { Bars, MapParam } from './Grid';
import type { GridPos } from './GridPos';
import type { WalkRules } from './WalkRules';

/** The picture of what lies on a cell. */
export interface CellIcon {
  icon?: string;
  zoom?: number;
  /** Nothing is left in it, so it is gray. */
  isEmpty?: boolean;
}

/** What a map shows when it is drawn: the run as the server knows it. */
export interface MapStart {
  /** The player's cell. */
  cell: GridPos;
  /** The cells around which the fog has lifted. */
  roads?: readonly GridPos[] | null;
  /** The picture under the cells. */
  background?: string;
}

/** What a mode says of its grid map; `docs/map.md` shows one. */
export interface MapMode extends WalkRules, PathOptions {
  readonly param: MapParam;
  /**
   * What covers the map above and below. Between them it then shows all of its cells, or as many as there is room for.
   * Without it the marker stays in the middle.
   */
  readonly bars?: Bars;
  /** The milliseconds of one step. */
  readonly stepTime: number;
  /** Fog with soft edges, or that of a maze, which lifts through the sides that are open. None unless given. */
  readonly fog?: 'corners' | { isOpen(from: GridPos, to: GridPos): boolean };
  /** Milliseconds after a touch in which no other begins. */
  readonly touchGap?: number;
  /** The way stays with the cell that the finger came down on. */
  readonly ignoresDrags?: boolean;
  /** Reads the run anew, since the map is about to be drawn. Without a run the map stays as it is. */
  start(): MapStart | undefined;
  /**
   * A cell has come into sight, once each time the map is drawn: returns its icon. It is also the place to draw what
   * else belongs to the cell.
   */
  reveal(cell: GridPos): CellIcon | undefined;
  /** The map is drawn, and the marker stands on its cell. */
  drawn?(): void;
}
