import { toNumber } from '@/framework/helpers/rewards';
import type { FaceRow } from '../config/AvatarConfig';

/** Which part of each kind a face has: ids of face rows by `FaceType`. */
export type Face = Readonly<Record<number, number>>;

/** A part of each kind, drawn by weight; `random` gives a number from 0 up to, not including, 1. */
export function randomFace(parts: Readonly<Record<number, readonly FaceRow[]>>, random = Math.random): Face {
  return Object.fromEntries(Object.entries(parts).map(([type, rows]) => [type, drawn(rows, random()).id]));
}

function drawn(rows: readonly FaceRow[], chance: number): FaceRow {
  let left = Math.floor(chance * rows.reduce((sum, { weight }) => sum + toNumber(weight), 0));
  return rows.find(({ weight }) => {
    left -= toNumber(weight);
    return left < 0;
  })!;
}
