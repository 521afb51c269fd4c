import type { GridCell } from '@/common/bag/GridCell';
import type { ItemRow } from '@/common/config/ItemConfig';
import { gearAttributes } from './attributes';
import items from './modules/common/common-items';

export const pieceRows = items.tables!.equip_base as unknown as Record<number, ItemRow | undefined>;

/** From this quality on a piece carries a skill. */
const SKILLED = 12;

export function pieceAttributes(tid: number) {
  const { quality, kind } = pieceRows[tid] ?? {};
  return gearAttributes(quality, kind);
}

/** What the server tells of the piece in a grid. */
export function pieceRecord({ tid, uid }: GridCell, isWorn = false) {
  const sid = (pieceRows[Number(tid)]?.quality ?? 0) >= SKILLED ? 1 : 0;
  return { uuid: uid, tid, iw: Number(isWorn), sid, avos: { ats: pieceAttributes(Number(tid)) } };
}
