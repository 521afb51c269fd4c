import type { GridPos } from '@/common/map/GridPos';

/** A treasure that is looked for: the item id of its map, and its cell. */
export interface Treasure {
  tid: number;
  pv: GridPos;
}

/** A run as the server sends it. Without `id` and `rrs` those that are known hold on; what else is missing is gone. */
export interface DragonRun {
  id?: number;
  /** Once it has come, only cells that it names with 1 give something. */
  rrs?: Readonly<Record<string, number>>;
  p?: GridPos;
  roads?: readonly GridPos[];
  sts?: readonly number[];
  ap?: unknown;
  tre?: Treasure;
}

/** The run through a chapter that is under way. */
export class DragonDataVo {
  /** The chapter. */
  id = 0;
  /** 1 for each cell whose reward can be taken, by keys such as "3_5". */
  rrs: DragonRun['rrs'];
  /** The player's cell, and those that he has walked. */
  pos: DragonRun['p'];
  roads: DragonRun['roads'];
  /** The secrets that wait for his answer. */
  sts: DragonRun['sts'];
  ap: unknown;
  tre: Treasure | undefined;

  /** Chapter and rewards stay where the server is silent; the rest is gone then. */
  refreshDragonData({ id, rrs, p, roads, sts, ap, tre }: DragonRun): void {
    this.id = Number(id) || this.id;
    this.rrs = rrs ?? this.rrs;
    Object.assign(this, { pos: p, roads, sts, ap, tre });
  }
}
