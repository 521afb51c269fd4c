import { AvatarConfig, type FacePresetRow, type FaceRow } from '../../../../common/config/AvatarConfig';
import { AvaGender, FaceType } from '../../../../common/config/FaceType';
import { toNumber } from '../../../../framework/helpers/rewards';

/** Which part of each kind a face has: ids of face rows by `FaceType`. */
export type Face = Readonly<Record<number, number>>;

/** One of the ready faces of a gender, counted from 0. */
export function presetFace(gender: number, index: number): Face | undefined {
  const preset = AvatarConfig.getFacepresetByGender(gender)[index];
  if (!preset) return undefined;
  const parts = Object.entries(FaceType).map(([name, type]) => [
    type,
    toNumber(preset[name.toLowerCase() as keyof FacePresetRow]),
  ]);
  return Object.fromEntries(parts.filter(([, id]) => id));
}

/** A part of each kind, drawn by weight; `random` gives a number from 0 up to, not including, 1. */
export function randomFace(parts: Readonly<Record<number, readonly FaceRow[]>>, random = Math.random): Face {
  return Object.fromEntries(Object.entries(parts).map(([type, rows]) => [type, drawn(rows, random()).id]));
}

/** The face as the server takes it: its ids in the order of their kinds, each with a comma behind. */
export function faceText(gender: number, face: Face): string {
  return Object.entries(face)
    .filter(([type]) => gender === AvaGender.MALE || Number(type) !== FaceType.BEARD)
    .map(([, id]) => `${id},`)
    .join('');
}

function drawn(rows: readonly FaceRow[], chance: number): FaceRow {
  let left = Math.floor(chance * rows.reduce((sum, { weight }) => sum + toNumber(weight), 0));
  return rows.find(({ weight }) => {
    left -= toNumber(weight);
    return left < 0;
  })!;
}
