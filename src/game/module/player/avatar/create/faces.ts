import { AvatarConfig, type FacePresetRow } from '@/common/config/AvatarConfig';
import { AvaGender, FaceType } from '@/common/config/FaceType';
import type { Face } from '@/common/figure/randomFace';
import { toNumber } from '@/framework/helpers/rewards';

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

/** The face as the server takes it: its ids in the order of their kinds, each with a comma behind. */
export function faceText(gender: number, face: Face): string {
  return Object.entries(face)
    .filter(([type]) => gender === AvaGender.MALE || Number(type) !== FaceType.BEARD)
    .map(([, id]) => `${id},`)
    .join('');
}
