/** What a skill of a soul treasure does: the column `type` of its effect. */
export const LingBaoEffectType = {
  /** More experience for each run of alchemy, and of forging. */
  alc: 1,
  frg: 2,
  /** More comprehension for each reading, and a share more cultivation. */
  stu: 3,
  sexp: 4,
  /** A share more for the tasks of the sect. */
  sa: 5,
  /** Adds to all four sides of the treasure itself. */
  sw: 6,
  sx: 7,
  at: 8,
  /** An attribute of the role. */
  shuxing: 9,
} as const;

/** The lists of treasures, and the cards that they are made of. */
export const LingBaoCardType = { owned: 1, notOwned: 2, book: 3 } as const;

/** What `LingBaoGetAndStarView` tells of. */
export const LingBaoResultType = { obtained: 1, star: 2 } as const;

/** What `LingBaoTuJianUpView` tells of. */
export const LingBaoBookResult = { level: 1, goal: 2 } as const;
