import type { GridCell } from '@/common/bag/GridCell';
import { AttrId } from '@/common/config/AttrId';
import type { ItemRow } from '@/common/config/ItemConfig';
import items from './modules/common/common-items';

export const pieceRows = items.tables!.equip_base as unknown as Record<number, ItemRow | undefined>;

/** From this quality on a piece carries a skill. */
const SKILLED = 12;

/** The attributes of a piece, which go by its quality and position. */
export function pieceAttributes(tid: number) {
  const { quality = 1, kind = 1 } = pieceRows[tid] ?? {};
  return [
    { k: AttrId.QIXUE, v: quality * 300 },
    { k: kind % 2 ? AttrId.GONGJI : AttrId.FANGYU, v: quality * 25 },
    { k: AttrId.CHUANTOU, v: Math.ceil(quality / 4) },
  ];
}

/** What the server tells of the piece in a grid. */
export function pieceRecord({ tid, uid }: GridCell, isWorn = false) {
  const sid = (pieceRows[Number(tid)]?.quality ?? 0) >= SKILLED ? 1 : 0;
  return { uuid: uid, tid, iw: Number(isWorn), sid, avos: { ats: pieceAttributes(Number(tid)) } };
}
