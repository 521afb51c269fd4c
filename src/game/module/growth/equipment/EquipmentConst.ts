/** The ways to improve a position. */
export const EquipTab = { STR: 1, ADV: 2, SEALCUT: 3, ATTACHSOUL: 4, Rune: 5 } as const;
export type EquipTab = (typeof EquipTab)[keyof typeof EquipTab];

/** Where pieces are worn. */
export const POSITIONS = [1, 2, 3, 4, 5, 6, 7, 8] as const;

/** Asked for in place of a position, strengthening raises all that can be paid for. */
export const ALL_POSITIONS = 0;

/** The silhouette of each position. */
export const EquipPartImg: Readonly<Record<number, string>> = Object.fromEntries(
  POSITIONS.map((position) => [position, `bb_img_dj${position}_png`]),
);

/** So many runes make one of the next grade. */
export const RUNES_A_MERGE = 3;
