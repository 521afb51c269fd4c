/** The orders of the main screen, each at its place in the box. */
export const SwordListSortType = { quality: 0, level: 1, star: 2, power: 3 } as const;

/** The parts of a sword that are tempered. */
export const SWORD_PARTS = [1, 2, 3, 4] as const;
