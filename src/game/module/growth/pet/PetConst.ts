import { Palette } from '@/engine/Palette';

type ByNumber<Value> = Readonly<Record<number, Value | undefined>>;

export const PET_POSITIONS = [1, 2, 3] as const;

/** The parts of a pet's power that pages show by themselves. */
export const PetPowerPart = { evolution: 3, blood: 5 } as const;

/** An evolving skill is still to be gained, can get better, or is at its best. */
export const SkillEvoShowState = { active: 0, lvUp: 1, hide: 2 } as const;

const numbered = (count: number, name: (number: number) => string): ByNumber<string> =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [index + 1, name(index + 1)]));

/** By quality, from 1 to 5. */
export const PetQuaBgImgStrs = numbered(5, (quality) => `lc_img_kapai${quality}_png`);
export const PetQuaLvImgStrs = numbered(5, (quality) => `lc_img_dengji${quality}_png`);
export const PetEffect: ByNumber<string> = { 4: 'lc_mc_chengLoop', 5: 'lc_mc_hongLoop' };
export const PetNameStyle: ByNumber<number> = {
  1: Palette.enoughOnInk,
  2: 0x7cc4ff,
  3: 0xd9a6ff,
  4: 0xffb45c,
  5: Palette.shortOnInk,
};

/** By battle position. */
export const PetPosImgStrs = numbered(3, (pos) => `lc_img_zhenwei${pos}_png`);
export const PetGoWarImgStrs = numbered(3, (pos) => `lc_img_chuzhan${pos}_png`);

/** By skill grade, for names on paper. */
export const PetSkillQualityColor: ByNumber<number> = {
  1: Palette.enough,
  2: 0x2f6aa8,
  3: 0x7b3fa8,
  4: Palette.goldDark,
  5: Palette.red,
};
