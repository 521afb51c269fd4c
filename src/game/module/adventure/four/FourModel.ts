import type { FightReport } from '@/common/fight/FightReport';
import type { GridPos } from '@/common/map/GridPos';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import type { Answer } from '@/framework/module/rows';
import { FourConfig } from './FourConfig';
import { CellType, GridState, readCell } from './FourConst';

/** A cell of which the server has more to say than the table. */
export interface MapPoint {
  /** Its cell text, one of `GridState`, one of `CellType`. */
  p: string;
  s: number;
  t: number;
  /** Of a puzzle: one of `PuzzleStage`, the row of its question, the tries used. */
  ts?: number;
  cid?: number;
  cts?: number;
  /** Of the treasure map: the numbers of its pieces as they lie, 0 for the gap. */
  o?: readonly number[];
}

export interface FourBody {
  /** The points that have changed, and the cells that are roads now. */
  um?: Readonly<Record<string, MapPoint>>;
  ur?: readonly string[];
  rst?: FightReport;
  ob?: readonly ItemPair[];
  /** Whether a mechanism was solved; missing while it goes on. */
  jgPass?: boolean | number | null;
}

/** What the server has said of the puzzle maps, and of the chapter in progress. */
export class FourModel extends BaseModel {
  /** The chapter in progress, or 0, and the player's cell in it. */
  id = 0;
  p = '';
  /** Energy, health now and at most, the real positions found. */
  e = 0;
  hp = 0;
  thp = 0;
  en = 0;
  /** The points by cell text, and the cells that were walked. */
  m: Readonly<Record<string, MapPoint>> = {};
  r: readonly string[] = [];
  /** The entries used, and the time until one comes back. */
  ts = 0;
  rcd = new Countdown(0, 'ms');
  /** Further state of the chapters, which no screen reads. */
  cg: unknown = undefined;
  pts: unknown = undefined;
  /** The walked cells whose events were asked for, and whether the server has agreed. */
  readonly #answers = new Map<string, boolean>();

  override updateData(body: FourBody, options?: MergeOptions): void {
    super.updateData(body, options);
    // Of another run, or of a move that didn't count.
    for (const xy of this.#answers.keys()) if (!this.r.includes(xy)) this.#answers.delete(xy);
    if (body.um) this.m = { ...this.m, ...body.um };
    if (body.ur) this.r = [...new Set([...this.r, ...body.ur])];
  }

  /** The point of a cell text, while it isn't used up. */
  getMapPoint(xy: string): MapPoint | undefined {
    const point = this.id > 0 ? this.m[xy] : undefined;
    return point?.s === GridState.CLOSE ? undefined : point;
  }

  noteEvent(xy: string, answer: Answer | null): void {
    this.#answers.set(xy, answer?.ok === true);
  }

  /** Whether a cell that was walked still has its event, since only the move to it has counted. */
  isOwed(xy: string): boolean {
    return this.#answers.get(xy) === false && this.m[xy]?.s !== GridState.CLOSE;
  }

  /**
   * Whether a real position that was walked may still be shut. The server counts the open ones, but doesn't name them: while
   * one is missing, it can be any that hasn't opened since the game was loaded.
   */
  isShut(xy: string): boolean {
    const cells = FourConfig.getMapDict(this.id);
    const reached = this.r.filter((at) => cells.get(readCell(at))?.posType === CellType.realPos);
    return this.en < reached.length && !this.#answers.get(xy);
  }

  getBzPos(): GridPos | undefined {
    const point = Object.values(this.m).find(({ t }) => t === CellType.bz);
    return point && readCell(point.p);
  }

  /** The cells around which the fog has lifted: those that were walked, then that of the treasure. */
  getRoads(): GridPos[] {
    const treasure = this.getBzPos();
    return [...this.r.map(readCell), ...(treasure ? [treasure] : [])];
  }

  /** The seconds until an entry comes back; nothing while none is used. */
  getCd(): number | undefined {
    return this.ts > 0 ? this.rcd.seconds() : undefined;
  }
}
