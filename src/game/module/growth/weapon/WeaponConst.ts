/** The two ways to polish best attributes: their kinds and their values. */
export const WeaponClearType = { type: 1, attr: 2 } as const;
export type WeaponClearType = (typeof WeaponClearType)[keyof typeof WeaponClearType];

/** The plate and the word of a weapon's marker, by red type: activate, level, stage, grade, awaken. */
export const WeaponRedImgZeroList = ['', ...[1, 2, 3, 4, 5].map((type) => `sb_plate_red${type}_png`)];
export const WeaponRedImgFirstList = ['', ...[1, 2, 3, 4, 5].map((type) => `sb_caption_red${type}_png`)];
