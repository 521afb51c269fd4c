import { AvatarConfig } from '../config/AvatarConfig';
import { AvaGender, FaceType } from '../config/FaceType';
import { type ClothingRow, FashionConfig } from './FashionConfig';
import { figureSources } from './figureSources';

/** How a role looks, under the keys of its record, which are also those of listings of other players. */
export interface Look {
  /** The name. */
  n?: string;
  /** One of `AvaGender`. */
  ge?: number;
  /** The chosen face parts. */
  ics?: readonly (number | string)[];
  /** Clothes, mask, aura and title that are worn. */
  cw?: number;
  mw?: number;
  vw?: number;
  tw?: number;
  /** 1: the hair of the face shows whatever the clothes bring. */
  hi?: number;
  /** The path: 1 to 3. */
  job?: number;
}

/** The pictures that a figure is made of. */
export interface FigureParts {
  /** What lies on the face, by `FaceType`. */
  readonly face: ReadonlyMap<number, string>;
  /** Body and head with closed eyes, which all else lies on. */
  readonly base: string;
  readonly frontHair: string | undefined;
  readonly backHair: string | undefined;
  /** Undefined when the table lacks them. */
  readonly clothes: ClothingRow | undefined;
  readonly mask: string | undefined;
  /** The clip of the aura. */
  readonly vision: string | undefined;
  readonly title: string | undefined;
}

/** The look of the player's own role: what its record leaves out is what the fashion module knows. */
export function ownLook(record: Look): Look {
  const worn = figureSources.worn();
  return {
    ...record,
    cw: record.cw || worn.cw,
    mw: record.mw || worn.mw,
    vw: record.vw || worn.vw,
    tw: record.tw || worn.tw,
    hi: worn.hi ?? record.hi,
  };
}

export function figureParts({ ge, ics, cw, mw, vw, tw, hi }: Look): FigureParts {
  const face = new Map<number, string>();
  let frontHair: string | undefined;
  let backHair: string | undefined;
  for (const id of ics?.length ? ics : firstFace(ge)) {
    const row = AvatarConfig.getFaceDataById(id);
    if (row?.type === FaceType.HAIR) [frontHair, backHair] = [row.makeup, row.hair];
    else if (row?.makeup) face.set(row.type, row.makeup);
  }
  const clothesId = cw || FashionConfig.defaultClothes(ge);
  const clothes = FashionConfig.clothing.get(clothesId);
  if (clothes && hi !== 1 && !FashionConfig.getIsDefaultFashion(clothesId)) {
    [frontHair, backHair] = [clothes.hair, clothes.hair2];
  }
  return {
    face,
    base: ge === AvaGender.MALE ? 'cj_m_byj_png' : 'cj_f_byj_png',
    frontHair,
    backHair,
    clothes,
    mask: FashionConfig.mask.get(mw)?.mask,
    vision: FashionConfig.vision.get(vw)?.vision,
    title: FashionConfig.title.get(tw)?.title,
  };
}

/** The resources that must be there before a figure is drawn. Clothes move where the host draws meshes. */
export function figureResources(look: Look, hasMeshes: boolean): string[] {
  const { face, base, frontHair, backHair, clothes, mask, vision, title } = figureParts(look);
  const { animation, cloth } = clothes ?? {};
  return [
    ...face.values(),
    base,
    frontHair,
    backHair,
    ...(hasMeshes && animation
      ? ['_tex_png', '_ske_json', '_tex_json'].map((ending) => animation + ending)
      : [cloth]),
    mask,
    ...(vision ? [`${vision}_png`, `${vision}_json`] : []),
    title,
  ].filter((name): name is string => Boolean(name));
}

/** The face of somebody whose record names none. */
function firstFace(gender = AvaGender.FEMALE as number): number[] {
  const { gender: _, ...parts } = AvatarConfig.getFacepresetByGender(gender)[0] ?? {};
  return Object.values(parts);
}
