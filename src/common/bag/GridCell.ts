import type { Numeric } from '@/framework/helpers/rewards';

/** A grid of a bag, as the server sends it and as lists show it. */
export interface GridCell {
  /** How many lie in it; none when it is empty, and `LOCKED` while it can still be bought. */
  num: number;
  tid?: number | null;
  /** Tells one piece from another of the same item. */
  uid?: Numeric | null;
  /** One of `DataIdKind`. */
  type?: number | null;
  /** A tap shows the item's details; else the screen to use it opens. */
  clickDetail?: boolean;
  /** It lies in the warehouse, under this key. */
  isWarehouse?: boolean;
  widx?: number;
  /** The next star of a magic treasure takes this many; -1 when it has them all. */
  mfaBaoStarInfo?: { costNum: number };
}

export const LOCKED = -1;

/** What tells a thing in a grid. */
export type Thing = Pick<GridCell, 'tid' | 'uid'>;

/**
 * The grids that a list shows: those of the server, then empty ones up to what the player has, then locked ones up to
 * what can be had. A bag may hold thousands, so none is copied.
 */
export function fillGrids(cells: readonly GridCell[], open: number, all = open): GridCell[] {
  const grids = [...cells];
  while (grids.length < open) grids.push({ num: 0 });
  while (grids.length < all) grids.push({ num: LOCKED });
  return grids;
}

export function holds(cell: GridCell | undefined, { tid, uid }: Thing): boolean {
  return cell !== undefined && cell.num > 0 && Number(cell.tid) === Number(tid) && (!uid || cell.uid === uid);
}

/** Where a thing lies by now, counted from 0: in its place still, or where it has been moved. Nothing when it is gone. */
export function findGrid(cells: readonly GridCell[], thing: Thing, place = 0): number | undefined {
  if (holds(cells[place], thing)) return place;
  const found = cells.findIndex((cell) => holds(cell, thing));
  return found < 0 ? undefined : found;
}
